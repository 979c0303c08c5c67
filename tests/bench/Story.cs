using System.Diagnostics;
using Tollmire.Host;
using Tollmire.Host.Desktop;
using Tollmire.Tests;
using static SDL.SDL3;

namespace Tollmire.Bench;

/// <summary>
/// The traveller walks, talks, buys and fights his way through the whole story. Every step counts, those that load a map
/// or search a way to where he taps, too.
/// </summary>
static class Story
{
    /// <summary>About as many steps as the story takes him.</summary>
    const int Usual = 400_000;

    /// <summary>
    /// Three players who do exactly the same, each in a process of his own, as cold as any game. Of a step the quickest counts:
    /// what held up only one of them was another program.
    /// </summary>
    public static IEnumerable<Figure> Measure()
    {
        List<double>[] players = [Times(), Times(), Times()];
        if (players.Any(steps => steps.Count != players[0].Count)) throw new InvalidOperationException("The players have not done the same.");
        double[] steps = [.. Enumerable.Range(0, players[0].Count).Select(step => players.Min(times => times[step])).Order()];
        double median = steps[steps.Length / 2] / Figure.Frame * 100, worst = steps[^1] / Figure.Frame * 100;
        yield return new($"the whole story: a step, median of {steps.Length:N0}", median, "the time it has", 100, "%", median < 3);
        yield return new("the whole story: the slowest step", worst, "the time it has", 100, "%", worst < 50);
    }

    static List<double> Times()
    {
        using var program = Process.Start(
            new ProcessStartInfo("dotnet", [Environment.GetCommandLineArgs()[0], "show", "steps"]) { RedirectStandardOutput = true })!;
        var times = new List<double>(Usual);
        while (program.StandardOutput.ReadLine() is { } line) times.Add(double.Parse(line));
        program.WaitForExit();
        return program.ExitCode == 0 ? times : throw new InvalidOperationException($"The story broke off after {times.Count} steps.");
    }

    public static void ShowSteps()
    {
        foreach (var (time, _) in Steps()) Console.WriteLine(time.ToString("0.0000"));
    }

    /// <summary>Prints the slowest steps, and what they were about.</summary>
    public static void Show()
    {
        foreach (var (time, what) in Steps().OrderByDescending(step => step.Time).Take(20)) Console.WriteLine($"{time:0.0} ms  {what}");
    }

    static List<(double Time, string What)> Steps()
    {
        var steps = new List<(double, string)>(Usual);
        var files = new UnpackedFiles();
        using var play = new Play(assets: files);
        GameLib app = play.app;
        var traveller = new Traveller(play, TextWriter.Null).Begin(seed: 7);
        double began = 0;
        var phase = play.Phase;
        play.FrameBegins = () =>
        {
            files.Unpacked.Clear();
            (phase, began) = (play.Phase, OwnTime.Milliseconds());
        };
        play.EachFrame = () =>
        {
            double time = OwnTime.Milliseconds() - began;
            steps.Add((time, time < 2 ? ""
                : $"step {steps.Count}, phase {phase} to {play.Phase}, map {app.scr_hensu[SavedGame.hensu_map]}, "
                    + $"{play.game.menu.Top} {string.Join(' ', files.Unpacked)}"));
        };
        traveller.Follow(Chapter.All());
        return steps;
    }

    /// <summary>
    /// There is no window and no sound, but pictures are unpacked when they are asked for, as they are for a window.
    /// Music is there already: a window's game reads it beside its frames, and decodes effects there.
    /// </summary>
    sealed class UnpackedFiles : IAssets
    {
        readonly AssetFolder files = new(AssetFolder.Find());
        readonly Dictionary<string, byte[]?> music = [];

        /// <summary>In this step.</summary>
        public List<string> Unpacked { get; } = [];

        public UnpackedFiles()
        {
            foreach (var clip in Sound.SoundDriver.sample_table) music[clip.name + ".ogg"] = files.Read(clip.name + ".ogg");
        }

        public byte[]? Read(string name)
        {
            if (music.TryGetValue(name, out byte[]? file)) return file;
            file = files.Read(name);
            if (file == null) return file;
            Unpacked.Add(name);
            if (name.EndsWith(".png")) Unpack(file);
            return file;
        }

        static unsafe void Unpack(byte[] png) => SDL_DestroySurface(PictureFile.Unpack(png, multiply: true));

        public int Read(string name, Span<byte> into) => files.Read(name, into);
        public bool Has(string name) => files.Has(name);
    }
}
