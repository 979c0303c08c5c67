// What the lottery and the arena say, from lottery.txt and arena.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Prizes 0-3 drawn with points, then the same four drawn with a ticket.</summary>
    public readonly string[] gatya_rare_str_tbl = new string[8], e_gatya_rare_str_tbl = new string[8];

    /// <summary>The four buttons, and two lines about each.</summary>
    public readonly string[] gatya_seed_str_tbl = new string[4], e_gatya_seed_str_tbl = new string[4];
    public readonly string[] gatya_seed_setumei_tbl = new string[8], e_gatya_seed_setumei_tbl = new string[8];

    /// <summary>Tabs of the prize list: tickets, points.</summary>
    public readonly string[] gatya_seed_type_tbl = new string[2], e_gatya_seed_type_tbl = new string[2];

    /// <summary>The page that explains it all.</summary>
    public readonly string[] gatya_seed_help = new string[12], e_gatya_seed_help = new string[12];

    /// <summary>Groups of the arena: grade x 12 + rank x 4 + battle.</summary>
    public readonly string[] tougijyou_emy_grp_name = new string[48], e_tougijyou_emy_grp_name = new string[48];

    /// <summary>Words on the screen of the arena (arena.txt says which is which), and the rule of each grade x 3 + rank.</summary>
    public readonly string[] arena_words = new string[15], e_arena_words = new string[15];
    public readonly string[] arena_rules = new string[12], e_arena_rules = new string[12];

    void ReadLotteryAndArena()
    {
        foreach (TableText.Row row in TableText.Read("lottery.txt"))
            switch (row.Section)
            {
                case "prizes":
                    Pair(row, gatya_rare_str_tbl, e_gatya_rare_str_tbl);
                    Pair(row, row.Int(0) + 4, 1, gatya_rare_str_tbl, e_gatya_rare_str_tbl, 1);
                    break;
                case "buttons":
                    Pair(row, gatya_seed_str_tbl, e_gatya_seed_str_tbl);
                    Pair(row, row.Int(0), 2, gatya_seed_setumei_tbl, e_gatya_seed_setumei_tbl, 3);
                    break;
                case "tabs": Pair(row, gatya_seed_type_tbl, e_gatya_seed_type_tbl); break;
                case "explanation": Pair(row, gatya_seed_help, e_gatya_seed_help); break;
                default: throw row.Error($"[{row.Section}] belongs to no table");
            }

        foreach (TableText.Row row in TableText.Read("arena.txt"))
            switch (row.Section)
            {
                case "groups": Pair(row, tougijyou_emy_grp_name, e_tougijyou_emy_grp_name); break;
                case "words": Pair(row, arena_words, e_arena_words); break;
                case "rules": Pair(row, arena_rules, e_arena_rules); break;
                default: throw row.Error($"[{row.Section}] belongs to no table");
            }
    }
}
