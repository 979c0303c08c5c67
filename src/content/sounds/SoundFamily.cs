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
        string table = Path.Combine(sources, "instruments.txt");
        var instruments = new Lazy<Dictionary<string, Instrument>>(() => Instrument.ReadAll(table));
        foreach (string file in Directory.EnumerateFiles(sources, "*.song").Order(StringComparer.Ordinal))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            yield return new("sound " + name, [file, table], () => [new(name + ".ogg", Build(file, instruments.Value))]);
        }
    }

    byte[] Build(string file, Dictionary<string, Instrument> instruments)
    {
        var score = new Score(SongReader.Read(file));
        ScoreChecks.Run(score, instruments);
        var (sound, limited) = Renderer.Render(waves, instruments, score);
        byte[] bytes = Ogg.Encode(sound);
        var heard = new Measures(Ogg.Decode(bytes, sound.Ring), score.Song.Effect);
        heard.Check(score.Song, sound.Length, limited);
        return bytes;
    }
}
