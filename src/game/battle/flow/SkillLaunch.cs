// A skill from its announcement to the moment in which it is on its way.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Frames between the name of a skill and the skill.</summary>
    const int AnnouncementTime = 30;

    /// <summary>
    /// Follows turn.skillIdxSta, which Announce and Throw set; before that it may still give the
    /// skill of an earlier action.
    /// </summary>
    Skill Used => data.Skill(turn.skillIdxSta);

    /// <summary>
    /// Called by Decide step after step while the actor carries Mark.SkillReady. BeginSkill sets
    /// btlaniTime to 30: with effects shown, the first step announces and lowers it to 29, and the
    /// thirtieth brings it to 0 and launches.
    /// </summary>
    void StepSkill()
    {
        int idx = fight.Actor;
        sys.srnd();
        // Reads the actor's own skill, because Used doesn't point to it until Announce has run.
        if (data.Skill(app.btl_chr[idx].skill).Effect == SkillEffect.Announce)
        {
            OnlyAnnounce(idx);
            return;
        }

        if (fight.btlaniTime == AnnouncementTime) Announce(idx);
        fight.btl_effect = ActionShow.Skill;
        fight.btl_com_dat = rules.btl_com_dat_get(turn.skillIdxSta);
        // Asked again in each step, not only at the announcement, so a skill whose conditions fail
        // during the wait is still refused.
        if (WhyNot(idx) is { } reason)
        {
            Refuse(reason);
            return;
        }
        // Revival keeps its aim, since a target without HP is what it needs.
        if (!AimsAtFallen(Used)) AimAnew(idx);

        if (!view.ShowsEffects) fight.btlaniTime = 0;
        // Zero is tested before the decrement, so a time that is already zero launches at once
        // instead of going negative.
        if (fight.btlaniTime == 0 || --fight.btlaniTime == 0) Launch(idx);
    }

    /// <summary>Some monsters only say something.</summary>
    void OnlyAnnounce(int idx)
    {
        string name = NameOf(idx), skill = Say(data.skill_name_tbl[app.btl_chr[idx].skill]);
        // Decide steps a skill as long as this mark is set, so it goes before the action ends.
        app.btl_chr[idx].Lose(Mark.SkillReady);
        turn.mahi_sleep_flg = true;
        view.btl_msg_log_set(Say($"{name}は{skill}", $"{name} is {WithinSentence(skill)}"), 25);
        fight.btl_pha = battle_phase_action_end;
    }

    /// <summary>Behind a name it begins with a small letter.</summary>
    static string WithinSentence(string skill) => char.ToLowerInvariant(skill[0]) + skill[1..];

    void Announce(int idx)
    {
        Fighter actor = app.btl_chr[idx];
        // Comes first, because Used and the words in TellSkill depend on it.
        turn.skillIdxSta = actor.skill;
        fight.Attack_Target = Used.Target switch
        {
            TargetKind.Self => (short)idx,
            TargetKind.Leader => (short)rules.yuusya_idx_get(),
            _ => actor.skill_tag,
        };
        if (fight.IsEnemy(idx)) view.btl_emy_animation_req(idx, "act01");
        else Gesture(idx);
        if (view.ShowsEffects)
        {
            const int Sparkle = 249;
            view.effect_request(Sparkle, idx, 0);
            fight.skl_effect_on = true;
        }
        TellSkill(idx);
    }

    /// <summary>Frames for which somebody begins to cast.</summary>
    const int TimeToCast = 24;

    /// <summary>Members cast or strike, each skill in its way.</summary>
    void Gesture(int idx)
    {
        // Of those who cast, on auto the motion goes straight to CastOn; otherwise Cast plays
        // first and CastOn follows after TimeToCast.
        if (data.skl_hatudou_motion_type[turn.skillIdxSta] != SkillWay.Casts) view.btl_animation_req(idx, Motion.UseSkill);
        else if (fight.btl_auto_flg) view.btl_animation_req(idx, Motion.CastOn);
        else
        {
            view.btl_animation_req(idx, Motion.Cast);
            view.btl_animation_req2(idx, Motion.CastOn, TimeToCast);
        }
    }

    void TellSkill(int idx)
    {
        const int Stays = -1;
        bool magic = rules.btl_com_dat_get(turn.skillIdxSta) == ActionKind.Magic;
        if (!fight.IsEnemy(idx))
        {
            view.btl_msg_log_set(Say(data.skill_name_tbl[party.sp_skill_name_chk(party.CharacterOf(idx), turn.skillIdxSta)]), 60);
        }
        else
        {
            string name = NameOf(idx), skill = Say(data.skill_name_tbl[turn.skillIdxSta]);
            bool named = Used.Effect2 == SkillEffect.NamedAnnounce;
            // For a monster Bat with the skill Screech, NamedAnnounce gives "Bat screech"; without
            // it the line reads "Physical skill: Screech".
            string words = named ? Say($"{name}は{skill}", $"{name} {WithinSentence(skill)}")
                : (magic ? Say("魔法スキル：", "Magic skill: ") : Say("物理スキル：", "Physical skill: ")) + skill;
            // With effects shown, an ordinary skill's line is left to Launch, which clears it.
            // Launch doesn't clear when effects are off, so the line then gets 20 frames.
            view.btl_msg_log_set(words, !view.ShowsEffects ? 20 : named ? 60 : Stays);
        }
        fight.log.btl_skl_msg_flg = magic;
    }

    /// <summary>Why the skill can't be used at this moment; null when it can.</summary>
    string? WhyNot(int idx)
    {
        Skill skill = Used;
        bool alone = rules.living_chr_get(0) == 1;
        // The first reason that fits is the one shown, so the order of the checks decides the
        // message.
        if (skill.Effect == SkillEffect.AimAtTheFront && rules.chr_forward_get(1) == 0) return Say("前列に味方が居なかった！", "No ally in the vanguard!");
        if (skill.Effect == SkillEffect.AimAtAnother && alone) return Say("自分１人の時には発動できなかった", "Cannot use alone...");
        if (skill.Target == TargetKind.Leader && !yuusya_living_chk()) return Say("リーダーに使用できる状態ではなかった", "Unable to use on leader...");
        if (skill.Effect2 == SkillEffect.UserIsIdle && app.btl_chr[idx].Has(Ailment.Idleness)) return Say("すいじゃく状態では発動できない", "Cannot use when idle...");
        // Concerns only aims at a member; an enemy as target passes. The text depends on which
        // side the user is on.
        if (skill.Target is TargetKind.Front or TargetKind.FrontOthers && !fight.IsEnemy(fight.Attack_Target) && rules.chr_forward_get(0) == 0)
            return fight.IsEnemy(idx) ? Say("前列に対象が居なかった！", "Cannot reach, because none in vanguard!") : Say("対象が見つからなかった…", "Target not found...");
        // Applies to skills numbered below FirstMonsterSkill that aren't support: aimed at the
        // user's own side, they need a second living fighter there.
        if (turn.skillIdxSta < Data.GameData.FirstMonsterSkill && skill.Kind != SkillKind.Support
            && skill.IsForOthers && fight.IsEnemy(idx) == fight.IsEnemy(fight.Attack_Target)
            && rules.living_chr_get(fight.IsEnemy(idx) ? 1 : 0) <= 1) return Say("自分だけを対象には出来ない技です", "Cannot target only self with skill!");
        return null;
    }

    /// <summary>
    /// Decides in two places whether HP below 1 rules a target out: StepSkill leaves the aim of
    /// such skills alone, and FindTargets accepts the fallen for them.
    /// </summary>
    static bool AimsAtFallen(Skill skill) => skill.Effect is SkillEffect.ReviveFallen or SkillEffect.Revive or SkillEffect.ReviveWhole;

    /// <summary>
    /// Ends an attempt made by StepSkill, Launch or Throw. The skill is marked as acted and missed
    /// together, and the battle goes on to battle_phase_effect_wait with the reason on show.
    /// </summary>
    void Refuse(string reason)
    {
        turn.skill_act_flg = turn.skill_miss_flg = true;
        fight.attack_hit_flg = false;
        fight.btl_pha = battle_phase_effect_wait;
        view.btl_msg_log_set2(reason, 24);
    }

    /// <summary>Whoever was meant may have fallen or hidden in the meantime.</summary>
    void AimAnew(int idx)
    {
        int target = fight.Attack_Target;
        if (app.btl_chr[target].hp < 1) target = LastInLine(target);
        target = rules.target_reset(target, 0);
        if (fight.IsEnemy(idx))
        {
            // The place within the target's own side: with three members, enemy 4 gives 1 and
            // member 2 stays 2. It is taken before AimOfEnemy, so it doesn't follow a change of
            // aim made there.
            turn.selUse = fight.IsEnemy(target) ? target - fight.btl_ply_max : target;
            if (Used.Kind is not (SkillKind.Healing or SkillKind.Support)) target = AimOfEnemy(idx, target);
        }
        fight.Attack_Target = (short)target;
    }

    /// <summary>Skills for a line go on to the last who stands there.</summary>
    int LastInLine(int fallen)
    {
        bool enemy = fight.IsEnemy(fallen);
        // Members fill the numbers from 0, enemies those from btl_ply_max on. Counting down from
        // the end finds the highest number that still stands in the line.
        int first = enemy ? fight.btl_ply_max : 0, end = enemy ? fight.btl_chr_max : fight.btl_ply_max;
        for (int i = end - 1; i >= first; i--)
            if (app.btl_chr[i].hp > 0 && InLine(app.btl_chr[i], app.btl_chr[fallen])) return i;
        return fallen;

        // Enemy areas three apart share a row: 5 and 8 both give 1 and match, 5 and 6 don't. For a
        // fallen member no row matches, so his own number comes back.
        bool InLine(Fighter one, Fighter other) => Used.Target switch
        {
            TargetKind.Column or TargetKind.ColumnOthers => one.pos == other.pos,
            TargetKind.Row or TargetKind.RowOthers => enemy && (one.area - 4) % 3 == (other.area - 4) % 3,
            _ => false,
        };
    }

    /// <summary>Enemies don't find who hides while others are seen, and go for who has provoked them.</summary>
    int AimOfEnemy(int idx, int target)
    {
        if (app.btl_chr[target].Has(Mark3.Hidden) && SomebodyIsSeen())
        {
            // Draws until somebody visible and alive comes up. The result is returned at once, so
            // provocation has no say in it.
            do target = sys.srnd() % fight.btl_ply_max;
            while (app.btl_chr[target].Has(Mark3.Hidden) || app.btl_chr[target].hp_write < 1);
            return target;
        }
        return IsProvoked(app.btl_chr[idx]) ? app.btl_emy[idx - fight.btl_ply_max].atk_tag : target;
    }

    /// <summary>
    /// Guards the drawing loop in AimOfEnemy, which would never end if no member were both visible
    /// and alive.
    /// </summary>
    bool SomebodyIsSeen()
    {
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (!app.btl_chr[i].Has(Mark3.Hidden) && app.btl_chr[i].hp_write > 0) return true;
        return false;
    }

    /// <summary>Some are provoked in every second case.</summary>
    bool IsProvoked(Fighter enemy) => enemy.Has(Mark2.Provoked) || enemy.Has(Mark2.HalfProvoked) && sys.srnd() % 100 < 50;

    void Launch(int idx)
    {
        Skill skill = Used;
        if (view.ShowsEffects) view.btl_msg_log_clear();
        turn.moji_time = 0;
        // Set for the usual case; fleeing and Refuse below replace it.
        fight.btl_pha = battle_phase_act;
        Fighter actor = app.btl_chr[idx];
        (turn.btl_keep_hp, turn.btl_keep_sp) = (actor.hp_write, actor.sp_write);

        // Read from left to right: an actor marked ActsAlone is refused before anything is paid,
        // and a repetition pays nothing. Begin is asked only if no reason was found here.
        string? reason = actor.Has(Mark2.ActsAlone) ? Say("発動出来る状態ではなかった", "Unable to use!") : fight.repeat_flg ? null : Pay(idx, skill);
        if (reason == null && !fight.IsEnemy(idx) && !fight.repeat_flg) party.Update_Counter(hensu_skills_used, 1);
        // Flight goes to its own phase and never reaches Begin, so it searches no targets and
        // doesn't raise skl_count.
        if (reason == null && skill.Effect == SkillEffect.Flee)
        {
            fight.btl_pha = battle_phase_escape;
            return;
        }
        reason ??= Begin(idx);
        if (reason == null)
        {
            turn.skill_act_flg = true;
            // Stops at 127; one more would wrap the sbyte to -128.
            if (actor.skl_count < sbyte.MaxValue) actor.skl_count++;
        }
        else Refuse(reason);
    }

    /// <summary>The skill is on its way, and is seen after some frames. Otherwise says why not.</summary>
    string? Begin(int idx, int wait = 0)
    {
        Skill skill = Used;
        // Must come first: it may change Attack_Target, which the next line uses, and a failure
        // has to return before anything is shown.
        if (FindTargets(idx, skill) is { } reason) return reason;
        if (!skill.StrikesOften) tag_req_wait_set(fight.Attack_Target);
        if (skill.IsBlow) view.LeapForSkill(idx, wait);
        if (skill.Picture != -1) view.ShowSkill(skill.Picture, wait);
        if (skill.StrikesOften) rules.ResolveHits();
        rules.SingleOut();
        if (skill.Effect is SkillEffect.CallForHelp or SkillEffect.CallCompanion) CallCompanion();
        return null;
    }

    string? FindTargets(int idx, Skill skill)
    {
        // The count includes the user: with Param 3, two able enemies of the kind are too few.
        // Members aren't tested.
        if (skill.Effect == SkillEffect.NeedsOthers && fight.IsEnemy(idx) && OthersOfItsKind(idx) < skill.Param)
            return Say("技の発動に必要な体数が足らない！", "Insufficient targets!");
        rules.skl_target_set_sub(fight.Attack_Target, skill.Target, show: true);
        foreach (short target in fight.btl_tag_set_tbl.AsSpan(0, fight.tag_set_idx_max))
        {
            // -1 is an empty place. If the list holds -1, then 5 without HP, then 6 alive, the aim
            // becomes 6; a revival takes 5.
            if (target == -1 || app.btl_chr[target].hp < 1 && !AimsAtFallen(skill)) continue;
            fight.Attack_Target = target;
            return null;
        }
        return Say("対象が見つかりませんでした…", "Target not found...");
    }

    /// <summary>Enemies of one kind, this one among them, who are able to act.</summary>
    int OthersOfItsKind(int idx)
    {
        int count = 0;
        for (int i = 0; i < fight.btl_emy_max; i++)
        {
            Fighter enemy = app.btl_chr[fight.btl_ply_max + i];
            // Foe i and fighter btl_ply_max + i are the same enemy, so both tables are read side
            // by side.
            if (app.btl_emy[i].no == app.btl_emy[idx - fight.btl_ply_max].no && enemy.hp > 0 && !enemy.Has(Ailment.Helpless)) count++;
        }
        return count;
    }
}
