// How party members fight when they are left to themselves.
using Tollmire.Battle.Rules;

namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Temper of each job (0 caster, 1 fighter, 2 a bit of both), then of the heroes by their place in the team.</summary>
    public readonly int[] chr_brain_idx_tbl = new int[JobCount + HeroCount];

    const int Deeds = 7;

    /// <summary>Seven pairs of percent and deed, by order x 3 + temper.</summary>
    public readonly sbyte[,] job_brain_tbl_sub = new sbyte[15, 2 * Deeds];

    void ReadTactics()
    {
        const int NoDeed = 4, Tempers = 3;
        var orders = new Words(typeof(Tactics.Order));
        var tempers = new Words(typeof(Tactics.Temper));
        var deeds = new Words(typeof(Tactics.Deed));
        foreach (TableText.Row row in Table("tactics.txt"))
        {
            int kind = Tempers * row.Word(row.Cell("order"), orders) + row.Word(row.Cell("temper"), tempers), at = 0;
            for (int i = 0; i < Deeds; i++) job_brain_tbl_sub[kind, 2 * i + 1] = NoDeed;
            ReadOnlySpan<char> cell = row.Cell("deeds");
            foreach (Range part in cell.Split(','))
            {
                ReadOnlySpan<char> deed = cell[part].Trim();
                int blank = deed.IndexOf(' ');
                if (at == 2 * Deeds) throw row.Error($"there are more than {Deeds} deeds");
                if (blank < 0 || !sbyte.TryParse(deed[..blank], out sbyte chance) || chance is < 0 or > 100) throw row.Error($"\"{deed}\" begins with no chance from 0 to 100");
                (job_brain_tbl_sub[kind, at], job_brain_tbl_sub[kind, at + 1]) = (chance, (sbyte)row.Word(deed[(blank + 1)..], deeds));
                at += 2;
            }
        }
    }

    /// <summary>Ailments in the order in which they are cured (state bits), the items and the skills that cure them.</summary>
    public readonly int[] ijyou_tbl = CaredFor(row => (int)row.Bit), heel_item_tbl = CaredFor(row => row.Care.Thing), heel_skill_tbl = CaredFor(row => row.Care.Skill);

    static int[] CaredFor(Func<AilmentRow, int> value)
    {
        int count = 0;
        foreach (AilmentRow row in AilmentRow.All) count = Math.Max(count, row.Care.Order);
        int[] table = new int[count];
        foreach (AilmentRow row in AilmentRow.All)
            if (row.Care.Order > 0) table[row.Care.Order - 1] = value(row);
        return table;
    }

    /// <summary>Items against lost HP and lost MP, in the order in which they are tried,</summary>
    public readonly int[] hp_heel_item_tbl = [0, 1, 10, 2, 11, 3, 12, 4, 13];
    public readonly int[] sp_heel_item_tbl = [5, 10, 6, 11, 7, 12, 8, 13, 9];

    /// <summary>and skills that heal.</summary>
    public readonly int[] hp_heel_item_tbl_num = [19, 24, 28, 33];

    /// <summary>or heal everybody.</summary>
    public readonly int[] zen_hp_heel_item_tbl = [268, 289, 309, 275, 295, 316];

    /// <summary>Support skills that may be used, and for each the order in which members are considered.</summary>
    public readonly int[] sup_skill_tbl =
    [
         21,  27,  30,  41,  44,  46,  48,  51,  56,  62,  70,
         73,  96, 110, 112, 115, 119, 120, 142, 144, 152, 158,
        166, 167, 171, 175, 228, 241, 252, 313, 190, 188
    ];

    public readonly int[] sort_mode_tbl = [1, 3, 2, 0, 0, 1, 0, 0, 0, 3, 0, 1, 1, 0, 3, 3, 1, 0, 3, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 3, 3];

    /// <summary>Effect codes that need a person's judgment and are never used.</summary>
    public readonly short[] jidou_non_use_skill_kouka_list =
    [
        224,  36, 166,  33,  94, 177, 202,  83,  99, 117, 159,  38,  84,
         37, 149, 147, 146,  55,  70,  41, 195, 116, 105, 153, 106, 154,
        261, 263, 255,  71, 182,  64, 262, 265, 267, 270, 272
    ];
}
