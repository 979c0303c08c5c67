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

    /// <summary>Frames for which he has stood before the hero.</summary>
    public int stopped;

    /// <summary>Frames still to wait, and the walker's own speed, which comes back at the end.</summary>
    public int wait_time;
    public short chr_spd_mem;

    public bool Free => chr == -1;

    /// <summary>Somebody takes the list. It is empty, and he has a speed of his own.</summary>
    public void Begin(int who, short ownSpeed)
    {
        (chr, chr_spd_mem) = (who, ownSpeed);
        pos_cnt = pos_idx = wait_time = stopped = 0;
        Loops = false;
    }

    public static WalkList[] Many(int count)
    {
        var all = new WalkList[count];
        for (int i = 0; i < count; i++) all[i] = new();
        return all;
    }
}
