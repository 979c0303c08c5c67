/*
 * Times how long a new process needs until its first picture is shown, for the game and for an
 * empty window. Measure calls UntilShown for both in turn, which starts this same program again
 * with the word show and a mode. ShowEmptyWindow and ShowGame are the child's side: each presents
 * a picture and ends in TellAndWait, whose line of output stops the parent's clock.
 */
using System.Diagnostics;
using Tollmire.Host;
using Tollmire.Host.Desktop;
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>From the start of the program to its first picture, against a program that only opens a window.</summary>
static class Start
{
    const string Shown = "shown";

    public static IEnumerable<Figure> Measure()
    {
        using var saves = new TemporaryFolder();
        double first = double.MaxValue, other = double.MaxValue;
        // The shortest of five runs counts, since other programs can only add time.
        for (int i = 0; i < 5; i++)
        {
            other = Math.Min(other, UntilShown("empty"));
            first = Math.Min(first, UntilShown("game", saves.Path));
        }
        yield return new("the game's first picture", first, "an empty window's", other, "ms", first <= other + 1000);
    }

    /// <summary>Each runs as a process of its own, so that it starts as cold as for a player.</summary>
    static double UntilShown(params string[] what)
    {
        long begin = Stopwatch.GetTimestamp();
        using var program = Process.Start(new ProcessStartInfo("dotnet", [Environment.GetCommandLineArgs()[0], "show", .. what])
            { RedirectStandardOutput = true, RedirectStandardError = true })!;
        // Null when the child ends without a word, which the last line turns into an exception.
        string? line = program.StandardOutput.ReadLine();
        double time = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        // After its line the child sleeps without end, so the wait below would never return.
        if (!program.HasExited) program.Kill();
        program.WaitForExit();
        return line == Shown ? time : throw new InvalidOperationException("The program ended without a picture.");
    }

    public static void ShowEmptyWindow()
    {
        using var window = new DesktopWindow("Empty", 1280, 720);
        window.TakeEvents();
        window.Present(() => { });
        TellAndWait();
    }

    public static void ShowGame(string saves)
    {
        using var host = new DesktopHost(AssetFolder.Find(), saves);
        var game = new gameSystem(host);
        game.sys.Start();
        game.sys.Frame();
        TellAndWait();
    }

    static void TellAndWait()
    {
        Console.WriteLine(Shown);
        Thread.Sleep(Timeout.Infinite);
    }
}
