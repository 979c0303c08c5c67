using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>The player's language, the programs that open addresses, and standard error.</summary>
public sealed class DesktopMachine : IMachine
{
    readonly HashSet<string> reported = [];

    public string Language { get; } = FindLanguage();

    public bool Open(Uri address)
    {
        if (!address.IsAbsoluteUri || address.Scheme is not ("https" or "http" or "mailto")) return false;
        if (Opener is not { } program) return false;
        // The address is one argument of a program; no shell ever reads it.
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo(Plain(address)) { UseShellExecute = true }
            : new ProcessStartInfo(program) { ArgumentList = { Plain(address) } };
        try
        {
            using var opener = Process.Start(start);
            // An opener that finds no program for the address gives up at once.
            return opener == null || !opener.WaitForExit(1000) || opener.ExitCode == 0;
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or IOException) { return false; }
    }

    /// <summary>
    /// The program that opens addresses, with its whole path: by its mere name one would be taken that lies in the folder where the game was called.
    /// </summary>
    static string? Opener => OperatingSystem.IsWindows() ? ""
        : Find(OperatingSystem.IsMacOS() ? "open" : "xdg-open", Environment.GetEnvironmentVariable("PATH") ?? "");

    /// <summary>A program in one of the folders that PATH names in full.</summary>
    public static string? Find(string program, string path) =>
        path.Split(Path.PathSeparator).Where(Path.IsPathFullyQualified).Select(folder => Path.Combine(folder, program)).FirstOrDefault(File.Exists);

    /// <summary>The address without any sign by which a shell would run something, should an opener be a script that is careless.</summary>
    public static string Plain(Uri address) =>
        string.Concat(address.AbsoluteUri.Select(sign => "$`'\"();|<>\\*!".Contains(sign) ? Uri.HexEscape(sign) : sign.ToString()));

    public void Report(string key, string message)
    {
        if (reported.Add(key)) Tell(message);
    }

    /// <summary>A line on standard error. When nobody can take it, the game goes on without.</summary>
    public static void Tell(string message)
    {
        try { Console.Error.WriteLine(message); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    static unsafe string FindLanguage()
    {
        // The first that is set decides, as for every program.
        string? name = ((string[])["LC_ALL", "LC_MESSAGES", "LANG"]).Select(Environment.GetEnvironmentVariable)
            .FirstOrDefault(set => !string.IsNullOrEmpty(set));
        if (name == null)
        {
            using var preferred = SDL_GetPreferredLocales();
            if (preferred is { Count: > 0 }) name = Marshal.PtrToStringUTF8((nint)preferred[0].language);
        }
        return name is { Length: >= 2 } && char.IsAsciiLetter(name[0]) && (name.Length == 2 || !char.IsAsciiLetter(name[2]))
            ? name[..2].ToLowerInvariant() : "en";
    }
}
