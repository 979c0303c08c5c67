// Plays every scene of a map in every way it can go, to find what nobody can reach, leave or skip.
using Tollmire.Content.Scripts;
using SceneScript = Tollmire.Content.Scripts.Script;

namespace Tollmire.Tests.Script;

/// <summary>
/// Works through a map's handlers in the constructor, so the lists and counters are complete once
/// it returns. SceneStates finds a state that leads to each handler, Scene varies it, Play runs it
/// in both languages, and EveryWay turns the questions a run met into further runs. Things then
/// does the same for what has no handler. A LockedException ends only the scene or cause being
/// played and becomes an entry in Faults. All runs of a language share one SceneStage, which each
/// run enters anew, so what is needed of the game's state must be taken before the next run begins.
/// </summary>
sealed class SceneProof
{
    /// <summary>
    /// The flag of story event n is FirstEvent + n, so event 4 has flag 234.
    /// </summary>
    const int MostWays = 400, FirstEvent = 230, StoryRepeats = 30;

    readonly SceneStage english, japanese;
    readonly Dictionary<Language, Compiled> common, made;
    readonly SceneScript script;
    readonly int skipsOfScene, every;
    /// <summary>
    /// Filled by the English runs alone. With 'every' above 1, texts of scenes that were left out
    /// are missing here and so turn up in Unread.
    /// </summary>
    readonly HashSet<Spot> read = [];

    public List<string> Faults { get; } = [];
    /// <summary>
    /// Counts the scenes that 'every' leaves out as well.
    /// </summary>
    public int Scenes { get; private set; }
    public int Ways { get; private set; }
    public int Skips { get; private set; }

    /// <summary>Texts that nobody has read in any scene.</summary>
    public List<Spot> Unread => [.. made[Language.English].Lines.Values.Distinct().Except(read).OrderBy(spot => spot.Line)];

    /// <param name="skips">A scene that can be skipped is skipped at so many moments.</param>
    /// <param name="every">Not all scenes are played, but each one of so many.</param>
    public SceneProof(SceneStage english, SceneStage japanese, ScriptProject project, string file, int skips, int every = 1)
    {
        (this.english, this.japanese, skipsOfScene, this.every) = (english, japanese, skips, every);
        (common, made) = (project.Compile("000-common.txt"), project.Compile(file));
        script = made[Language.English].Script;
        var reached = new HashSet<Spot>();
        foreach (var (cause, handlers) in script.Handlers)
        {
            List<Condition> goals = SceneStates.Of(made[Language.English], cause, english.game.data.eve_field_map_tbl);
            foreach (Handler handler in handlers)
            {
                // A handler without a condition takes every state, so its negation below leaves
                // none for the handlers after it.
                Condition when = handler.When ?? Condition.Always;
                if (SceneStates.Solve([.. goals, when]) != null)
                {
                    reached.Add(handler.Where);
                    Scene(cause, handler, handlers.Exists(other => other.Skippable), [.. goals, when]);
                }
                // A later handler gets its turn only where the earlier ones fail: after handlers
                // for A and B, the third is solved with not A and not B.
                goals = [.. goals, new Not(when)];
            }
        }
        // One handler can stand under several causes. It is a fault only if none of them reaches
        // it, and it is named once, with its first cause.
        foreach (var handler in script.Handlers.SelectMany(pair => pair.Value.Select(handler => (Cause: pair.Key, handler.Where)))
            .DistinctBy(handler => handler.Where))
            if (!reached.Contains(handler.Where))
                Faults.Add($"{handler.Where.File}({handler.Where.Line}): nobody can ever get here: " + (handler.Cause.What == "story"
                    ? "events.txt, which lists the story events of each map, has no such event"
                    : "an earlier scene always takes its place, or the person has left by then"));
        Things();
    }

    /// <summary>Boxes, switches and ways out need no scene of their own.</summary>
    void Things()
    {
        Stage stage = script.Stage;
        IEnumerable<Cause> causes = [.. stage.Things.Values.Where(thing => thing.IsBox).Select(box => new Cause("open", box.Name)),
            .. stage.Things.Values.Where(thing => thing.Placed.Switch != "").Select(lever => new Cause("talk", lever.Name)),
            .. stage.Ways.Select((_, number) => new Cause("exit", $"{number}"))];
        foreach (Cause cause in causes.Where((_, number) => number % every == 0))
        {
            // Causes with a handler were played by the constructor; those that no state allows are
            // passed over without a fault.
            if (script.Handlers.ContainsKey(cause)
                || SceneStates.Solve(SceneStates.Of(made[Language.English], cause, english.game.data.eve_field_map_tbl)) is not { } known) continue;
            try
            {
                // Only a box has to say something; a lever or a way out may stay silent.
                if (!Play(cause, known, false) && cause.What == "open") throw new LockedException("nothing happens");
            }
            catch (LockedException fault) { Faults.Add($"{cause}: {fault.Message}"); }
        }
    }

