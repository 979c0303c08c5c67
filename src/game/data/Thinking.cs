// How monsters decide. thinking.txt says when they do what.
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

    /// <summary>The words of thinking.txt; # stands for a number.</summary>
    static readonly (string Words, short Moment)[] moments =
        [("else", 0), ("below #%", 1), ("every # turns", 2), ("at most # stand", 4), ("at #%", 9), ("turn #", 11), ("at least # stand", 15)];

    static readonly string[] actions = ["attack", "flee", "any skill", "skill 1", "skill 2", "skill 3", "skill 4", "skill 5", "five in turn", "four in turn", "skill 4 then 5"];

    void ReadThoughts(List<TableText.Row> rows)
    {
        var sets = new Dictionary<string, int>();
        var acts = new List<sbyte[]>();
        btl_mon_thk_tbl = new short[rows.Count][];
        for (int i = 0; i < rows.Count; i++)
        {
            TableText.Row row = rows[i];
            string[] thoughts = row.Cell("thoughts").ToString().Split(" / ");
            var table = new short[2 + 6 * thoughts.Length];
            table[^1] = -1;
            for (int line = 0; line < thoughts.Length; line++) ReadThought(row, thoughts[line], table.AsSpan(1 + 6 * line, 6), sets, acts);
            if (table[^7] != 0 || table[^2] != 0) throw row.Error("the last thought must always hold: else");
            btl_mon_thk_tbl[i] = table;
        }
        btl_mon_act_tbl = [.. acts];
    }

    /// <summary>"every 4 turns: 50% skill 1, skill 2": condition, its number, action, 0, skill of an event, limit.</summary>
    void ReadThought(TableText.Row row, string thought, Span<short> line, Dictionary<string, int> sets, List<sbyte[]> acts)
    {
        const short AsEvent = 107;
        if (thought.IndexOf(": ", StringComparison.Ordinal) is not (> 0 and var colon)) throw row.Error($"\"{thought}\" is no thought: write a moment, a colon and a deed");
        ReadOnlySpan<char> moment = thought.AsSpan(0, colon);
        string deed = thought[(colon + 2)..];
        if (moment.EndsWith(" once"))
        {
            moment = moment[..^5];
            line[5] = 1;
        }
        else if (moment.EndsWith(" times") && moment[..^6].LastIndexOf(' ') is > 0 and var blank && short.TryParse(moment[blank..^6], out line[5])) moment = moment[..blank];
        (line[0], line[1]) = MomentOf(row, moment.ToString());
        if (deed.StartsWith("now "))
        {
            if (line[5] != 1 || line[0] is not (9 or 11)) throw row.Error("something is done out of turn at a moment that comes once: turn 3 once, at 50% once");
            (line[2], line[4]) = (AsEvent, (short)Skills.Find(row, deed.AsSpan(4)));
        }
        else if (sets.TryGetValue(deed, out int known)) line[2] = (short)known;
        else
        {
            line[2] = (short)(sets[deed] = acts.Count);
            acts.Add(ReadActions(row, deed));
        }
    }

    static (short Moment, short Number) MomentOf(TableText.Row row, string text)
    {
        foreach (var (words, moment) in moments)
        {
            int at = words.IndexOf('#');
            if (at < 0)
            {
                if (text == words) return (moment, 0);
                continue;
            }
            ReadOnlySpan<char> before = words.AsSpan(0, at), behind = words.AsSpan(at + 1);
            if (text.Length > words.Length - 1 && text.StartsWith(before) && text.EndsWith(behind)
                && short.TryParse(text.AsSpan()[at..^behind.Length], out short number) && number > 0) return (moment, number);
        }
        throw row.Error($"there is no moment \"{text}\"", text, moments.Select(known => known.Words.Replace("#", "2")));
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
