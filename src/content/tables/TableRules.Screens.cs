/*
 * Checks the texts and numbers of quests, options, keys, prompts, arena, jobs and pairs. Most of
 * the work is measuring: TableCheck.Japanese takes a width in letters, TableCheck.English a count
 * of characters, and both take columns by number, so moving a column in a table means changing the
 * numbers here. The other rules compare rows with each other, with other tables or with constants
 * in the code, and collect their faults in the TableCheck.
 */
using System.Text.RegularExpressions;
using Tollmire.Data;

namespace Tollmire.Content.Tables;

/// <summary>Quests, questions, and what jobs, lottery and arena say. Widths are those of their screens.</summary>
public static partial class TableRules
{
    static void Quests(TableCheck check)
    {
        string[][] items = [Column(check, "items.txt", "Japanese"), Column(check, "items.txt", "English")];
        // Keyed by distance from flg_quests, so a key is the quest number whose place that flag
        // would take. The flag named "quests" is left out, as it is the start of the quests
        // themselves.
        var others = TableText.Parse("saved.txt", check.Others["saved.txt"]).Where(row => row.Section == "flags" && row.Cell("name") is not "quests")
            .ToDictionary(row => row.Int("no") - Tollmire.SavedGame.flg_quests, row => row.Cell("name").ToString());
        int chapter = 0;
        foreach (TableText.Row row in check.Rows)
        {
            int quest = row.Int(0);
            bool story = quest < 69;
            check.That(!others.TryGetValue(quest, out string? other), row, $"the saved game has {other} at the place of quest {quest}");
            check.Japanese(row, 1, 20);
            check.English(row, 2, 45);
            int lines = story ? 3 : 6;
            bool hunt = GameData.IsHunt(row);
            // Number and two titles, then the lines in both languages: 3 + 6 + 1 = 10 columns for
            // a story quest, 3 + 12 + 2 = 17 for a hunt, 15 for the others.
            int columns = 3 + 2 * lines + (story ? 1 : hunt ? 2 : 0);
            check.That(row.Count == columns, row, $"{row.Count} columns instead of {columns}");
            check.That(!story || row.Empty(columns - 1) || row.Int(columns - 1) is >= 1 and <= 29, row, "the world has no such place");
            check.That(!hunt || row.Int(GameData.KillsOfHunt) is >= 1 and <= 99, row, "a hunt asks for 1 to 99 monsters");
            // All Japanese lines stand before the English ones. In quests outside the story the
            // first two lines have less room than the other four.
            for (int line = 0; line < lines; line++)
            {
                check.Japanese(row, 3 + line, story ? 30 : line < 2 ? 20 : 36);
                check.English(row, 3 + lines + line, story ? 72 : line < 2 ? 53 : 90);
            }
            check.That(Codes(row, 1, 2 + 2 * lines).All(who => who <= 18), row, "%P names nobody");

            if (story)
            {
                // The chapter is counted up after it is written, so titles run one behind the
                // quest number: quest 1 must begin with "００：" and "00: ". Story quests therefore
                // have to stand in order from 1.
                string count = $"{chapter++:00}", wide = string.Concat(count.Select(digit => (char)(digit - '0' + '０')));
                check.That(quest == chapter && row.Text(1).StartsWith(wide + "：") && row.Text(2).StartsWith(count + ": "), row, $"this is chapter {count}");
                continue;
            }
            // Quests 69 to 81 each have one follower, 6 to 18: quest 70 must have %P07 once in
            // both titles, and its first Japanese line repeats the title. Later quests but 82 have
            // rewards in the last line of each language, columns 8 and 14, which must be spelled
            // as in items.txt.
            if (quest <= 81)
                check.That(Codes(row, 1, 1) is [int who] && who == quest - 63 && Codes(row, 2, 2) is [int same] && same == who && row.Text(3) == row.Text(1),
                    row, "it is about another follower");
            else if (quest != 82) // an old man who has his own words for them
                for (int language = 0; language < 2; language++)
                    foreach (string reward in Rewards(row.Text(8 + 6 * language)))
                        check.That(items[language].Contains(reward), row, $"there is no item \"{reward}\"");
        }
    }

