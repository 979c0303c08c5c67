using System.Text.RegularExpressions;
using Tollmire.Data;

namespace Tollmire.Content.Maps;

/// <summary>
/// Reads a plan.txt, the short form of a map's grids: grounds with their edges, rooms, houses, groups of tiles.
/// FORMAT.md beside the maps lists its lines. Later lines lie over earlier ones.
/// </summary>
public sealed partial class Plan
{
    public string File { get; }

    readonly Dictionary<string, PlannedStop> stops = [];

    public Plan(MapText map, TileSheet sheet)
    {
        File = map.Folder + "/plan.txt";
        var stamps = new Stamps(sheet.File.Replace("_kinds.txt", "_stamps.txt"));
        PlannedStop? at = null;
        TextFile.Read(File, (text, line) =>
        {
            string[] words = TextFile.WordsBeforeRemark(text);
            if (words.Length == 0) return;
            if (words[0] == "in")
            {
                Stop stop = map.Stop(words[1]);
                if (!stops.TryGetValue(stop.Name, out at)) stops[stop.Name] = at = new(stop, sheet, stamps, GameData.FirstTileOverPeople(map.Number));
            }
            else (at ?? throw new FormatException("the first line says where: in STOP")).Do(words, line);
        });

        // Whoever leaves a room by its lower edge steps on a mat.
        foreach (Placed way in map.Of("door", "exit"))
            foreach (Placed end in way.End is { } other ? (Placed[])[way, other] : [way])
                if (end.Face == Side.Up && stamps.Has("mat") && stops.TryGetValue(end.Stop, out at))
                    foreach (Cell c in end.Cells()) at.Mat(c.X, c.Y);

        foreach (PlannedStop stop in stops.Values) stop.Finish();
        ContentException.ThrowAll([.. from stop in stops.Values
            from clash in stop.Clashes
            select new ContentException(File, clash.Line, $"{stop.Name} {clash.X},{clash.Y}: {clash.What}")]);
    }

    /// <summary>A finished layer: base, upper, top, heights or areas.</summary>
    public Grid Layer(string name) => new(File, stops.Values.Select(s => (s.Name, s.Rows(name))).Where(s => s.Item2.Any(r => r.Any(t => t >= 0))),
        c => stops.TryGetValue(c.Stop, out PlannedStop? stop) ? stop.LineOf(c.X, c.Y) : 0);

    public IReadOnlyList<PaintedDoor> Doors => [.. stops.Values.SelectMany(stop => stop.Doors)];

    /// <summary>"3,4 5x2 9,9": a cell and its size, another cell. "+2,0" counts on from the cell before, "+2,0*5" five times.</summary>
    public static List<(int X, int Y, int W, int H)> Rectangles(IEnumerable<string> words)
    {
        var found = new List<(int X, int Y, int W, int H)>();
        foreach (string word in words)
        {
            Match m = Place().Match(word);
            int Number(int group) => int.TryParse(m.Groups[group].ValueSpan, out int n) && Math.Abs(n) <= byte.MaxValue ? n
                : throw new FormatException($"\"{word}\" leads out of any map");
            if (!m.Success || found.Count == 0 && !m.Groups[1].Success) throw new FormatException($"\"{word}\" is neither a cell (x,y) nor a size (WxH)");
            if (m.Groups[1].Success) found.Add((Number(1), Number(2), 0, 0));
            else if (m.Groups[3].Success)
                for (int n = m.Groups[5].Success ? Number(5) : 1; n > 0; n--)
                    found.Add((found[^1].X + Number(3), found[^1].Y + Number(4), found[^1].W, found[^1].H));
            else found[^1] = (found[^1].X, found[^1].Y, Number(6), Number(7));
        }
        return found;
    }

    [GeneratedRegex(@"^(?:(-?\d+),(-?\d+)|\+(-?\d+),(-?\d+)(?:\*(\d+))?|(\d+)x(\d+))$")] private static partial Regex Place();
}
