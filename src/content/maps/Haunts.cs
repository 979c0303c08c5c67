using Tollmire.Field.Hero;

namespace Tollmire.Content.Maps;

/// <summary>Where monsters come. They leave alone whoever thinks: in a room with a riddle among their cells they wait beside its ways.</summary>
sealed class Haunts(GameMap map)
{
    /// <summary>They wait within so many cells of a way to another room or map.</summary>
    const int Near = 2;

    /// <summary>Rooms with something to push, to throw, to weigh, to turn over, to get past or to skid on, or with webs, where monsters live.</summary>
    readonly HashSet<string> riddles = [.. RiddlesOf(map).Where(cell => map.Areas[cell] >= 0).Select(cell => cell.Stop)];

    readonly Cell[] ways = [.. WaysOf(map.Text).SelectMany(way => way.Cells())];

    /// <summary>The area of a cell, as the game reads it.</summary>
    public int At(Cell cell)
    {
        int area = map.Areas[cell];
        return area < 0 || !riddles.Contains(cell.Stop) || ways.Any(way => way.Stop == cell.Stop && Math.Abs(way.X - cell.X) + Math.Abs(way.Y - cell.Y) <= Near)
            ? area : Encounters.Waiting(area);
    }

    static IEnumerable<Cell> RiddlesOf(GameMap map)
    {
        var ground = new Ground(map);
        IEnumerable<Cell> slippery = from at in Enumerable.Range(0, ground.Count) where ground.Slippery(at) select ground[at];
        IEnumerable<Cell> webs = from web in HoleTable.Webs(map.Number) let cell = map.Text.CellAt(web.X, web.Y) where cell != null select cell.Value;
        return slippery.Concat(webs).Concat(map.Text.All.Where(IsRiddle).SelectMany(piece => piece.Cells()));
    }

    static bool IsRiddle(Placed piece) =>
        piece.IsBlock || piece.Weight > 0 || piece.IsPan || piece.SwitchWord == "pairs" || piece.KeepsLane && !piece.IsMonster;

    static IEnumerable<Placed> WaysOf(MapText text) => text.Of("exit").Concat(
        from door in text.Of("door")
        where door.Stop != door.End!.Stop
        from end in (Placed[])[door, door.End!]
        select end);
}
