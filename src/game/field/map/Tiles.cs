// Draws the tiles of a view, layer by layer.
using Tollmire.Draw;

namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>The layers of a map from the ground up. What stands on the ground is one layer with two sides: below and above people.</summary>
    enum Pass { Ground, BelowPeople, AbovePeople, Top }

    const int TilePixels = 16, TilesInRow = 16, Percent = 100 * CellSize / TilePixels;

    /// <summary>The tile that is seen where the ground has none, and around most rooms: the dark.</summary>
    const int Dark = 0;

    /// <summary>What is seen around the room of whom the view follows.</summary>
    int around;

    /// <summary>For each tile of a layer the one that is seen in this frame: some of them move.</summary>
    readonly short[] seen = new short[256];

    void DrawTiles(Pass pass)
    {
        int texture = draw.all_img[pass == Pass.Ground ? ImageSlot.MapTiles : ImageSlot.MapUpperTiles];
        if (map_size_x == 0 || texture == -1) return;
        MoveTiles(pass);
        FieldView view = scr;
        FieldCharacter followed = app.gchr[view.chr];
        around = seen[TileAround(map_stop_area_chk(followed.x, followed.y))];
        var (shakeX, shakeY) = Shake();
        int left = view.x + shakeX, top = view.y + shakeY, right = left + view.put_dot_size_x, bottom = top + view.put_dot_size_y;
        if (draw.layer_zoom[1] < 1)
        {
            // The layer shows more than the screen.
            left -= view.put_dot_size_x / 2;
            right += view.put_dot_size_x / 2;
            top -= view.put_dot_size_y / 2;
            bottom += view.put_dot_size_y / 2;
        }
        // Half-way there, more is seen where the view comes from.
        left += Math.Min(draw.moved_x, 0);
        right += Math.Max(draw.moved_x, 0);
        top += Math.Min(draw.moved_y, 0);
        bottom += Math.Max(draw.moved_y, 0);
        for (int j = top >> 6; j << 6 < bottom; j++)
            for (int i = left >> 6; i << 6 < right; i++)
                if (TileAt(pass, i, j) is >= 0 and var tile)
                    draw.SprReqSub(texture, ScreenX(i << 6) - shakeX, ScreenY(j << 6) - shakeY,
                        tile % TilesInRow * TilePixels, tile / TilesInRow * TilePixels, TilePixels, TilePixels, Percent, Percent);
    }

    /// <summary>The tile that a layer shows in a cell, -1 none.</summary>
    int TileAt(Pass pass, int i, int j)
    {
        FieldView view = scr;
        if (InTheWorld) (i, j) = (RoundIndex(i, map_size_x), RoundIndex(j, map_size_y));
        else if (i << 6 < view.min_x || j << 6 < view.min_y || j << 6 >= view.max_y || i << 6 >= view.max_x && around == Dark)
            return pass == Pass.Ground ? around : -1;
        else i = Column(i, j, (view.max_x >> 6) - 1);
        if (pass == Pass.Ground) return map_data_put[i, j] is var ground && ground < seen.Length ? seen[ground] : Dark;
        int tile = pass == Pass.Top ? map_ex2_data[i, j] : map_ex_data[i, j];
        if (tile == Nothing || pass != Pass.Top && tile >= FirstAbovePeople != (pass == Pass.AbovePeople)) return -1;
        return seen[tile];
    }

    /// <summary>
    /// Under the open sky the land goes on behind its last cell, where the view makes room for the buttons: with what stands to the right of a
    /// cell that looks like the last one. So half a tree gets its other half.
    /// </summary>
    int Column(int i, int j, int last)
    {
        if (i <= last) return i;
        int end = last;
        for (; i > last && (map_ex_data[end, j] != Nothing || map_ex2_data[end, j] != Nothing); i--)
        {
            int like = end - 1, first = scr.min_x >> 6;
            while (like >= first && (map_ex_data[like, j] != map_ex_data[end, j] || map_ex2_data[like, j] != map_ex2_data[end, j])) like--;
            if (like >= first) end = like + 1;
        }
        return end;
    }

    /// <summary>
    /// Whether a place on the screen is over a room, with a cell around it: in the dark nothing drifts. The world has none, its first tile is the sea.
    /// </summary>
    public bool IsInTheAir(int x, int y, int rock)
    {
        int i = x + sys.screen_ofx - scr.ofs_x + scr.x >> 6, j = y + sys.screen_ofy - scr.ofs_y + scr.y >> 6;
        return InTheWorld || !IsDark(i, j) && !IsDark(i, j + 1) && !IsDark(i - 1, j) && !IsDark(i + 1, j);

        bool IsDark(int i, int j) => TileAt(Pass.Ground, i, j) is var tile && (tile == Dark || tile == rock);
    }

    int TileAround(int room)
    {
        short[] rooms = data.map_over_ptn_tbl[Math.Max((int)hensu[hensu_map], 0)];
        for (int i = 0; i + 1 < rooms.Length; i += 2)
            if (rooms[i] == room) return rooms[i + 1];
        return Dark;
    }

    /// <summary>A view of the world that reaches over its rim shows what lies at the other end.</summary>
    static int RoundIndex(int cell, int size)
    {
        int round = size - 2 * Seam / CellSize;
        return cell < 0 ? cell + round : cell >= size ? cell - round : cell;
    }

    /// <summary>On this map, tiles from this one on are drawn over people.</summary>
    int FirstAbovePeople => TilesInRow * data.map_kabuse_start_tbl[Math.Max((int)hensu[hensu_map], 0)];

    /// <summary>Water, fire and lamps: a moving tile shows another one every few frames.</summary>
    void MoveTiles(Pass pass)
    {
        for (int tile = 0; tile < seen.Length; tile++) seen[tile] = (short)tile;
        if (imageSet < 0) return;
        if (pass == Pass.Ground) ShowHiddenFloor();
        if (flags[flg_frozen] != 0) return;
        int list = pass switch { Pass.Ground => 0, Pass.AbovePeople => 1, _ => 2 };
        foreach (short[] row in data.map_ani_ofs_tbl[imageSet][list])
        {
            if (row[0] < 0) break;
            int step = sys.sysTim / row[1] % (row.Length - 1);
            if (step > 0) seen[row[0]] = row[step + 1];
        }
        if (pass == Pass.Ground || !InTheWorld) return;
        if (pass == Pass.BelowPeople && flags[flg_mud] != 0) RoughSea();
        if (hensu[hensu_story] is >= SluiceShut and <= LastDryDay) seen[Falls] = DryFalls;
    }

    /// <summary>The waterfall on the map of the world, and the part of the story in which it is dry.</summary>
    const int Falls = 47, DryFalls = 80, SluiceShut = 190, LastDryDay = 194;

    /// <summary>For a while, scripts let the player see a floor that looks like another one.</summary>
    void ShowHiddenFloor()
    {
        if (hensu[hensu_hidden_floor] > 0 && data.kakusi_yuka_tbl[imageSet] is [>= 0 and var hidden, var floor]) seen[hidden] = floor;
    }

    /// <summary>Late in the story the waves run higher: each has a rough twin, and the shallows are open sea.</summary>
    void RoughSea()
    {
        const int FirstWave = 40, Waves = 10, FirstShallow = 80, Shallows = 16;
        for (int wave = 0; wave < Waves; wave++) seen[FirstWave + wave] = seen[wave];
        seen.AsSpan(FirstShallow, Shallows).Fill(seen[0]);
    }

    /// <summary>How far the map is off its place while the ground shakes.</summary>
    (int, int) Shake()
    {
        if (draw.efe_draw_flg != Transition.Shake || draw.efe_draw_time < 2) return (0, 0);
        sbyte[] offset = data.shake_pos_tbl[(draw.efe_draw_st_time - draw.efe_draw_time) % data.shake_pos_tbl.Length];
        return (offset[0], offset[1]);
    }
}
