namespace Tollmire.Tests.Balance;

/// <summary>
/// Prints how battles go: "balance 153", "balance 4,17,153", "balance bosses", "balance ordinary", "balance all" or "balance arena". Behind it may stand the
/// number of fights for each group; "by-hand", or an order of the automatic battle, 0 to 4; and the level of the party.
/// </summary>
static class Figures
{
    const int Groups = 230, Grades = 4, Ranks = 3, MostThreads = 3;
    const string ByHand = "by-hand";

    public static void Print(string[] wishes)
    {
        string which = wishes.ElementAtOrDefault(0) ?? "bosses", who = wishes.ElementAtOrDefault(2) ?? ByHand;
        int fights = int.Parse(wishes.ElementAtOrDefault(1) ?? "100");
        int? level = wishes.ElementAtOrDefault(3) is { } wish ? int.Parse(wish) : null;
        int[] groups = which switch
        {
            "all" => [.. Enumerable.Range(0, Groups)],
            "ordinary" => [.. Enumerable.Range(0, Battles.FirstBoss)],
            "arena" => [.. Enumerable.Range(Match.FirstOfArena, Match.GroupsOfGrade * Grades)],
            "bosses" => [.. Enumerable.Range(Battles.FirstBoss, Groups - Battles.FirstBoss)],
            _ => [.. which.Split(',').Select(int.Parse)],
        };
        using var levels = new Levels();
        int? order = who == ByHand ? null : int.Parse(who);
        int?[] ranks = which == "arena" ? [.. Enumerable.Range(0, Ranks)] : [null];
        Fight(levels, [.. groups.SelectMany(group => ranks.Select(rank => new Match(group, level ?? levels.Of(group), order, rank)))], fights);
    }

    /// <summary>A line for each match, in their order.</summary>
    static void Fight(Levels levels, Match[] matches, int fights)
    {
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
            string name = $"{match.Group,3} lv {match.Level,2} {levels.NameOf(match.Group),-24}{(match.Rank is { } rank ? $" rank {rank + 1}" : "")}";
            string promised = match.Order == null && BalanceSheet.Bosses.TryGetValue(match.Group, out Promise promise)
                ? $" | balance.md: {promise.Rounds}, {promise.Won} %" : "";
            try { return $"{name} {Sum.Of(trial, match, fights)}{promised}"; }
            catch (PlayException error) { return $"{name} {error.Message}"; }
        }
    }
}
