namespace Tollmire;

/// <summary>One step of a scripted walk. A new one only leads to a place; <see cref="Next"/> begins where another one ends.</summary>
public struct WalkStep()
{
    /// <summary>The place in pixels to which it leads; with <see cref="jmp"/> at once.</summary>
    public short pos_x, pos_y;
    public bool jmp;

    /// <summary>Pixels a frame.</summary>
    public short spd;

    /// <summary>The way to look, or towards the place.</summary>
    public sbyte muki = Ahead;
    public const sbyte Ahead = 127;

    /// <summary>Frames to wait there.</summary>
    public short wait;

    /// <summary>Kind of hop x 10 and their number; number of shakes; 0 none.</summary>
    public sbyte pyon_cnt, pru_cnt;

    /// <summary>Opacity in percent (-1 as it is), and the frames until then.</summary>
    public sbyte alpha = -1, alpha_time;

    /// <summary>Quarter turns, to the right (1) or to the left: one in each frame of a hop, or four on the spot. And the frames for each.</summary>
    public sbyte pyon_rot, pyon_rot_frame;

    /// <summary>Turn of the picture, 0 to 3 quarters and 4 to 7 the same mirrored; and whole turns that it makes.</summary>
    public sbyte ang, ang_cnt;

    /// <summary>Pixels by which the picture moves aside.</summary>
    public sbyte draw_ofx, draw_ofy;

    /// <summary>Glow: its strength in percent (-1 as it is), how many times it is added, and the frames until then.</summary>
    public sbyte blend_add = -1, blend_add_cnt, blend_add_time;

    /// <summary>Height to rise, or below 0 to sink, and its change in a frame, in 1/4096 pixel.</summary>
    public int pos_z, zspd;

    /// <summary>Marks that he gets, and those that he loses.</summary>
    public CharacterMark flg_set, flg_clr;

    /// <summary>What happens when he sets out: a transition of the screen, a sound, a flag and a variable that are written, a shake of the gamepad.</summary>
    public (int Kind, int Time, int Speed, int Colour, int KeyWait)? efe_para;
    public (int Track, int Number)? snd_para;
    public (int Index, int Value)? fset_para, hset_para;
    public bool vibrates;

    public readonly WalkStep Next() => new() { pos_x = pos_x, pos_y = pos_y, spd = spd };
}
