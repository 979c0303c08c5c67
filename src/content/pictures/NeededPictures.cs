using Tollmire.Content.Tables;
using Tollmire.Data;

namespace Tollmire.Content.Pictures;

/// <summary>
/// What the game asks for by a number or a name of its tables.
/// Without its picture a monster could not be seen, and nobody would be told before he meets it.
/// </summary>
static class NeededPictures
{
    const string Monsters = "monsters.txt", Battlefields = "battlefields.txt";

    /// <summary>Those that the program itself names.</summary>
    static readonly string[] always =
    [
        "default_1", "edefault_1", "set_000", "eset_000", "set_001", "set_003", "set_004", "set_007", "set_008", "set_012", "set_013", "set_018",
        "sousa_button", "esousa_button", "sousa_button_push", "sousa_key", "key_right", "key_up", "key_left", "key_down", "set1_025", "set1_080",
        .. Enumerable.Range(50, 22).Select(field => $"set_{field:D3}"),
    ];

    /// <summary>The tables that name pictures; none in a source tree that has no game.</summary>
    public static string[] Tables(string sources) =>
        [.. ((string[])[Monsters, Battlefields]).Select(file => $"{sources}/../../{TableCheck.Folder}{file}").Where(File.Exists)];

    public static IEnumerable<Built> Check(string sources, string[] tables, IEnumerable<string> pictures)
    {
        HashSet<string> there = [.. pictures.Select(file => Path.GetFileNameWithoutExtension(file))];
        ContentException.ThrowAll([
            .. from name in always where !there.Contains(name)
                select new ContentException(sources, 0, $"the picture {name}.png is missing, and the game needs it"),
            .. from table in tables
               from row in TableText.Parse(Path.GetFileName(table), TextFile.All(table))
               let name = table.EndsWith(Monsters) ? $"mon{row.Int("model"):D2}p{row.Int("color")}" : row.Cell("picture").ToString()
               where !there.Contains(name)
               select TableCheck.Told(row.Error($"its picture {name}.png is missing in content/pictures"))]);
        return [];
    }
}
