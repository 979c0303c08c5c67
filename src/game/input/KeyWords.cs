// The key words of each step: what is held, what was pressed, what was let go, what repeats.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>Steps from a press to its first repeat, and between repeats; longer for the select key.</summary>
    const int RepeatAfter = 8, RepeatEvery = 4, SelectRepeatAfter = 33, SelectRepeatEvery = 3;

    /// <summary>Bits of the on-screen buttons that are held.</summary>
    long sys_on_key_buff;

    /// <summary>Bits let go since the last step, and those of them whose finger was lifted inside the button.</summary>
    long sys_off_key_buff, up_sys_key_buff;

    /// <summary>Let go in this step: still held in its key words, gone in the next.</summary>
    long end_off_key;

    /// <summary>Steps during which the on-screen buttons ignore fingers and all keys read as let go: the hero falls.</summary>
    public int sys_key_req_wait { get; private set; }

    public void HoldBackKeys(int steps) => sys_key_req_wait = steps;

    /// <summary>On-screen buttons whose finger was lifted inside them in this step.</summary>
    long joyOffTrg;

    /// <summary>Steps for which the repeat has timed the held keys.</summary>
    int joyCnt_cnt;

    /// <summary>The player is not heard in this step, whatever the hands are on.</summary>
    public bool Deaf { get; private set; }

    /// <summary>Steps since the game began.</summary>
    public int Steps { get; private set; }

    /// <summary>Makes the key words from what the on-screen buttons, the stick and the two system keys gave.</summary>
    public void key_ctrl()
    {
        ReadSoftKeys();
        if (!sys_button_key[KEY_DIR_MOVE].Placed) analog_key_dir_flg = 0;
        long now = analog_key_dir_flg, held = sys_key_ctrl(out long up);
        Steps++;
        Deaf = sys_key_req_wait > 0;
        if (Deaf)
        {
            sys_key_req_wait--;
            now = held = up = analog_key_dir_flg = 0;
        }
        joy = now | held;
        joyOffTrg = up;
        _key_make();
        if ((joy & DEF_KEY_MOVE) == 0) return;
        old_key = 0;
        if (stickInMiddle) StopStick();
    }

    /// <summary>Takes what the on-screen buttons gave: the held ones, and those let go by lifting the finger inside.</summary>
    long sys_key_ctrl(out long up_key)
    {
        if (!touch_posi_ctrl())
        {
            StopStick();
            sys_on_key_buff = 0;
        }
        long held = sys_on_key_buff;
        end_off_key = held & sys_off_key_buff;
        up_key = held & up_sys_key_buff;
        sys_off_key_buff = up_sys_key_buff = 0;
        return held;
    }

    void _key_make()
    {
        long read = joy;
        joyNowTrg = Straight & ~joyOld;
        joyTrg = backKeyTrg | joyOffTrg & joy | menuKeyTrg;

        if (sys.not_flip_cnt != 0 || sys.not_flip_cnt_w != 0)
        {
            BlankKeys();
            joy_wait = 2;
        }
        else if (joy_wait > 0 && joy_wait-- != 1) BlankKeys();
        backKeyTrg = menuKeyTrg = 0;
        joyOld = read; // so that a key held through the wait is no new press after it
    }

    void BlankKeys()
    {
        if (menuKeyChk == 0) menuKeyChk = menuKeyTrg;   // nobody has heard it: the next press does the same
        Deaf = true;
        joy = joyTrg = joyNowTrg = 0;
        Wheel = PageKey = 0;
        Typed = "";
    }

    /// <summary>Somebody presses keys in the player's place: what screens act on, and what counts as just pressed.</summary>
    public void PressKeys(long keys, long down = 0)
    {
        joyTrg |= keys;
        joyNowTrg |= down;
    }

    /// <summary>What these keys have done is all that they do in this step.</summary>
    public void Take(long keys = ~0L)
    {
        joyTrg &= ~keys;
        joyCnt &= ~keys;
    }

    /// <summary>Keys, fingers and gamepads rest for so many steps.</summary>
    public void Blank(int steps) => joy_wait = steps;

    /// <summary>Keys that were pressed before a pause no longer act.</summary>
    public void ForgetKeys()
    {
        key_buf_clear();
        joy = joyTrg = joyOld = joy_wait = joy_mem = joyNowTrg = joyCnt = 0;
    }

    /// <summary>
    /// What is held does nothing until it was let go: whoever still walks when a menu or a question opens means none of its entries.
    /// </summary>
    public void EndRepeat(long keys = DEF_KEY_MOVE) => heldBefore |= joy & keys;

    /// <summary>The repeat of held keys, at the start of every phase step.</summary>
    public void key_proc()
    {
        if (!Deaf) heldBefore &= joy;
        long held = joy & ~heldBefore;
        joyCnt = joyNowTrg;
        if (held != 0 && held == joy_mem)
        {
            bool select = (held & _KEY_DIR_SELECT) != 0;
            int after = select ? SelectRepeatAfter : RepeatAfter;
            if (++joyCnt_cnt >= after)
            {
                joyCnt_cnt = after - (select ? SelectRepeatEvery : RepeatEvery);
                joyCnt = held;
            }
        }
        else if (sys.not_flip_cnt == 0 && joy_wait == 0)
        {
            joy_mem = held;
            joyCnt_cnt = 0;
        }
    }

    /// <summary>The step is over: keys that were let go while it ran are up now, and what was typed is read.</summary>
    public void sys_key_ctrl_end()
    {
        sys_on_key_buff &= ~end_off_key;
        Wheel = PageKey = 0;
        Typed = "";
    }

    /// <summary>Sets up all of input, once.</summary>
    public void sys_key_init()
    {
        backKeyTrg = menuKeyTrg = menuKeyChk = 0;
        key_old_posi_work_init();
        InitPad();
    }

    /// <summary>Lets go of everything, for a screen that must start without a key pressed.</summary>
    public void key_buf_clear()
    {
        StopStick();
        ClearButtonBits();
        Array.Clear(sys_button_key);
        key_old_posi_work_init();
    }

    void ClearButtonBits()
    {
        sys_on_key_buff = sys_off_key_buff = up_sys_key_buff = end_off_key = 0;
        Array.Fill(fingerButton, -1);
    }
}
