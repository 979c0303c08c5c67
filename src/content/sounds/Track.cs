namespace Tollmire.Content.Sounds;

/// <summary>
/// Both sides of a piece of sound. That of a loop is a ring: what rings on after its end is heard at its
/// beginning, and filters come in warm, so there is no seam to hide.
/// </summary>
sealed class Track(int length, bool ring)
{
    public const int Rate = Waves.Rate;

    public readonly float[] Left = new float[length], Right = new float[length];
    public int Length => length;
    public bool Ring => ring;

    /// <summary>How far before the beginning a filter must start to be warm at it.</summary>
    public int Warmth(double seconds) => ring ? (int)(seconds * Rate) : 0;

    /// <summary>Adds sound from a place on that may lie before the beginning of a ring.</summary>
    public void Add(long start, ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        if (!ring)
        {
            int room = (int)Math.Clamp(length - start, 0, left.Length);
            (left, right) = (left[..room], right[..room]);
        }
        int at = (int)((start % length + length) % length);
        while (left.Length > 0)
        {
            int count = Math.Min(left.Length, length - at);
            Span<float> l = Left.AsSpan(at, count), r = Right.AsSpan(at, count);
            for (int i = 0; i < l.Length; i++) { l[i] += left[i]; r[i] += right[i]; }
            left = left[count..];
            right = right[count..];
            at = 0;
        }
    }

    public void Add(Track other, float left, float right)
    {
        for (int i = 0; i < length; i++)
        {
            Left[i] += left * other.Left[i];
            Right[i] += right * other.Right[i];
        }
    }

    public void Scale(double gain)
    {
        float by = (float)gain;
        for (int i = 0; i < length; i++) { Left[i] *= by; Right[i] *= by; }
    }

    public void Filter(Biquad filter)
    {
        filter.Run(Left, Warmth(0.5));
        filter.Run(Right, Warmth(0.5));
    }

    /// <summary>Each side also hears the other a moment late, in slow waves that make whole turns in a loop.</summary>
    public void Chorus(double amount)
    {
        float[] left = [.. Left], right = [.. Right];
        Mix(Left, right, 11.5, 2.2, 0.43);
        Mix(Right, left, 14.7, 1.9, 0.61);

        void Mix(float[] to, float[] from, double late, double sway, double hertz)
        {
            double turns = hertz * length / Rate;
            if (ring) turns = Math.Max(1, Math.Round(turns));
            for (int i = 0; i < length; i++)
            {
                double place = i - (late + sway * Math.Sin(2 * Math.PI * turns * i / length)) * Rate / 1000;
                if (place < 0)
                {
                    if (!ring) continue;
                    place += length;
                }
                int at = (int)place;
                float part = (float)(place - at), low = from[at], high = from[at + 1 < length ? at + 1 : 0];
                to[i] += (float)amount * (low + (high - low) * part);
            }
        }
    }
}

/// <summary>A filter with two poles and two zeros.</summary>
readonly record struct Biquad(double B0, double B1, double B2, double A1, double A2)
{
    static Biquad Make(double b0, double b1, double b2, double a0, double a1, double a2) => new(b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);

    static (double Cos, double Alpha) Angle(double hertz, double q)
    {
        double w = 2 * Math.PI * Math.Min(hertz, 0.49 * Waves.Rate) / Waves.Rate;
        return (Math.Cos(w), Math.Sin(w) / (2 * q));
    }

    public static Biquad LowPass(double hertz, double q = 0.7071)
    {
        var (c, a) = Angle(hertz, q);
        return Make((1 - c) / 2, 1 - c, (1 - c) / 2, 1 + a, -2 * c, 1 - a);
    }

    public static Biquad HighPass(double hertz, double q = 0.7071)
    {
        var (c, a) = Angle(hertz, q);
        return Make((1 + c) / 2, -1 - c, (1 + c) / 2, 1 + a, -2 * c, 1 - a);
    }

    public static Biquad Peak(double hertz, double dB, double q)
    {
        var (c, a) = Angle(hertz, q);
        double size = Math.Pow(10, dB / 40);
        return Make(1 + a * size, -2 * c, 1 - a * size, 1 + a / size, -2 * c, 1 - a / size);
    }

    public static Biquad HighShelf(double hertz, double dB, double q)
    {
        var (c, a) = Angle(hertz, q);
        double s = Math.Pow(10, dB / 40), root = 2 * Math.Sqrt(s) * a;
        return Make(s * (s + 1 + (s - 1) * c + root), -2 * s * (s - 1 + (s + 1) * c), s * (s + 1 + (s - 1) * c - root),
            s + 1 - (s - 1) * c + root, 2 * (s - 1 - (s + 1) * c), s + 1 - (s - 1) * c - root);
    }

    /// <summary>Filters in place, after a run through the last samples.</summary>
    public void Run(Span<float> sound, int warmth)
    {
        double s1 = 0, s2 = 0;
        for (int i = sound.Length - Math.Min(warmth, sound.Length); i < sound.Length; i++) Step(sound[i], ref s1, ref s2);
        for (int i = 0; i < sound.Length; i++) sound[i] = (float)Step(sound[i], ref s1, ref s2);
    }

    double Step(double x, ref double s1, ref double s2)
    {
        double y = B0 * x + s1;
        s1 = B1 * x - A1 * y + s2;
        s2 = B2 * x - A2 * y;
        return y;
    }
}
