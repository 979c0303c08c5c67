// A player who follows steps.txt through the story, by taps and keys alone, and keeps a diary. He reads the game's state to see
// where he is, as others look at the screen; he never writes it.
using Tollmire.Content.Maps;
using static Tollmire.SavedGame;

namespace Tollmire.Tests;

public sealed partial class Traveller(Play play, TextWriter diary)
{
    const int FirstQuest = 400, Easy = 0;

    readonly GameLib app = play.app;
    readonly Dictionary<int, MapText> maps = [];

    /// <summary>What he will answer to the next questions.</summary>
    readonly Queue<int> answers = [];

    /// <summary>He fights by "Auto" alone, bosses, too, and lets everybody keep the order that the story gives.</summary>
    public bool LeavesItToThem { get; init; }

    Deed now = new(0, "start");

    FieldCharacter Hero => play.Hero;
    int MapNumber => app.scr_hensu[hensu_map];
    (int X, int Y) Here => play.Here;

    MapText Map => maps.TryGetValue(MapNumber, out MapText? map) ? map
        : maps[MapNumber] = Play.TextOf(MapNumber);

    (int X, int Y) OnMap((string Stop, int X, int Y) place) => Map.OnMap(new Cell(place.Stop, place.X, place.Y));

    /// <summary>Begins a new game as the title offers it.</summary>
    public Traveller Begin(int seed = 1, int difficulty = Easy)
    {
        const int NewGameX = 352, NewGameY = 324, EasyX = 105, NextX = 170, DifficultyY = 293;
        play.ToTitle().Tap(NewGameX, NewGameY).Frames(5).Tap(EasyX + NextX * difficulty, DifficultyY);
        play.TouchDown(300, 200).Until(() => play.Phase == game_phase_field, 10000).TouchUp(300, 200);
        play.game.sys.set_seed(0, seed);
        Settle();
        if (app.scr_flg[flg_difficulty] != difficulty)
            throw new PlayException($"He wanted difficulty {difficulty}, and plays on {app.scr_flg[flg_difficulty]}.");
        return this;
    }

    /// <summary>Goes on with a game that was saved at a chapter's end.</summary>
    public Traveller GoOn(int chapter, int seed = 1)
    {
        (Next, fights) = (chapter, FightsBefore(chapter));
        LoadFromTitle();
        play.game.sys.set_seed(0, seed);
        return this;
    }

    /// <summary>Goes through the chapters; what stops him is told with its step, his place and what he sees.</summary>
    /// <param name="saved">Hears of each chapter that ends with a saved game.</param>
    public void Follow(IEnumerable<Chapter> chapters, Action<Chapter>? saved = null)
    {
        const int MostReturns = 5;
        Chapter[] all = [.. chapters];
        int keeps = -1, returns = 0;
        for (int i = 0; i < all.Length; i++)
        {
            try { Live(all[i], all[i..]); }
            catch (PlayException) when (gaveUp && keeps >= 0 && returns++ < MostReturns)
            {
                diary.WriteLine($"   ? gives up, and goes back to the end of chapter {all[keeps].Number}");
                answers.Clear();
                LoadFromTitle();
                (gaveUp, i) = (false, keeps);
                continue;
            }
            if (!MaySave) continue;
            Save();
            if (all[i].Number % Evening == 0) ComeBackLater();
            keeps = i;
            saved?.Invoke(all[i]);
        }
    }

    /// <summary>Every so many chapters he has played enough for a day.</summary>
    const int Evening = 10;

    void Live(Chapter chapter, Chapter[] ahead)
    {
        diary.WriteLine($"{(chapter.Quest > 0 ? $"+{chapter.Quest}" : chapter.Number),2} {chapter.Title}");
        if (chapter.Number > 1 && !HasSeenEnding) Prepare(ahead.SelectMany(later => later.Deeds).FirstOrDefault(deed => deed.Verb == "fight"));
        if (chapter.Quest == 0) foreach (Deed deed in chapter.Deeds) Do(deed);
        else Help(chapter);
        if (play.Phase == game_phase_title_menu) diary.WriteLine("The End");
        else Note();
    }

