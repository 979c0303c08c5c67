// States of the game in which a scene, or a part of it, takes place.
using Tollmire.Content.Scripts;

namespace Tollmire.Tests.Script;

static class SceneStates
{
    /// <summary>A state in which all conditions hold; null if there is none.</summary>
    public static List<Fact>? Solve(IEnumerable<Condition> goals) => Solve([.. goals], [])?.ConvertAll(found => found);

    static List<Fact>? Solve(Condition[] goals, Test[] tests)
    {
        if (goals.Length == 0)
            return [.. tests.Select(test => (test.Subject, test.Index)).Distinct()
                .Select(subject => new Fact(subject.Subject, subject.Index, Fitting(subject, tests)!.Value))];
        Condition[] rest = goals[1..];
        switch (goals[0])
        {
            case Constant constant: return constant.Holds ? Solve(rest, tests) : null;
            case Not not: return Solve([not.A.Opposite(), .. rest], tests);
            case Both both: return Solve([both.A, both.B, .. rest], tests);
            case Either either: return Solve([either.A, .. rest], tests) ?? Solve([either.B, .. rest], tests);
            default:
                var test = (Test)goals[0];
                tests = [.. tests, test];
                return Fitting((test.Subject, test.Index), tests) == null ? null : Solve(rest, tests);
        }
    }

    /// <summary>The least value that passes all tests of one subject. It lies at 0 or next to a value that is tested.</summary>
    static int? Fitting((Subject Subject, int Index) subject, Test[] tests)
    {
        Test[] mine = [.. tests.Where(test => (test.Subject, test.Index) == subject)];
        int[] near = [0, .. mine.SelectMany(test => (int[])[test.Value - 1, test.Value, test.Value + 1])];
        return near.Where(n => n >= 0 && mine.All(test => test.Holds(n))).Select(n => (int?)n).Min();
    }

    /// <summary>What must be true so that somebody or something is there at all, or a story event is due.</summary>
    public static List<Condition> Of(Compiled compiled, Cause cause, short[][][] storyEvents)
    {
        Stage stage = compiled.Script.Stage;
        if (cause.What == "arrive") return [];
        if (cause.What == "story")
            return storyEvents[stage.Number].FirstOrDefault(row => row[0] == int.Parse(cause.Who)) is { } row ? [.. Conditions(row)] : [Condition.Never];
        var when = cause.What == "exit" ? stage.Ways[int.Parse(cause.Who)].When : stage.Things[cause.Who].Placed.When;
        List<Condition> goals = [.. when.Select(compiled.TestOf)];
        if (compiled.Script.Present.TryGetValue(cause.Who, out Condition? own) && own != Condition.Never) goals.Add(own);
        return goals;
    }

    /// <summary>A story event's row: its number, then for each condition the kind with the index, and a value.</summary>
    static IEnumerable<Condition> Conditions(short[] row)
    {
        for (int k = 1; k + 1 < row.Length; k += 2)
        {
            var (subject, rule) = (row[k] & 0xFE00) switch
            {
                0x0200 => (Subject.Variable, ">="), 0x0400 => (Subject.Variable, "="), 0x0800 => (Subject.Variable, "<="),
                0x1000 => (Subject.Flag, "<"), 0x2000 => (Subject.Flag, ">="), _ => (Subject.Item, ">="),
            };
            yield return new Test(subject, row[k] & 0x1FF, rule, row[k + 1]);
        }
    }

    /// <summary>What must be true for each way of each 'if'.</summary>
    public static IEnumerable<List<Condition>> Turns(List<Statement> block, List<Condition> goals)
    {
        foreach (Statement statement in block)
        {
            if (statement is If fork)
            {
                foreach (Way way in Ways(fork))
                {
                    yield return [.. goals, way.When];
                    foreach (var inner in Turns(way.Block, [.. goals, way.When])) yield return inner;
                }
                goals = [.. goals, .. Stops([fork]).Select(stopped => new Not(stopped))];
            }
            if (statement is Say say)
                foreach (Answer answer in say.Answers)
                    foreach (var inner in Turns(answer.Block, goals)) yield return inner;
        }
    }

    /// <summary>The blocks of an 'if', each with all that must be true for it.</summary>
    static IEnumerable<Way> Ways(If fork)
    {
        Condition others = Condition.Always;
        foreach (Way way in fork.Ways.Append(new Way(Condition.Always, fork.Otherwise ?? [])))
        {
            yield return new Way(others & way.When, way.Block);
            others &= new Not(way.When);
        }
    }

    /// <summary>What must not be true if the scene is to go on behind these statements.</summary>
    static IEnumerable<Condition> Stops(List<Statement> block)
    {
        foreach (If fork in block.OfType<If>())
            foreach (Way way in Ways(fork))
            {
                if (Statement.EndsWith(way.Block)) yield return way.When;
                foreach (Condition inner in Stops(way.Block)) yield return way.When & inner;
            }
    }

    /// <summary>The same state before the scene adds to what it tests.</summary>
    public static List<Fact> BeforeSums(List<Statement> block, List<Fact> state)
    {
        state = [.. state];
        void Visit(List<Statement> block)
        {
            foreach (Statement statement in block)
            {
                if (statement is Set { Adds: true } set)
                    for (int k = 0; k < state.Count; k++)
                        if (state[k].Subject == set.Subject && state[k].Index == set.Index)
                            state[k] = state[k] with { Value = Math.Max(0, state[k].Value - set.Value) };
                foreach (List<Statement> inner in statement.Blocks) Visit(inner);
            }
        }
        Visit(block);
        return state;
    }
}
