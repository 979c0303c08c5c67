// How a scene runs: which one takes place, its ways and answers, and the brief version for those who skip it.
namespace Tollmire.Content.Scripts;

sealed partial class SceneWriter
{
    enum Cover { None, Dark, White }

    /// <summary>Where somebody stands, as far as the script can know. Nobody knows where the player has taken the hero.</summary>
    readonly record struct Standing(int X, int Y, int? Facing);

    /// <summary>What the text knows about the stage at this point.</summary>
    sealed record View(Dictionary<string, Standing?> At, int? Music, Cover Cover, int Picture);

    View view = null!;
    bool skippable;
    int aimed, following;                   // the places in the brief version that the variable holds, and should hold next
    readonly Stack<Say> questions = [];

    /// <summary>These words are said while a battle runs: members sit where they stand, on the right.</summary>
    bool fights;

    void Fresh()
    {
        var at = script.Stage.Things.Values.ToDictionary(thing => thing.Name, thing => (Standing?)new Standing(thing.X, thing.Y, thing.Facing));
        at["hero"] = null;
        view = new View(at, Music.Resumed, Cover.None, 0);
        questions.Clear();
        appeared.Clear();
        aimed = following = 0;
    }

    /// <summary>
    /// All that can happen on one occasion: the first handler whose condition holds takes place.
    /// The brief versions come first, because a jump only finds what lies behind it.
    /// </summary>
    /// <param name="otherwise">What is done if none holds.</param>
    public void Scene(int number, List<Handler> handlers, params string[] otherwise)
    {
        bool canSkip = handlers.Exists(handler => handler.Skippable);
        if (canSkip)
            foreach (var (handler, label) in Entrance(number + BriefAbove, handlers))
            {
                GivePoints(handler.Block);
                handler.End = Point(handler.Where);
                Fresh();
                Mark(label);
                Brief(handler.Block, handler.End);
                Mark(handler.End);
                Restore();
                Finish();
            }
        foreach (var (handler, label) in Entrance(number, handlers, otherwise))
        {
            Fresh();
            Mark(label);
            skippable = canSkip;
            if (Full(handler.Block, 0, handler.End) && view.Cover != Cover.None) throw handler.Where.Fault("this scene ends in the dark; write: fade in");
            skippable = false;
        }
    }

    /// <summary>Every handler with the label of its scene; a scene without a condition needs no jump to it.</summary>
    List<(Handler Handler, int Label)> Entrance(int number, List<Handler> handlers, params string[] otherwise)
    {
        if (handlers is [{ When: null } only]) return [(only, number)];
        List<(Handler Handler, int Label)> entries = [.. handlers.Select(handler => (handler, Label()))];
        int nothing = Label();
        Mark(number);
        Write(Jump.Where(entries.Select(entry => (entry.Handler.When ?? Condition.Always, entry.Label)), nothing) + @"\K");
        Mark(nothing);
        Code(otherwise);
        Finish();
        return entries;
    }

    /// <summary>A piece of talk that a 'code' block starts by its name.</summary>
    public void Talk(List<Statement> block)
    {
        Fresh();
        Full(block, 0, 0);
    }

    /// <summary>
    /// Decides what the brief version does, and numbers the places where a skip may enter it. Of several walks of one
    /// person only the last counts, and those in which he fades in or out; things remembered one after the other need one place for all.
    /// </summary>
    void GivePoints(List<Statement> block)
    {
        var moved = new HashSet<string>();
        Statement? later = null;
        foreach (Statement statement in Enumerable.Reverse(block))
        {
            foreach (List<Statement> inner in statement.Blocks) GivePoints(inner);
            if (statement.Asks || statement.Ends) moved.Clear();
            HashSet<string> who = [.. Walks(statement).Select(move => move.Who)];
            bool fades = Walks(statement).Any(move => move.Steps.Exists(step => step is Opacity));
            statement.Brief = statement is If ? statement.Blocks.Any(inner => inner.Exists(part => part.Brief))
                : statement.Asks || statement.Lasts && (fades || who.Count == 0 || !who.IsSubsetOf(moved));
            moved.UnionWith(who);
            statement.Point = statement.Brief ? Point(statement.Where) : 0;
            if (statement is Set && later is Set) later.Point = 0;
            later = statement;
        }
    }

    static IEnumerable<Move> Walks(Statement statement) => statement switch
    {
        Move move => [move],
        Together together => together.Parts.OfType<Move>(),
        _ => [],
    };

    /// <summary>Codes of something that lasts; from the same moment on a skip leaves it out.</summary>
    void Keep(params IReadOnlyCollection<string> together)
    {
        Code(skippable && aimed != following ? [.. together, $"%H({Shortcut},{following})%"] : together);
        aimed = following;
    }

    void Aim(int point)
    {
        if (!skippable || aimed == point) return;
        Code($"%H({Shortcut},{point})%");
        aimed = point;
    }

