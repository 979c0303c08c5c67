// From a script to the compiled file of one language: its people, its events, its commands, its scenes.
namespace Tollmire.Content.Scripts;

public sealed partial class Compiled
{
    /// <summary>The buffer that the game has for the common script and that of a map together.</summary>
    public const int Room = 140_000;

    /// <summary>Variables hold places in the tables and commands as 16-bit numbers.</summary>
    const int RoomForTables = 30_000;

    /// <summary>Numbers of scenes: on arrival, the rounds of those who walk to and fro, story events, everything else.</summary>
    const int Arrival = 9000, Rounds = 9001, Story = 10000;

    readonly Output output = new();
    readonly SceneWriter writer;
    readonly Dictionary<string, int> presence;
    readonly Spot where;
    Dictionary<int, Spot> lines = [];

    public Script Script { get; }
    public Language Language { get; }
    public byte[] Data { get; }

    /// <summary>The place behind each box of words in the file, and where the script says it.</summary>
    public IReadOnlyDictionary<int, Spot> Lines => lines;

    Stage Stage => Script.Stage;

    public Compiled(Script script, Language language, string file)
    {
        (Script, Language, where) = (script, language, new Spot(file, 0));
        presence = GiveVariables();
        writer = new SceneWriter(script, language, presence);
        if (Stage.Number < 0) Common();
        else Map();
        output.Mark(Labels.Guard);
        output.Data.Add(0);
        output.Check(where);
        Data = [.. output.Data];
    }

    internal List<ContentException> Faults => writer.Letters.Faults;

    void Common() => CodeAndTexts(0, Labels.LastCommon);

    void Map()
    {
        output.Mark(Labels.People);
        People();
        output.Mark(Labels.Events);
        Dictionary<Cause, int> numbers = Events();
        output.Mark(Labels.Presence);
        WhoIsHere();
        WherePlatesAre();
        CodeAndTexts(Labels.Free, Labels.Guard - 1);
        if (output.Data.Count > RoomForTables) throw where.Fault("tables and commands are too long");

        writer.Lines.Clear();
        foreach (var (cause, handlers) in Script.Handlers)
            writer.Scene(numbers[cause], handlers, cause.What == "open" ? [SceneWriter.OpenBoxCode] : []);
        writer.Rounds(Rounds);
        output.Mark(Labels.Texts);
        lines = writer.Lines.Where(line => line.Value.File == where.File).ToDictionary(line => output.Data.Count + line.Key, line => line.Value);
        byte[] scenes = writer.Written();
        output.Data.AddRange(scenes);
        CheckMarks(scenes);
    }

    void CodeAndTexts(int firstLabel, int lastLabel)
    {
        var assembler = new Assembler(output, firstLabel);
        foreach (List<SourceLine> block in Script.Code) assembler.Run(block);
        foreach (var (name, block) in Script.Texts)
        {
            output.Mark(assembler.Label(name));
            writer.Talk(block);
            output.Data.AddRange(writer.Written());
        }
        string missing = string.Join(", ", assembler.Missing);
        if (missing != "") throw where.Fault($"commands name {missing}, but there is no such place");
        if (output.Labels.Max() > lastLabel) throw where.Fault("too many labels");
    }

    /// <summary>A letter whose second byte is a backslash, digits behind it and the end of a line look like a mark.</summary>
    void CheckMarks(byte[] scenes)
    {
        var found = new List<int>();
        for (int at = 0; at < scenes.Length; at++)
        {
            if (scenes[at] != '\\') continue;
            int end = at + 1, number = 0;
            for (; end < scenes.Length && char.IsAsciiDigit((char)scenes[end]) && number < 100_000; end++) number = 10 * number + scenes[end] - '0';
            if (end < scenes.Length && scenes[end] == 0) found.Add(number);
        }
        foreach (int number in found.Where(number => number >= Arrival).Distinct())
            if (found.Count(other => other == number) != writer.Marks.Count(mark => mark == number))
                throw where.Fault($"a text looks like the mark {number}; move the digits in it");
    }
}
