/*
 * Offers one job for each song file; when the job runs, Build reads, checks, renders and encodes
 * the song, then measures the result.
 */
using System.Runtime.CompilerServices;

[assembly: InternalsVisibleTo("Tollmire.Tests")]

namespace Tollmire.Content.Sounds;

/// <summary>Music, jingles and effects: songs are played by our own synthesiser into Ogg Vorbis files.</summary>
public sealed class SoundFamily : Family
{
    public override string Folder => "sounds";

    readonly Waves waves = new();

    public override IEnumerable<Job> Jobs(string sources)
    {
        string table = sources + "/instruments.txt";
        // Lazy runs its function once, when the first job asks for the instruments, and the other
        // jobs share that dictionary.
        var instruments = new Lazy<Dictionary<string, Instrument>>(() => Instrument.ReadAll(table));
        foreach (string file in Files(sources, "*.song"))
            yield return new(file, [file, table], () => [new(Path.GetFileNameWithoutExtension(file) + ".ogg", Build(file, instruments.Value))]);
    }

    byte[] Build(string file, Dictionary<string, Instrument> instruments)
    {
        var score = new Score(SongReader.Read(file));
        ScoreChecks.Run(score, instruments);
        var (sound, limited) = Renderer.Render(waves, instruments, score);
        byte[] bytes = Ogg.Encode(sound);
        // Measured on the decoded bytes, so that what the encoder did to the sound counts too.
        var heard = new Measures(Ogg.Decode(bytes, sound.Ring), score.Song.Effect);
        heard.Check(score.Song, sound.Length, limited);
        return bytes;
    }
}
