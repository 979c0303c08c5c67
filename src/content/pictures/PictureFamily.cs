using System.Text.RegularExpressions;

namespace Tollmire.Content.Pictures;

/// <summary>
/// Pictures: most go to the game as they are, under their own name. The small pictures of the interface are packed
/// into one sheet, and every cut list (cuts.txt) becomes a table, so that sheets and cuts cannot drift apart.
/// What lies in a folder "views" is for people only.
/// </summary>
public sealed partial class PictureFamily : Family
{
    public override string Folder => "pictures";

    public override IEnumerable<Job> Jobs(string sources)
    {
        foreach (string file in Files(sources, "*.png"))
            if (!file.Contains("/views/") && !file.Contains("/patterns/"))
                yield return new(file, [file], () => [Check(file)]);

        foreach (string file in Files(sources, "cuts.txt"))
        {
            string[] sheets = [.. Files(Above(file), "set*.png").Where(f => !f.Contains("/views/"))];
            yield return new(file, [file, .. sheets], () => new CutLists(file).Build());
        }

        foreach (string file in Files(sources, "patterns.txt"))
        {
            string[] pictures = [.. Files(Above(file), "*.png")];
            yield return new(file, [file, .. pictures], () => new PatternSheet(file).Build());
        }

        string[] tables = NeededPictures.Tables(sources), all = [.. Files(sources, "*.png").Where(file => !file.Contains("/views/"))];
        if (tables.Length > 0) yield return new(sources, [.. tables, .. all], () => NeededPictures.Check(sources, tables, all));
    }

    // The sizes that the game counts on, by name.
    static readonly (Regex Name, string Rule, Func<int, int, bool> Holds)[] sizes =
    [
        (TileSheet(), "a tile sheet is 256 x 256", (w, h) => w == 256 && h == 256),
        (LookSheet(), "a sheet of looks is 256 x 256", (w, h) => w == 256 && h == 256),
        (Backdrop(), "a battle background is 214 x 134", (w, h) => w == 214 && h == 134),
        (PartyAtlas(), "a party atlas is 320 x 160", (w, h) => w == 320 && h == 160),
        (MonsterStrip(), "a monster is a strip of four square cells of 24, 32, 64 or 128", (w, h) => w == 4 * h && h is 24 or 32 or 64 or 128),
    ];

    static Built Check(string file)
    {
        var picture = Pixels.Read(file); // all of it: what the game can't read would simply not be seen
        var (width, height) = (picture.Width, picture.Height);
        string name = Path.GetFileName(file);
        foreach (var (pattern, rule, holds) in sizes)
            if (pattern.IsMatch(name) && !holds(width, height))
                throw new ContentException(file, 0, $"{rule}, not {width} x {height}");
        return new(name, File.ReadAllBytes(file));
    }

    [GeneratedRegex(@"^\w+_map(_k)?_png\.png$")] private static partial Regex TileSheet();
    [GeneratedRegex(@"^(set_002|set1_020|set1_08[5-9]|set1_09[0-3])\.png$")] private static partial Regex LookSheet();
    [GeneratedRegex(@"^set_0[5-9]\d\.png$")] private static partial Regex Backdrop();
    [GeneratedRegex(@"^cha\d\d_\w\.png$")] private static partial Regex PartyAtlas();
    [GeneratedRegex(@"^mon\d\dp\d+\.png$")] private static partial Regex MonsterStrip();
}
