// How he gets about: by taps wherever the way is plain, and by keys where each step counts.
namespace Tollmire.Tests;

public sealed partial class Traveller
{
    const int Cell = 64;

    /// <summary>Where the steps say that he is.</summary>
    (string Stop, int X, int Y) expected;

    /// <summary>The cell of this walk on which something began last. A scene may have led him on from there.</summary>
    (int X, int Y)? stopped;

    /// <summary>Ways of steps.txt: "R3 U >hall:3,4 L R* U!".</summary>
    void Walk(string[] words)
    {
        stopped = null;
        while (words.Length > 0)
        {
            int end = Array.FindIndex(words, word => word[0] == '>');
            WalkRoom(end < 0 ? words : words[..end], end < 0 ? null : Jump(words[end]));
            words = end < 0 ? [] : words[(end + 1)..];
        }
    }

    static (string, int, int) Jump(string word) =>
        word[1..].Split(':') is [var stop, var cell] ? Deed.Cell(stop, cell) : throw new FormatException($"{word} is no place");

    /// <param name="door">Where he comes out, when the last step leads through a door.</param>
    void WalkRoom(string[] words, (string, int, int)? door)
    {
        string before = Room;
        bool plain = words.All(word => "RULD".Contains(word[0]) && !word.Contains('*') && !word.Contains('!'));
        OpenBoxes();
        if (!plain) GoTo(OnMap(expected), null);
        foreach (string word in words)
        {
            bool last = ReferenceEquals(word, words[^1]);
            if (!last && words[Array.FindIndex(words, each => ReferenceEquals(each, word)) + 1] is ['*', ..] scene && scene.Split(':') is [_, var answer])
                answers.Enqueue(int.Parse(answer));
            if ("RULD".IndexOf(word[0]) is >= 0 and var way) Run(word, way, byKey: !plain, last ? door : null);
            else if (word[0] is '~' or '=')
            {
                StandStill();
                expected = Jump(word);
            }
            else if (word[0] == '*')
            {
                Settle();
                answers.Clear();
            }
            else throw new FormatException($"{word} is no step");
        }
        if (plain && door == null && now.Place is { } end) expected = end;
        if (plain && words.Length > 0)
            GoTo(door == null ? OnMap(expected) : DoorInto(OnMap(door.Value)) ?? OnMap(expected), door is { } jump ? OnMap(jump) : null);
        if (door is not { } there) return;
        if (plain) Through(OnMap(there));
        if (plain && !IsNear(OnMap(there)) && Room == before)     // some ways want to be entered from their own side
        {
            int way = "RULD".IndexOf(words[^1][0]);
            Step(Facing.Opposite(way));
            Step(way);
            Through(OnMap(there));
        }
        expected = there;
        if (!IsNear(OnMap(there)) && Room != before) StayHere();     // doors may lead to one room or another
    }

    /// <summary>The door that leads there: a scene may have left him a step beside the place where the steps begin.</summary>
    (int X, int Y)? DoorInto((int X, int Y) there) =>
        Doors.FirstOrDefault(door => IsBeside(there, EndOf(door)) && CanGoTo(CellOf(door))) is { } door ? CellOf(door) : null;

    void Run(string word, int way, bool byKey, (string, int, int)? door)
    {
        string count = word[1..].TrimEnd('!', '*');
        int cells = count == "" ? 1 : int.Parse(count);
        bool slides = word.Contains('*');
        if (!slides) expected = (expected.Stop, expected.X + cells * Facing.X(way), expected.Y + cells * Facing.Y(way));
        if (!byKey) return;
        if (slides) Slide(way);
        else for (int i = 0; i < cells; i++) StepOn(way);
        if (door is { } jump) Through(OnMap(jump));
        if (slides) StayHere();
    }

    /// <summary>The steps go on from where he is.</summary>
    void StayHere()
    {
        if (Map.CellAt(Here.X, Here.Y) is { } cell) expected = (cell.Stop, cell.X, cell.Y);
    }

    static (int X, int Y) Ahead((int X, int Y) cell, int way) => (cell.X + Facing.X(way), cell.Y + Facing.Y(way));

    /// <summary>The way to a cell beside him, -1 when it lies elsewhere.</summary>
    int WayTowards((int X, int Y) cell) => Array.FindIndex([0, 1, 2, 3], way => Ahead(Here, way) == cell);

    /// <summary>Turns round, without a step; again when the field was not yet seen after a fight.</summary>
    void Face(int way)
    {
        const int Tries = 6;
        for (int i = 0; i < Tries && Hero.muki != way; i++) play.Press(Play.Arrows[way], 1).Frames(2);
    }

    /// <summary>Again when a fight has come between.</summary>
    void StepOn(int way)
    {
        const int Tries = 4;
        var from = Here;
        for (int i = 0; i < Tries && Here == from; i++) Step(way);
        Heal();
    }

