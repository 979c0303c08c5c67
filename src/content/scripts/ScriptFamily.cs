// Scripts for the game: two files for each map, one for each language, and the table of its letters.
using Tollmire.Content.Tables;
using Tollmire.Data;

namespace Tollmire.Content.Scripts;

/// <summary>
/// Compiles content/scripts; LANGUAGE.md there tells the language. A script may name any other map and what is
/// remembered there, so each depends on all scripts and all map.txt.
/// </summary>
public sealed class ScriptFamily : Family
{
    public override string Folder => "scripts";
    public override IEnumerable<string> OtherCode =>
    [
        "src/content/maps", "src/game/script/Command.cs", "src/game/script/TableCode.cs", "src/game/battle/Moment.cs",
        "src/game/hud/Thought.cs", "src/game/app/SavedGame.cs", "src/game/data/Quests.cs", .. GameTables.Sources,
    ];

    public override IEnumerable<Job> Jobs(string sources)
    {
        string maps = Above(sources) + "/maps";
        string[] inputs = [.. Files(sources, "*.txt"), .. Atlas.Sources(maps)];
        foreach (string file in ScriptProject.Files(sources))
            yield return new Job($"{sources}/{file}", inputs, () => Build(new ScriptProject(sources, maps), sources, file));
        yield return new Job(sources, inputs, () => { CheckQuests(sources); return []; });
        yield return new Job("sjis", [], () => [new Built("sjis.bin", LetterTable.Build())]);
    }

    static IEnumerable<Built> Build(ScriptProject project, string sources, string file)
    {
        var made = project.Compile(file);
        Script script = made[Language.English].Script;
        ContentException.ThrowAll([
            .. from due in GameTables.Events
               where due.Map == script.Stage.Number && !script.Handlers.ContainsKey(new Cause("story", $"{due.Event}"))
               select new ContentException($"{sources}/{file}", 0,
                   $"event {due.Event} begins on this map by itself, and nothing says what happens: on story {due.Event}"),
            .. from person in script.Silent
               select new ContentException(script.Stage.File, person.Placed.Line,
                   $"{person.Placed} has nothing to say: {Path.GetFileName(file)} needs a scene on talk {person.Name}")]);
        return made.Values.Select(compiled => new Built(ScriptProject.NameOf(file, compiled.Language), compiled.Data));
    }

    /// <summary>Some scene starts every quest, but one that is solved at once: nobody asks then whether it is running.</summary>
    static void CheckQuests(string sources)
    {
        string[] said = [.. from file in ScriptProject.Files(sources)
                            from top in ScriptProject.Lines($"{sources}/{file}")
                            from line in top.AndBelow
                            where line.Words.Contains("quest")
                            select string.Join(' ', line.Words)];
        ContentException.ThrowAll([.. from row in TableText.Read("quests.txt")
            let quest = $"quest {row.Int(0)}"
            let isAskedFor = said.Any(line => line.Contains($"{quest} running") || line.Contains($"{quest} hunted"))
            where !said.Any(line => line.StartsWith($"{quest} starts")) && (isAskedFor || !said.Any(line => line.StartsWith($"{quest} solved")))
            select TableCheck.Told(row.Error($"no scene says: {quest} starts"))]);
    }
}
