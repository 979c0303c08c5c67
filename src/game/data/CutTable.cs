using System.Runtime.InteropServices;
using Tollmire.Host;

namespace Tollmire.Data;

/// <summary>The cut lists that the content builder writes together with the sheets: x, y, width, height of each picture.</summary>
public static class CutTable
{
    /// <summary>The whole list, such as "sys00_ptn": four values a cut, in "chr_ptn" six.</summary>
    public static short[] Read(IAssets assets, string name)
    {
        byte[] bytes = assets.Read(name + ".bin") ?? throw new FileNotFoundException($"{name}.bin: this cut list was never built");
        return MemoryMarshal.Cast<byte, short>(bytes).ToArray();
    }
}
