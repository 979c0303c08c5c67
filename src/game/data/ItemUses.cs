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
    /// In battle: effect shown, target (0 one, 2 the user, 12 everyone), kind (<see cref="ItemDoes"/>), and how much, or the states that a cure ends.
    /// What is thrown has its skill behind that; what adds to the spoils has there how much, and before it 0 for EXP, 1 for JP, 2 for gold.
    /// Items without a use there have the single value -1.
    /// </summary>
    public int[][] item_effect_no_tbl { get; private set; } = [];

    static readonly Words uses = new(typeof(UseKind));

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
        var use = (UseKind)row.Word("use", uses, (int)UseKind.None);
        short[] amounts = row.Empty("much") ? [0] : use is UseKind.Teach or UseKind.Throw ? [Skills.Find(row, "much")] : row.Shorts("much");
        int place = 0, parameter = -1;
        switch (use)
        {
            case UseKind.Hp: place = Enter(item_heal_hp_add_tbl, 0, UseKind.HpOfAll - UseKind.Hp); break;
            case UseKind.HpOfAll: place = Enter(item_heal_hp_add_tbl, UseKind.HpOfAll - UseKind.Hp, item_heal_hp_add_tbl.Length); break;
            case UseKind.Mp: place = Enter(item_heal_mp_add_tbl, 0, item_heal_mp_add_tbl.Length); break;
            case UseKind.HpAndMp:
                if (amounts.Length != 2) throw row.Error("write how much HP and how much MP: 500/100");
                while (place < ThingsForBoth && item_heal_hmp_add_tbl[0][place] != 0) place++;
                if (place == ThingsForBoth) throw row.Error($"there is no room for another thing that does {Words.WordOf(use)}");
                (item_heal_hmp_add_tbl[0][place], item_heal_hmp_add_tbl[1][place]) = (amounts[0], amounts[1]);
                break;
            case UseKind.JobPoints: place = Enter(item_skill_gage_add_tbl, 0, 2); break;
            case UseKind.Rest or UseKind.RestWell or UseKind.Teach: parameter = amounts[0]; break;
        }
        if ((where & ItemMark.OnField) != 0 && !WorksOnField(use)) throw row.Error($"{Words.WordOf(use)} does nothing on the field");
        if ((where & ItemMark.InBattle) != 0) item_effect_no_tbl[item] = InBattle(row, use, amounts[0]);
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

    /// <summary>Only battles know sleep, blindness and confusion, and the fallen get up by themselves when one is over.</summary>
    static bool WorksOnField(UseKind use) => use is UseKind.Hp or UseKind.HpOfAll or UseKind.Mp or UseKind.HpAndMp or UseKind.Rest or UseKind.RestWell
        or UseKind.CurePoison or UseKind.CureParalysis or UseKind.CureIdleness or UseKind.CureAll
        or >= UseKind.RaiseHp and <= UseKind.RaiseAll
        or UseKind.RaiseHpTenfold or >= UseKind.RaiseStrTenfold and <= UseKind.RaiseAllTenfold
        or UseKind.Teach or UseKind.JobPoints or UseKind.Warp or UseKind.WayOut or UseKind.MonsterBook;

    /// <summary>A row of <see cref="item_effect_no_tbl"/>.</summary>
    static int[] InBattle(TableText.Row row, UseKind use, int amount)
    {
        return use switch
        {
            UseKind.Hp => Row(ItemDoes.Hp),
            UseKind.HpOfAll => Row(ItemDoes.Hp, TargetKind.Side),
            UseKind.Mp => Row(ItemDoes.Mp),
            UseKind.HpAndMp => Row(ItemDoes.Hp | ItemDoes.Mp),
            UseKind.CureAll => Cure(Ailment.Common),
            UseKind.CureIdleness => Row(ItemDoes.CuresIdleness),
            UseKind.GetUp => Row(ItemDoes.GetsUp),
            UseKind.MakeWhole => Row(ItemDoes.MakesWhole),
            UseKind.Strengthen => Row(ItemDoes.Strengthens),
            UseKind.FindMore => Row(ItemDoes.FindsMore, TargetKind.Self),
            UseKind.MoreExperience or UseKind.MoreJobPoints or UseKind.MoreGold =>
                [row.Int("seen"), (int)TargetKind.Self, (int)ItemDoes.AddsToSpoils, use - UseKind.MoreExperience, amount],
            UseKind.Throw => [row.Int("seen"), (int)TargetKind.One, 0, 0, amount],
            _ when CuredBy(use) is { } ailment => Cure(ailment.Bit),
            _ => throw row.Error($"{Words.WordOf(use)} does nothing in battle"),
        };

        int[] Row(ItemDoes does, TargetKind target = TargetKind.One) => [row.Int("seen"), (int)target, (int)does, amount];
        int[] Cure(Ailment ailments) => [row.Int("seen"), (int)TargetKind.One, (int)ItemDoes.Cures, (int)ailments];

        static AilmentRow? CuredBy(UseKind use)
        {
            foreach (AilmentRow ailment in AilmentRow.All)
                if (ailment.CuredBy == use) return ailment;
            return null;
        }
    }
}
