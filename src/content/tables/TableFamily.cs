using Tollmire.Data;
using Tollmire.Host.Headless;

namespace Tollmire.Content.Tables;

/// <summary>The tables of the game, src/game/data/*.txt. Nothing is built from them, but a mistake in any of them stops the build with its line.</summary>
public sealed class TableFamily : Family
{
    public override string Folder => "tables";
    public override IEnumerable<string> OtherCode => ["src/game/data", "src/game/battle/Advantages.cs", "src/game/battle/Ailment.cs", "src/game/battle/Timed.cs"];

    public override IEnumerable<Job> Jobs(string sources)
    {
        string root = sources[..^"content/tables".Length];
        string[] files = [.. Files(root + TableCheck.Folder, "*.txt")];
        if (files.Length > 0) yield return new("tables", files, () => Check(files.ToDictionary(file => Path.GetFileName(file), File.ReadAllText)));
    }

    static IEnumerable<Built> Check(Dictionary<string, string> texts)
    {
        ContentException.ThrowAll([.. texts.Keys.Order(StringComparer.Ordinal).SelectMany(file => FaultsOf(file, texts)).Concat(Unreadable(texts)).DistinctBy(fault => $"{fault}")]);
        return [];
    }

    /// <summary>What one file has against the rules for its texts and numbers.</summary>
    public static IReadOnlyList<ContentException> FaultsOf(string file, IReadOnlyDictionary<string, string> texts)
    {
        try
        {
            var check = new TableCheck(file, texts);
            check.Letters();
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
