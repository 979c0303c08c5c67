using Tollmire.Content.Maps;

namespace Tollmire.Tests;

/// <summary>Somebody who leads the hero with a finger alone, with keys alone or with a gamepad alone. No monsters come meanwhile.</summary>
public sealed class Leader(Play play, Hands hands)
{
    const int Cell = 64, Patience = 400;

    /// <summary>For so many frames nobody goes over an edge.</summary>
    const int Hesitates = 20;

    readonly GameLib app = play.app;
    readonly gameSystem game = play.game;

    FieldCharacter Hero => play.Hero;
    (int X, int Y) Here => play.Here;

    /// <summary>The map and the cell on which he stands, as map.txt names it.</summary>
    public string Place => $"{app.scr_hensu[SavedGame.hensu_map]} {Map.CellAt(Here.X, Here.Y)}";

    MapText Map => Play.TextOf(app.scr_hensu[SavedGame.hensu_map]);

    string Key(string name) => hands == Hands.Gamepad ? $"pad {(name == "enter" ? "a" : name)}" : name;

    /// <summary>
    /// One deed after another: "go hall 3,4" to a place, or through a door there; "use hall 3,4" who or what is there; "push hall 3,4 L";
    /// "face hall 3,4" what is in his way beside him; "throw" what he carries, or "drop" it before him;
    /// "down hall 3,4" over the edge before him, into a hole or off a ledge;
    /// "change" to the other hero, and let him "wait" or come along; "leave" a vehicle, or "leave world 3,4" to that shore;
    /// "hold R U* L" for keys, with a star until he stands: a finger minds its steps.
    /// </summary>
    public void Do(string deeds)
    {
        foreach (string[] deed in deeds.Split('|', StringSplitOptions.TrimEntries).Select(deed => deed.Split(' ')))
        {
            play.Peace = true;
            (int X, int Y) place = deed is [_, var stop, var cell, ..] && cell.Split(',') is [var x, var y]
                ? Map.OnMap(new Cell(stop, int.Parse(x), int.Parse(y))) : Here;
            switch (deed[0])
            {
                case "go": Go(place); break;
                case "use": Use(place); break;
                case "change": PressForTwo(row: 0, "l", "left shoulder"); break;
                case "wait": PressForTwo(row: 1, "p", "select"); break;
                case "push": Push(place, "RULD".IndexOf(deed[3][0])); break;
                case "leave": Leave(place); break;
                case "face" when hands == Hands.Finger: Tap(place); break;
                case "face": play.Press(Key(Play.Arrows[Enumerable.Range(0, 4).First(way => Beside(place, way) == Here)]), 1); break;
                case "down" when hands == Hands.Finger: Tap(place, Hesitates); break;
                case "down": Hold(Enumerable.Range(0, 4).First(way => LeadsTowards(place, way)), slides: true, Hesitates); break;
                case "throw" when hands == Hands.Finger: play.TapHands(); break;
                case "throw": play.Press(Key("enter")); break;
                case "drop" when hands == Hands.Finger: Tap(Here); break;
                case "drop": play.Press(hands == Hands.Gamepad ? "pad b" : "escape"); break;
                case "hold" when hands != Hands.Finger:
                    foreach (string word in deed[1..]) Hold("RULD".IndexOf(word[0]), slides: word.EndsWith('*'));
                    break;
            }
            ReadOn();
        }
    }

    void Go((int X, int Y) to)
    {
        int map = app.scr_hensu[SavedGame.hensu_map];
        var last = Here;
        for (int tries = 0; Here != to; tries++)
        {
            if (tries == Patience || WayTo(to) is not [var first, ..] way) throw new PlayException($"He does not get from {Place} to {to}.");
            if (hands == Hands.Finger) play.WithGrip(() => Tap(FarthestSeen(way)));
            else Hold(first, slides: false);
            ReadOn();
            if (app.scr_hensu[SavedGame.hensu_map] != map || Math.Abs(Here.X - last.X) + Math.Abs(Here.Y - last.Y) > way.Count) return;       // a door
            last = Here;
        }
    }

    bool LeadsTowards((int X, int Y) place, int way) => (place.X - Here.X) * Facing.X(way) + (place.Y - Here.Y) * Facing.Y(way) > 0;

    /// <summary>Into some ways one goes on purpose only; the last step to them is his own.</summary>
    List<int>? WayTo((int X, int Y) to) =>
        play.WayTo(to.X, to.Y) ?? Enumerable.Range(0, 4).Where(way => game.map.gctrl_worp_idx_search(play.game.hero.plyIdx, Cell * to.X, Cell * to.Y) >= 0)
            .Select(way => Beside(to, way) == Here ? [way] : play.WayTo(Beside(to, way).X, Beside(to, way).Y)?.Append(way).ToList())
            .FirstOrDefault(way => way != null);

    (int X, int Y) FarthestSeen(List<int> way)
    {
        const int Margin = 90;
        var at = Here;
        var seen = (at.X + Facing.X(way[0]), at.Y + Facing.Y(way[0]));
        foreach (int step in way)
        {
            at = (at.X + Facing.X(step), at.Y + Facing.Y(step));
            var (x, y) = play.OnScreen(at.X, at.Y);
            if (x is < Margin or > 720 - Margin || y is < Margin or > 480 - Margin || game.hud.CoveredByButtons(x, y, 1, 1) > 0) break;
            seen = at;
        }
        return seen;
    }

