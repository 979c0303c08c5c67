using Tollmire.Data;
using Tollmire.Host.Headless;

namespace Tollmire.Content.Tables;

/// <summary>The tables of the game, src/game/data/*.txt. Nothing is built from them, but a mistake in any of them stops the build with its line.</summary>
public sealed class TableFamily : Family
{
    public override string Folder => "tables";
    public override IEnumerable<string> OtherCode =>
        ["src/game/data", "src/game/battle/Advantages.cs", "src/game/battle/Ailment.cs", "src/game/battle/Timed.cs"];

    public override IEnumerable<Job> Jobs(string sources)
    {
        string root = sources[..^"content/tables".Length];
        string[] files = [.. Files(root + TableCheck.Folder, "*.txt")];
        if (files.Length > 0)
            yield return new("tables", files, () => Check(files.ToDictionary(file => Path.GetFileName(file), TextFile.All), root + TableCheck.Folder));
    }

    static IEnumerable<Built> Check(Dictionary<string, string> texts, string folder)
    {
        ContentException.ThrowAll([.. knownByNumber.Where(texts.ContainsKey)
            .SelectMany(file => Moved(file, string.Join('\n', LastCommit.Ask(folder, "show", $"HEAD:./{file}")), texts[file]))]);
        ContentException.ThrowAll([.. texts.Keys.Order(StringComparer.Ordinal)
            .SelectMany(file => FaultsOf(file, texts)).Concat(Unreadable(texts)).DistinctBy(fault => $"{fault}")]);
        return [];
    }

    /// <summary>Saved games know what stands in these by its number, and code and content by its name.</summary>
    static readonly string[] knownByNumber = ["items.txt", "monsters.txt", "saved.txt", "skills.txt"];

    /// <summary>Names of a table that have got another number since it was committed.</summary>
    public static IReadOnlyList<ContentException> Moved(string file, string before, string now)
    {
        if (before == "") return [];
        try
        {
            Dictionary<(string, string), int> known = Named(before).DistinctBy(row => row.Name).ToDictionary(row => row.Name, row => row.Row.Int(0));
            return [.. from named in Named(now)
                       where known.TryGetValue(named.Name, out int number) && number != named.Row.Int(0)
                       select TableCheck.Told(named.Row.Error($"saved games know {named.Name.Name} as number {known[named.Name]}"))];
        }
        catch (TableException) { return []; }       // told by the rules for the file

        IEnumerable<((string Section, string Name) Name, TableText.Row Row)> Named(string text) =>
            from row in TableText.Parse(file, text) where row.Has("name") select ((row.Section, row.Cell("name").ToString()), row);
    }

    /// <summary>What one file has against the rules for its texts and numbers.</summary>
    public static IReadOnlyList<ContentException> FaultsOf(string file, IReadOnlyDictionary<string, string> texts)
    {
        try
        {
            var check = new TableCheck(file, texts);
            check.Letters();
            check.Names();
            if (TableRules.Files.TryGetValue(file, out var rule)) rule(check);
            return check.Faults;
        }
        catch (TableException e) { return [TableCheck.Told(e)]; }
    }

    /// <summary>What the game itself could not read.</summary>
    public static IReadOnlyList<ContentException> Unreadable(IReadOnlyDictionary<string, string> texts)
    {
        using var host = new HeadlessHost("artifacts/data", null);
        try { _ = new gameSystem(host, texts); }
        catch (TableException e) { return [TableCheck.Told(e)]; }
        catch (FileNotFoundException) { } // lists of pictures, which a first build is still making; tables come before them
        return [];
    }
}