    /// <summary>One cell on, pushing what lies there.</summary>
    void Step(int way)
    {
        const int Patience = 40;
        Settle();
        var from = (Hero.object_x, Hero.object_y);
        play.host.Controls.Down(Play.Arrows[way]);
        for (int i = 0; i < Patience && (Hero.object_x, Hero.object_y) == from && IsFree; i++) GoOn();
        play.host.Controls.Up(Play.Arrows[way]);
        GoOn();
        for (int i = 0; i < Patience && !(Hero.OnCell && Hero.Arrived) && IsFree; i++) GoOn();
        GoOn();             // what he has stepped onto begins now
        Settle();
    }

    /// <summary>Holds the key until he stands still, as one does on ice, or has come through a door. After a fight he holds it again.</summary>
    void Slide(int way)
    {
        const int Still = 12, AfterFight = 20;
        Settle();
        var at = (Hero.x, Hero.y);
        for (int still = 0; still < Still; still++)
        {
            play.host.Controls.Down(Play.Arrows[way]);
            play.Frames();
            if (!IsFree)
            {
                play.host.Controls.Up(Play.Arrows[way]);
                Settle();
                still = -AfterFight;
            }
            if (Math.Abs(Hero.x - at.x) + Math.Abs(Hero.y - at.y) > 2 * Cell) break;
            if ((Hero.x, Hero.y) != at) still = 0;
            at = (Hero.x, Hero.y);
        }
        play.host.Controls.Up(Play.Arrows[way]);
        StandStill();
    }

    void StandStill()
    {
        const int Still = 8;
        var at = (Hero.x, Hero.y);
        for (int still = 0; still < Still; still++)
        {
            Settle();
            play.Frames();
            if ((Hero.x, Hero.y) != at) still = 0;
            at = (Hero.x, Hero.y);
        }
    }

    void Through((int X, int Y) to)
    {
        for (int wait = 0; wait < 60 && !IsNear(to); wait++) play.Frames();
        Settle();
    }

    bool IsNear((int X, int Y) to) => IsBeside(to, Here);
    static bool IsBeside((int X, int Y) to, (int X, int Y) at) => Math.Abs(at.X - to.X) + Math.Abs(at.Y - to.Y) <= 2;

    /// <summary>Taps his way to a cell. A door there leads him to another place, and a way out to another map.</summary>
    void GoTo((int X, int Y) to, (int X, int Y)? through) => play.WithGrip(() => TapTo(to, through));        // he skids only where his steps say so

    void TapTo((int X, int Y) to, (int X, int Y)? through)
    {
        const int Tries = 150, Patience = 15, Moment = 20;
        int map = MapNumber, stood = 0, barred = 0;
        stopped = null;
        for (int i = 0; ; i++)
        {
            Settle();
            Heal();
            if (MapNumber != map || Here == to && Hero.OnCell || stopped == to || through is { } there && (IsNear(there) || RoomAt(Here) != RoomAt(to))) return;
            if (i == Tries) throw new PlayException($"He does not get to {to}.");
            var from = (Hero.x, Hero.y);
            if (play.WayTo(to.X, to.Y) is not { } steps)
            {
                if (++barred == Patience) throw new PlayException($"There is no way from {Here} to {to}.");
                play.Frames(Moment);        // somebody stands in a narrow street, and perhaps waits for him to step aside
                if (barred > 2 && play.WayTo(Here.X + Facing.X(barred % 4), Here.Y + Facing.Y(barred % 4)) is [var aside]) Step(aside);
                continue;
            }
            if (stood > 2) Step(steps[0]);          // his finger finds no way, but his keys do
            else TapAlong(steps);
            stood = (Hero.x, Hero.y) == from && MapNumber == map ? stood + 1 : 0;
            if (stood == 3)
                diary.WriteLine(
                    $"   ! a tap does not lead him on from {Map.Short} {PlaceName()} to {to}, seen at {play.OnScreen(to.X, to.Y)} (line {now.Line})");
        }
    }

    /// <summary>Taps the farthest cell of a way that he sees well, and waits until he stands.</summary>
    void TapAlong(List<int> steps)
    {
        const int Still = 6, TurnsBack = 3;
        var (x, y) = Here;
        (int X, int Y) goal = default;
        int outside = 0;
        foreach (int way in steps)
        {
            (x, y) = (x + Facing.X(way), y + Facing.Y(way));
            var (px, py) = play.OnScreen(x, y);
            if (IsInReach(px, py)) (goal, outside) = ((px, py), 0);
            else if (++outside == TurnsBack) break;
        }
        if (goal == default) goal = play.OnScreen(Here.X + Facing.X(steps[0]), Here.Y + Facing.Y(steps[0]));
        play.Tap(goal.X, goal.Y);
        var at = (Hero.x, Hero.y);
        for (int still = 0; still < Still && IsFree; still++)
        {
            GoOn();
            if ((Hero.x, Hero.y) != at) still = 0;
            at = (Hero.x, Hero.y);
        }
    }

