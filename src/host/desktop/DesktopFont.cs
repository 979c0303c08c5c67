using SDL;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>Renders glyphs when they are first asked for, side by side into one texture.</summary>
sealed unsafe class DesktopFont(FontFile? latin, FontFile? other, DesktopGraphics graphics) : IFont
{
    const int SmallestSide = 1024, LargestSide = 4096;
    readonly Dictionary<int, Glyph> glyphs = [];
    DesktopTexture? texture;
    int side = SmallestSide, x, y, height;

    /// <summary>How much the letters cover of each pixel of the texture.</summary>
    byte[] covers = new byte[SmallestSide * SmallestSide];

    public ITexture Texture => texture ??= new DesktopTexture("font", side, side, graphics, () => Dots(new() { w = side, h = side }));

    /// <summary>Between two pictures: starts anew when less than a quarter is free, with a larger texture as long as there is one.</summary>
    public void MakeRoom()
    {
        if (y < side * 3 / 4) return;
        glyphs.Clear();
        x = y = height = 0;
        if (side < LargestSide)
        {
            side *= 2;
            covers = new byte[side * side];
            texture?.Dispose();
            texture = null;
        }
        else Array.Clear(covers);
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
        FontFile? file = Typeface.IsLatin(letter) ? latin : other;
        if (file == null || pixels < 1 || file.Measure(letter, pixels) is not { } shape)
        {
            LeavesGaps |= !char.IsWhiteSpace(letter) && file is not { IsOwn: true };
            return default;
        }
        if (!Place(shape.Width, shape.Height)) return default;
        file.Draw(letter, pixels, covers.AsSpan(y * side + x), side, shape);
        var place = new SDL_Rect { x = x, y = y, w = shape.Width, h = shape.Height };
        ((DesktopTexture)Texture).Change(place, Dots(place));
        x += shape.Width + 1;
        return shape with { X = place.x, Y = place.y };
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
    /// A part of the texture. Colour and cover are kept apart: thin strokes of light letters get more colour than they cover, or
    /// they would look grey on a dark ground. Dark letters, the shadows, stay as they are, but where cover alone counts.
    /// </summary>
    SDL_Surface* Dots(SDL_Rect place)
    {
        SDL_Surface* dots = SDL_CreateSurface(place.w, place.h, PictureFile.Format);
        for (int row = 0; row < place.h; row++)
        {
            var to = new Span<uint>((byte*)dots->pixels + row * dots->pitch, place.w);
            ReadOnlySpan<byte> from = covers.AsSpan((place.y + row) * side + place.x, place.w);
            for (int i = 0; i < to.Length; i++)
            {
                uint cover = from[i], colour = (uint)Math.Sqrt(cover * 255);
                to[i] = graphics.Window.IsPlain ? colour << 24 | 0xFFFFFF : cover << 24 | colour * 0x010101;
            }
        }
        return dots;
    }
}
