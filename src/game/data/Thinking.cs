// How monsters decide. thinking.txt says when they do what.
using Tollmire.Battle.Flow;
using static Tollmire.Battle.Flow.Thought;
using static Tollmire.Battle.Flow.ThoughtMoment;

namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>
    /// Think kinds: target table, then rows of six (condition, its number, action, 1 = only while weakened, number for an event, limit), then -1.
    /// The first row that holds is taken.
    /// </summary>
    public short[][] btl_mon_thk_tbl { get; private set; } = [];

    /// <summary>Whom they go for: pairs of percent and target rule; each pair rolls anew.</summary>
    public readonly sbyte[][] btl_mon_tag_thk_tbl =
    [
        [100, 0],
        [100, 0],
        [70, 0, 50, 6, 50, 4, 100, 3],
        [70, 0, 50, 6, 50, 4, 50, 3, 50, 1, 100, 2],
    ];

    /// <summary>
    /// Action sets: pairs of percent and action; each pair rolls anew. 0 attack, 1 flee, 2 any skill, 3-7 the skill in place 0-4,
    /// 8 and 9 five or four skills in turn, 10 the fourth now and the fifth next time.
    /// </summary>
    public sbyte[][] btl_mon_act_tbl { get; private set; } = [];

    /// <summary>What monsters say by themselves.</summary>
    public Text[] monster_talk_tbl { get; private set; } = [];

    /// <summary>
    /// The moments of thinking.txt; # stands for a number. The same words can mean one moment for what a monster chooses and another for what it
    /// does out of turn, or nothing for one of both. Own: it is always the monster's own turn then.
    /// </summary>
    static readonly (string Words, ThoughtMoment? Choice, ThoughtMoment? Deed, bool Own)[] moments =
    [
        ("else", Always, null, false), ("below #%", HpIsBelow, HpIsBelow, false), ("every # turns", EveryTurns, EveryTurns, true),
        ("at most # stand", FewStand, FewStandInItsTurn, true), ("at #%", HpIsAt, HpIsAt, true), ("turn #", NthTurn, NthTurn, true),
        ("at least # stand", ManyStand, null, false), ("at least # of its kind stand", ManyOfItsKindStand, null, false),
        ("somebody has fallen", null, SomebodyFell, false), ("more than # face it", null, ManyFaceIt, false),
        ("the leader alone stands", null, OneIsLeft, false), ("the leader alone faces it", null, OneIsLeftInItsTurn, true),
        ("companion # alone stands", null, OneIsLeft, false), ("companion # alone faces it", null, OneIsLeftInItsTurn, true),
        ("one has lain # rounds", OneHasLain, OneHasLain, true), ("# throw magic back", null, SomeReflectMagic, true),
        ("after # skills", AfterSkills, AfterSkills, true),
    ];

    const string Weakened = " while weakened";

    /// <summary>"tardy-frog stands": somebody is there and able to act.</summary>
    const string Stands = " stands";

    static readonly string[] actions =
        ["attack", "flee", "any skill", "skill 1", "skill 2", "skill 3", "skill 4", "skill 5", "five in turn", "four in turn", "skill 4 then 5"];

    void ReadThoughts(List<TableText.Row> rows, RowNames names)
    {
        var sets = new Dictionary<string, int>();
        var acts = new List<sbyte[]>();
        var talk = new List<Text>();
        btl_mon_thk_tbl = new short[rows.Count][];
        for (int i = 0; i < rows.Count; i++)
        {
            TableText.Row row = rows[i];
            string[] thoughts = ThoughtsOf(row, rows, names);
            var table = new short[2 + 6 * thoughts.Length];
            table[^1] = -1;
            for (int line = 0; line < thoughts.Length; line++) ReadThought(row, thoughts[line], table.AsSpan(1 + 6 * line, 6), sets, acts, talk);
            if (table[^7] != 0 || table[^4] != 0 || table[^2] != 0) throw row.Error("the last thought must always hold: else");
            btl_mon_thk_tbl[i] = table;
        }
        btl_mon_act_tbl = [.. acts];
        monster_talk_tbl = [.. talk];
    }

    /// <summary>"as slime" at the end stands for all that the slime thinks.</summary>
    static string[] ThoughtsOf(TableText.Row row, List<TableText.Row> rows, RowNames names)
    {
        const string As = "as ";
        string[] own = row.Cell("thoughts").ToString().Split(" / ");
        if (!own[^1].StartsWith(As)) return own;
        string[] others = rows[names.Find(row, own[^1].AsSpan(As.Length))].Cell("thoughts").ToString().Split(" / ");
        return !others[^1].StartsWith(As) ? [.. own[..^1], .. others] : throw row.Error($"{own[^1][As.Length..]} thinks {others[^1]} itself: write that");
    }

    /// <summary>"every 4 turns: 50% skill 1, skill 2": condition, its number, action, 0, skill of an event, limit.</summary>
    void ReadThought(TableText.Row row, string thought, Span<short> line, Dictionary<string, int> sets, List<sbyte[]> acts, List<Text> talk)
    {
        if (thought.IndexOf(": ", StringComparison.Ordinal) is not (> 0 and var colon))
            throw row.Error($"\"{thought}\" is no thought: write a moment, a colon and a deed");
        ReadOnlySpan<char> moment = thought.AsSpan(0, colon);
        string deed = thought[(colon + 2)..];
        if (moment.EndsWith(" once"))
        {
            moment = moment[..^5];
            line[5] = 1;
        }
        else if (moment.EndsWith(" times") && moment[..^6].LastIndexOf(' ') is > 0 and var blank && short.TryParse(moment[blank..^6], out line[5]))
            moment = moment[..blank];
        if (moment.EndsWith(Weakened))
        {
            moment = moment[..^Weakened.Length];
            line[3] = 1;
        }
        (line[2], line[4]) = OutOfTurn(row, deed, talk);
        bool outOfTurn = line[2] != 0;
        (line[0], line[1], bool own) = MomentOf(row, moment.ToString(), outOfTurn);
        if (outOfTurn)
        {
            if (line[3] != 0) throw row.Error("only for what is chosen it counts whether it is weakened");
            if (line[5] == 0) throw row.Error("what is done out of turn has an end: turn 3 once, at 50% once");
            if (!own && line[2] != Says) throw row.Error($"\"{moment}\" may come in the turn of somebody else: only words can follow");
        }
        else if (sets.TryGetValue(deed, out int known)) line[2] = (short)known;
        else
        {
            line[2] = (short)(sets[deed] = acts.Count);
            acts.Add(ReadActions(row, deed));
        }
    }

    /// <summary>What a monster does before anybody chooses, and its skill or its words; 0 when this is something to choose.</summary>
    (short Deed, short Number) OutOfTurn(TableText.Row row, string deed, List<Text> talk)
    {
        if (deed == "runs away") return (RunsAway, 0);
        if (deed == "acts twice") return (ActsTwice, 0);
        if (deed.StartsWith("now ")) return (UsesSkillNow, (short)Skills.Find(row, deed.AsSpan(4)));
        if (!deed.StartsWith("says ")) return (0, 0);
        string[] parts = deed.Split('"');
        if (parts is not ["says ", { Length: > 0 } english, [' ', '「', .., '」'] japanese]) throw row.Error($"{deed}: write says \"No.\" 「いや。」");
        talk.Add(new(japanese[2..^1], english));
        return (Says, (short)(talk.Count - 1));
    }

    (short Moment, short Number, bool Own) MomentOf(TableText.Row row, string text, bool outOfTurn)
    {
        foreach (var (words, choice, deed, own) in moments)
        {
            if ((outOfTurn ? deed : choice) is not { } moment) continue;
            int at = words.IndexOf('#');
            if (at < 0)
            {
                if (text == words) return ((short)moment, 0, own);
                continue;
            }
            ReadOnlySpan<char> before = words.AsSpan(0, at), behind = words.AsSpan(at + 1);
            if (text.Length > words.Length - 1 && text.StartsWith(before) && text.EndsWith(behind)
                && short.TryParse(text.AsSpan()[at..^behind.Length], out short number) && number > 0) return ((short)moment, number, own);
        }
        if (text.EndsWith(Stands) && text[..^Stands.Length] is var name && !name.Contains(' '))
            return ((short)OneStands, (short)Monsters.Find(row, name.AsSpan()), false);
        throw row.Error($"there is no moment \"{text}\" for what is {(outOfTurn ? "done out of turn" : "chosen")}", text,
            moments.Where(known => (outOfTurn ? known.Deed : known.Choice) != null).Select(known => known.Words.Replace("#", "2")));
    }

    /// <summary>"75% attack, skill 1": one after the other is tried, the last one always done.</summary>
    static sbyte[] ReadActions(TableText.Row row, string deed)
    {
        string[] parts = deed.Split(", ");
        var tries = new sbyte[2 * parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            ReadOnlySpan<char> part = parts[i];
            tries[2 * i] = 100;
            if (part.IndexOf("% ") is > 0 and var percent && sbyte.TryParse(part[..percent], out tries[2 * i])) part = part[(percent + 2)..];
            int action = Array.IndexOf(actions, part.ToString());
            if (action < 0) throw row.Error($"no monster can \"{part}\"", part.ToString(), actions);
            tries[2 * i + 1] = (sbyte)action;
        }
        return tries[^2] == 100 ? tries : throw row.Error($"\"{deed}\": the last deed has no percentage, or there might be none");
    }
}
