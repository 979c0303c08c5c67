using System.Runtime.InteropServices;
using Tollmire.Host;

namespace Tollmire.Data;

/// <summary>The cut lists that the content builder writes together with the sheets.</summary>
public static class CutTable
{
    /// <summary>Reads a whole list, such as "sys00_ptn". It must be exactly as long as the table.</summary>
    public static void Read(IAssets assets, string name, Span<short> into)
    {
        int size = assets.Read(name + ".bin", MemoryMarshal.AsBytes(into));
        if (size != 2 * into.Length) throw new FileNotFoundException($"{name}.bin: the list of {into.Length} numbers is missing or has another length");
    }
}
