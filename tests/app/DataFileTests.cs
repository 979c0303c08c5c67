/*
 * Writes .bin files of known sizes into a temporary folder and reads them by name through a game
 * on a headless host. Outside Japanese a file with "e" before its name wins, and the plain one
 * serves where there is none.
 */
using Tollmire.Host.Headless;

namespace Tollmire.Tests.App;

public class DataFileTests
{
    [Fact]
    public void Files_are_found_by_name_and_language()
    {
        using TemporaryFolder folder = new TemporaryFolder().WithLists();
        // Each file is filled with its name's first letter, so the first byte read tells which
        // file was chosen.
        void Write(string name, int size) => File.WriteAllBytes(folder[name], Enumerable.Repeat((byte)name[0], size).ToArray());
        Write("set1_a.bin", 300);
        Write("eset1_a.bin", 200);
        Write("set1_b.bin", 409600);
        Write("set1_c.bin", 409601);
        using var host = new HeadlessHost(folder.Path, null);
        var game = new gameSystem(host);
        var data = new sbyte[500_000];

        // A read stops at the given maximum; 409600 bytes still load, one more gives -1 like a
        // missing file.
        foreach (var (japan, name, most, size) in (ValueTuple<bool, string, int, int>[])
        [
            (true, "set1_a", 1000, 300), (false, "set1_a", 1000, 200), (false, "set1_a.bin", 1000, 200), (false, "set1_a.any.thing", 100, 100),
            (false, "set1_b", 500_000, 409600), (false, "set1_c", 500_000, -1), (true, "../set1_a", 1000, -1), (true, "nothing", 1000, -1),
        ])
        {
            game.japan = japan;
            Assert.Equal((name, size), (name, game.sys.file_read(name, data, 0, most)));
            if (size is 100 or 200) Assert.Equal('e', (char)data[0]);
        }
    }
}