    /// <summary>
    /// Numbers of all %P codes in the columns from first to last, both included, in the order they
    /// stand.
    /// </summary>
    static int[] Codes(TableText.Row row, int first, int last) =>
        [.. Enumerable.Range(first, last - first + 1).SelectMany(column => Name().Matches(row.Text(column))).Select(m => int.Parse(m.Groups[1].Value))];

    static IEnumerable<string> Rewards(string line) => Reward().Matches(line).Select(m => m.Groups[1].Value.TrimEnd('　'));

    [GeneratedRegex(@"%P(\d\d)")] private static partial Regex Name();
    /// <summary>
    /// "Potion ｘ3 &amp; Herb ｘ1" gives Potion and Herb. The sign before the count is the wide ｘ; a
    /// plain x is not found.
    /// </summary>
    [GeneratedRegex(@"(?:^| & | )([^&]+?) ?ｘ\d+")] private static partial Regex Reward();

    /// <summary>The system save has no table of its own: a place belongs to whoever has a name there.</summary>
    static readonly int[] settings = [.. typeof(Setting).GetFields().Select(setting => (int)setting.GetRawConstantValue()!)];

    /// <summary>Where stored settings have the options that were there from the beginning.</summary>
    static readonly int[] firstOptions = [2, 3, 22, 25, 26, 27, 28, 29, 41, 43, 45, 51, 54, 55, 56, 65, Setting.FullScreen];

    static void Options(TableCheck check)
    {
        // The rule for volumes below goes by row number, so the count from 0 must hold.
        check.Numbered();
        const int Volumes = 3;
        var taken = new HashSet<int>();
        foreach (TableText.Row row in check.Rows)
        {
            // Both sides must agree: options 0 to 2 have no names for their values, and from 3 on
            // names are required.
            check.That(row.Text(row["Japanese values"]) == "" == row.Int(0) < Volumes, row,
                $"the first {Volumes} options are volumes, and only they are bars without names");
            // A word known to OptionDeeds is something to do and takes no place in the settings;
            // otherwise the cell is read as a number.
            if (!GameData.OptionDeeds.Find(row.Cell("saved").ToString(), out _))
            {
                int place = row.Int("saved"), named = settings.Count(setting => setting == place);
                check.That(taken.Add(place), row, $"{place} keeps another option already");
                check.That(place > Setting.FullScreen || firstOptions.Contains(place), row,
                    $"{place} belongs to something else: new options take the places behind {Setting.FullScreen}");
                // Rows may stand in any order, but a place behind FullScreen needs some row with
                // the place before it. The first new one thus needs the row of FullScreen itself.
                check.That(place <= Setting.FullScreen || check.Rows.Any(other => other.Cell("saved").SequenceEqual($"{place - 1}")), row,
                    $"{place - 1} is free: new options take one place after another, so that older settings are known to lack them");
                check.That(named == 1, row, named == 0 ? $"{place} has no name in Setting" : $"{place} has two names in Setting: take a free place");
            }
            check.Japanese(row, 1, 13);
            check.English(row, 2, 25);
            // A volume has an empty cell here, which splits into one empty text and passes.
            foreach (string value in row.Text(row["Japanese values"]).Split('/')) check.Japanese(row, value, 13);
            foreach (string value in row.Text(row["English values"]).Split('/')) check.That(value.Length <= 30, row, $"\"{value}\" is wider than its box");
            // Three Japanese lines begin at this column, and the three English ones follow
            // directly.
            int explanation = row["Japanese explanation"];
            for (int line = 0; line < 3; line++)
            {
                check.Japanese(row, explanation + line, 34);
                check.English(row, explanation + 3 + line, 72);
            }
        }
    }

