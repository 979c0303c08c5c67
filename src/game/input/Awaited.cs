/*
 * Keeps eleven x and y offsets, zero until set.
 */
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>
    /// Write through the index; changing a copied entry leaves the array alone.
    /// </summary>
    public readonly KeyOfs[] key_disp_ofs = new KeyOfs[11];
}

public struct KeyOfs { public short ofsX, ofsY; }
