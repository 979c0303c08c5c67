using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Tollmire.Data;

namespace Tollmire.Content;

/// <summary>
/// Builds what has changed, in parallel. A record beside the built files says for each job from what it was made,
/// and how each file looked then; a job whose record holds is not looked at any further.
/// </summary>
public sealed class Builder(string root, string data)
{
    const string RecordName = ".built";

    /// <summary>A line of the record: a job, the key that changes with its sources, and its files.</summary>
    sealed record Made(string Job, string Key, IReadOnlyList<(string Name, string Hash)> Files)
    {
        public string Line => string.Join('\t', [Job, Key, .. Files.SelectMany(f => new[] { f.Name, f.Hash })]);

        public static Made? Read(string line) => line.Split('\t') is [var job, var key, .. var files] && files.Length % 2 == 0
            ? new(job, key, [.. files.Chunk(2).Select(f => (f[0], f[1]))]) : null;
    }

    readonly string record = Path.Combine(data, RecordName);
    readonly ConcurrentDictionary<string, string> hashes = new();
    readonly ConcurrentBag<Exception> faults = [];

    public int Jobs { get; private set; }
    public int Done { get; private set; }

    /// <summary>Every fault found, in a steady order.</summary>
    public IReadOnlyList<string> Faults => [.. faults.SelectMany(Told).Distinct().Order(StringComparer.Ordinal)];

    /// <summary>True when every source is good and every file stands.</summary>
    public bool Run(params IEnumerable<Family> families)
    {
        Directory.CreateDirectory(data);
        Dictionary<string, Made> before = ReadRecord();
        List<(Job Job, string Key)> all = JobsOf(families);
        Jobs = all.Count;

        var holds = new bool[all.Count];
        Parallel.For(0, all.Count, i => holds[i] = before.GetValueOrDefault(all[i].Job.Name) is { } made && made.Key == all[i].Key && Stands(all[i].Job, made));
        List<(Job, string)> toDo = [.. all.Where((_, i) => !holds[i])];
        var good = new SortedDictionary<string, Made>(StringComparer.Ordinal);
        foreach (var (job, _) in all.Where((_, i) => holds[i])) good[job.Name] = before[job.Name];
        if (toDo.Count == 0 && good.Count == before.Count && File.Exists(record)) return faults.IsEmpty;

        // What is about to be written over is forgotten first: a build that is broken off leaves nothing stale behind.
        WriteRecord(good);
        Build(toDo, good);
        WriteRecord(good);
        if (faults.IsEmpty) DeleteOthers([.. good.Values.SelectMany(made => made.Files.Select(f => f.Name))]);
        return faults.IsEmpty;
    }

    /// <summary>Are all files as they were made? A job that found nothing to build from, and built nothing, tries again.</summary>
    bool Stands(Job job, Made made) => job.Inputs.Count + made.Files.Count > 0
        && made.Files.All(f => Path.Combine(data, f.Name) is var path && File.Exists(path) && HashOf(File.ReadAllBytes(path)) == f.Hash);

    /// <summary>Every job whose inputs can be read, with the key that changes with them and with the family's code.</summary>
    List<(Job Job, string Key)> JobsOf(IEnumerable<Family> families)
    {
        var all = new List<(Job Job, string Code)>();
        foreach (Family family in families)
            Try(() =>
            {
                string code = Code(family);
                all.AddRange(family.Jobs(Path.Combine(root, "content", family.Folder).Replace('\\', '/')).Select(job => (job, code)));
            });
        foreach (var twin in all.GroupBy(a => a.Job.Name).Where(g => g.Count() > 1))
            faults.Add(new ContentException(twin.Key, 0, "two jobs bear this name"));

        var keys = new string?[all.Count];
        Parallel.For(0, all.Count, i => Try(() => keys[i] = Hash(all[i].Job.Inputs) + all[i].Code));
        return [.. from entry in all.Zip(keys, (a, key) => (a.Job, Key: key)) where entry.Key != null select (entry.Job, entry.Key)];
    }

