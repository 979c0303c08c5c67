using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Tollmire.Content;

// Builds content/ into artifacts/data. It runs from the top of the source tree, as a step of the build.
Family[] families = [];

const string Data = "artifacts/data", Record = Data + "/.built";
Directory.CreateDirectory(Data);
var before = File.Exists(Record)
    ? File.ReadLines(Record).Select(l => l.Split('\t')).ToDictionary(p => p[0], p => p)
    : [];

var lines = new ConcurrentBag<string>();
var errors = new ConcurrentBag<string>();
var hashes = new ConcurrentDictionary<string, string>();
int built = 0;

var jobs = new List<(Job Job, string Key)>();
foreach (Family family in families)
{
    string code = Hash(Directory.Exists("src/content/" + family.Folder)
        ? Directory.EnumerateFiles("src/content/" + family.Folder, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal) : []);
    try
    {
        foreach (Job job in family.Jobs("content/" + family.Folder)) jobs.Add((job, code));
    }
    catch (ContentException e) { errors.Add(e.Message); }
}

Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), entry =>
{
    var (job, code) = entry;
    string key = Hash(job.Inputs) + code;
    if (before.TryGetValue(job.Name, out string[]? old) && old[1] == key && old[2..].All(f => File.Exists(Path.Combine(Data, f))))
    {
        lines.Add(string.Join('\t', old));
        return;
    }
    try
    {
        var names = new List<string>();
        foreach (Built file in job.Build())
        {
            File.WriteAllBytes(Path.Combine(Data, file.Name), file.Bytes);
            names.Add(file.Name);
        }
        lines.Add(string.Join('\t', [job.Name, key, .. names]));
        Interlocked.Increment(ref built);
    }
    catch (ContentException e) { errors.Add(e.Message); }
});

foreach (string error in errors.Order(StringComparer.Ordinal)) Console.Error.WriteLine("content error: " + error);

var kept = lines.SelectMany(l => l.Split('\t')[2..]).ToHashSet();
foreach (string file in Directory.EnumerateFiles(Data))
    if (Path.GetFileName(file) != ".built" && errors.IsEmpty && !kept.Contains(Path.GetFileName(file))) File.Delete(file);
if (built > 0 || !File.Exists(Record) || lines.Count != before.Count) File.WriteAllLines(Record, lines.Order(StringComparer.Ordinal));
if (built > 0) Console.WriteLine($"content: {built} of {jobs.Count} built");
return errors.IsEmpty ? 0 : 1;

string Hash(IEnumerable<string> files)
{
    var all = new StringBuilder();
    foreach (string file in files)
        all.Append(file).Append(hashes.GetOrAdd(file, f => Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(f)))));
    return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(all.ToString())))[..16];
}
