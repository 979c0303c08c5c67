namespace Tollmire.Host;

/// <summary>What the game needs from a computer. Nothing here knows about the game.</summary>
public interface IHost : IDisposable
{
    IWindow Window { get; }
    IGraphics Graphics { get; }
    IStage Stage { get; }
    ISound Sound { get; }
    IControls Controls { get; }
    IAssets Assets { get; }
    IFolder Saves { get; }
    IClock Clock { get; }
    IMachine Machine { get; }

    /// <summary>Begins a frame: takes in what happened to the window and to the controls since the last one.</summary>
    void TakeEvents();

    /// <summary>Shows what stage and layers hold; half-way, everything is between its place in the last picture and the new one.</summary>
    void Present(bool halfWay = false);
}

/// <summary>The window in which the game is shown.</summary>
public interface IWindow
{
    /// <summary>Size in pixels. A minimised window keeps its last real size, so it is never 0.</summary>
    int Width { get; }
    int Height { get; }
    bool Minimised { get; }
    bool Focused { get; }

    /// <summary>The whole screen, without a border. The player can change that, too.</summary>
    bool FillsScreen { get; set; }

    /// <summary>The player or the game asked for the end.</summary>
    bool Closing { get; }
    void Close();
}

/// <summary>The files that come with the game: read-only, by name without folder or path.</summary>
public interface IAssets
{
    /// <summary>The bytes of a file such as "set_006.png", or null when there is none.</summary>
    byte[]? Read(string name);

    /// <summary>Reads a file into a buffer and gives its size; -1 when it is missing, unreadable or too large.</summary>
    int Read(string name, Span<byte> into);
    bool Has(string name);
}

/// <summary>The folder of this user's own files.</summary>
public interface IFolder : IDisposable
{
    /// <summary>What <see cref="Read"/> gives when there is no such file, and when there is something that cannot be read.</summary>
    const int Missing = -1, Unreadable = -2;

    /// <summary>Where it is, or should be; null when this computer has no place for it.</summary>
    string? Path { get; }
    FolderState State { get; }

    /// <summary>Reads as much of a file as fits and gives the number of bytes.</summary>
    int Read(string name, Span<byte> into);

    /// <summary>A file that is too large to be read as a whole. Null when there is none; <see cref="Stream.Null"/> when it can't be read.</summary>
    Stream? Open(string name);

    /// <summary>
    /// Puts a new file in the old one's place at once, so that it is never half written. What cannot be read is not
    /// replaced. The old file can be kept, as "name.damaged".
    /// </summary>
    bool Write(string name, ReadOnlySpan<byte> bytes, bool keepOld = false);
}

/// <summary>Only a folder that is ours can be written: another running game has taken it, or it is closed to us.</summary>
public enum FolderState { Ours, Taken, Closed }

public interface IClock
{
    /// <summary>Seconds since the start; never runs backwards.</summary>
    double Seconds { get; }
    DateTime Now { get; }
    void Sleep(int milliseconds);
}

/// <summary>The rest of the computer: its language, its other programs, its standard error.</summary>
public interface IMachine
{
    /// <summary>Two letters, such as "ja" or "en".</summary>
    string Language { get; }

    /// <summary>Opens an https, http or mailto address in the user's own program. False when nothing opened.</summary>
    bool Open(Uri address);

    /// <summary>Writes one line to standard error, once for each key.</summary>
    void Report(string key, string message);
}
