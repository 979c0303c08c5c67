// Skill classes: a second judgement of which skills a fighter may use, for scenes that want it. 0 dark magic and everything else,
// 1 light magic, 2 the Warrior's skills. Variable 872 + 3 x place holds the fighter's own class, the two behind it further ones, -1 none.
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>For each place in battle its three classes, and how far the last two count at most.</summary>
    const int OwnClasses = hensu_classes + 24, SecondLimit = hensu_classes, ThirdLimit = hensu_classes + 8;

    /// <summary>For each class the levels of the eight places in battle.</summary>
    const int ClassLevels = hensu_classes + 48, BattlePlaces = 8;

    /// <summary>The class of a skill.</summary>
    public int skill_zoku_get(int skill_no)
    {
        for (int list = 2; list > 0; list--)
            if ((uint)(skill_no - data.skl_start_tbl[list]) < data.skl_max_tbl[list]) return list;
        return 0;
    }

    /// <summary>The class of a skill lets the fighter use it. Nobody is judged for whom no scene has written anything.</summary>
    public bool chr_zoku_chk(int chr, int skill_no)
    {
        ReadOnlySpan<short> own = hensu.AsSpan(OwnClasses + 3 * chr, 3);
        if (!own.ContainsAnyExcept((short)0)) return true;
        int kind = skill_zoku_get(skill_no), needed = data.Skill(skill_no).Rank;
        return own[0] == kind
            || own[1] == kind && ClassRank(kind, chr, SecondLimit) >= needed
            || own[2] == kind && ClassRank(kind, chr, ThirdLimit) >= needed;
    }

    /// <summary>A level lies beyond the last one (mode 0), or has reached how far the second (1) or third class (2) of a fighter counts.</summary>
    public bool lv_up_cap_chk(int chr, int lv, int mode) =>
        mode == 0 ? lv > CharacterRecord.TopLevel : lv >= hensu[(mode == 1 ? SecondLimit : ThirdLimit) + chr];

    int ClassRank(int kind, int chr, int limits) => Math.Min(hensu[ClassLevels + BattlePlaces * kind + chr] + 1, hensu[limits + chr]);
}
