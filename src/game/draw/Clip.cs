// The clip rectangle, and the offsets between the positions of screens and those of the layer.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Nothing is drawn outside this rectangle, in logical pixels. Turned pictures are not cut.</summary>
    public int clip_x { get; private set; }
    public int clip_y { get; private set; }
    public int clip_w { get; private set; }
    public int clip_h { get; private set; }

    /// <summary>Pictures and fills are cut only while it is set; texts always are.</summary>
    public bool clip_enable_flg { get; private set; } = true;

    public void CutPictures(bool cut) => clip_enable_flg = cut;

    readonly int[] save_clip = new int[10 * 4];
    public int save_clip_idx { get; private set; }

    /// <summary>Place of the logical point (0, 0) on the visible screen.</summary>
    public float draw_ofx { get; private set; }
    public float draw_ofy { get; private set; }

    public void PlaceScreen(float x, float y) => (draw_ofx, draw_ofy) = (x, y);

    public void setClip(int x, int y, int sx, int sy)
    {
        (clip_x, clip_w) = CutToScreen(x, sx, sys.screen_ofx, sys.screen_width);
        (clip_y, clip_h) = CutToScreen(y, sy, sys.screen_ofy, sys.screen_height);
    }

    static (int, int) CutToScreen(int at, int size, int margin, int screen)
    {
        int start = Math.Max(at, -margin);
        return (start, at + size > screen ? screen - start : size - (start - at));
    }

    void WidenClip(int margin) =>
        (clip_x, clip_y, clip_w, clip_h) = (clip_x - margin, clip_y - margin, clip_w + 2 * margin, clip_h + 2 * margin);

    void ClipWholeScreen() => (clip_x, clip_y, clip_w, clip_h) = (-sys.screen_ofx, -sys.screen_ofy, sys.screen_width, sys.screen_height);

    /// <summary>Keeps the rectangle; ten fit.</summary>
    public void setClipPush()
    {
        if (save_clip_idx * 4 < save_clip.Length)
        {
            save_clip[save_clip_idx * 4] = clip_x;
            save_clip[save_clip_idx * 4 + 1] = clip_y;
            save_clip[save_clip_idx * 4 + 2] = clip_w;
            save_clip[save_clip_idx * 4 + 3] = clip_h;
        }
        save_clip_idx++;
    }

    /// <summary>Brings the rectangle kept last back.</summary>
    public void setClipPop()
    {
        if (save_clip_idx == 0) return;
        int i = --save_clip_idx * 4;
        if (i < save_clip.Length) setClip(save_clip[i], save_clip[i + 1], save_clip[i + 2], save_clip[i + 3]);
    }

    /// <summary>Puts clipping, offsets and modes back to normal after a step that broke off half way.</summary>
    public void RestoreState()
    {
        clip_enable_flg = true;
        save_clip_idx = 0;
        ClipWholeScreen();
        (draw_ofx, draw_ofy) = (sys.screen_ofx, sys.screen_ofy);
        alpha_mode = 0;
        sprite_hanten_flg = false;
        trans_mode = 0;
    }
}
