// What the things to use do. The use of an item (item_dat_tbl[item][2]) says where in these tables its amount stands.
namespace Tollmire.Data;

public sealed partial class GameData
{
    const int OnField = 0x10, NoUse = 0x20, InBattle = 0x80;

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
    public readonly int[][] item_effect_no_tbl = Times<int>(FirstWeapon, -1);

    /// <summary>Puts the amounts of a thing to use into their tables, and gives its row of item_dat_tbl.</summary>
    int[] ReadUse(TableText.Row row, int item)
    {
        const int Revives = 27;
        int where = row.Cell("where") switch
        {
            "" => NoUse,
            "field" => OnField,
            "battle" => InBattle,
            "both" => OnField | InBattle,
            _ => throw row.Error($"\"{row.Cell("where")}\" is no place to use it"),
        };
        int use = row.Empty("use") ? 0 : row.Int("use"), parameter = -1;
        short[] amounts = row.Empty("much") ? [0] : row.Shorts("much");
        switch (use)
        {
            case >= 1 and <= 8: item_heal_hp_add_tbl[use - 1] = amounts[0]; break;
            case >= 9 and <= 13: item_heal_mp_add_tbl[use - 9] = amounts[0]; break;
            case >= 14 and <= 17: (item_heal_hmp_add_tbl[0][use - 14], item_heal_hmp_add_tbl[1][use - 14]) = (amounts[0], amounts[1]); break;
            case 58 or 59: item_skill_gage_add_tbl[use - 58] = amounts[0]; break;
            case not Revives when !row.Empty("much"): parameter = amounts[0]; break;
        }
        if ((where & InBattle) != 0)
        {
            var (kind, states) = KindInBattle(row, use);
            item_effect_no_tbl[item] = [row.Int("seen"), use is >= 6 and <= 8 ? 12 : 0, kind, states != 0 ? states : amounts[0]];
        }
        return [where, parameter, use];
    }

    /// <summary>What a use does in battle, and the states that a cure ends.</summary>
    static (int Kind, int States) KindInBattle(TableText.Row row, int use)
    {
        const int Hp = 1, Mp = 2, Cure = 16, Idleness = 32, GetsUp = 512;
        const int Poison = 0x200, Paralysis = 0x400, Sleep = 0x800, Blindness = 0x1000, Confusion = 0x8000;
        return use switch
        {
            >= 1 and <= 8 => (Hp, 0),
            >= 9 and <= 13 => (Mp, 0),
            >= 14 and <= 17 => (Hp | Mp, 0),
            21 => (Cure, Poison),
            22 => (Cure, Paralysis),
            24 => (Cure, Sleep),
            25 => (Cure, Blindness),
            26 => (Cure, Confusion),
            56 => (Cure, Poison | Paralysis | Sleep | Blindness | Confusion),
            27 => (GetsUp, 0),
            72 => (Idleness, 0),
            _ => throw row.Error($"{use} does nothing in battle"),
        };
    }
}