    void GoOn()
    {
        var cell = ((Hero.x + Cell / 2) / Cell, (Hero.y + Cell / 2) / Cell);
        bool free = IsFree;
        play.Frames();
        if (free && !IsFree) stopped = cell;
    }

    /// <summary>Neither at the rim of the screen nor below one of the buttons.</summary>
    bool IsInReach(int px, int py)
    {
        const int Margin = 24, Top = 100, Bottom = 370, ButtonsEnd = 330, Column = 64;
        int rim = play.game.sys.screen_ofx, buttons = play.game.hud.ButtonsLeft;
        return px > Margin - rim && px < 720 + rim - Margin && py is > Top and < Bottom && (py > ButtonsEnd || px < buttons - 4 || px > buttons + Column);
    }

    /// <summary>Goes up to somebody, who may have walked on meanwhile, and talks. Without "facing" he finds the way himself.</summary>
    void TalkTo(Deed deed)
    {
        const int Tries = 60, Moment = 15;
        if (deed.Place is not { } place) throw new FormatException("the place is missing");
        var (x, y) = OnMap(place);
        bool isTold = deed.Words[^2] == "facing";
        if (!isTold) GoToRoom(place.Stop);
        for (int i = 0; i < Tries; i++)
        {
            Settle();
            int way = isTold ? "RULD".IndexOf(deed.Words[^1][0]) : WayBefore((x, y));
            if (!isTold) StayHere();
            if (PersonOf(x, y) is { } chr && !(chr.x == chr.make_x && chr.y == chr.make_y))
                way = WayBeside((chr.x + Cell / 2) / Cell, (chr.y + Cell / 2) / Cell);
            else if (Here != OnMap(expected)) GoTo(OnMap(expected), null);
            if (way < 0) continue;
            Face(way);
            if (!IsFree) continue;
            bool asTold = Here == OnMap(expected);
            short[] before = Switches.ToArray();
            play.Press("enter", 1);
            bool answered = !IsFree;
            for (int frame = 0; frame < Moment && !answered; frame++)
            {
                play.Frames();
                answered = !IsFree || !Switches.SequenceEqual(before);
            }
            if (!answered) continue;            // a lever turns in a moment: it must not be turned back
            Settle();
            if (asTold) StayHere();             // the scene may have led him on
            return;
        }
        throw new PlayException($"{deed.Words[1]} does not answer.");
    }

    /// <summary>Levers without a word change one of these.</summary>
    ReadOnlySpan<short> Switches => app.scr_hensu.AsSpan(100, 20);

    /// <summary>Walks to the nearest cell beside this one, and says which way he must look there; -1 when somebody keeps him.</summary>
    int WayBeside(int x, int y)
    {
        const int Detour = 100;         // belts carry him elsewhere
        int[] near = [.. Enumerable.Range(0, 4).Where(way => Steps(way) < int.MaxValue).OrderBy(Steps)];
        if (near.Length == 0) return -1;
        GoTo((x - Facing.X(near[0]), y - Facing.Y(near[0])), null);
        return near[0];

        int Steps(int way)
        {
            var (besideX, besideY) = (x - Facing.X(way), y - Facing.Y(way));
            if (play.IsWay(besideX, besideY) || play.WayTo(besideX, besideY) is not { } steps) return int.MaxValue;
            return steps.Count + (IsOverBelts(steps) ? Detour : 0);
        }
    }

    bool IsOverBelts(List<int> steps)
    {
        var (x, y) = Here;
        return steps.Any(way => play.game.map.BeltAt(x += Facing.X(way), y += Facing.Y(way)) >= 0);
    }

    /// <summary>Who was put on this cell, wherever he is now.</summary>
    FieldCharacter? PersonOf(int x, int y)
    {
        for (int num = 0; num < play.game.chars.eveChrCnt; num++)
            if (num != play.game.hero.plyIdx && app.gchr[num] is { IsPresent: true, char_type: CharacterKind.Person } chr
                && (chr.make_x / Cell, chr.make_y / Cell) == (x, y)) return chr;
        return null;
    }

    void StepOnto(Deed deed)
    {
        if (deed.Place is not { } place) throw new FormatException("the place is missing");
        // His last step may have led him in already.
        if (Map.Stops.Any(stop => stop.Name == place.Stop) && stopped != OnMap(place))
        {
            GoToRoom(place.Stop);
            GoTo(OnMap(place), null);
        }
        Settle();
        StayHere();
    }
}
