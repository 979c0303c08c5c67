/*
 * Runs the numbering of names on a small map and script in a temporary folder, and checks that
 * boxes, switches and memories keep the numbers that numbers.txt gives them. Numbers writes the
 * sources, has MapNumbers.Update bring the list up to date and returns its lines. The list stays
 * on disk between calls, so the calls within a test build on each other and their order matters.
 * Git and Commit give the folder a history, because what may vanish from the list depends on what
 * was committed. The last test runs the same update over copies of the game's own maps.
 */
using System.Diagnostics;
using Tollmire.Content.Maps;

namespace Tollmire.Tests.Building;

/// <summary>What saved games know of a map keeps its number, whatever happens to the map.</summary>
public sealed class NumbersTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly string maps, file;

    /// <summary>
    /// The map's folder has to exist before Numbers writes into it. xUnit builds a new instance for
    /// each test case, so no list is carried from one case to the next.
    /// </summary>
    public NumbersTests()
    {
        maps = folder["maps"];
        file = Directory.CreateDirectory(maps + "/01-test").FullName + "/numbers.txt";
    }

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// Map and script together ask for six numbers: box inn, switch tick, the memories letter and
    /// tune, one memory for "once" and one for "next time". The condition on story takes none.
    /// </summary>
    const string Map = "map 1 Test\nbox inn 113 city 1,1 holds ether\nthing lever 121 city 2,2 toggles tick\n";
    const string Script = "memory letter, tune\n\non enter gate once\n  heal\n\non talk miller if story > 3\n  heal\n  next time\n  heal\n";

    string[] Numbers(string map = Map, string script = Script)
    {
        File.WriteAllText(maps + "/01-test/map.txt", map);
        File.WriteAllText(folder["script.txt"], script);
        MapNumbers.Update(maps + "/01-test", folder["script.txt"]);
        return File.ReadAllLines(file)[1..];
    }

    [Fact]
    public void New_names_get_numbers_that_were_never_taken()
    {
        string[] first = ["box 0 inn", "switch 0 tick", "memory 0 letter", "memory 1 tune", "memory 2 once enter gate", "memory 3 next talk miller"];
        Assert.Equal(first, Numbers());
        // The new names stand first in both sources, yet inn stays box 0 and loft takes 1, and the
        // new memories go on from 4.
        Assert.Equal([.. first, "box 1 loft", "memory 4 first", "memory 5 once enter well"],
            Numbers("map 1 Test\nbox loft 113 city 5,5 holds ether\n" + Map, "memory first\non enter well once\n  heal\n" + Script));
    }

    [Fact]
    public void What_is_gone_must_be_said_and_its_number_stays_taken()
    {
        Numbers();
        string renamed = Script.Replace("tune", "song");
        var fault = Assert.Throws<AggregateException>(() => Numbers(script: renamed));
        Assert.Contains("numbers.txt(5): error: nothing is called \"tune\" any more", Assert.Single(fault.InnerExceptions).ToString());

        string lines = File.ReadAllText(file);
        File.WriteAllText(file, lines.Replace("1 tune", "1 gone"));
        // The line edited to "gone" admits the loss but still holds number 1, and the handlers
        // hold 2 and 3, so song gets 4.
        Assert.Contains("memory 4 song", Numbers(script: renamed));

        File.WriteAllText(file, lines + "memory 1 song\n");
        fault = Assert.Throws<AggregateException>(() => Numbers(script: renamed));
        Assert.Contains("memory 1 is tune already: the younger one takes the next, 4", Assert.Single(fault.InnerExceptions).Message);
    }

    void Git(string words)
    {
        // Name, address and signing are set in the call itself, so that a commit does not depend
        // on the machine's own git settings.
        words = "-c user.name=a -c user.email=a -c commit.gpgsign=false " + words;
        using var git = Process.Start(new ProcessStartInfo("git", words) { WorkingDirectory = folder.Path })!;
        git.WaitForExit();
    }

    void Commit()
    {
        Git("add .");
        Git("commit -q -m work");
    }

    [Fact]
    public void What_was_only_tried_out_leaves_no_line_behind()
    {
        const string Wells = "\non enter well once\n  heal\n\non enter loft once\n  heal\n";
        Numbers();
        string before = File.ReadAllText(file);
        Git("init -q");
        Numbers(script: Script + Wells);
        Assert.Throws<AggregateException>(() => Numbers());     // no commit can tell yet what saved games know

        File.WriteAllText(file, before);
        Commit();
        foreach (var (tried, was, now) in ((string, string, string)[])
            [(Script + Wells, "", ""), (Script.Replace("tune", "song"), "1 tune", "1 song"), (Script.Replace(", tune", ""), "1 tune", "1 gone")])
        {
            // A committed name that disappears needs this edit by hand; the first case only adds
            // names and needs none.
            if (was != "") File.WriteAllText(file, before.Replace(was, now));
            Numbers(script: tried);
            // Shows that the trial did change the list, without which the comparison after going
            // back would prove nothing.
            Assert.NotEqual(before, File.ReadAllText(file));
            Numbers();
            Assert.Equal(before, File.ReadAllText(file));
        }

        // Of two new names one stays, and keeps its number. What another branch has brought is known as well.
        Assert.EndsWith("memory 5 once enter loft", string.Join('\n', Numbers(script: Script + Wells)));
        // The handler put in place of the well has no "once", so memory 4 goes, and loft stays 5
        // instead of moving up.
        Assert.EndsWith("miller\nmemory 5 once enter loft", string.Join('\n', Numbers(script: Script + Wells.Replace("well once", "loft if story > 3"))));
        Git("checkout -q -b other");
        Commit();
        Git("checkout -q -");
        // Both options keep the merge open: the list in the folder has the other branch's memory
        // 5, while the last commit of the current branch lacks it.
        Git("merge -q --no-ff --no-commit other");
        Assert.Throws<AggregateException>(() => Numbers());
    }

    [Fact]
    public void A_build_that_fails_writes_no_number()
    {
        Directory.CreateDirectory(folder["scripts"]);
        Numbers();
        string before = File.ReadAllText(file);
        File.WriteAllText(folder["scripts/01-test.txt"], "memory flute\n" + Script);
        // The constructor alone already writes the number. TakeBack then restores the former text,
        // here with no commit to go by.
        var numbers = new NumberedMaps(folder.Path);
        Assert.Contains("memory 4 flute", File.ReadAllText(file));
        numbers.TakeBack();
        Assert.Equal(before, File.ReadAllText(file));
    }

    /// <summary>A lost line would give its number to another memory. Version control still knows it.</summary>
    [Theory]
    [InlineData("memory 1 tune\n", "", "the line of memory 1")]
    [InlineData("memory 1 tune\n", "memory 1 gone\n", "")]
    [InlineData("memory 1 tune\n", "memory 1 song\n", "")]
    [InlineData("memory 0 letter\nmemory 1 tune\n", "memory 0 tune\nmemory 1 letter\n",
        "(3): error: saved games know letter as memory 0, not 1|(2): error: saved games know tune as memory 1, not 0")]
    [InlineData(null, "", "this file")]
    public void A_line_that_is_lost_is_missed(string? line, string instead, string lost)
    {
        File.WriteAllText(file, "# numbers\nmemory 0 letter\nmemory 1 tune\n");
        Assert.Empty(KeptNumbers.Lost(maps));
        Git("init -q");
        Commit();
        Assert.Empty(KeptNumbers.Lost(maps));

        if (line == null) File.Delete(file);
        else File.WriteAllText(file, File.ReadAllText(file).Replace(line, instead));
        string[] faults = [.. KeptNumbers.Lost(maps).Select(fault => $"{fault}")];
        if (lost == "") Assert.Empty(faults);
        else if (lost[0] == '(') Assert.Equal(lost.Split('|').Select(fault => file + fault), faults);
        else Assert.StartsWith($"{file}: error: {lost} is gone", Assert.Single(faults));
    }

    /// <summary>The quick look that a build takes at names finds all that the scripts then ask for.</summary>
    [Fact]
    public void Every_name_of_the_game_has_its_number()
    {
        using var copy = new TemporaryFolder();
        foreach (string map in Directory.GetDirectories(SourceTree.Maps))
        {
            string numbers = $"{map}/{MapNumbers.FileName}", before = File.Exists(numbers) ? File.ReadAllText(numbers) : "";
            Directory.CreateDirectory(copy["map"]);
            // One folder serves map after map, so a file that the next map lacks is deleted, or
            // the previous map's would be read in its place.
            foreach (string file in (string[])["map.txt", MapNumbers.FileName])
                if (File.Exists($"{map}/{file}")) File.Copy($"{map}/{file}", copy["map/" + file], overwrite: true);
                else File.Delete(copy["map/" + file]);
            // The script is found by the first two characters of the map folder's name, as 01 for
            // 01-test; if none matches, Update gets null.
            MapNumbers.Update(copy["map"], Directory.GetFiles(SourceTree.Scripts, $"{Path.GetFileName(map)[..2]}-*.txt").FirstOrDefault());
            Assert.Equal(before, File.Exists(copy["map/numbers.txt"]) ? File.ReadAllText(copy["map/numbers.txt"]) : "");
        }
    }
}
