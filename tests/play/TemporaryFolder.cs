using Tollmire.Host;

namespace Tollmire.Tests;

/// <summary>An empty folder, deleted with all that it holds when it is disposed of.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("tollmire").FullName;

    /// <summary>The path of something in it.</summary>
    public string this[string name] => System.IO.Path.Combine(Path, name);

    /// <summary>Puts the game's lists of cuts into it, without which no game starts.</summary>
    public TemporaryFolder WithLists()
    {
        foreach (string file in Directory.GetFiles(AssetFolder.Find(), "*_ptn.bin")) File.Copy(file, this[System.IO.Path.GetFileName(file)]);
        return this;
    }

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
