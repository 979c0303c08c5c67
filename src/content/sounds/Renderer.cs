/*
 * Renders a score into one finished track. Render sizes the tracks, lets Part play the notes of
 * one part after another, pans each into the mix and the room, adds the echo and hands the sum to
 * Master. Part times and weighs the notes, has a Synth play them, then filters the track, shapes
 * its dynamics and brings it to its loudness. The working tracks are shared, so a part must be in
 * the mix before the next one clears them.
 */
namespace Tollmire.Content.Sounds;

/// <summary>Plays a score: every part on its own track, at its promised loudness, into one mix and one room.</summary>
sealed class Renderer
{
    const int Rate = Waves.Rate;

    /// <summary>What may ring on after the last note of a piece that does not loop.</summary>
    const double Tail = 4;

    readonly Waves waves;
    readonly Dictionary<string, Instrument> instruments;
    readonly Score score;
    readonly Song song;

    Renderer(Waves waves, Dictionary<string, Instrument> instruments, Score score)
    {
        this.waves = waves;
        this.instruments = instruments;
        this.score = score;
        song = score.Song;
    }

    /// <summary>The finished sound, and the most that the limiter took away in dB.</summary>
    public static (Track Sound, double Limited) Render(Waves waves, Dictionary<string, Instrument> instruments, Score score) =>
        new Renderer(waves, instruments, score).Render();

    double Seconds(double ticks) => ticks / Song.BarTicks * song.BarSeconds;

    (Track, double) Render()
    {
        double seconds = Seconds(score.Length);
        // A loop lasts exactly as long as its score, since its end must meet its start. Otherwise
        // the song's own length counts, or the score plus the tail: 10 s become 14.
        if (!song.Loops) seconds = song.Length ?? seconds + Tail;
        int length = (int)Math.Round(seconds * Rate);
        Track mix = new(length, song.Loops), room = new(length, song.Loops);
        // These two serve every part: a piece is long, and several are made at once.
        Track track = new(length, song.Loops), spare = new(length, song.Loops);

        for (int p = 0; p < song.Parts.Count; p++)
        {
            PartLine part = song.Parts[p];
            Note[] notes = [.. score.Notes.Where(n => n.Part == p)];
            if (notes.Length == 0) continue;
            track.Clear();
            Part(part, notes, track, spare);
            // The squares of both gains add up to 2 at any pan, so the power stays even: 0 gives 1
            // and 1, 100 gives 0 and about 1.41.
            double angle = (part.Pan / 100 + 1) * Math.PI / 4, root = Math.Sqrt(2);
            float left = (float)(root * Math.Cos(angle)), right = (float)(root * Math.Sin(angle)), echo = (float)Math.Pow(10, part.Room / 20);
            mix.Add(track, left, right);
            room.Add(track, left * echo, right * echo);
        }
        // The last part is already in the mix, so track is free to take the echo.
        Room.Echo(room, song.Room, track);
        mix.Add(track, 1, 1);

        // Cut before mastering, so that the loudness is measured on what remains.
        if (!song.Loops) mix = End(mix);
        double limited = Master.Finish(mix, song.Loudness, song.Effect);
        return (song.Loops ? mix.FromQuiet() : mix, limited);
    }

    void Part(PartLine part, Note[] notes, Track track, Track spare)
    {
        Instrument instrument = instruments[part.Instrument];
        var chance = new Chance(part.Name);
        var synth = new Synth(waves, instrument, chance, track);
        if (instrument.Tie) notes = Tie(notes);

        Note? before = null;
        double late = 0, luck = 0;
        for (int i = 0; i < notes.Length; i++)
        {
            Note note = notes[i];
            // Drawn at the first note of a chord and kept for the others, so that a chord shifts
            // as a whole and Strum alone spreads it.
            if (note.Order == 0)
            {
                late = song.Effect ? 0 : chance.Next() * instrument.Loose;
                luck = song.Effect ? 0 : chance.Next() * 0.4;
            }
            double start = Seconds(note.Start), held = Seconds(note.Length) * (note.Short ? 0.45 : 1);
            double level = note.Volume + luck + Beat(note.Start) + (note.Accent > 0 ? 3 : note.Accent < 0 ? -5 : 0);
            // The dynamics count for the tone colour but not for the level, because Follow applies
            // them to the whole track later; in both places they would work twice.
            double bright = level + Dynamic(note.Start);
            // Joined are two single notes where the first is not short and ends on the very tick
            // where the second starts.
            bool joined = instrument.Legato && before is { Together: 1, Short: false } && note.Together == 1 && before.End == note.Start;
            // From pitch 60 to 67 this is -0.84: the note starts a little on the side it comes
            // from.
            double from = joined ? 0.12 * (before!.Pitch - note.Pitch) : 0;
            start += late + note.Order * instrument.Strum;

            if (note.Grace)
            {
                const double Ornament = 0.055;
                int above = song.Key.StepAbove(note.Pitch);
                Play(above, start, Ornament, joined ? 0.12 * (before!.Pitch - above) : 0, joined);
                start += Ornament;
                // The ornament takes its time from the note, which still keeps at least as much:
                // 0.5 s become 0.445, but 0.08 become 0.055.
                held = Math.Max(held - Ornament, Ornament);
                (joined, from) = (instrument.Legato, 0.12 * (above - note.Pitch));
            }
            Play(note.Pitch, start, held, from, joined);
            before = note;

            void Play(int pitch, double at, double length, double from, bool joined)
            {
                // A tone begins a little before its time, so that it sounds in time.
                double early = 0.35 * synth.Attack(joined);
                // Without a loop there is nothing before zero for a tone to begin in.
                if (!song.Loops) early = Math.Min(early, at);
                // The length grows by what the start moves forward, so the end stays in place. A
                // negative pitch gets 440 Hz.
                synth.Play(new(at - early, length + early, pitch < 0 ? 440 : Pitch.Hertz(pitch), level, bright, from, joined));
            }
        }

        var filters = new List<Biquad> { Biquad.HighPass(instrument.Low) };
        if (instrument.High > 0) filters.Add(Biquad.LowPass(instrument.High));
        filters.AddRange(instrument.Body.Select(b => Biquad.Peak(b.Hertz, b.Level, b.Q)));
        track.Filter([.. filters]);
        if (instrument.Chorus > 0) track.Chorus(instrument.Chorus, spare);
        Follow(track);
        // Measured after filters, chorus and dynamics, because each of them changes the loudness.
        // With a level of -3 and -26 measured, the track rises by 3 dB to -23. Silence measures
        // minus infinity and is left alone; scaling it would give no numbers.
        double loudness = Loudness.Of(track, song.Effect);
        if (double.IsFinite(loudness)) track.Scale(Math.Pow(10, (-20 + part.Level - loudness) / 20));
    }

