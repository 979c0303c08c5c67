// Working state of the drawing layer: the numbered patterns.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>Cut of each pattern in its sheet: x, y, width and height in pixels.</summary>
    public readonly short[] all_ptn = new short[6736];

    /// <summary>Image slot that holds the sheet of each pattern.</summary>
    public readonly short[] all_idx = new short[1684];

    /// <summary>The title gave the field's pictures back: they are loaded again on the way to the field.</summary>
    public bool map_op_del_flg;
}
