namespace Tollmire.Content.Sounds;

/// <summary>The last steps: the promised loudness, and no peak above the ceiling.</summary>
static class Master
{
    /// <summary>No peak goes above these, in dB. Effects sound over music and stay lower.</summary>
    const double Ceiling = -2, EffectCeiling = -6.5;

    /// <summary>Gives the most that the limiter took away, in dB.</summary>
    public static double Finish(Track mix, double loudness, bool effect)
    {
        mix.Filter(Biquad.HighPass(32));
        mix.Scale(Math.Pow(10, (loudness - Loudness.Of(mix, effect)) / 20));
        double taken = 0;
        // The limiter takes a little loudness with the peaks; a second and third round give it back.
        for (int round = 0; round < 3; round++)
        {
            double now = Limit(mix, effect ? EffectCeiling : Ceiling);
            taken = Math.Max(taken, now);
            double missing = loudness - Loudness.Of(mix, effect);
            if (Math.Abs(missing) < 0.02) break;
            mix.Scale(Math.Pow(10, missing / 20));
        }
        taken = Math.Max(taken, Limit(mix, effect ? EffectCeiling : Ceiling));
        return taken;
    }

    static double Limit(Track mix, double ceiling)
    {
        int length = mix.Length, reach = Waves.Rate / 200, window = 2 * reach + 1;
        float top = (float)Math.Pow(10, ceiling / 20);
        float least = 1;

        // The least gain within the window, then its mean over the same window.
        float[]? lowest = null;
        for (int i = 0; i < length; i++)
        {
            float peak = Math.Max(Math.Abs(mix.Left[i]), Math.Abs(mix.Right[i]));
            if (peak <= top) continue;
            if (lowest == null) Array.Fill(lowest = new float[length], 1f);
            float gain = top / peak;
            least = Math.Min(least, gain);
            for (int j = i - reach; j <= i + reach; j++)
            {
                if (!mix.Ring && (j < 0 || j >= length)) continue;
                int at = (j % length + length) % length;
                lowest[at] = Math.Min(lowest[at], gain);
            }
        }
        if (lowest == null) return 0;
        double sum = 0;
        for (int j = -reach; j <= reach; j++) sum += At(j);
        for (int i = 0; i < length; i++)
        {
            float gain = (float)(sum / window);
            mix.Left[i] *= gain;
            mix.Right[i] *= gain;
            sum += At(i + reach + 1) - At(i - reach);
        }
        return -20 * Math.Log10(least);

        float At(int i) => mix.Ring ? lowest[(i % length + length) % length] : i < 0 || i >= length ? 1 : lowest[i];
    }
}
