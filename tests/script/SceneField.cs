// The field as far as scenes need it, round the game's own interpreter: who is there, who walks, what covers the screen.
using System.Text.RegularExpressions;

namespace Tollmire.Tests.Script;

/// <summary>The player could not go on, or the scene does something that can't work.</summary>
sealed class LockedException(string message) : Exception(message);

/// <summary>One frame after the other: the interpreter's step or the message that it started, then everybody's walks.</summary>
sealed partial class SceneField
{
    const int Cell = 64, MostWalkers = 16, MapChange = 6;

    readonly gameSystem game;
    readonly bool[] present = new bool[180];
    readonly Dictionary<int, Walk> walks = [];
    readonly int[] alpha = new int[180];
    readonly Dictionary<int, int> exits = [];
    readonly int commonSize;
    int moving;
    bool heroBusy;
    (int Kind, int Left, int All)? effect;

    GameLib app => game.app;
    public short[] v => game.app.scr_hensu;
    public sbyte[] f => game.app.scr_flg;

    public int Frames { get; private set; }
    public int Fights { get; private set; }
    public (int Map, int X, int Y, int Facing)? Gone { get; private set; }
    public IEnumerable<int> People => Enumerable.Range(0, present.Length).Where(slot => present[slot]);
    public int Moving => moving;
    public bool Walks(int slot) => walks.ContainsKey(slot);
    public (int, int, int, int) PlaceOf(int slot) => (app.gchr[slot].object_x, app.gchr[slot].object_y, app.gchr[slot].muki, alpha[slot]);

    /// <summary>Cells that a block lies on, or never does, whatever the map says: for scenes that ask about a plate.</summary>
    public List<(int X, int Y)> Pressed { get; } = [];
    public List<(int X, int Y)> Released { get; } = [];

    /// <summary>Is a battle lost that may be lost?</summary>
    public Func<int, bool> Lost { get; set; } = _ => false;
    public Action<string> Tell { get; set; } = _ => { };

    /// <summary>Comes to a map with the common script and its own.</summary>
    public SceneField(gameSystem game, int map, byte[] common, byte[] own)
    {
        this.game = game;
        commonSize = common.Length;
        v[299] = (short)map;
        foreach (FieldCharacter chr in app.gchr) chr.flg = 0;
        common.CopyTo(app.scr_data, 0);
        own.CopyTo(app.scr_data, common.Length);
        game.script.scr_init(common.Length + own.Length);
        v[0] = 3;
        Array.Clear(v, 100, 20);
        ClearPage();
    }

    /// <summary>Answers what the player sees: null, Box (waits for a key), Choice, Free, Left (the map) or Over (the game).</summary>
    public Seen Frame(Key key = default)
    {
        Frames++;
        var seen = Seen.Nothing;
        if (InMessage) seen = Talk(key);
        else
        {
            NoteBlocks();
            game.script.scr_go();
            LookAtPeople();
            if (app.scr_msg_idx != -1) ClearPage();
        }
        if (!InMessage && v[301] != 0 && f[36] == 0 && v[3] == 0)
        {
            Tell($"(shop {app.makParDat[0]}: {(v[301] == 1 ? "buy" : "sell")} {(v[303] != 0 ? "equipment" : "goods")})");
            (v[3], v[0]) = (25, 1);
        }
        Move();
        if (v[6] == MapChange)
        {
            Gone ??= (app.worpMap >> 2, app.worpPosX / Cell, app.worpPosY / Cell, app.worpMuki);
            return Seen.Left;
        }
        if (v[6] is 1 or 7 or 10) return Seen.Over;
        if (f[36] != 0 || v[3] != 0 || InMessage || v[0] != 0 || v[301] != 0) return seen;
        f[59] = 0;
        return Seen.Free;
    }

    public bool InMessage => app.scr_msg_idx != -1 || app.scr_msg_wait != 0;

    /// <summary>The player talks to, steps onto or opens whatever has this slot.</summary>
    public bool Touch(int slot)
    {
        if (f[36] != 0 || v[3] != 0) throw new LockedException("the player can't act, an event still holds the field");
        return present[slot] && game.script.Scr_event_go_chk_sub(slot, 0);
    }

