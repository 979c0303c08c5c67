namespace Tollmire.Host;

/// <summary>
/// How the texts of a language are set: the shape and the width of each letter. The widths are known without any font, so that a text takes
/// the same room at every window size, and where another font stands in.
/// </summary>
public sealed class Typeface
{
    /// <summary>The fonts by the names of their files: one for Latin letters, in both languages, and one for all others.</summary>
    public const string Latin = "Mplus1-Medium", Other = "BIZUDGothic";

    /// <summary>Japanese texts use blanks to set columns: two of them are as wide as a letter.</summary>
    public static readonly Typeface Japanese = new(blank: 0.5f, plain: false), English = new(blank: 0.28f, plain: true);

    /// <summary>Widths of the Latin letters from "!" to "~", in thousandths of an em.</summary>
    static readonly short[] widths =
    [
        318, 506, 679, 641, 920, 711, 300, 408, 408, 524, 699, 318, 428, 318, 492,      // !"#$%&'()*+,-./
        640, 640, 640, 640, 640, 640, 640, 640, 640, 640, 350, 370, 724, 768, 724, 577, // 0 to 9, :;<=>?
        841, 706, 663, 714, 708, 633, 640, 775, 730, 302, 604, 706, 633, 880, 750, 836, // @, A to O
        645, 827, 689, 646, 670, 734, 696, 936, 712, 686, 656, 478, 492, 478, 626, 600, // P to Z, [\]^_
        297, 553, 616, 541, 616, 566, 466, 616, 609, 280, 310, 590, 280, 869, 609, 598, // `, a to o
        616, 616, 436, 498, 478, 599, 538, 784, 554, 543, 546, 512, 349, 512, 718,      // p to z, {|}~
    ];

    readonly float blank;
    readonly bool plain;

    Typeface(float blank, bool plain) => (this.blank, this.plain) = (blank, plain);

    public static Typeface Of(bool japanese) => japanese ? Japanese : English;

    /// <summary>The letter that is seen: full-width signs in English texts look like their plain twins.</summary>
    public char Shape(char letter) => plain && letter is >= '！' and <= '～' ? (char)(letter - '！' + '!') : letter;

    /// <summary>The way from a letter to the next one, in ems.</summary>
    public float Advance(char letter) => letter == ' ' ? blank : WidthOf(Shape(letter));

    /// <summary>The width of a text in ems.</summary>
    public float Width(ReadOnlySpan<char> text)
    {
        float ems = 0;
        foreach (char letter in text) ems += Advance(letter);
        return ems;
    }

    /// <summary>The width of a shape in ems.</summary>
    public static float WidthOf(char shape) => IsLatin(shape) ? widths[shape - '!'] / 1000f : IsWide(shape) ? 1 : 0.5f;

    public static bool IsLatin(char letter) => letter is > ' ' and <= '~';

    /// <summary>It takes a square, as kana and kanji do; all others are about half as wide.</summary>
    public static bool IsWide(char letter) => letter switch
    {
        '§' or '¨' or '°' or '±' or '´' or '¶' or '×' or '÷' => true,
        < '\u0370' => false,
        '\u2014' or '\u2018' or '\u2019' or '\u201C' or '\u201D' or '\u2022' or '\u20AC' or '\u2122' or '\u2212' => false,
        >= '\u2011' and <= '\u2013' or '\u201A' or '\u201E' or '\u2039' or '\u203A' or '\u2044' => false,
        >= '\uFF61' and <= '\uFF9F' => false,
        _ => true,
    };
}
