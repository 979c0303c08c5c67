using System.Runtime.InteropServices;
using static StbTrueTypeSharp.StbTrueType;

namespace Tollmire.Host.Desktop;

/// <summary>A font file in memory: one of the game's own files, or found by its name among the fonts of this computer.</summary>
public sealed unsafe class FontFile
{
    /// <summary>Fonts with Japanese letters that systems come with, then some that have at least the Latin ones.</summary>
    static readonly string[] japanese =
    [
        "BIZ-UDGothic", "NotoSansMonoCJKjp", "NotoSansCJK", "NotoSansJP", "ipag", "TakaoGothic", "VL-Gothic", "msgothic", "YuGoth", "meiryo",
        "ヒラギノ角ゴシック", "Hiragino",
    ];
    static readonly string[] latin = ["DejaVuSansMono", "DejaVuSans", "LiberationMono", "consola", "Menlo", "Arial"];

    /// <summary>The file lies still: the library reads it where it is.</summary>
    readonly byte[] bytes;
    readonly stbtt_fontinfo font = new();

    /// <summary>It is one that the game was drawn for.</summary>
    public bool IsOwn { get; private set; }

    FontFile(byte[] file)
    {
        if (!FontTables.AreWhole(file)) throw new InvalidDataException("this is no font, or a damaged one");
        bytes = GC.AllocateUninitializedArray<byte>(file.Length, pinned: true);
        file.CopyTo(bytes, 0);
        byte* data = (byte*)Marshal.UnsafeAddrOfPinnedArrayElement(bytes, 0);
        if (stbtt_InitFont(font, data, stbtt_GetFontOffsetForIndex(data, 0)) == 0) throw new InvalidDataException("this is no font");
    }

    /// <summary>The size of a letter, and its upper left corner from the pen on the baseline. Null when there is nothing to see.</summary>
    public Glyph? Measure(char letter, int pixels)
    {
        float scale = stbtt_ScaleForMappingEmToPixels(font, pixels);
        int glyph = stbtt_FindGlyphIndex(font, letter), left, top, right, bottom, advance, bearing;
        if (glyph == 0) return null;
        stbtt_GetGlyphBitmapBox(font, glyph, scale, scale, &left, &top, &right, &bottom);
        if (right <= left || bottom <= top) return null;
        stbtt_GetGlyphHMetrics(font, glyph, &advance, &bearing);
        // A letter of another font stands in the middle of its room; one that is wider, by what is seen of it.
        int width = (int)(Typeface.WidthOf(letter) * pixels), spare = width - (int)(advance * scale), more = (int)MathF.Ceiling(StrokeOf(letter, pixels));
        return new(0, 0, right - left + more, bottom - top + more, (spare < -1 ? (width - right + left) / 2 : left + spare / 2) - more / 2, top - more / 2);
    }

    /// <summary>By how much a letter is made stronger, in pixels: Greek ones stand among Latin ones, whose font is bolder and has none.</summary>
    static float StrokeOf(char letter, int pixels) => letter is >= 'Α' and <= 'ω' ? pixels * 0.03f : 0;

    /// <summary>Writes how much a letter covers of each pixel.</summary>
    public void Draw(char letter, int pixels, Span<byte> covers, int pitch, in Glyph size)
    {
        float scale = stbtt_ScaleForMappingEmToPixels(font, pixels);
        fixed (byte* into = covers) stbtt_MakeCodepointBitmap(font, into, size.Width, size.Height, pitch, scale, scale, letter);
        for (float stroke = StrokeOf(letter, pixels); stroke > 0; stroke--) Strengthen(covers, pitch, size, Math.Min(stroke, 1));
    }

    /// <summary>Lets each pixel run into the next one to the right and below, or a part of it.</summary>
    static void Strengthen(Span<byte> covers, int pitch, in Glyph size, float part)
    {
        for (int y = size.Height - 1; y >= 0; y--)
            for (int x = size.Width - 1; x >= 0; x--)
            {
                int at = y * pitch + x, beside = Math.Max(x > 0 ? covers[at - 1] : 0, y > 0 ? covers[at - pitch] : 0);
                covers[at] = Math.Max(covers[at], (byte)(beside * part));
            }
    }

    /// <summary>The fonts of the game, or the best there are; null when there is none. What is missing is said once.</summary>
    public static (FontFile? Latin, FontFile? Other) Find(IAssets assets, IMachine machine)
    {
        var installed = new Lazy<string[]>(() => [.. Folders().Where(Directory.Exists).SelectMany(Files).OrderBy(IsVariant)]);
        FontFile? other = Own(Typeface.Other);
        if (other == null)
        {
            const string Install = $"Install {Typeface.Other}.";
            other = First(installed.Value, japanese);
            if (other != null) machine.Report("font", $"The font {Typeface.Other} is not installed: another Japanese font takes its place.");
            else if ((other = First(installed.Value, latin)) != null)
                machine.Report("font", $"No Japanese font is installed: Japanese texts stay empty. {Install}");
            else machine.Report("font", $"No font is installed: texts stay empty. {Install}");
        }
        FontFile? own = Own(Typeface.Latin);
        if (own == null) machine.Report("latin font", $"The font {Typeface.Latin} is not installed: another one takes its place.");
        return (own ?? other, other);

        FontFile? Own(string name)
        {
            FontFile? found = (assets.Read(name + ".ttf") is { } built ? Read(() => built) : null) ?? First(installed.Value, [name]);
            found?.IsOwn = true;
            return found;
        }
    }

    /// <summary>Bold, slanted and the like: "Name-Bold.ttf".</summary>
    static bool IsVariant(string file) => Path.GetFileName(file) is var name && name.Contains('-') && !name.Contains("-Regular");

    static FontFile? First(string[] files, string[] names)
    {
        foreach (string name in names)
            foreach (string file in files)
                if (Path.GetFileName(file).StartsWith(name, StringComparison.OrdinalIgnoreCase) && Read(() => File.ReadAllBytes(file)) is { } font) return font;
        return null;
    }

    static FontFile? Read(Func<byte[]> bytes)
    {
        try { return new FontFile(bytes()); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentOutOfRangeException or InvalidDataException) { return null; }
    }

    static IEnumerable<string> Folders()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string fonts = Environment.GetFolderPath(Environment.SpecialFolder.Fonts);
        string own = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData);
        return OperatingSystem.IsWindows() ? [Path.Combine(own, @"Microsoft\Windows\Fonts"), fonts]
            : OperatingSystem.IsMacOS() ? [Path.Combine(home, "Library/Fonts"), "/Library/Fonts", "/System/Library/Fonts"]
            : [Path.Combine(home, ".local/share/fonts"), Path.Combine(home, ".fonts"), "/usr/local/share/fonts", "/usr/share/fonts"];
    }

    static string[] Files(string folder)
    {
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return [.. Directory.EnumerateFiles(folder, "*.?t?", options)
            .Where(f => Path.GetExtension(f) is ".ttf" or ".otf" or ".ttc" or ".TTF" or ".TTC").Order(StringComparer.Ordinal)];
    }
}
