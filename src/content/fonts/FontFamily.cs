using System.Text;
using SkiaSharp;
using Tollmire.Host;

namespace Tollmire.Content.Fonts;

/// <summary>
/// The game's fonts, taken from this machine so that the built game doesn't depend on where it runs, and their licences beside them.
/// Where one isn't installed the build goes on, and the game says what it is missing.
/// </summary>
public sealed class FontFamily : Family
{
    sealed record Font(string Name, SKFontStyleWeight Weight, string FileName, string Package)
    {
        readonly Lazy<SKTypeface?> face = new(() =>
            SKFontManager.Default.MatchFamily(Name, new SKFontStyle(Weight, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright)) is { } found
                && found.FamilyName == Name && found.FontWeight == (int)Weight ? found : null);

        public SKTypeface? Face => face.Value;

        public IEnumerable<Built> Build()
        {
            if (Face == null) yield break;
            using SKStreamAsset stream = Face.OpenStream();
            var bytes = new byte[stream.Length];
            stream.Read(bytes, bytes.Length);
            yield return new(FileName + ".ttf", bytes);
            string licence = $"/usr/share/doc/{Package}/copyright";
            if (File.Exists(licence)) yield return new(FileName + "-licence.txt", File.ReadAllBytes(licence));
        }
    }

    static readonly Font latin = new("M PLUS 1", SKFontStyleWeight.Medium, Typeface.Latin, "fonts-mplus"),
        other = new("BIZ UDGothic", SKFontStyleWeight.Normal, Typeface.Other, "fonts-morisawa-bizud-gothic");

    /// <summary>The first letter that the font of Japanese letters lacks; it has the Latin ones, too. Null for none, and where it isn't installed.</summary>
    public static Rune? Missing(ReadOnlySpan<char> text)
    {
        if (other.Face is { } font)
            foreach (Rune letter in text.EnumerateRunes())
                if (!font.ContainsGlyph(letter.Value)) return letter;
        return null;
    }

    public override string Folder => "fonts";

    public override IEnumerable<Job> Jobs(string sources) => from font in (Font[])[latin, other] select new Job("the font " + font.Name, [], font.Build);
}
