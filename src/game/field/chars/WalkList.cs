namespace Tollmire;

/// <summary>
/// Somebody's scripted walk: up to 20 steps, one after another. Messages fill it, the field plays it. A walker waits
/// at the end of each step until no hop, shake or fade goes on.
/// </summary>
public sealed class WalkList
{
    /// <summary>Who walks: a field character, or the view (200 straight to a place, 201 to have it in the middle). -1: nobody.</summary>
    public int chr = -1;
    public const int View = 200, Scroll = 201;

    public readonly WalkStep[] steps = new WalkStep[20];

    /// <summary>Steps in use, and the one that comes next.</summary>
    public int pos_cnt, pos_idx;

    /// <summary>
    /// Begins again whenever it ends. Whoever walks such a round keeps nobody waiting: it counts as moving for no message,
    /// no event and no key.
    /// </summary>
    public bool Loops;

    /// <summary>Frames still to wait, and the walker's own speed, which comes back at the end.</summary>
    public int wait_time;
    public short chr_spd_mem;

    /// <summary>A fade: opacity in 1/4096 percent now and at the end, and its change in a frame (0: there is none).</summary>
    public int alpha_now, alpha_obj, alpha_spd;

    public bool Free => chr == -1;

    public static WalkList[] Many(int count)
    {
        var all = new WalkList[count];
        for (int i = 0; i < count; i++) all[i] = new();
        return all;
    }
}

/// <summary>One step of a scripted walk.</summary>
public struct WalkStep
{
    /// <summary>The place in pixels to which it leads; with <see cref="jmp"/> at once.</summary>
    public short pos_x, pos_y;
    public bool jmp;

    /// <summary>Pixels a frame.</summary>
    public short spd;

    /// <summary>The way to look, or towards the place.</summary>
    public sbyte muki;
    public const sbyte Ahead = 127;

    /// <summary>Frames to wait there.</summary>
    public short wait;

    /// <summary>Kind of hop x 10 and their number; number of shakes; 0 none.</summary>
    public sbyte pyon_cnt, pru_cnt;

    /// <summary>Opacity in percent (-1 as it is), and the frames until then.</summary>
    public sbyte alpha, alpha_time;
}
