/*
 * Holds the rules for the text tables, one entry of Files for each table, found by its file name.
 * A rule receives a TableCheck, walks through its rows, hands each text with its limit to
 * check.Japanese or check.English, and states what else must be true through check.That. The rules
 * keep no state between calls. Boxes also reads a second table, monsters.txt, and SavedGame
 * compares its rows with the sizes and statistics that the game itself declares.
 */
using System.Text.RegularExpressions;
using Tollmire.Data;
using Tollmire.Host;
using Tollmire.Party;

namespace Tollmire.Content.Tables;

/// <summary>What the texts of the game must keep so that they fit their screens and say the same in both languages.</summary>
public static partial class TableRules
{
    /// <summary>
    /// Added delegates run in the order written, Skills before SkillNumbers; the cast gives the
    /// compiler a delegate type to add. A rule that needs a typeface is wrapped in a lambda.
    /// </summary>
    public static readonly Dictionary<string, Action<TableCheck>> Files = new()
    {
        ["party.txt"] = Party,
        ["people.txt"] = People,
        ["places.txt"] = Places,
        ["items.txt"] = Items,
        ["skills.txt"] = (Action<TableCheck>)Skills + SkillNumbers,
        ["monsters.txt"] = (Action<TableCheck>)Monsters + MonsterNumbers,
        ["boxes.txt"] = Boxes,
        ["monster_groups.txt"] = MonsterGroups,
        ["areas.txt"] = Areas,
        ["monster_book.txt"] = MonsterBook,
        ["events.txt"] = Events,
        ["quests.txt"] = Quests,
        ["options.txt"] = Options,
        ["keys.txt"] = Keys,
        ["prompts.txt"] = Prompts,
        ["arena.txt"] = Arena,
        ["notice.txt"] = Pairs,
        ["lottery.txt"] = Pairs,
        ["jobs.txt"] = Jobs,
        ["team_effects.txt"] = TeamEffects,
        ["opening.txt"] = Opening,
        ["help_ja.txt"] = check => Help(check, Typeface.Japanese, 20),
        ["help_en.txt"] = check => Help(check, Typeface.English, 16),
        ["saved.txt"] = SavedGame,
        ["staff_ja.txt"] = check => Staff(check, Typeface.Japanese),
        ["staff_en.txt"] = check => Staff(check, Typeface.English),
    };

    const int Characters = 26;

    static void Party(TableCheck check)
    {
        TableText.Row[] characters = [.. check.Rows.Where(row => row.Section == "characters")], animals = [.. check.Rows.Except(characters)];
        check.That(characters.Length == Characters && animals.Length == 6, check.Rows[0], "somebody is missing");
        foreach (TableText.Row row in characters[..^1]) // the last one is nobody
        {
            check.Japanese(row, 1, 5);
            check.English(row, 2, 10);
            // The "and" binds tighter than the "or": a letter passes from ァ to ヴ, or as the long
            // mark ー. Hiragana, spaces and hyphens fail.
            check.That(row.Text(1).All(letter => letter is >= 'ァ' and <= 'ヴ' or 'ー') && row.Text(2).All(char.IsAsciiLetter),
                row, "the name input has no such letters");
            check.Japanese(row, 3, 26);
            check.English(row, 4, 56);
        }
        foreach (TableText.Row row in animals)
            for (int slot = 1; slot <= 4; slot++)
            {
                check.Japanese(row, slot, 26);
                check.English(row, slot + 4, 56);
            }
    }

    static void People(TableCheck check)
    {
        const int FirstSpare = 105;
        check.Numbered(Characters);
        foreach (TableText.Row row in check.Rows)
        {
            int who = row.Int(0);
            check.Japanese(row, 1, 9);
            check.English(row, 2, 22);
            bool named = row.Text(1) != "";
            // Both languages name somebody or neither does, and neither is allowed from 105 on: an
            // empty row 104 fails, an empty row 105 passes, and one name without the other fails
            // anywhere.
            check.That(named == (row.Text(2) != "") && (named || who >= FirstSpare), row, "a name is missing: only spare places have none in either language");
        }
    }

    static void Places(TableCheck check)
    {
        check.Numbered();
        foreach (TableText.Row row in check.Rows)
        {
            int place = row.Int(0);
            check.Japanese(row, 1, 10);
            check.English(row, 2, 22);
            // The first == gives a bool that the second compares with the range: place 35 must be
            // empty, place 41 must not.
            check.That(row.Text(1) == "" == (place is >= 30 and <= 40), row, "places 30 to 40 have no name, all others do");
        }
    }

