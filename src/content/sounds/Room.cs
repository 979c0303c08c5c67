/*
 * Makes the reverberation of a stereo track with a feedback delay network. Echo filters the sound,
 * reads it a little late, smears it through four all-pass delays on each side and feeds it into
 * eight delay lines, whose outputs are damped, mixed by Hadamard and pushed back in. Delay is the
 * ring buffer under both stages.
 */
namespace Tollmire.Content.Sounds;

/// <summary>The room around the players.</summary>
static class Room
{
    static readonly int[] diffusers = [142, 379, 211, 523], lineLengths = [1249, 1481, 1693, 1951, 2239, 2477, 2749, 3049];
    const double Late = 0.018;
    const float Diffusion = 0.6f, Damping = 0.62f;

    /// <summary>The echo of a sound in a room that dies away in so many seconds. The sound itself is used up.</summary>
    public static void Echo(Track sound, double seconds, Track to)
    {
        to.Clear();
        sound.Filter(Biquad.HighPass(220), Biquad.LowPass(6500));

        var passes = new Delay[2, diffusers.Length];
        for (int d = 0; d < diffusers.Length; d++)
        {
            passes[0, d] = new(diffusers[d]);
            passes[1, d] = new(diffusers[d] + 13);
        }
        var lines = new Delay[lineLengths.Length];
        var gains = new float[lineLengths.Length];
        for (int i = 0; i < lines.Length; i++)
        {
            lines[i] = new(lineLengths[i]);
            // A sample that circles for this many seconds crosses a line Rate * seconds / length
            // times, so the gains multiply to 10^-3, a fall of 60 dB, whatever the line's length.
            gains[i] = (float)Math.Pow(10, -3.0 * lineLengths[i] / (Waves.Rate * seconds));
        }
        Span<float> heard = stackalloc float[lineLengths.Length], damped = stackalloc float[lineLengths.Length];

        int late = (int)(Late * Waves.Rate), length = sound.Length;
        // A ringing sound runs for a stretch before time zero, unheard, so that the tail of its
        // end already fills the lines when writing starts.
        for (long i = -sound.Warmth(2 * seconds); i < length; i++)
        {
            long place = i - late;
            if (place < 0 && !sound.Ring) continue;
            // In C# % keeps the sign, hence the second one: place -3 in a length of 10 gives 7.
            int at = (int)((place % length + length) % length);
            float left = sound.Left[at], right = sound.Right[at];
            for (int d = 0; d < diffusers.Length; d++)
            {
                left = passes[0, d].Pass(left, Diffusion);
                right = passes[1, d].Pass(right, Diffusion);
            }
            for (int k = 0; k < lines.Length; k++)
            {
                damped[k] += Damping * (lines[k].Oldest * gains[k] - damped[k]);
                heard[k] = damped[k];
            }
            if (i >= 0)
            {
                to.Left[i] = 0.72f * (heard[0] - heard[2] + heard[4] - heard[6]) + 0.42f * left;
                to.Right[i] = 0.72f * (heard[1] - heard[3] + heard[5] - heard[7]) + 0.42f * right;
            }
            Hadamard(heard);
            for (int k = 0; k < lines.Length; k++) lines[k].Push(heard[k] + ((k & 1) == 0 ? left : right));
        }
    }

    /// <summary>Spreads every line over all of them and keeps the power.</summary>
    static void Hadamard(Span<float> v)
    {
        // Needs a length that is a power of two. Eight values take three rounds, and 0.35355339 is
        // 1/√8, which undoes their growth.
        for (int half = 1; half < v.Length; half *= 2)
            for (int i = 0; i < v.Length; i++)
                if ((i & half) == 0) (v[i], v[i + half]) = (v[i] + v[i + half], v[i] - v[i + half]);
        for (int i = 0; i < v.Length; i++) v[i] *= 0.35355339f;
    }

    sealed class Delay(int length)
    {
        readonly float[] held = new float[length];
        int at;

        public float Oldest => held[at];

        public void Push(float x)
        {
            held[at] = x;
            if (++at == held.Length) at = 0;
        }

        public float Pass(float x, float gain)
        {
            // The oldest value must be read before Push overwrites it.
            float old = held[at], inner = x + gain * old;
            Push(inner);
            return old - gain * inner;
        }
    }
}
