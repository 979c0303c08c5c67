// What the two soft keys do, the place of the on-screen stick, and the button that changes between touch and stick.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>Ways to lead the hero, in the system save: by taps without detours; from the next one on with the stick, with the last it is larger.</summary>
    public const int StraightTaps = 1, FirstStickMode = 2, LargeStick = 3;

    const int StepsAfterSwitch = 5;

    public bool LedByStick => app.sys_save[Setting.Controls] >= FirstStickMode;
    public bool LedStraight => app.sys_save[Setting.Controls] == StraightTaps;

    public readonly KeyOfs[] key_disp_ofs = new KeyOfs[1];

    /// <summary>Asks for what the soft keys do from this step on. Who speaks last in a step is heard; -1 leaves a key as it is.</summary>
    public void SoftKeys(int left = -1, int right = -1)
    {
        if (left != -1) sftKeyChg = left;
        if (right != -1) sftKeyChg2 = right;
    }

    /// <summary>They do from now on what was asked for in this step.</summary>
    public void ShowSoftKeys()
    {
        if (sftKeyChg != -1 && sftKeyChg != sftKeyNum) _setSoftLabel(0, sftKeyNum = sftKeyChg);
        if (sftKeyChg2 == Caption.Automatic && flow.btl_event.btl_tut_flg) sftKeyChg2 = Caption.None;
        if (sftKeyChg2 != -1 && sftKeyChg2 != sftKeyNum2) _setSoftLabel(1, sftKeyNum2 = sftKeyChg2);
        sftKeyChg = sftKeyChg2 = -1;
    }

    /// <summary>A notice has had them, and they do again what they did before.</summary>
    public void ReturnSoftKeys() => (sftKeyChg, sftKeyNum, sftKeyChg2, sftKeyNum2) = (sftKeyNum, 0, sftKeyNum2, 0);

    public void ClearSoftKeys()
    {
        _setSoftLabel(0, Caption.None);
        _setSoftLabel(1, Caption.None);
        sftKeyChg = sftKeyChg2 = -1;
        sftKeyNum = sftKeyNum2 = 0;
    }

    /// <summary>Says what the left (0) or the right soft key does from now on.</summary>
    public void _setSoftLabel(int key, int caption) => c_menu_return[key] = (sbyte)(caption == Caption.ReturnToo ? Caption.Return : caption);

    /// <summary>Notes which soft key goes back: that is the one which the Back key presses.</summary>
    void ReadSoftKeys()
    {
        menu_return[0] = (sbyte)(c_menu_return[0] is Caption.Return or Caption.Leave ? 1 : 0);
        menu_return[1] = (sbyte)(c_menu_return[1] is Caption.Return ? 1 : 0);
    }

    /// <summary>Moves the on-screen stick; 9999 leaves it where it is, across or down.</summary>
    public void key_pos_chg(int ofx, int ofy)
    {
        const int Stays = 9999;
        if (ofx != Stays) key_disp_ofs[0].ofsX = (short)ofx;
        if (ofy != Stays) key_disp_ofs[0].ofsY = (short)ofy;
    }

    /// <summary>Keeps the stick's place for the next time the game is started.</summary>
    public void key_pos_save(int x, int y)
    {
        sys.set_s_data_buff(x, app.sys_save, Setting.StickPlace);
        sys.set_s_data_buff(y, app.sys_save, Setting.StickPlace + 2);
        sys.SaveSystem();
    }

    /// <summary>The button that changes between touch and stick is on the screen in this step.</summary>
    public void OfferChange() => key_pad_chg_draw = true;

    /// <summary>A new step: nobody has shown that button yet, and after a change fingers rest.</summary>
    public void BeginStep()
    {
        key_pad_chg_draw = false;
        if (pad_chg_wait <= 0) return;
        touch_pos_clr();
        tap.ply_next_pos_init();
        pad_chg_wait--;
    }

    /// <summary>The player has gone from the stick to taps by its button, which leads back again.</summary>
    public bool LeftStick { get; private set; }

    /// <summary>Changes between touch and stick when the player pressed the button for it and the hero is not on his way.</summary>
    public void pad_chg_chk()
    {
        if (!key_pad_chg_draw || (joyTrg & _KEY_DIR_21) == 0 || pad_chg_wait != 0) return;
        if (tap.ply_next_pos_x != -1 || tap.ply_next_pos_y != -1) return;
        snd.Play(sound_id_decide);
        tap.StopWalk();
        sbyte[] save = app.sys_save;
        LeftStick = LedByStick;
        save[Setting.Controls] = LedByStick ? save[Setting.TouchMode] : (sbyte)(save[Setting.StickSize] + FirstStickMode);
        pad_chg_wait = StepsAfterSwitch;
    }
}

/// <summary>How far the on-screen stick stands from its usual place, in pixels.</summary>
public struct KeyOfs
{
    public short ofsX, ofsY;
}