    const int HighestPrice = 999_999;

    static void Items(TableCheck check)
    {
        foreach (TableText.Row row in check.Rows)
        {
            // The four description cells are counted from the end of the row, Japanese pair first,
            // so the columns before them may differ between sections.
            int item = row.Int(0), texts = row.Count - 4;
            check.That(!row.Cell("price").StartsWith('-'), row, "a price below 0; what has none cannot be sold");
            // Only a cell that reads as a number is limited; other text passes. At 999,999 apiece,
            // 99 cost 98,999,901.
            check.That(!int.TryParse(row.Cell("price"), out int price) || price <= HighestPrice,
                row, $"a price above {HighestPrice}: nobody could pay for 99 of them");
            // The section is tested first, so "much" is asked for only in rows of "things". Split
            // gives ranges that are cut from the same cell: "-5/10" is read as -5, which fails,
            // and 10, which passes.
            if (row.Section == "things" && !row.Empty("much"))
                foreach (Range part in row.Cell("much").Split('/'))
                    check.That(!int.TryParse(row.Cell("much")[part], out int much) || much >= 0, row, $"\"much\" is {much}: it would take instead of giving");
            check.Japanese(row, row["Japanese"], item is >= 325 and <= 330 ? 11 : 8);
            check.English(row, row["English"], 21);
            check.That(row.Text(row["Japanese"]) != "", row, "the item has no name");
            for (int line = 0; line < 2; line++)
            {
                check.Japanese(row, texts + line, 26);
                check.English(row, texts + 2 + line, 65);
            }
            bool showsStrength = row.Section == "equipment" && row.Cell("what") is not ("accessory" or "pair");
            // Only the second line of each language is held to this narrower limit, 10.5 instead
            // of 26 and 20 instead of 65, and only for equipment other than accessories and pairs.
            check.That(!showsStrength || Typeface.Japanese.Width(row.Text(texts + 1)) <= 10.5f && Typeface.English.Width(row.Text(texts + 3)) <= 20, row,
                "the second line reaches the figure for attack or defense beside it");
            check.That(row.Text(texts) != "" && row.Text(texts + 2) != "", row, "the first line of the description is empty");
            check.That(!row.Text(texts).Contains("%P") && !row.Text(texts + 2).Contains("%P"), row, "%P would become a name");
        }
    }

    static void Monsters(TableCheck check)
    {
        foreach (TableText.Row row in check.Rows)
        {
            check.Japanese(row, row["Japanese"], row.Int(0) < 30 ? 10 : 9); // room for what the mighty ones put before their name
            check.English(row, row["English"], 20);
            check.That(row.Text(row["Japanese"]) != "", row, "the monster has no name");
        }
    }

    static void Boxes(TableCheck check)
    {
        // The marks are split before they are compared, so "box" must be a whole entry of the list
        // and not a part of a longer word.
        string[] boxes = [.. TableText.Parse("monsters.txt", check.Others["monsters.txt"])
            .Where(row => row.Cell("marks").ToString().Split(", ").Contains("box"))
            .Select(row => row.Cell("name").ToString())];
        foreach (TableText.Row row in check.Rows)
        {
            check.Japanese(row, 1, 9);
            check.English(row, 2, 20);
            check.That(boxes.Contains(row.Cell(0).ToString()), row, $"{row.Cell(0)} is no box");
        }
        // The loop has tested that every row names a box, so fewer rows than boxes means that one
        // was left out.
        check.That(check.Rows.Count == boxes.Length, check.Rows[0], "a box of monsters.txt has no name here");
    }

    static void MonsterBook(TableCheck check)
    {
        var pictures = new HashSet<int>();
        foreach (TableText.Row row in check.Rows)
        {
            bool heads = row.Section == "kinds";
            check.Japanese(row, 1, heads ? 12 : 27);
            check.English(row, 2, heads ? 24 : 54);
            check.That(row.Text(1) != "", row, "the line says nothing");
            if (heads) check.That(pictures.Add(row.Int(0)), row, $"picture {row.Int(0)} has a chapter already");
        }
    }

