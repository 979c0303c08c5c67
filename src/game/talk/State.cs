// Working state of messages that others look at.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>Where the running message is read on, -1 when it is over or there is none, and what it waits for: one of <see cref="MessageWait"/>.</summary>
    public int scr_msg_idx = -1;
    public int scr_msg_wait;

    /// <summary>The next page of codes goes on while walks are still under way; and the page after it ends with them.</summary>
    public sbyte mov_next_chk;

    /// <summary>1 while the player reads what was said before.</summary>
    public byte rireki_disp_flg;
}

/// <summary>What a message waits for. Until something else is said, it waits for nothing and the next page is put together.</summary>
public static class MessageWait
{
    public const int None = 0;

    /// <summary>The player reads a page, or chooses an answer.</summary>
    public const int Key = 1, Choice = 2;

    /// <summary>Walks and transitions that the message has begun come to their end; rounds that never end keep nobody waiting.</summary>
    public const int Moves = 3;

    /// <summary>A battle, a shop or another screen that the message has opened.</summary>
    public const int Screen = 5;
}
