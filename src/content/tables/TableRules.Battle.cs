/*
 * Checks the tables of skills, monsters, monster groups, areas and events against fixed ranges and
 * against the other tables they name. Each rule takes the TableCheck of one file, walks its rows
 * and reports through That or Known, which collect a fault and let the rule go on, so one run can
 * tell several mistakes. A cell that cannot be read throws instead, and TableFamily.FaultsOf then
 * returns that one fault alone. Where a rule needs another table, it parses the text from
 * check.Others itself.
 */
using Tollmire.Content.Maps;
using Tollmire.Data;

namespace Tollmire.Content.Tables;

/// <summary>What the numbers of skills and monsters must keep so that the rules of battle can rely on them.</summary>
public static partial class TableRules
{
    /// <summary>
    /// The number of a skill decides which rules hold for it: magic stands below 38, jobs from 38,
    /// heroes from 262, monsters from GameData.FirstMonsterSkill.
    /// </summary>
    static void SkillNumbers(TableCheck check)
    {
        // From 38 to 261 there is room for 16 jobs of 14 skills. Skill 52 is the first of its job,
        // since (52 - 38) % 14 is 0.
        const int FirstJob = 38, FirstHero = 262, SkillsOfJob = 14;
        foreach (TableText.Row row in check.Rows.Where(row => row.Section == "skills"))
        {
            // The word "taught" becomes -1, which keeps it apart from rank 0.
            int skill = row.Int(0), rank = row.Cell("rank") is "taught" ? -1 : row.Short("rank", 0),
                power = row.Short("power", 0), seen = row.Short("seen", -1);
            var kind = (SkillKind)row.Word("kind", GameData.SkillKinds, (int)SkillKind.Spell);
            check.That(row.Short("hp", 0) is >= 0 and <= 99 && (row.Cell("mp") is "all" || row.Short("mp", 0) is >= 0 and <= 100),
                row, "it costs more than anybody has");
            check.That(row.Short("speed", 10) is 0 or 10 or 20 or 30, row, "speed is 0, 10, 20 or 30");
            check.That(seen is >= -236 and <= 236 or >= 5100 and <= 5105 or 5110, row, $"there is no effect {seen} to be shown");
            // Skills 0 to 18 must say dark and 19 to 37 light; from 38 on this rule asks nothing.
            check.That(skill >= FirstJob || row.Cell("magic").SequenceEqual(skill < 19 ? "dark" : "light"), row, "the block and the kind of magic differ");

            // Made only to be judged by EffectPlaces.FaultOf. Just these five properties are
            // filled from the row, so one that FaultOf comes to need must be added here.
            var skillRow = new Skill(new short[15])
            {
                Kind = kind,
                Speed = row.Short("speed", 10),
                Target = (TargetKind)row.Word("target", GameData.SkillTargets, (int)TargetKind.One),
                Effect = (SkillEffect)row.Word("effect", GameData.SkillEffects, (int)SkillEffect.None),
                Effect2 = (SkillEffect)row.Word("second", GameData.SkillEffects, (int)SkillEffect.None),
            };
            if (EffectPlaces.FaultOf(skillRow, ofMonster: skill >= GameData.FirstMonsterSkill) is { } fault) check.That(false, row, fault);

            // who learns it, and when
            bool first = skill is >= FirstJob and < FirstHero && (skill - FirstJob) % SkillsOfJob == 0;
            // Magic below 38 must be taught. Skills of monsters and the first of each job have
            // rank 0, the others of a job 1 to 10, those of heroes 1 to 20.
            check.That(skill < FirstJob ? rank == -1
                : skill >= GameData.FirstMonsterSkill || first ? rank == 0
                : rank >= 1 && rank <= (skill < FirstHero ? 10 : 20), row, $"nobody learns this at rank {row.Cell("rank")}");
            check.That(!first || kind == SkillKind.Passive, row, "the first skill of a job works by itself");
            // This goes by the order of SkillKind: LightMagic and whatever is declared after it
            // count as magic with steps.
            if (kind >= SkillKind.LightMagic)
                check.That(power is >= 1 and <= 9 && (kind != SkillKind.BothMagics || power is not (2 or 5 or 9)),
                    row, $"there is no step {power} of this magic");
        }
    }

    static void MonsterNumbers(TableCheck check)
    {
        check.Numbered();
        int[] chapters = [.. TableText.Parse("monster_book.txt", check.Others["monster_book.txt"])
            .Where(row => row.Section == "kinds").Select(row => row.Int(0))];
        // A monster with an empty cell in "thinks" or "knows" is looked up here under its own
        // name, so renaming a monster can break its link to these tables.
        RowNames thoughts = new("line of thoughts", TableText.Parse("thinking.txt", check.Others["thinking.txt"]), numbered: false),
            sets = new("set of skills", TableText.Parse("monster_skills.txt", check.Others["monster_skills.txt"]), numbered: false);
        foreach (TableText.Row row in check.Rows)
        {
            check.Known(row, row.Cell(row.Empty("thinks") ? "name" : "thinks"), thoughts);
            if (row.Cell("knows") is not "nothing") check.Known(row, row.Cell(row.Empty("knows") ? "name" : "knows"), sets);
            check.That(chapters.Contains(row.Int("model")), row, $"picture {row.Int("model")} has no chapter in monster_book.txt");
            check.That(row.Int("model") is >= 0 and <= 23 && row.Int("color") is >= 0 and <= 26, row, "models go to 23, colors to 26");
            check.That(row.Int("lv") is >= 1 and <= 100, row, $"there is no level {row.Int("lv")}");
            // Both numbers are needed: with HP 0 and DEF -1 the six columns below may go down to
            // -1, while HP 0 with DEF 0 is a fault.
            bool pentacle = row.Int("HP") == 0 && row.Int("DEF") == -1; // cannot be beaten, only outlasted
            foreach (string column in (string[])["MP", "STR", "DEF", "MND", "MDF", "AGL"])
                check.That(row.Int(column) >= (pentacle ? -1 : 0), row, $"{column} is negative");
            check.That(row.Int("HP") > 0 || pentacle, row, "it has no hit points");
        }
    }

