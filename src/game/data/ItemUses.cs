// What the things to use do. The use of an item (item_dat_tbl[item][2]) says where in these tables its amount stands.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public const int ThingsForBoth = 4;

    /// <summary>HP of uses 1-8; from the sixth on for everyone.</summary>
    public readonly short[] item_heal_hp_add_tbl = new short[8];

    /// <summary>MP of uses 9-13.</summary>
    public readonly short[] item_heal_mp_add_tbl = new short[5];

    /// <summary>HP (row 0) and MP (row 1) of uses 14-17. No item has the last two.</summary>
    public readonly int[][] item_heal_hmp_add_tbl = [[0, 0, 0, 0, 6000, 6000], [0, 0, 0, 0, 800, 800]];

    /// <summary>Percent of the missing job points that the books (uses 58 and 59) give. No item has the last two.</summary>
    public readonly short[] item_skill_gage_add_tbl = [0, 0, 600, 900];

    /// <summary>
    /// In battle: effect shown, target (0 one, 12 everyone), kind (1 HP, 2 MP, 16 cures the states of the last column, 32 idleness, 512 gets up),
    /// and how much. Items without a use there have the single value -1.
    /// </summary>
    public int[][] item_effect_no_tbl { get; private set; } = [];

    /// <summary>Puts the amounts of a thing to use into their tables, and gives its row of item_dat_tbl.</summary>
    int[] ReadUse(TableText.Row row, int item)
    {
        ItemMark where = row.Cell("where") switch
        {
            "" => ItemMark.NoUse,
            "field" => ItemMark.OnField,
            "battle" => ItemMark.InBattle,
            "both" => ItemMark.OnField | ItemMark.InBattle,
            _ => throw row.Error($"\"{row.Cell("where")}\" is no place to use it"),
        };
        UseKind use = row.Empty("use") ? UseKind.None
            : Enum.TryParse(typeof(UseKind), row.Cell("use"), out object? known) ? (UseKind)known : throw row.Error($"\"{row.Cell("use")}\" is no use");
        short[] amounts = row.Empty("much") ? [0] : row.Shorts("much");
        int place = 0, parameter = -1;
        switch (use)
        {
            case UseKind.Hp: place = Enter(item_heal_hp_add_tbl, 0, UseKind.HpOfAll - UseKind.Hp); break;
            case UseKind.HpOfAll: place = Enter(item_heal_hp_add_tbl, UseKind.HpOfAll - UseKind.Hp, item_heal_hp_add_tbl.Length); break;
            case UseKind.Mp: place = Enter(item_heal_mp_add_tbl, 0, item_heal_mp_add_tbl.Length); break;
            case UseKind.HpAndMp:
                while (place < ThingsForBoth && item_heal_hmp_add_tbl[0][place] != 0) place++;
                if (place == ThingsForBoth) throw row.Error($"there is no room for another thing that does {use}");
                (item_heal_hmp_add_tbl[0][place], item_heal_hmp_add_tbl[1][place]) = (amounts[0], amounts[1]);
                break;
            case UseKind.JobPoints: place = Enter(item_skill_gage_add_tbl, 0, 2); break;
            case UseKind.Rest or UseKind.RestWell or UseKind.Teach: parameter = amounts[0]; break;
        }
        if ((where & ItemMark.InBattle) != 0)
        {
            var (kind, states) = KindInBattle(row, use);
            item_effect_no_tbl[item] = [row.Int("seen"), (int)(use == UseKind.HpOfAll ? TargetKind.Side : TargetKind.One), kind, states != 0 ? states : amounts[0]];
        }
        return [(int)where, parameter, (int)use + place];

        // Each thing has a place of its own in the table; where that is full, the amount stands with the item.
        int Enter(short[] table, int first, int end)
        {
            int free = first;
            while (free < end && table[free] != 0) free++;
            if (free == end)
            {
                parameter = amounts[0];
                return 0;
            }
            table[free] = amounts[0];
            return free - first;
        }
    }

    /// <summary>What a use does in battle, and the states that a cure ends.</summary>
    static (int Kind, int States) KindInBattle(TableText.Row row, UseKind use)
    {
        const int Hp = 1, Mp = 2, Cure = 16, Idleness = 32, GetsUp = 512;
        const int Poison = 0x200, Paralysis = 0x400, Sleep = 0x800, Blindness = 0x1000, Confusion = 0x8000;
        return use switch
        {
            UseKind.Hp or UseKind.HpOfAll => (Hp, 0),
            UseKind.Mp => (Mp, 0),
            UseKind.HpAndMp => (Hp | Mp, 0),
            UseKind.CurePoison => (Cure, Poison),
            UseKind.CureParalysis => (Cure, Paralysis),
            UseKind.CureSleep => (Cure, Sleep),
            UseKind.CureBlindness => (Cure, Blindness),
            UseKind.CureConfusion => (Cure, Confusion),
            UseKind.CureAll => (Cure, Poison | Paralysis | Sleep | Blindness | Confusion),
            UseKind.CureIdleness => (Idleness, 0),
            UseKind.GetUp => (GetsUp, 0),
            _ => throw row.Error($"{use} does nothing in battle"),
        };
    }
}
