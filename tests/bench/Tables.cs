using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using Tollmire.Data;
using Tollmire.Host;
using Tollmire.Host.Headless;

namespace Tollmire.Bench;

/// <summary>What all tables cost at the start, against the start of a program that does nothing.</summary>
static class Tables
{
    const double Allowed = 50;

    public static IEnumerable<Figure> Measure()
    {
        double tables = double.MaxValue, nothing = double.MaxValue;
        for (int i = 0; i < 20; i++) // other programs disturb most of them
        {
            tables = Math.Min(tables, double.Parse(Run("tables"), CultureInfo.InvariantCulture));
            nothing = Math.Min(nothing, Figure.Shortest(1, () => Run("nothing")));
        }
        yield return new("loading all tables", tables, "starting an empty program", nothing, "ms", tables < Allowed);
    }

    /// <summary>Each time a process of its own: only the first load of a process is what a player waits for.</summary>
    static string Run(string what)
    {
        using var program = Process.Start(
            new ProcessStartInfo("dotnet", [Environment.GetCommandLineArgs()[0], "show", what]) { RedirectStandardOutput = true })!;
        string answer = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        return answer;
    }

    public static void Show()
    {
        // A game that has nothing yet but its host, as at the moment when it makes its tables.
        using var host = new HeadlessHost(AssetFolder.Find(), null);
        var game = (gameSystem)RuntimeHelpers.GetUninitializedObject(typeof(gameSystem));
        typeof(gameSystem).GetField(nameof(gameSystem.host))!.SetValue(game, host);

        long begin = Stopwatch.GetTimestamp();
        _ = new GameData(game);
        Console.Write(Stopwatch.GetElapsedTime(begin).TotalMilliseconds.ToString(CultureInfo.InvariantCulture));
    }
}
