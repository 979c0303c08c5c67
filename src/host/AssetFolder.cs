namespace Tollmire.Host;

/// <summary>The game's own files in one folder. Names with a path in them are not found.</summary>
public sealed class AssetFolder(string folder) : IAssets
{
    public byte[]? Read(string name)
    {
        if (!Has(name)) return null;
        try { return File.ReadAllBytes(Path.Combine(folder, name)); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }

    public int Read(string name, Span<byte> into)
    {
        if (!Has(name)) return -1;
        try
        {
            using var file = new FileStream(Path.Combine(folder, name), FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
            if (file.Length > into.Length) return -1;
            file.ReadExactly(into[..(int)file.Length]);
            return (int)file.Length;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return -1; }
    }

    public bool Has(string name) =>
        name.Length > 0 && Path.GetFileName(name) == name && File.Exists(Path.Combine(folder, name));

    /// <summary>The built files lie in "data" beside the program or, in a source tree, above it.</summary>
    public static string Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            string data = Path.Combine(at.FullName, "data");
            if (File.Exists(Path.Combine(data, ".built"))) return data;
        }
        return Path.Combine(AppContext.BaseDirectory, "data");
    }
}
