// A folder with the real common script and one small map, to try scenes in.
using Tollmire.Content;
using Tollmire.Content.Scripts;

namespace Tollmire.Tests.Script;

/// <summary>
/// Compiles and plays short scripts that a test hands over as text, against one small map and the
/// real names and common script. The constructor lays out the folder once; after that each call
/// writes its script to the same file and reads the project anew, so the calls have to come one
/// after the other. The two stages, one for each language, are shared by all calls and live until
/// Dispose.
/// </summary>
sealed class Workshop : IDisposable
{
    const string Name = "25-test.txt", People = "miller, hen is man\n", Map = """
        map 25 Test / テスト
        tiles m
        stop yard 0,0 20x12
        entry world yard 9,10 up
        box crate 113 yard 2,2 holds low-potion x3
        box rare-box 115 yard 3,2 holds gold x120
        person miller 5 yard 5,5
        person hen 60 yard 8,5 until v20=10
        thing bell 0 yard 12,5
        thing pan 143 yard 8,2 flat holds-down pan
        thing sack 161 yard 10,2 push
        thing gate-pan 140 yard 15,2 if no pan
        area gate yard 9,9 2x1
        area cellar-door yard 5,10
        person guest 5 yard 14,8 from v20=10
        mark well yard 12,8

        """;

    readonly TemporaryFolder folder = new();
    readonly SceneStage english = new(Language.English), japanese = new(Language.Japanese);

    public Workshop()
    {
        Directory.CreateDirectory(folder["maps/25-test"]);
        foreach (string name in (string[])["names.txt", "000-common.txt"]) File.Copy($"{SourceTree.Scripts}/{name}", folder[name]);
        File.WriteAllText(folder["maps/25-test/map.txt"], Map);
    }

    public void Dispose()
    {
        english.Dispose();
        japanese.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// The people go before the script, so with the default line of people the script's first line
    /// is the second line of the file. Line numbers in complaints have to be read that way.
    /// </summary>
    ScriptProject With(string script, string people = People)
    {
        File.WriteAllText(folder[Name], people + script);
        return new ScriptProject(folder.Path, folder["maps"]);
    }

    public Dictionary<Language, Compiled> Compile(string script, string people = People) => With(script, people).Compile(Name);

    public SceneProof Proof(string script, string people = People) => new(english, japanese, With(script, people), Name, skips: 200);

    /// <summary>What the builder refuses, or what goes wrong when everything is played: "line: reason".</summary>
    public string Complaints(string script)
    {
        // Cuts the path off, up to the first parenthesis. A fault without one stays whole, since
        // IndexOf then gives -1 and the cut begins at 0.
        try { return string.Join('\n', Proof(script).Faults.Select(fault => fault[(fault.IndexOf('(') + 1)..])); }
        catch (ContentException fault) { return $"{fault.Line}: {fault.Message}"; }
        catch (AggregateException faults)
        {
            return string.Join('\n', faults.InnerExceptions.Cast<ContentException>().Select(fault => $"{fault.Line}: {fault.Message}"));
        }
    }

    /// <summary>Plays one scene and tells what the player reads, with the gifts and battles in between.</summary>
    public (List<string> Told, SceneStage Stage) Play(string script, Cause cause, Fact[] state, int[] answers, Language language = Language.English)
    {
        ScriptProject project = With(script);
        SceneStage stage = language == Language.English ? english : japanese;
        var run = new ScenePlayer(stage, project.Compile("000-common.txt")[language], project.Compile(Name)[language], state, answers);
        // Only a scene that ended with the player free is checked for it; the caller gets what was
        // told in either case. The stage handed back still belongs to the workshop.
        if (run.Begin(cause) == Seen.Free) run.CheckFree();
        return (run.Told, stage);
    }
}
