// Fits the game's 720 x 480 screen into a window of any shape: it gets margins, never bars within them.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>The screen in whose pixels everything is drawn.</summary>
    public const int LogicalWidth = 720, LogicalHeight = 480;

    /// <summary>Wider windows keep bars at their sides, and taller ones above and below: there is only so much of the world to show.</summary>
    const float WidestAspect = 1.775f, TallestAspect = 0.25f;

    /// <summary>Size of the visible screen in the game's pixels, and its margins left of and above the 720 x 480.</summary>
    public int screen_width { get; private set; }
    public int screen_height { get; private set; }
    public int screen_ofx { get; private set; }
    public int screen_ofy { get; private set; }

    /// <summary>The left margin again.</summary>
    public int disp_size_ofs { get; private set; }

    int fittedWidth, fittedHeight;

    public void set_screen_size()
    {
        (fittedWidth, fittedHeight) = (host.Window.Width, host.Window.Height);
        // Single precision throughout: 1.775 x 480 must give 852, not 851.
        float aspect = Math.Clamp((float)fittedWidth / fittedHeight, TallestAspect, WidestAspect);
        float width = aspect * LogicalHeight;
        bool tall = width < LogicalWidth;
        screen_width = tall ? LogicalWidth : (int)width;
        screen_height = tall ? (int)(LogicalWidth / aspect) : LogicalHeight;
        screen_ofx = disp_size_ofs = (screen_width - LogicalWidth) / 2;
        screen_ofy = (screen_height - LogicalHeight) / 2;
        draw.PlaceScreen(screen_ofx, screen_ofy);
    }

    /// <summary>The player may pull the window into another shape at any time; the next step draws for it.</summary>
    void FitWindow()
    {
        if (host.Window.Width == fittedWidth && host.Window.Height == fittedHeight) return;
        set_screen_size();
        draw.g2d_init(screen_width, screen_height);
    }
}
