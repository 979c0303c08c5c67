using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Tollmire.Content;

/// <summary>
/// Builds what has changed, in parallel. A record beside the built files says for each job from what it was made;
/// a job whose record holds is not looked at any further.
/// </summary>
public sealed class Builder(string root, string data)
{
    const string RecordName = ".built";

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
        Dictionary<string, string[]> before = ReadRecord();
        List<(Job Job, string Key)> all = JobsOf(families);
        Jobs = all.Count;

        bool Holds(Job job, string key) => before.TryGetValue(job.Name, out string[]? old) && old[1] == key && old[2..].All(f => File.Exists(Path.Combine(data, f)));
        var toDo = all.Where(entry => !Holds(entry.Job, entry.Key)).ToList();
        var good = new SortedDictionary<string, string[]>(StringComparer.Ordinal);
        foreach (var (job, _) in all.Except(toDo)) good[job.Name] = before[job.Name];
        if (toDo.Count == 0 && good.Count == before.Count && File.Exists(record)) return faults.IsEmpty;

        // What is about to be written over is forgotten first: a build that is broken off leaves nothing stale behind.
        WriteRecord(good);
        Build(toDo, good);
        WriteRecord(good);
        if (faults.IsEmpty) DeleteOthers([.. good.Values.SelectMany(line => line[2..])]);
        return faults.IsEmpty;
    }

    /// <summary>Every job whose inputs can be read, with the key that changes with them and with the family's code.</summary>
    List<(Job Job, string Key)> JobsOf(IEnumerable<Family> families)
    {
        var all = new List<(Job Job, string Code)>();
        foreach (Family family in families)
        {
            string code = Code(family);
            Try(() => all.AddRange(family.Jobs(Path.Combine(root, "content", family.Folder).Replace('\\', '/')).Select(job => (job, code))));
        }
        foreach (var twin in all.GroupBy(a => a.Job.Name).Where(g => g.Count() > 1))
            faults.Add(new ContentException(twin.Key, 0, "two jobs bear this name"));

        var keys = new string?[all.Count];
        Parallel.For(0, all.Count, i => Try(() => keys[i] = Hash(all[i].Job.Inputs) + all[i].Code));
        return [.. from entry in all.Zip(keys, (a, key) => (a.Job, Key: key)) where entry.Key != null select (entry.Job, entry.Key)];
    }

    /// <summary>Does these jobs, and adds a line to the record for each that is good.</summary>
    void Build(List<(Job Job, string Key)> toDo, SortedDictionary<string, string[]> good)
    {
        var made = new ConcurrentBag<string[]>();
        var owner = new ConcurrentDictionary<string, string>(good.SelectMany(g => g.Value[2..].Select(f => KeyValuePair.Create(f, g.Key))));
        Parallel.ForEach(Partitioner.Create(toDo, EnumerablePartitionerOptions.NoBuffering), entry => Try(() =>
        {
            var names = new List<string>();
            foreach (Built file in Build(entry.Job))
            {
                if (!owner.TryAdd(file.Name, entry.Job.Name))
                    throw new ContentException(entry.Job.Inputs[0], 0, $"{file.Name} is already made from {owner[file.Name]}");
                Write(file);
                names.Add(file.Name);
            }
            made.Add([entry.Job.Name, entry.Key, .. names]);
        }));
        foreach (string[] line in made) good[line[0]] = line;
        Done = made.Count;
    }

    /// <summary>What was made from sources that are gone.</summary>
    void DeleteOthers(HashSet<string> files)
    {
        foreach (string file in Directory.EnumerateFiles(data))
            if (Path.GetFileName(file) is var name && name != RecordName && !files.Contains(name)) File.Delete(file);
    }

    /// <summary>Whatever else goes wrong is told with the source that it happened to.</summary>
    static IEnumerable<Built> Build(Job job)
    {
        try { return [.. job.Build()]; }
        catch (Exception e) when (e is not (ContentException or AggregateException)) { throw new ContentException(job.Name, 0, $"{e}"); }
    }

    Dictionary<string, string[]> ReadRecord() => File.Exists(record)
        ? File.ReadLines(record).Select(l => l.Split('\t')).Where(p => p.Length > 1).ToDictionary(p => p[0]) : [];

    void WriteRecord(SortedDictionary<string, string[]> lines) =>
        File.WriteAllLines(record, lines.Values.Select(l => string.Join('\t', l)));

    // A new file takes the old one's place at once: a game that runs meanwhile never reads half of it.
    void Write(Built file)
    {
        string path = Path.Combine(data, file.Name), half = $"{path}.{Environment.ProcessId}.half";
        File.WriteAllBytes(half, file.Bytes);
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
        foreach (string file in files)
            text.Append(file).Append(hashes.GetOrAdd(file, f => Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(f)))));
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())))[..16];
    }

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
