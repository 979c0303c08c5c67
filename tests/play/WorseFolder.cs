using Tollmire.Host;

namespace Tollmire.Tests;

/// <summary>The folder of saves on a bad day: asked before each write whether it succeeds.</summary>
public sealed class WorseFolder(IFolder folder, Func<string, bool> writes) : IFolder
{
    public string? Path => folder.Path;
    public FolderState State => folder.State;
    public int Read(string name, Span<byte> into) => folder.Read(name, into);
    public Stream? Open(string name) => folder.Open(name);
    public bool Write(string name, ReadOnlySpan<byte> bytes, bool keepOld = false) => writes(name) && folder.Write(name, bytes, keepOld);
    public void Dispose() => folder.Dispose();
}
