// Texts by their left edge, their middle or their right edge, plain, bold, outlined or with a shadow.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Bits of a text's style. Bold comes before an outline, and that before a shadow.</summary>
    public const int StrCentre = 1, StrBold = 2, StrEdge = 4, StrShadow = 8;

    /// <summary>How most captions are written.</summary>
    public const int StrCaption = StrCentre | StrShadow;

    /// <summary>x is the left edge, or the middle with bit 1.</summary>
    void j_drawString(string? str, int x, int y, int flg) => tex_font_req(str, (flg & StrCentre) != 0 ? x - Width(str) / 2 : x, y);

    public void drawString(string? str, int x, int y) => j_drawString(str, x, y, 0);
    public void drawStringCenter(string? str, int x, int y) => j_drawString(str, x, y, StrCentre);
    public void drawStringRight(string? str, int x, int y) => drawString(str, x - Width(str), y);

    /// <summary>A text in the style of its type bits that ends at x.</summary>
    public void drawStringRight_sub(string? str, int x, int y, int type) => drawString_sub(str, x - Width(str), y, type & ~StrCentre);

    /// <summary>A text in the style of its type bits. After an outline or a shadow the current colour is <see cref="now_col"/>.</summary>
    public void drawString_sub(string? str, int x, int y, int type)
    {
        if ((type & StrBold) != 0) j_drawString(str, x + 1, y, type);
        else if ((type & StrEdge) != 0)
        {
            _setColor(0);
            Around(str, (type & StrCentre) != 0 ? x - Width(str) / 2 : x, y);
            _setColor(now_col);
        }
        else if ((type & StrShadow) != 0)
        {
            _setColor(0);
            j_drawString(str, x + 1, y + 1, type);
            _setColor(now_col);
        }
        j_drawString(str, x, y, type);
    }

    /// <summary>A text in the current colour to all four sides of a place: its outline, if it is written there in another one.</summary>
    public void Around(ReadOnlySpan<char> text, int x, int y, int away = 2)
    {
        for (int side = -away; side <= away; side += 2 * away)
        {
            tex_font_req(text, x + side, y);
            tex_font_req(text, x, y + side);
        }
    }

    /// <summary>A text with a shadow, its middle at x.</summary>
    public void Caption(string? text, int x, int y, int colour = TextColour.White) => Shadowed(text, x, y, colour, StrCaption);

    /// <summary>A text with a shadow that begins at x.</summary>
    public void Label(string? text, int x, int y, int colour = TextColour.White) => Shadowed(text, x, y, colour, StrShadow);

    /// <summary>A text with a shadow that ends at x.</summary>
    public void LabelRight(string? text, int x, int y, int colour = TextColour.White)
    {
        __setColor(colour);
        drawStringRight_sub(text, x, y, StrShadow);
    }

    /// <summary>A label that must not be wider than this: a long one is written in smaller letters.</summary>
    public void LabelWithin(int width, string text, int x, int y, int colour = TextColour.White) => Within(width, text, x, y, colour, StrShadow);

    /// <summary>The same with its middle at x.</summary>
    public void CaptionWithin(int width, string text, int x, int y, int colour = TextColour.White) => Within(width, text, x, y, colour, StrCaption);

    void Within(int width, string text, int x, int y, int colour, int type)
    {
        const int Step = 4, Smallest = 16;
        int size = font_size, smallest = InLanguage(Smallest), lower = 0;
        for (; Width(text) > width && font_size > smallest; lower += Step / 2) font_size -= Step;
        Shadowed(text, x, y + lower, colour, type);
        font_size = size;
    }

    /// <summary>The same for the first letters of a text: the others have still to appear. They may have an outline in place of the shadow.</summary>
    public void Label(string text, int letters, int x, int y, int colour, bool edged = false)
    {
        ReadOnlySpan<char> shown = text.AsSpan(0, Math.Min(letters, text.Length));
        _setColor(0);
        if (edged) Around(shown, x, y);
        else tex_font_req(shown, x + 1, y + 1);
        __setColor(colour);
        tex_font_req(shown, x, y);
    }

    public void Caption(Text text, int x, int y, int colour = TextColour.White) => Caption(Say(text), x, y, colour);
    public void Label(Text text, int x, int y, int colour = TextColour.White) => Label(Say(text), x, y, colour);

    void Shadowed(string? text, int x, int y, int colour, int type)
    {
        __setColor(colour);
        drawString_sub(text, x, y, type);
    }

    /// <summary>A text for the ground of a picture: its middle at x, and a thin dark outline, which small letters need.</summary>
    public void Inscription(string? text, int x, int y, int colour)
    {
        __setColor(0);
        for (int side = -1; side <= 1; side += 2)
        {
            j_drawString(text, x + side, y - 1, StrCentre);
            j_drawString(text, x + side, y + 1, StrCentre);
        }
        __setColor(colour);
        j_drawString(text, x, y, StrCentre);
    }

    /// <summary>Where a text stands that shares its line with a number at y.</summary>
    public int BesideNumber(int y) => y + NumberFoot - (int)(font_size * Baseline + 0.5f);

    /// <summary>A text with its middle at x and more room between its letters, in ems; open says how far they have moved apart by now, from 0 to 1.</summary>
    public void Spread(string text, int x, int y, float room, float open)
    {
        float at = -SpreadWidth(text, room) / 2;
        for (int i = 0; i < text.Length; i++)
        {
            float width = font_size * Face.Advance(text[i]);
            tex_font_req(text.AsSpan(i, 1), x + (at + width / 2) * open - width / 2, y);
            at += width + font_size * room;
        }
    }

    public float SpreadWidth(string text, float room) => font_size * (Face.Width(text) + room * (text.Length - 1));

    readonly Dictionary<char, string> one_letter = [];

    string OneLetter(char letter) =>
        one_letter.TryGetValue(letter, out string? text) ? text : one_letter[letter] = letter.ToString();
}
