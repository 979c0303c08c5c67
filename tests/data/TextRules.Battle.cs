/*
 * Checks the numeric columns of the battle texts row by row: skills, monsters, their groups and
 * skill sets, the think kinds and the events of the maps. Each method gets a Check with the parsed
 * rows and hands it a condition, the row and a message. The files refer to each other by number,
 * so MonsterGroups and MonsterSkills also read monsters.txt through Names and Parsed and compare
 * the names written beside the numbers. Limits in one method match row counts in another, such as
 * the 75 think kinds, and have to change together.
 */
using Tollmire.Data;

namespace Tollmire.Tests.Data;

/// <summary>What the numbers of skills and monsters must keep so that the rules of battle can rely on them.</summary>
static partial class TextRules
{
    /// <summary>
    /// The counts are upper bounds that are themselves excluded. Empty marks a free place in a
    /// monster's skill set.
    /// </summary>
    const int SkillCount = 427, FirstMonsterSkill = 322, MonsterCount = 222, Empty = 999;

    // Every effect that the rules of battle know, in the first and in the second place.
    static readonly HashSet<int> firstEffects =
    [
        -1, 0, 1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13, 15, 17, 18, 19, 24, 27, 28, 29, 30, 31, 33, 34, 35, 36, 38, 40, 41, 47, 51, 57, 58, 59, 60, 61,
        64, 67, 68, 71, 74, 75, 80, 83, 87, 92, 95, 101, 105, 106, 108, 110, 141, 142, 153, 156, 158, 178, 182, 201, 207, 208, 213, 215, 219, 221, 223,
        224, 227, 231, 243, 250, 254, 255, 256, 257, 258, 259, 260, 262, 264, 265, 266, 267, 268, 269, 270, 271, 272, 273,
    ];

    static readonly HashSet<int> secondEffects = [-1, 2, 3, 4, 5, 6, 7, 9, 10, 12, 15, 42, 65, 71, 81, 87, 119, 137, 154, 261, 263, 264, 274];

    /// <summary>How many skills there are of each kind.</summary>
    static readonly (int Kind, int Count)[] kinds = [(0, 68), (2, 22), (4, 137), (9, 41), (10, 15), (11, 87), (12, 18), (19, 12), (20, 9), (21, 18)];

    /// <summary>
    /// The counts in kinds add up to 427, which is SkillCount, so a skill that changes its kind
    /// upsets two of them. Rows from SkillCount on are neither counted nor checked.
    /// </summary>
    static void SkillNumbers(Check check)
    {
        foreach (var (kind, count) in kinds)
            check.That(check.Rows.Count(row => row.Int(0) < SkillCount && row.Int(6) == kind) == count, check.Rows[0], $"there should be {count} skills of kind {kind}");
        foreach (TableText.Row row in check.Rows)
        {
            int skill = row.Int(0);
            if (skill >= SkillCount) continue;
            // s begins at column 3, so s[3] is column 6, the kind that was counted above.
            short[] s = row.Shorts(3, 15);
            short kind = s[3], target = s[4], rank = s[7], power = s[8];

            check.That(s[0] is >= 0 and <= 99 && s[1] is >= -1 and <= 100, row, "it costs more than anybody has");
            check.That(kind is 0 or 2 or 4 or 9 or 10 or 11 or 12 or 19 or 20 or 21, row, $"there is no kind {kind}");
            check.That(target is 0 or 2 or 3 or 7 or 10 or 12 or 13, row, $"there is no target {target}");
            check.That(s[5] is 0 or 10 or 20 or 30 && s[6] is 0 or 1, row, "speed is 0, 10, 20 or 30, and 0 or 1 stands after it");
            check.That(firstEffects.Contains(s[9]) && secondEffects.Contains(s[10]), row, $"nobody knows the effects {s[9]} and {s[10]}");
            check.That(s[11] is >= -236 and <= 236 or >= 5100 and <= 5105 or 5110, row, $"there is no effect {s[11]} to be shown");
            // Skills 0 to 18 need a 2 and 19 to 37 a 1. From 38 on the value is compared with
            // itself, so only the range from 0 to 2 counts.
            check.That(s[2] == (skill < 19 ? 2 : skill < 38 ? 1 : s[2]) && s[2] is >= 0 and <= 2, row, "the block and the kind of magic differ");

            // who learns it, and when
            bool first = skill is >= 38 and < 262 && (skill - 38) % 14 == 0;
            // Skills 38 to 261 are 16 blocks of 14, and the first of each (38, 52, up to 248) has
            // rank 0, like those from 322 on. The others in the blocks have rank 1 to 10, and 262
            // to 321 have 1 to 20.
            check.That(skill < 38 ? rank == 999
                : skill >= FirstMonsterSkill || first ? rank == 0
                : rank >= 1 && rank <= (skill < 262 ? 10 : 20), row, $"nobody learns this at rank {rank}");
            // This holds in one direction only: there are 18 skills of kind 12 but 16 first ones.
            check.That(!first || kind == 12, row, "the first skill of a job works by itself");

            // what the game does with it without asking
            if (kind is 19 or 20 or 21)
                check.That(power is >= 1 and <= 9 && (kind != 21 || power is not (2 or 5 or 9)), row, $"there is no step {power} of this magic");
            if (s[9] == 255) check.That(s[14] is 58 or 59 or 60, row, $"item {s[14]} cannot be thrown");
            if (s[9] == 262) check.That(s[12] is >= 0 and < 115, row, $"item {s[12]} cannot be used up");
        }
    }

