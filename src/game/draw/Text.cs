// Texts. A letter takes its place among the requests when it is drawn; its shape is fetched when the layer closes,
// at the size that it has in the window. Widths and positions follow from the font size alone.
using Tollmire.App;
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Its pen and its clip rectangle are places of the layer: the drawing offset may change before the layer closes.</summary>
    struct Letter
    {
        public char Shape;
        public int Slot, Size;
        public float X, Foot, ClipLeft, ClipTop, ClipRight, ClipBottom;
    }

    /// <summary>From the upper edge of a text to the line on which its letters stand, in ems.</summary>
    const float Baseline = 0.85f;

    readonly Letter[] letters = new Letter[RequestMax];
    int letter_cnt;
    IFont? font;

    /// <summary>Comes with the first text.</summary>
    IFont Font => font ??= host.Graphics.LoadFont();

    Typeface Face => Typeface.Of(japan);

    /// <summary>Size of the next texts in logical pixels.</summary>
    public int font_size { get; private set; } = AppFrame.TextSize;

    /// <summary>Each step begins with the usual size, in the language of the step.</summary>
    public void BeginTexts() => font_size = InLanguage(AppFrame.TextSize);

    /// <summary>English letters are set smaller than Japanese ones, which have more strokes.</summary>
    int InLanguage(int size) => japan ? size : size - 4;

    /// <summary>Texts have this size until the block ends: <c>using (draw.Letters(20)) draw.Caption(...)</c>.</summary>
    public LetterSize Letters(int size)
    {
        var before = new LetterSize(this, font_size);
        font_size = InLanguage(size);
        return before;
    }

    /// <summary>The size that texts had before, and have again after it.</summary>
    public readonly ref struct LetterSize(DrawLayer draw, int size)
    {
        public void Dispose() => draw.font_size = size;
    }

    public int str_getWidth(string? str) => Width(str);

    int Width(ReadOnlySpan<char> text) => (int)(font_size * Face.Width(text) + 0.5f);

    /// <summary>A text in the current colour, wherever a string draw begins.</summary>
    void tex_font_req(ReadOnlySpan<char> text, float x, float y)
    {
        x += draw_ofx;
        y += draw_ofy;
        float left = clip_x + draw_ofx, top = clip_y + draw_ofy;
        uint packed = new Rgba(Palette.OfText(req_col2.Rgb), req_col2.a).Packed;
        int flg = layer_view.Scale == view_scale ? Even : 0;
        Typeface face = Face;
        foreach (char letter in text)
        {
            if (letter is not (' ' or '\u3000'))
            {
                Span<Vertex> vert = NextRequest(Font.Texture, flg);
                if (vert.IsEmpty) return;
                set_col(vert, packed, packed, packed, packed);
                letters[letter_cnt++] = new Letter
                {
                    Shape = face.Shape(letter), Slot = req_cnt - 1, Size = font_size, X = x, Foot = y + font_size * Baseline,
                    ClipLeft = left, ClipTop = top, ClipRight = left + clip_w, ClipBottom = top + clip_h,
                };
            }
            x += font_size * face.Advance(letter);
        }
    }

    /// <summary>Gives every letter of the layer its shape, cut by the clip rectangle that it was drawn in.</summary>
    void PlaceLetters()
    {
        float scale = 1 / view_scale;
        foreach (ref readonly Letter letter in letters.AsSpan(0, letter_cnt))
        {
            Span<Vertex> vert = req_vert.AsSpan(letter.Slot * 4, 4);
            Place(vert, 0, 0, 0, 0);
            if (!Font.Glyph(letter.Shape, (int)(letter.Size * view_scale + 0.5f), out Glyph glyph)) continue;

            float x = letter.X + glyph.Left * scale, y = letter.Foot + glyph.Top * scale;
            float left = Math.Max(x, letter.ClipLeft), right = Math.Min(x + glyph.Width * scale, letter.ClipRight);
            float top = Math.Max(y, letter.ClipTop), bottom = Math.Min(y + glyph.Height * scale, letter.ClipBottom);
            if (right <= left || bottom <= top) continue;
            Place(vert, left, top, right, bottom);
            set_uv(vert, glyph.X + (left - x) * view_scale, glyph.Y + (top - y) * view_scale,
                (right - left) * view_scale, (bottom - top) * view_scale, mirrored: false);
        }
        letter_cnt = 0;
    }
}
