// The compiled file: labels, the commands that the game runs by itself, and the 'code' blocks that hold them.
using Tollmire.Script;

namespace Tollmire.Content.Scripts;

/// <summary>An operand: a number, or the place that a label names.</summary>
readonly record struct Operand(int Number, bool IsLabel)
{
    public static implicit operator Operand(int number) => new(number, false);
    public static Operand Label(int number) => new(number, true);
}

/// <summary>Labels that the common script and the maps share.</summary>
static class Labels
{
    /// <summary>Of the common script: eight work cells, and what looks at the plates.</summary>
    public const int Cells = 90, LastCell = 97, Weigh = 98, LastCommon = 99;

    /// <summary>Of every map: its tables, its scenes, who is here, its plates, and whatever else it marks.</summary>
    public const int People = 100, Events = 101, Texts = 102, Presence = 103, Plates = 104, Free = 110;

    /// <summary>Ends each file, so that no search runs into the next.</summary>
    public const int Guard = 199;
}

/// <summary>Bytes of one file with labels by number.</summary>
sealed class Output
{
    public const byte MarkerFirst = 0xFF, MarkerSecond = 0xFC;

    readonly HashSet<int> markers = [];

    public List<byte> Data { get; } = [];
    public HashSet<int> Labels { get; } = [];

    public void Mark(int label)
    {
        markers.Add(Data.Count);
        Labels.Add(label);
        Data.AddRange([MarkerFirst, MarkerSecond, (byte)label]);
    }

    public void PutOperand(Spot where, Operand operand)
    {
        int value = operand.Number & 0xFFFF;
        if (operand.IsLabel) Data.AddRange([MarkerSecond, (byte)value]);
        else if ((value & 0xFF) is 0xFC or 0xFD or 0xFE) throw where.Fault($"{value} can't be written in a command; its low byte names a label");
        else Data.AddRange([(byte)value, (byte)(value >> 8)]);
    }

    public void Put(Spot where, Command command, params Operand[] operands)
    {
        int wanted = Commands.Operands[(int)command];
        if (operands.Length != wanted) throw where.Fault($"{command} takes {wanted} operands");
        Data.Add((byte)command);
        foreach (Operand operand in operands) PutOperand(where, operand);
    }

    /// <summary>The game finds labels by their two first bytes, so these may stand nowhere else.</summary>
    public void Check(Spot where)
    {
        for (int at = 0; at + 1 < Data.Count; at++)
            if (Data[at] == MarkerFirst && Data[at + 1] == MarkerSecond && !markers.Contains(at))
                throw where.Fault($"the bytes FF FC by accident, at {at}");
    }
}

/// <summary>
/// A 'code' block: 'name:' marks a place, 'cell name' a work variable, 'table name a, b' a list of places,
/// 'bytes name 1, 2' anything else, 'rows name 20, 1, N' the same bytes for N = 0 to 19 and an end; all other
/// lines are commands.
/// </summary>
sealed class Assembler
{
    static readonly string[] commands = Enum.GetNames<Command>();
    static readonly Dictionary<string, int> tests = new()
    {
        ["!="] = TableCode.VariableIsNot, ["="] = TableCode.VariableIs, ["<"] = TableCode.VariableBelow, [">"] = TableCode.VariableAbove,
        ["<="] = TableCode.VariableAtMost, [">="] = TableCode.VariableAtLeast,
    };

    readonly Output output;
    readonly OrderedDictionary<string, int> labels = new()
    {
        ["people"] = Labels.People, ["events"] = Labels.Events, ["texts"] = Labels.Texts, ["presence"] = Labels.Presence, ["plates"] = Labels.Plates,
    };
    int next;

    public Assembler(Output output, int firstLabel)
    {
        (this.output, next) = (output, firstLabel);
        if (firstLabel >= Labels.Cells) return;
        labels["weigh"] = Labels.Weigh;
        for (int k = Labels.Cells; k <= Labels.LastCell; k++) labels[$"work{k - Labels.Cells}"] = k;
    }

    /// <summary>Names that commands use, but nobody marked. The tables of a map are marked there.</summary>
    public IEnumerable<string> Missing =>
        from label in labels where !output.Labels.Contains(label.Value) && label.Value is < Labels.People or >= Labels.Free select label.Key;

    public int Label(string name) => labels.TryGetValue(name, out int label) ? label : labels[name] = next++;

    Operand Value(Spot where, string word) => tests.TryGetValue(word, out int test) ? test
        : !char.IsAsciiDigit(word[0]) ? Operand.Label(Label(word))
        : int.TryParse(word, out int number) ? number : throw where.Fault($"{word} is no whole number");

    public void Run(List<SourceLine> lines)
    {
        foreach (SourceLine line in lines)
        {
            Spot where = line.Where;
            List<string> words = [.. line.Words.Where(word => word != ",")];
            if (words.Count == 0) throw where.Fault("a text among commands");
            if (line.Block.Count > 0) throw line.Block[0].Where.Fault("commands are not indented");
            string name = words[0];
            if (words is [_, ":"]) output.Mark(Label(name));
            else if (name is "cell" or "table" or "bytes" or "rows")
            {
                if (words.Count < (name == "cell" ? 2 : 3)) throw where.Fault($"{name} needs a name and what is in it");
                output.Mark(Label(words[1]));
                if (name == "cell") output.Data.AddRange([0, 0]);
                else if (name == "table") foreach (string word in words.Skip(2)) output.PutOperand(where, Value(where, word));
                else if (name == "bytes") output.Data.AddRange(words.Skip(2).Select(word => Byte(where, word)));
                else
                {
                    for (byte n = 0; n < Byte(where, words[2]); n++) output.Data.AddRange(words.Skip(3).Select(word => word == "N" ? n : Byte(where, word)));
                    output.Data.Add(TableCode.End);
                }
            }
            else if (Array.IndexOf(commands, name) is >= 0 and var command)
                output.Put(where, (Command)command, [.. words.Skip(1).Select(word => Value(where, word))]);
            else throw where.Fault($"'{name}' is no command{Spelling.Hint(name, commands)}");
        }
    }

    static byte Byte(Spot where, string word) => byte.TryParse(word, out byte value) ? value : throw where.Fault($"'{word}' is no byte");
}