    /// <summary>Notes that two chords share are held, not struck again.</summary>
    static Note[] Tie(Note[] notes)
    {
        var kept = new List<Note>();
        foreach (Note note in notes)
        {
            // At least one of the two must belong to a chord, so a single note repeated is struck
            // again. So is a note with a positive accent.
            Note? held = kept.FindLast(n => n.Pitch == note.Pitch && n.End == note.Start && (n.Together > 1 || note.Together > 1));
            if (held == null || note.Accent > 0) kept.Add(note);
            else held.Length += note.Length;
        }
        return [.. kept];
    }

    /// <summary>The weight of a place in its bar, in dB.</summary>
    double Beat(int time)
    {
        double beat = time % Song.BarTicks * song.BeatsInBar / Song.BarTicks;
        if (beat == 0) return 1.2;
        // In 4 the third beat is the middle; 6 is counted in two halves. Other metres give 0,
        // which the line above has already dealt with.
        double middle = song.Metre.Beats switch { 4 => 2, 6 => 1, 5 => 3, _ => 0 };
        return beat == middle ? 0.6 : Math.Abs(beat - Math.Round(beat)) < 1e-6 ? 0 : -0.9;
    }

    /// <summary>The level glides from mark to mark, and from the last one back to the first.</summary>
    double Dynamic(double time)
    {
        List<(int Time, double Level)> marks = score.Dynamics;
        if (marks.Count == 0) return 0;
        // Marks must be in order of time. The result is -1 after the last and 0 before the first;
        // both mean the stretch from the last mark round to the first, which a piece without a
        // loop replaces by a steady level.
        int next = marks.FindIndex(m => m.Time > time);
        var (from, to) = (marks[next <= 0 ? ^1 : next - 1], marks[Math.Max(next, 0)]);
        if (!song.Loops && next <= 0) return next < 0 ? marks[^1].Level : marks[0].Level;
        double gap = to.Time - from.Time, gone = time - from.Time;
        // Across the loop point the differences are negative and get one length added. With length
        // 1000, 0 dB at 100 and -10 dB at 900, time 950 has gone 50 of 200 and gives -7.5 dB. A
        // single mark gets the whole length as its gap, which avoids a division by zero.
        if (gap <= 0) gap += score.Length;
        if (gone < 0) gone += score.Length;
        return from.Level + (to.Level - from.Level) * gone / gap;
    }

    void Follow(Track track)
    {
        if (score.Dynamics.Count == 0) return;
        const int Stretch = 512;
        double perSample = Song.BarTicks / (song.BarSeconds * Rate);
        for (int at = 0; at < track.Length; at += Stretch)
        {
            int end = Math.Min(at + Stretch, track.Length);
            double gain = Math.Pow(10, Dynamic(at * perSample) / 20);
            // The last stretch of a ring heads for the level at time 0, so the gain makes no step
            // at the loop point.
            double after = Math.Pow(10, Dynamic(end == track.Length && track.Ring ? 0 : end * perSample) / 20);
            for (int i = at; i < end; i++)
            {
                float now = (float)(gain + (after - gain) * (i - at) / (end - at));
                track.Left[i] *= now;
                track.Right[i] *= now;
            }
        }
    }

    /// <summary>A clip that does not loop fades in its second half and ends where nothing more is heard.</summary>
    Track End(Track mix)
    {
        // Only a clip with a length of its own fades; one with the added tail rings out by itself.
        if (song.Length != null)
        {
            int half = mix.Length / 2;
            for (int i = half; i < mix.Length; i++)
            {
                // Falls from 1 at the half through 0.5 at three quarters to nearly 0.
                float gain = (float)(0.5 + 0.5 * Math.Cos(Math.PI * (i - half) / (mix.Length - half)));
                mix.Left[i] *= gain;
                mix.Right[i] *= gain;
            }
        }
        // About 50 dB below the peak. In a silent mix this is 0 and nothing lies below it, so the
        // full length stays.
        float quiet = Math.Max(mix.Left.Max(Math.Abs), mix.Right.Max(Math.Abs)) * 0.003f;
        int end = mix.Length;
        while (end > 1 && Math.Abs(mix.Left[end - 1]) < quiet && Math.Abs(mix.Right[end - 1]) < quiet) end--;
        var cut = new Track(end, false);
        cut.Add(0, mix.Left.AsSpan(0, end), mix.Right.AsSpan(0, end));
        return cut;
    }
}
