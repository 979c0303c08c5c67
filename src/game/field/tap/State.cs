// Where a tap sends the hero.
namespace Tollmire.Field.Tap;

public sealed partial class TapWalk
{
    /// <summary>The place to which a tap sends the hero, in map pixels, -1 none; and where its mark is shown.</summary>
    public short ply_next_pos_x { get; private set; } = -1;
    public short ply_next_pos_y { get; private set; } = -1;
    public short ply_next_pos_disp_x { get; private set; } = -1;
    public short ply_next_pos_disp_y { get; private set; } = -1;

    /// <summary>Whom he is to talk to there, -1 nobody; 9999 hides the mark.</summary>
    public short ply_next_talk_id { get; private set; } = -1;

    /// <summary>Frames in which taps are not heard.</summary>
    short ply_next_pos_wait;

    public void Rest(short frames) => ply_next_pos_wait = frames;

    /// <summary>The step in which the player read something to its end.</summary>
    int readIn;

    public void RestAfterReading()
    {
        Rest(8);
        readIn = input.Steps;
    }

    /// <summary>Whoever taps or clicks through the pages, and on, means neither the ground behind the window nor to hear the same again.</summary>
    public bool StillReads => !input.HasSeen(readIn);

    /// <summary>A frame in which the hero is led.</summary>
    public void CountRest()
    {
        if (ply_next_pos_wait > 0) ply_next_pos_wait--;
    }
}
