// Places in the world for the tub alone: somebody gets out there and walks about, and meets nobody who came by other means.
using Tollmire.Data;

namespace Tollmire.Content.Maps;

public sealed partial class MapCheck
{
    /// <summary>What one gets to from there. It is a walk of its own, as no way leads on: else whoever stands there would count as caught.</summary>
    Reach GoAshore(Placed landing, Ground here, Dictionary<string, int> now, Walk.Result onFoot, Action<Placed, string> say)
    {
        int UpperOf(Cell c) => map.Upper[c] is >= 0 and var tile ? tile : -1;

        var ashore = new Reach(here, new Walk(text, here, now, searched).Explore([landing]));
        Cell[] cells = [.. ashore.Walked.Cells.Where(at => at >= 0).Select(at => here[at])];
        if (!here.Free(landing.Cell) || !GameData.LandsOn(Ride.Tub, map.Base[landing.Cell], UpperOf(landing.Cell))) say(landing, "is no ground for the tub");
        else if (cells.Any(c => onFoot.Cells.Contains(here.Of(c)))) say(landing, "can also be reached on foot");
        else if (cells.FirstOrDefault(c => GameData.LandsOn(Ride.Airship, map.Base[c], UpperOf(c))) is { Stop: not null } meadow)
            say(landing, $"has a meadow for the airship at {meadow.X},{meadow.Y}");
        else if (cells.FirstOrDefault(c => sides.Any(way => OpenSea.Contains(c.Next(way))) && GameData.LandsOn(Ride.Ship, map.Base[c], UpperOf(c)))
            is { Stop: not null } shore)
            say(landing, $"has a shore for ships at {shore.X},{shore.Y}");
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