    /// <summary>The player walks out by one of the map's ways, as the field hands it over.</summary>
    public bool WalkOut(int way)
    {
        int at = exits[way];
        bool begun = Touch(2);
        byte[] entry = app.scr_data[at..(at + 16)];
        (app.makParDat[0], app.makParDat[1], app.makParDat[2], app.makParDat[3]) = (Cell * entry[8], Cell * entry[9], entry[10], (sbyte)entry[11]);
        app.makParCnt = entry[11] == 207 ? 3 : 4;
        return begun;
    }

    /// <summary>What the interpreter found in the character table stands on the map.</summary>
    void LookAtPeople()
    {
        for (int slot = 0; slot < app.makFlgCnt; slot++)
        {
            int at = app.makFlgIdx[slot];
            if (at == 0) app.gchr[slot].flg = 0;
            else if (!present[slot]) Make(slot, app.scr_data.AsSpan(at, 16));
            present[slot] = at > 0;
        }
        if (app.makFlgCnt == 0) return;
        exits.Clear();
        for (int way = 0; way < app.makWorpCnt; way++)
            if (app.makWorpIdx[way] > 0) exits[way] = app.makWorpIdx[way];
    }

    void Make(int slot, ReadOnlySpan<byte> entry)
    {
        (app.gchr[slot].object_x, app.gchr[slot].object_y) = ((short)(Cell * entry[4]), (short)(Cell * entry[5]));
        (app.gchr[slot].muki, app.gchr[slot].char_type, app.gchr[slot].flg, app.gchr[slot].hp) = ((sbyte)entry[2], (CharacterKind)(entry[3] >> 4), CharacterMark.Alive, 1);
        alpha[slot] = 100;
        if (slot == 0) (v[294], v[295]) = (app.gchr[0].object_x, app.gchr[0].object_y);
    }

    /// <summary>The places of everything that can be pushed are part of the saved game.</summary>
    void NoteBlocks()
    {
        var blocks = People.Where(slot => app.gchr[slot].char_type == CharacterKind.Block).Select(slot => (X: (int)app.gchr[slot].object_x, Y: (int)app.gchr[slot].object_y))
            .Where(block => !Released.Contains((block.X / Cell, block.Y / Cell))).Concat(Pressed.Select(cell => (X: Cell * cell.X, Y: Cell * cell.Y)));
        int count = 0;
        foreach (var (x, y) in blocks) (v[3740 + count], v[3760 + count++]) = ((short)x, (short)y);
        v[3736] = (short)count;
    }

    /// <summary>Transitions that leave the screen covered, and those that open it.</summary>
    static bool Covers(int kind) => kind is 3 or 5 or 6 or 9 or 12 or 14 or 16 or 20 or 22;
    static bool Reveals(int kind) => kind is 2 or 4 or 8 or 11 or 13 or 15 or 19;

    /// <summary>A frame of the transition; true when it is over.</summary>
    bool ServeEffect()
    {
        if (effect is not var (kind, left, all)) return true;
        if (left == all && Reveals(kind)) f[59] = 0;
        effect = (kind, left - 1, all);
        if (left > 1) return false;
        if (Covers(kind)) f[59] = (sbyte)(kind == 16 ? 3 : 1);
        effect = null;
        return true;
    }

    sealed class Walk
    {
        public required List<Step> Steps { get; init; }
        public bool Rounds { get; init; }
        public int Next, Pause;
        public Step? Under;
    }

    sealed record Step(int X, int Y, int Speed, int? Turn, int Wait, bool Jumps, int? Alpha);

    [GeneratedRegex(@"^%m(\d+)(.*?)((?:\+[AEL]..)*)%?$")] private static partial Regex WalkCode();
    [GeneratedRegex(@"\(([^()]*)\)")] private static partial Regex Group();

