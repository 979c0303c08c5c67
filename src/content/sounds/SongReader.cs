/*
 * Parses the text of a song line by line and then checks it as a whole. Line strips comments and
 * sends a line with a "|" to Bars, any other to Header. Header fills the song and opens sections,
 * Bars appends to a voice of the open section, and Cut divides a bar's time among its words.
 * Finish must come last, since it needs all sections to set their bar counts and check the form.
 * Error builds its messages from the running line number and the open section, and the first fault
 * ends the reading.
 */
using System.Globalization;

namespace Tollmire.Content.Sounds;

/// <summary>Reads a song and refuses what breaks the notation, with file, line, section and bar.</summary>
sealed class SongReader
{
    readonly Song song;
    Section? section;
    int number, formLine;

    SongReader(string file) => song = new() { File = file };

    public static Song Read(string file) => Read(file, [.. TextFile.Lines(file)]);

    public static Song Read(string file, IReadOnlyList<string> lines)
    {
        var reader = new SongReader(file);
        foreach (string line in lines) reader.Line(line);
        reader.Finish();
        return reader.song;
    }

    ContentException Error(string reason, int bar = 0) => new(song.File, number,
        (section == null ? "" : $"section {section.Name}, ") + (bar > 0 ? $"bar {bar}: " : "") + reason);

    void Line(string line)
    {
        // Counted before anything can return, so blank lines and comments keep the number in step
        // with the file.
        number++;
        int comment = line.IndexOf("//", StringComparison.Ordinal);
        if (comment >= 0) line = line[..comment];
        string[] words = TextFile.Words(line);
        if (words.Length == 0) return;
        if (line.Contains('|')) Bars(line);
        else Header(words, line.Trim());
    }

    void Header(string[] words, string line)
    {
        string value = line[words[0].Length..].Trim();
        if (words[0] == "section")
        {
            if (words.Length != 2) throw Error("a section has one name");
            section = new() { Name = words[1] };
            if (!song.Sections.TryAdd(words[1], section)) throw Error("this section is written twice");
            return;
        }
        // From the first section on no other header line is taken, so all parts are known before
        // Find looks for them.
        if (section != null) throw Error($"'{words[0]}' is neither a section nor a line with bars");
        switch (words[0])
        {
            case "title": song.Title = value; break;
            case "kind" when value is "music" or "jingle" or "effect": song.Kind = value; break;
            case "key":
                int at = 0;
                if (words.Length != 3 || !Key.Modes.TryGetValue(words[2], out int[]? steps)
                    || Pitch.Letter(words[1], ref at) is not { } tonic || at != words[1].Length)
                    throw Error($"'{value}' is no key");
                // The tonic is not folded into 0 to 11: cb gives -1, which Key.Has evens out
                // through Pitch.Class.
                song.Key = new(tonic, steps);
                break;
            case "metre":
                song.Metre = value switch
                {
                    "4/4" => (4, 4), "3/4" => (3, 4), "6/8" => (6, 8), "5/4" => (5, 4),
                    _ => throw Error($"no metre {value}: 4/4, 3/4, 6/8 and 5/4 are known"),
                };
                break;
            case "tempo": song.Tempo = Number(value, 10, 1000); break;
            case "room": song.Room = Number(value, 0.01, 20); break;
            case "loudness": song.Loudness = Number(value, -60, -3); break;
            case "length": song.Length = Number(value, 0.01, 30); break;
            case "part": Part(words); break;
            // Keeps its line number for Finish, as the names can only be checked when all sections
            // are known. A second form line replaces the first.
            case "form": (song.Form, formLine) = ([.. words[1..]], number); break;
            default: throw Error($"'{line}' is not understood");
        }
    }

    void Part(string[] words)
    {
        if (words.Length < 3) throw Error("a part has a name and an instrument");
        double level = 0, pan = 0, room = -60;
        bool bass = false;
        foreach (string word in words[3..])
        {
            string[] pair = word.Split('=');
            switch (pair)
            {
                // Only a word with exactly one "=" fits these patterns; level=3=4 has three pieces
                // and is refused.
                case ["level", var v]: level = Decibels(v); break;
                case ["pan", var v]: pan = Number(v, -100, 100); break;
                case ["room", var v]: room = Decibels(v); break;
                case ["role", "bass"]: bass = true; break;
                default: throw Error($"'{word}' is not understood");
            }
        }
        if (song.Parts.Exists(p => p.Name == words[1])) throw Error($"there are two parts named {words[1]}");
        song.Parts.Add(new(words[1], words[2], level, pan, room, bass, number));
    }

