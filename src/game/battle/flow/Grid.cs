// The enemies' grid, three cells in each of three rows, the front one first. The rules read from it who stands where.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Areas 0 to 3 are the party's, so the first cell of the grid is this one.</summary>
    const int FirstCell = 4;
    const int Nobody = -1;

    /// <summary>
    /// Size classes: two cells side by side, two behind each other, the whole grid, and two by two. All others take one cell;
    /// one class stands in front or at the back of the first column only.
    /// </summary>
    const int Wide = 3, Deep = 4, Whole = 2, Large = 8, AtAnEnd = 6;

    /// <summary>The cells that an enemy takes, counted from its own.</summary>
    static ReadOnlySpan<byte> CellsOf(int size) => size switch
    {
        Wide => [0, 1],
        Deep => [0, 3],
        Whole => [0, 1, 2, 3, 4, 5, 6, 7, 8],
        Large => [0, 1, 3, 4],
        _ => [0],
    };

    /// <summary>Gives an enemy the cells that its size needs, from an area on.</summary>
    public void area_emy_idx_set(int area, int idx, int size)
    {
        int own = size == Whole ? 0 : area - FirstCell;
        foreach (byte cell in CellsOf(size)) fight.area_emy_idx_tbl[own + cell] = (sbyte)idx;
    }

    /// <summary>Frees all cells of an enemy.</summary>
    public void area_data_del(int idx) => fight.area_emy_idx_tbl.AsSpan().Replace((sbyte)idx, (sbyte)Nobody);

    /// <summary>An area is one of the party's or an enemy stands there.</summary>
    public bool area_chr_chk(int area) => area < FirstCell || fight.area_emy_idx_tbl[area - FirstCell] != Nobody;

    /// <summary>There is room for one more of a size. The middle row and the end of each are left to those who need several cells.</summary>
    bool HasRoomFor(int size)
    {
        ReadOnlySpan<byte> cells = size switch { 1 => [0, 1, 6], Wide or AtAnEnd => [0, 6], Deep or Large => [0, 1], Whole => [0], _ => [0, 1, 6, 7] };
        foreach (byte cell in cells)
            if (IsFree(cell, size)) return true;
        return false;
    }

    /// <summary>Nobody stands on any of the cells that an enemy would take, and all of them lie on the grid.</summary>
    bool IsFree(int cell, int size)
    {
        foreach (byte other in CellsOf(size))
            if (cell + other >= fight.area_emy_idx_tbl.Length || area_chr_chk(cell + other + FirstCell)) return false;
        return true;
    }
}
