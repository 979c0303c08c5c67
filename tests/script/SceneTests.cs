using System.Collections.Concurrent;
using Tollmire.Content.Scripts;

namespace Tollmire.Tests.Script;

/// <summary>
/// Plays what the authors wrote. From the inside out: SceneStage is the game, at any state of the story, ScenePlayer reads
/// and answers with the keys, SceneStates finds a state in which a scene takes place, SceneProof tries every scene of a map
/// in every way.
/// </summary>
public class SceneTests
{
    /// <summary>
    /// Scenes of all maps in both languages, with every answer and every end of their battles, and skipped at some moments. Each
    /// must end with the player free. SCENES=all in the environment plays all of them, which takes a minute; then each text
    /// must be read by somebody, too.
    /// </summary>
    [Fact]
    public void Every_scene_ends_with_the_player_free()
    {
        bool all = Environment.GetEnvironmentVariable("SCENES") == "all";
        var faults = new ConcurrentBag<string>();
        int scenes = 0;
        Parallel.ForEach(ScriptProject.Files(SourceTree.Scripts).Skip(1), file =>
        {
            using SceneStage english = new(Language.English), japanese = new(Language.Japanese);
            var proof = new SceneProof(english, japanese, new ScriptProject(SourceTree.Scripts, SourceTree.Maps),
                file, skips: all ? 10 : 2, every: all ? 1 : 12);
            Interlocked.Add(ref scenes, proof.Scenes);
            foreach (string fault in proof.Faults) faults.Add(fault);
            if (all)
                foreach (Spot text in proof.Unread) faults.Add($"{text.File}({text.Line}): nobody ever reads this");
            foreach (var (_, report) in english.Play.host.Machine.Reports.Concat(japanese.Play.host.Machine.Reports)) faults.Add($"{file}: {report}");
        });
        if (!faults.IsEmpty) Assert.Fail(string.Join('\n', faults.Select(fault => fault.Replace(SourceTree.Scripts + "/", "")).Order(StringComparer.Ordinal)));
        Assert.True(scenes > 2000, $"only {scenes} scenes were found");
    }
}