    static void TeamEffects(TableCheck check)
    {
        check.Numbered();
        foreach (TableText.Row row in check.Rows)
        {
            int effect = row.Int(0);
            check.Japanese(row, 2, 8);
            check.English(row, 3, 18);
            check.Japanese(row, 4, 23);
            check.English(row, 5, 56);
            int[] jobs = [.. row.Cell(1).ToString().Split(' ').Select(int.Parse)];
            // Effects 0 to 49 take three jobs and those from 50 on take two, each numbered 0 to
            // 14.
            check.That(jobs.Length == (effect < 50 ? 3 : 2) && jobs.All(job => job is >= 0 and < 15), row, "these jobs make no team");
            // Shares sorts its numbers, so the languages may name them in a different order: 10
            // and 25 match 25 and 10.
            check.That(Shares(row.Text(4)).SequenceEqual(Shares(row.Text(5))), row, "the languages promise different shares");
        }
    }

    /// <summary>The shares of a hundred that a text names, however wide its digits are.</summary>
    static IEnumerable<int> Shares(string line) => Percent().Matches(line).Select(match =>
        match.Groups[1].Value.Aggregate(0, (number, digit) => number * 10 + (int)char.GetNumericValue(digit))).Order();

    /// <summary>
    /// In .NET \d also matches full-width digits, and GetNumericValue reads both kinds: ２５％ becomes
    /// 2, then 2 * 10 + 5 = 25. The percent sign must be the full-width one.
    /// </summary>
    [GeneratedRegex(@"(\d+)％")]
    private static partial Regex Percent();

    static void Opening(TableCheck check)
    {
        check.Numbered();
        foreach (TableText.Row row in check.Rows)
        {
            int line = row.Int(0);
            check.Japanese(row, 1, 24);
            check.English(row, 2, 62);
            bool gap = line is 0 or 4 or 7 or 10 or 13 or 16 or 18;
            check.That(row.Text(1) == "" == gap && row.Text(2) == "" == (gap || line == 17), row, "the paragraphs have other lines");
        }
    }

    /// <summary>No place of the saved game belongs to two, unless one is named as a part of the other: "in monster-seen: ...".</summary>
    static void SavedGame(TableCheck check)
    {
        foreach (var section in check.Rows.GroupBy(row => row.Section))
        {
            // Flags and variables are numbered separately, so each section starts again at 0. The
            // end is the first place behind the last row that is not part of another.
            int size = section.Key == "flags" ? Tollmire.SavedGame.FlagCount : Tollmire.SavedGame.VariableCount, end = 0;
            TableText.Row? last = null;
            foreach (TableText.Row row in section)
            {
                int place = row.Int("no"), behind = place + row.Int("many");
                check.That(behind <= size, row, $"the saved game has places up to {size - 1}");
                // An overlap is allowed only for a part that lies wholly inside its owner and says
                // so. With an owner at 10 to 14, end is 15: a part at 12 with 2 places ends at 14
                // and fits, one at 14 with 3 ends at 17 and fails.
                if (last != null && place < end)
                {
                    bool inOrder = place >= last.Int("no");
                    check.That(inOrder, row, "the lines are out of order");
                    check.That(!inOrder || behind <= end && row.Cell("what it holds").StartsWith($"in {last.Cell("name")}:"),
                        row, $"{place} belongs to {last.Cell("name")} already");
                    // The owner stays in last and end, so that several parts in a row are all
                    // measured against it and not against each other.
                    continue;
                }
                (last, end) = (row, behind);
            }
        }
        foreach (Statistic counted in Statistic.All)
        {
            // Takes the last listed row that begins at or before the counted place, which relies
            // on the order tested above. A row at 38 with 4 places covers 40 but fails for it,
            // since a statistic needs a row that begins exactly there.
            TableText.Row row = check.Rows.Last(row => row.Section == "variables" && row.Int("no") <= counted.Place);
            check.That(row.Int("no") == counted.Place && row.Int("many") == (counted.Wide ? 2 : 1), row,
                $"something is counted at {counted.Place}, which needs {(counted.Wide ? "two places" : "one place")} of its own");
        }
    }

    static void Staff(TableCheck check, Typeface face)
    {
        foreach (TableText.Row row in check.Rows)
        {
            int color = row.Int(0);
            check.That(color is 0 or 4 or 9, row, $"color {color} belongs to no kind of row");
            foreach (string text in Enumerable.Range(1, row.Count - 1).Select(row.Text))
            {
                check.That(color == 0 == (text == "　"), row, "a blank row holds one full-width space, and no other row does");
                // At 24 pixels a letter, 720 leaves room for a width of 30.
                check.That(face.Width(text) * 24 <= 720, row, $"\"{text}\" is wider than the screen");
            }
        }
        check.That(check.Rows[^1].Int(0) == 0, check.Rows[^1], "the roll ends with blank rows");
    }
}
