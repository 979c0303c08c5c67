using Tollmire.App;
using Tollmire.Host;
using Tollmire.Host.Headless;

namespace Tollmire.Tests;

/// <summary>
/// The whole game, driven as a player drives it. It has a clock of its own and runs as fast as the machine goes;
/// with <c>window: true</c> it shows itself in a real window, and <see cref="Shot"/> takes pictures of it.
/// </summary>
public sealed partial class Play : IDisposable
{
    readonly HeadlessHost headless;
    readonly RealWindow? window;
    readonly TemporaryFolder? ownSaves;
    int reported;

    public gameSystem game { get; }
    public GameLib app => game.app;

    /// <summary>What the game is busy with.</summary>
    public GamePhase Phase => game.sys.gamPha;

    /// <summary>What the game asked of its computer: layers, sounds, reports, opened addresses.</summary>
    public HeadlessHost host => headless;

    /// <summary>Without a folder for <paramref name="saves"/> the game gets an empty one, deleted at the end.</summary>
    public Play(string language = "en", string? saves = null, bool window = false,
        int width = 1280, int height = 720, IAssets? assets = null, string? renderer = null)
    {
        saves ??= (ownSaves = new()).Path;
        headless = new HeadlessHost(AssetFolder.Find(), saves, language);
        if (assets != null) headless.Assets = assets;
        headless.Window.Resize(width, height);
        if (window) this.window = new RealWindow(headless, width, height, renderer);
        game = new gameSystem(this.window ?? (IHost)headless);
        game.sys.Start();
    }

    /// <summary>A step that breaks off ends the play, unless the test is about that.</summary>
    public bool AllowFailures { get; set; }

    /// <summary>For tests that look at each frame: before it begins, and when it is over.</summary>
    public Action? FrameBegins, EachFrame;

    /// <summary>Lets the game run for some frames.</summary>
    public Play Frames(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            FrameBegins?.Invoke();
            game.sys.Frame();
            if (headless.Machine.Reports.Count > reported) LookAtReports();
            EachFrame?.Invoke();
        }
        return this;
    }

    /// <summary>Lets the game run until something is true, for a minute of play at most.</summary>
    public Play Until(Func<bool> reached, int frames = 60 * AppFrame.FPS)
    {
        for (int i = 0; !reached(); i++)
        {
            if (i == frames) throw new PlayException($"Not reached within {frames} frames.");
            Frames();
        }
        return this;
    }

    /// <summary>From the start to the title with its whole menu. The first start shows a notice before.</summary>
    public Play ToTitle()
    {
        Until(() => Phase is game_phase_first_notice or game_phase_title_menu);
        if (Phase == game_phase_first_notice) Frames(95).Tap(360, 240);
        return Until(() => Phase == game_phase_title_menu).Frames(10).Tap(360, 240).Frames(10);
    }

    /// <summary>From the start through a new game and its first scene to the field.</summary>
    public Play ToField()
    {
        ToTitle().Tap(352, 324).Frames(5).Tap(275, 293);
        return TouchDown(300, 200).Until(() => Phase == game_phase_field).TouchUp(300, 200).Frames(5).PastScenes();
    }

    /// <summary>Touches a point of the 720 x 480 screen and lifts the finger.</summary>
    public Play Tap(float x, float y, int frames = 2)
    {
        TouchDown(x, y).Frames(frames);
        return TouchUp(x, y).Frames(2);
    }

    /// <summary>Taps an entry of the System menu, by its English name.</summary>
    public Play TapSystem(string entry) =>
        Tap(120 + 120 * Array.FindIndex(game.data.sys_menu_str_tbl, text => text.En == entry), 167).Frames(5);

    public Play TouchDown(float x, float y, int finger = 0) { headless.Controls.TouchDown(PixelX(x), PixelY(y), finger); return this; }
    public Play TouchMove(float x, float y, int finger = 0) { headless.Controls.TouchMove(PixelX(x), PixelY(y), finger); return this; }
    public Play TouchUp(float x, float y, int finger = 0) { headless.Controls.TouchUp(PixelX(x), PixelY(y), finger); return this; }

    /// <summary>Moves the mouse, without pressing it.</summary>
    public Play Point(float x, float y) { headless.Controls.Point(PixelX(x), PixelY(y)); return Frames(); }

    /// <summary>Turns its wheel; towards the player is positive.</summary>
    public Play Turn(int notches) { headless.Controls.Turn(notches); return Frames(); }

    /// <summary>Holds a key for some frames. Names are those of keys.txt: "enter", "escape", "pad a".</summary>
    public Play Press(string key, int frames = 2)
    {
        headless.Controls.Down(key);
        Frames(frames);
        headless.Controls.Up(key);
        return Frames(2);
    }

    /// <summary>Types letters on the keyboard, all between two frames; '\b' takes one away.</summary>
    public Play Type(string letters)
    {
        headless.Controls.Write(letters);
        return Frames(2);
    }

    /// <summary>The texts that the player sees, a line each.</summary>
    public string Seen => window?.Texts ?? headless.Graphics.Texts;

    /// <summary>Saves what the player sees as a PNG file; or what he sees half-way from the frame before.</summary>
    public void Shot(string file, bool halfWay = false) =>
        (window ?? throw new PlayException("Pictures need window: true.")).Shot(file, halfWay);

    /// <summary>Gives the window another shape.</summary>
    public Play Resize(int width, int height)
    {
        window?.Resize(width, height);
        headless.Window.Resize(width, height);
        return this;
    }

    float Scale => Math.Min((float)headless.Window.Width / game.sys.screen_width, (float)headless.Window.Height / game.sys.screen_height);
    float PixelX(float x) => (x - 360) * Scale + headless.Window.Width / 2f;
    float PixelY(float y) => (y - 240) * Scale + headless.Window.Height / 2f;

    void LookAtReports()
    {
        reported = headless.Machine.Reports.Count;
        if (AllowFailures) return;
        foreach (var (key, message) in headless.Machine.Reports)
            if (key.StartsWith(AppFrame.Failure)) throw new PlayException(message);
    }

    public void Dispose()
    {
        window?.Dispose();
        headless.Dispose();
        ownSaves?.Dispose();
    }
}

public sealed class PlayException(string message) : Exception(message);
