using SkiaSharp;

namespace Tollmire.Content.Fonts;

/// <summary>
/// The game's font, taken from this machine so that the built game doesn't depend on where it runs, and its licence beside it.
/// Where it isn't installed the build goes on, and the game says what it is missing.
/// </summary>
public sealed class FontFamily : Family
{
    const string Font = "BIZ UDGothic", FileName = "BIZUDGothic", Licence = "/usr/share/doc/fonts-morisawa-bizud-gothic/copyright";

    public override string Folder => "fonts";

    public override IEnumerable<Job> Jobs(string sources) => [new("the font " + Font, [], Build)];

    static IEnumerable<Built> Build()
    {
        using SKTypeface? font = SKFontManager.Default.MatchFamily(Font);
        if (font?.FamilyName != Font) yield break;
        using SKStreamAsset stream = font.OpenStream();
        var bytes = new byte[stream.Length];
        stream.Read(bytes, bytes.Length);
        yield return new(FileName + ".ttf", bytes);
        if (File.Exists(Licence)) yield return new(FileName + "-licence.txt", File.ReadAllBytes(Licence));
    }
}
