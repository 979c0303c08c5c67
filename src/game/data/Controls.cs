// Keys and buttons of the gamepad, from keys.txt: what each of them does, and how the player is told.
using System.Globalization;
using System.Text.RegularExpressions;
using Tollmire.Host;
using Tollmire.Input;

namespace Tollmire.Data;

/// <summary>What the player does, and with what.</summary>
public sealed record ControlLine(Text Does, Text Keys, Text Buttons);

public sealed partial class ControlTable
{
    static readonly Words controls = new(typeof(Control)), keys = new(typeof(Key)), buttons = new(typeof(PadButton));

    readonly string[][] keysOf = new string[controls.All.Count()][], buttonsOf = new string[controls.All.Count()][];
    readonly Dictionary<string, Text> names = [];

    /// <summary>Keys and buttons by <see cref="Control"/>.</summary>
    public readonly Key[][] Keys;
    public readonly PadButton[][] Buttons;

    /// <summary>What Help and README.md list.</summary>
    public readonly List<ControlLine> Lines = [];

    public ControlTable(List<TableText.Row> rows)
    {
        Array.Fill(keysOf, []);
        Array.Fill(buttonsOf, []);
        Keys = Array.ConvertAll(keysOf, _ => Array.Empty<Key>());
        Buttons = Array.ConvertAll(buttonsOf, _ => Array.Empty<PadButton>());
        foreach (TableText.Row row in rows)
            if (row.Section == "controls")
            {
                int control = row.Word(row.Cell("control"), controls);
                (keysOf[control], buttonsOf[control]) = (Many(row, "keys"), Many(row, "gamepad"));
                Keys[control] = Array.ConvertAll(keysOf[control], key => (Key)row.Word(key, keys));
                Buttons[control] = Array.ConvertAll(buttonsOf[control], button => (PadButton)row.Word(button, buttons));
            }
            else if (row.Section == "names") names[row.Cell("of").ToString()] = row.Both(1, 2);
            else
            {
                int[] with = Array.ConvertAll(Many(row, "controls"), control => row.Word(control, controls));
                Lines.Add(new(row.Both(1, 2), NameOf([.. with.SelectMany(control => keysOf[control])], ""), NameOf([.. with.SelectMany(control => buttonsOf[control])], "pad ")));
            }
    }

    static string[] Many(TableText.Row row, string column) =>
        row.Cell(column).ToString().Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Some have a name together; else each has its own.</summary>
    Text NameOf(string[] words, string device)
    {
        if (words.Length == 0) return new("", "");
        if (names.TryGetValue(device + string.Join(", ", words), out Text name)) return name;
        if (words.Length == 1) return new(CultureInfo.InvariantCulture.TextInfo.ToTitleCase(words[0].Replace('-', ' ')));
        Text first = NameOf(words[..^1], device), last = NameOf(words[^1..], device);
        return new($"{first.Ja}、{last.Ja}", $"{first.En.Replace(" or ", ", ")} or {last.En}");
    }

    string KeyOf(Control control) => NameOf(keysOf[(int)control][..1], "").En;

    public Text Named(Text button, Control control) => new($"{button.Ja} [{KeyOf(control)}]", $"{button.En} [{KeyOf(control)}]");

    /// <summary>A text of a table, in which {map} stands for the key of the map.</summary>
    public string Fill(TableText.Row row, string text) => Named().Replace(text, name => KeyOf((Control)row.Word(name.Groups[1].Value, controls)));

    [GeneratedRegex(@"\{([a-z-]+)\}")] private static partial Regex Named();

    /// <summary>A line of the manual. Where {keys} stands alone, the whole list comes in its place.</summary>
    public IEnumerable<string> Told(TableText.Row row, bool japanese)
    {
        const int KeysAt = -70, ButtonsAt = 160;
        if (row.Text(0) != "{keys}") return [Fill(row, row.Text(0))];
        return [Row("$-256$@3", new("", ""), new("キーボード", "Keyboard"), new("ゲームパッド", "Gamepad")), .. Lines.Select(line => Row("$-256$", line.Does, line.Keys, line.Buttons))];

        string Row(string marks, params ReadOnlySpan<Text> cells) => $"{marks} {In(cells[0])}${KeysAt}${In(cells[1])}${ButtonsAt}${In(cells[2])}";
        string In(Text text) => japanese ? text.Ja : text.En;
    }
}
