using System.Text.RegularExpressions;
using Tollmire.Data;
using Tollmire.Host;
using Tollmire.Host.Headless;

namespace Tollmire.Content;

/// <summary>
/// The builder's command "read": texts of the game side by side in both languages. "read items" shows all of them,
/// "read items 2 potion" number 2 and all that have this word in them, or in the name by which tables and scenes call them.
/// </summary>
public static partial class Reading
{
    /// <summary>What can be read: how many there are, the lines of each in both languages, and their names, if they have any.</summary>
    record Kind(int Count, Func<int, Both<string[]>> Lines, RowNames? Names = null);

    public static int Run(string built, string what, string[] wanted)
    {
        using var host = new HeadlessHost(built, null);
        GameData data = new gameSystem(host).data;
        var kinds = new Dictionary<string, Kind>
        {
            ["prompts"] = new(data.menu_sel_ans_str_tbl.Length, n =>
                InBoth([.. data.menu_sel_str_tbl[n] ?? [], .. data.menu_sel_ans_str_tbl[n].Select(answer => new Text($"[{answer.Ja}]", $"[{answer.En}]"))])),
            ["items"] = new(data.item_nam_tbl.Length, n => InBoth([data.item_nam_tbl[n], .. data.item_setumei_tbl[(2 * n)..(2 * n + 2)]]), data.Items),
            ["skills"] = new(data.skill_data_tbl.Length, n => InBoth([data.skill_name_tbl[n], .. Described(data.skill_setumei_tbl, n)]), data.Skills),
            ["quests"] = new(data.quest_name_tbl.Length, n => InBoth([data.quest_name_tbl[n], .. data.quest_setumei_tbl[n]])),
            ["help"] = new(data.help.Length, n => new(
                [data.help_head[n].Ja, .. data.help[n].Ja.Select(Plain)],
                [data.help_head[n].En, .. data.help[n].En.Select(Plain)])),
        };
        if (!kinds.TryGetValue(what, out Kind? kind))
        {
            Console.Error.WriteLine($"{what} cannot be read; there are {string.Join(", ", kinds.Keys)}");
            return 1;
        }

        int shown = 0;
        for (int n = 0; n < kind.Count; n++)
        {
            var (japanese, english) = kind.Lines(n);
            string name = kind.Names?.NameOf(n) ?? "";
            if (wanted.Length > 0 && !wanted.Any(word => int.TryParse(word, out int number) ? number == n
                    : japanese.Concat(english).Append(name).Any(line => line.Contains(word, StringComparison.OrdinalIgnoreCase)))) continue;
            if (shown++ > 0) Console.WriteLine();
            Show($"{n}", name, japanese, english);
        }
        return shown > 0 ? 0 : 1;
    }

    /// <summary>A line of the help without what lays it out: pictures, left edge, color, middle. Its columns stay apart.</summary>
    static string Plain(string line) => Layout().Replace(line, mark => mark.Index == 0 ? "" : "  ");

    [GeneratedRegex(@"^(?:#\d{3})*(?:\$-?\d+\$)?(?:@\d)?\*?|\$-?\d+\$")] private static partial Regex Layout();

    static Both<string[]> InBoth(Text[] lines) => new([.. lines.Select(line => line.Ja)], [.. lines.Select(line => line.En)]);

    /// <summary>Skills of monsters explain nothing.</summary>
    static Text[] Described(Text[] lines, int skill) => skill < GameData.FirstMonsterSkill ? lines[(2 * skill)..(2 * skill + 2)] : [];

    static void Show(string number, string name, string[] japanese, string[] english)
    {
        if (name != "")
        {
            Console.WriteLine($"{number,4}  {name}");
            number = "";
        }
        int width = japanese.Max(Columns);
        for (int i = 0; i < Math.Max(japanese.Length, english.Length); i++)
        {
            string left = i < japanese.Length ? japanese[i] : "", right = i < english.Length ? english[i] : "";
            if (left.Trim() == "" && right.Trim() == "") continue;
            Console.WriteLine($"{number,4}  {left}{new string(' ', width - Columns(left))}  {right}".TrimEnd());
            number = "";
        }
    }

    /// <summary>Width in half-width letters.</summary>
    static int Columns(string line) => line.Sum(letter => Typeface.IsWide(letter) ? 2 : 1);
}
