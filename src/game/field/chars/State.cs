namespace Tollmire;

/// <summary>Working state of the field characters.</summary>
public sealed partial class GameLib
{
    /// <summary>The field character that the player controls.</summary>
    public int plyIdx;

    /// <summary>Countdown of the walk into a map after a warp.</summary>
    public sbyte worpWalk;

    /// <summary>Number of event characters on the map.</summary>
    public short eveChrCnt;

    /// <summary>Moves since the last automatic save; not 0: one follows when the hero comes to rest.</summary>
    public sbyte game_q_save_flg;

    /// <summary>Position in pixels and direction of the field characters.</summary>
    public readonly short[] gchr_object_x = new short[180], gchr_object_y = new short[180];
    public readonly sbyte[] gchr_muki = new sbyte[180];

    /// <summary>Pattern and cell of the damage floor in force; pattern -1: none.</summary>
    public short yuka_dam_ptn = -1, yuka_dam_posx, yuka_dam_posy;
}
