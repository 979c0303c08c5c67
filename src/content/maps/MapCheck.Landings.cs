// Places in the world for the tub alone: somebody gets out there and walks about, and meets nobody who came by other means.
using Tollmire.Data;

namespace Tollmire.Content.Maps;

public sealed partial class MapCheck
{
    /// <summary>What one gets to from there. It is a walk of its own, as no way leads on: else whoever stands there would count as caught.</summary>
    Reach GoAshore(Moment now, Placed landing)
    {
        Ground here = now.Ground;
        int UpperOf(Cell c) => map.Upper[c] is >= 0 and var tile ? tile : -1;
        bool Takes(int ride, Cell c) => GameData.LandsOn(ride, map.Base[c], UpperOf(c));
        bool IsShore(Cell c) => sides.Any(way => OpenSea.Contains(c.Next(way))) && Takes(Ride.Ship, c);

        var ashore = new Reach(here, new Walk(text, here, now.State, searched).Explore([landing]));
        Cell[] cells = [.. ashore.Walked.Cells.Where(at => at >= 0).Select(at => here[at])];
        if (!here.Free(landing.Cell) || !Takes(Ride.Tub, landing.Cell)) Say(now, landing, "is no ground for the tub");
        else if (cells.Any(c => now.Walked.Cells.Contains(here.Of(c)))) Say(now, landing, "can also be reached on foot");
        else if (cells.FirstOrDefault(c => Takes(Ride.Airship, c)) is { Stop: not null } meadow)
            Say(now, landing, $"has a meadow for the airship at {meadow.X},{meadow.Y}");
        else if (cells.FirstOrDefault(IsShore) is { Stop: not null } shore) Say(now, landing, $"has a shore for ships at {shore.X},{shore.Y}");
        return ashore;
    }

    static readonly Side[] sides = Enum.GetValues<Side>();

    /// <summary>Wherever a ship gets to that comes from the rim of the map. Coasts lie over the sea, reefs are none.</summary>
    HashSet<Cell> OpenSea => field ??= Flood();

    HashSet<Cell> Flood()
    {
        Stop world = text.Stops[0];
        bool IsSea(Cell c) => ground.Of(c) >= 0 && map.Sheet.Kind(Math.Max(map.Base[c], 0)) is TileKind.Hole or TileKind.FirstHole;
        HashSet<Cell> sea = [.. GameMap.CellsOf(world).Where(c => (c.X == 0 || c.Y == 0 || c.X == world.Width - 1 || c.Y == world.Height - 1) && IsSea(c))];
        var queue = new Queue<Cell>(sea);
        while (queue.TryDequeue(out Cell at))
            foreach (Side way in sides)
                if (at.Next(way) is var next && IsSea(next) && sea.Add(next)) queue.Enqueue(next);
        return sea;
    }
}
