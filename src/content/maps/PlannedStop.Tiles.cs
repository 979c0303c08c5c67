// From the grounds and rooms of a plan to the tiles: edges, walls, rims and kerbs come by themselves.
namespace Tollmire.Content.Maps;

sealed partial class PlannedStop
{
    /// <summary>What lies below an edge that is drawn on the upper sheet.</summary>
    static readonly Dictionary<string, string> under = new() { ["shore"] = "water", ["beach"] = "water", ["pool"] = "hot-water" };

    /// <summary>Grounds that run into each other without an edge.</summary>
    static readonly Dictionary<string, string[]> runsInto = new()
    {
        ["path"] = ["path", "plaza", "deck", "quay", "beach"], ["shore"] = ["shore", "deck", "quay", "beach"], ["beach"] = ["beach", "deck", "shore"],
        ["trail"] = ["trail", "deck"], ["slabs"] = ["slabs", "pool"],
    };

    /// <summary>Caves: their first base tile, and their place among the corners of the upper sheet.</summary>
    static readonly Dictionary<string, (int First, int Place)> caves = new()
    {
        ["marone"] = (0, 0), ["pass"] = (32, 1), ["mine"] = (64, 2), ["shafts"] = (96, 3), ["hearken"] = (176, 4), ["kettle"] = (208, 5),
        ["shrine"] = (80, 0), ["foundry"] = (128, 1), ["cellars"] = (160, 2), ["mint"] = (192, 3),
    };

    /// <summary>Sheet d2: what lies lower than the floor, with its first tile.</summary>
    static readonly Dictionary<string, int> low = new()
    {
        ["water"] = 48, ["molten-metal"] = 112, ["current-right"] = 28, ["current-up"] = 29, ["current-left"] = 30, ["current-down"] = 31,
    };

    /// <summary>
    /// A side's place in this array is its bit in a sum of sides: above 1, right 2, below 4, left
    /// 8. Stamps.Edge weighs its rows the same way and the tile numbers below build on it, so the
    /// order must stay.
    /// </summary>
    static readonly (string Name, int X, int Y)[] sides = [("above", 0, -1), ("right", 1, 0), ("below", 0, 1), ("left", -1, 0)];

    /// <summary>
    /// Later steps overwrite earlier ones: rooms, then grounds in the order of the plan, then the
    /// tiles that were put. The base has to be complete before the upper tiles are placed, because
    /// their loop looks at the kind of the base tile beneath.
    /// </summary>
    public void Finish()
    {
        // FinishRim takes its style from the first floor cell, so it must not run without one.
        if (floor.Count > 0) FinishRooms();
        foreach (var (cell, name) in ground) FinishGround(cell.X, cell.Y, name);
        foreach (var (cell, tile) in put["base"]) layers["base"][cell] = tile;
        foreach (var (cell, tile) in put["upper"])
        {
            // A bank keeps its place below; only what ends the way there drives it out.
            bool ends = Blocks(tile) && TileKind.IsOpen(sheet.Kind(layers["base"].GetValueOrDefault(cell)));
            // A put tile moves to the top when an edge or kerb already holds the upper place. It
            // replaces that edge instead when the plan has a top tile of its own here, or when it
            // blocks on an open base tile.
            layers[layers["upper"].ContainsKey(cell) && !put["top"].ContainsKey(cell) && !ends ? "top" : "upper"][cell] = tile;
        }
        foreach (var (cell, tile) in put["top"]) layers["top"][cell] = tile;
    }

    /// <summary>
    /// Gives 0 to 15: if it holds above and on the left, the sum is 1 + 8 = 9.
    /// </summary>
    static int Bits(Func<int, int, bool> holds)
    {
        int sum = 0;
        for (int i = 0; i < 4; i++) if (holds(sides[i].X, sides[i].Y)) sum |= 1 << i;
        return sum;
    }