    void Do(Deed deed)
    {
        now = deed;
        try
        {
            foreach (string answer in deed.Field("answers")) answers.Enqueue(int.Parse(answer));
            switch (deed.Verb)
            {
                case "map": Arrive(int.Parse(deed.Words[1])); break;
                case "event" or "scene": Settle(); break;
                case "walk": Walk(deed.Words[1..^3]); break;
                case "talk" or "use": TalkUntilDone(deed); break;
                case "enter": StepOnto(deed); break;
                case "wait": WaitFor(deed); break;
                case "fight": break;            // it began and ended with the scene before
                case "to": Travel(deed.Words[1]); break;
                case "go": Go(deed.Place!.Value); break;
                case "fly" when deed.Words.Length == 4:
                    GoToMap(World);
                    FlyTo(OnMap(deed.Place!.Value));
                    break;
                case "sail" when deed.Words.Length == 4: SailTo(OnMap(deed.Place!.Value)); break;
                case "sail" or "fly": Steer(deed.Words[1..^3]); break;
                case "board" or "rise" or "ashore" or "land": ChangeVehicle(deed); break;
                case "shop": VisitShop(deed); break;
                case "lead": Lead(deed.Words[1]); break;
                case "rest": Rest(deed); break;
                case "load": LoadClearData(); break;
                case "explore": LookAround(deed); break;
                case "meet": Meet(deed); break;
                case "hunt": Hunt(deed); break;
                case "behind": app.scr_flg[FirstQuest + int.Parse(deed.Words[1])] = 2; break;
                default: throw new PlayException("He has not learned to do this.");
            }
            Check(deed.Field("then"));
            answers.Clear();
            if (deed.Place is { } place && deed.Verb is not ("talk" or "use" or "enter" or "shop" or "rest" or "wait")) expected = place;
        }
        catch (Exception error) when (error is PlayException or FormatException && !gaveUp)
        {
            Note();
            throw new PlayException(
                $"{deed.File}({deed.Line}): {deed.Text}\n{error.Message}\nHe is on map {MapNumber} at {PlaceName()}, facing {Hero.muki}; phase {play.Phase}, "
                + $"event {app.scr_hensu[hensu_event_kind]}, message {play.game.talk.scr_msg_idx} waits for {play.game.talk.scr_msg_wait}, "
                + $"v20={app.scr_hensu[20]} v21={app.scr_hensu[21]}. He sees:\n{play.Seen}");
        }
    }

    /// <summary>A lost fight may let the story go on somewhere near by, with everybody healed: then he comes again.</summary>
    void TalkUntilDone(Deed deed)
    {
        const int Tries = 5;
        var from = expected;
        for (int i = 0; i < Tries; i++)
        {
            TalkTo(deed);
            if (FirstMissing(deed.Field("then")) == null) return;
            expected = from;
            answers.Clear();
            foreach (string answer in deed.Field("answers")) answers.Enqueue(int.Parse(answer));
        }
    }

    void Arrive(int map)
    {
        for (int wait = 0; MapNumber != map && wait < 20; wait++) Settle();
        Settle();
        if (MapNumber != map) throw new PlayException($"He should have come to map {map}.");
    }

    void Check(string[] facts)
    {
        if (FirstMissing(facts) is { } missing) throw new PlayException(missing);
    }

    string? FirstMissing(string[] facts)
    {
        foreach (string fact in facts)
        {
            var (key, value) = fact.Split('=') is [var left, var right] ? (left, int.Parse(right)) : throw new FormatException($"{fact} is no fact");
            int index = int.Parse(key.AsSpan(1));
            int found = key[0] switch { 'v' => app.scr_hensu[index], 'q' => app.scr_flg[FirstQuest + index], _ => app.scr_flg[index] };
            // The story may have gone on by itself.
            if (key[0] == 'f' ? found != value : found < value) return $"{key} should be {value} and is {found}.";
        }
        return null;
    }

    string PlaceName() => Map.CellAt(Here.X, Here.Y)?.ToString() ?? $"{Here}";

    void Note()
    {
        var time = TimeSpan.FromMilliseconds(play.game.sys.now_get_game_time());
        string place = play.game.hud.PlaceName(app.scr_hensu[hensu_town], play.game.map.map_stop_area_chk(Hero.x, Hero.y));
        diary.WriteLine($"   {place}: level {Level}, {Gold:N0} gold, {time:h\\:mm} hours; fights {fights}, boxes {boxes}");
    }
}
