using System.Text;
using SkiaSharp;

namespace Tollmire.Content.Fonts;

/// <summary>
/// The game's font, taken from this machine so that the built game doesn't depend on where it runs, and its licence beside it.
/// Where it isn't installed the build goes on, and the game says what it is missing.
/// </summary>
public sealed class FontFamily : Family
{
    const string Font = "BIZ UDGothic", FileName = "BIZUDGothic", Licence = "/usr/share/doc/fonts-morisawa-bizud-gothic/copyright";

    static readonly Lazy<SKTypeface?> face = new(() => SKFontManager.Default.MatchFamily(Font) is { } font && font.FamilyName == Font ? font : null);

    /// <summary>The first letter that the font lacks; null for none, and where it isn't installed.</summary>
    public static Rune? Missing(ReadOnlySpan<char> text)
    {
        if (face.Value is { } font)
            foreach (Rune letter in text.EnumerateRunes())
                if (!font.ContainsGlyph(letter.Value)) return letter;
        return null;
    }

    public override string Folder => "fonts";

    public override IEnumerable<Job> Jobs(string sources) => [new("the font " + Font, [], Build)];

    static IEnumerable<Built> Build()
    {
        if (face.Value is not { } font) yield break;
        using SKStreamAsset stream = font.OpenStream();
        var bytes = new byte[stream.Length];
        stream.Read(bytes, bytes.Length);
        yield return new(FileName + ".ttf", bytes);
        if (File.Exists(Licence)) yield return new(FileName + "-licence.txt", File.ReadAllBytes(Licence));
    }
}
