using System.ComponentModel;
using System.Diagnostics;

namespace Tollmire.Content;

/// <summary>What version control says about the sources. Where there is none nothing is known.</summary>
static class LastCommit
{
    /// <summary>The lines that it answers in a folder; none when it fails.</summary>
    public static string[] Ask(string folder, params string[] question)
    {
        if (!Directory.Exists(folder)) return [];
        var git = new ProcessStartInfo("git", question)
        {
            WorkingDirectory = folder, RedirectStandardOutput = true, RedirectStandardError = true, StandardOutputEncoding = System.Text.Encoding.UTF8,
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
