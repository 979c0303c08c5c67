using Tollmire.Host.Headless;

namespace Tollmire.Content.Maps;

/// <summary>
/// The builder's command "map": pictures of maps, drawn from their texts as they stand. "map" draws all of them,
/// "map beigenthal" or "map 1" one with all its stops, "map beigenthal city" a stop at full size. With "v20=55" one sees
/// that moment of the story, else the one with the most people. A folder behind it all takes the pictures.
/// </summary>
public static class MapView
{
    const int FullSize = 4;

    public static int Run(string sources, string built, string[] words)
    {
        try
        {
            string[] maps = [.. Family.Files(sources, "map.txt").Select(Family.Above)];
            string to = "artifacts/maps";
            if (words.Length > 0 && (words[^1].Contains('/') || words[^1] == ".")) (to, words) = (words[^1], words[..^1]);
            Directory.CreateDirectory(to);
            string[] moment = [.. words.Where(w => w.Contains('='))], names = [.. words.Except(moment)];
            if (names.Length > 2) throw new FormatException($"a map and a stop are enough; what is {names[2]}? A folder is written with a /");

            var story = new Story(sources + "/story.txt");
            using var host = new HeadlessHost(built, null);
            using var figures = new Figures(new gameSystem(host).data, built);
            foreach (string folder in names.Length > 0 ? [Folder(maps, names[0])] : maps)
            {
                var map = new GameMap(folder, Family.Above(sources) + "/pictures");
                Stop? stop = names.Length > 1 ? map.Text.Stop(names[1]) : null;
                var (when, state) = moment.Length > 0 ? story.At(moment) : Fullest(map, story);
                using var picture = new MapPicture(map, figures, state);
                string file = Path.Combine(to, Path.GetFileName(folder) + (stop is null ? "" : "-" + stop.Name) + ".png");
                File.WriteAllBytes(file, stop is null ? picture.Whole() : picture.One(stop, map.Number == 0 ? 1 : FullSize));
                Console.WriteLine($"{file}  {when}");
            }
            return 0;
        }
        catch (Exception e) when (e is FormatException or ContentException or AggregateException or IOException)
        {
            foreach (string fault in e is FormatException or IOException ? [e.Message] : Builder.Told(e)) Console.Error.WriteLine(fault);
            return 1;
        }
    }

    /// <summary>A map is called by its number or by the name of its folder.</summary>
    static string Folder(string[] maps, string name)
    {
        bool isNumber = int.TryParse(name, out int number);
        bool IsIt(string folder) => isNumber ? int.Parse(Path.GetFileName(folder).Split('-')[0]) == number
            : name == MapText.ShortOf(folder) || name == Path.GetFileName(folder);

        if (Array.Find(maps, IsIt) is { } found) return found;
        string[] names = [.. maps.Select(MapText.ShortOf).Distinct()];
        throw new FormatException($"there is no map {name}{Spelling.Hint(name, names, "there are " + string.Join(", ", names))}");
    }

    static (string, IReadOnlyDictionary<string, int>) Fullest(GameMap map, Story story) =>
        story.Moments.MaxBy(m => map.Text.Of("person").Count(p => p.IsThere(m.State)));
}
