namespace Tollmire.Content;

/// <summary>One kind of content: it turns its sources into the files that the game reads.</summary>
public abstract class Family
{
    /// <summary>The folder of its sources below content/, and of its own code below src/content/.</summary>
    public abstract string Folder { get; }

    /// <summary>What is to be built. Each job is done again only when one of its inputs, or the family's code, has changed.</summary>
    public abstract IEnumerable<Job> Jobs(string sources);
}

/// <summary>Input files in, named files out. The same inputs give the same bytes.</summary>
public sealed record Job(string Name, IReadOnlyList<string> Inputs, Func<IEnumerable<Built>> Build);

public readonly record struct Built(string Name, byte[] Bytes);

/// <summary>A source that breaks a rule: file, line and reason.</summary>
public sealed class ContentException(string file, int line, string reason)
    : Exception(line > 0 ? $"{file}:{line}: {reason}" : $"{file}: {reason}");
