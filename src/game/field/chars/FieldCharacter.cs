namespace Tollmire;

/// <summary>Somebody or something on the map, from the hero to a treasure box.</summary>
public sealed class FieldCharacter
{
    /// <summary>Position in pixels, the place it walks to, and the way it faces.</summary>
    public short x, y, object_x, object_y;
    public sbyte muki;

    /// <summary>State bits, hit points, and kind.</summary>
    public int flg;
    public short hp;
    public sbyte char_type;

    /// <summary>The place where it was made.</summary>
    public short make_x, make_y;
    public sbyte make_muki;

    /// <summary>Speed in pixels a frame, and the direction of its last step.</summary>
    public short spd;
    public sbyte move_muki;

    public static FieldCharacter[] Many(int count)
    {
        var all = new FieldCharacter[count];
        for (int i = 0; i < count; i++) all[i] = new();
        return all;
    }
}