    static void MonsterGroups(TableCheck check)
    {
        string[] boxes = [.. TableText.Parse("boxes.txt", check.Others["boxes.txt"]).Select(row => row.Cell(0).ToString())];
        foreach (TableText.Row row in check.Rows.Where(row => row.Section == "chance"))
        {
            // "2-3" gives least 2 and most 3; a plain "2" has one part, which serves as both. "at
            // most" is a name and a number with a space between, and a cell with fewer than two
            // parts sets no limit.
            string[] who = row.Cell("who").ToString().Split(", "),
                come = row.Cell("come").ToString().Split('-'), limit = row.Cell("at most").ToString().Split(' ');
            int least = int.Parse(come[0]), most = int.Parse(come[^1]);
            check.That(least is >= 1 and <= 3 && most >= least && most <= 4, row, $"{least} to {most} monsters cannot come");
            // A group without boxes always passes. One with a box needs at least two monsters and
            // somebody in it who is not a box.
            check.That(least > 1 && who.Except(boxes).Any() || !who.Intersect(boxes).Any(), row, "a box cannot come alone");
            if (limit.Length < 2) continue;
            check.That(who.Contains(limit[0]) && limit[1] is "1" or "2", row, "the limited monster is not in the group");
            // If the group is nobody but the limited monster, its limit must cover the largest
            // number that can come: "1-3" with a limit of 2 is refused.
            check.That(who.Any(name => name != limit[0]) || most <= int.Parse(limit[1]), row, "there is nobody to come instead of the limited monster");
        }
    }

    static void Areas(TableCheck check)
    {
        HashSet<int> groups = [.. TableText.Parse("monster_groups.txt", check.Others["monster_groups.txt"]).Select(row => row.Int(0))];
        foreach (TableText.Row row in check.Rows.Where(row => row.Section == ""))
            foreach (short group in row.Shorts("groups")) check.That(groups.Contains(group), row, $"there is no group {group} in monster_groups.txt");
        // Cells are pairs of x and y. An odd count leaves a last chunk of one number, which does
        // not fit the pattern and is reported too.
        foreach (TableText.Row row in check.Rows)
            foreach (string column in (string[])["cell", "from", "to"])
                if (row.Has(column) && !row.Empty(column))
                    foreach (short[] cell in row.Shorts(column).Chunk(2))
                        check.That(cell is [>= 0 and < MapCheck.WorldWidth, >= 0 and < MapCheck.WorldHeight],
                            row, $"the world has no cell {string.Join(", ", cell)}");
    }

    static void Events(TableCheck check)
    {
        var done = new HashSet<int>();
        int map = 0;
        foreach (TableText.Row row in check.Rows)
        {
            // Equal numbers may follow each other. The row just read becomes the new measure even
            // after a fault, so maps 5, 9, 6, 7 give one fault, at 6.
            check.That(row.Int(0) >= map && row.Int(0) <= 40, row, "the maps are out of order");
            map = row.Int(0);
            // An event is noted as done only if its number is in range, because && stops before
            // Add otherwise.
            check.That(row.Int(1) is >= 0 and < 170 && done.Add(row.Int(1)), row, $"event {row.Int(1)} does not exist or stands here twice");
        }

        // A later chapter must be asked for before an earlier one, or it would never come.
        foreach (var events in check.Rows.Where(row => row.Count > 2 && !row.Empty(2)).GroupBy(row => row.Int(0)))
            foreach (var chapters in events.Select(row => (Row: row, Parts: row.Cell(2).ToString().Split(", ")))
                         .Where(e => e.Parts.Length == 1).GroupBy(e => e.Parts[0][..e.Parts[0].LastIndexOf(' ')]))
            {
                // Starts above every value, so the first row of a group passes. Only rows with a
                // single condition are compared, grouped by map and by the words before the last
                // space.
                int before = int.MaxValue;
                foreach (var (row, parts) in chapters)
                {
                    int value = int.Parse(parts[0].Split(' ')[^1]);
                    // Values must fall from row to row: 5 and then 3 is good, while 3 and then 5,
                    // or 3 twice, is a fault at the lower row.
                    check.That(value < before, row, "the event above takes its place");
                    before = value;
                }
            }
    }

    static string[] Column(TableCheck check, string file, string heading) =>
        [.. TableText.Parse(file, check.Others[file]).Select(row => row.Text(row[heading]))];
}
