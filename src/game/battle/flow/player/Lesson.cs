// Before the first command of a party that has a second team, the player is told how teams fight. It happens once in a game.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    bool TellsLesson()
    {
        if (fight.btl_party_max < 2 || app.scr_flg[flg_teams_explained] != 0) return false;
        app.scr_flg[flg_teams_explained] = mem_flg_btl[flg_teams_explained] = 1;       // a second try of this battle doesn't forget it
        input.SoftKeys(Caption.None);
        view.OpenLesson();
        fight.btl_pha = battle_phase_chart;
        return true;
    }

    void StepLesson()
    {
        if (++fight.lesson_time <= View.BattleView.LessonGrows || !GoesOn) return;
        snd.Play(sound_id_decide);
        view.CloseLesson();
        fight.btl_pha = battle_phase_decide;
    }
}
