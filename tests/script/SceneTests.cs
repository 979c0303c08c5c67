using System.Collections.Concurrent;
using Tollmire.Content.Scripts;

namespace Tollmire.Tests.Script;

/// <summary>
/// Plays what the authors wrote. From the inside out: SceneField is the field and its messages round the game's own
/// interpreter, ScenePlayer reads and answers on it, SceneStates finds a state of the game in which a scene takes place,
/// SceneProof tries every scene of a map in every way.
/// </summary>
public class SceneTests
{
    /// <summary>
    /// Every scene of the game on the game's own interpreter, in both languages, with every answer and every end of its
    /// battles, and skipped at some moments. Each must end with the player free, and each text must be read by somebody.
    /// </summary>
    [Fact]
    public void Every_scene_ends_with_the_player_free()
    {
        var faults = new ConcurrentBag<string>();
        int scenes = 0;
        Parallel.ForEach(ScriptProject.Files(SourceTree.Scripts).Skip(1), file =>
        {
            using Play english = new("en"), japanese = new("ja");
            var proof = new SceneProof(english.game, japanese.game, new ScriptProject(SourceTree.Scripts, SourceTree.Maps), file, skips: 10);
            Interlocked.Add(ref scenes, proof.Scenes);
            foreach (string fault in proof.Faults) faults.Add(fault);
            foreach (Spot text in proof.Unread) faults.Add($"{text.File}({text.Line}): nobody ever reads this");
            foreach (var (_, report) in english.host.Machine.Reports.Concat(japanese.host.Machine.Reports)) faults.Add($"{file}: {report}");
        });
        if (!faults.IsEmpty) Assert.Fail(string.Join('\n', faults.Select(fault => fault.Replace(SourceTree.Scripts + "/", "")).Order(StringComparer.Ordinal)));
        Assert.True(scenes > 2000, $"only {scenes} scenes were found");
    }
}
