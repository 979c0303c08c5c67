namespace Tollmire.Content.Sounds;

/// <summary>Faults that can be seen on paper. A song with one of them is not built; effects may rub on purpose.</summary>
sealed class ScoreChecks
{
    const int Octave = 12;

    readonly Score score;
    readonly Song song;
    readonly Instrument[] players;

    /// <summary>The notes of each part that have a pitch, in the order in which they are struck.</summary>
    readonly Note[][] lines;
    readonly int beat;
    readonly List<ContentException> faults = [];

    ScoreChecks(Score score, Dictionary<string, Instrument> instruments)
    {
        this.score = score;
        song = score.Song;
        beat = (int)(Song.BarTicks / song.BeatsInBar);
        players = [.. song.Parts.Select(part => instruments.GetValueOrDefault(part.Instrument)
            ?? throw new ContentException(song.File, part.Line, $"there is no instrument {part.Instrument}"))];
        lines = [.. song.Parts.Select((_, p) => score.Notes.Where(n => n.Part == p && n.Pitch >= 0).ToArray())];
    }

    public static void Run(Score score, Dictionary<string, Instrument> instruments)
    {
        var checks = new ScoreChecks(score, instruments);
        checks.Ranges();
        if (!score.Song.Effect)
        {
            checks.Strangers();
            checks.Pairs();
            checks.Parallels();
        }
        ContentException.ThrowAll(checks.faults);
    }

    void Ranges()
    {
        foreach (Note note in lines.SelectMany(line => line))
            if (note.Pitch < players[note.Part].Lowest || note.Pitch > players[note.Part].Highest)
                Fault(note, $"{Pitch.Name(note.Pitch)} lies outside the range of {players[note.Part].Name}");
    }

    /// <summary>Notes that belong neither to the key nor to the chord must be on their way.</summary>
    void Strangers()
    {
        foreach (Note note in lines.SelectMany(line => line))
            if (!song.Key.Has(note.Pitch) && note.Chord?.Has(note.Pitch) != true && !Passing(note))
                Fault(note, $"{Pitch.Name(note.Pitch)} belongs neither to the key nor to the chord, and leads nowhere");
    }

    /// <summary>Whether a note moves on by a semitone, lies between steps, or is there a little before its chord.</summary>
    bool Passing(Note note)
    {
        Note[] line = lines[note.Part];
        int at = Array.IndexOf(line, note);
        Note next = line[(at + 1) % line.Length];
        int after = Math.Abs(next.Pitch - note.Pitch), before = Math.Abs(line[(at + line.Length - 1) % line.Length].Pitch - note.Pitch);
        return after == 1 || after == 2 && before is 1 or 2 || after == 0 && next.Chord?.Has(next.Pitch) == true;
    }

    /// <summary>Nothing sounds below the bass, and no two notes rub against each other for long.</summary>
    void Pairs()
    {
        Note[] all = [.. lines.SelectMany(line => line).OrderBy(n => n.Start)];
        for (int i = 0; i < all.Length; i++)
            for (int j = i + 1; j < all.Length && all[j].Start < Sounds(all[i]); j++)
                if (all[i].Part != all[j].Part) Pair(all[i], all[j], Math.Min(Sounds(all[i]), Sounds(all[j])) - all[j].Start);
    }

    static int Sounds(Note note) => note.Start + (note.Short ? note.Length * 45 / 100 : note.Length);

    void Pair(Note first, Note second, int together)
    {
        var (low, high) = first.Pitch <= second.Pitch ? (first, second) : (second, first);
        if (song.Parts[high.Part].Bass && low.Pitch < high.Pitch && players[low.Part].Name is not ("timpani" or "bell"))
            Fault(second, $"{Pitch.Name(low.Pitch)} of {song.Parts[low.Part].Name} sounds below the bass");

        int apart = high.Pitch - low.Pitch;
        if (!(apart == 1 && together >= beat / 2 || apart == Octave + 1 && together >= beat)) return;
        if (second.Chord is { } chord && chord.Has(low.Pitch) && chord.Has(high.Pitch) || Passing(low) || Passing(high)) return;
        Fault(second, $"{Pitch.Name(low.Pitch)} of {song.Parts[low.Part].Name} and {Pitch.Name(high.Pitch)} of {song.Parts[high.Part].Name} clash");
    }

    /// <summary>Lead and bass may move in parallel fifths or octaves from one strong beat to the next, but not twice in a row.</summary>
    void Parallels()
    {
        int half = song.BeatsInBar % 2 == 0 ? Song.BarTicks / 2 : Song.BarTicks, row = 0;
        Note? lead = null, bass = null;
        for (int time = 0; time < score.Length; time += half)
        {
            Note? nextLead = At(time, n => n.Lead), nextBass = At(time, n => song.Parts[n.Part].Bass);
            if (lead == null || bass == null || nextLead == null || nextBass == null || lead.Pitch == nextLead.Pitch || bass.Pitch == nextBass.Pitch) row = 0;
            else
            {
                int now = (nextLead.Pitch - nextBass.Pitch) % Octave, before = (lead.Pitch - bass.Pitch) % Octave;
                bool alike = now == before && now is 0 or 7 && lead.Pitch < nextLead.Pitch == bass.Pitch < nextBass.Pitch;
                row = alike ? row + 1 : 0;
                if (row == 2) Fault(nextLead, "lead and bass move in parallel twice in a row");
            }
            (lead, bass) = (nextLead, nextBass);
        }
    }

    Note? At(int time, Predicate<Note> wanted) => score.Notes.Find(n => n.Pitch >= 0 && n.Start <= time && n.End > time && wanted(n));

    void Fault(Note note, string reason)
    {
        int bar = (note.Start - score.Sections[note.Section]) / Song.BarTicks + 1;
        faults.Add(new(song.File, note.Line, $"section {song.Form[note.Section]}, bar {bar}, {song.Parts[note.Part].Name}: {reason}"));
    }
}
