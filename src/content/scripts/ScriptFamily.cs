// Scripts for the game: two files for each map, one for each language, and the table of its letters.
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
        yield return new Job("sjis", [], () => [new Built("sjis.bin", LetterTable.Build())]);
    }

    static IEnumerable<Built> Build(ScriptProject project, string sources, string file)
    {
        var made = project.Compile(file);
        Script script = made[Language.English].Script;
        ContentException.ThrowAll([.. from due in GameTables.Events
            where due.Map == script.Stage.Number && !script.Handlers.ContainsKey(new Cause("story", $"{due.Event}"))
            select new ContentException($"{sources}/{file}", 0,
                $"event {due.Event} begins on this map by itself, and nothing says what happens: on story {due.Event}")]);
        return made.Values.Select(compiled => new Built(ScriptProject.NameOf(file, compiled.Language), compiled.Data));
    }
}
