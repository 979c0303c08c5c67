// The tile sheet of a map: its pictures, and how one walks on each tile.
namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>The tiles that stand on the ground come behind those of the ground itself.</summary>
    const int UpperTiles = 256;

    /// <summary>Place of the map's sheet among those whose tiles move, carry and hurt; -1 it is none of them.</summary>
    int imageSet = -1;

    /// <summary>Loads the sheets of a map and numbers their tiles.</summary>
    public void gctrl_map_png_set(int map_no)
    {
        string[] looks = data.map_atr_file_table[Math.Max(map_no, 0)];
        imageSet = Array.FindIndex(data.map_png_name_tbl, names => names[0] == looks[GroundSheet]);
        NumberTiles(Read(looks[Kinds]) is { Length: > KindsHead } file ? file[KindsHead..] : default);
        draw.image_set_png(looks[UpperSheet], ImageSlot.MapUpperTiles);
        draw.image_set_png(looks[GroundSheet], ImageSlot.MapTiles);
        draw.image_set_png(looks[SmallMap], ImageSlot.MiniMap);
    }

    /// <summary><see cref="imageSet"/>, for those who ask what a tile does.</summary>
    public int gctrl_map_png_idx_get() => imageSet;

    /// <summary>
    /// Gives the tiles their numbers, kind by kind. Kinds without tiles get the end of their neighbour, so that comparing
    /// with them finds nothing.
    /// </summary>
    void NumberTiles(ReadOnlySpan<byte> kinds)
    {
        short[] last = atrWlk, count = atrWlkCnt, numbers = chgWlk;
        kinds = kinds[..Math.Min(kinds.Length, numbers.Length)];
        Array.Clear(last);
        Array.Clear(count);
        Array.Fill(numbers, (short)-1);
        short next = 0;
        foreach (byte kind in TileKind.Order)
        {
            short first = next;
            for (int tile = 0; tile < kinds.Length; tile++)
                if (kinds[tile] == kind) numbers[tile] = next++;
                else if (kinds[tile] == kind + TileKind.Marked) numbers[tile] = (short)(next++ | MarkBit);
            count[kind] = (short)(next - first);
            if (count[kind] > 0) last[kind] = (short)(kind == TileKind.Stairs ? next : next - 1);
            else if (kind == TileKind.Solid) last[kind] = next;
            // Without walls, low ones begin where they would end.
            if (kind == TileKind.LowWall && count[kind] > 0 && first > 0 && last[TileKind.Wall] == 0) last[TileKind.Wall] = first;
        }
        Fill(TileKind.FirstHole, last[TileKind.Hole] > 1 ? last[TileKind.Hole] - 1
            : last[TileKind.LastQuiet] != 0 ? last[TileKind.LastQuiet] : numbers.Length - 1);
        Fill(TileKind.LowWall, last[TileKind.LastQuiet] != 0 ? last[TileKind.LastQuiet] : last[TileKind.FirstHole]);
        Fill(TileKind.Wall, last[TileKind.LowWall] != numbers.Length - 1 ? last[TileKind.LowWall] : last[TileKind.Floor]);
        Fill(TileKind.Floor2, last[TileKind.Wall]);
        int before = last[TileKind.Solid] + 1;
        for (int kind = TileKind.FirstHedge; kind <= TileKind.LastBlock; kind++) before = Fill(kind, before);

        int Fill(int kind, int end) => last[kind] != 0 ? last[kind] : last[kind] = (short)end;
    }

    /// <summary>Does a number belong to one of two kinds that follow each other in their order?</summary>
    public bool IsOfKind(int number, int first, int second)
    {
        int end = atrWlkCnt[second] > 0 ? atrWlk[second] : atrWlk[first];
        if (first == TileKind.Stairs) end--;                    // stairs alone tell the number behind their last
        int count = first == second ? atrWlkCnt[first] : atrWlkCnt[first] + atrWlkCnt[second];
        return number <= end && number > end - count;
    }
}
