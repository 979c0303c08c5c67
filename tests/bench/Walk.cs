using System.Diagnostics;
using Raylib_cs;
using Tollmire.Host;
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>
/// An hour of play: the traveller walks, talks, buys and fights his way through the story. Every step counts, those that load a map
/// or search a way to where he taps, too.
/// </summary>
static class Walk
{
    const int Hour = 60 * 60 * 30;

    /// <summary>
    /// Three players who do exactly the same, each in a process of his own, as cold as any game. Of a step the quickest counts:
    /// what held up only one of them was another program.
    /// </summary>
    public static IEnumerable<Figure> Measure()
    {
        List<double>[] walks = [Times(), Times(), Times()];
        double[] steps = [.. Enumerable.Range(0, Hour).Select(step => walks.Min(walk => walk[step])).Order()];
        double median = steps[Hour / 2] / Figure.Frame * 100, worst = steps[^1] / Figure.Frame * 100;
        yield return new("an hour of play: a step, median", median, "the time it has", 100, "%", median < 3);
        yield return new("an hour of play: the slowest step", worst, "the time it has", 100, "%", worst < 50);
    }

    static List<double> Times()
    {
        using var program = Process.Start(new ProcessStartInfo("dotnet", [Environment.GetCommandLineArgs()[0], "show", "steps"]) { RedirectStandardOutput = true })!;
        var times = new List<double>(Hour);
        while (program.StandardOutput.ReadLine() is { } line) times.Add(double.Parse(line));
        program.WaitForExit();
        return times.Count == Hour ? times : throw new InvalidOperationException($"The hour ended after {times.Count} steps.");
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
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var steps = new List<(double, string)>(Hour);
        using var play = new Play(assets: new UnpackedFiles());
        GameLib app = play.app;
        var traveller = new Traveller(play, TextWriter.Null).Begin(seed: 7);
        double began = 0;
        int phase = 0;
        play.FrameBegins = () =>
        {
            if (steps.Count == Hour) throw new HourIsOver();
            (phase, began) = (app.gamPha, OwnTime.Milliseconds());
        };
        play.EachFrame = () =>
        {
            double time = OwnTime.Milliseconds() - began;
            steps.Add((time, time < 2 ? "" : $"step {steps.Count}, phase {phase} to {app.gamPha}, map {app.scr_hensu[SavedGame.hensu_map]}, {play.game.menu.Top}"));
        };
        try { traveller.Follow(Chapter.All()); }
        catch (HourIsOver) { }
        return steps;
    }

    /// <summary>
    /// There is no window and no sound, but pictures and effects are unpacked when they are asked for, as they are for both.
    /// Music is there already: a window's game reads it beside its frames.
    /// </summary>
    sealed class UnpackedFiles : IAssets
    {
        const double Effect = 20;
        readonly AssetFolder files = new(AssetFolder.Find());
        readonly Dictionary<string, byte[]?> music = [];

        public UnpackedFiles()
        {
            foreach (var clip in Sound.SoundDriver.sample_table) music[clip.name + ".ogg"] = files.Read(clip.name + ".ogg");
        }

        public byte[]? Read(string name)
        {
            if (music.TryGetValue(name, out byte[]? file)) return file;
            file = files.Read(name);
            if (file == null) return file;
            if (name.EndsWith(".png"))
            {
                Image image = Raylib.LoadImageFromMemory(".png", file);
                Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
                Raylib.ImageAlphaPremultiply(ref image);
                Raylib.UnloadImage(image);
            }
            else if (OggLength.Seconds(file) < Effect) Raylib.UnloadWave(Raylib.LoadWaveFromMemory(".ogg", file));
            return file;
        }

        public int Read(string name, Span<byte> into) => files.Read(name, into);
        public bool Has(string name) => files.Has(name);
    }

    sealed class HourIsOver : Exception;
}
