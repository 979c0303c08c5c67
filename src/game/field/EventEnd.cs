namespace Tollmire;

/// <summary>
/// The word with which an event ends for the whole game, in the variable <see cref="SavedGame.hensu_event_end_code"/>; 0 while there is none.
/// </summary>
public static class EventEnd
{
    /// <summary>The title comes; the map is entered anew; the hero goes where the last warp leads.</summary>
    public const int AtTitle = 1, OnMap = 2, ByWarp = 6;

    /// <summary>The story is over: the player may keep the game that follows it, or sees who has made this one.</summary>
    public const int WithClearSave = 7, WithStaffRoll = 10;

    /// <summary>Nothing follows; and nothing does any more.</summary>
    public const int Quietly = 8, Done = 3;
}