    void BeginWalk(string code)
    {
        Match match = WalkCode().Match(code);
        int who = int.Parse(match.Groups[1].Value);
        if (walks.ContainsKey(who) || who < 180 && !present[who]) return;
        if (walks.Count == MostWalkers) throw new LockedException("more than 16 people walk at once");
        var (x, y) = who < 180 ? (app.gchr[who].object_x, app.gchr[who].object_y) : (0, 0);
        int speed = 8;
        var steps = new List<Step>();
        foreach (Match group in Group().Matches(match.Groups[2].Value))
        {
            int? turn = null, opacity = null;
            int wait = 0;
            bool jumps = false;
            foreach (string word in group.Groups[1].Value.Split(','))
            {
                string letters = word.TrimEnd("0123456789".ToCharArray());
                int n = letters.Length < word.Length ? int.Parse(word.AsSpan(letters.Length)) : 0;
                int way = letters.Length == 1 ? "RULD".IndexOf(letters[0]) : -1;
                if (way >= 0 && letters == word) turn = way;
                else if (way >= 0) (x, y) = (x + Cell * n * (way == 0 ? 1 : way == 2 ? -1 : 0), y + Cell * n * (way == 3 ? 1 : way == 1 ? -1 : 0));
                else switch (letters)
                {
                    case "X": x = n == 255 ? app.gchr[0].object_x : Cell * n; break;
                    case "Y": y = n == 255 ? app.gchr[0].object_y : Cell * n; break;
                    case "S": speed = n; break;
                    case "W" or "AS": wait += n; break;
                    case "P": wait += 5 * (n % 10); break;
                    case "PR": wait += 2 * n; break;
                    case "J": jumps = true; break;
                    case "AL": opacity = n; break;
                }
            }
            steps.Add(new Step(x, y, speed, turn, wait, jumps, opacity));
        }
        bool rounds = match.Groups[3].Value.Contains("+L");
        walks[who] = new Walk { Steps = steps, Rounds = rounds };
        if (!rounds) moving++;                              // whoever goes round for ever keeps nobody waiting
        heroBusy |= match.Groups[3].Value.Contains("+A");
        if (who >= 200) f[13] = 1;
    }

    /// <summary>One frame of everybody's walks.</summary>
    void Move()
    {
        if (walks.Count == 0) return;
        bool scripted = app.scr_msg_wait == MovesRun;
        if (!scripted && app.scr_msg_wait != 0) return;
        foreach (var (who, walk) in walks.ToArray())
        {
            if (who == 0 && scripted && !heroBusy || who >= 200 && !scripted) continue;
            if (walk.Under is { } step)
            {
                if (who < 180 && !step.Jumps)
                {
                    ref short x = ref app.gchr[who].object_x, y = ref app.gchr[who].object_y;
                    (x, y) = ((short)Toward(x, step.X, step.Speed), (short)Toward(y, step.Y, step.Speed));
                    if (x != step.X || y != step.Y) continue;
                }
                walk.Under = null;
            }
            if (walk.Pause-- > 0) continue;
            if (walk.Next == walk.Steps.Count && !walk.Rounds)
            {
                walks.Remove(who);
                moving = walks.Values.Count(other => !other.Rounds);
                heroBusy &= moving > 0;
                continue;
            }
            if (walk.Next == walk.Steps.Count) walk.Next = 0;
            Begin(who, walk, walk.Steps[walk.Next++]);
        }
        if (scripted && heroBusy && moving > 0 && !walks.ContainsKey(0)) throw new LockedException("others still walk, but the player is free to run about");
    }

    void Begin(int who, Walk walk, Step step)
    {
        (walk.Under, walk.Pause) = (step, step.Wait);
        if (who >= 180) return;
        int dx = step.X - app.gchr[who].object_x, dy = step.Y - app.gchr[who].object_y;
        if (step.Turn is { } turn) app.gchr[who].muki = (sbyte)turn;
        else if (dx != 0 || dy != 0) app.gchr[who].muki = (sbyte)(Math.Abs(dx) >= Math.Abs(dy) ? dx > 0 ? 0 : 2 : dy > 0 ? 3 : 1);
        if (step.Jumps) (app.gchr[who].object_x, app.gchr[who].object_y) = ((short)step.X, (short)step.Y);
        alpha[who] = step.Alpha ?? alpha[who];
    }

    static int Toward(int here, int there, int speed) => there > here ? Math.Min(here + speed, there) : Math.Max(here - speed, there);
}

enum Seen { Nothing, Box, Choice, Free, Left, Over }

/// <summary>What the player does in a frame: nothing, the decide key, the skip key, or a choice.</summary>
readonly record struct Key(bool Decides, bool Skips = false, int? Chooses = null)
{
    public static readonly Key Decide = new(true), Skip = new(false, true);
    public static Key Answer(int number) => new(false, false, number);
}
