// Skill classes: a second judgement of which spells a fighter may use. 0 dark magic and everything else, 1 light magic, 2 the Warrior's skills.
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>For each place in battle its three classes, -1 for none; the last two count up to a limit.</summary>
    const int OwnClasses = 872, SecondLimit = 848, ThirdLimit = 856;

    /// <summary>For each class the levels of the eight places in battle.</summary>
    const int ClassLevels = 896, BattlePlaces = 8;

    public int skill_zoku_get(int skill_no)
    {
        for (int list = 2; list > 0; list--)
            if ((uint)(skill_no - data.skl_start_tbl[list]) < data.skl_max_tbl[list]) return list;
        return 0;
    }

    /// <summary>1 when the class of a skill lets the fighter use it.</summary>
    public int chr_zoku_chk(int chr, int skill_no)
    {
        int kind = skill_zoku_get(skill_no), own = OwnClasses + 3 * chr, needed = data.Skill(skill_no).Rank;
        bool may = hensu[own] == kind
            || hensu[own + 1] == kind && ClassRank(kind, chr, SecondLimit) >= needed
            || hensu[own + 2] == kind && ClassRank(kind, chr, ThirdLimit) >= needed;
        return may ? 1 : 0;
    }

    int ClassRank(int kind, int chr, int limits) => Math.Min(hensu[ClassLevels + BattlePlaces * kind + chr] + 1, hensu[limits + chr]);

    /// <summary>Lists the classes of a fighter, or all of them; 3 always comes last.</summary>
    public void use_zoku_set(int chr, int mode)
    {
        app.use_zoku_max = 0;
        for (int i = 0; i < 3; i++)
        {
            short kind = mode != 0 ? (short)i : hensu[OwnClasses + 3 * chr + i];
            if (kind != -1 && !app.use_zoku_tbl.AsSpan(0, app.use_zoku_max).Contains(kind)) app.use_zoku_tbl[app.use_zoku_max++] = kind;
        }
        app.use_zoku_tbl[app.use_zoku_max++] = 3;
    }

    /// <summary>What a character has learned decides alone: every place has all classes at a rank above any that a skill needs.</summary>
    void OpenAllClasses()
    {
        const short Highest = 999;
        for (int chr = 0; chr < BattlePlaces; chr++)
        {
            for (int i = 0; i < 3; i++)
            {
                hensu[OwnClasses + 3 * chr + i] = (short)i;
                hensu[ClassLevels + BattlePlaces * i + chr] = Highest;
            }
            hensu[SecondLimit + chr] = hensu[ThirdLimit + chr] = Highest;
        }
    }
}
