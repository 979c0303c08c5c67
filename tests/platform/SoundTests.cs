/*
 * Plays clips through SDL's disk driver and judges the samples that land in a temporary file. The
 * constructor sets the hints for driver, file and format, and each test passes its steps to Hear,
 * which sets the pace, opens the sound, runs the steps, closes it and returns the samples. While a
 * step runs, the growing length of that file serves as the clock. Samples are 16-bit with two
 * channels interleaved, so lengths in frames, samples and bytes differ by factors of 2.
 */
using System.Runtime.InteropServices;
using Tollmire.Host;
using Tollmire.Host.Desktop;
using Tollmire.Host.Headless;
using static SDL.SDL3;

namespace Tollmire.Tests.Platform;

/// <summary>What comes out of the sound device. Here it is a file that takes all that is heard, as fast as it is given.</summary>
public sealed class SoundTests : IDisposable
{
    const int Rate = 44100, Channels = 2;

    readonly TemporaryFolder folder = new();

    public SoundTests()
    {
        // SDL reads these hints when it opens a device, so they must stand before Hear creates the
        // sound.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, folder["heard"]);
        SDL_SetHint(SDL_HINT_AUDIO_FREQUENCY, $"{Rate}");
        SDL_SetHint(SDL_HINT_AUDIO_CHANNELS, $"{Channels}");
    }

    public void Dispose()
    {
        // Hints belong to the whole process and would otherwise reach later tests.
        SDL_ResetHints();
        folder.Dispose();
    }

    /// <summary>All that was heard, from the first sound on.</summary>
    short[] Hear(string timescale, Action<DesktopSound> plays)
    {
        // The factor stretches the driver's wait between two pieces: 0 writes without waiting, 1
        // keeps the pace of real playing, 40 makes it forty times slower.
        SDL_SetHint(SDL_HINT_AUDIO_DISK_TIMESCALE, timescale);
        // The sound is disposed before the file is read, so what closing it still writes is
        // included.
        using (var sound = new DesktopSound(new AssetFolder(AssetFolder.Find()), new HeadlessMachine("en"))) plays(sound);
        return [.. MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(folder["heard"])).ToArray().SkipWhile(level => level == 0)];
    }

    /// <summary>
    /// Fails the test after 20 seconds instead of waiting forever.
    /// </summary>
    static void Until(Func<bool> reached) => Assert.True(SpinWait.SpinUntil(reached, TimeSpan.FromSeconds(20)));

    [Theory]
    [InlineData("fx_sword")] // decoded as a whole
    [InlineData("jin_01")]   // and piece by piece
    public void A_clip_is_heard_from_its_beginning_to_its_end(string name)
    {
        double seconds = 0;
        short[] heard = Hear("0", sound =>
        {
            IClip clip = sound.Load(name)!;
            ISource source = sound.CreateSource();
            (source.Clip, source.Volume, seconds) = (clip, 0.5f, clip.Seconds);
            source.Play();
            Until(() => !source.Playing);
        });
        // The index counts samples of both channels, so dividing by Channels gives frames.
        int length = Array.FindLastIndex(heard, level => level != 0) / Channels;
        // The end may come up to a fifth early, since a clip can fade into silence, but never
        // later than the clip's own length.
        Assert.InRange(length / (double)Rate, seconds * 0.8, seconds);
        // At volume 0.5 no sample may pass half of the full range, 16383; the lower bound of 1638
        // shows that something was really heard.
        Assert.InRange(heard.Max(), short.MaxValue / 20, short.MaxValue / 2);
    }

    [Fact]
    public void A_loop_has_no_seam()
    {
        int length = 0;
        short[] heard = Hear("0", sound =>
        {
            IClip clip = sound.Load("fx_sword")!;
            ISource source = sound.CreateSource();
            (source.Clip, source.Loop, length) = (clip, true, Channels * (int)Math.Round(clip.Seconds * Rate));
            source.Play();
            // Bytes written so far hold no sound of the clip, so the wait below counts from here.
            long silence = new FileInfo(folder["heard"]).Length;        // heard while the clip was read
            // Length is in samples, so this is six rounds of the loop in bytes; the checks read
            // only the first four.
            Until(() => new FileInfo(folder["heard"]).Length > silence + 6 * sizeof(short) * length);
        });
        // Compares the second round with the first and then the fourth, sample by sample, so a gap
        // or a shift of a single frame would show.
        Assert.True(heard.AsSpan(0, length).SequenceEqual(heard.AsSpan(length, length)));
        Assert.True(heard.AsSpan(0, length).SequenceEqual(heard.AsSpan(3 * length, length)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_cut_off_ends_without_a_tick_also_when_the_game_is_closed(bool closed)
    {
        short[] heard = Hear("1", sound =>
        {
            ISource source = sound.CreateSource();
            source.Clip = sound.Load("jin_01");
            source.Play();
            Pass(0.5);
            // Returning lets Hear dispose the sound while the clip still plays, which is the
            // closed game.
            if (closed) return;
            source.Stop();
            Pass(0.2);
        });
        int end = Array.FindLastIndex(heard, level => level != 0);
        // The ten frames before the last sound must stay within 327 of 32767; a hard cut would
        // leave them at the level of the music.
        Assert.InRange(heard[(end - 20)..end].Max(Math.Abs), 0, short.MaxValue / 100);

        void Pass(double seconds)
        {
            // Half a second is 22050 frames of 2 channels of 2 bytes, thus 88200 bytes more than
            // now.
            long later = new FileInfo(folder["heard"]).Length + (long)(seconds * Rate) * Channels * sizeof(short);
            Until(() => new FileInfo(folder["heard"]).Length > later);
        }
    }

    /// <summary>Headphones are connected again, and nobody wants to hear at once what has happened meanwhile.</summary>
    [Fact]
    public void What_a_device_missed_while_it_stood_still_is_not_heard_later() => Assert.Empty(Hear("40", sound =>
    {
        ISource source = sound.CreateSource();
        source.Clip = sound.Load("fx_sword");
        long silence = new FileInfo(folder["heard"]).Length;
        Until(() => new FileInfo(folder["heard"]).Length > silence);    // the next piece is asked for two seconds later
        source.Play();
        // The source has to reach its end while the device still waits. Hear drops leading zeros,
        // so an empty result means that the whole file is silence.
        Until(() => !source.Playing);
    }));

    [Fact]
    public void Files_from_elsewhere_are_tried_before_they_are_played() => Hear("0", sound =>
    {
        byte[] file = new AssetFolder(AssetFolder.Find()).Read("jin_01.ogg")!;
        Assert.True(sound.CanPlay(file));
        file[100] ^= 1; // in what the decoder must know first
        Assert.False(sound.CanPlay(file));
        // Only three bytes, the mark that opens an MP3 tag, with no sound behind them.
        Assert.False(sound.CanPlay("ID3"u8.ToArray()));
    });

    /// <summary>A list that is thrown would otherwise sound like a saw.</summary>
    [Fact]
    public void The_ninth_of_a_clip_silences_the_first() => Hear("1", sound =>
    {
        IClip clip = sound.Load("fx_revive")!;
        ISource source = sound.CreateSource(), others = sound.CreateSource();
        source.Clip = clip;
        source.Play();
        // Seven more make eight with the first, and all must sound together. At real pace the
        // first is still playing when it is checked.
        for (int i = 2; i <= 8; i++) others.PlayOnce(clip);
        Assert.True(source.Playing);
        others.PlayOnce(clip);
        Assert.False(source.Playing);
    });
}
