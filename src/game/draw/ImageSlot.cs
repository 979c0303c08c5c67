namespace Tollmire;

/// <summary>
/// What the image slots of <see cref="Draw.DrawLayer.all_img"/> hold. Title, messages and world map are never seen together
/// and share the first ones.
/// </summary>
public static class ImageSlot
{
    /// <summary>The title's pictures.</summary>
    public const int Logo = 1, TitleBackground = 2;

    /// <summary>The map screen's parchment.</summary>
    public const int WorldMap = 1;

    /// <summary>Portraits of messages; the first one also holds whole pictures.</summary>
    public const int Portrait = 4;

    /// <summary>The lit disc of dark maps.</summary>
    public const int Darkness = 9;

    /// <summary>What falls and drifts over a map.</summary>
    public const int Weather = 10;

    /// <summary>People of the field: heroes, vehicles and townspeople; companions have many. The lottery's animals are with the system sheets.</summary>
    public const int Heroes = 0, Vehicles = 11, Townspeople = 12, Animals = 44;

    /// <summary>The map: its ground, what stands on it, and the small picture of it.</summary>
    public const int MapTiles = 50, MapUpperTiles = 51, MiniMap = 57;

    /// <summary>What lies behind a battle, and the lesson about teams. People of the field are away then.</summary>
    public const int Battlefield = 32, Lesson = 30;

    /// <summary>Sheets of the interface, and the cells of the way into a battle.</summary>
    public const int System = 52, SystemMore = 44, BattleEntry = 39;

    /// <summary>Pictures of the opening and the ending, one after another.</summary>
    public const int Opening = 63;
}
