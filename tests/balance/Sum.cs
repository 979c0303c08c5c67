using System.Globalization;

namespace Tollmire.Tests.Balance;

/// <summary>What many fights of one match have in common: victories in percent, and averages. Rounds are those of fights that were won.</summary>
readonly record struct Sum(double Won, double Rounds, double Fallen, double ItemsUsed)
{
    public static Sum Of(Trial trial, Match match, int fights)
    {
        Outcome[] all = [.. Enumerable.Range(1, fights).Select(seed => trial.Fight(match, seed))];
        Outcome[] won = [.. all.Where(fight => fight.Won)];
        return new(100.0 * won.Length / fights, won.Select(fight => fight.Rounds).DefaultIfEmpty().Average(),
            all.Average(fight => fight.Fallen), all.Average(fight => fight.ItemsUsed));
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Rounds,5:0.0} rounds, won {Won,5:0.0} %, {Fallen,3:0.0} fall, {ItemsUsed,4:0.0} things");
}
