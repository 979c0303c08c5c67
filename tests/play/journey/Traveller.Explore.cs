// In a new place he looks around, as players do, and meets more monsters than on the shortest way: as many as balance.md expects.
namespace Tollmire.Tests;

public sealed partial class Traveller
{
    /// <summary>Whoever begins in the middle of the story has looked around before.</summary>
    static int FightsBefore(int chapter) =>
        Chapter.All().TakeWhile(each => each.Number < chapter).SelectMany(each => each.Deeds)
            .Where(deed => deed.Verb == "explore").Select(deed => int.Parse(deed.Words[1])).LastOrDefault();

    /// <summary>Walks to and fro until he has had so many fights.</summary>
    void LookAround(Deed deed)
    {
        int wanted = int.Parse(deed.Words[1]);
        WalkToAndFro(deed, () => fights >= wanted);
        if (fights < wanted) diary.WriteLine($"   ? looks around, and has had {fights} fights instead of {wanted} (line {deed.Line})");
    }

    void WalkToAndFro(Deed deed, Func<bool> isEnough)
    {
        const int Quiet = 200;
        StandStill();
        var home = Here;
        for (int steps = 0, before = fights; !isEnough() && steps < Quiet; steps++)
        {
            if (fights != before) (steps, before) = (0, fights);
            if (IsSpent && !FindBed(deed)) break;
            int way = Here == home ? FreeWay() : WayTowards(home);
            if (way < 0) GoTo(home, null);
            else Step(way);
            Heal();
        }
        GoTo(home, null);
    }

    /// <summary>Whoever is tired looks for the bed of the place: "rest bed at works 22,3".</summary>
    bool FindBed(Deed deed)
    {
        if (deed.Field("rest") is not [_, _, var stop, var x, var y]) return false;
        StayHere();
        Rest(new Deed(deed.Line, $"rest bed at {stop} {x},{y}"));
        return !IsSpent;
    }

    int FreeWay() => Array.FindIndex([0, 1, 2, 3], way =>
    {
        var (x, y) = Ahead(Here, way);
        return play.WayTo(x, y) is { Count: 1 } && play.game.map.BeltAt(x, y) < 0 && !play.IsWay(x, y);
    });
}
