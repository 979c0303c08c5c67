namespace Tollmire.Content;

/// <summary>
/// One kind of content: it turns its sources into the files that the game reads.
/// Every public family of this program takes part in the build; there is no list to add it to.
/// </summary>
public abstract class Family
{
    /// <summary>The folder of its sources below content/, and of its own code below src/content/.</summary>
    public abstract string Folder { get; }

    /// <summary>Further code whose change asks for a new build, such as "src/content/maps" or a file of the game's tables.</summary>
    public virtual IEnumerable<string> OtherCode => [];

    /// <summary>What is to be built. Only look at names here: this runs in every build, also when nothing has changed.</summary>
    public abstract IEnumerable<Job> Jobs(string sources);

    /// <summary>The files below a folder in an order that is the same on every machine.</summary>
    protected internal static IEnumerable<string> Files(string folder, string pattern) =>
        !Directory.Exists(folder) ? [] : Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories)
            .Select(f => f.Replace('\\', '/')).Order(StringComparer.Ordinal);

    /// <summary>The folders in a folder, in such an order.</summary>
    protected internal static IEnumerable<string> Folders(string folder) =>
        !Directory.Exists(folder) ? [] : Directory.EnumerateDirectories(folder).Select(f => f.Replace('\\', '/')).Order(StringComparer.Ordinal);

    /// <summary>The folder in which a file or folder lies.</summary>
    protected internal static string Above(string path) => Path.GetDirectoryName(path)!.Replace('\\', '/');
}

/// <summary>
/// Input files in, named files out. The same inputs give the same bytes. It is done again only when one of
/// its inputs, or the family's code, has changed. A file that it reads and does not name would be overlooked.
/// </summary>
public sealed record Job(string Name, IReadOnlyList<string> Inputs, Func<IEnumerable<Built>> Build);

/// <summary>
/// A file for the game. All of them lie in one folder: where the game asks for "mon/mon06p1", the file is "mon06p1.png".
/// </summary>
public readonly record struct Built(string Name, byte[] Bytes);

/// <summary>A source that breaks a rule: file, line (0 when it is the whole file) and reason.</summary>
public sealed class ContentException(string file, int line, string reason) : Exception(reason)
{
    public string File => file;
    public int Line => line;

    /// <summary>In the form in which build tools find the place.</summary>
    public override string ToString() => line > 0 ? $"{file}({line}): error: {Message}" : $"{file}: error: {Message}";

    /// <summary>Several faults of one job, reported together.</summary>
    public static void ThrowAll(IReadOnlyCollection<ContentException> faults)
    {
        if (faults.Count > 0) throw new AggregateException(faults);
    }
}
