using System.ComponentModel;
using System.Diagnostics;

namespace Tollmire.Content.Maps;

/// <summary>
/// Lines that have gone from numbers.txt since it was last committed. A line may get another name, but without it the next build would give its number away, and saved
/// games would remember something else. Where there is no version control nothing is known of that.
/// </summary>
static class KeptNumbers
{
    public static IEnumerable<ContentException> Lost(string maps)
    {
        string file = "";
        var before = new List<(string File, string Line)>();
        var now = new HashSet<(string, string)>();
        foreach (string line in Changes(maps))
            if (line.StartsWith("--- ")) file = $"{maps}/{line["--- a/".Length..].Trim()}";
            else if (line is ['-' or '+', ..] && !line.StartsWith("+++ ") && TextFile.Words(line[1..]) is [var kind, var number, _, ..] && kind != "#")
            {
                if (line[0] == '-') before.Add((file, $"{kind} {number}"));
                else now.Add((file, $"{kind} {number}"));
            }
        return from line in before
               where !now.Contains(line)
               group line.Line by line.File into lines
               select new ContentException(lines.Key, 0, (File.Exists(lines.Key) ? $"the line of {string.Join(", ", lines)}" : "this file")
                   + " is gone, and saved games know these numbers: take it back out of version control. What is called by no name any more is called gone");
    }

    /// <summary>Every changed line behind a - or a +.</summary>
    static IEnumerable<string> Changes(string maps)
    {
        if (!Directory.Exists(maps)) return [];
        var git = new ProcessStartInfo("git", ["diff", "HEAD", "--relative", "--unified=0", "--no-color", "--no-ext-diff", "--no-renames", "--src-prefix=a/", "--", $"*{MapNumbers.FileName}"])
        {
            WorkingDirectory = maps, RedirectStandardOutput = true, RedirectStandardError = true,
        };
        // A hook of version control would make it look at its own tree.
        foreach (string name in (string[])["GIT_DIR", "GIT_WORK_TREE", "GIT_INDEX_FILE", "GIT_PREFIX"]) git.Environment.Remove(name);
        try
        {
            using Process process = Process.Start(git)!;
            process.ErrorDataReceived += (_, _) => { };
            process.BeginErrorReadLine();
            string text = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            return process.ExitCode == 0 ? text.Split('\n') : [];
        }
        catch (Win32Exception) { return []; }       // it isn't installed
    }
}
