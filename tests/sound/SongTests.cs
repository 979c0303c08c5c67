/*
 * Takes songs from text through notes and sound to an Ogg file and back. Read parses a text and
 * runs ScoreChecks over it; the tests of faults change one thing in a valid song or instrument and
 * compare the message, while the test of the file renders, encodes and decodes a score and
 * measures the difference. The last test feeds Measures with sine tones instead of songs, so that
 * it knows exactly how the loop closes.
 */
using Tollmire.Content;
using Tollmire.Content.Sounds;

namespace Tollmire.Tests.Sounds;

/// <summary>Songs on paper, and what comes out of their files again.</summary>
public class SongTests
{
    const string Song = """
        key    G major
        metre  4/4
        tempo  240
        part   tune reed  level=0
        part   low  bass  level=-4 role=bass
        form   A
        section A
        chords | G | C |
        tune lead | g4 a4 b4 - | c5 - - e5 |
        low    | g2 | c3 |
        """;

    static readonly Dictionary<string, Instrument> instruments = Instrument.ReadAll(SourceTree.Sounds + "/instruments.txt");

    /// <summary>
    /// Throws for faults of the text as well as for those ScoreChecks finds in the notes; the
    /// latter can come gathered in an AggregateException.
    /// </summary>
    static Score Read(string text)
    {
        var score = new Score(SongReader.Read("a.song", text.Split('\n')));
        ScoreChecks.Run(score, instruments);
        return score;
    }

    [Theory]
    [InlineData("g4 a4 b4 -", "g4 a4 b4", "a.song(9): error: section A, bar 1: 3 cells, but 4/4 takes 1, 2, 4, 8, 16 or 32")]
    [InlineData("c5 - - e5", "c5 [- - e5", "a.song(9): error: section A, bar 2: a bracket is not closed")]
    [InlineData("c5 - - e5", "c5 - - h5", "a.song(9): error: section A, bar 2: 'h5' is no note")]
    [InlineData("c5 - - e5", "c5 - - e", "a.song(9): error: section A, bar 2: 'e' is no note")]
    [InlineData("c5 - - e5", "12", "a.song(9): error: section A, bar 2: chord tones need a from= for tune")]
    [InlineData("c5 - - e5 |", "c5 - - e5 | c5 |", "a.song(10): error: section A, low has 2 bars, which do not fill the section's 3")]
    [InlineData("c5 - - e5 |", "c5 - - e5", "a.song(9): error: section A, the last bar is not closed")]
    [InlineData("| G | C |", "| G | Cx |", "a.song(8): error: section A, bar 2: 'Cx' is no chord")]
    [InlineData("tune lead", "tuna lead", "a.song(9): error: section A, there is no part named tuna")]
    [InlineData("form   A", "form   A B", "a.song(6): error: the form names section B, which is not written")]
    [InlineData("4/4", "7/8", "a.song(2): error: no metre 7/8: 4/4, 3/4, 6/8 and 5/4 are known")]
    [InlineData("tune reed", "tune read", "a.song(4): error: there is no instrument read")]
    [InlineData("c5 - - e5", "c5 - - b5", "a.song(9): error: section A, bar 2, tune: b5 lies outside the range of reed")]
    [InlineData("c5 - - e5", "c#5 - - e5", "a.song(9): error: section A, bar 2, tune: c#5 belongs neither to the key nor to the chord, and leads nowhere")]
    [InlineData("g2 | c3", "g2 | d5", "a.song(10): error: section A, bar 2, low: d5 lies outside the range of bass")]
    public void A_song_that_breaks_the_rules_is_refused_with_place_and_reason(string good, string bad, string fault)
    {
        // The song must pass unchanged, and must contain the text to be replaced: otherwise
        // Replace would do nothing and the fault would come from elsewhere, or not at all.
        Read(Song);
        Assert.Contains(good, Song);
        Exception error = Record.Exception(() => Read(Song.Replace(good, bad)));
        // One change can cause several faults; the first of them is compared.
        Assert.Equal(fault, error is AggregateException all ? all.InnerExceptions[0].ToString() : error.ToString());
    }

    [Theory]
    [InlineData("saw env=5,100", "a number is missing")]
    [InlineData("saw gain=loud", "'loud' is no number")]
    [InlineData("squeak", "'squeak' is no kind of layer")]
    public void A_broken_instrument_is_refused_with_its_line(string layer, string reason)
    {
        using var folder = new TemporaryFolder();
        File.WriteAllText(folder["instruments.txt"], $"// one a line\nflute | sine\nreed |\n  {layer}\n");
        Exception fault = Assert.Throws<ContentException>(() => Instrument.ReadAll(folder["instruments.txt"]));
        Assert.EndsWith($"instruments.txt(3): error: {reason}", fault.ToString());
    }

