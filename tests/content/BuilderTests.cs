/*
 * Checks what the builder does with any family of sources: what it builds again, what it removes
 * and how it tells faults. Two small families stand in the place of the real ones. Words makes one
 * file from each text, and Readers always fails on a table that it did not read itself. A test
 * writes sources with Write, runs Build, and looks at the jobs done, the faults told and the files
 * that Built lists.
 */
using Tollmire.Content;
using Tollmire.Data;

namespace Tollmire.Tests.Building;

/// <summary>
/// The test runner makes a new object for each test, so each begins with an empty folder.
/// </summary>
public sealed class BuilderTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    string root => folder.Path;

    string Data => Path.Combine(root, "data");

    public BuilderTests() => Directory.CreateDirectory(Path.Combine(root, "content/words"));
    public void Dispose() => folder.Dispose();

    void Write(string name, string text) => File.WriteAllText(Path.Combine(root, "content/words", name), text);

    /// <summary>
    /// Each call makes a new Builder, so what it knows of earlier builds can only come from the
    /// disk.
    /// </summary>
    Builder Build(bool good = true)
    {
        var builder = new Builder(root, Data);
        Assert.Equal(good, builder.Run(new Words()));
        return builder;
    }

    /// <summary>
    /// Leaves out .built, the builder's own record, which no job makes.
    /// </summary>
    string[] Built() => [.. Directory.GetFiles(Data).Select(f => Path.GetFileName(f)!).Where(f => f != ".built").Order()];

    /// <summary>Turns each text into capital letters, and refuses lines that say "bad".</summary>
    sealed class Words : Family
    {
        public override string Folder => "words";

        /// <summary>
        /// The first line of a source names its product, so a changed text can also rename it:
        /// "one" in a.txt gives one.bin with the bytes ONE.
        /// </summary>
        public override IEnumerable<Job> Jobs(string sources) => Files(sources, "*.txt").Select(f => new Job(f, [f], () =>
        {
            string[] lines = File.ReadAllLines(f);
            ContentException.ThrowAll([.. lines.Index().Where(l => l.Item == "bad").Select(l => new ContentException(f, l.Index + 1, "a bad word"))]);
            return [new(lines[0] + ".bin", [.. string.Join('\n', lines).ToUpperInvariant().Select(c => (byte)c)])];
        }));
    }

    [Fact]
    public void Only_what_changed_is_built_again()
    {
        Write("a.txt", "one");
        Write("b.txt", "two");
        Assert.Equal(2, Build().Done);
        Assert.Equal(0, Build().Done);

        Write("a.txt", "three");
        Assert.Equal(1, Build().Done);
        Assert.Equal(["three.bin", "two.bin"], Built());

        // Gone, shorter, and as long as before but different: the last shows that comparing
        // lengths would not be enough.
        foreach (Action<string> spoil in (Action<string>[])[File.Delete, file => File.WriteAllText(file, "TW"), file => File.WriteAllText(file, "TWA")])
        {
            spoil(Path.Combine(Data, "two.bin"));
            Assert.Equal(1, Build().Done);
            Assert.Equal("TWO", File.ReadAllText(Path.Combine(Data, "two.bin")));
        }

        string record = Path.Combine(Data, ".built");
        // A record cut off at its end costs one job, not a whole new build.
        File.WriteAllText(record, File.ReadAllText(record)[..^5]);
        Assert.Equal(1, Build().Done);

        File.Delete(Path.Combine(root, "content/words/b.txt"));
        Build();
        Assert.Equal(["three.bin"], Built());
    }

    [Fact]
    public void Every_fault_is_told_with_file_and_line_and_the_rest_is_built()
    {
        Write("a.txt", "one\nbad\nbad");
        Write("b.txt", "two");
        Builder builder = Build(good: false);
        // Cuts off the path up to and with "words/", six characters, as the folder differs from
        // run to run.
        Assert.Equal(["a.txt(2): error: a bad word", "a.txt(3): error: a bad word"], builder.Faults.Select(f => f[(f.IndexOf("words") + 6)..]));
        Assert.Equal(["two.bin"], Built());
        // A job that failed is not taken for done: both faults are told again.
        Assert.Equal(2, Build(good: false).Faults.Count);

        Write("a.txt", "one");
        Assert.Equal(1, Build().Done);
    }

    [Fact]
    public void A_source_in_other_letters_is_refused_with_its_line()
    {
        string file = folder["map.txt"];
        File.WriteAllBytes(file, [.. "map 1\nCaf"u8, 0xE9, .. "\n"u8]);
        Assert.Equal($"{file}(2): error: these are no letters: save the file as UTF-8", $"{Assert.Throws<ContentException>(() => TextFile.All(file))}");
    }

    /// <summary>Everybody asks the tables of the game. When one can't be read, that is told once, and blames nobody who asked.</summary>
    [Fact]
    public void Only_the_first_cause_is_told()
    {
        Write("a.txt", "one\ntwo");
        Write("b.txt", "two");
        var builder = new Builder(root, Data);
        Assert.False(builder.Run(new Readers()));
        Assert.Equal(["src/game/data/items.txt(12): error: a quote is never closed"], builder.Faults);
    }

    sealed class Readers : Family
    {
        public override string Folder => "words";

        public override IEnumerable<Job> Jobs(string sources) => Files(sources, "*.txt").Select(f => new Job(f, [f], () =>
        {
            TextFile.Read(f, (_, _) => throw new TableException("items.txt", 12, "a quote is never closed"));
            return [];
        }));
    }

    /// <summary>Code that was moved away would no longer ask for a new build when it changes.</summary>
    [Fact]
    public void The_code_that_a_family_depends_on_is_there()
    {
        // Finds the families by reflection, so a new public one is checked without being listed
        // here; it needs a constructor without parameters.
        IEnumerable<string> code = typeof(Family).Assembly.GetExportedTypes().Where(type => type.IsSubclassOf(typeof(Family)))
            .Select(type => (Family)Activator.CreateInstance(type)!).SelectMany(family => family.OtherCode.Append("src/content/" + family.Folder));
        Assert.All(code, place => Assert.True(Path.Exists($"{SourceTree.Root}/{place}"), place));
    }

    [Fact]
    public void Two_sources_never_make_the_same_file()
    {
        Write("a.txt", "one");
        Write("b.txt", "one");
        Assert.Contains("one.bin is already made from", Assert.Single(Build(good: false).Faults));
    }
}
