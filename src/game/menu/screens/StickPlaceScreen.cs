// Where the player wants the stick on the screen, and how clear: a finger puts it there, or the keys push it.
namespace Tollmire.Menu;

/// <summary>
/// Each Step follows one thing only, in this order: a finger on the area, a push by the keys, the
/// end of pushing, its start, and last the buttons. The new place lives in place until Confirm
/// stores it, while a new opacity is saved at once.
/// </summary>
public sealed class StickPlaceScreen(gameSystem game) : Screen(game)
{
    const int Confirm = 0, Redo = 1, Opacity = 2;
    const int Area = KEY_DIR_ANA_ALL2, AreaSide = 330, ButtonLeft = 446, ButtonWidth = 170, ButtonHeight = 48;

    static readonly Text[] help =
    [
        new("左の四角いエリア内であれば自由に配置ができます。", "This can be adjusted as needed by simply tapping or dragging"),
        new("画面左下の操作パッドを移動させるには", "anywhere in the specified area on the left."),
        new("好みの位置をタップするか、ドラッグしてください。", ""),
    ];

    /// <summary>
    /// Starts at the offsets in use, so leaving without Confirm drops the moves made here.
    /// </summary>
    readonly StickPlace place = new(game);
    readonly Choice buttons = new(game);

    /// <summary>The keys push the stick, faster and faster. The buttons have them again when the player confirms or goes back.</summary>
    bool pushing;
    /// <summary>
    /// What Push adds to its slowest pace. It falls back to 0 in a step in which neither finger nor
    /// keys do anything else.
    /// </summary>
    int speed;

    string opacity = "";

    public override Text Title => new("位置設定", "Location Settings");

    public override void Open()
    {
        buttons.Reset(3);
        WriteOpacity();
    }

    void WriteOpacity() => opacity = draw.get_str_large_num(app.sys_save[Setting.StickOpacity], 0) + "％";

    public override void Step()
    {
        if (input.Held(Area))
        {
            var (x, y) = input.OnGauge(Area);
            // Puts the middle of the stick under the finger by undoing the offsets that Draw adds.
            // With no screen offsets and a stick 100 wide, a finger at 180 gives 180 - 30 - 50 =
            // 100, and Draw centres it at 100 + 30 + 50 = 180 again.
            place.MoveTo(x + sys.disp_size_ofs - 30 - place.Width / 2, y - sys.screen_ofy - 250 - place.Height / 2);
        }
        else if (pushing && (input.joy & DEF_KEY_MOVE) != 0) Push();
        else if (pushing && input.Pressed(_KEY_DIR_SELECT))
        {
            // Hands the keys back to the buttons, with the cursor on Confirm, so that another
            // press can store the place.
            pushing = false;
            buttons.MoveTo(Confirm);
        }
        else if (!pushing && (input.joyCnt & _KEY_DIR_LEFT) != 0)
        {
            pushing = true;
            snd.Play(sound_id_cursor);
        }
        else
        {
            speed = 0;
            // The buttons are stepped while the keys push as well, but then without the keys.
            if (buttons.Step(keys: !pushing)) Decide();
        }
    }

    void Push()
    {
        const int Slowest = 10;
        // Uses the speed from before the increase: 10 in the first step, 11 in the second, and 20
        // from the eleventh on.
        int way = Slowest + speed, x = place.X, y = place.Y;
        speed = Math.Min(speed + 1, 10);
        // Four separate tests, so two keys together push at a slant and opposite ones cancel out.
        if ((input.joy & _KEY_DIR_UP) != 0) y -= way;
        if ((input.joy & _KEY_DIR_DOWN) != 0) y += way;
        if ((input.joy & _KEY_DIR_LEFT) != 0) x -= way;
        if ((input.joy & _KEY_DIR_RIGHT) != 0) x += way;
        // MoveTo holds the place inside the area, so the sums above needn't look at the borders.
        place.MoveTo(x, y);
    }

    void Decide()
    {
        snd.Play(sound_id_decide);
        switch (buttons.Chosen)
        {
            case Confirm:
                place.Store();
                menu.kill_menu();
                break;
            // Only moves the stick back to its usual place; Confirm must still store that.
            case Redo: place.MoveTo(0, 0); break;
            case Opacity:
                // A reference into the settings, so the assignment below changes them directly and
                // Draw shows it at once.
                ref sbyte percent = ref app.sys_save[Setting.StickOpacity];
                // Goes up by tens and starts over after 100: 90, 100, 10. The stick can't be made
                // wholly invisible this way.
                percent = (sbyte)(percent < 100 ? percent + 10 : 10);
                sys.SaveSystem();
                WriteOpacity();
                break;
        }
    }

    public override bool Back()
    {
        // While the keys push, going back only ends that; the next time it closes the screen.
        bool closes = !pushing;
        pushing = false;
        return closes;
    }

    public override void Draw()
    {
        const int StickPicture = 2, Stone = 3;
        int x = 22 - sys.disp_size_ofs, y = 130 + sys.screen_ofy;
        draw.__setColor(TextColour.White);
        draw.window_draw(x, y, AreaSide, AreaSide, WindowStyle.Framed, Stone, 100);
        draw.Stretched(draw.sys_tex_font[StickPicture], place.X + 30 - sys.disp_size_ofs + place.Width / 2,
            place.Y + 250 + sys.screen_ofy + place.Height / 2, place.Width, place.Height, app.sys_save[Setting.StickOpacity]);
        // The touch area gets the same rectangle as the window drawn above, so both must change
        // together.
        input.PlaceButton(Area, x, y, AreaSide, AreaSide);

        using (draw.Letters(20))
            for (int line = 0; line < help.Length; line++) draw.Caption(help[line], 360, 56 + 25 * line);
        draw.Caption(new Text("操作パッド", "On-screen stick"), 532, 150);
        draw.Caption(new Text("濃さ", "Opacity"), 532, 178);
        DrawButton(Opacity, opacity, 208);
        DrawButton(Confirm, Say("けっていする", "Confirm"), 314);
        DrawButton(Redo, Say("やりなおす", "Redo"), 374);
    }

    void DrawButton(int button, string caption, int y) =>
        input.DrawButton(KEY_DIR_0 + button, caption, ButtonLeft, y, ButtonWidth, ButtonHeight,
            chosen: !pushing && buttons.Shows(button), lights: pushing);
}
