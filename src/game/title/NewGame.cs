// From the title into the game.
using Tollmire.Sound;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    public void BeginGame(int difficulty)
    {
        snd.Play(sound_id_decide);
        LeaveTitle();
        draw.FillBlack();
        sys.game_data_init();
        app.scr_flg[flg_difficulty] = app.sys_save[Setting.Difficulty] = (sbyte)difficulty;
        sys.SaveSystem();
        hud.ForgetPlaceName(shown: app.scr_hensu[hensu_town]);
        input.SoftKeys(Caption.None);
        sys.GoTo(game_phase_pictures);
        LoadOpening();
        clock = 0;
        picturePhase = OpeningStart;
        sys.StartPlayClock();
        hud.msg_rireki_init();
    }

    /// <summary>Goes on with a saved game. False: it can't be read any more, and everything is as it was.</summary>
    public bool GoOnWith(int slot)
    {
        if (!sys.game_load(slot)) return false;
        LeaveTitle();
        sys.Hide(2);
        return true;
    }

    /// <summary>Gives back what only the title shows and plays.</summary>
    void LeaveTitle()
    {
        menu.menu_work_init();
        title_jump = false;
        snd.se_stop(SoundDriver.CH_BGM);
        draw.image_delete([ImageSlot.Logo, ImageSlot.TitleBackground]);
    }
}