    [Fact]
    public void Notes_do_not_rub_sound_below_the_bass_or_run_beside_it()
    {
        // Gives the first fault found in a song of three parts over the chords C and F. The cast
        // fails the test if the song passes or if its text can't be read, since the faults of
        // notes arrive as an AggregateException.
        string Fault(string tune, string other, string bass) => Assert.IsType<AggregateException>(Record.Exception(() => Read($"""
            key   C major
            part  tune  reed
            part  other strings
            part  low   bass role=bass
            form  A
            section A
            chords | C | F |
            tune lead | {tune} |
            other  | {other} |
            low    | {bass} |
            """))).InnerExceptions[0].Message;

        Assert.Contains("b3 of other and c4 of tune clash", Fault("c4 | f4", "b3 | g3", "c2 | f2"));
        Assert.Contains("c3 of other sounds below the bass", Fault("c5 | f4", "c3 | a3", "e3 | f3"));
        // Tune and bass climb c, d, e, f together, two octaves apart at each step, which makes the
        // parallels. The third part has one bar for the section's two, and that is no fault,
        // unlike two bars for three.
        Assert.Contains("in parallel twice", Fault("c4 d4 | e4 f4", "g4", "c2 d2 | e2 f2"));
    }

    [Theory]
    [InlineData("music")]
    [InlineData("jingle")]
    public void No_sample_gets_lost_on_the_way_through_the_file(string kind)
    {
        // A bar that is no multiple of any block of the encoder, with a tone that sounds on over the loop point.
        Score score = Read($"kind {kind}\n" + Song.Replace("240", "233").Replace("g4 a4 b4 -", "- a4 b4 -").Replace("c5 - - e5", "- - - e5"));
        // Ring goes from the rendered sound to the decoder, so that both treat the end of the
        // track alike.
        var (sound, _) = Renderer.Render(new Waves(), instruments, score);
        byte[] file = Ogg.Encode(sound);
        Track heard = Ogg.Decode(file, sound.Ring);

        Assert.Equal(sound.Length, heard.Length);
        Assert.Equal((double)sound.Length / Waves.Rate, Host.OggLength.Seconds(file)!.Value, 6);
        // Vorbis doesn't give back the exact samples, so the energy of the error is set against
        // that of the sound: 0.02 allows two hundredths. A shift of the samples would raise it far
        // above that. The left channel stands for both.
        double wrong = 0, all = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            wrong += Math.Pow(sound.Left[i] - heard.Left[i], 2);
            all += Math.Pow(sound.Left[i], 2);
        }
        Assert.InRange(wrong / all, 0, 0.02);
        if (kind == "music")
        {
            Assert.InRange(new Measures(heard, false).Seam!.Value, 0, 0.99);
            // It begins in the middle of a held tone, and yet without a tick.
            Assert.InRange(Math.Abs(heard.Left[0]), 0, 0.02);
        }
        // Rendering anew from fresh Waves must give the same bytes, so nothing in the renderer or
        // the encoder may depend on chance, time or an earlier run.
        Assert.Equal(file, Ogg.Encode(Renderer.Render(new Waves(), instruments, score).Sound));
    }

    [Fact]
    public void A_loop_that_clicks_or_lacks_samples_is_refused()
    {
        var song = new Song { File = "a.song" };
        // A sine of one second. With 300 turns its end meets its beginning; with 300.3 it stops at
        // 0.16 * sin(0.6 pi), about 0.15, and jumps back to 0.
        Track Hum(double turns)
        {
            var track = new Track(Waves.Rate, true);
            for (int i = 0; i < track.Length; i++) track.Left[i] = track.Right[i] = (float)(0.16 * Math.Sin(2 * Math.PI * turns * i / track.Length));
            return track;
        }
        // The song asks for the loudness that the hum has, so that the check of the whole hum
        // passes and the two after it fail for the loop and the length.
        song.Loudness = new Measures(Hum(300), false).Loudness;
        new Measures(Hum(300), false).Check(song, Waves.Rate, 0);
        Assert.Contains("the loop clicks", Assert.Throws<ContentException>(() => new Measures(Hum(300.3), false).Check(song, Waves.Rate, 0)).Message);
        Assert.Contains("frames instead of", Assert.Throws<ContentException>(() => new Measures(Hum(300), false).Check(song, Waves.Rate + 1024, 0)).Message);
    }
}
