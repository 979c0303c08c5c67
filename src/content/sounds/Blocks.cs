/*
 * Reads wave tables and mixes or scales runs of samples, a whole vector at a time. Read turns a
 * running 32-bit phase into interpolated table values; Add and Multiply change their first
 * argument in place and finish with single samples what fills no vector. No method checks lengths
 * beforehand, so callers must keep to what each one needs.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;

namespace Tollmire.Content.Sounds;

/// <summary>The inner loops, several samples at once. Every machine gets the same result.</summary>
static class Blocks
{
    /// <summary>
    /// Times the step, these give the phase offsets of the eight samples in a block.
    /// </summary>
    static readonly Vector256<uint> count = Vector256.Create(0u, 1, 2, 3, 4, 5, 6, 7);

    /// <summary>Reads a table from a phase on, a step further for each sample. The length is a multiple of 8.</summary>
    public static unsafe void Read(float[] table, uint phase, uint step, Span<float> to)
    {
        Vector256<uint> at = Vector256.Create(phase) + count * step;
        var further = Vector256.Create(step * 8);
        // The cast drops an incomplete block at the end, whose samples would stay as they were.
        Span<Vector256<float>> all = MemoryMarshal.Cast<float, Vector256<float>>(to);
        fixed (float* start = table)
        {
            for (int i = 0; i < all.Length; i++, at += further)
            {
                // The upper 12 bits choose one of 4096 entries, the lower 20 the way to the next:
                // phase 0x180000 gives entry 1 and a part of 0.5. Entry 4095 also reads its
                // neighbour, so the table needs 4097 values.
                Vector256<int> place = (at >>> 20).AsInt32();
                Vector256<float> low, high;
                if (Avx2.IsSupported)
                {
                    low = Avx2.GatherVector256(start, place, 4);
                    high = Avx2.GatherVector256(start + 1, place, 4);
                }
                else
                {
                    low = Vector256.Create(
                        start[place[0]], start[place[1]], start[place[2]], start[place[3]],
                        start[place[4]], start[place[5]], start[place[6]], start[place[7]]);
                    high = Vector256.Create(
                        start[place[0] + 1], start[place[1] + 1], start[place[2] + 1], start[place[3] + 1],
                        start[place[4] + 1], start[place[5] + 1], start[place[6] + 1], start[place[7] + 1]);
                }
                Vector256<float> part = Vector256.ConvertToSingle((at & Vector256.Create(0xFFFFFu)).AsInt32()) * (1f / 0x100000);
                all[i] = low + (high - low) * part;
            }
        }
    }

    /// <summary>to += from * gain</summary>
    public static void Add(Span<float> to, ReadOnlySpan<float> from, float gain = 1)
    {
        Span<Vector<float>> wide = MemoryMarshal.Cast<float, Vector<float>>(to);
        ReadOnlySpan<Vector<float>> other = MemoryMarshal.Cast<float, Vector<float>>(from);
        int i = 0;
        for (; i < wide.Length && i < other.Length; i++) wide[i] += other[i] * gain;
        // Here i turns from vectors to samples: of ten samples with vectors of eight, 8 and 9 are
        // left. A shorter from throws here.
        for (i *= Vector<float>.Count; i < to.Length; i++) to[i] += from[i] * gain;
    }

    /// <summary>to *= by</summary>
    public static void Multiply(Span<float> to, ReadOnlySpan<float> by)
    {
        Span<Vector<float>> wide = MemoryMarshal.Cast<float, Vector<float>>(to);
        ReadOnlySpan<Vector<float>> other = MemoryMarshal.Cast<float, Vector<float>>(by);
        int i = 0;
        for (; i < wide.Length && i < other.Length; i++) wide[i] *= other[i];
        for (i *= Vector<float>.Count; i < to.Length; i++) to[i] *= by[i];
    }
}
