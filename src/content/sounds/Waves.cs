using System.Collections.Concurrent;

namespace Tollmire.Content.Sounds;

/// <summary>Single turns of waves in tables. A table holds only harmonics that the sample rate can carry.</summary>
sealed class Waves
{
    public const int Rate = 44100, Size = 4096;

    /// <summary>No harmonic above this is ever made.</summary>
    const double Highest = 0.45 * Rate;

    readonly ConcurrentDictionary<(double[]? Harmonics, int Count), float[]> tables = new();

    public float[] Sine { get; }

    public Waves()
    {
        Sine = new float[Size + 1];
        for (int i = 0; i <= Size; i++) Sine[i] = (float)Math.Sin(2 * Math.PI * i / Size);
    }

    public float[] Saw(double hertz) => Table(null, hertz);

    /// <summary>A saw when no sizes of harmonics are given. The last point repeats the first, for reading between two.</summary>
    public float[] Table(double[]? harmonics, double hertz)
    {
        int count = Math.Clamp((int)(Highest / hertz), 1, harmonics?.Length ?? Size / 4);
        return tables.GetOrAdd((harmonics, count), key =>
        {
            var table = new float[Size + 1];
            for (int k = 1; k <= key.Count; k++)
            {
                float size = (float)(key.Harmonics?[k - 1] ?? 2 / (Math.PI * k));
                for (int i = 0; i < Size; i++) table[i] += size * Sine[k * i % Size];
            }
            table[Size] = table[0];
            return table;
        });
    }

    /// <summary>Reads a table at a phase whose whole range is one turn.</summary>
    public static float At(float[] table, uint phase)
    {
        uint i = phase >> 20;
        float low = table[i];
        return low + (table[i + 1] - low) * ((phase & 0xFFFFF) * (1f / 0x100000));
    }
}

/// <summary>Chance that is the same in every build.</summary>
sealed class Chance
{
    uint state;

    public Chance(string seed)
    {
        state = 2166136261;
        foreach (char c in seed) state = (state ^ c) * 16777619;
        if (state == 0) state = 1;
    }

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / 0x80000000);
    }
}