    /// <summary>Taps a cell and looks on until the hero rests there.</summary>
    void Tap((int X, int Y) cell, int frames = 8)
    {
        var (x, y) = play.OnScreen(cell.X, cell.Y);
        play.Tap(x, y);
        Rest(frames);
    }

    /// <summary>Looks on until he stands, or an event has him for longer than a plate does.</summary>
    void Rest(int frames)
    {
        const int Moment = 12;
        var at = (Hero.x, Hero.y);
        for (int still = 0, held = 0, all = 0; still < frames && held < Moment; at = (Hero.x, Hero.y))
        {
            if (all++ == Patience) throw new PlayException($"He does not come to rest at {Place}.");
            play.Frames();
            held = game.script.Scr_lock_chk() ? held + 1 : 0;
            still = at == (Hero.x, Hero.y) && held == 0 ? still + 1 : 0;
        }
    }

    /// <summary>Holds a direction until he has gone a cell, or until nothing moves him any more.</summary>
    void Hold(int way, bool slides, int frames = 10)
    {
        var (from, at) = (Here, (Hero.x, Hero.y));
        play.host.Controls.Down(Key(Play.Arrows[way]));
        for (int still = 0, all = 0; still < frames && (slides || Hero.OnCell && Here == from || !Hero.OnCell);)
        {
            if (all++ == Patience) throw new PlayException($"He goes on for ever at {Place}.");
            play.Frames();
            still = at == (Hero.x, Hero.y) ? still + 1 : 0;
            at = (Hero.x, Hero.y);
        }
        play.host.Controls.Up(Key(Play.Arrows[way]));
        Rest(3);
    }

    void Use((int X, int Y) place)
    {
        if (hands == Hands.Finger)
        {
            Tap(place);
            return;
        }
        int way = Enumerable.Range(0, 4)
            .OrderBy(way => Beside(place, way) == Here ? 0 : 1)
            .First(way => Beside(place, way) == Here || play.WayTo(Beside(place, way).X, Beside(place, way).Y) != null);
        Go(Beside(place, way));
        play.Press(Key(Play.Arrows[way]), 1).Frames(2).Press(Key("enter"));
    }

    static (int X, int Y) Beside((int X, int Y) place, int way) => (place.X - Facing.X(way), place.Y - Facing.Y(way));

    void Push((int X, int Y) place, int way)
    {
        Go(Beside(place, way));
        int block = game.hero.chr_hit_chk_sub(play.game.hero.plyIdx, Cell * place.X, Cell * place.Y);
        if (hands == Hands.Finger) Tap(place);
        else Hold(way, slides: false);
        if (block < 0 || app.gchr[block].x == Cell * place.X && app.gchr[block].y == Cell * place.Y) throw new PlayException($"Nothing moves at {place}.");
    }

    /// <summary>One of the two buttons beside the column of the field.</summary>
    void PressForTwo(int row, string key, string button)
    {
        const int Pitch = 64, Middle = 28, Top = 8;
        if (hands == Hands.Finger) play.Tap(game.hud.ButtonsLeft - Pitch + Middle, Top - game.sys.screen_ofy + Pitch * row + Middle);
        else play.Press(hands == Hands.Keys ? key : $"pad {button}");
    }

    void Leave((int X, int Y) to)
    {
        if (hands == Hands.Finger)
        {
            Tap(to);
            return;
        }
        if (Here != to) Use(to);
        else play.Press(Key("enter"));
    }

    /// <summary>Reads and gives the first answer until he can walk.</summary>
    void ReadOn()
    {
        const int Longest = 4000, Moment = 8, Glance = 12;
        int atRest = hands == Hands.Finger ? 10 : 5;        // after a talk, taps are not heard at once
        for (int rest = 0, held = 0, asked = 0, i = 0; rest < atRest; i++)
        {
            if (i == Longest) throw new PlayException($"It does not go on at {Place}:\n{play.Seen}");
            if (hands == Hands.Finger && play.Phase == game_phase_battle) new FightingPlayer(play, fingers: true).FightToTheEnd();
            bool waits = game.script.Scr_lock_chk();
            bool rests = !waits && play.Phase == game_phase_field && app.scr_flg[SavedGame.flg_event_running] == 0
                && Hero.Arrived && !game.hero.VehicleMoves && (game.hero.ply_act_num < 0 || game.hero.Carries)
                && !game.draw.efe_runs && game.draw.efe_wait_pha == 0;
            rest = rests ? rest + 1 : 0;
            held = waits ? held + 1 : 0;
            asked = game.talk.question.IsOpen ? asked + 1 : 0;
            if (held < Moment || asked is > 0 and <= Glance) play.Frames();       // a plate has no need of him, and answers want to be seen first
            else if (hands != Hands.Finger) play.Press(Key("enter"), 1);
            // the first answer from above
            else if (game.talk.question.Asked is { } question) play.Tap(question.Left + question.Width / 2, 100 + 20 * ((asked - Glance) % 18));
            else play.Tap(360, 200);
        }
    }
}
