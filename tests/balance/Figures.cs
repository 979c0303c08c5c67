using System.Diagnostics;
using System.Globalization;

namespace Tollmire.Tests.Balance;

static class Figures
{
    public static void Print(string[] args)
    {
        int group = int.Parse(args[0]), level = int.Parse(args[1]), fights = int.Parse(args[2]);
        int? order = args.Length > 3 && args[3] != "-" ? int.Parse(args[3]) : null;
        var clock = Stopwatch.StartNew();
        using var trial = new Trial(group, level);
        List<Outcome> all = [.. Enumerable.Range(1, fights).Select(seed => trial.Fight(seed, order))];
        var won = all.Where(fight => fight.Won).DefaultIfEmpty().ToList();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{group} lv {level} won {100.0 * all.Count(f => f.Won) / fights:0.0} in {won.Average(f => f.Rounds):0.0} falls {all.Average(f => f.Fallen):0.0} items {all.Average(f => f.ItemsUsed):0.0} frames {all.Average(f => f.Frames):0} {clock.Elapsed.TotalSeconds:0.0} s"));
    }
}
