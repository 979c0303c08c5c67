namespace Tollmire.App;

/// <summary>The application frame: start-up, the game step, its phases, records and saves, random numbers.</summary>
public sealed partial class AppFrame(gameSystem game) : Subsystem(game)
{
    /// <summary>Steps a second.</summary>
    public const int FPS = 30;

    /// <summary>The game draws on 720 x 480; the visible screen is wider or taller than that by these margins on each side.</summary>
    public int screen_width = 720, screen_height = 480, screen_ofx, screen_ofy;

    /// <summary>The left margin again.</summary>
    public int disp_size_ofs => screen_ofx;

    /// <summary>1 while further steps of the same frame follow: this one is not seen.</summary>
    public int not_render_flg;

    /// <summary>Asks for the map loader: 1 the whole map, 2 the same map anew. Steps wait until both are 0.</summary>
    public int task_make_flg, task_pha;

    /// <summary>
    /// What the screen is busy with: 0x001 a message waits for a key, 0x002 start, 0x004 title set-up,
    /// 0x010 the player can walk, 0x020 a menu or a loading screen, 0x100 an event holds the field.
    /// </summary>
    public int sys_window_flg;

    /// <summary>Steps during which the screen-wide button is held back.</summary>
    public int syswindow_key_on_wait;

    /// <summary>Not 0: the buttons on the screen are hidden.</summary>
    public int key_spr_not_draw;

    /// <summary>Frames that stay black.</summary>
    public byte back_draw_cnt;

    /// <summary>Runs one step of the game.</summary>
    public void game_exec() => throw new NotImplementedException();

    /// <summary>Seconds since the start, in whole thousands of milliseconds.</summary>
    public long currentTimeMillis() => (long)host.Clock.Seconds * 1000;
}
