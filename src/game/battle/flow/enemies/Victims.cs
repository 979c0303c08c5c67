// Whom an enemy goes for. It has a habit, but whoever provokes it, hides or is named by an event counts more.
using Tollmire.Party;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>
    /// Does not look at HP, so a fallen member can be drawn.
    /// </summary>
    int AnyMember() => sys.srnd() % fight.btl_ply_max;

    /// <summary>
    /// Each step may overrule the ones before it, so the later a rule stands, the more it counts.
    /// </summary>
    int ChooseVictim(Fighter enemy, Foe foe)
    {
        int target = app.btl_chr[0].hp > 0 && sys.srnd() % 100 < 5 ? 0 : VictimByHabit(foe.tag_thk);
        if (IsProvoked(enemy)) target = foe.atk_tag;
        // Drawn only once, so the overlooked member can come up again.
        if (app.btl_chr[target].Has(Mark3.Overlooked)) target = AnyMember();
        // The loop ends only at a member who is not hidden and has hp_write above 0, hence the
        // question in front of it.
        if (app.btl_chr[target].Has(Mark3.Hidden) && SomebodyIsSeen())
            while (app.btl_chr[target].Has(Mark3.Hidden) || app.btl_chr[target].hp_write < 1) target = AnyMember();
        if (foe.tag_lock_idx != -1) target = foe.tag_lock_idx;
        // The target of an event serves one choice and is then cleared to -1.
        if (btl_event.btl_eve_target != -1) (target, btl_event.btl_eve_target) = (btl_event.btl_eve_target, -1);
        return rules.target_reset(target, 0);
    }

    int VictimByHabit(int habit)
    {
        const int Weakest = 1, Softest = 2, Preparing = 3, Next = 4, InFront = 6, Leader = 7, Behind = 8, FirstPlace = 10;
        switch (habit)
        {
            // Compares whole percents: 45 of 60 and 150 of 200 are both 75, and the earlier member
            // is taken.
            case Weakest: return LeastOf(member => (int)(100L * member.hp / member.hp_max));
            case Softest: return LeastOf(member => member.def);
            case Next: return NextMember(Mark.None);
            case Preparing: return NextMember(Mark.SkillReady) is >= 0 and var preparing ? preparing : AnyMember();
            case InFront: return AnyInFront();
            case Leader: return 0;
            case Behind: return AnyBehind();
            // Habit 12 means member 2. In a party of three, 13 names nobody and falls through to a
            // random member.
            case >= FirstPlace when habit - FirstPlace < fight.btl_ply_max: return habit - FirstPlace;
            default: return AnyMember();
        }
    }

    int LeastOf(Func<Fighter, int> value)
    {
        int least = -1;
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (app.btl_chr[idx].hp > 0 && (least < 0 || value(app.btl_chr[idx]) < value(app.btl_chr[least]))) least = idx;
        // With nobody standing, member 0 is returned, so the result is always a valid index.
        return Math.Max(least, 0);
    }

    /// <summary>The member whose turn comes next, among those with a mark if there is one; -1 none.</summary>
    int NextMember(Mark mark)
    {
        // Only the first Standing entries of the queue count, and enemies among them are passed
        // over.
        foreach (short idx in fight.btl_act_que_tbl.AsSpan(0, fight.Standing))
            if (!fight.IsEnemy(idx) && (mark == Mark.None || app.btl_chr[idx].Has(mark))) return idx;
        return -1;
    }

    /// <summary>One after the other, each in half of the cases, until somebody is taken.</summary>
    int AnyInFront()
    {
        // The loop below has no other end than finding somebody, so an empty front row must be
        // caught here. Of two in front, the first is taken in two thirds of the cases.
        if (rules.chr_forward_get(0) == 0) return rules.target_reset(0, 0);
        for (int idx = 0; ; idx = (idx + 1) % fight.btl_ply_max)
            if (app.btl_chr[idx].pos == 0 && app.btl_chr[idx].hp_write > 0 && sys.srnd() % 100 < 50) return idx;
    }

    int AnyBehind()
    {
        Span<int> behind = stackalloc int[PartyModel.TeamSize];
        int count = 0;
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (app.btl_chr[idx].pos != 0 && app.btl_chr[idx].hp > 0) behind[count++] = idx;
        // Unlike in front, one draw gives everybody behind the same chance.
        return count == 0 ? rules.target_reset(0, 0) : behind[sys.srnd() % count];
    }
}
