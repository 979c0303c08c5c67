using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>The shape of a letter at one size: how much of each pixel it covers, and its upper left corner from the pen on the baseline.</summary>
sealed unsafe record LetterShape(byte[] Cover, int Width, int Height, int Left, int Top)
{
    /// <summary>Null when there is nothing to see.</summary>
    public static LetterShape? Draw(FontFile font, char letter, int pixels)
    {
        // Where dots are whole pixels, nothing needs to be smooth.
        bool even = font.Dots > 0 && pixels % font.Dots == 0;
        return even ? Outline(font, letter, 2 * pixels)?.Halved(pixels / font.Dots % 2) : Outline(font, letter, pixels);
    }

    static LetterShape? Outline(FontFile font, char letter, int pixels)
    {
        int code = letter;
        fixed (byte* data = font.Bytes)
        {
            Raylib.SetTraceLogLevel(TraceLogLevel.Error); // small letters may stand out by a pixel, which it would tell about each
            GlyphInfo* info = Raylib.LoadFontData(data, font.Bytes.Length, pixels, &code, 1, FontType.Default);
            Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
            if (info == null) return null;
            Image image = info->Image;
            LetterShape? shape = null;
            if (image.Data != null && image.Width > 0)
            {
                // A font with letters of its own widths stands in the middle of the fixed ones.
                int spare = (int)(IFont.Advance(letter) * pixels - info->AdvanceX) / 2;
                var cover = new ReadOnlySpan<byte>(image.Data, image.Width * image.Height).ToArray();
                shape = new(cover, image.Width, image.Height, info->OffsetX + spare, info->OffsetY - pixels);
            }
            Raylib.UnloadFontData(info, 1);
            return shape;
        }
    }

    /// <summary>
    /// At half the size, a pixel covered or not. The dots lie half a dot beside the pen: when that is an odd number of
    /// pixels here, the letter moves one pixel to the left and up, and its edges fall between the pixels.
    /// </summary>
    LetterShape Halved(int shift)
    {
        int left = (Left - shift) >> 1, right = (Left + Width - shift + 1) >> 1;
        int top = (Top - shift) >> 1, bottom = (Top + Height - shift + 1) >> 1;
        var half = new LetterShape(new byte[(right - left) * (bottom - top)], right - left, bottom - top, left, top);
        for (int y = 0, i = 0; y < half.Height; y++)
            for (int x = 0; x < half.Width; x++, i++)
            {
                int px = 2 * (left + x) + shift - Left, py = 2 * (top + y) + shift - Top;
                int sum = At(px, py) + At(px + 1, py) + At(px, py + 1) + At(px + 1, py + 1);
                half.Cover[i] = (byte)(sum > 2 * byte.MaxValue ? byte.MaxValue : 0);
            }
        return half;
    }

    int At(int x, int y) => x >= 0 && y >= 0 && x < Width && y < Height ? Cover[y * Width + x] : 0;
}
