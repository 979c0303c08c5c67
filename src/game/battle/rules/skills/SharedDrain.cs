// What a skill takes away can go to the user's whole side. No skill does that today.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Who gets what, the first parameter of such a skill. Smaller ones have been settled with each hit; others share HP.</summary>
    const int SharedFrom = 4, MpForAll = 5, HpAndSomeMp = 6, Nothing = 7, HalfForUser = 8, TenthsForAll = 9, HpAndMp = 10;

    /// <summary>When all targets have been hit, their side's HP and MP come to the user's, one after another.</summary>
    public void ShareDrain()
    {
        const int Apart = 5;
        if (Used.Param < SharedFrom) return;
        int wait = 0;
        foreach (short target in fight.btl_tag_set_tbl.AsSpan(0, fight.tag_set_idx_max))
        {
            if (target == -1 || ace_shade_chk(target)) continue;
            Share(target, wait);
            wait += Apart;
        }
    }

    void Share(int target, int wait)
    {
        const int Apart = 5, Light = 19, LightBefore = 23;
        int taken = -Of(target).drain_damage, living = living_chr_get(IsMember(fight.Actor) ? 0 : 1);
        var (first, end) = SideOf(fight.Actor);
        for (int idx = first; idx < end; idx++, wait += Apart)
        {
            if (Of(idx).hp < 1) continue;
            if (view.ShowsEffects && (Used.Param != HalfForUser || idx == fight.Actor))
                turn.battle_efe_idx = (short)view.effect_request(Light, idx, wait + LightBefore);
            if (taken == 0 || ace_shade_chk(idx)) ShowMiss(idx, wait + LightBefore + 1, MpTime);
            else GiveShare(idx, taken, living, wait);
        }
    }

    void GiveShare(int idx, int taken, int living, int wait)
    {
        const int HpWait = 24, MpWait = 34, MpAloneWait = 14;
        int part = Math.Max(Used.Param2, 1), rest = Math.Max(Used.Param3, 1), each = taken / living;
        switch (Used.Param)
        {
            case Nothing: break;
            case MpForAll: Gain(taken / part / living, mp: true, MpAloneWait); break;
            case HalfForUser:
                if (idx == fight.Actor) Gain(taken / 2, mp: false, HpWait);
                break;
            case TenthsForAll: Gain(rest * taken / 10 / living, mp: false, HpWait); break;
            case HpAndMp:
                Gain(each, mp: false, HpWait);
                Gain(taken / rest / living, mp: true, MpWait);
                break;
            default:
                Gain(each, mp: false, HpWait);
                if (Used.Param == HpAndSomeMp) Gain(each / (rest == SkillWord.DoubleMp ? 5 : 10), mp: true, MpWait);
                break;
        }

        void Gain(int amount, bool mp, int later) =>
            dam_draw_req(idx, Math.Max(amount, 1), mp ? NumberKind.Mp : NumberKind.Skill, mp ? MpTime : NumberTime, wait + later);
    }
}
