namespace Tollmire.Content.Sounds;

/// <summary>Faults that can be seen on paper. A song with one of them is not built.</summary>
static class ScoreChecks
{
    public static void Run(Score score, Dictionary<string, Instrument> instruments)
    {
        Song song = score.Song;
        foreach (PartLine part in song.Parts)
            if (!instruments.ContainsKey(part.Instrument)) throw new ContentException(song.File, part.Line, $"there is no instrument {part.Instrument}");
        foreach (Note note in score.Notes)
        {
            Instrument instrument = instruments[song.Parts[note.Part].Instrument];
            if (note.Pitch >= 0 && (note.Pitch < instrument.Lowest || note.Pitch > instrument.Highest))
                throw Error(score, note, $"{Pitch.Name(note.Pitch)} lies outside the range of {instrument.Name}");
        }
    }

    static ContentException Error(Score score, Note note, string reason)
    {
        int bar = (note.Start - score.Sections[note.Section]) / Song.BarTicks + 1;
        return new(score.Song.File, note.Line, $"section {score.Song.Form[note.Section]}, bar {bar}, {score.Song.Parts[note.Part].Name}: {reason}");
    }
}
