using System.Globalization;

namespace Tollmire.Tests.Balance;

/// <summary>
/// How the battles of the game go: "balance GROUP", "balance bosses", "balance ordinary" or "balance all". Behind it may stand the number of
/// fights for each group; who fights, "knowing", "new", or an order of the automatic battle, 0 to 4; and the level of the party.
/// </summary>
static class Figures
{
    const int Groups = 230, Bosses = 150, MostThreads = 3;

    readonly record struct Sum(int Fights, double Won, double Rounds, double Fallen, double Items)
    {
        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Rounds,5:0.0} rounds, won {Won,5:0.0} %, {Fallen,3:0.0} fall, {Items,4:0.0} things");
    }

    public static void Print(string[] wishes)
    {
        var (which, fights, who) = (wishes.ElementAtOrDefault(0) ?? "bosses", int.Parse(wishes.ElementAtOrDefault(1) ?? "100"), wishes.ElementAtOrDefault(2) ?? "knowing");
        int? level = wishes.ElementAtOrDefault(3) is { } wish ? int.Parse(wish) : null;
        int[] groups = which switch
        {
            "all" => [.. Enumerable.Range(0, Groups)],
            "ordinary" => [.. Enumerable.Range(0, Bosses)],
            "bosses" => [.. Enumerable.Range(Bosses, Groups - Bosses)],
            _ => [int.Parse(which)],
        };
        Hand hand = who switch { "knowing" => Hand.Knowing, "new" => Hand.New, _ => Hand.Automatic };
        Print(groups, fights, hand, hand == Hand.Automatic ? int.Parse(who) : 0, level);
    }

    static void Print(int[] groups, int fights, Hand hand, int order, int? level)
    {
        using var levels = new Levels();
        Match[] matches = [.. groups.Select(group => new Match(group, level ?? levels.Of(group), hand, order))];
        var lines = new string?[matches.Length];
        int told = 0;
        Parallel.ForEach(matches.Select((match, place) => (match, place)), new() { MaxDegreeOfParallelism = MostThreads }, () => new Trial(), (one, _, trial) =>
        {
            string line = Line(trial, one.match, fights);
            lock (lines)
                for (lines[one.place] = line; told < lines.Length && lines[told] != null; told++) Console.WriteLine(lines[told]);
            return trial;
        }, trial => trial.Dispose());

        string Line(Trial trial, Match match, int fights)
        {
            string name = $"{match.Group,3} lv {match.Level,2} {levels.NameOf(match.Group),-24}";
            try { return $"{name} {Fight(trial, match, fights)}{Promised(match)}"; }
            catch (PlayException error) { return $"{name} {error.Message}"; }
        }
    }

    static Sum Fight(Trial trial, Match match, int fights)
    {
        Outcome[] all = [.. Enumerable.Range(1, fights).Select(seed => trial.Fight(match, seed))];
        Outcome[] won = [.. all.Where(fight => fight.Won)];
        return new(fights, 100.0 * won.Length / fights, won.Select(fight => fight.Rounds).DefaultIfEmpty().Average(), all.Average(fight => fight.Fallen), all.Average(fight => fight.ItemsUsed));
    }

    static string Promised(Match match)
    {
        if (match.Hand == Hand.Automatic || !BalanceSheet.Bosses.TryGetValue(match.Group, out Promise promise)) return "";
        return match.Hand == Hand.Knowing ? $" | balance.md: {promise.Rounds}, {promise.Won} %" : promise.WonElse is { } won ? $" | balance.md: {won} %" : "";
    }
}
