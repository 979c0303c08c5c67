using System.Runtime.InteropServices;

namespace Tollmire.Host;

/// <summary>What .NET does not tell or do about files on Unix.</summary>
static partial class UnixFiles
{
    /// <summary>False for pipes, devices and folders: reading a pipe can last for ever. Only Linux tells.</summary>
    public static unsafe bool IsPlain(string path)
    {
        const int Here = -100, Kind = 1, ModeAt = 28, KindBits = 0xF000, PlainFile = 0x8000;
        if (!OperatingSystem.IsLinux()) return !Directory.Exists(path);
        byte* status = stackalloc byte[256];
        return statx(Here, path, 0, Kind, status) != 0 || (*(ushort*)(status + ModeAt) & KindBits) == PlainFile;
    }

    /// <summary>Only then a file that was moved into a folder is there after a power failure, too.</summary>
    public static void FlushFolder(string path)
    {
        if (OperatingSystem.IsWindows()) return;
        int folder = open(path, 0);
        if (folder < 0) return;
        fsync(folder);
        close(folder);
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static unsafe partial int statx(int folder, string path, int flags, uint wanted, byte* status);

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int open(string path, int flags);

    [LibraryImport("libc")]
    private static partial int fsync(int file);

    [LibraryImport("libc")]
    private static partial int close(int file);
}
