// Patterns that are words or numbers are set in the letters of the game: so a page has letters of one kind, as sharp as its window.
// Their pictures only say how much room they have, but for the plates of headings, on which the words stand.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    sealed record Sign(string Text, int Size, int Colour, bool OnPlate = false);

    static readonly Dictionary<int, Sign> signs = new(AllSigns());

    static IEnumerable<KeyValuePair<int, Sign>> AllSigns()
    {
        const int Plain = 18, List = 21, Word = 15, Heading = 14, Plate = 13, Better = Palette.Grass4, Worse = Palette.Red4;
        foreach (var (zero, size, colour) in ((int, int, int)[])
            [(95, Plain, Palette.White), (109, Plain, Better), (123, Plain, Worse), (137, List, Palette.White), (147, List, Better), (157, List, Worse)])
            for (int digit = 0; digit < 10; digit++) yield return new(zero + digit, new($"{digit}", size, colour));
        foreach (var (pattern, text, size, colour) in ((int, string, int, int)[])
        [
            (105, "/", List, Palette.White), (106, ":", Plain, Palette.White), (107, "+", Plain, Palette.White),
            (108, "-", Plain, Palette.White), (121, "+", Plain, Better), (122, "-", Plain, Better), (136, "-", Plain, Worse),
            (67, "Lv", Word, Palette.Gold4), (68, "HP", Word, Palette.Rose2), (69, "MP", Word, Palette.Water4), (194, "Rank", Heading, Palette.Mint2),
            (193, "EXP", Word, Palette.Stone5), (70, "Next", Word, Palette.Stone5), (245, "MAX", Heading, Palette.Gold4),
        ]) yield return new(pattern, new(text, size, colour));
        foreach (var (plate, text, colour) in ((int, string, int)[])
        [
            (76, "PARTY", Palette.White), (77, "HP", Palette.Rose2), (282, "MP", Palette.Water4),
            (202, "TEAM 1", Palette.White), (203, "TEAM 2", Palette.White), (204, "TEAM 3", Palette.White),
        ]) yield return new(plate, new(text, Plate, colour, OnPlate: true));
    }

    /// <summary>What a pattern says; null when it is a picture.</summary>
    static Sign? SignOf(int ptn) => signs.GetValueOrDefault(ptn);

    /// <summary>
    /// Letters on the foot of a pattern's room, and in its middle: its own word, or with a pitch other signs of its kind, the first one there and
    /// the others so far apart. A tint takes the place of their colour.
    /// </summary>
    void Set(ReadOnlySpan<char> text, Sign sign, int ptn, int x, int y, int zoom, int alpha, int rgb_alpha, int tint = 0, int pitch = 0)
    {
        const float Shadow = 1, Rim = 2;
        ReadOnlySpan<short> room = Cut(ptn);
        int size = font_size;
        Rgba before = req_col2, colour = new(tint == 0 ? sign.Colour : tint, alpha / 100f);
        float light = rgb_alpha / 100f;

        font_size = sign.Size * zoom / 100;
        float left = x + (room[2] * zoom / 100f - font_size * Face.Width(sign.Text)) / 2,
            top = y + (room[3] - 1 - (sign.OnPlate ? Rim : 0)) * zoom / 100f - font_size * Baseline;
        req_col2 = new(0, colour.a);
        SetAt(text, left + Shadow, top + Shadow);
        req_col2 = new(colour.r * light, colour.g * light, colour.b * light, colour.a);
        SetAt(text, left, top);
        (font_size, req_col2) = (size, before);

        void SetAt(ReadOnlySpan<char> text, float x, float y)
        {
            if (pitch == 0) tex_font_req(text, x, y);
            else for (int i = 0; i < text.Length; i++) tex_font_req(text.Slice(i, 1), x + pitch * i, y);
        }
    }
}