    static void MonsterNumbers(Check check)
    {
        foreach (TableText.Row row in check.Rows)
        {
            int monster = row.Int(0);
            check.That(row.Int(3) is >= 0 and <= 22 && row.Int(4) is >= 0 and <= 15, row, "models go to 22, colors to 15");
            check.That((row.Int(5), row.Int(6)) is (0, 100) or (3, 200) or (4, 200) or (8, 200), row, "one cell goes with 100 %, more cells with 200 %");
            check.That(row.Int(7) is >= 1 and <= 100, row, $"there is no level {row.Int(7)}");
            bool pentacle = monster == 213; // cannot be beaten, only outlasted
            for (int column = 8; column <= 14; column++) check.That(row.Int(column) >= (pentacle ? -1 : 0), row, $"column {column} is negative");
            check.That(row.Int(8) > 0 || pentacle, row, "it has no hit points");
            for (int column = 18; column <= 20; column++) check.That(row.Int(column) is >= -1 and < 295, row, $"nobody can drop item {row.Int(column)}");
            check.That(row.Int(21) is >= 0 and < 75, row, $"there is no think kind {row.Int(21)}");
            // The column holds the set plus one: 221 means set 220, the last, and 0 gives -1,
            // which is no set.
            check.That(row.Int(22) is >= 0 and <= 221, row, $"there is no skill set {row.Int(22)} - 1");

            // these look like others and come on other occasions
            int twin = monster switch { 217 => 3, 218 => 5, >= 219 and <= 221 => monster - 42, _ => monster };
            // Monsters 219 to 221 take columns 3 to 6 from 177 to 179, but their level must be 70.
            // Any monster without a twin is compared with itself. Rows[twin] goes by position, so
            // the rows must stand in the order of their numbers, from 0.
            bool later = monster >= 219;
            for (int column = 3; column <= 7; column++)
                check.That(row.Int(column) == (later && column == 7 ? 70 : check.Rows[twin].Int(column)), row, $"it should look like monster {twin}");
        }
    }

    static void MonsterGroups(Check check)
    {
        const int formations = 150;
        check.Numbered(230);
        string[] names = Names("monsters.txt", 2);
        foreach (TableText.Row row in check.Rows)
        {
            int group = row.Int(0);
            short[] g = row.Shorts(1);
            check.That(g.Length == (group < formations ? 8 : 4), row, $"{g.Length} numbers are not a group");
            short[] members = [.. g.Take(4).Where(m => m != -1)];
            check.That(members.Length > 0 && members.All(m => m is >= 0 and < MonsterCount), row, "there is no such monster");
            // An unknown number would lie outside names in the next check.
            if (members.Any(m => m is < 0 or >= MonsterCount)) continue;
            check.That(row.Text(2) == string.Join(", ", members.Select(m => names[m]).Distinct()), row, "the names are those of other monsters");
            if (group >= formations || g.Length != 8) continue;

            // Refuses 0 to 29, 177 to 179, 217 and 218. The lookalikes 219 to 221 may come in a
            // formation, though 177 to 179 may not.
            check.That(members.All(m => m is >= 30 and <= 216 and not (177 or 178 or 179) or >= 219), row, "somebody in it only comes in formations");
            check.That(g[4] is >= 1 and <= 3 && g[5] >= g[4] && g[5] <= 4, row, $"{g[4]} to {g[5]} monsters cannot come");
            check.That(g[6] == -1 ? g[7] == -1 : g[7] is 1 or 2 && members.Contains(g[6]), row, "the limited monster is not in the group");
            // If the limited monster is the only kind in the group, the largest number that can
            // come must not exceed its limit. With g[7] at 2 and g[5] at 3, nobody would be left
            // for the third place.
            check.That(members.Any(m => m != g[6]) || g[5] <= g[7], row, "there is nobody to come instead of the limited monster");
        }
    }

