// Plays a scene the way a player would: reads, answers, skips.
using Tollmire.Content.Scripts;

namespace Tollmire.Tests.Script;

/// <summary>What is true before a scene begins. Who joined is a party member with his number.</summary>
readonly record struct Fact(Subject Subject, int Index, int Value);

/// <summary>Everything of a game that outlives a scene.</summary>
sealed record Outcome(short[] Variables, sbyte[] Flags, Dictionary<int, (int, int, int, int)?> Places, (int, int, int, int)? Gone, int Fights)
{
    /// <summary>What is different after a skip; empty if nothing is.</summary>
    public string Compare(Outcome skipped)
    {
        for (int k = 0; k < Variables.Length; k++)
            if (Variables[k] != skipped.Variables[k]) return $"variable {k} is {skipped.Variables[k]}, not {Variables[k]}";
        for (int k = 0; k < Flags.Length; k++)
            if (Flags[k] != skipped.Flags[k]) return $"flag {k} is {skipped.Flags[k]}, not {Flags[k]}";
        foreach (var (slot, place) in Places)
            if (!skipped.Places.TryGetValue(slot, out var other) || place != null && other != null && other != place)
                return $"slot {slot} stands at {other}, not at {place}";
        return Gone != skipped.Gone ? $"goes to {skipped.Gone}, not to {Gone}" : Fights != skipped.Fights ? $"{skipped.Fights} battles, not {Fights}" : "";
    }
}

/// <summary>One scene from its cause to the moment in which the player is free again.</summary>
sealed class ScenePlayer
{
    const int MostFrames = 60_000;

    readonly Compiled compiled;
    readonly Queue<int> answers;
    Seen seen = Seen.Nothing;
    bool skipped;
    int? skipAt;

    public SceneField Field { get; }

    /// <summary>The places behind all boxes that were read.</summary>
    public HashSet<int> Places { get; } = [];
    public List<(string Question, int Rows, int Answer, int Before)> Asked { get; } = [];

    /// <summary>What a player reads, with all that happens in between.</summary>
    public List<string> Told { get; } = [];

    /// <param name="skipAt">The player skips after so many frames.</param>
    public ScenePlayer(gameSystem game, Compiled common, Compiled compiled, IEnumerable<Fact> state, IEnumerable<int> answers, int? skipAt = null)
    {
        (this.compiled, this.answers, this.skipAt) = (compiled, new Queue<int>(answers), skipAt);
        Start(game);
        Field = new SceneField(game, Math.Max(compiled.Script.Stage.Number, 0), common.Data, compiled.Data) { Tell = Told.Add, Lost = group => Choose(["won", "lost"], $"{group}") == 1 };
        Field.f[137] = Field.f[177] = 1;                    // as in a new game: no skipping, no reading back
        foreach (var (subject, index, value) in state)
            switch (subject)
            {
                case Subject.Item:
                    game.app.item_chk_cnt = value;
                    game.party.item_chk(index, 1);
                    break;
                case Subject.Gold: game.party.hen_gold_add(value); break;
                case Subject.Flag: Field.f[index] = (sbyte)value; break;
                default:
                    Field.v[index] = (short)value;
                    foreach (Thing plate in compiled.Script.Stage.Things.Values.Where(thing => thing.IsPlate))
                        if (compiled.TestOf(new Content.Maps.Condition("if", plate.Switch, 1)).Index == index)
                            (value > 0 ? Field.Pressed : Field.Released).Add((plate.X, plate.Y));
                    break;
            }
    }

    /// <summary>A new game: nothing has happened, and the first hero leads.</summary>
    static void Start(gameSystem game)
    {
        const int Roster = 7901, Teams = 7931, End = 7943;
        Array.Clear(game.app.scr_hensu);
        Array.Clear(game.app.scr_flg);
        Array.Fill(game.app.scr_hensu, (short)-1, Roster, End - Roster);
        game.app.scr_hensu[Roster] = game.app.scr_hensu[Teams] = 0;
    }

