// The menu stack and the screens that the title opens. Until each has its own, it says so and lets the player go back.
using Tollmire.App;

namespace Tollmire.Menu;

public sealed partial class Menus
{
    /// <summary>Sets the menu stack up, once.</summary>
    public void menu_init() { }

    /// <summary>The quest that the party is on.</summary>
    public int get_now_quest(sbyte[] flg, int mode) => 0;

    /// <summary>Closes all menus.</summary>
    public void menu_work_init() { }

    public void menu_help_init() => Open(Say("ヘルプ", "Help"));
    public void menu_help_ctrl() => Leave();
    public void menu_help_draw() => SayLater();

    public void menu_option_init() => Open(Say("せってい", "Option"));
    public void menu_option_ctrl() => Leave();
    public void menu_option_draw() => SayLater();
    public void menu_setting_ctrl() => Leave();
    public void menu_setting_draw() => SayLater();

    public void menu_load_init() => Open(Say("ロード", "Load"));
    public void menu_load_ctrl() => Leave();
    public void menu_load_draw() => SayLater();

    public void menu_save_init()
    {
        Open(Say("セーブ", "Save"));
        app.bk_gamPha = game_phase_title_setup;
    }

    public void menu_save_ctrl() => Leave();
    public void menu_save_draw() => SayLater();

    void Open(string title)
    {
        app.menu_title = title;
        app.sftKeyChg = Caption.Return;
        app.title_menu_end_flg = 0;
    }

    void Leave()
    {
        if ((app.joyTrg & _KEY_DIR_SOFT1) == 0) return;
        snd.Play(sound_id_cancel);
        app.sftKeyChg = Caption.None;
        app.gamPha = app.bk_gamPha;
    }

    /// <summary>For a screen that is still to come.</summary>
    public void SayLater()
    {
        draw.__setColor(TextColour.White);
        draw.drawStringCenter(Say("この画面は、まだつくっているところです。", "This screen is still being made."), 360, 220);
    }
}
