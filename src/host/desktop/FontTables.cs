using System.Buffers.Binary;

namespace Tollmire.Host.Desktop;

/// <summary>
/// A font file is a list of tables, each with a check sum. The library that draws letters trusts what stands in them and reads wherever it is sent:
/// so a file that was cut or damaged must never reach it.
/// </summary>
public static class FontTables
{
    const uint Collection = 0x74746366, Outlines = 0x00010000, OutlinesToo = 0x74727565, Curves = 0x4F54544F;   // "ttcf", a number, "true", "OTTO"
    const uint Head = 0x68656164, GlyphCount = 0x6D617870;                                                      // "head", "maxp"

    /// <summary>Every table lies within the file and is as it was written; of a collection, those of the first font.</summary>
    public static bool AreWhole(ReadOnlySpan<byte> file)
    {
        const int ListAt = 12, Entry = 16;
        if (file.Length < ListAt + Entry) return false;
        uint first = Number(file) == Collection ? Number(file[12..]) : 0;
        if (first > file.Length - ListAt) return false;
        ReadOnlySpan<byte> font = file[(int)first..];
        int count = BinaryPrimitives.ReadUInt16BigEndian(font[4..]);
        if (Number(font) is not (Outlines or OutlinesToo or Curves) || font.Length < ListAt + Entry * count) return false;
        bool counts = false;
        for (int i = 0; i < count; i++)
        {
            ReadOnlySpan<byte> entry = font[(ListAt + Entry * i)..];
            uint name = Number(entry), at = Number(entry[8..]), length = Number(entry[12..]);
            if (at > file.Length || length > file.Length - at) return false;
            if (Number(entry[4..]) != SumOf(file.Slice((int)at, (int)length), name == Head)) return false;
            counts |= name == GlyphCount;
        }
        return counts;
    }

    static uint Number(ReadOnlySpan<byte> at) => BinaryPrimitives.ReadUInt32BigEndian(at);

    /// <summary>All numbers of a table together; the last may be cut. The head holds a sum of the whole file, which does not count.</summary>
    static uint SumOf(ReadOnlySpan<byte> table, bool isHead)
    {
        const int SumOfFile = 8;
        uint sum = isHead && table.Length >= SumOfFile + 4 ? 0 - Number(table[SumOfFile..]) : 0;
        for (; table.Length >= 4; table = table[4..]) sum += Number(table);
        for (int i = 0; i < table.Length; i++) sum += (uint)table[i] << 24 - 8 * i;
        return sum;
    }
}
