using System.Buffers.Binary;

namespace Tollmire.Host.Desktop;

/// <summary>A font file in memory: one of the game's own files, or found by its name among the fonts of this computer.</summary>
sealed class FontFile
{
    /// <summary>Fonts with Japanese letters that systems come with, then some that have at least the Latin ones.</summary>
    static readonly string[] japanese =
        ["NotoSansMonoCJKjp", "NotoSansCJK", "NotoSansJP", "ipag", "TakaoGothic", "VL-Gothic", "msgothic", "YuGoth", "meiryo", "ヒラギノ角ゴシック", "Hiragino"];
    static readonly string[] latin = ["DejaVuSansMono", "DejaVuSans", "LiberationMono", "consola", "Menlo", "Arial"];

    public byte[] Bytes { get; }

    /// <summary>A letter is drawn in so many dots to its height; 0: it has smooth outlines.</summary>
    public int Dots { get; private set; }

    /// <summary>It is the one that the game was drawn for.</summary>
    public bool IsOwn { get; private set; }

    FontFile(byte[] bytes)
    {
        Bytes = bytes;
        if (Bytes.AsSpan().StartsWith("ttcf"u8)) // a collection: the directory of its first font moves to the front
        {
            int at = BinaryPrimitives.ReadInt32BigEndian(Bytes.AsSpan(12));
            Bytes.AsSpan(at, 12 + 16 * Short(at + 4)).CopyTo(Bytes);
        }
        // Glyphs are asked for by the height of a line. A line is made as high as an em, so that both are the same.
        int lines = Table("hhea"u8), em = Short(Table("head"u8) + 18);
        BinaryPrimitives.WriteInt16BigEndian(Bytes.AsSpan(lines + 4), (short)em);
        BinaryPrimitives.WriteInt16BigEndian(Bytes.AsSpan(lines + 6), 0);
    }

    int Short(int at) => BinaryPrimitives.ReadUInt16BigEndian(Bytes.AsSpan(at));

    int Table(ReadOnlySpan<byte> name)
    {
        for (int at = 12; at < 12 + 16 * Short(4); at += 16)
            if (Bytes.AsSpan(at, 4).SequenceEqual(name)) return BinaryPrimitives.ReadInt32BigEndian(Bytes.AsSpan(at + 8));
        throw new InvalidDataException("this font lacks a table");
    }

    /// <summary>The wanted font, or the best there is; null when there is none. What is missing is said once.</summary>
    public static FontFile? Find(string family, int dots, IAssets assets, IMachine machine)
    {
        FontFile? wanted = assets.Read(family + ".ttf") is { } own ? Read(() => own) : null;
        string[] files = wanted != null ? [] : [.. Folders().Where(Directory.Exists).SelectMany(Files).OrderBy(IsVariant)];
        wanted ??= First(files, [family]);
        if (wanted != null)
        {
            (wanted.Dots, wanted.IsOwn) = (dots, true);
            return wanted;
        }
        if (First(files, japanese) is { } other)
        {
            machine.Report("font", $"The font {family} is not installed: another Japanese font takes its place.");
            return other;
        }
        FontFile? last = First(files, latin);
        machine.Report("font", last != null
            ? $"No Japanese font is installed: Japanese texts stay empty. Install {family}."
            : $"No font is installed: texts stay empty. Install {family}.");
        return last;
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
        return OperatingSystem.IsWindows() ? [fonts]
            : OperatingSystem.IsMacOS() ? [Path.Combine(home, "Library/Fonts"), "/Library/Fonts", "/System/Library/Fonts"]
            : [Path.Combine(home, ".local/share/fonts"), Path.Combine(home, ".fonts"), "/usr/local/share/fonts", "/usr/share/fonts"];
    }

    static string[] Files(string folder)
    {
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return [.. Directory.EnumerateFiles(folder, "*.?t?", options).Where(f => Path.GetExtension(f) is ".ttf" or ".otf" or ".ttc" or ".TTF" or ".TTC").Order(StringComparer.Ordinal)];
    }
}
