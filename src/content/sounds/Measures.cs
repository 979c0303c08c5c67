using System.Globalization;

namespace Tollmire.Content.Sounds;

/// <summary>What a finished file sounds like, as far as numbers tell, and the limits it keeps to.</summary>
sealed class Measures
{
    public double Seconds { get; }
    public double Loudness { get; }
    public double Range { get; }
    public double Peak { get; }

    /// <summary>The step across the loop point against the largest step near it; below 1 nobody hears it.</summary>
    public double? Seam { get; }

    readonly int frames;

    public Measures(Track track, bool effect)
    {
        frames = track.Length;
        Seconds = (double)track.Length / Waves.Rate;
        Loudness = Sounds.Loudness.Of(track, effect);
        Range = Sounds.Loudness.Range(track);
        Peak = 20 * Math.Log10(Math.Max(track.Left.Max(Math.Abs), track.Right.Max(Math.Abs)));
        if (track.Ring) Seam = Math.Max(Step(track.Left), Step(track.Right));
    }

    static double Step(float[] side)
    {
        const int Near = Waves.Rate / 50;
        double largest = 1e-6;
        for (int i = 1; i < Near; i++)
            largest = Math.Max(largest, Math.Max(Math.Abs(side[i] - side[i - 1]), Math.Abs(side[^i] - side[^(i + 1)])));
        return Math.Abs(side[0] - side[^1]) / largest;
    }

    /// <summary>Written so that a sound that came out as no number fails, too.</summary>
    public void Check(Song song, int length, double limited)
    {
        if (!(Math.Abs(Loudness - song.Loudness) <= 0.3)) Fail($"loudness {Loudness:F1} LUFS instead of {song.Loudness:F1}");
        if (!(Peak <= (song.Effect ? -6 : -1.5) + 0.05)) Fail($"the peak of {Peak:F1} dB is too high");
        if (Seam >= 1) Fail($"the step across the loop point is {Seam:F2} times the largest beside it: the loop clicks");
        if (limited > 3) Fail($"the limiter takes {limited:F1} dB: something is wrong in the mix");
        if (song.Loops && frames != length) Fail($"the file has {frames} frames instead of {length}");

        void Fail(FormattableString reason) => throw new ContentException(song.File, 0, reason.ToString(CultureInfo.InvariantCulture));
    }
}