    static void MonsterSkills(Check check)
    {
        check.Numbered(221);
        string[] names = Names("monsters.txt", 2);
        // Takes one off to get the set number, as the column is one higher. A set without users
        // gives an empty sequence, so its column 6 must be empty too.
        var users = Parsed("monsters.txt").ToLookup(monster => monster.Int(22) - 1, monster => names[monster.Int(0)]);
        foreach (TableText.Row row in check.Rows)
        {
            int set = row.Int(0);
            short[] skills = row.Shorts(1, 5);
            bool learned = set is 183 or 186 or 201 or 202 or 204; // these have picked something up from people
            check.That(skills.All(s => s == Empty || s is >= 0 and < SkillCount && (learned || s >= FirstMonsterSkill)), row, "monsters have no such skill");
            check.That(skills[0] == Empty == (set == 30), row, "a set begins with a skill; only set 30 is empty");
            // Once a 999 has come, only 999 may follow: 330, 999, 331 is refused.
            check.That(!skills.SkipWhile(s => s != Empty).Any(s => s != Empty), row, "there is a hole between the skills");
            check.That(row.Text(6) == string.Join(", ", users[set]), row, $"it is used by {string.Join(", ", users[set])}");
        }
    }

    static void Thinking(Check check)
    {
        check.Numbered(75);
        foreach (TableText.Row row in check.Rows)
        {
            short[] t = row.Shorts(1);
            // One number in front, six for each row and one at the end leave a remainder of 2: two
            // rows make 14 numbers. The loop below relies on this, or it would read past the end.
            bool whole = t.Length % 6 == 2 && t.Length >= 8 && t[0] == 0 && t[^1] == -1;
            check.That(whole, row, "0, rows of six and -1 make a think kind");
            if (!whole) continue;
            for (int at = 1; at < t.Length - 1; at += 6)
            {
                var (condition, action, weakened, skill, limit) = (t[at], t[at + 2], t[at + 3], t[at + 4], t[at + 5]);
                check.That(condition is 0 or 1 or 2 or 4 or 9 or 11 or 15 && weakened == 0 && limit is 0 or 1 or 100, row, "nobody knows this condition");
                check.That(condition != 2 || t[at + 1] > 0, row, "no turn is a multiple of 0");
                if (action == 107)
                    check.That(condition is 9 or 11 && limit == 1 && skill is >= 0 and < SkillCount, row,
                        "a skill out of turn needs condition 9 or 11 and limit 1");
                else check.That(action is >= 0 and < 51 && skill == 0, row, $"there is no action set {action}");
            }
            // Counted from the end, these are the condition, action and limit of the last row.
            // Condition 0, limit 0 and an action under 51 rule out 107 there, so the list cannot
            // end in a skill out of turn.
            check.That(t[^7] == 0 && t[^5] < 51 && t[^2] == 0, row, "the last row must always hold");
        }
    }

    static void Events(Check check)
    {
        var done = new HashSet<int>();
        int map = 0;
        foreach (TableText.Row row in check.Rows)
        {
            check.That(row.Int(0) >= map && row.Int(0) <= 40, row, "the maps are out of order");
            map = row.Int(0);
            check.That(row.Int(1) is >= 0 and < 170 && done.Add(row.Int(1)), row, $"event {row.Int(1)} does not exist or stands here twice");
        }

        // A later chapter must be asked for before an earlier one, or it would never come.
        foreach (var events in check.Rows.Where(row => row.Count > 2 && !row.Empty(2)).GroupBy(row => row.Int(0)))
            foreach (var chapters in events.Select(row => (Row: row, Parts: row.Cell(2).ToString().Split(", ")))
                         .Where(e => e.Parts.Length == 1).GroupBy(e => e.Parts[0][..e.Parts[0].LastIndexOf(' ')]))
            {
                // Lets the first value of each chapter name pass. After that the values must fall
                // strictly: 5 then 3 is fine, 3 then 5 or 3 twice is not. GroupBy keeps the order
                // of the rows, on which this depends. Conditions of several parts are left out.
                int before = int.MaxValue;
                foreach (var (row, parts) in chapters)
                {
                    int value = int.Parse(parts[0].Split(' ')[^1]);
                    check.That(value < before, row, "the event above takes its place");
                    before = value;
                }
            }
    }

    static List<TableText.Row> Parsed(string file) => TableText.Parse(file, Check.Source(file));

    /// <summary>
    /// The index is the position of the row, not its number, so a file read this way must be
    /// numbered from 0 without gaps.
    /// </summary>
    static string[] Names(string file, int column) => [.. Parsed(file).Select(row => row.Text(column))];
}