    static int NextPoint(List<Statement> block, int k, int otherwise) =>
        block.Skip(k + 1).FirstOrDefault(statement => statement.Point > 0)?.Point ?? otherwise;

    /// <summary>
    /// Writes statements one after the other; then the scene goes on at 'after' (0: it ends), and a skip at 'point'.
    /// Tells whether it ever comes so far.
    /// </summary>
    bool Full(List<Statement> block, int after, int point)
    {
        for (int k = 0; k < block.Count; k++)
        {
            Statement statement = block[k];
            bool last = k + 1 == block.Count;
            following = skippable ? NextPoint(block, k, point) : 0;
            if (skippable && statement is not If && (!statement.Lasts || statement is Move or Together or Camera))
                Aim(statement.Point > 0 ? statement.Point : following);
            bool flows = !statement.Ends;
            if (statement is If or Say { Answers.Count: > 0 })
            {
                int join = last ? after : Label();
                flows = statement is If fork ? FullIf(fork, join, following) : FullSay((Say)statement, join, following);
                if (flows && last) return true;
                if (flows) Mark(join);
            }
            else if (statement is Battle battle) Full(battle, staysDark: !last && block[k + 1] is Dark or Fade { Away: true, White: false });
            else Full(statement);
            if (flows) continue;
            return last ? false : throw block[k + 1].Where.Fault("nobody ever gets here");
        }
        if (after == 0) Finish();
        else Go(after);
        return true;
    }

    void Brief(List<Statement> block, int point)
    {
        for (int k = 0; k < block.Count; k++)
        {
            Statement statement = block[k];
            if (!statement.Brief)
            {
                Note(statement);
                continue;
            }
            if (statement.Point > 0) Mark(statement.Point);
            int next = NextPoint(block, k, point);
            if (statement is If fork) BriefIf(fork, next);
            else if (statement is Say question) BriefSay(question, next);
            else if (statement.Asks) AskInFull(statement);
            else Brief(statement);
            if (statement.Ends) return;
        }
        Go(point);
    }

    /// <summary>Runs each way from the same state of the stage; keeps what all that go on agree about.</summary>
    bool Forks(Spot where, IEnumerable<Func<bool>> ways)
    {
        View before = view;
        var after = new List<View>();
        foreach (Func<bool> way in ways)
        {
            view = before with { At = new(before.At) };
            if (way()) after.Add(view);
        }
        if (after.Count == 0) return false;
        view = after[0] with
        {
            At = after[0].At.ToDictionary(pair => pair.Key, pair => after.TrueForAll(other => other.At[pair.Key] == pair.Value) ? pair.Value : null),
            Music = after.TrueForAll(other => other.Music == after[0].Music) ? after[0].Music : null,
        };
        return after.TrueForAll(other => other.Cover == view.Cover) ? true : throw where.Fault("one way ends in the dark, the other doesn't");
    }

    bool FullIf(If fork, int join, int point)
    {
        Turn();
        int[] ways = [.. fork.Ways.Select(_ => Label())];
        int other = fork.Otherwise is { Count: > 0 } || join == 0 ? Label() : join;
        WriteFork(fork, ways, other);
        bool Way(int label, List<Statement> block)
        {
            Mark(label);
            return Full(block, join, point);
        }
        return Forks(fork.Where, [.. fork.Ways.Select((way, k) => (Func<bool>)(() => Way(ways[k], way.Block))),
                                  () => other == join || Way(other, fork.Otherwise ?? [])]);
    }

    void BriefIf(If fork, int point)
    {
        int[] ways = [.. fork.Ways.Select(_ => Label())];
        int other = fork.Otherwise is { Count: > 0 } ? Label() : point;
        WriteFork(fork, ways, other);
        bool Way(int label, List<Statement> block)
        {
            Mark(label);
            Brief(block, point);
            return !Statement.EndsWith(block);
        }
        Forks(fork.Where, [.. fork.Ways.Select((way, k) => (Func<bool>)(() => Way(ways[k], way.Block))),
                           () => other == point || Way(other, fork.Otherwise!)]);
    }

    void WriteFork(If fork, int[] labels, int other) =>
        Write(Jump.Where(fork.Ways.Select((way, k) => (way.When, labels[k])), other) + @"\K");

    void BriefSay(Say question, int point)
    {
        AskInFull(question);
        questions.Push(question);
        Forks(question.Where, question.Answers.Select(answer => (Func<bool>)(() =>
        {
            Brief(answer.Block, point);
            return !Statement.EndsWith(answer.Block);
        })));
        questions.Pop();
    }

    /// <summary>A skip stops where the player is asked something: back to the full version.</summary>
    void AskInFull(Statement statement)
    {
        Restore();
        Code("%F(136,0)%");
        statement.Again = Label();
        Go(statement.Again);
    }

    /// <summary>The skip left the screen black.</summary>
    void Restore()
    {
        if (view.Cover == Cover.None) Slow("%E(13,5,0,0,0)%");
        else Code(Covers(white: view.Cover != Cover.Dark));
    }
}
