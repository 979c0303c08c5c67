// The request pool: what screens draw during a step, in order, until it is put on a layer.
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Requests of one layer. What no longer fits is dropped.</summary>
    public const int RequestMax = 5000;

    /// <summary>Request flags: added to what lies below instead of covering it.</summary>
    public const int Additive = 0x10;

    /// <summary>Its texture's pixels fall on whole pixels of the window.</summary>
    const int Even = 0x20;

    /// <summary>Four corners for each request: upper left, upper right, lower right, lower left.</summary>
    readonly Vertex[] req_vert = new Vertex[RequestMax * 4];
    readonly int[] req_flg = new int[RequestMax];

    /// <summary>Null: only the colours of the corners are seen.</summary>
    readonly ITexture?[] req_tex = new ITexture?[RequestMax];

    Run[] runs = new Run[300];

    /// <summary>Requests in the current layer, and 3D objects put on it.</summary>
    public int req_cnt { get; private set; }
    public int g3d_req_cnt { get; private set; }

    /// <summary>The layer that is drawn on, from 1.</summary>
    public int cam_layer { get; private set; } = 1;

    /// <summary>Begins a frame: no layer shows anything.</summary>
    public void req_init()
    {
        host.Graphics.Clear();
        host.Stage.Clear();
        Array.Clear(eyes);
        req_cnt = g3d_req_cnt = letter_cnt = 0;
        cam_layer = 1;
        FieldMoves = false;
    }

    /// <summary>Closes the current layer and shows on it what was requested. An empty one stays open.</summary>
    public void req_flush()
    {
        PlaceLetters();
        StopGliding();
        int count = 0;
        for (int i = 0, first = 0; i < req_cnt; i++)
        {
            if (i + 1 < req_cnt && req_flg[i] == req_flg[i + 1] && req_tex[i] == req_tex[i + 1]) continue;
            if (count == runs.Length) Array.Resize(ref runs, count * 2);
            runs[count++] = new Run(req_tex[i], (req_flg[i] & Additive) != 0, i + 1 - first, (req_flg[i] & Even) != 0);
            first = i + 1;
        }
        host.Graphics.Show(cam_layer, layer_view, req_vert.AsSpan(0, req_cnt * 4), runs.AsSpan(0, count));
        if (req_cnt == 0 && g3d_req_cnt == 0) return;
        req_cnt = g3d_req_cnt = 0;
        if (cam_layer < LayerMax) cam_layer++;
    }

    /// <summary>Ends a frame.</summary>
    public void req_end() => ShowScene();

    /// <summary>The corners of the next request, or nothing when the pool is full.</summary>
    Span<Vertex> NextRequest(ITexture? texture, int flg)
    {
        if (req_cnt >= RequestMax) return default;
        Span<Vertex> vert = req_vert.AsSpan(req_cnt * 4, 4);
        if (texture == null)
        {
            vert.Clear();
            flg |= Even;
        }
        foreach (ref Vertex corner in vert) (corner.MovedX, corner.MovedY) = (Way.x, Way.y);
        req_flg[req_cnt] = flg;
        req_tex[req_cnt++] = texture;
        return vert;
    }

    /// <summary>Places the four corners, moved by the drawing offset.</summary>
    void set_vert(Span<Vertex> vert, float left, float top, float right, float bottom) =>
        Place(vert, left + draw_ofx, top + draw_ofy, right + draw_ofx, bottom + draw_ofy);

    static void Place(Span<Vertex> vert, float left, float top, float right, float bottom)
    {
        vert[0].X = vert[3].X = left;
        vert[1].X = vert[2].X = right;
        vert[0].Y = vert[1].Y = top;
        vert[2].Y = vert[3].Y = bottom;
        vert[0].Snap = vert[1].Snap = vert[2].Snap = vert[3].Snap = 1;
    }

    /// <summary>Turns the corners clockwise about a point. Only quarter turns keep their edges on whole pixels.</summary>
    void roll_vert(Span<Vertex> vert, float roll, float rcx, float rcy)
    {
        float snap = roll % 90 == 0 ? 1 : 0;
        var (sin, cos) = Math.SinCos(sys.toRadians(360 - roll));
        rcx += draw_ofx;
        rcy += draw_ofy;
        foreach (ref Vertex v in vert)
        {
            double dx = v.X - rcx, dy = v.Y - rcy;
            v.X = (float)(rcx + cos * dx + sin * dy);
            v.Y = (float)(rcy - sin * dx + cos * dy);
            v.Snap = snap;
        }
    }

    static void set_col(Span<Vertex> vert, uint col0, uint col1, uint col2, uint col3)
    {
        vert[0].Colour = col0;
        vert[1].Colour = col1;
        vert[2].Colour = col2;
        vert[3].Colour = col3;
    }
}
