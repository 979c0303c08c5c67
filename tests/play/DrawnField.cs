// Turns a picture made of letters into a map, through the builder; all other files are those of the game.
using System.Text;
using Tollmire.Content;
using Tollmire.Content.Maps;
using Tollmire.Content.Scripts;
using Tollmire.Host;

namespace Tollmire.Tests;

/// <summary>
/// The constructor writes map and scene sources into a temporary folder, builds them as the game's
/// own are built, and puts the results into Files over the game's files. A test starts its game
/// with Files and can look up the map in Text.
/// </summary>
public sealed class DrawnField
{
    /// <summary>A dungeon with slippery floor, and one with belts. No tiles have both.</summary>
    const int Cave = 11, Mint = 25;
    /// <summary>
    /// The order is that of the tiles: &gt; is tile 28, ^ 29, &lt; 30 and v 31.
    /// </summary>
    const string Belts = ">^<v";
    const int FirstBelt = 28;

    public MapText Text { get; }
    public ChangedFiles Files { get; } = new(new AssetFolder(AssetFolder.Find()));

    public DrawnField(string picture, string scenes)
    {
        string[] lines = picture.ReplaceLineEndings("\n").Split('\n', StringSplitOptions.RemoveEmptyEntries);
        // The picture ends at the first line with a blank in it. That line and the rest go
        // unchanged into map.txt as further entries.
        string[] rows = [.. lines.TakeWhile(line => !line.Contains(' '))], others = lines[rows.Length..];
        // A single belt letter chooses the map with belts for the whole picture.
        int map = rows.Any(row => row.IndexOfAny(Belts.ToCharArray()) >= 0) ? Mint : Cave;
        MapTable table = MapTable.Of(map)!;
        // The party enters at the first @, or at 0,0 if there is none.
        int y = Math.Max(Array.FindIndex(rows, row => row.Contains('@')), 0), x = Math.Max(rows[y].IndexOf('@'), 0);

        using var folder = new TemporaryFolder();
        string name = $"{map}-field", maps = folder["maps"], scripts = folder["scripts"];
        Directory.CreateDirectory($"{maps}/{name}");
        Directory.CreateDirectory(scripts);
        // The width comes from the first row, so the other rows should be as long.
        File.WriteAllText($"{maps}/{name}/map.txt",
            $"map {map} Field / 野原\ntiles {table.Tiles}\nstop yard 0,0 {rows[0].Length}x{rows.Length}\nentry start yard {x},{y} down\n"
            + string.Join('\n', others) + '\n');
        var sheet = new TileSheet($"{SourceTree.Pictures}/tiles-dungeons/{table.Tiles}_kinds.txt");
        File.WriteAllText($"{maps}/{name}/cells.txt", Layer(rows, letter => GroundTile(sheet, letter)));
        File.WriteAllText($"{maps}/{name}/upper.txt", Layer(rows, letter => UpperTile(sheet, letter)));
        Text = new MapText($"{maps}/{name}");
        // Keyed by the names that the builder gives, so these parts replace the game's own.
        foreach (Built file in new MapParts(new GameMap($"{maps}/{name}", SourceTree.Pictures), table).All()) Files[file.Name] = file.Bytes;

        // The folder stands in for the real scripts, so the shared names and common scenes must
        // lie beside the new script before it is compiled.
        foreach (string file in (string[])["names.txt", "000-common.txt"]) File.Copy($"{SourceTree.Scripts}/{file}", $"{scripts}/{file}");
        File.WriteAllText($"{scripts}/{name}.txt", scenes + "\n");
        // The number in the file name is one higher than the map's: map 11 gives mstr_012.bin, and
        // emstr_012.bin for English.
        foreach (var (language, compiled) in new ScriptProject(scripts, maps).Compile(name + ".txt"))
            Files[$"{(language == Language.English ? "emstr" : "mstr")}_{map + 1:D3}.bin"] = compiled.Data;
    }

    /// <summary>
    /// One line for each row, tiles parted by blanks; a negative tile becomes a dot, an empty cell.
    /// </summary>
    static string Layer(string[] rows, Func<char, int> tileOf)
    {
        var text = new StringBuilder("[yard]\n");
        foreach (string row in rows) text.AppendJoin(' ', row.Select(letter => tileOf(letter) is >= 0 and var tile ? tile.ToString() : ".")).Append('\n');
        return text.ToString();
    }

    static int KindOf(char letter) => letter switch
    {
        '.' or '@' => TileKind.Floor, '#' => TileKind.Solid, 'O' => TileKind.Hole, '~' => TileKind.Slippery, '=' => TileKind.LowWall, ',' => TileKind.LastQuiet,
        _ => throw new PlayException($"A field has no letter {letter}."),
    };

    /// <summary>The first tile of its kind. What a sheet has no ground for lies on plain floor.</summary>
    static int GroundTile(TileSheet sheet, char letter) =>
        Belts.IndexOf(letter) is >= 0 and var belt ? FirstBelt + belt
            : First(sheet, 0, KindOf(letter)) is >= 0 and var tile ? tile : First(sheet, 0, TileKind.Floor);

    /// <summary>
    /// Gives -1 where the ground already shows the letter. Belts are asked about first, because
    /// KindOf throws on their letters.
    /// </summary>
    static int UpperTile(TileSheet sheet, char letter)
    {
        if (Belts.Contains(letter) || First(sheet, 0, KindOf(letter)) >= 0) return -1;
        return First(sheet, TileSheet.Upper, KindOf(letter)) is >= 0 and var tile ? tile : throw new PlayException($"No tile of this field is like {letter}.");
    }

    /// <summary>
    /// Searches 255 tiles and returns the place counted from the start of the range, or -1. Tile 0
    /// of the ground is passed over, while in the upper range the first tile counts and gives 0.
    /// </summary>
    static int First(TileSheet sheet, int from, int kind)
    {
        for (int tile = from; tile < from + 255; tile++)
            if (sheet.Has(tile) && sheet.Kind(tile) == kind && (from > 0 || tile > 0)) return tile - from;
        return -1;
    }
}
