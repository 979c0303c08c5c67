// A skill takes effect: on one target after the other, all of them in the frame in which its own effect is over.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>One target of a skill, and the frames by which its numbers come later: than those of other targets, and than each other.</summary>
    struct Hit
    {
        public int Idx, Delay, Step;

        /// <summary>The skill has done something else instead of its damage.</summary>
        public bool NoDamage;

        public readonly int When => Delay + Step;
    }

    /// <summary>Frames between two numbers or words of one target.</summary>
    const int NextNumber = 8;

    /// <summary>Applies the skill to somebody as soon as its moment has come. Asked in every frame until then.</summary>
    public void skill_effect_draw_end(int idx)
    {
        Skill skill = Used;
        if (turn.btlemyTime != 0 && !IsMember(fight.Actor) || view.EffectRuns(turn.battle_efe_idx)) return;
        if (skill.Effect2 == SkillEffect.WaitsForMovement && fight.chr_move_flg) return;
        turn.battle_efe_idx = -1;
        if (fight.btl_pha == battle_phase_act) fight.btl_pha = battle_phase_effect_wait;
        fight.Attack_Target = (short)idx;
        if (Of(idx).hp < 1 && skill.Effect is not (SkillEffect.ReviveFallen or SkillEffect.ReviveWhole or SkillEffect.Revive)) return;

        var hit = new Hit { Idx = idx };
        bool misses = Misses(idx);
        if (!misses) hit.Delay = DelayOf(idx);
        if (misses || !PassesEverything(skill) && ace_shade_chk(idx)) Miss(hit);
        else if (skill.Kind < SkillKind.Healing) Harm(hit);
        else if (skill.IsCommand) Help(hit);
    }

    /// <summary>Some skills hit only now and then, or only who is in the air or on the ground.</summary>
    bool Misses(int idx)
    {
        Skill skill = Used;
        bool hovers = Of(idx).Has(Mark2.Hovers);
        return skill.Effect == (hovers ? SkillEffect.MissesInTheAir : SkillEffect.MissesOnTheGround)
            || skill.Effect2 == SkillEffect.HitsSometimes && Roll() >= skill.Param2 && !Actor.Has(Mark3.NeverMisses);
    }

    /// <summary>What comes back to the actor comes bit by bit, and so does what somebody takes for several others.</summary>
    int DelayOf(int idx)
    {
        int delay = 0;
        if (idx == fight.Actor && turn.reflect_cnt != 0 && turn.reflect_cnt >= turn.reflect_cnt_keep)
        {
            delay = turn.reflect_cnt_keep;
            turn.reflect_cnt_keep += 5;
        }
        if (!IsMember(idx) || !Of(idx).Has(Mark.SteppedOut)) return delay;
        delay += Of(idx).kabau_dam_draw_wait;
        Of(idx).kabau_dam_draw_wait += 10;
        return delay;
    }

    void Miss(in Hit hit)
    {
        ref_dam_set();
        if (!Used.StrikesOften || Used.Kind is SkillKind.Harm or SkillKind.Support) ShowMiss(hit.Idx, hit.Delay);
        fight.attack_hit_flg = false;
    }
}