    void FinishGround(int x, int y, string name)
    {
        var (lower, upper) = (layers["base"], layers["upper"]);
        int Pick(int[] tiles) => tiles[Stamps.Chance(x, y, 7) % tiles.Length];
        bool Same(int dx, int dy)
        {
            // A neighbour beyond the border counts as the nearest cell inside, so at x = 0 the
            // left neighbour is the cell itself and no edge runs along the border.
            var there = (Math.Clamp(x + dx, 0, stop.Width - 1), Math.Clamp(y + dy, 0, stop.Height - 1));
            // This need not hold both ways: a path takes a plaza for its own kind, but a plaza
            // does not take a path, so only the plaza cell draws the edge between them.
            return ground.TryGetValue(there, out string? other) && (runsInto.TryGetValue(name, out string[]? into) ? into.Contains(other) : other == name);
        }

        // Unlike Same, Is finds nothing beyond the border, so a pit has a rim there too. A lone
        // pit cell gets 16 + 15 = 31.
        if (name == "pit" && sheet.Name == "d") upper[(x, y)] = 16 + Bits((dx, dy) => !Is(x + dx, y + dy, "pit"));
        else if (sheet.Name == "d2" && (name == "pit" || low.ContainsKey(name)))
        {
            bool current = name.StartsWith("current");
            // A pit cell under another pit cell gets tile 1, the topmost one 2. Water and metal
            // repeat a square of four tiles: water at 3,5 is 48 + 1 + 2 = 51. A current has a
            // single tile.
            lower[(x, y)] = name == "pit" ? (Same(0, -1) ? 1 : 2) : low[name] + (current ? 0 : x % 2 + 2 * (y % 2));
            if (current)
                foreach (var (layer, _, _, tile) in stamps[name].Cells())
                    if (layer == "upper") upper[(x, y)] = tile;
            // Each low cell works out the kerbs of its surroundings anew. Kerb reads only what the
            // plan laid down, not finished tiles, so repeating it gives the same result.
            for (int dx = -1; dx <= 1; dx++)
                for (int dy = -1; dy <= 1; dy++) Kerb(x + dx, y + dy);
        }
        else if (stamps.Edges.TryGetValue(name, out var edges))
        {
            // The edge is drawn on the upper sheet, so the base needs a filling. Except on sheet
            // m3, such a ground must have an entry in under.
            if (edges.Layer == "upper") lower[(x, y)] = Pick(stamps.Fills[sheet.Name == "m3" ? "sea" : under[name]]);
            int tile = stamps.Edge(name, Same, x, y);
            if (name == "plaza")
            {
                int off = Bits((dx, dy) => !Same(dx, dy));
                // Only a plaza cell with exactly one foreign side, and a path on that side, gets a
                // kerb. A path below gives 4, whose Log2 is 2, hence kerb-below.
                if (int.IsPow2(off) && off == Bits((dx, dy) => Is(x + dx, y + dy, "path")))
                    tile = stamps["kerb-" + sides[int.Log2(off)].Name].Layer("base")![0][0];
            }
            if (tile >= 0) layers[edges.Layer][(x, y)] = tile;
        }
        else if (stamps.Fills.TryGetValue(name, out int[]? fill)) lower[(x, y)] = Pick(fill);
        else
            foreach (var (layer, rows) in stamps[name].Layers)
            {
                // The pattern is counted from the corner of the stop, not of the rectangle, so
                // adjoining rectangles continue it without a seam. A note with "mix" picks from
                // the row by chance instead.
                int[] row = rows[y % rows.Count];
                if ((stamps[name].Note.Contains("mix") ? Pick(row) : row[x % row.Length]) is >= 0 and var tile) layers[layer][(x, y)] = tile;
            }
    }

    bool Is(int x, int y, string name) => ground.TryGetValue((x, y), out string? there) && there == name;

    /// <summary>Sheet d2: what lies lower than the floor has a kerb on the floor beside it.</summary>
    void Kerb(int x, int y)
    {
        bool IsLow(int dx, int dy) => ground.TryGetValue((x + dx, y + dy), out string? there) && (there == "pit" || low.ContainsKey(there));
        if (!floor.ContainsKey((x, y)) || IsLow(0, 0) || put["base"].GetValueOrDefault((x, y)) is >= 28 and < 32) return; // a belt has none
        int sides = Bits(IsLow);
        if (sides is 7 or 11 or 13 or 14 or 15)
        {
            // No tile has more than two: the rest lies over the people, below or left of them.
            int rest = sides switch { 11 => 8, 15 => 12, _ => 4 };
            // With all four sides low, 12 goes to the top as tile 76 and the remaining 3 to the
            // upper layer as tile 67.
            layers["top"][(x, y)] = 64 + rest;
            sides -= rest;
        }
        // These are 64 plus 7, 11, 13 and 14, the sums of three sides that straight kerbs leave
        // unused. A corner shows only where no side is low, and the first one found wins.
        int corner = IsLow(1, -1) ? 71 : IsLow(1, 1) ? 75 : IsLow(-1, 1) ? 77 : IsLow(-1, -1) ? 78 : 0;
        if (sides > 0 || corner > 0) layers["upper"][(x, y)] = sides > 0 ? 64 + sides : corner;
    }

