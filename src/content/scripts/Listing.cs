// The way back: a compiled script as readable text. Nothing of it is left out.
using System.Text.RegularExpressions;
using Tollmire.Script;

namespace Tollmire.Content.Scripts;

public static class Listing
{
    /// <summary>The bytes of an entry by name; 0 is left out. The type has two halves: what it is, and how it moves.</summary>
    static readonly string[] personFields =
        ["", "image", "facing", "type", "x", "y", "hp", "width", "height", "shift-x", "shift-y", "think", "place", "balloon", "opacity", "turn"];
    static readonly string[] wayFields =
        ["", "image", "facing", "type", "x", "y", "width", "height", "to-x", "to-y", "to-facing", "to-map", "x-more", "y-more", "name", "town"];
    static readonly string[] eventFields = ["", "kind"];

    /// <summary>The codes of the tables from 231 on. Those that compare stand between their operands: v20 >= 30.</summary>
    static readonly string[] conditions =
        ["inside", "show", "item", "now v", "now f", "parameters", "touched", "touched-by", "item-held",
         "f !=", "f =", "f <", "f >", "f <=", "f >=", "v !=", "v =", "v <", "v >", "v <=", "v >=", "all-off", "all-on"];
    const int FirstCondition = TableCode.InArea;

    /// <summary>
    /// The codes of a text and how they are listed; * stands for the same letters on both sides, ? for one of them.
    /// The first that fits counts. Pages that end in anything but a key (\K) say so.
    /// </summary>
    static readonly (string Code, string Words)[] wordsOfCodes =
    [
        (@"\E", "{end}"), (@"\U", "{choose}"), (@"\B", "{key, portraits stay}"), (@"\N", "{key, walks go on}"), (@"\W", "{key only}"),
        (@"\R", "{shuffled}"), (@"\T???", "{hurried ???}"), (@"\M?", "{answers ?}"),
        (@"\C?", "{back is ?}"), (@"\P%G0%", "‹"), (@"\P", "›"), (@"\G(*)", "{screen *}"),
        ("%C7%%b0%%C0%", "{item}"), ("%W0%", "{count}"), ("%C6%", "«"), ("%C0%", "»"),
        ("%n??A%", "{name ??}"), ("%P??%", "{member ??}"), ("%~000%", "{nothing}"),
        ("%N999%", "{narrator}"), ("%N*%", "{speaker *}"), ("%h300%", "{no portrait}"),
        ("%h200%", "{others stay}"), ("%l???????%", "{place ?, portrait ??, eyes ??, mouth ??}"),
        ("%H(*,*)%", "{v* = *}"), ("%A(*,*)%", "{v* + *}"), ("%F(*,*)%", "{f* = *}"), ("%f(*,*)%", "{f* + *}"),
        ("%i(*)%", "{give *}"), ("%I(*)%", "{take *}"), ("%y(*)%", "{gold *}"),
        ("%j(HEQ=32,1:*)%", "{go *}"), ("%j(*)%", "{if *}"), ("%R(*)%", "{back to *}"), ("%t(*)%", "{travel *}"),
        ("%M0*%", "{music *}"), ("%M1*%", "{sound *}"), ("%M2*%", "{jingle *}"), ("%E(*)%", "{transition *}"), ("%m*%", "{walk *}"),
        ("%T(*)%", "{notice *}"), ("%c(FUKI=*,*,*)%", "{balloon *: *, for *}"), ("%c(*)%", "{do *}"), ("%*%", "{code *}"),
    ];

    static readonly (Regex Code, string Words)[] textCodes = [.. wordsOfCodes.Select(pair => (Pattern(pair.Code), Filled(pair.Words)))];

    /// <summary>A side of the list above as something to look for.</summary>
    static Regex Pattern(string side) => new(Regex.Escape(side).Replace(@"\*", "([^%{}]*?)").Replace(@"\?", "([^%{}])"));

    /// <summary>A side of the list above as something to put in.</summary>
    static string Filled(string side)
    {
        int k = 0;
        return Regex.Replace(side, @"[*?]", _ => $"${{{++k}}}");
    }

    /// <summary>The commands whose operands tell what lies at a label: the operand's place, and what it is.</summary>
    static readonly Dictionary<Command, (int Operand, string Kind)> speakOf = new()
    {
        [Command.message] = (0, "texts"), [Command.on_goto] = (0, "places"), [Command.gosub_table] = (0, "places"), [Command.table_get] = (1, "places"),
        [Command.move_chars] = (0, "bytes"), [Command.make_check] = (0, "events"), [Command.make_chars] = (0, "people"),
        [Command.@goto] = (0, "commands"), [Command.gosub] = (0, "commands"), [Command.if_eq] = (2, "commands"), [Command.if_ne] = (2, "commands"),
        [Command.if_lt] = (2, "commands"), [Command.if_gt] = (2, "commands"), [Command.if_le] = (2, "commands"), [Command.if_ge] = (2, "commands"),
        [Command.if_flag] = (2, "commands"), [Command.if_var] = (3, "commands"),
    };

