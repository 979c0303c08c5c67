// The scripts folder: its names, its common script, and every script compiled for both languages.
namespace Tollmire.Content.Scripts;

public sealed class ScriptProject
{
    const string Common = "000-common.txt";

    readonly string folder;
    readonly Names names;
    readonly Atlas atlas;
    readonly Script shared;

    public ScriptProject(string folder, string maps)
    {
        (this.folder, names, atlas) = (folder, new Names(folder), new Atlas(maps));
        shared = new Script(names, atlas, new Stage(), Lines($"{folder}/{Common}"), null);
    }

    /// <summary>Every script, the common one first.</summary>
    public static IEnumerable<string> Files(string folder) =>
        Family.Files(folder, "*.txt").Select(file => Path.GetFileName(file)).Where(name => name != "names.txt");

    /// <summary>The compiled file's name: the common script is 0, that of a map its number + 1.</summary>
    public static string NameOf(string file, Language language) =>
        $"{(language == Language.English ? "e" : "")}mstr_{(file == Common ? 0 : MapOf(file) + 1):D3}.bin";

    static int MapOf(string file) => int.TryParse(file.Split('-')[0], out int number) ? number : -1;

    public static List<SourceLine> Lines(string path) => Source.Read(path, TextFile.All(path));

    Script Read(string file)
    {
        if (file == Common) return shared;
        int number = MapOf(file);
        Stage stage = atlas.Read(number)
            ?? throw new ContentException($"{folder}/{file}", 0,
                "a script is called by the number of its map, as 01-beigenthal.txt is, and there is no map of this number");
        stage.FindWays(atlas);
        return new Script(names, atlas, stage, Lines($"{folder}/{file}"), shared);
    }

    /// <summary>One script in both languages, from one reading: their logic can't differ.</summary>
    public Dictionary<Language, Compiled> Compile(string file)
    {
        Script script = Read(file);
        var made = ((Language[])[Language.Japanese, Language.English])
            .ToDictionary(language => language, language => new Compiled(script, language, $"{folder}/{file}"));
        ContentException.ThrowAll([.. made.Values.SelectMany(compiled => compiled.Faults)]);
        int size = Longest(made) + (file == Common ? 0 : Longest(Compile(Common)));
        if (size > Compiled.Room) throw new ContentException($"{folder}/{file}", 0, $"{size} bytes with the common script; {Compiled.Room} is the most");
        return made;

        static int Longest(Dictionary<Language, Compiled> both) => both.Values.Max(compiled => compiled.Data.Length);
    }
}
