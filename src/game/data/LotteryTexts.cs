// What the lottery and the arena say, from lottery.txt and arena.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Prizes 0-3 drawn with points, then the same four drawn with a ticket.</summary>
    public readonly Text[] gatya_rare_str_tbl = new Text[8];

    /// <summary>The four buttons, and two lines about each.</summary>
    public readonly Text[] gatya_seed_str_tbl = new Text[4];
    public readonly Text[] gatya_seed_setumei_tbl = new Text[8];

    /// <summary>Tabs of the prize list: tickets, points.</summary>
    public readonly Text[] gatya_seed_type_tbl = new Text[2];

    /// <summary>The page that explains it all.</summary>
    public readonly Text[] gatya_seed_help = new Text[12];

    /// <summary>Groups of the arena: grade x 12 + rank x 4 + battle.</summary>
    public readonly Text[] tougijyou_emy_grp_name = new Text[48];

    /// <summary>Words on the screen of the arena (arena.txt says which is which), and the rule of each grade x 3 + rank.</summary>
    public readonly Text[] arena_words = new Text[15];
    public readonly Text[] arena_rules = new Text[12];

    void ReadLotteryAndArena()
    {
        foreach (TableText.Row row in Table("lottery.txt"))
            switch (row.Section)
            {
                case "prizes":
                    Put(row, gatya_rare_str_tbl);
                    Put(row, row.Int(0) + 4, gatya_rare_str_tbl, 1);
                    break;
                case "buttons":
                    Put(row, gatya_seed_str_tbl);
                    Put(row, gatya_seed_setumei_tbl, 3, lines: 2);
                    break;
                case "tabs": Put(row, gatya_seed_type_tbl); break;
                case "explanation": Put(row, gatya_seed_help); break;
                default: throw NoTable(row);
            }

        ReadTexts("arena.txt", section => section switch
        {
            "groups" => tougijyou_emy_grp_name,
            "words" => arena_words,
            "rules" => arena_rules,
            _ => null,
        });
    }
}
