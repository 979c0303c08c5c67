// What a cell is like for whoever wants to go there. The answers are numbers of atrWlk.
namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    const int NumberBits = 0xFFF, MarkBit = 0x4000;

    /// <summary>Something carries the hero, whatever lies below: a free number that no kind of floor has.</summary>
    const int Carried = short.MinValue;

    /// <summary>How one walks on a cell; outside the map there are walls.</summary>
    public int map_data_get(int mx, int my) => map_data_get(mx, my, out _);

    /// <summary>Also tells whether open sea lies there, below whatever stands on it.</summary>
    int map_data_get(int mx, int my, out bool sea)
    {
        short[] last = atrWlk;
        sea = false;
        if ((uint)mx >= (uint)map_size_x || (uint)my >= (uint)map_size_y) return last[TileKind.Wall];
        int ground = map_data[mx, my] & NumberBits;
        sea = atrWlkCnt[TileKind.Hole] > 0 && last[TileKind.Wall] < ground && ground <= last[TileKind.Hole];
        if (ground >= last[TileKind.Wall] && !sea || map_ex_data[mx, my] == Nothing) return ground;
        return map_ex_data_hit[mx, my] & NumberBits;
    }

    /// <summary>The same for somebody: the hero may be aboard something.</summary>
    public int map_hit_get(int num, int mx, int my)
    {
        short[] last = atrWlk;
        int cell = map_data_get(mx, my, out bool sea), ride = flags[flg_vehicle];
        if (num == hero.plyIdx && (chars.kotei_flo_chk(mx, my) || ride == 0 && WebAt(mx, my) != null)) return Carried;
        if (num == hero.plyIdx && ride == 0 && chars.kakoi_wlk_chk(mx, my) is >= 0 and var gate) return gate > 0 ? Carried : last[TileKind.Wall];
        if (num != hero.plyIdx || ride == 0 || hero.ship_chk_cancel) return cell;
        if (ride == Ride.Airship) return Carried;
        if (last[TileKind.FirstHole] <= cell && cell <= last[TileKind.Hole]) return Carried;
        // Ship and tub go along the coast, whose tiles lie over the sea. All other land stops a ship, piers as well, and a tub only what is high.
        bool pier = cell < last[TileKind.FirstHole];
        if (sea && cell <= last[TileKind.Solid] && !(pier && ride == Ride.Ship)) return Carried;
        if (ride != Ride.Ship) return IsLowLand(cell) ? Carried : cell;
        // A stream or a narrow corner is land, too, but a ship that lies in one comes out.
        return sea && IsLowLand(cell) && IsLowLand(map_data_get(Hero.x >> 6, Hero.y >> 6)) ? Carried : last[TileKind.Wall];
    }

    bool IsLowLand(int cell) => atrWlkCnt[TileKind.LastBlock] > 0 && atrWlk[TileKind.FirstBlock] <= cell && cell <= atrWlk[TileKind.LastBlock];

    /// <summary>Does somebody's box, put to a place, touch floor on which nothing begins?</summary>
    public bool map_floor_chk(int num, int x, int y)
    {
        FieldCharacter chr = app.gchr[num];
        return IsQuiet(x, y) || IsQuiet(x + chr.atr_size_x - 1, y) || IsQuiet(x, y + chr.atr_size_y - 1)
            || IsQuiet(x + chr.atr_size_x - 1, y + chr.atr_size_y - 1);
    }

    bool IsQuiet(int x, int y)
    {
        int ground = x < 0 || y < 0 || x >> 6 >= map_size_x || y >> 6 >= map_size_y ? 0 : map_data[x >> 6, y >> 6] & NumberBits;
        return IsOfKind(ground, TileKind.Quiet, TileKind.LastQuiet);
    }

    /// <summary>The tile that is seen at a map pixel: of the ground (0) or of what stands on it (1); 0 outside the room, -1 none.</summary>
    public int map_ptn_no_get(int x, int y, int layer)
    {
        FieldView view = scr;
        if (x < view.min_x || x >= view.max_x || y < view.min_y || y >= view.max_y) return 0;
        int tile = layer == 0 ? map_data_put[x >> 6, y >> 6] : map_ex_data[x >> 6, y >> 6];
        if (layer != 0 && tile == Nothing) return -1;
        foreach (short[] row in imageSet < 0 ? [] : data.map_ani_ofs_tbl[imageSet][layer == 0 ? 0 : 1])
            if (row[0] == tile && sys.sysTim / row[1] % (row.Length - 1) is > 0 and var step) return row[step + 1];
        return tile;
    }
}
