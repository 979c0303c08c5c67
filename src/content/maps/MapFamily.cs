namespace Tollmire.Content.Maps;

/// <summary>
/// Maps: for each folder the files of its parts and its mini-map, for each tile sheet the file of its kinds.
/// People, boxes and the ways to other maps are told by the map's script.
/// </summary>
public sealed class MapFamily : Family
{
    public override string Folder => "maps";
    public override IEnumerable<string> OtherCode =>
        ["src/content/pictures/Pixels.cs", "src/game/data/places.txt", "src/game/data/holes.txt", "src/game/data/events.txt"];

    public override IEnumerable<Job> Jobs(string sources)
    {
        string pictures = Above(sources) + "/pictures", story = sources + "/story.txt";
        string[] maps = [.. Folders(sources).Select(folder => folder + "/map.txt")], kinds = [.. Files(pictures, "*_kinds.txt")];
        string[] sheets = [.. kinds, .. Files(pictures, "*_stamps.txt"), .. Files(pictures, "*_map*_png.png")];

        foreach (string map in maps)
        {
            string folder = Above(map);
            yield return new(folder, [.. Files(folder, "*.txt").Union([map]), story, .. sheets], () => Build(folder, pictures, story));
        }
        yield return new(sources, maps, () => Ways(sources, maps));
        foreach (string file in kinds) yield return new(file, SharedWith(file) is { } first ? [file, first] : [file], () => Kinds(file));
    }

    static IEnumerable<Built> Build(string folder, string pictures, string story)
    {
        var map = new GameMap(folder, pictures);
        ContentException.ThrowAll(new MapCheck(map, new Story(story)).Run());
        MapTable table = MapTable.Of(map.Number)!;
        return [.. new MapParts(map, table).All(), new MiniMap(map, table).Build()];
    }

    /// <summary>Every map is there, and every exit leads to an entry.</summary>
    static IEnumerable<Built> Ways(string sources, string[] files)
    {
        var maps = new List<MapText>();
        var unread = new HashSet<int>(); // told by their own jobs; they may well have the entry
        foreach (string file in files)
            try { maps.Add(new(Above(file))); }
            catch (Exception e) when (e is AggregateException or ContentException)
            {
                if (int.TryParse(Path.GetFileName(Above(file)).Split('-')[0], out int number)) unread.Add(number);
            }
        var entries = maps.SelectMany(m => m.Of("entry").Select(e => (m.Number, e.Name))).ToHashSet();
        ContentException.ThrowAll([
            .. from number in MapTable.Numbers.Except(maps.Select(m => m.Number)).Except(unread)
               select new ContentException(sources, 0, $"map {number} is missing"),
            .. from map in maps
               from exit in map.Of("exit")
               where !unread.Contains(exit.ToMap) && !entries.Contains((exit.ToMap, exit.ToEntry))
               select new ContentException(map.File, exit.Line, $"{exit}: map {exit.ToMap} has no entry \"{exit.ToEntry}\"")]);
        return [];
    }

    /// <summary>The second sheet of plain rooms has the same kinds as the first, and the game reads only that file.</summary>
    static string? SharedWith(string file) => file.EndsWith("/l2_kinds.txt") ? file.Replace("/l2_", "/l_") : null;

    static IEnumerable<Built> Kinds(string file)
    {
        var sheet = new TileSheet(file);
        sheet.Check();
        if (SharedWith(file) is not { } first) return [new(sheet.Name + "_map_cel_mp.bin", sheet.ToBytes())];
        if (!new TileSheet(first).ToBytes().AsSpan().SequenceEqual(sheet.ToBytes()))
            throw new ContentException(file, 0, $"its kinds must be the same as those of {Path.GetFileName(first)}");
        return [];
    }
}
