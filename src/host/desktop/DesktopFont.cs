using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>Renders glyphs when they are first asked for, side by side into one texture.</summary>
sealed unsafe class DesktopFont(FontFile? file, List<DesktopTexture> disposed) : IFont
{
    const int SmallSide = 2048, LargeSide = 4096;
    readonly Dictionary<int, Glyph> glyphs = [];
    DesktopTexture? texture;
    int side = SmallSide, x, y, height;

    public ITexture Texture => texture ??= MakeTexture();

    DesktopTexture MakeTexture()
    {
        Image image = Raylib.GenImageColor(side, side, Color.Blank);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedGrayAlpha);
        var made = DesktopTexture.Make("font", image, disposed);
        Raylib.UnloadImage(image);
        return made;
    }

    /// <summary>Between two pictures: starts anew when less than a quarter is free, with a larger texture the first time.</summary>
    public void MakeRoom()
    {
        if (y < side * 3 / 4) return;
        glyphs.Clear();
        x = y = height = 0;
        if (side == LargeSide) return;
        side = LargeSide;
        texture?.Dispose();
        texture = null;
    }

    public bool Glyph(char letter, int pixels, out Glyph glyph)
    {
        int key = letter << 12 | pixels & 0xFFF;
        if (!glyphs.TryGetValue(key, out glyph)) glyphs[key] = glyph = Render(letter, pixels);
        return glyph.Width > 0;
    }

    /// <summary>A letter was asked for that neither the game's own font nor another one has: the player sees a gap.</summary>
    public bool LeavesGaps { get; private set; }

    Glyph Render(char letter, int pixels)
    {
        LetterShape? drawn = file == null || pixels < 1 ? null : LetterShape.Draw(file, letter, pixels);
        LeavesGaps |= drawn == null && !char.IsWhiteSpace(letter) && file is not { IsOwn: true };
        if (drawn is not { } shape || !Place(shape.Width, shape.Height)) return default;
        Store(shape);
        x += shape.Width + 1;
        return new(x - shape.Width - 1, y, shape.Width, shape.Height, shape.Left, shape.Top);
    }

    /// <summary>Moves to the next free place; false when the texture is full.</summary>
    bool Place(int w, int h)
    {
        if (x + w > side)
        {
            x = 0;
            y += height + 1;
            height = 0;
        }
        height = Math.Max(height, h);
        return y + h <= side;
    }

    /// <summary>
    /// Colour and cover are kept apart: thin strokes of light letters get more colour than they cover, or they would
    /// look grey on a dark ground. Dark letters, the shadows, stay as they are.
    /// </summary>
    void Store(LetterShape shape)
    {
        byte[] pixels = new byte[shape.Cover.Length * 2];
        for (int i = 0; i < shape.Cover.Length; i++)
        {
            pixels[2 * i] = (byte)Math.Sqrt(shape.Cover[i] * 255);
            pixels[2 * i + 1] = shape.Cover[i];
        }
        uint id = ((DesktopTexture)Texture).Id;
        fixed (byte* data = pixels) Rlgl.UpdateTexture(id, x, y, shape.Width, shape.Height, PixelFormat.UncompressedGrayAlpha, data);
    }
}
