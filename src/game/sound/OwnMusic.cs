using System.Collections.Concurrent;
using System.IO.Compression;
using Tollmire.Host;

namespace Tollmire.Sound;

/// <summary>
/// Music of the player's own: a zip file beside his saved games, with bgm_01.ogg to bgm_10.ogg or some of them. It comes
/// from outside, so anything in it may be wrong. One clip at a time is read from it, beside the game, and nothing is unpacked to the disk.
/// </summary>
sealed class OwnMusic(IHost host)
{
    const string Package = "data00.bin";

    /// <summary>What a clip may take in memory. A quarter of an hour fits.</summary>
    const int MostBytes = 16 << 20;

    /// <summary>Why something isn't heard: the package, or one file in it.</summary>
    public readonly record struct Fault(string File, Text Why);

    /// <summary>By the names of clips. They are found beside the game.</summary>
    readonly ConcurrentDictionary<string, Fault> faults = [];

    /// <summary>Why the player doesn't hear his own clip; null when he does, or has none.</summary>
    public Fault? FaultOf(string clip) => faults.TryGetValue(clip, out Fault fault) ? fault : null;

    /// <summary>The player's own clip of this name; null when the game's is to be heard.</summary>
    public byte[]? Read(string clip)
    {
        using Stream? file = host.Saves.Open(Package);
        if (file == null) return null;
        using ZipArchive? package = Opened(file);
        if (package == null) return Fail(Package, new("こわれているか、ZIPファイルではありません。", "It is damaged, or no zip file."));

        string name = clip + ".ogg", place = $"{Package}/{name}";
        // Whoever packs a folder has its name in front of each file's, and some systems write names in capitals.
        if (package.Entries.FirstOrDefault(entry => entry.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is not { } entry)
            return package.Entries.Any(entry => entry.Name.StartsWith("bgm_", StringComparison.OrdinalIgnoreCase)) ? null
                : Fail(Package, new("bgm_01.oggなどがはいっていません。", "There is no bgm_01.ogg or the like in it."));
        if (entry.Length > MostBytes) return Fail(place, new("16MBをこえています。", "It is larger than 16 MB."));
        if (Unpacked(entry) is not { } bytes) return Fail(place, new("こわれています。", "It is damaged."));
        return host.Sound.CanPlay(bytes) ? bytes : Fail(place, new("Ogg Vorbisではありません。", "It is no Ogg Vorbis file."));

        byte[]? Fail(string at, Text why)
        {
            faults[clip] = new(at, why);
            return null;
        }
    }

    /// <summary>Null when this is no zip file.</summary>
    static ZipArchive? Opened(Stream file)
    {
        try
        {
            var package = new ZipArchive(file);
            _ = package.Entries; // only now is its list read
            return package;
        }
        catch (Exception e) when (IsDamage(e)) { return null; }
    }

    /// <summary>Null when something else comes out than was packed.</summary>
    static byte[]? Unpacked(ZipArchiveEntry entry)
    {
        try
        {
            using Stream packed = entry.Open();
            var bytes = new byte[entry.Length];
            packed.ReadExactly(bytes);
            return Checksum(bytes) == entry.Crc32 ? bytes : null;
        }
        catch (Exception e) when (IsDamage(e)) { return null; }
    }

    static bool IsDamage(Exception e) => e is IOException or InvalidDataException or NotSupportedException;

    /// <summary>The sum that zip files keep of their contents. The library leaves it to us to compare it.</summary>
    static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        uint sum = uint.MaxValue;
        foreach (byte next in bytes) sum = (sum >> 8) ^ sumsOfBytes[(byte)(sum ^ next)];
        return ~sum;
    }

    static readonly uint[] sumsOfBytes = [.. Enumerable.Range(0, 256).Select(value =>
    {
        uint sum = (uint)value;
        for (int bit = 0; bit < 8; bit++) sum = (sum >> 1) ^ ((sum & 1) * 0xEDB88320);
        return sum;
    })];
}
