// What a battle does in each of its phases, one step a frame.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    void btl_main()
    {
        btl_retry_flg = false;
        fight.key_held = (input.joy & _KEY_DIR_SELECT) != 0 ? fight.key_held + 1 : 0;
        WatchAutomaticBattle();
        if (fight.auto_chg_wait > 0) fight.auto_chg_wait--;
        if (menu.Top != null) menu.StepScreen();
        else StepPhase();
    }

    /// <summary>For so many steps nobody can have seen what has just begun: a second click still belongs to the first.</summary>
    const int NotSeenYet = 12;

    /// <summary>The player can end the automatic battle at any time. The action that is going on still ends by itself.</summary>
    void WatchAutomaticBattle()
    {
        if (btl_event.scr_btl_sakusen_lock) fight.btl_auto_flg = fight.btl_auto_flg_keep = false;
        if ((input.joyTrg & (_KEY_DIR_SELECT | _KEY_DIR_4)) == 0 || !fight.btl_auto_flg || !fight.btl_auto_flg_keep || fight.battle_end_flg) return;
        if (fight.auto_chg_wait > 0 || turn.btl_moji_flg.HasFlag(MessageState.Theft)) return;
        fight.btl_auto_flg_keep = false;
        snd.Play(sound_id_cancel);
        input.Take(); // somebody may be asked in this very step, and this is no answer
        input.Blank(NotSeenYet);
    }

    void StepPhase()
    {
        switch (fight.btl_pha)
        {
            case battle_phase_start: StartRounds(); break;
            case battle_phase_next_actor: StartTurn(); break;
            case battle_phase_event_check: LookForEvent(); break;
            case battle_phase_event: StepEvent(); break;
            case battle_phase_turn_start: StartRound(); break;
            case battle_phase_decide: Decide(); break;
            case battle_phase_command: CarryOut(); break;
            case battle_phase_effect_wait: WaitForEffect(); break;
            case battle_phase_action_end: EndAction(); break;

            case battle_phase_chart: StepLesson(); break;
            case battle_phase_target_ally or battle_phase_target_enemy: ChooseTarget(); break;
            case battle_phase_flee_confirm: AskWhetherToFlee(); break;
            case battle_phase_escape: btl_escape_set(); break;
            case battle_phase_team_select: ChooseTeam(); break;
            case battle_phase_team_swap: ChangeTeams(); break;

            case battle_phase_victory: Win(); break;
            case battle_phase_defeat: Lose(); break;
            case battle_phase_close or battle_phase_close_wait: Close(); break;
            case battle_phase_result_init or battle_phase_result: ShowResults(); break;
            case >= battle_phase_wiped_menu and <= battle_phase_wiped_retry: AskAfterDefeat(); break;
        }
    }
}
