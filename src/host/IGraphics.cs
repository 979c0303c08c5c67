using System.Runtime.InteropServices;

namespace Tollmire.Host;

/// <summary>Six ordered layers of textured quads, and the textures and fonts by name.</summary>
public interface IGraphics
{
    const int Layers = 6;

    /// <summary>The picture "name.png" of the assets, or null when it is missing or damaged.</summary>
    ITexture? LoadTexture(string name);

    /// <summary>A font of this computer by its family name. Without it another one stands in, and at worst texts stay empty.</summary>
    IFont LoadFont(string family);

    /// <summary>Begins a new picture: every layer is empty.</summary>
    void Clear();

    /// <summary>Puts quads on a layer, from 1 to <see cref="Layers"/>, in place of what it held. They are copied.</summary>
    void Show(int layer, in View view, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Run> runs);

    /// <summary>Draws the layers in their order. The window calls this within its own frame.</summary>
    void Draw();
}

/// <summary>A picture on the graphics card. It is drawn so that pixel art stays even and sharp at every scale.</summary>
public interface ITexture : IDisposable
{
    string Name { get; }
    int Width { get; }
    int Height { get; }
}

/// <summary>
/// A font whose glyphs are rendered at the size that they have on the screen. Letters keep a fixed width,
/// half an em or a whole one, so that a text takes the same room at every window size and in every font.
/// </summary>
public interface IFont
{
    /// <summary>Holds the glyphs as white shapes.</summary>
    ITexture Texture { get; }

    /// <summary>Finds or renders a glyph; false when the font has none. It holds until the next <see cref="IGraphics.Clear"/>.</summary>
    bool Glyph(char letter, float pixels, out Glyph glyph);

    /// <summary>Width in ems.</summary>
    static float Advance(char letter) => letter < 0x0370 && letter is not ('§' or '¨' or '°' or '±' or '´' or '¶' or '×' or '÷')
        || letter is >= '\uFF61' and <= '\uFF9F' ? 0.5f : 1f;
}

/// <summary>A glyph's rectangle in the font's texture, and its upper left corner from the pen on the baseline; all in pixels of the screen.</summary>
public readonly record struct Glyph(int X, int Y, int Width, int Height, int Left, int Top);

/// <summary>
/// One corner of a quad: its place in the layer, its place in the texture in texture pixels, its colour.
/// Corners with <see cref="Snap"/> 1 are moved to the nearest pixel edge of the screen, so that neighbours meet without a seam.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public float X, Y, Snap, U, V;

    /// <summary>Red in the lowest byte, then green, blue and alpha.</summary>
    public uint Colour;
}

/// <summary>Quads in a row that share texture and blending. A run without a texture shows the colours of its corners.</summary>
public readonly record struct Run(ITexture? Texture, bool Additive, int Quads);

/// <summary>
/// Where a layer appears: a rectangle of the window in pixels, the point of the layer in its upper left corner,
/// and the pixels of the window for each unit of the layer.
/// </summary>
public readonly record struct View(float X, float Y, float Width, float Height, float Left, float Top, float Scale);
