// The option screen: the settings of options.txt, four on a page. What they are called, mean and can be is in the tables.
using Tollmire.Data;
using Tollmire.Input;

namespace Tollmire.Menu;

/// <summary>
/// An option is numbered through all pages, and that number is its row in the tables. The first
/// ones are volumes with a bar, the others step through their values or do a deed of their own. A
/// change works at once and is saved at once; Close passes on what the running game needs.
/// </summary>
public sealed class OptionScreen(gameSystem game) : Screen(game)
{
    const int RowsOnPage = 4, RowHeight = 60, FirstRow = 64;
    const int ConsentButton = KEY_DIR_14;

    readonly Pages pages = new(game);
    readonly Choice rows = new(game, slot: KEY_DIR_2, explained: true) { Below = ConsentButton };
    readonly Question question = new(game);
    /// <summary>
    /// The place in this list is the number of the option, so the volumes must be the first three
    /// rows of the tables.
    /// </summary>
    readonly VolumeBar[] volumes = [new(game, 0), new(game, 1), new(game, 2)];

    /// <summary>What the question is about.</summary>
    Action whenYes = () => { };

    /// <summary>
    /// Taken when the screen is made, before a volume turned down to nothing can silence it.
    /// </summary>
    readonly int music = game.snd.bgm_no;

    public override Text Title => new("せってい", "Option");

    int Chosen => OptionIn(pages.Page, rows.Chosen);
    /// <summary>
    /// Row 2 on page 1 is option 4 + 2 = 6.
    /// </summary>
    static int OptionIn(int page, int row) => page * RowsOnPage + row;
    /// <summary>
    /// The last page may be shorter: of 10 options, page 2 has min(4, 10 - 8) = 2.
    /// </summary>
    int RowsOn(int page) => Math.Min(RowsOnPage, data.opt_idx_str.Length - page * RowsOnPage);
    VolumeBar? VolumeOf(int option) => option < volumes.Length ? volumes[option] : null;

    /// <summary>The difficulty belongs to a running game, and no battle changes it on the way.</summary>
    bool Locked(int option) => IsDifficulty(option) && (title.title_jump || flow.battle_flg);
    bool IsDifficulty(int option) => data.sys_sav_tbl[option] == Setting.Difficulty;

    public override void Open()
    {
        // Rounds up, so 10 options need (10 + 3) / 4 = 3 pages.
        pages.Reset((data.opt_idx_str.Length + RowsOnPage - 1) / RowsOnPage);
        rows.Reset(RowsOnPage);
    }

    public override void Step()
    {
        snd.bgm_req(music); // it went silent with its volume, and comes back with it
        // An open question takes all input; neither pages nor rows are stepped under it.
        if (question.IsOpen)
        {
            if (question.Step() && question.Answer == 0) whenYes();
            return;
        }
        VolumeBar? volume = VolumeOf(Chosen);
        // On a volume the keys belong to its bar, and a bar that is held keeps the flicks, so
        // neither turns the page. A new page resets the rows, because it may have fewer of them.
        if (pages.Step(keys: volume == null, flicks: volume is not { Held: true })) rows.Reset(RowsOn(pages.Page));
        else if (!pages.Turning) StepRows();
    }

    void StepRows()
    {
        // The answer is kept for the end of the method, since the button below and the bars come
        // first and may change which row is chosen.
        bool decided = rows.Step();
        if (rows.PressedBelow)
        {
            snd.Play(sound_id_decide);
            // The cursor starts on the second answer, so that pressing on without reading does not
            // withdraw the consent; only answer 0 does.
            AskWith(new Prompt(data.forget_str, Prompt.YesOrNo) { Cursor = 1 }, () => platform.RememberConsent(given: false));
            return;
        }
        // A held bar takes the cursor to its row, while a mouse over it only points there. This
        // comes before the step below, which asks for the chosen row anew.
        for (int row = 0; row < RowsOn(pages.Page); row++)
            if (VolumeOf(OptionIn(pages.Page, row)) is { Held: true }) rows.MoveTo(row);
            else if (VolumeOf(OptionIn(pages.Page, row)) is { HasMouse: true }) rows.PointAt(row);
        // With the cursor on the button below, the keys no longer move the bar, though it is still
        // stepped.
        if (VolumeOf(Chosen) is { } volume) volume.Step(keys: !rows.IsBelow);
        else if (decided && !Locked(Chosen)) Decide(Chosen);
    }

    void AskWith(Prompt prompt, Action yes)
    {
        whenYes = yes;
        question.Ask(prompt);
    }

    void ResetAllVolumes()
    {
        foreach (VolumeBar volume in volumes) volume.Reset();
        sys.SaveSystem();
    }

    void Decide(int option)
    {
        const int ResetPrompt = 5;
        snd.Play(sound_id_decide);
        switch (data.OptionDoes[option])
        {
            case OptionDeed.Reset: AskWith(new Prompt(data, ResetPrompt) { Cursor = 1 }, ResetAllVolumes); break;
            case OptionDeed.Stick: menu.add_menu(new StickPlaceScreen(game)); break;
            default: TakeNextValue(option); break;
        }
    }

