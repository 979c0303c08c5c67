using System.Runtime.Intrinsics;

namespace Tollmire.Content.Sounds;

/// <summary>Loudness as people hear it, after ITU-R BS.1770, in windows of 400 ms every 100 ms.</summary>
static class Loudness
{
    static readonly Biquad shelf = Biquad.HighShelf(1681.97, 3.99984, 0.70718), bass = Biquad.HighPass(38.1355, 0.50033);

    const int Hop = Waves.Rate / 10;

    /// <summary>What a clip is held to: music by the whole, an effect by its loudest moment.</summary>
    public static double Of(Track track, bool effect) => effect ? Loudest(track) : Whole(track);

    public static double Whole(Track track)
    {
        double[] powers = Windows(track, 4);
        double[] heard = [.. powers.Where(p => Level(p) > -70)];
        if (heard.Length == 0) return double.NegativeInfinity;
        double gate = Level(heard.Average()) - 10;
        return Level(heard.Where(p => Level(p) > gate).Average());
    }

    public static double Loudest(Track track) => Level(Windows(track, 4).Max());

    /// <summary>How far apart soft and loud passages lie: 10th to 95th percentile of windows of 3 s.</summary>
    public static double Range(Track track)
    {
        double whole = Whole(track);
        double[] levels = [.. Windows(track, 30).Select(Level).Where(l => l > whole - 20).Order()];
        return levels.Length == 0 ? 0 : levels[(int)(levels.Length * 0.95)] - levels[(int)(levels.Length * 0.1)];
    }

    public static double Level(double power) => power > 0 ? -0.691 + 10 * Math.Log10(power) : double.NegativeInfinity;

    /// <summary>Mean powers of windows of so many steps of 100 ms. A ring is measured round, others with silence around them.</summary>
    public static double[] Windows(Track track, int steps)
    {
        int around = track.Ring ? 0 : steps - 1;
        int count = (track.Length + Hop - 1) / Hop;
        var sums = new double[count + 2 * around];
        var ear = new FilterChain(shelf, bass);
        ear.Warm(track);
        for (int i = 0; i < track.Length; i++)
        {
            Vector128<double> heard = ear.Next(track.Left[i], track.Right[i]);
            sums[around + i / Hop] += Vector128.Dot(heard, heard);
        }

        int windows = track.Ring ? count : count + around;
        var powers = new double[windows];
        for (int w = 0; w < windows; w++)
        {
            for (int s = 0; s < steps; s++) powers[w] += sums[(w + s) % sums.Length];
            powers[w] /= (double)steps * Hop;
        }
        return powers;
    }
}