    void Scene(Cause cause, Handler handler, bool skippable, List<Condition> goals)
    {
        if (Scenes++ % every != 0) return;
        // States as sorted text, so that the same facts in another order aren't played twice.
        var seen = new HashSet<string>();
        foreach (List<Condition> wanted in SceneStates.Turns(handler.Block, goals).Prepend(goals))
        {
            if (SceneStates.Solve(wanted) is not { } found) continue;
            // If the scene adds 1 to a variable and then asks for 3, the solved state holds 3,
            // which the sum would overshoot. The second state starts at 2 and gets there.
            foreach (List<Fact> state in (List<Fact>[])[found, SceneStates.BeforeSums(handler.Block, found)])
            {
                if (!seen.Add(string.Join(' ', state.Order(Comparer<Fact>.Create((a, b) => (a.Subject, a.Index).CompareTo((b.Subject, b.Index))))))) continue;
                try { Play(cause, state, skippable); }
                catch (LockedException fault)
                {
                    Faults.Add($"{handler.Where.File}({handler.Where.Line}): {cause}: {fault.Message} "
                        + $"(with {string.Join(", ", state.Select(fact => $"{fact.Subject} {fact.Index} = {fact.Value}"))})");
                    // The first fault ends the scene, as its other states would often repeat it.
                    return;
                }
            }
        }
    }

    /// <summary>Every answer and every end of a battle, in both languages. Tells whether there was anything to read.</summary>
    bool Play(Cause cause, List<Fact> known, bool skippable)
    {
        // The other story events of this map have taken place, or they would come first.
        List<Fact> state = [.. english.game.data.eve_field_map_tbl[script.Stage.Number].Select(row => row[0])
            .Where(number => number >= 0 && cause != new Cause("story", $"{number}")).Select(number => new Fact(Subject.Flag, FirstEvent + number, 1))];
        // Enter adds gold to what the party has instead of setting it, so there must be just one
        // such fact.
        if (!known.Exists(fact => fact.Subject == Subject.Gold)) state.Add(new Fact(Subject.Gold, 0, 500));
        // These come last because Enter writes flags in order: a story flag that the scene needs
        // at 0 overrides the 1 from above.
        state.AddRange(known);
        bool anything = false;
        foreach (Language language in (Language[])[Language.English, Language.Japanese])
        {
            SceneStage stage = language == Language.English ? english : japanese;
            ScenePlayer Run(IEnumerable<int> answers, int? skipAt = null)
            {
                var run = new ScenePlayer(stage, common[language], made[language], state, answers, skipAt);
                if (run.Begin(cause) != Seen.Free) return run;
                run.CheckFree();
                // Unless the scene has set its own flag, the event would still be due.
                // StoryRepeats is exempt.
                if (cause.What == "story" && cause.Who != $"{StoryRepeats}" && stage.f[FirstEvent + int.Parse(cause.Who)] == 0)
                    throw new LockedException("this story event would come again");
                return run;
            }
            foreach (var (answers, run) in EveryWay(answers => Run(answers)))
            {
                Ways++;
                anything = run.Places.Count > 0;
                if (language != Language.English) continue;
                foreach (int place in run.Places)
                    if (made[language].Lines.TryGetValue(place, out Spot where)) read.Add(where);
                if (!skippable || skipsOfScene == 0) continue;
                // Copied now, since the skipping runs below change the same stage.
                Outcome whole = run.Outcome();
                int frames = run.Frames;
                // 100 frames and 4 skips give steps of 25, at frames 1, 26, 51 and 76; a remainder
                // can add one more. Max keeps the step from being 0 in short scenes, which would
                // never end.
                for (int frame = 1; frame < frames; frame += Math.Max(1, frames / skipsOfScene), Skips++)
                    if (whole.Compare(Run(answers, frame).Outcome()) is var difference and not "")
                        throw new LockedException($"skipped after {frame} frames, with the answers {string.Join(' ', answers)}: {difference}");
            }
        }
        return anything;
    }

    /// <summary>Runs a scene with every possible row of answers.</summary>
    static IEnumerable<(int[] Answers, ScenePlayer Run)> EveryWay(Func<int[], ScenePlayer> runWith)
    {
        var waiting = new Stack<int[]>([[]]);
        for (int count = 0; waiting.TryPop(out int[]? answers); count++)
        {
            if (count > MostWays) throw new LockedException($"more than {MostWays} ways through this scene");
            ScenePlayer run = runWith(answers);
            yield return (answers, run);
            int[] given = [.. run.Asked.Select(asked => asked.Answer)];
            // Starts behind the given answers, whose alternatives are already pushed. If a first
            // run meets questions of 2 and 3 rows, it answers 0, 0 and pushes [1], [0,1] and
            // [0,2]; [1] later adds [1,1] and [1,2], six ways in all. A question that comes again
            // isn't branched, or one that repeats until it is answered rightly would branch
            // without end.
            for (int k = answers.Length; k < run.Asked.Count; k++)
                if (run.Asked[k].Before == 0)
                    for (int other = 0; other < run.Asked[k].Rows; other++)
                        if (other != run.Asked[k].Answer) waiting.Push([.. given[..k], other]);
        }
    }
}