    void TakeNextValue(int option)
    {
        // This is an index into sys_save. An option with a negative one has no value to step, so
        // OptionDoes must send it elsewhere.
        int place = data.sys_sav_tbl[option];
        ref sbyte setting = ref app.sys_save[place];
        int last = data.opt_idx_cnt[option] - 1;
        // The ref writes straight into sys_save. Three values go 0, 1, 2 and back to 0.
        setting = (sbyte)(setting < last ? setting + 1 : 0);
        // Both ends are passed over: with five values the rate goes 1, 2, 3 and back to 1.
        if (place == Setting.EncounterRate && (setting == 0 || setting == last)) setting = 1; // not at every step, and not without any
        if (place == Setting.Controls) ChangeControls(setting);
        if (place == Setting.Vibration) platform.vib_time_set(); // so that the hand knows what was chosen
        if (place == Setting.FullScreen) sys.FillScreen();
        // Comes last because ChangeControls may have written the size of the stick into the same
        // settings.
        sys.SaveSystem();
    }

    void ChangeControls(sbyte mode)
    {
        tap.StopWalk();
        // The stick modes follow each other, so the distance from the first is the size: 0 for the
        // first, 1 for the next. Other modes leave the size alone.
        if (mode >= InputControls.FirstStickMode) app.sys_save[Setting.StickSize] = (sbyte)(mode - InputControls.FirstStickMode);
        if (mode == InputControls.LargeStick) new StickPlace(game).Store(); // it may not fit where the small one stood
    }

    public override bool Back() => !question.Back();

    public override void Close()
    {
        // What the button on the field comes back to: not a way to tap that was only passed on the way to the stick.
        if (!input.LedByStick) app.sys_save[Setting.TouchMode] = app.sys_save[Setting.Controls];
        if (!title.title_jump)
        {
            // The game reads its difficulty from a flag of its own, which is only written while a
            // game is running.
            app.scr_flg[flg_difficulty] = app.sys_save[Setting.Difficulty];
            chars.LookAgain(); // the map asks again who is there
        }
        sys.SaveSystem();
    }

    public override void Draw()
    {
        draw.Rule(8, 320);
        using var letters = draw.Letters(20);
        // During a turn no row is marked, so none is explained.
        if (!pages.Turning) Explain(Chosen);
        foreach (var (page, x) in pages.InView)
            for (int row = 0; row < RowsOn(page); row++)
                DrawRow(OptionIn(page, row), x, FirstRow + RowHeight * row, row);
        pages.Draw(left: 40, right: 660, y: 166, numberY: 296);
        DrawFoot();
        question.Draw();
    }

    void DrawFoot()
    {
        const int Small = 16;
        using var letters = draw.Letters(Small);
        draw.Label(platform.ver_str, 40, 418);
        draw.Label(platform.BuildText, 40, 435);
        string consent = Say("事前同意の再設定", "Reset your consent");
        // The button grows with its text and stays centred on 360: a text of 200 gives a width of
        // 240 from x = 240.
        int width = draw.str_getWidth(consent) + 40;
        rows.ButtonBelow(consent, 360 - width / 2, 432, width, 38, letters: Small);
    }

    void Explain(int option)
    {
        if (IsDifficulty(option) && title.title_jump)
            draw.Caption(new Text("タイトルでは変更できません。", "Cannot change from the title screen."), 360, 364);
        else for (int line = 0; line < 3; line++)
            draw.Caption(data.opt_setumei_tbl[3 * option + line], 360, 332 + 28 * line);
    }

    void DrawRow(int option, int x, int y, int row)
    {
        const int Left = 94, Right = 626, Bar = 384, Box = 368, BoxWidth = 248;
        bool chosen = !pages.Turning && rows.Shows(row), locked = Locked(option);
        if (chosen) draw.window_draw(x + Left, y, Right - Left, 64, WindowStyle.Framed | WindowStyle.Cursor, 0, 100);
        draw.Label(data.opt_idx_str[option], x + 104, y + (64 - draw.font_size) / 2, locked ? TextColour.Grey : TextColour.White);
        if (VolumeOf(option) is { } volume) volume.Draw(x + Bar, y + 24);
        else
        {
            // An option that stores nothing has a negative place and shows its first text.
            int item = data.sys_sav_tbl[option], value = item < 0 ? 0 : app.sys_save[item];
            string text = locked ? "－－－" : Say(data.opt_dat_str[option][value]);
            input.DrawButton(KEY_DIR_2 + row, text, x + Box, y + 12, BoxWidth, 40, chosen, locked, chosen ? 1 : 0, lights: false, letters: 20);
        }
        // On a volume the area of the row ends before the reach of the bar, which leaves the bar
        // to its own input; elsewhere it spans the whole row.
        input.PlaceButton(KEY_DIR_2 + row, Left, y, (VolumeOf(option) != null ? Bar - VolumeBar.Reach : Right) - Left, 64);
    }
}
