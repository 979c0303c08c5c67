// The game's data files by name. English variants of "set1" files begin with an "e".
using System.Runtime.InteropServices;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>Holds the file read last; the next read overwrites it.</summary>
    readonly byte[] buff = new byte[409600];

    /// <summary>Reads a data file into a buffer that all reads share; <paramref name="len"/> is 0 when there is none.</summary>
    public byte[] fread_buff(string name, out int len, bool japan)
    {
        len = 0;
        if (!japan && name.Contains("set1")) len = ReadAsset("e" + name);
        if (len == 0) len = ReadAsset(name);
        return buff;
    }

    int ReadAsset(string name)
    {
        int dot = name.IndexOf('.');
        return Math.Max(0, host.Assets.Read((dot < 0 ? name : name[..dot]) + ".bin", buff));
    }

    /// <summary>Copies a data file to <paramref name="data"/>, at most <paramref name="data_size"/> bytes; gives their count or -1.</summary>
    public int file_read(string fname, sbyte[] data, int sta_idx, int data_size)
    {
        fread_buff(fname, out int len, japan);
        if (len == 0) return -1;
        int count = Math.Min(len, data_size);
        buff.AsSpan(0, count).CopyTo(MemoryMarshal.AsBytes(data.AsSpan(sta_idx, count)));
        return count;
    }
}
