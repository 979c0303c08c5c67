namespace Tollmire;

/// <summary>A way: a piece of ground that leads elsewhere, on this map or on another one.</summary>
public sealed class Warp
{
    public WarpSource flg;

    /// <summary>The ground that it covers, in map pixels.</summary>
    public short x, y, atr_size_x, atr_size_y;
    public bool Covers(int mapX, int mapY) => x <= mapX && mapX < x + atr_size_x && y <= mapY && mapY < y + atr_size_y;

    /// <summary>One of <see cref="Facing"/>. From 4 on it is a way that one only takes by walking into it on purpose.</summary>
    public sbyte muki;

    /// <summary>Where it leads, as events get it: x, y, the way one looks there, and the map. Only the first three count on the same map.</summary>
    public readonly int[] para = new int[4];
    public sbyte para_cnt;
    public bool StaysOnMap => para_cnt == 3;

    /// <summary>Size in pixels of the ground where one comes out.</summary>
    public short target_atr_size_x, target_atr_size_y;

    /// <summary>What the arrival notes: the place whose name is shown, plus 1, and the town as visited; 0 nothing.</summary>
    public sbyte map_name, bit_num;
}

/// <summary>Who made a way: nobody (it is shut), the map's script, or the map itself.</summary>
public enum WarpSource : sbyte { None = 0, Script = 1, Map = 8 }
