// The traveller need not come from the well: whoever changes a map sets him down where a later chapter begins.
using static Tollmire.SavedGame;
using Tollmire.Party;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    /// <summary>The chapter that is before him.</summary>
    public int Next { get; private set; } = 1;

    /// <summary>
    /// Stands where a chapter begins, with all that has happened by then, on the easiest difficulty. Where the chapter before leaves
    /// no mark in the story, such as a friend set free, or ends aboard, he begins with that one.
    /// </summary>
    /// <param name="level">Everybody's level; 0 for that of good players.</param>
    public Traveller BeginAt(int number, int seed, int level = 0)
    {
        const int Purse = 400;
        List<Chapter> all = Chapter.All();
        int first = all.FindIndex(chapter => chapter.Number == number);
        while (first > 0 && (all[first].Deeds[0].Verb is "sail" or "fly" || !all[first - 1].Deeds.Exists(deed => deed.Field("then").Length > 0))) first--;
        if (first <= 0) throw new PlayException($"One can't begin with chapter {number}.");
        Deed[] past = [.. all.Take(first).SelectMany(chapter => chapter.Deeds)], future = [.. all.Skip(first).SelectMany(chapter => chapter.Deeds)];

        int map = int.Parse(past.Last(deed => deed.Verb == "map").Words[1]);
        expected = past.Select(EndsAt).Last(place => place != null)!.Value;
        var told = past.SelectMany(deed => deed.Field("then")).GroupBy(fact => fact.Split('=')[0], (_, facts) => facts.Last());
        string[] moment = [.. told, $"f{flg_difficulty}={Easy}", .. Parked("board", 253), .. Parked("rise", 93), .. WayBack()];
        play.ToTitle().ToMap(map, $"{expected.Stop} {expected.X},{expected.Y}", string.Join(' ', moment), scenes: true, level);
        play.game.sys.sint_set(app.scr_hensu, PartyModel.Gold, Purse * Level);
        play.game.sys.set_seed(0, seed);
        (Next, fights) = (all[first].Number, FightsBefore(all[first].Number));
        return this;

        (string, int, int)? EndsAt(Deed deed) => deed.Field("leads") is [_, var stop, var x, var y] ? (stop, int.Parse(x), int.Parse(y))
            : deed.Verb is "map" or "event" or "scene" or "walk" or "enter" or "sail" or "fly" ? deed.Place : null;

        // From the bell one comes back into the air, a little south of it.
        string[] WayBack() => Array.FindLast(past, deed => deed.Verb == "fly")?.Place is { } air ? [$"v265={Cell * air.X}", $"v266={Cell * (air.Y + 2)}"] : [];

        // Ship and balloon wait where he will need them next; the ship lies for ever where he went ashore last.
        string[] Parked(string verb, int place) =>
            (Array.Find(future, deed => deed.Verb == verb) ?? Array.FindLast(past, deed => deed.Verb == "sail" && verb == "board"))?.Place is { } cell
            ? [$"v{place}={Cell * cell.X}", $"v{place + 1}={Cell * cell.Y}"] : [];
    }
}
