using System.Runtime.InteropServices;

namespace Tollmire.Host;

/// <summary>Ordered layers of textured quads, and the textures and fonts by name.</summary>
public interface IGraphics
{
    /// <summary>A layer holds no more quads than this; the rest is left out.</summary>
    const int LayerQuads = 16383;

    /// <summary>The picture "name.png" of the assets, or null when it is missing or damaged.</summary>
    ITexture? LoadTexture(string name);

    /// <summary>The letters of all texts (<see cref="Typeface"/>). Where a font is missing another one stands in, and at worst texts stay empty.</summary>
    IFont LoadFont();

    /// <summary>False while the game is paused: the window stays black.</summary>
    bool Visible { get; set; }

    /// <summary>Begins a new picture: every layer is empty.</summary>
    void Clear();

    /// <summary>Puts quads on a layer, in place of what it held. Layers are drawn in the order of their numbers, from 1.</summary>
    void Show(int layer, in View view, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Run> runs);

    /// <summary>Draws the layers. The window calls this within its own frame.</summary>
    void Draw();
}

/// <summary>
/// A picture on the graphics card. Pixel art in it stays sharp and even at every scale.
/// After it is disposed of, it is still seen where a layer shows it.
/// </summary>
public interface ITexture : IDisposable
{
    string Name { get; }
    int Width { get; }
    int Height { get; }
}

/// <summary>Letters, rendered at the size that they have on the screen.</summary>
public interface IFont
{
    /// <summary>Holds the glyphs as white shapes.</summary>
    ITexture Texture { get; }

    /// <summary>Finds or renders a glyph; false when there is nothing to see. It holds until the next <see cref="IGraphics.Clear"/>.</summary>
    bool Glyph(char letter, int pixels, out Glyph glyph);
}

/// <summary>
/// A glyph's rectangle in the font's texture, and its upper left corner from the pen on the baseline; all in pixels of the screen, down is positive.
/// </summary>
public readonly record struct Glyph(int X, int Y, int Width, int Height, int Left, int Top);

/// <summary>One corner of a quad. The corners follow each other around it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    /// <summary>Place in the layer, and 1 when it is moved to the nearest pixel edge of the screen, so that neighbours meet without a seam.</summary>
    public float X, Y, Snap;

    /// <summary>Place in the texture, in its pixels from the upper left.</summary>
    public float U, V;

    /// <summary>Red in the lowest byte, then green, blue and alpha.</summary>
    public uint Colour;

    /// <summary>How far it has moved in the layer since the last picture.</summary>
    public float MovedX, MovedY;
}

/// <summary>
/// Quads in a row that share texture and blending. Without a texture the colours of the corners are seen.
/// Even ones show each pixel of their texture on whole pixels of the window, which is quicker to draw.
/// </summary>
public readonly record struct Run(ITexture? Texture, bool Additive, int Quads, bool Even = false);

/// <summary>
/// Where a layer appears: a rectangle of the window in pixels, the point of the layer in its upper left corner,
/// and the pixels of the window for each unit of the layer.
/// </summary>
public readonly record struct View(float X, float Y, float Width, float Height, float Left, float Top, float Scale);
