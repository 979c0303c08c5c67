using NVorbis;

namespace Tollmire.Host.Desktop;

/// <summary>A clip: its file, and for short ones its samples, so that they sound at once and as often as is wanted.</summary>
sealed class DesktopClip(string name, byte[] file, double seconds, DesktopSound sound) : IClip
{
    public const double ShortSeconds = 3;

    /// <summary>Decoded by whoever comes first: the work beside the game, or the game that wants to hear it.</summary>
    readonly Lazy<Samples?> samples = new(() => Samples.Of(file));

    public string Name => name;
    public double Seconds => seconds;
    public bool IsShort => seconds <= ShortSeconds;
    public bool Gone { get; private set; }

    public byte[] File => file;
    public Samples? Whole => samples.Value;

    public void Decode()
    {
        if (!Gone) _ = samples.Value;
    }

    public void Dispose()
    {
        Gone = true;
        sound.Silence(voice => voice.Clip == this);
    }
}

/// <summary>Decoded sound.</summary>
sealed record Samples(float[] Levels, int Channels, int Rate)
{
    /// <summary>Null when the file is damaged.</summary>
    public static Samples? Of(byte[] file)
    {
        if (Open(file) is not { } reader) return null;
        using (reader)
        {
            if (reader.TotalTime.TotalSeconds > DesktopClip.ShortSeconds + 1) return null; // its end has told another length
            float[] levels = GC.AllocateUninitializedArray<float>((int)reader.TotalSamples * reader.Channels);
            int count = 0;
            try
            {
                for (int read = -1; read != 0; count += read) read = reader.ReadSamples(levels, count, levels.Length - count);
            }
            catch (Exception e) when (IsDamage(e)) { /* What came before is heard. */ }
            levels.AsSpan(count).Clear();
            return new(levels, reader.Channels, reader.SampleRate);
        }
    }

    public static VorbisReader? Open(byte[] file)
    {
        try { return new VorbisReader(new MemoryStream(file)); }
        catch (Exception e) when (IsDamage(e)) { return null; }
    }

    /// <summary>Whether a file from elsewhere begins to sound, in a form that sound devices take.</summary>
    public static bool CanBegin(byte[] file)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(file));
            return reader is { Channels: <= 8, SampleRate: >= 8000 and <= 192000 }
                && reader.ReadSamples(new float[1024 * reader.Channels], 0, 1024 * reader.Channels) > 0;
        }
        catch (Exception) { return false; } // it may even ask for more memory than there is
    }

    /// <summary>The decoder trips over damaged files in many ways.</summary>
    public static bool IsDamage(Exception e) => e is not OutOfMemoryException;
}
