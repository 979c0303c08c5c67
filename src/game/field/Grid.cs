// The field's measure, known by name in the whole game.
global using static Tollmire.Field.Grid;

namespace Tollmire.Field;

public static class Grid
{
    /// <summary>Map pixels from one cell to the next.</summary>
    public const int CellSize = 64;
}