    void Bars(string line)
    {
        if (section == null) throw Error("bars stand in a section");
        string[] pieces = line.Split('|');
        string[] head = TextFile.Words(pieces[0]);
        if (head.Length == 0) throw Error("the line names no part");
        // A closed line ends in a blank piece: "tune | a | b |" splits into the head, two bars and
        // that blank, which the loop below leaves out.
        if (pieces[^1].Trim().Length > 0) throw Error("the last bar is not closed");
        if (pieces.Length == 2) throw Error("the line has no bars");

        Voice voice = Find(head[0]);
        // These options belong to the voice, not to the line: vol= on a second line also changes
        // the bars of the first.
        foreach (string word in head[1..])
        {
            switch (word.Split('='))
            {
                case ["lead"]: voice.Lead = true; break;
                case ["counter"]: break; // tells the reader what this line is for
                case ["from", var v]: voice.From = Pitch.Read(v) ?? throw Error($"'{v}' is no pitch"); break;
                case ["vol", var v]: voice.Volume = Decibels(v); break;
                default: throw Error($"'{word}' is not understood");
            }
        }

        foreach (string piece in pieces[1..^1])
        {
            int bar = voice.Bars.Count + 1;
            if (piece.Trim() == "%")
            {
                if (bar == 1) throw Error("there is no bar before it to repeat", bar);
                // The repeat is the same Bar object, so a fault that Score finds in it is reported
                // at the line where the bar was written out.
                voice.Bars.Add(voice.Bars[^1]);
                continue;
            }
            var words = new Queue<string>(TextFile.Words(piece.Replace("[", " [ ").Replace("]", " ] ")));
            var cells = new List<Cell>();
            int count = Cut(words, 0, Song.BarTicks, cells, bar);
            // Only the outermost count must suit the metre; cells in brackets need only divide
            // their stretch evenly.
            if (!song.Cells.Contains(count))
                throw Error($"{count} cells, but {song.Metre.Beats}/{song.Metre.Unit} takes {string.Join(", ", song.Cells[..^1])} or {song.Cells[^1]}", bar);
            voice.Bars.Add(new(number, cells));
        }
    }

    /// <summary>A second line with the same name goes on where the first ended.</summary>
    Voice Find(string name)
    {
        if (name == "chords") return section!.Chords ??= new() { Name = name };
        if (name == "dyn") return section!.Dynamics ??= new() { Name = name };
        if (!song.Parts.Exists(p => p.Name == name)) throw Error($"there is no part named {name}");
        if (!section!.Voices.TryGetValue(name, out Voice? voice)) section.Voices[name] = voice = new() { Name = name };
        return voice;
    }

    /// <summary>Cuts a stretch of time into equal cells; brackets cut one of them further. Gives the number of cells.</summary>
    int Cut(Queue<string> words, int start, int length, List<Cell> cells, int bar)
    {
        var row = new List<List<string>>();
        while (words.Count > 0 && words.Peek() != "]")
        {
            var group = new List<string> { words.Dequeue() };
            if (group[0] == "[")
            {
                for (int depth = 1; depth > 0;)
                {
                    if (words.Count == 0) throw Error("a bracket is not closed", bar);
                    group.Add(words.Dequeue());
                    // Depth returns to 0 only at the bracket that closes the first one, so inner
                    // pairs stay in the group for the next call of Cut.
                    depth += group[^1] switch { "[" => 1, "]" => -1, _ => 0 };
                }
            }
            row.Add(group);
        }
        // The loop above stops early only at a "]" without a partner, as matched ones went into a
        // group.
        if (words.Count > 0) throw Error("a bracket was not opened", bar);
        if (row.Count == 0) throw Error("the bar is empty", bar);
        if (length % row.Count != 0) throw Error($"a cell cannot be cut into {row.Count}", bar);
        int each = length / row.Count;
        for (int i = 0; i < row.Count; i++)
        {
            // With "c4 [d4 e4] f4 g4" a cell is 10080 ticks long; the bracket becomes d4 at 10080
            // and e4 at 15120, each 5040 long, and the count given back stays 4.
            if (row[i][0] == "[") Cut(new(row[i][1..^1]), start + i * each, each, cells, bar);
            else cells.Add(new(row[i][0], start + i * each, each));
        }
        return row.Count;
    }

    void Finish()
    {
        const int Longest = 600;
        // Error names the current section and line, so both are set by hand before the checks that
        // follow.
        section = null;
        number = formLine;
        if (song.Parts.Count == 0) throw Error("the song has no parts");
        if (song.Form.Count == 0) throw Error("the song has no form");
        foreach (string name in song.Form)
            if (!song.Sections.ContainsKey(name)) throw Error($"the form names section {name}, which is not written");

        foreach (Section each in song.Sections.Values)
        {
            section = each;
            IEnumerable<Voice> voices = each.Voices.Values.Append(each.Chords!).Append(each.Dynamics!).Where(v => v != null);
            // The longest voice gives the section its length; with no voice at all the result is
            // 0.
            each.Bars = voices.Select(v => v.Bars.Count).DefaultIfEmpty().Max();
            if (each.Bars == 0) throw Error("the section is empty");
            foreach (Voice voice in voices)
            {
                // A voice has at least one bar here: Bars makes it only for a line that has bars,
                // and a fault would have ended the reading.
                number = voice.Bars[0].Line;
                // Score repeats shorter voices to fill the section, so 2 bars fit a section of 4
                // and 3 do not.
                if (each.Bars % voice.Bars.Count != 0)
                    throw Error($"{voice.Name} has {voice.Bars.Count} bars, which do not fill the section's {each.Bars}");
            }
        }
        (section, number) = (null, formLine);
        // A 4/4 bar at tempo 120 takes 2 seconds, so 300 bars just pass.
        if (song.Form.Sum(name => song.Sections[name].Bars) * song.BarSeconds > Longest) throw Error($"the song lasts longer than {Longest} seconds");
    }

    /// <summary>
    /// Both bounds are allowed. NaN parses as a number but fails the comparison, so it is refused
    /// like a value out of range.
    /// </summary>
    double Number(string text, double least, double most) => !double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value)
        ? throw Error($"'{text}' is no number") : value >= least && value <= most ? value
        : throw Error(string.Create(CultureInfo.InvariantCulture, $"{text} is not between {least} and {most}"));

    double Decibels(string text) => Number(text, -60, 24);
}
