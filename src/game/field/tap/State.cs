// Working state of walking by tap.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>Frames in which taps are not heard.</summary>
    public short ply_next_pos_wait;
}
