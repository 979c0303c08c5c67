// The Back key and the Menu key. They press whatever the open screen has for going back or for its menu.
using Tollmire.App;
using Tollmire.Platform;

namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>Key bits that the two keys gave in this step.</summary>
    long backKeyTrg, menuKeyTrg;

    /// <summary>The Back key was pressed in this step, and 1 while it is what filled the trigger word.</summary>
    bool backKeyPressed;
    public byte backKeyOnFlg;

    /// <summary>The key bit that the Menu key gives; 0 while there is no menu to open.</summary>
    public long menuKeyChk;

    /// <summary>1: the Back key may ask whether to end the game.</summary>
    public byte back_enable_flg;

    /// <summary>The Back key (mode 0), or a gamepad's button for going back (1), which never ends the game.</summary>
    public void onKeyEventBack(int mode)
    {
        backKeyPressed = true;
        if (platform.PageIsOpen) backKeyTrg |= PlatformServices.CloseKey;
        else if (app.menu_return[0] == 1) backKeyTrg |= _KEY_DIR_SOFT1;
        else if (app.menu_return[1] == 1) backKeyTrg |= _KEY_DIR_SOFT2;
        else if (app.dialogFlg != 0) backKeyTrg |= _KEY_DIR_SELECT;
        else if (mode == 0) EndDialog();
    }

    /// <summary>Opens the question whether to end the game, or closes it.</summary>
    void EndDialog()
    {
        if (app.game_end_flg == EndQuestion.None && back_enable_flg != 0)
        {
            app.game_end_flg = EndQuestion.Asked;
            app.joy_wait = 3;
        }
        else if (app.game_end_flg is EndQuestion.Shown or EndQuestion.Closed)
        {
            app.game_end_flg = EndQuestion.Closed;
            if (app.gamPha == game_phase_title_menu)
            {
                sys_key_work_init();
                check_dim_key_csr_num = app.selNum;
                check_dim_key_csr_num_chg_wait = -1;
                app.gamPha = game_phase_title_menu_setup;
            }
        }
        if (app.game_end_flg != EndQuestion.Asked) snd.Play(sound_id_cancel);
    }

    public void onKeyEventMenu()
    {
        menuKeyTrg |= menuKeyChk;
        menuKeyChk = 0;
    }
}
