/*
 * Looks a name up among the replaced files first and asks the wrapped assets only when it is not
 * there, so an entry of null hides a file that the game does have.
 */
using Tollmire.Host;

namespace Tollmire.Tests;

/// <summary>The game's files, but some of them are others, and null is missing.</summary>
public sealed class ChangedFiles(IAssets rest) : IAssets
{
    readonly Dictionary<string, byte[]?> changed = [];

    public byte[]? this[string name] { set => changed[name] = value; }

    public byte[]? Read(string name) => changed.TryGetValue(name, out byte[]? file) ? file : rest.Read(name);

    public int Read(string name, Span<byte> into)
    {
        if (!changed.TryGetValue(name, out byte[]? file)) return rest.Read(name, into);
        // Throws if the span is shorter than the file. A missing file leaves the span as it was
        // and gives -1.
        file?.CopyTo(into);
        return file?.Length ?? -1;
    }

    public bool Has(string name) => changed.TryGetValue(name, out byte[]? file) ? file != null : rest.Has(name);
}