    /// <summary>The builder's command "list": names of compiled scripts in the folder of built files, such as mstr_020.</summary>
    public static int Run(string data, string[] names)
    {
        foreach (string name in names.DefaultIfEmpty("without a name"))
        {
            string file = Path.Combine(data, Path.ChangeExtension(name, ".bin"));
            if (!name.Contains("mstr_") || !File.Exists(file))
            {
                Console.Error.WriteLine($"there is no compiled script {name}; the scenes of map 19 are mstr_020 and, in English, emstr_020");
                return 1;
            }
            Console.WriteLine(Of(File.ReadAllBytes(file)));
        }
        return 0;
    }

    public static string Of(byte[] data)
    {
        var labels = new List<(int Number, int At)>();
        for (int at = 0; at + 3 < data.Length; at++)
            if (data[at] == Output.MarkerFirst && data[at + 1] == Output.MarkerSecond) labels.Add((data[at + 2], at + 3));
        Dictionary<int, string> kinds = Kinds(data, labels);

        var lines = new List<string>();
        for (int k = 0; k < labels.Count; k++)
        {
            var (number, at) = labels[k];
            byte[] part = data[at..(k + 1 < labels.Count ? labels[k + 1].At - 3 : data.Length)];
            string kind = kinds.GetValueOrDefault(number, "commands");
            lines.Add($"label {number}: {kind}");
            lines.AddRange(kind switch
            {
                "commands" => CommandLines(part),
                "people" or "events" => Table(part, kind == "people"),
                "texts" => Texts(part),
                _ => [.. part.Length > 0 ? [$"  {string.Join(' ', part)}"] : Array.Empty<string>()],
            });
            lines.Add("");
        }
        return string.Join('\n', lines);
    }

    /// <summary>What lies at each label, from how commands speak of it.</summary>
    static Dictionary<int, string> Kinds(byte[] data, List<(int Number, int At)> labels)
    {
        var kinds = new Dictionary<int, string>
        {
            [Labels.People] = "people", [Labels.Events] = "events", [Labels.Texts] = "texts", [Labels.Presence] = "commands", [Labels.Plates] = "plates",
        };
        foreach (var (number, start) in labels)
        {
            if (kinds.GetValueOrDefault(number, "commands") != "commands") continue;
            for (int at = start; at < data.Length && data[at] < Commands.Count;)
            {
                var (name, count) = ((Command)data[at], Commands.Operands[data[at++]]);
                for (int k = 0; k < count && at + 1 < data.Length; k++, at += 2)
                    if (data[at] == Output.MarkerSecond && name != Command.let_addr)
                        kinds.TryAdd(data[at + 1], speakOf.TryGetValue(name, out var place) && place.Operand == k ? place.Kind : "cell");
            }
        }
        return kinds;
    }

    static IEnumerable<string> CommandLines(byte[] data)
    {
        for (int at = 0; at < data.Length;)
        {
            int opcode = data[at++];
            if (opcode >= Commands.Count)
            {
                yield return $"  nothing {opcode}";
                continue;
            }
            var (name, count) = ((Command)opcode, Commands.Operands[opcode]);
            var operands = new List<string>();
            for (int k = 0; k < count && at + 1 < data.Length; k++, at += 2)
                operands.Add(data[at] == Output.MarkerSecond ? $"<{data[at + 1]}>" : $"{data[at] + 256 * data[at + 1]}");
            yield return $"  {name,-16}{string.Join(", ", operands)}".TrimEnd();
        }
    }

    /// <summary>The entries of a table: their bytes by name, then what is tested and done.</summary>
    static IEnumerable<string> Table(byte[] data, bool people)
    {
        int slot = 0;
        for (int at = 0; at < data.Length && data[at] != TableCode.End;)
        {
            bool way = data[at] == TableCode.NextIsWay;
            string[] fields = !people ? eventFields : way ? wayFields : personFields;
            string line = way ? "  way:" : people ? $"  slot {slot++}:" : "  event:";
            for (int k = 1; k < fields.Length && at + k < data.Length; k++)
                if (data[at + k] is not 0 and var value) line += fields[k] == "type" ? $" type {value >> 4}.{value & 15}" : $" {fields[k]} {value}";
            for (at += fields.Length; at < data.Length && data[at] is not (TableCode.NextIsWay or TableCode.End or TableCode.Next);)
            {
                string[] code = data[at] >= FirstCondition ? conditions[data[at++] - FirstCondition].Split(' ') : ["?"];
                int start = at;
                while (at < data.Length && data[at] < TableCode.NextIsWay) at++;
                byte[] operands = data[start..at];
                line += code.Length > 1 && code[0].Length == 1 && operands.Length == 2
                    ? $", {code[0]}{operands[0]} {code[1]} {operands[1]}" : $", {string.Join(' ', code)} {string.Join(' ', operands)}";
            }
            yield return line;
        }
    }

    /// <summary>Marks stand alone; a page is indented, its further lines more so.</summary>
    static IEnumerable<string> Texts(byte[] data)
    {
        string text = Regex.Replace(Lettering.CodePage.GetString(data), @"\\(\d+)\0", "\n$1:\n  ").Replace(@"\K", "\n  ").Replace("\0", "\n    ");
        foreach (var (code, words) in textCodes) text = code.Replace(text, words);
        text = text.Replace("{end}", "{end}\n  ").Replace("{choose}", "{choose}\n  ");
        return text.Split('\n').Select((line, k) => k == 0 ? "  " + line : line).Where(line => !string.IsNullOrWhiteSpace(line));
    }
}
