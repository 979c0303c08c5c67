/*
 * Checks skills.txt row by row: the widths of names and descriptions, signs that a description
 * must not hold, and the strength at its end. Skills hands each row with a description to Grade,
 * which compares the languages and gives back one letter, or an empty text. These letters are kept
 * by skill name, and rows of the section "animals" are held against the skill they name; that
 * skill must therefore stand earlier in the table.
 */
using System.Text.RegularExpressions;
using Tollmire.Data;
using Tollmire.Host;

namespace Tollmire.Content.Tables;

/// <summary>Skills: names, descriptions, and the grade of strength that both languages give.</summary>
public static partial class TableRules
{
    // the Japanese grade stands in the last 7 letters of the second line, after exactly 20
    [GeneratedRegex("^(?<text>.*)(?:いりょく　(?<power>微小|小　|中　|大　|特大|極大|絶大)|　　回復　(?<heal>小　|中　|大　|特大))$")]
    private static partial Regex JapaneseGrade();

    [GeneratedRegex("(?:^| )Strength: (?<grade>[A-Z])$")]
    private static partial Regex EnglishGrade();

    static readonly Dictionary<string, string> grades = new()
    {
        ["微小"] = "F", ["小　"] = "E", ["中　"] = "D", ["大　"] = "C", ["特大"] = "B", ["極大"] = "A", ["絶大"] = "X",
    };

    static void Skills(TableCheck check)
    {
        // Strengths met so far, by skill name. It hides the field of the same name, which Grade
        // reads.
        var grades = new Dictionary<string, string>();
        foreach (TableText.Row row in check.Rows)
        {
            bool animal = row.Section == "animals", monster = !animal && row.Int(0) >= GameData.FirstMonsterSkill;
            int japanese = row["Japanese"], english = row["English"];
            check.Japanese(row, japanese, monster ? 9 : 8);
            check.English(row, english, monster ? 30 : 20);
            check.That(row.Text(japanese) != "", row, "the skill has no name");
            if (monster) continue;

            // Four cells follow one another: two Japanese lines, then two English ones. The
            // strength stands in the second of each pair.
            int at = row["description"];
            for (int line = 0; line < 2; line++)
            {
                check.Japanese(row, at + line, 27);
                check.English(row, at + 2 + line, 66);
            }
            check.That(row.Text(at) != "" && row.Text(at + 2) != "", row, "the first line of the description is empty");
            for (int line = 0; line < 4; line++)
                check.That(row.Text(at + line).IndexOfAny(['%', '#', '*']) < 0, row, "a %, # or * would begin a number");

            string grade = Grade(check, row, at), name = row.Cell(animal ? "skill" : "name").ToString();
            if (!animal) grades[name] = grade;
            else check.That(grades.TryGetValue(name, out string? meant) && grade == meant, row, "the skill that it stands for has another strength");
        }
    }

    static string Grade(TableCheck check, TableText.Row row, int at)
    {
        Match japanese = JapaneseGrade().Match(row.Text(at + 1)), english = EnglishGrade().Match(row.Text(at + 3));
        check.That(japanese.Success == english.Success, row, "only one language gives the strength");
        if (!japanese.Success) return "";
        check.That(Typeface.Japanese.Width(japanese.Groups["text"].Value) == 20, row, "the strength does not stand after 20 letters");
        string grade = grades[japanese.Groups["power"].Value + japanese.Groups["heal"].Value];
        check.That(english.Groups["grade"].Value == grade, row, "the languages give different strengths");
        return grade;
    }
}
