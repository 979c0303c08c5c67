namespace Tollmire.Host;

/// <summary>
/// The user's own files. A new file takes the old one's place at once and for good; links stay links, and what is no
/// plain file stays as it is. One game at a time holds the folder. The system lets go of it however that game ends.
/// </summary>
public sealed class UserFolder : IFolder
{
    /// <summary>A game that is just closing may still hold the folder for a moment.</summary>
    const int Attempts = 20, Pause = 50;

    FileStream? hold;

    public string? Path { get; }
    public FolderState State { get; } = FolderState.Closed;

    public UserFolder(string? folder)
    {
        if (folder == null) return;
        for (int i = 0; i < Attempts; i++)
            try
            {
                Path = System.IO.Path.GetFullPath(folder);
                Take();
                State = FolderState.Ours;
                return;
            }
            catch (IOException e) when (IsHeld(e))
            {
                State = FolderState.Taken;
                Thread.Sleep(Pause);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
            {
                State = FolderState.Closed;
                return;
            }
    }

    void Take()
    {
        Directory.CreateDirectory(Path!);
        hold = new FileStream(At("lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        File.SetLastWriteTimeUtc(hold.SafeFileHandle, DateTime.UtcNow);
    }

    /// <summary>
    /// Somebody may delete the folder and make it anew while the game runs. What held the old one keeps nobody out of that: it is taken again.
    /// </summary>
    void TakeAgain()
    {
        if (hold != null && File.GetLastWriteTimeUtc(hold.SafeFileHandle) == File.GetLastWriteTimeUtc(At("lock"))) return;
        hold?.Dispose();
        hold = null;
        Take();
    }

    /// <summary>The numbers with which Windows, Linux and macOS say that somebody else has locked a file.</summary>
    static bool IsHeld(IOException e) =>
        (e.HResult & 0xFFFF) == (OperatingSystem.IsWindows() ? 32 : OperatingSystem.IsLinux() ? 11 : 35);

    string At(string name) => System.IO.Path.Combine(Path!, System.IO.Path.GetFileName(name));

    public int Read(string name, Span<byte> into)
    {
        using Stream? file = Open(name);
        if (file == null) return IFolder.Missing;
        if (file == Stream.Null) return IFolder.Unreadable;
        try
        {
            int count = (int)Math.Min(file.Length, into.Length);
            file.ReadExactly(into[..count]);
            return count;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return IFolder.Unreadable; }
    }

    public Stream? Open(string name)
    {
        if (Path == null) return null;
        try
        {
            string path = Followed(name);
            if (!System.IO.Path.Exists(path)) return null;
            return UnixFiles.IsPlain(path)
                ? new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0) : Stream.Null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            GiveWay();
            return Stream.Null;
        }
    }

    public bool Write(string name, ReadOnlySpan<byte> bytes, bool keepOld = false)
    {
        if (State != FolderState.Ours) return false;
        try { TakeAgain(); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return false; }
        var old = new byte[bytes.Length + 1];
        int count = Read(name, old);
        if (count == IFolder.Unreadable) return false;
        if (count == bytes.Length && bytes.SequenceEqual(old.AsSpan(0, count))) return true; // nothing new: the disk need not be waited for
        string fresh = "";
        try
        {
            string file = Followed(name);
            fresh = file + ".new";
            File.Delete(fresh);
            using (var stream = new FileStream(fresh, FileMode.CreateNew, FileAccess.Write, FileShare.None))
            {
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
            }
            if (keepOld && File.Exists(file)) File.Move(file, file + ".damaged", overwrite: true);
            File.Move(fresh, file, overwrite: true);
            UnixFiles.FlushFolder(System.IO.Path.GetDirectoryName(file)!);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Remove(fresh);
            GiveWay();
            return false;
        }
    }

    /// <summary>On Windows a virus scanner or a backup may hold a file for a moment. Whoever tries again finds it free.</summary>
    static void GiveWay()
    {
        if (OperatingSystem.IsWindows()) Thread.Sleep(Pause);
    }

    /// <summary>Where a file really lies: a player may have moved it and left a link.</summary>
    string Followed(string name) =>
        new FileInfo(At(name)).LinkTarget == null ? At(name) : File.ResolveLinkTarget(At(name), returnFinalTarget: true)!.FullName;

    /// <summary>On a full disk even the beginning of a file takes room that others need.</summary>
    static void Remove(string file)
    {
        try { if (file != "") File.Delete(file); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { /* The next write replaces it. */ }
    }

    public void Dispose() => hold?.Dispose();
}
