// Effects that belong together, and those of blows: of normal attacks, and of skills that strike many times.
using Tollmire.Battle.View.Effects;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Codes of a sequence: from the first on a target sees the effect unless he acts himself, from the second on only who acts does.</summary>
    const int OnOthers = 8192, OnActor = 32768;

    /// <summary>
    /// Several effects, each with its delay in hundredths of a second. Those below 0 are seen once in an action, whatever the number of targets.
    /// </summary>
    int ani_link_req(int ani_no, int idx, int wait)
    {
        int last = -1;
        int[] sequence = Say(data.anime_link_tbl[ani_no - FirstSequence]);
        for (int i = 0; sequence[i] != -1; i += 2)
        {
            int code = sequence[i], delay = sequence[i + 1];
            if (code < 0)
            {
                if (!turn.seen_once.Add(-code)) continue;
                app.btl_chr[idx].req_wait_time = 0;
            }
            int begins = delay < 0 ? wait - delay : wait + delay * Effect.FramesASecond / 100;
            if (code >= OnActor) last = Ask(code - OnActor, begins, fight.Actor, fight.Actor);
            else if (code < OnOthers) last = Ask(Math.Abs(code), begins, idx, fight.Actor);
            else if (idx != fight.Actor) last = Ask(code - OnOthers, begins, idx, fight.Actor);
        }
        return last;
    }

    /// <summary>Frames between the beginning of a blow's effect and its number.</summary>
    const int EffectBeforeBlow = 5;

    /// <summary>
    /// The effect with which somebody's blow hits.
    /// In automatic battles the numbers of enemies come at once: then it is seen earlier than the battle counts.
    /// </summary>
    public int btl_nor_atk_efe_set(int use_idx, int tag_idx)
    {
        int begins = Math.Max(FramesToBlow(use_idx) - EffectBeforeBlow, 0);
        return Ask(EffectOfBlow(use_idx), begins, tag_idx, use_idx, late: fight.btl_auto_flg && fight.IsEnemy(use_idx) ? -begins : 0);
    }

    /// <summary>Monsters strike as their model does, or with all their weight, members with the weapon of their job, and each hero with his own.</summary>
    int EffectOfBlow(int idx)
    {
        const int Bare = 40, Weight = 264;
        Fighter fighter = app.btl_chr[idx];
        if (fight.IsEnemy(idx)) return IsGreat(fighter) ? Weight : data.btl_mon_atk_efe_dat[fighter.img_no];
        int weapon = fighter.shokugyou < Party.CharacterRecord.HeroJob ? fighter.shokugyou : fighter.shokugyou + party.CharacterOf(idx);
        return weapon < data.buki_effect_no_tbl.Length ? data.buki_effect_no_tbl[weapon] : Bare;
    }

    /// <summary>Frames from the launch of a skill until its first number, which comes when the effects on all targets are over.</summary>
    int FramesToSkill(int effect)
    {
        int last = 0;
        if (effect > 0)
            foreach (short target in Targets)
                if (target != -1) last = Math.Max(last, app.btl_chr[target].req_wait_time);
        return last + (Plans[Math.Abs(effect)] is { } plan ? Effect.FrameOf(plan.Length) : 0);
    }

    /// <summary>A single blow is seen so late that it hits each target with its number. Magic burns, and then one sees what it has done.</summary>
    int LatenessOf(int effect) =>
        data.Skill(turn.skillIdxSta) is { IsBlow: true, StrikesOften: false } && Plans[Math.Abs(effect)] is { } plan
        ? FramesToSkill(effect) - plan.FramesToHit : 0;

    /// <summary>
    /// The effect of one of many blows of a skill, so that it is seen before the number that comes after these frames. The last may bring one more.
    /// </summary>
    public void skl_ran_efe_req(int wait, int tag, bool last)
    {
        if (!ShowsEffects)
        {
            if (EffectOfSkill(data.ran_efe_draw_tbl) is { } unseen) HearEffect(unseen[1]);
            return;
        }
        if (EffectOfSkill(data.ran_efe_draw_tbl) is { } blow) turn.battle_efe_idx = (short)Ask(blow[1], Math.Max(wait - blow[2], 0), tag, fight.Actor);
        if (last && EffectOfSkill(data.ran_end_efe_draw_tbl) is { } end) turn.battle_efe_idx = (short)Ask(end[1], wait + end[2], tag, fight.Actor);
    }

    /// <summary>The first sound of an effect that is not shown, so that a battle that runs by itself can be followed by ear.</summary>
    public void HearEffect(int efe_no)
    {
        if (SoundOf(efe_no) is { } first) PlayOnce(first);
    }

    string? SoundOf(int efe_no)
    {
        efe_no = Math.Abs(efe_no);
        if (efe_no >= FirstSequence) efe_no = Math.Abs(Say(data.anime_link_tbl[efe_no - FirstSequence])[0]) % OnOthers;
        return Plans[efe_no] is { Sounds: [var first, ..] } ? first.Clip : null;
    }

    /// <summary>What one hears first of a skill: fire, ice, a sword. Null when it is silent.</summary>
    public string? SoundOfSkill(int skill) =>
        SoundOf(data.Skill(skill).Picture is >= 0 and var effect ? effect : EffectOfSkill(data.ran_efe_draw_tbl, skill)?[1] ?? 0);

    short[]? EffectOfSkill(short[][] effects) => EffectOfSkill(effects, turn.skillIdxSta);
    static short[]? EffectOfSkill(short[][] effects, int skill) => Array.Find(effects, effect => effect[0] == skill);
}