    void FinishRooms()
    {
        var wall = new Dictionary<(int X, int Y), (string Style, int Row)>();
        foreach (var ((x, y), (style, _)) in floor)
        {
            if (floor.ContainsKey((x, y - 1))) continue;
            wall[(x, y - 1)] = (style, 1);
            // Floor two cells up leaves no place for the upper row of the wall. The floor stays
            // and the clash is noted, without stopping the work.
            if (floor.ContainsKey((x, y - 2))) Clashes.Add((LineOf(x, y), x, y - 1, "a wall that is only one row high"));
            else wall[(x, y - 2)] = (style, 0);
        }
        // Walls count as part of the room, so the rim begins outside them.
        bool Room(int x, int y) => floor.ContainsKey((x, y)) || wall.ContainsKey((x, y));
        for (int y = 0; y < stop.Height; y++)
            for (int x = 0; x < stop.Width; x++)
                if (wall.TryGetValue((x, y), out var w)) layers["base"][(x, y)] = WallTile(w.Style, w.Row, x);
                else if (floor.TryGetValue((x, y), out var f)) layers["base"][(x, y)] = FloorTile(f.Floor, x, y, wall.ContainsKey((x, y - 1)));
                else if (!ground.ContainsKey((x, y))) FinishRim(x, y, Room);
    }

    int WallTile(string style, int row, int x)
    {
        if (caves.TryGetValue(style, out var cave)) return cave.First + 24 + 2 * row + x % 2;
        // The room stamp serves if there is no wall stamp of that name, or if a wall-in stamp
        // exists. Its wall is in rows 1 and 2, its floor in rows 3 and 4.
        if (stamps.Has("room-" + style) && !stamps.Has("wall-" + style) || stamps.Has("wall-in-" + style))
            return stamps["room-" + style].Layer("base")![1 + row][1];
        return stamps["wall-" + style].Layer("base")![row][x % 2];
    }

    int FloorTile(string style, int x, int y, bool belowWall)
    {
        // The row under a wall has four tiles of its own. For mine at 3,4 away from a wall this
        // gives 64 + 16 + 1 + 0 = 81.
        if (caves.TryGetValue(style, out var cave))
            return cave.First + (belowWall ? 20 : 16) + (style is "marone" or "pass" ? (int)(Stamps.Chance(x, y, 5) % 4) : x % 2 + 2 * (y % 2));
        if (stamps.Has("room-" + style)) return stamps["room-" + style].Layer("base")![belowWall ? 3 : 4][1];
        if (stamps.Has($"floor-{style}-shade")) return stamps["floor-" + style + (belowWall ? "-shade" : "")].Layer("base")![0][0];
        return stamps["floor-" + style].Layer("base")![belowWall ? 0 : 1 + y % 2][x % 2];
    }

    /// <summary>What lies round the rooms: the inside of the rock, or the top of the walls.</summary>
    void FinishRim(int x, int y, Func<int, int, bool> room)
    {
        // The wall of the first floor cell decides for the whole stop, even if later rooms use
        // another.
        string style = floor.GetAt(0).Value.Wall;
        if (caves.TryGetValue(style, out var cave))
        {
            layers["base"][(x, y)] = cave.First + Bits((dx, dy) => room(x + dx, y + dy));
            int found = 0;
            for (int i = 0; i < 4; i++)
            {
                var (a, b) = (sides[i], sides[(i + 1) % 4]);
                // A corner is needed only where the room touches diagonally; if a side next to it
                // is room, the base tile already shows that.
                if (room(x + a.X, y + a.Y) || room(x + b.X, y + b.Y) || !room(x + a.X + b.X, y + a.Y + b.Y)) continue;
                // There are two layers for corners, so a third or fourth is left out. For mine,
                // the corner below left is 144 + 8 + 2 = 154.
                if (found++ < 2) layers[found == 1 ? "upper" : "top"][(x, y)] = 144 + 4 * cave.Place + i;
            }
            return;
        }
        if (stamps.Edges.ContainsKey("rim"))
        {
            layers["base"][(x, y)] = stamps.Edge("rim", (dx, dy) => !room(x + dx, y + dy), x, y);
            return;
        }
        bool right = room(x + 1, y), left = room(x - 1, y), above = room(x, y - 1), aboveRight = room(x + 1, y - 1), aboveLeft = room(x - 1, y - 1);
        // Two sides go before one, and corners count only when no side asked about is room. A room
        // straight below is not asked about, so a cell with only that neighbour keeps its base as
        // it is.
        int which = above && right ? 5 : above && left ? 6 : right && left ? 7 : above ? 2 : right ? 0 : left ? 1
            : aboveRight && aboveLeft ? 8 : aboveRight ? 3 : aboveLeft ? 4 : -1;
        if (which >= 0) layers["base"][(x, y)] = stamps["rim-" + rim].Layer("base")![0][which];
    }
}
