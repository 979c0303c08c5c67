namespace Tollmire.Host;

/// <summary>The user's own files. A new file takes the old one's place at once.</summary>
public sealed class UserFolder : IFolder
{
    public string? Path { get; }

    public UserFolder(string? folder)
    {
        if (folder == null) return;
        try { Path = Directory.CreateDirectory(folder).FullName; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    string At(string name) => System.IO.Path.Combine(Path!, System.IO.Path.GetFileName(name));

    public int Read(string name, Span<byte> into)
    {
        if (Path == null || !File.Exists(At(name))) return -1;
        try
        {
            using var file = new FileStream(At(name), FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
            int count = (int)Math.Min(file.Length, into.Length);
            file.ReadExactly(into[..count]);
            return count;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return -1; }
    }

    public bool Write(string name, ReadOnlySpan<byte> bytes)
    {
        if (Path == null) return false;
        string fresh = At(name) + ".new";
        try
        {
            using (var file = new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(fresh, At(name), overwrite: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Remove(fresh);
            return false;
        }
    }

    /// <summary>On a full disk even the beginning of a file takes room that others need.</summary>
    static void Remove(string file)
    {
        try { File.Delete(file); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { /* The next write replaces it. */ }
    }
}
