// Working state of effects and the battle picture.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>The battlefield on show.</summary>
    public short keep_btl_field;

    /// <summary>The camera's place in the table of places; -1: the next one is taken in any case.</summary>
    public int btl_gcam_type = -1;

    /// <summary>The point that was asked for last, in hundredths of the scene's units.</summary>
    public readonly int[] efe_pos = new int[3];

    /// <summary>Effects on screens: effect (-1 free), x, y, frames to wait.</summary>
    public readonly int[][] draw_2d_req_efe_tbl = [.. Enumerable.Range(0, 10).Select(_ => new[] { -1, -1, -1, 0 })];

    /// <summary>An effect still waits for its moment in this frame.</summary>
    public bool efe_req_wait_chk;

    /// <summary>Place among the 12 of all teams whose battle model is loaded next.</summary>
    public byte ply_fbx_load_idx;
}
