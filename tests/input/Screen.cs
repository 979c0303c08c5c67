using Tollmire.Host;
using Tollmire.Host.Headless;
using Tollmire.Input;

namespace Tollmire.Tests.Input;

/// <summary>A screen of its own between the player's hands and the key words: what it places and asks is up to the test.</summary>
sealed class Screen
{
    readonly HeadlessHost host;
    public readonly gameSystem Game;
    public readonly HeadlessControls Controls;
    public InputControls Input => Game.input;
    public GameLib App => Game.app;

    /// <summary>What the screen does in each step: place buttons, ask its list.</summary>
    public Action Draws = () => { };

    /// <param name="keys">Takes the place of keys.txt.</param>
    public Screen(string language = "en", string? keys = null)
    {
        host = new HeadlessHost(AssetFolder.Find(), null, language);
        host.Window.Resize(720, 480);
        Controls = host.Controls;
        Game = new gameSystem(host, keys == null ? null : new Dictionary<string, string> { ["keys.txt"] = keys }) { japan = language == "ja" };
        Game.sys.set_screen_size();
        Game.draw.Set("view_scale", 1);
        Game.draw.Set("disp_width", 720);
        Game.draw.Set("disp_height", 480);
        Input.sys_key_init();
        Input.icade_btn_data_init();
        Input.icade_joy_data_work_set();
        Step(); // the first step places what the fingers of the second one find
    }

    /// <summary>One step of the game, as far as input goes.</summary>
    public Screen Step(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            host.TakeEvents();
            Input.onTouchEvent();
            Input.sys_touch_ctrl();
            Input.key_ctrl();
            Input.AddKeysAndPad();
            Input.TakeButtonsAway();
            Input.key_proc();
            Draws();
            Input.xplay_ctrl();
            Input.ReleaseOldButtons();
            Input.sys_key_ctrl_end();
            host.Clock.Seconds += 1 / 30.0;
        }
        return this;
    }

    public Screen Shows(Action draws)
    {
        Draws = draws;
        return Step();
    }

    public void Button(int slot, int x, int y, int width = 64, int height = 64) => Input.PlaceButton(slot, x, y, width, height);

    public Screen Down(int x, int y, int finger = 0) { Controls.TouchDown(x, y, finger); return Step(); }
    public Screen Move(int x, int y, int finger = 0) { Controls.TouchMove(x, y, finger); return Step(); }
    public Screen Up(int x, int y, int finger = 0) { Controls.TouchUp(x, y, finger); return Step(); }
    public Screen Press(string key) { Controls.Down(key); return Step(); }
    public Screen Release(string key) { Controls.Up(key); return Step(); }
}
