namespace Tollmire;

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
