// Words in the middle of a battle: whose moment it is, when it has come, and what may happen in it.
namespace Tollmire.Content.Scripts;

public sealed partial class Script
{
    const int MostInParty = 4;

    /// <summary>Who the party meets in the battle whose moments are read; nobody anywhere else.</summary>
    IReadOnlyList<string> opponents = [];

    List<Aside> Moments(int group, List<SourceLine> lines)
    {
        opponents = GameTables.FormationOf(group);
        List<Aside> moments;
        try { moments = [.. lines.Select(AsideOf)]; }
        finally { opponents = []; }                     // the scenes below are read, too, when a line here is wrong
        return moments.Count <= Moment.Most ? moments : throw moments[Moment.Most].Where.Fault($"a battle has at most {Moment.Most} moments");
    }

    /// <summary>when captain-ilse at 50 percent, in round 10, loses 1, fells 1, fells leader, sees 3 items.</summary>
    Aside AsideOf(SourceLine line)
    {
        if (line.First != "when" || line.Text != null) throw line.Where.Fault("below a battle stands what is said in it:  when captain-ilse at 50 percent");
        var words = new LineWords(line);
        words.Take();
        string name = words.Take();
        int who = Opponent(name);
        if (who < 0)
        {
            string others = opponents.Count > 0 ? $"it is against {string.Join(", ", opponents.Distinct())}" : "its group comes by chance";
            throw line.Where.Fault($"{name} isn't in this battle{Spelling.Hint(name, opponents, others)}");
        }
        var (kind, number) = words.Take("at", "in", "loses", "fells", "sees") switch
        {
            "at" => (MomentKind.Hp, Percent()),
            "in" => (MomentKind.Round, Round()),
            "loses" => (MomentKind.Loses, words.Number(1, Math.Max(1, opponents.Count - 1))),
            "fells" => (MomentKind.Fells, words.Has("leader") ? 0 : words.Number(1, MostInParty - 1)),
            _ => (MomentKind.Items, Items()),
        };
        words.End();
        List<Statement> block = Inside(line);
        CheckPassing(block);
        return new Aside(line.Where, who, kind, number, block);

        int Percent()
        {
            int percent = words.Number(1, 99);
            words.Take("percent");
            return percent;
        }

        int Round()
        {
            words.Take("round");
            return words.Number(2, 99);
        }

        int Items()
        {
            int count = words.Number(1, 99);
            words.Take("items", "item");
            return count;
        }
    }

    int Opponent(string name)
    {
        for (int k = 0; k < opponents.Count; k++)
            if (opponents[k] == name) return k;
        return -1;
    }

    /// <summary>A moment may never come, so nothing that lasts may hang on it.</summary>
    static void CheckPassing(List<Statement> block)
    {
        foreach (Statement statement in block)
        {
            if (statement is not (If or Say { Answers.Count: 0 } or Sound or Effect))
                throw statement.Where.Fault("in a battle: only texts, if, sound, shake, flash, and monsters and members that walk, hop or shake");
            foreach (List<Statement> inner in statement.Blocks) CheckPassing(inner);
        }
    }

    /// <summary>What a monster or a member does while they fight; null elsewhere.</summary>
    Effect? DeedInFight(string name, string verb, LineWords words)
    {
        const int Members = Aside.FirstOpponent - Aside.FirstMember;
        if (verb is not ("walks" or "hops" or "shakes") || opponents.Count == 0) return null;
        int who = Opponent(name);
        if (who >= 0) who += Aside.FirstOpponent;
        else if (!Names.Speakers.TryGetValue(name, out Speaker? member)) return null;
        else if (member.Number < Members) who = Aside.FirstMember + member.Number;
        else throw words.Where.Fault(
            $"{name} stands still in a battle: only its monsters and the first {Members} characters of names.txt walk, hop and shake");
        string steps = verb switch { "walks" => WayInFight(name, words), "hops" => $"(P1{Hops(words)})", _ => $"(PR{Shakes(words)})" };
        return new Effect(words.Where, $"%m{who}{steps}%");
    }

    /// <summary>Two cells to a side at most: there the others stand, or the picture ends.</summary>
    static string WayInFight(string name, LineWords words)
    {
        const int Furthest = 2;
        List<StepBy> way = WayOf(words, Furthest);
        return way.Count > 0 ? string.Join('+', way.Select(step => $"({SceneWriter.Turns[step.Facing]}{step.Cells})"))
            : throw words.Where.Fault($"in a battle write: {name} walks right 1");
    }
}
