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

    static readonly Words orders = new(typeof(Tactics.Order)), tempers = new(typeof(Tactics.Temper)),
        deeds = new(typeof(Tactics.Deed)), needs = new(typeof(Tactics.Need)), ailments = new(typeof(Ailment));

    void ReadTactics()
    {
        foreach (TableText.Row row in Table("tactics.txt"))
            switch (row.Section)
            {
                case "": ReadDeeds(row); break;
                case "healing": ReadHealing(row); break;
                case "cures": ReadCure(row); break;
                case "support":
                    sup_skill_tbl = [.. sup_skill_tbl, Skills.Find(row, row.Cell("skill"))];
                    sort_mode_tbl = [.. sort_mode_tbl, row.Word(row.Cell("for"), needs)];
                    break;
                case "never": jidou_non_use_skill_kouka_list = [.. jidou_non_use_skill_kouka_list, (short)row.Word(row.Cell(0), SkillEffects)]; break;
                default: throw NoTable(row);
            }
    }

    void ReadDeeds(TableText.Row row)
    {
        const int NoDeed = 4, Tempers = 3;
        int kind = Tempers * row.Word(row.Cell("order"), orders) + row.Word(row.Cell("temper"), tempers), at = 0;
        for (int i = 0; i < Deeds; i++) job_brain_tbl_sub[kind, 2 * i + 1] = NoDeed;
        ReadOnlySpan<char> cell = row.Cell("deeds");
        foreach (Range part in cell.Split(','))
        {
            ReadOnlySpan<char> deed = cell[part].Trim();
            int blank = deed.IndexOf(' ');
            if (at == 2 * Deeds) throw row.Error($"there are more than {Deeds} deeds");
            if (blank < 0 || !sbyte.TryParse(deed[..blank], out sbyte chance) || chance is < 0 or > 100)
                throw row.Error($"\"{deed}\" begins with no chance from 0 to 100");
            (job_brain_tbl_sub[kind, at], job_brain_tbl_sub[kind, at + 1]) = (chance, (sbyte)row.Word(deed[(blank + 1)..], deeds));
            at += 2;
        }
    }

    void ReadHealing(TableText.Row row)
    {
        string what = row.Cell("what").ToString();
        int[] by = Array.ConvertAll(row.Cell("by").ToString().Split(", "), name => (what.StartsWith("things") ? Items : Skills).Find(row, name.AsSpan()));
        switch (what)
        {
            case "things-for-hp": hp_heel_item_tbl = by; break;
            case "things-for-mp": sp_heel_item_tbl = by; break;
            case "one": hp_heel_item_tbl_num = by; break;
            case "everybody": zen_hp_heel_item_tbl = by; break;
            case "all-ailments": CuresOfAll = by; break;
            default: throw row.Error($"nobody asks what heals {what}");
        }
    }

    void ReadCure(TableText.Row row)
    {
        var ailment = (Ailment)row.Word(row.Cell("ailment"), ailments);
        if (AilmentRow.Of(ailment) == null) throw row.Error($"{row.Cell("ailment")} is no single ailment");
        ijyou_tbl = [.. ijyou_tbl, ailment];
        heel_item_tbl = [.. heel_item_tbl, Items.Find(row, row.Cell("thing"))];
        heel_skill_tbl = [.. heel_skill_tbl, Skills.Find(row, row.Cell("skill"))];
    }

    /// <summary>Ailments in the order in which they are cured, the items and the skills that cure them.</summary>
    public Ailment[] ijyou_tbl { get; private set; } = [];
    public int[] heel_item_tbl { get; private set; } = [];
    public int[] heel_skill_tbl { get; private set; } = [];

    /// <summary>Items against lost HP and lost MP, in the order in which they are tried,</summary>
    public int[] hp_heel_item_tbl { get; private set; } = [];
    public int[] sp_heel_item_tbl { get; private set; } = [];

    /// <summary>and skills that heal one, or everybody.</summary>
    public int[] hp_heel_item_tbl_num { get; private set; } = [];
    public int[] zen_hp_heel_item_tbl { get; private set; } = [];

    /// <summary>Skills for whoever has more than one ailment.</summary>
    public int[] CuresOfAll { get; private set; } = [];

    /// <summary>Support skills that may be used, and for each who has it first.</summary>
    public int[] sup_skill_tbl { get; private set; } = [];
    public int[] sort_mode_tbl { get; private set; } = [];

    /// <summary>Effects that need a person's judgment and are never used.</summary>
    public short[] jidou_non_use_skill_kouka_list { get; private set; } = [];
}
