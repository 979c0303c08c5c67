using System.Buffers.Binary;

namespace Tollmire.Host;

/// <summary>How long an Ogg Vorbis file sounds, without decoding it.</summary>
public static class OggLength
{
    const int RateAt = 40, PositionAt = 6, HeaderSize = 27;

    /// <summary>Null when this is no such file.</summary>
    public static double? Seconds(ReadOnlySpan<byte> file)
    {
        // The first page tells the rate, the last one the number of its last sample.
        if (file.Length < RateAt + 4 || !file.StartsWith("OggS"u8) || !file[28..].StartsWith("\u0001vorbis"u8)) return null;
        int last = file.LastIndexOf("OggS"u8), rate = BinaryPrimitives.ReadInt32LittleEndian(file[RateAt..]);
        if (last + HeaderSize > file.Length || rate <= 0) return null;
        long samples = BinaryPrimitives.ReadInt64LittleEndian(file[(last + PositionAt)..]);
        return samples > 0 ? (double)samples / rate : null;
    }
}
