using System.Runtime.Intrinsics;

namespace Tollmire.Content.Sounds;

/// <summary>
/// Both sides of a piece of sound. That of a loop is a ring: what rings on after its end is heard at its
/// beginning, and filters come in warm, so there is no seam to hide.
/// </summary>
sealed class Track(int length, bool ring)
{
    const int Rate = Waves.Rate;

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
            left = left[..room];
            right = right[..room];
        }
        int at = (int)((start % length + length) % length);
        while (left.Length > 0)
        {
            int count = Math.Min(left.Length, length - at);
            Blocks.Add(Left.AsSpan(at, count), left[..count]);
            Blocks.Add(Right.AsSpan(at, count), right[..count]);
            left = left[count..];
            right = right[count..];
            at = 0;
        }
    }

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    public void Add(Track other, float left, float right)
    {
        Blocks.Add(Left, other.Left, left);
        Blocks.Add(Right, other.Right, right);
    }

    public void Scale(double gain)
    {
        float by = (float)gain;
        for (int i = 0; i < length; i++) { Left[i] *= by; Right[i] *= by; }
    }

    /// <summary>
    /// The same ring from a quiet sample shortly before its first beat on. Music starts out of silence, where a step
    /// would be heard as a tick.
    /// </summary>
    public Track FromQuiet()
    {
        const int Reach = Rate / 66;
        int first = length - 1;
        for (int i = length - 2; i > length - Reach && i > 0; i--)
            if (Size(i) < Size(first)) first = i;
        var turned = new Track(length, ring);
        turned.Add(-first, Left, Right);
        return turned;

        float Size(int i) => Math.Abs(Left[i]) + Math.Abs(Right[i]);
    }

    /// <summary>Sends the sound through filters, one behind the other.</summary>
    public void Filter(params ReadOnlySpan<Biquad> filters)
    {
        var chain = new FilterChain(filters);
        chain.Warm(this);
        for (int i = 0; i < length; i++)
        {
            Vector128<double> sound = chain.Next(Left[i], Right[i]);
            Left[i] = (float)sound[0];
            Right[i] = (float)sound[1];
        }
    }

    /// <summary>Each side also hears the other a moment late, in slow waves that make whole turns in a loop.</summary>
    public void Chorus(double amount, Track spare)
    {
        Left.CopyTo(spare.Left);
        Right.CopyTo(spare.Right);
        Mix(Left, spare.Right, 11.5, 2.2, 0.43);
        Mix(Right, spare.Left, 14.7, 1.9, 0.61);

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
}

/// <summary>Filters at work, one behind the other, on both sides at once.</summary>
sealed class FilterChain
{
    struct Stage { public Vector128<double> B0, B1, B2, A1, A2, First, Second; }

    readonly Stage[] stages;

    public FilterChain(params ReadOnlySpan<Biquad> filters)
    {
        stages = new Stage[filters.Length];
        for (int i = 0; i < stages.Length; i++)
        {
            Biquad f = filters[i];
            stages[i] = new()
            {
                B0 = Vector128.Create(f.B0), B1 = Vector128.Create(f.B1), B2 = Vector128.Create(f.B2),
                A1 = Vector128.Create(f.A1), A2 = Vector128.Create(f.A2),
            };
        }
    }

    /// <summary>Runs through the end of a ring, so that its beginning meets filters in swing.</summary>
    public void Warm(Track track)
    {
        for (int i = Math.Max(0, track.Length - track.Warmth(0.5)); i < track.Length; i++) Next(track.Left[i], track.Right[i]);
    }

    public Vector128<double> Next(double left, double right)
    {
        var x = Vector128.Create(left, right);
        foreach (ref Stage s in stages.AsSpan())
        {
            Vector128<double> y = s.B0 * x + s.First;
            s.First = s.B1 * x - s.A1 * y + s.Second;
            s.Second = s.B2 * x - s.A2 * y;
            x = y;
        }
        return x;
    }
}
