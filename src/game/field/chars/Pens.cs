// Things that one walks into from the front, tents: all around there is cloth.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    readonly List<FieldCharacter> pens = [];

    /// <summary>What such a thing makes of a cell for whoever walks: 0 a wall, 1 its way in; -1 it is elsewhere.</summary>
    public int kakoi_wlk_chk(int mx, int my)
    {
        foreach (FieldCharacter pen in pens)
            if (pen.Covers(CellSize * mx, CellSize * my)) return (mx, my) == (pen.x / CellSize + 1, pen.y / CellSize + 2) ? 1 : 0;
        return -1;
    }
}
