// Windows and buttons of the battle, for the phase that it is in.
namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    public bool ShowsCommands => fight.btl_pha == battle_phase_decide && turn.asked && menu.Top == null;

    public void btl_cock_draw()
    {
        // An open menu keeps back everything below, the question included.
        if (menu.Top != null) return;
        if (fight.result_start_flg && fight.results is { } results)
        {
            DrawResults(results);
            return;
        }
        if (flow.CountsTurns) DrawSum();
        // The first case that fits wins: while btl_auto_flg is set, DrawStop takes the place of
        // the commands even if ShowsCommands is true.
        if (fight.btl_auto_flg) flow.commands.DrawStop();
        else if ((turn.btl_moji_flg & MessageState.Theft) != 0) input.PlaceScreenButton(KEY_DIR_4);
        else if (ShowsCommands) DrawCommands();
        else if (ChoosesTarget)
        {
            if (fight.btl_pha == battle_phase_target_ally) DrawMarksOfMembers();
            flow.targets.Draw();
        }
        else if (fight.btl_pha == battle_phase_team_select) flow.teams.Draw();
        else if (fight.btl_pha is battle_phase_victory or battle_phase_defeat) input.PlaceScreenButton(KEY_DIR_0);
        // It stands outside the chain, so the question is drawn after whichever case ran, but not
        // beside the results, which have returned before.
        flow.question.Draw();
    }

    void DrawCommands()
    {
        Fighter actor = app.btl_chr[fight.Actor];
        flow.commands.Draw();
        DrawHand(actor.down_x - 62, actor.down_y - 46);
        DrawMarksOfMembers();
    }
}
