/*
 * Searches the maps for places where overhanging tiles would cover somebody almost completely.
 * WalkedCells floods out from the entries, exits and doors of a map, and HiddenCells keeps those
 * reached cells where too many pixels of a body are covered. The test joins map folder and cell
 * into one list, which has to be empty.
 */
using Tollmire.Content.Maps;
using Tollmire.Content.Pictures;
using Tollmire.Data;

namespace Tollmire.Tests.Building;

public sealed class SightTests
{
    /// <summary>
    /// Wherever one can walk to, tiles that hang over people leave more than a quarter of him to be seen.
    /// Only in an open door one may vanish for a step.
    /// </summary>
    [Fact]
    public void Nobody_is_lost_from_sight()
    {
        string pictures = SourceTree.Root + "/content/pictures";
        var lost = from folder in Directory.GetDirectories(SourceTree.Maps)
                   let map = new GameMap(folder, pictures)
                   from cell in HiddenCells(map)
                   select $"{Path.GetFileName(folder)} {cell}";
        Assert.True(!lost.Any(), string.Join("\n", lost));
    }

    static IEnumerable<Cell> HiddenCells(GameMap map)
    {
        const int Tile = 16, Left = 2, Width = 12, Above = 3, Height = 19;
        var sheet = Pixels.Read(map.Sheet.HighPicture);
        int split = GameData.FirstTileOverPeople(map.Number);
        // The body has 12 * 19 = 228 pixels, and 171 hidden ones are enough to be lost (4 * 171 =
        // 3 * 228), so exactly a quarter left is too little.
        return WalkedCells(map).Where(cell => 4 * Hidden(cell) >= 3 * Width * Height);

        int Hidden(Cell cell)
        {
            int hidden = 0;
            // Rows -3 to -1 lie in the cell above, at its rows 13 to 15.
            for (int y = -Above; y < Height - Above; y++)
                for (int x = Left; x < Left + Width; x++)
                    if (Covers(y < 0 ? cell with { Y = cell.Y - 1 } : cell, x, (y + Tile) % Tile)) hidden++;
            return hidden;
        }

        bool Covers(Cell cell, int x, int y) => IsSolid(map.Top[cell], x, y) || map.Upper[cell] >= split && IsSolid(map.Upper[cell], x, y);

        // A negative tile is ruled out first, as it would index outside the sheet. The sheet is 16
        // tiles wide: tile 35 starts at pixel 48, 32.
        bool IsSolid(int tile, int x, int y) =>
            tile >= 0 && !map.Sheet.TitleOf(TileSheet.Upper + tile).Contains("-open-") && sheet[tile % Tile * Tile + x, tile / Tile * Tile + y] >> 24 > 127;
    }

    /// <summary>Every cell to which a way leads on foot.</summary>
    static IEnumerable<Cell> WalkedCells(GameMap map)
    {
        var ground = new Ground(map);
        Placed[] ways = [.. map.Text.Of("entry", "exit"), .. map.Text.Of("door").SelectMany(door => (Placed[])[door, door.End!])];
        var seen = new HashSet<int>(ways.Select(way => ground.Of(Ground.Beyond(way))).Where(ground.Free));
        var queue = new Queue<int>(seen);
        // seen.Add lets a cell into the queue once, so the search comes to an end.
        while (queue.TryDequeue(out int at))
            for (int way = 0; way < 4; way++)
                foreach (int next in (int[])[ground.Step(at, (Side)way), ground.Hop(at, (Side)way)])
                    if (next >= 0 && seen.Add(next)) queue.Enqueue(next);
        return seen.Select(at => ground[at]);
    }
}