    /// <summary>Arrives on the map, then causes the scene. A new game begins under a black fill.</summary>
    public Seen Begin(Cause cause)
    {
        Field.f[59] = (sbyte)(cause == new Cause("story", "0") ? 1 : 0);
        Seen end = Go();
        if (end != Seen.Free || cause.What is "story" or "arrive") return end;
        Asked.Clear();
        bool begun = cause.What == "exit" ? Field.WalkOut(int.Parse(cause.Who)) : Field.Touch(compiled.Script.Stage.Slot(cause.Who)!.Value);
        if (!begun) throw new LockedException($"nothing happens with {cause.Who}");
        seen = Seen.Nothing;
        return Go();
    }

    /// <summary>Frames until the player is free, has left the map, or the game is over.</summary>
    Seen Go()
    {
        int quiet = 0;
        for (int frame = 0; frame < MostFrames; frame++)
        {
            Key key = default;
            if (skipAt != null && seen is Seen.Box or Seen.Choice or Seen.Nothing && --skipAt < 0 && Field.v[3] is 4 or 22 && Field.InMessage)
            {
                (key, skipAt, skipped) = (Key.Skip, null, true);
                Told.Add("(skips)");
            }
            else if (seen == Seen.Box) key = Key.Decide;
            else if (seen == Seen.Choice) key = Key.Answer(Choose(Field.Text));
            seen = Field.Frame(key);
            if (seen == Seen.Box && key == default) Read();
            if (seen is Seen.Left or Seen.Over) return seen;
            quiet = seen == Seen.Free ? quiet + 1 : 0;
            if (quiet == 3) return Seen.Free;
        }
        throw new LockedException("the player never gets free");
    }

    void Read()
    {
        Places.Add(Field.Place);
        if (Field.f[59] is 1 or 3) throw new LockedException($"nobody can read this, the screen is covered: {Field.Text[0]}");
        Told.Add(string.Join('/', Field.Text));
    }

    /// <summary>The wanted answer; without one the first, and the next one if the same question comes again.</summary>
    int Choose(List<string> rows, string group = "")
    {
        string question = $"{group} {string.Join('/', rows)}";
        int before = Asked.Count(asked => asked.Question == question);
        int answer = skipped && Asked.Count > 0 && Asked[^1].Question == question ? Asked[^1].Answer    // skipped before it took effect
            : answers.Count > 0 ? answers.Dequeue() : before % rows.Count;
        skipped = false;
        if (answer >= rows.Count) throw new LockedException($"there is no answer {answer}");
        Asked.Add((question, rows.Count, answer, before));
        Told.Add(string.Join("   ", rows.Select((row, k) => k == answer ? $"[{row}]" : row)));
        return answer;
    }

    /// <summary>After a scene nothing of it may be left over.</summary>
    public void CheckFree(gameSystem game)
    {
        (string Name, int Value)[] rest =
        [
            ("the event request", Field.v[0]), ("the event kind", Field.v[3]), ("the event mark", Field.f[36]), ("the scripted camera", Field.f[13]),
            ("the black screen", Field.f[59]), ("the skip", Field.f[136]), ("a call of the common script", Field.v[23]), ("walks", Field.Moving),
            ("portraits", Field.Faces.Count), ("pending calls", game.app.ret_cnt),
        ];
        if (rest.Any(part => part.Value != 0)) throw new LockedException("left over: " + string.Join(", ", rest.Where(part => part.Value != 0).Select(part => part.Name)));
        if (game.script.Scr_lock_chk()) throw new LockedException("the player is not free");
    }

    public Outcome Outcome()
    {
        var (variables, flags) = ((short[])Field.v.Clone(), (sbyte[])Field.f.Clone());
        foreach (int k in (int[])[4, 10, 23, 24, 27, 275, 278]) variables[k] = 0;           // they only matter while a scene runs
        foreach (int k in (int[])[1, 2, 3]) flags[k] = 0;
        if (Field.Gone == null)
            return new Outcome(variables, flags, Field.People.ToDictionary(slot => slot, slot => Field.Walks(slot) ? ((int, int, int, int)?)null : Field.PlaceOf(slot)), null, Field.Fights);
        foreach (int k in (int[])[56, 59, 136, 137]) flags[k] = 0;                          // the next map sets these anew
        return new Outcome(variables, flags, [], Field.Gone, Field.Fights);
    }
}
