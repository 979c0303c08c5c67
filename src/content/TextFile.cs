using Tollmire.Data;

namespace Tollmire.Content;

/// <summary>Reads the sources that are texts, line by line.</summary>
static class TextFile
{
    /// <summary>
    /// Hands over every line but empty ones and remarks (#), with its number. Whoever reads it refuses it with a
    /// <see cref="FormatException"/>; all faults of a file are told together. A table of the game that can't be read is no fault of this file.
    /// </summary>
    public static void Read(string file, Action<string, int> line)
    {
        if (!File.Exists(file)) throw new ContentException(file, 0, "this file is missing");
        var faults = new List<ContentException>();
        int number = 0;
        foreach (string text in Lines(file))
        {
            number++;
            if (string.IsNullOrWhiteSpace(text) || text[0] == '#') continue;
            try { line(text, number); }
            catch (FormatException e) when (e is not TableException) { faults.Add(new(file, number, e.Message)); }
            catch (OverflowException) { faults.Add(new(file, number, "a number is too large")); }
            catch (IndexOutOfRangeException) { faults.Add(new(file, number, "the line ends too early")); }
        }
        ContentException.ThrowAll(faults);
    }

    /// <summary>A whole source. One that is no UTF-8 would lose letters without a word.</summary>
    public static string All(string file)
    {
        string text = File.ReadAllText(file);
        return text.AsSpan().IndexOfAny('\uFFFD', '\0') is >= 0 and var strange
            ? throw new ContentException(file, text.AsSpan(0, strange).Count('\n') + 1, "these are no letters: save the file as UTF-8") : text;
    }

    public static IEnumerable<string> Lines(string file)
    {
        using var text = new StringReader(All(file));
        while (text.ReadLine() is { } line) yield return line;
    }

    public static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The same without what stands behind a #.</summary>
    public static string[] WordsBeforeRemark(string text) => Words(text.Split('#')[0]);
}
