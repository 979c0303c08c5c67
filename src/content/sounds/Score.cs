/*
 * Unrolls a song's form into one flat list of timed notes, with chords and dynamics on the same
 * scale of ticks. The constructor walks the form once and reads a section's chords before its
 * parts, because Add asks ChordAt for the chord under a note. The method Each turns a voice's bars
 * into absolute times, and Add turns one cell into notes, a hold or a rest. The notes that a hold
 * can lengthen are kept by part and carry over from one section to the next.
 */
namespace Tollmire.Content.Sounds;

/// <summary>One note as it stands on paper. Pitch -1 has none; times are ticks from the beginning.</summary>
sealed class Note
{
    /// <summary>
    /// Section is an index into the form, not into the written sections, so a section played twice
    /// gives two values. Length still grows after the note is made, while holds follow it.
    /// </summary>
    public required int Part, Start, Length, Pitch, Line, Section;
    public required Chord? Chord;
    public required double Volume;
    public required bool Lead;

    /// <summary>How many notes are struck together, and which of them this is, from below.</summary>
    public int Together = 1, Order;
    public int Accent;
    public bool Short, Grace;

    public int End => Start + Length;
}

/// <summary>The sections of a song in the order of its form, every word turned into notes.</summary>
sealed class Score
{
    public readonly Song Song;
    public readonly List<Note> Notes = [];

    /// <summary>Levels in dB by time, in ticks.</summary>
    public readonly List<(int Time, double Level)> Dynamics = [];

    /// <summary>Where each section of the form begins, and at last where the piece ends.</summary>
    public readonly List<int> Sections = [];

    /// <summary>
    /// The constructor starts Sections with 0 and appends the end of every section, so the last
    /// entry is the end of the piece.
    /// </summary>
    public int Length => Sections[^1];

    /// <summary>
    /// Stays sorted by time, as sections and their cells are read in order; ChordAt relies on it.
    /// </summary>
    readonly List<(int Time, Chord Chord)> chords = [];

    static readonly Dictionary<string, double> levels = new()
        { ["pp"] = -9, ["p"] = -6, ["mp"] = -3, ["mf"] = 0, ["f"] = 2.5, ["ff"] = 4.5 };

    public Score(Song song)
    {
        Song = song;
        Sections.Add(0);
        var open = new List<Note>[song.Parts.Count];
        for (int i = 0; i < open.Length; i++) open[i] = [];

        for (int s = 0; s < song.Form.Count; s++)
        {
            Section section = song.Sections[song.Form[s]];
            int start = Sections[^1];
            if (section.Chords != null)
                Each(section, section.Chords, start, (cell, time, line, bar) =>
                {
                    if (cell.Text == "-") return;
                    chords.Add((time, Chord.Read(cell.Text) ?? throw Error(line, section, bar, $"'{cell.Text}' is no chord")));
                });
            if (section.Dynamics != null)
                Each(section, section.Dynamics, start, (cell, time, line, bar) =>
                {
                    if (cell.Text == "-") return;
                    if (!levels.TryGetValue(cell.Text, out double level)) throw Error(line, section, bar, $"'{cell.Text}' is no level");
                    Dynamics.Add((time, level));
                });
            for (int p = 0; p < song.Parts.Count; p++)
            {
                int part = p, place = s;
                // A part that the section leaves out is silent there. Clearing its open notes
                // keeps a later "-" from lengthening them after the gap.
                if (!section.Voices.TryGetValue(song.Parts[p].Name, out Voice? voice)) open[p].Clear();
                else Each(section, voice, start, (cell, time, line, bar) => Add(cell, time, line, bar, section, voice, part, place, open[part]));
            }
            Sections.Add(start + section.Bars * Song.BarTicks);
        }
    }

    ContentException Error(int line, Section section, int bar, string reason) => new(Song.File, line, $"section {section.Name}, bar {bar}: {reason}");

    static void Each(Section section, Voice voice, int start, Action<Cell, int, int, int> use)
    {
        for (int b = 0; b < section.Bars; b++)
        {
            // A shorter voice starts over: 2 bars in a section of 4 are taken as 0, 1, 0, 1.
            Bar bar = voice.Bars[b % voice.Bars.Count];
            foreach (Cell cell in bar.Cells) use(cell, start + b * Song.BarTicks + cell.Start, bar.Line, b + 1);
        }
    }

    public Chord? ChordAt(int time)
    {
        // Searches back from the latest chord, so a chord holds until the next one, even into
        // sections that write none.
        int i = chords.Count - 1;
        while (i >= 0 && chords[i].Time > time) i--;
        return i < 0 ? null : chords[i].Chord;
    }

    void Add(Cell cell, int time, int line, int bar, Section section, Voice voice, int part, int place, List<Note> open)
    {
        if (cell.Text == "-")
        {
            // The same objects stand in Notes, so they grow there too. After a rest nothing is
            // open, and the hold only prolongs the silence.
            foreach (Note held in open) held.Length += cell.Length;
            return;
        }
        if (cell.Text == ".")
        {
            open.Clear();
            return;
        }

        // Splits "c4!!'" into the pitch c4 and the marks !!', which give accent 2 and a short
        // note.
        string text = cell.Text.TrimEnd('!', '?', '\'', '^');
        string marks = cell.Text[text.Length..];
        Chord? chord = ChordAt(time);
        var struck = new List<Note>();
        foreach (int pitch in Pitches(text, chord, voice, reason => Error(line, section, bar, reason)))
        {
            struck.Add(new()
            {
                Part = part, Start = time, Length = cell.Length, Pitch = pitch, Line = line, Section = place, Chord = chord,
                Volume = voice.Volume, Lead = voice.Lead,
                Accent = marks.Count(m => m == '!') - marks.Count(m => m == '?'), Short = marks.Contains('\''), Grace = marks.Contains('^'),
            });
        }
        // Pitches come sorted from low to high, so Order 0 is the lowest note.
        for (int i = 0; i < struck.Count; i++) (struck[i].Together, struck[i].Order) = (struck.Count, i);
        open.Clear();
        open.AddRange(struck);
        Notes.AddRange(struck);
    }

    static IEnumerable<int> Pitches(string text, Chord? chord, Voice voice, Func<string, Exception> error)
    {
        if (text == "x") return [-1];
        if (text.Length > 0 && text.All(char.IsAsciiDigit))
        {
            if (text.Contains('0')) throw error($"'{text}': chord tones are counted from 1");
            if (chord == null) throw error("chord tones need chords");
            if (voice.From is not { } from) throw error($"chord tones need a from= for {voice.Name}");
            // Every digit is one tone: with a C major chord and from=c4, "13" gives 60 and 67, the
            // first and third of 60, 64, 67.
            return text.Select(digit => chord.Tone(digit - '0', from)).Order();
        }
        return text.Split('+').Select(name => Pitch.Read(name) ?? throw error($"'{name}' is no note")).Order().ToArray();
    }
}