    /// <summary>Does these jobs, and adds a line to the record for each that is good.</summary>
    void Build(List<(Job Job, string Key)> toDo, SortedDictionary<string, Made> good)
    {
        var done = new ConcurrentBag<Made>();
        var owner = new ConcurrentDictionary<string, string>(good.SelectMany(g => g.Value.Files.Select(f => KeyValuePair.Create(f.Name, g.Key))));
        Parallel.ForEach(Partitioner.Create(toDo, EnumerablePartitionerOptions.NoBuffering), entry => Try(() =>
        {
            var files = new List<(string, string)>();
            foreach (Built file in Build(entry.Job))
            {
                if (!owner.TryAdd(file.Name, entry.Job.Name))
                    throw new ContentException(entry.Job.Name, 0, $"{file.Name} is already made from {owner[file.Name]}");
                Write(file.Name, file.Bytes);
                files.Add((file.Name, HashOf(file.Bytes)));
            }
            done.Add(new(entry.Job.Name, entry.Key, files));
        }));
        foreach (Made made in done) good[made.Job] = made;
        Done = done.Count;
    }

    /// <summary>What was made from sources that are gone.</summary>
    void DeleteOthers(HashSet<string> files)
    {
        foreach (string file in Directory.EnumerateFiles(data))
            if (Path.GetFileName(file) is var name && name != RecordName && !files.Contains(name)) File.Delete(file);
    }

    /// <summary>
    /// Whatever else goes wrong is told with the source that it happened to.
    /// A table of the game that can't be read would blame whoever asks it: it is told by itself, and once.
    /// </summary>
    static IEnumerable<Built> Build(Job job)
    {
        try { return [.. job.Build()]; }
        catch (Exception e) when (e.GetBaseException() is TableException table) { throw Tables.TableCheck.Told(table); }
        catch (Exception e) when (e is not (ContentException or AggregateException)) { throw new ContentException(job.Name, 0, $"{e.GetBaseException()}"); }
    }

    Dictionary<string, Made> ReadRecord()
    {
        var found = new Dictionary<string, Made>();
        if (File.Exists(record))
            foreach (string line in File.ReadLines(record))
                if (Made.Read(line) is { } made) found[made.Job] = made;
        return found;
    }

    void WriteRecord(SortedDictionary<string, Made> lines) =>
        Write(RecordName, Encoding.UTF8.GetBytes(string.Concat(lines.Values.Select(made => made.Line + "\n"))));

    // A new file takes the old one's place at once: a game that runs meanwhile never reads half of it.
    void Write(string name, byte[] bytes)
    {
        string path = Path.Combine(data, name), half = $"{path}.{Environment.ProcessId}.half";
        File.WriteAllBytes(half, bytes);
        File.Move(half, path, overwrite: true);
    }

    string Code(Family family)
    {
        IEnumerable<string> places = [.. family.OtherCode, "src/content/" + family.Folder];
        return Hash(places.Select(p => Path.Combine(root, p)).SelectMany<string, string>(p =>
            Directory.Exists(p) ? Directory.EnumerateFiles(p, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            : File.Exists(p) ? [p] : []));
    }

    string Hash(IEnumerable<string> files)
    {
        var text = new StringBuilder();
        foreach (string file in files) text.Append(file).Append(hashes.GetOrAdd(file, HashOfFile));
        return HashOf(Encoding.UTF8.GetBytes(text.ToString()));
    }

    static string HashOfFile(string file)
    {
        try { return File.ReadAllBytes(file) is { Length: > 0 } bytes ? HashOf(bytes) : throw new ContentException(file, 0, "this file is empty"); }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException) { throw new ContentException(file, 0, "this file is missing"); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { throw new ContentException(file, 0, "this file cannot be read"); }
    }

    static string HashOf(byte[] bytes) => Convert.ToHexString(SHA256.HashData(bytes))[..16];

    void Try(Action work)
    {
        try { work(); }
        catch (Exception e) { faults.Add(e); }
    }

    /// <summary>Each fault that an exception carries, with its place.</summary>
    internal static IEnumerable<string> Told(Exception e) =>
        e is AggregateException many ? many.InnerExceptions.SelectMany(Told)
        : [e is ContentException fault ? fault.ToString() : "content: error: " + e];
}
