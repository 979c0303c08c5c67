// The layers of a picture: how the logical screen fits into the window, and what part of it each layer shows.
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Screens use up to six layers; nobody comes near the last.</summary>
    const int LayerMax = 31;

    /// <summary>Logical size of the visible screen with its margins.</summary>
    public int disp_width { get; private set; }
    public int disp_height { get; private set; }

    /// <summary>Pixels of the window for each logical pixel, and the black margins left of and above the picture.</summary>
    public float view_scale { get; private set; } = 1;
    public float view_x { get; private set; }
    public float view_y { get; private set; }

    /// <summary>Zoom of each layer, 1 = natural size. Only that of layer 1, the field, ever changes.</summary>
    public readonly float[] layer_zoom = Enumerable.Repeat(1f, LayerMax + 1).ToArray();

    public View layer_view { get; private set; }

    /// <summary>At the start, and when the window takes another shape: with the logical size of the visible screen.</summary>
    public void g2d_init(int w, int h)
    {
        disp_width = w;
        disp_height = h;
        clip_enable_flg = true;
        save_clip_idx = 0;
        ClipWholeScreen();
    }

    /// <summary>Opens the current layer over the whole screen, magnified about its centre.</summary>
    public void g2d_req_init(float zoom) => g2d_req_init(new Nearness(zoom, default));

    /// <summary>The same for what lies flat on the battlefield and comes nearer with the camera.</summary>
    public void g2d_req_init(in Nearness near)
    {
        int pw = host.Window.Width, ph = host.Window.Height;
        view_scale = Math.Min((float)pw / disp_width, (float)ph / disp_height);
        float w = view_scale * disp_width, h = view_scale * disp_height;
        view_x = (pw - w) * 0.5f;
        view_y = (ph - h) * 0.5f;
        layer_view = new View(view_x, view_y, w, h,
            disp_width * 0.5f * (1 - 1 / near.Size) - near.Shift.X / near.Size, disp_height * 0.5f * (1 - 1 / near.Size) - near.Shift.Y / near.Size,
            view_scale * near.Size);
        SetFlatEye();
    }

    /// <summary>
    /// Opens the current layer over a part of the screen: (cx, cy) is seen in the middle of it, everything zoom times as large, and nothing
    /// beyond its edges, lines and turned pictures neither.
    /// </summary>
    public void g2d_req_init(float zoom, int x, int y, int w, int h, float cx, float cy)
    {
        layer_view = new View(view_x + (x + sys.screen_ofx) * view_scale, view_y + (y + sys.screen_ofy) * view_scale, w * view_scale, h * view_scale,
            cx + sys.screen_ofx - w / (2 * zoom), cy + sys.screen_ofy - h / (2 * zoom), view_scale * zoom);
        SetFlatEye();
    }

    /// <summary>The picture is seen, or the window stays black while the game is paused.</summary>
    public void g2d_camera_enable() => host.Graphics.Visible = true;
    public void g2d_camera_disable() => host.Graphics.Visible = false;
}
