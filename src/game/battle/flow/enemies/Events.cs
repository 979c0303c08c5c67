// What monsters do by themselves when its moment has come: one thing after the other, before anybody chooses.
using static Tollmire.Battle.Flow.Thought;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>
    /// StepEvent treats 109 and 111 just like Says. 110 does nothing of its own there, but its line
    /// is ticked off for the whole kind, as speech is.
    /// </summary>
    const int SaysToo = 109, SaysAgain = 111, OnceForAll = 110;

    static bool IsTalk(int action) => action is Says or SaysToo or SaysAgain;

    /// <summary>
    /// Takes the first line, enemy by enemy, that is an event, is not ticked off in ev_chk and
    /// holds now. StepEvent ticks it off when it is done, so a later search gets past it to the
    /// next one.
    /// </summary>
    void LookForEvent()
    {
        (fight.btl_effect, fight.startbtlaniTime, fight.btlaniTime) = (ActionShow.None, 0, 0);
        for (int foe = 0; foe < fight.btl_emy_max; foe++)
        {
            int idx = fight.btl_ply_max + foe;
            if (app.btl_chr[idx].hp < 1 || app.btl_chr[idx].Has(Mark.SkillReady)) continue;
            // The first number is the habit that DrawHabit reads, then come six for each line: 13
            // numbers make two lines.
            short[] thinking = data.btl_mon_thk_tbl[app.btl_emy[foe].thk];
            for (int line = 0; line < (thinking.Length - 1) / ThoughtSize; line++)
            {
                // Holds must stay last: for OneHasLain it also moves fight.Attack_Target, which a
                // line that is already done must not do.
                if (app.btl_emy[foe].ev_chk[line] || new Thought(thinking, line) is not { IsEvent: true } thought
                    || WasHeard(thought) || !Holds(thought, idx, asEvent: true)) continue;
                (fight.keep_ev_chr, fight.keep_ev_no) = ((sbyte)foe, (sbyte)line);
                fight.btl_pha = battle_phase_event;
                StepEvent();
                return;
            }
        }
        // The search runs even with all members fallen, because SomebodyFell with the number 4
        // waits for exactly that.
        fight.btl_pha = fight.btl_ply_death == fight.btl_ply_max ? battle_phase_action_end : battle_phase_turn_start;
    }

    void StepEvent()
    {
        Thought thought = new(data.btl_mon_thk_tbl[app.btl_emy[fight.keep_ev_chr].thk], fight.keep_ev_no);
        switch (thought.Action)
        {
            // Talk sets startbtlaniTime above 0, so a further step during the same speech does not
            // start it again.
            case Says or SaysToo or SaysAgain when fight.startbtlaniTime == 0: Talk(thought.Parameter); break;
            case RunsAway: fight.btl_ranaway_flg = true; break;
            case ActsTwice: app.btl_chr[fight.Actor].flg2 |= Mark2.ActsTwice; break;
            // Leaves before the phase goes back to the search, since the enemy now has its
            // command.
            case UsesSkillNow:
                UseSkillNow(thought.Parameter);
                return;
        }
        // As long as a speech lasts, the phase stays and the line is not ticked off. Other events
        // find 0 here, set by LookForEvent, and end at once.
        if (fight.btlaniTime != 0) return;

        fight.btl_pha = battle_phase_event_check;
        if (!IsTalk(thought.Action) && thought.Action != OnceForAll)
        {
            NoteEvent(fight.keep_ev_chr);
            return;
        }
        // One speaks for all of its kind.
        fight.kaiwa_flg = false;
        for (int foe = 0; foe < fight.btl_emy_max; foe++)
            if (app.btl_emy[foe].no == app.btl_emy[fight.keep_ev_chr].no) NoteEvent(foe);
    }

    /// <summary>What monsters have said in fights by chance since the program began: the hundredth of them need not beg any more.</summary>
    readonly HashSet<int> heard = [];

    /// <summary>
    /// Words are remembered in every fight, but skipped only where btl_esc_flg is set; elsewhere
    /// they are spoken again.
    /// </summary>
    bool WasHeard(Thought thought) => IsTalk(thought.Action) && fight.btl_esc_flg && heard.Contains(thought.Parameter);

    /// <summary>The battle waits for a moment. The words stay longer, unless something else is told.</summary>
    void Talk(int words)
    {
        const int Stays = 60;
        heard.Add(words);
        fight.startbtlaniTime = fight.btlaniTime = fight.btl_esc_flg ? (sbyte)15 : (sbyte)40;
        fight.kaiwa_flg = true;
        string name = NameOf(fight.btl_ply_max + fight.keep_ev_chr), said = Say(data.monster_talk_tbl[words]);
        view.btl_msg_log_set(Say($"{name}「{said}」", $"{name}: \"{said}\""), Stays);
        turn.moji_time = fight.startbtlaniTime;
        fight.log.btl_talk_msg_flg = true;
    }

    void NoteEvent(int foe)
    {
        // keep_ev_no is a line number, so it fits another enemy only if that one thinks by the
        // same table, as those of one kind do.
        app.btl_emy[foe].ev_chk[fight.keep_ev_no] = true;
        app.btl_emy[foe].ev_cnt[fight.keep_ev_no]++;
    }

    /// <summary>The skill takes the place of the enemy's choice in this round.</summary>
    void UseSkillNow(int no)
    {
        // Without a better target the skill goes to member 0. Unlike UsesSkill, nothing here asks
        // whether the enemy has enough MP.
        int idx = fight.Actor, target = 0;
        Skill skill = data.Skill(no);
        if (skill.Kind is SkillKind.Healing or SkillKind.Support || skill.Target == TargetKind.Self) target = idx;
        if (skill.Kind == SkillKind.Support && skill.Effect == SkillEffect.ReviveFallen && FirstEnemy(enemy => enemy.hp < 1) is >= 0 and var fallen)
            target = fallen;
        (app.btl_chr[idx].skill, app.btl_chr[idx].skill_tag) = ((short)no, (sbyte)target);
        NoteEvent(fight.keep_ev_chr);
        rules.btl_command_set(CommandCode.EnemySkill, no, target);
    }
}
