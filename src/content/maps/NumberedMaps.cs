using Tollmire.Content.Scripts;

namespace Tollmire.Content.Maps;

/// <summary>
/// Numbers what is new in all maps and their scripts, before anything is built from them. A build that fails takes that back: a name that is
/// not yet right would keep its number for good.
/// </summary>
public sealed class NumberedMaps
{
    readonly List<(string File, string? Before, string? Now)> changed = [];

    /// <summary>What is wrong with the old numbers.</summary>
    public IReadOnlyList<string> Faults { get; }

    public NumberedMaps(string content)
    {
        var faults = new List<string>();
        ILookup<string, ContentException> lost = KeptNumbers.Lost(content + "/maps").ToLookup(fault => Family.Above(fault.File));
        foreach (string folder in Family.Folders(content + "/maps"))
            if (lost.Contains(folder)) faults.AddRange(lost[folder].Select(fault => $"{fault}"));
            else
            {
                string? script = Family.Files(content + "/scripts", $"{Path.GetFileName(folder).Split('-')[0]}-*.txt").FirstOrDefault();
                try { Update(folder, script); }
                catch (Exception e) when (e is AggregateException or ContentException) { faults.AddRange(Builder.Told(FaultIn(content, script) ?? e)); }
            }
        Faults = faults;
        if (faults.Count > 0) TakeBack();
    }

    /// <summary>
    /// What is wrong with the scenes themselves. It is told first: a name that is mistyped there looks like an old one that is gone,
    /// and whoever wrote that down would give up its number.
    /// </summary>
    static Exception? FaultIn(string content, string? script)
    {
        try
        {
            if (script != null) new ScriptProject(content + "/scripts", content + "/maps").Compile(Path.GetFileName(script));
            return null;
        }
        catch (Exception e) when (e is AggregateException or ContentException) { return e; }
    }

    void Update(string folder, string? script)
    {
        string file = $"{folder}/{MapNumbers.FileName}";
        string? before = TextOf(file);
        MapNumbers.Update(folder, script);
        if (TextOf(file) is var now && now != before) changed.Add((file, before, now));
    }

    static string? TextOf(string file) => File.Exists(file) ? File.ReadAllText(file) : null;

    /// <summary>The files are again as they were, but where somebody has written in them since.</summary>
    public void TakeBack()
    {
        foreach (var (file, before, now) in changed)
            if (TextOf(file) != now) continue;
            else if (before == null) File.Delete(file);
            else File.WriteAllText(file, before);
    }
}
