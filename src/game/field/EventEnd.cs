namespace Tollmire;

/// <summary>
/// The word with which an event ends for the whole game. Scripts leave it in a variable, everybody else calls <see cref="Field.FieldPhases.End"/>.
/// </summary>
public enum EventEnd : short
{
    None = 0,

    /// <summary>The title comes; the map is entered anew; the hero goes where the last warp leads.</summary>
    AtTitle = 1, OnMap = 2, ByWarp = 6,

    /// <summary>The story is over: the player may keep the game that follows it, or sees who has made this one.</summary>
    WithClearSave = 7, WithStaffRoll = 10,

    /// <summary>Nothing follows; and nothing does any more.</summary>
    Quietly = 8, Done = 3,
}
