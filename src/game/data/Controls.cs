// Keys and buttons of the gamepad, from keys.txt: what each of them does, and how the player is told.
using System.Globalization;
using Tollmire.Host;
using Tollmire.Input;

namespace Tollmire.Data;

/// <summary>What the player does, and with what.</summary>
public sealed record ControlLine(Text Does, Text Keys, Text Buttons);

/// <summary>
/// It is read at every start. Queries and regular expressions would have to be compiled first,
/// which takes longer than all the rest: so there are plain loops.
/// </summary>
public sealed class ControlTable
{
    static readonly Words controls = new(typeof(Control)), keys = new(typeof(Key)), buttons = new(typeof(PadButton));

    readonly string[][] keysOf = new string[controls.All.Count()][], buttonsOf = new string[controls.All.Count()][];
    readonly Dictionary<string, TableText.Row> names = [];

    /// <summary>Keys and buttons by <see cref="Control"/>.</summary>
    public readonly Key[][] Keys;
    public readonly PadButton[][] Buttons;

    /// <summary>What Help and README.md list.</summary>
    public readonly List<ControlLine> Lines = [];

    public ControlTable(List<TableText.Row> rows)
    {
        Array.Fill(keysOf, []);
        Array.Fill(buttonsOf, []);
        Keys = new Key[keysOf.Length][];
        Buttons = new PadButton[keysOf.Length][];
        Array.Fill(Keys, []);
        Array.Fill(Buttons, []);
        foreach (TableText.Row row in rows)
            if (row.Section == "controls")
            {
                int control = row.Word(row.Cell("control"), controls);
                (keysOf[control], buttonsOf[control]) = (Many(row, "keys"), Many(row, "gamepad"));
                Keys[control] = new Key[keysOf[control].Length];
                Buttons[control] = new PadButton[buttonsOf[control].Length];
                for (int i = 0; i < keysOf[control].Length; i++) Keys[control][i] = (Key)row.Word(keysOf[control][i], keys);
                for (int i = 0; i < buttonsOf[control].Length; i++) Buttons[control][i] = (PadButton)row.Word(buttonsOf[control][i], buttons);
            }
            else if (row.Section == "names") names[row.Cell("of").ToString()] = row;
            else
            {
                List<string> withKeys = [], withButtons = [];
                foreach (string word in Many(row, "controls"))
                {
                    int control = row.Word(word, controls);
                    withKeys.AddRange(keysOf[control]);
                    withButtons.AddRange(buttonsOf[control]);
                }
                Lines.Add(new(row.Both(1, 2), NameOf([.. withKeys], ""), NameOf([.. withButtons], "pad ")));
            }
    }

    static string[] Many(TableText.Row row, string column) =>
        row.Cell(column).ToString().Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Some have a name together; else each has its own.</summary>
    Text NameOf(string[] words, string device)
    {
        if (words.Length == 0) return new("", "");
        if (names.TryGetValue(device + string.Join(", ", words), out TableText.Row? row)) return row.Both(1, 2);
        if (words.Length == 1) return new(CultureInfo.InvariantCulture.TextInfo.ToTitleCase(words[0].Replace('-', ' ')));
        Text first = NameOf(words[..^1], device), last = NameOf(words[^1..], device);
        return new($"{first.Ja}、{last.Ja}", $"{first.En.Replace(" or ", ", ")} or {last.En}");
    }

    string KeyOf(Control control) => NameOf(keysOf[(int)control][..1], "").En;

    public Text Named(Text button, Control control) => new($"{button.Ja} [{KeyOf(control)}]", $"{button.En} [{KeyOf(control)}]");

    /// <summary>A text of a table, in which {map} stands for the key of the map.</summary>
    public string Fill(TableText.Row row, string text)
    {
        for (int from = text.IndexOf('{'); from >= 0; from = text.IndexOf('{', from + 1))
            if (text.IndexOf('}', from) is > 0 and var to && char.IsAsciiLetterLower(text[from + 1]))
                text = $"{text[..from]}{KeyOf((Control)row.Word(text.AsSpan(from + 1, to - from - 1), controls))}{text[(to + 1)..]}";
        return text;
    }

    /// <summary>A line of the manual. Where {keys} stands alone, the whole list comes in its place.</summary>
    public IEnumerable<string> Told(TableText.Row row, bool japanese)
    {
        const int KeysAt = -70, ButtonsAt = 160;
        if (row.Text(0) != "{keys}") return [Fill(row, row.Text(0))];
        return [Row("$-256$@3", new("", ""), new("キーボード", "Keyboard"), new("ゲームパッド", "Gamepad")),
            .. Lines.Select(line => Row("$-256$", line.Does, line.Keys, line.Buttons))];

        string Row(string marks, params ReadOnlySpan<Text> cells) => $"{marks} {In(cells[0])}${KeysAt}${In(cells[1])}${ButtonsAt}${In(cells[2])}";
        string In(Text text) => japanese ? text.Ja : text.En;
    }
}
