// Plays a scene the way a player would: reads, answers, skips, all with the keys.
using Tollmire.Content.Scripts;
using Tollmire.Shop;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Script;

enum Seen { Free, Left, Over }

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
    const int MostFrames = 60_000, Cell = 64;

    readonly SceneStage stage;
    readonly Compiled common, compiled;
    readonly IReadOnlyCollection<Fact> state;
    readonly Queue<int> answers;
    MessagePage? read;
    bool skipped, asking, skipsAgain;
    int wanted;
    int? skipAt;

    short[] v => stage.v;
    sbyte[] f => stage.f;

    /// <summary>Frames of the scene itself, and its battles.</summary>
    public int Frames { get; private set; }
    public int Fights { get; private set; }

    /// <summary>The places behind all boxes that were read, counted in the map's own file.</summary>
    public HashSet<int> Places { get; } = [];
    public List<(string Question, int Rows, int Answer, int Before)> Asked { get; } = [];

    /// <summary>What a player reads, with all that happens in between.</summary>
    public List<string> Told { get; } = [];

    public (int Map, int X, int Y, int Facing)? Gone { get; private set; }

    /// <param name="skipAt">The player skips after so many frames, and from then on after each battle.</param>
    public ScenePlayer(SceneStage stage, Compiled common, Compiled compiled, IReadOnlyCollection<Fact> state, IEnumerable<int> answers, int? skipAt = null)
    {
        (this.stage, this.common, this.compiled, this.state) = (stage, common, compiled, state);
        (this.answers, this.skipAt) = (new Queue<int>(answers), skipAt);
    }

    /// <summary>Arrives on the map, then causes the scene. A new game begins under a black fill.</summary>
    public Seen Begin(Cause cause)
    {
        stage.Enter(compiled.Script.Stage.Number, common.Data, compiled.Data, state);
        if (cause == new Cause("story", "0")) f[flg_screen_fill] = 1;
        Seen end = Go();
        if (end != Seen.Free || cause.What is "story" or "arrive") return end;
        Asked.Clear();
        Frames = 0;
        SetPlates();
        bool begun = cause.What == "exit" ? stage.WalkOut(int.Parse(cause.Who)) : stage.Touch(compiled.Script.Stage.Slot(cause.Who)!.Value);
        if (!begun) throw new LockedException($"nothing happens with {cause.Who}");
        return Go();
    }

    /// <summary>The state may ask for a plate that is held down, or for one that is not. Whoever depends on it comes or goes.</summary>
    void SetPlates()
    {
        foreach (Thing plate in compiled.Script.Stage.Things.Values.Where(thing => thing.Placed.IsPlate))
        {
            int index = compiled.TestOf(new Content.Maps.Condition("if", plate.Placed.Switch, 1)).Index;
            foreach (Fact fact in state.Where(fact => fact.Subject == Subject.Variable && fact.Index == index))
            {
                stage.SetBlock(plate.X, plate.Y, fact.Value > 0);
                v[index] = (short)fact.Value;
                stage.game.chars.LookAgain();
            }
        }
        if (stage.game.chars.chrMakChk) stage.Play.Frames(2);
    }

    /// <summary>Frames until the player is free, has left the map, or the game is over.</summary>
    Seen Go()
    {
        for (int quiet = 0; Frames < MostFrames; Frames++)
        {
            string key = KeyOfFrame();
            if (key != "") stage.Play.host.Controls.Down(key);
            stage.Play.Frames();
            if (key != "") stage.Play.host.Controls.Up(key);
            if (stage.Play.Phase != game_phase_field) return Leave();
            ServeScreens();
            quiet = IsFree ? quiet + 1 : 0;
            if (quiet == 3) return Seen.Free;
        }
        throw new LockedException("the player never gets free");
    }

    bool InMessage => stage.game.talk.scr_msg_idx != -1 || stage.game.talk.scr_msg_wait != MessageWait.None;

    bool IsFree => !InMessage && f[flg_event_running] == 0 && v[hensu_event_kind] == 0
        && v[hensu_event_request] == 0 && v[OpenShop] == 0 && stage.game.draw.efe_wait_pha == 0;

    /// <summary>A key goes down in one frame and up in the next.</summary>
    string KeyOfFrame()
    {
        var talk = stage.game.talk;
        if (Frames % 2 != 0) return "";
        if (skipAt <= Frames && talk.MaySkip)
        {
            (skipAt, skipped, skipsAgain) = (null, true, true);
            Told.Add("(skips)");
            return "f1";
        }
        if (talk.question.IsOpen) return Answer();
        asking = false;
        if (talk.Shown is { IsComplete: true } page && page != read) Read(page);
        return talk.WaitsForReader ? "enter" : "";
    }

    void Read(MessagePage page)
    {
        read = page;
        Places.Add(stage.game.talk.ReadTo - common.Data.Length);
        string text = string.Join('/', page.Lines.Select(line => line.Text).Where(line => line != ""));
        if (f[flg_screen_fill] is 1 or 3) throw new LockedException($"nobody can read this, the screen is covered: {text}");
        Told.Add(text);
    }

    /// <summary>Moves the cursor to the wanted answer, and decides for it.</summary>
    string Answer()
    {
        var question = stage.game.talk.question;
        if (!asking) wanted = Choose([.. question.Asked!.Answers.Select(answer => answer.En)]);
        asking = true;
        return question.Answer == wanted ? "enter" : "down";
    }

    /// <summary>The wanted answer; without one the first, and the next one if the same question comes again.</summary>
    int Choose(string[] rows, string group = "")
    {
        string question = $"{group} {string.Join('/', rows)}";
        int before = Asked.Count(asked => asked.Question == question);
        int answer = skipped && Asked.Count > 0 && Asked[^1].Question == question ? Asked[^1].Answer    // skipped before it took effect
            : answers.Count > 0 ? answers.Dequeue() : before % rows.Length;
        skipped = false;
        if (answer >= rows.Length) throw new LockedException($"there is no answer {answer}");
        Asked.Add((question, rows.Length, answer, before));
        Told.Add(string.Join("   ", rows.Select((row, k) => k == answer ? $"[{row}]" : row)));
        return answer;
    }

    /// <summary>The moments of the battle whose words are still to be read, one after the other; null while there is no battle.</summary>
    Queue<Moment>? moments;

    /// <summary>Reads what is said in the middle of a battle. Meanwhile the field waits, as if another screen had the player.</summary>
    bool HearsMore()
    {
        const int Held = 4;
        if (stage.game.talk.SpeaksInBattle) return true;
        moments ??= new(stage.game.flow.btl_event.scr_btl_wait);
        stage.game.draw.EndTransition();
        v[hensu_side_state] = Held;
        if (moments.TryDequeue(out Moment next))
        {
            stage.game.talk.SpeakInBattle(next.Mark);
            if (stage.game.talk.SpeaksInBattle) return true;
            throw new LockedException($"the words of a moment are nowhere: {next}");
        }
        moments = null;
        return false;
    }

    readonly HashSet<int> lostTo = [];

    /// <summary>Battles and screens that a scene opens are over at once; a battle that may be lost is won and lost.</summary>
    void ServeScreens()
    {
        const int Over = 1, TwentyTurns = 999;
        if (v[hensu_side_state] > Over)
        {
            var mode = (SideMode)v[hensu_side_mode];
            int group = v[hensu_battle_group];
            if (mode is SideMode.Battle or SideMode.BattleMayBeLost)
            {
                if (HearsMore()) return;
                bool lost = mode == SideMode.BattleMayBeLost && Choose(["won", "lost"], $"{group}") == 1;
                if (lost && !lostTo.Add(group)) throw new LockedException("whoever loses has to fight again at once: he can't grow stronger first");
                if (group == TwentyTurns && Choose(["no record", "a record"], $"{group}") == 1) f[flg_arena_beaten] = 1;
                Fights++;
                Told.Add($"(battle with group {group}: {(lost ? "lost" : "won")})");
                stage.EndBattle(lost);
                if (skipsAgain) skipAt = Frames;
            }
            else Told.Add($"(screen {mode})");
            stage.Play.CloseScreen();
        }
        if (v[OpenShop] == 0 || f[flg_event_running] != 0 || v[hensu_event_kind] != 0) return;
        const int ShopLeft = 25, OfGame = 1;
        Told.Add($"(shop {stage.game.script.makParDat[0]}: {(v[OpenShop] == 1 ? "buy" : "sell")} {(v[303] != 0 ? "equipment" : "goods")})");
        stage.game.menu.kill_menu_ret_all();
        (v[hensu_event_kind], v[hensu_event_request]) = (ShopLeft, OfGame);
    }

    const int OpenShop = 301;

    Seen Leave()
    {
        if (v[hensu_event_end_code] is 1 or 7 or 10) return Seen.Over;
        Gone = (v[hensu_map], stage.game.map.worpPosX / Cell, stage.game.map.worpPosY / Cell, stage.game.map.worpMuki);
        return Seen.Left;
    }

    /// <summary>After a scene nothing of it may be left over.</summary>
    public void CheckFree()
    {
        (string Name, int Value)[] rest =
        [
            ("the scripted camera", f[flg_view_camera]), ("the black screen", f[flg_screen_fill]), ("the skip", f[136]), ("a call of the common script", v[23]),
            ("walks", stage.game.chars.WalksUnderWay), ("pending calls", stage.game.script.ret_cnt), ("something on the screen", (int)stage.game.talk.Layers),
        ];
        if (rest.Any(part => part.Value != 0))
            throw new LockedException("left over: " + string.Join(", ", rest.Where(part => part.Value != 0).Select(part => part.Name)));
        if (stage.game.script.Scr_lock_chk()) throw new LockedException("the player is not free");
        if (!stage.game.map.IsOnMap(v[hensu_map], stage.Play.Hero.x, stage.Play.Hero.y)) throw new LockedException("the hero was led out of the map");
    }

    public Outcome Outcome()
    {
        var (variables, flags) = ((short[])v.Clone(), (sbyte[])f.Clone());
        foreach (int k in (int[])[4, 10, 23, 24, 27, 275, 278]) variables[k] = 0;           // they only matter while a scene runs
        // the automatic save notes when, where and in which quest it was
        foreach (int k in (int[])[280, 281, 284, 285, 1108, hensu_pos_x, hensu_pos_y, hensu_pos_muki, hensu_world_quest]) variables[k] = 0;
        foreach (int k in (int[])[1092, 1106]) variables[k] = 0;                            // steps to the next monsters, drawn by chance
        foreach (int k in (int[])[1, 2, 3]) flags[k] = 0;
        if (Gone == null) return new Outcome(variables, flags, stage.Places(), null, Fights);
        foreach (int k in (int[])[56, 59, 136, 137]) flags[k] = 0;                          // the next map sets these anew
        return new Outcome(variables, flags, [], Gone, Fights);
    }
}
