using System.Globalization;

namespace Tollmire.Content.Sounds;

/// <summary>Tells of built clips how long and loud they are, their peak and, of music, the step across the loop point.</summary>
static class ClipList
{
    /// <summary>All clips when none is named. Gives the program's exit code.</summary>
    public static int Run(string sources, string data, string[] names)
    {
        if (names.Length == 0)
            names = [.. Family.Files(sources, "*.song").Select(f => Path.GetFileNameWithoutExtension(f)!)];
        int missing = 0;
        string[] lines = new string[names.Length];
        Parallel.For(0, names.Length, i =>
        {
            string song = Path.Combine(sources, names[i] + ".song"), clip = Path.Combine(data, names[i] + ".ogg");
            if (File.Exists(song) && File.Exists(clip)) lines[i] = Line(names[i], SongReader.Read(song), File.ReadAllBytes(clip));
            else
            {
                lines[i] = $"{names[i],-12} not built";
                Interlocked.Increment(ref missing);
            }
        });
        Console.WriteLine($"{"clip",-12} {"seconds",7}  {"LUFS",5}  {"range",5}  {"peak",5}  {"seam",4}");
        foreach (string line in lines) Console.WriteLine(line);
        return missing == 0 ? 0 : 1;
    }

    static string Line(string name, Song song, byte[] file)
    {
        var heard = new Measures(Ogg.Decode(file, song.Loops), song.Effect);
        return string.Create(CultureInfo.InvariantCulture,
            $"{name,-12} {heard.Seconds,7:F2}  {heard.Loudness,5:F1}  "
                + $"{(song.Effect ? null : heard.Range),5:F1}  {heard.Peak,5:F1}  {heard.Seam,4:F2}  {song.Title}");
    }
}
