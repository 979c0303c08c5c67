// Working state of walking by tap.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>The place to which a tap sends the hero, in map pixels, -1 none; and where its mark is shown.</summary>
    public short ply_next_pos_x = -1, ply_next_pos_y = -1, ply_next_pos_disp_x = -1, ply_next_pos_disp_y = -1;

    /// <summary>Whom he is to talk to there, -1 nobody; 9999 hides the mark.</summary>
    public short ply_next_talk_id = -1;

    /// <summary>Frames in which taps are not heard.</summary>
    public short ply_next_pos_wait;
}