    /// <summary>Nothing is left out in Help, and no key does two things. Buttons may: a gamepad has few of them.</summary>
    static void Keys(TableCheck check)
    {
        TableText.Row[] controls = [.. check.Rows.Where(row => row.Section == "controls")];
        string[] listed = [.. check.Rows.Where(row => row.Section == "list").SelectMany(row => Words(row, "controls"))];
        var taken = new Dictionary<string, string>();
        foreach (TableText.Row row in controls)
        {
            string control = row.Cell("control").ToString();
            check.That(listed.Contains(control), row, $"[list] does not tell what {control} does");
            // TryAdd must come before the message is built: it makes sure that taken[key] exists,
            // even when the key is free.
            foreach (string key in Words(row, "keys")) check.That(taken.TryAdd(key, control), row, $"{key} is the key for {taken[key]} already");
        }
        // The other direction: each name in Input.Control needs a row, except the one in
        // OnCabinetsAlone. A missing control has no row to point at, so the last one is named.
        foreach (string control in new Words(typeof(Input.Control)).All.Except(controls.Select(row => row.Cell("control").ToString())))
            check.That(control == OnCabinetsAlone, controls[^1], $"no line says which key or button {control} has");

        static string[] Words(TableText.Row row, string column) => row.Cell(column).ToString().Split(", ", StringSplitOptions.RemoveEmptyEntries);
    }
    const string OnCabinetsAlone = "first-button";

    static void Prompts(TableCheck check)
    {
        check.Numbered();
        foreach (TableText.Row row in check.Rows)
        {
            // Japanese stands in columns 1 to 5, two lines and three answers, and English five
            // columns further, in 6 to 10.
            for (int line = 1; line <= 2; line++)
            {
                check.That(!row.Empty(line) && !row.Empty(line + 5), row, "both languages ask two lines");
                if (row.Empty(line) || row.Empty(line + 5)) continue;
                check.Japanese(row, line, 29);
                check.English(row, line + 5, 69);
                // The placeholder must be in the same line of both languages, not just somewhere
                // in the question.
                check.That(row.Text(line).Contains("{0}") == row.Text(line + 5).Contains("{0}"), row, "the name is missing in one language");
            }
            for (int answer = 3; answer <= 5; answer++)
            {
                check.That(row.Empty(answer) == row.Empty(answer + 5), row, "one language has more answers");
                if (row.Empty(answer) || row.Empty(answer + 5)) continue;
                check.Japanese(row, answer, 13);
                check.English(row, answer + 5, 31);
            }
            // The first answer is required, the second and third may be empty. The comparison
            // above carries this over to English.
            check.That(!row.Empty(3), row, "there is nothing to answer");
        }
    }

    static void Arena(TableCheck check)
    {
        TableText.Row[] groups = [.. check.Rows.Where(row => row.Section == "groups")];
        foreach (TableText.Row row in groups)
        {
            // Each twelve groups are three ranks of four. Group 17 is compared with 17 / 12 * 12 +
            // 17 % 4 = 13; a group of the first rank meets itself. The index is right only while
            // the groups are numbered by their order from 0.
            TableText.Row first = groups[row.Int(0) / 12 * 12 + row.Int(0) % 4];
            check.That(row.Text(1) == first.Text(1), row, $"the same group is called {first.Text(1)} in the first rank");
        }
        foreach (TableText.Row row in check.Rows)
        {
            check.Japanese(row, 1, 29);
            check.English(row, 2, 69);
        }
    }

    static void Jobs(TableCheck check)
    {
        // Columns 14 and 15 are the Japanese description, 16 and 17 the English one.
        const int description = 14;
        foreach (TableText.Row row in check.Rows.Where(row => row.Section != "heroes"))
        {
            check.Japanese(row, 1, 26);
            check.English(row, 2, 56);
            // The section is tested in the loop's condition, so rows outside "jobs" have only
            // their names measured.
            for (int line = 0; row.Section == "jobs" && line < 2; line++)
            {
                check.Japanese(row, description + line, 26);
                check.English(row, description + 2 + line, 56);
            }
        }
    }

    static void Pairs(TableCheck check)
    {
        foreach (TableText.Row row in check.Rows)
        {
            check.Japanese(row, 1, 29);
            check.English(row, 2, 72);
        }
    }
}
