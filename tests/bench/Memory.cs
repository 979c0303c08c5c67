using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>
/// What the game holds after the whole story, against what it held after the first hour of it. Both times a player goes on from
/// the same saved game, so that both stand at the same place with the same things.
/// </summary>
static class Memory
{
    const int Seed = 7, FirstHour = 22, Last = 99;

    /// <summary>The runtime itself keeps a little for all code that has run.</summary>
    const double Allowed = 1.04;

    public static IEnumerable<Figure> Measure()
    {
        using var saves = new TemporaryFolder();
        using var play = new Play(saves: saves.Path);
        Live(play, 1, FirstHour);
        var kept = Directory.GetFiles(saves.Path, "savedata*").ToDictionary(file => file, File.ReadAllBytes);
        var (memory, pictures, sounds) = Held(play);
        Live(play, FirstHour + 1, Last);
        foreach (var (file, bytes) in kept) File.WriteAllBytes(file, bytes);
        var (memoryAtEnd, picturesAtEnd, soundsAtEnd) = Held(play);

        yield return new("memory after the whole story", memoryAtEnd, "after its first hour", memory, "MB", memoryAtEnd <= memory * Allowed);
        yield return new("pictures held then", picturesAtEnd, "after the first hour", pictures, "MB", picturesAtEnd <= pictures);
        yield return new("sounds held then", soundsAtEnd, "after the first hour", sounds, "s", soundsAtEnd <= sounds);
    }

    /// <summary>From title to title. The player goes away with all that he remembers of the maps.</summary>
    static void Live(Play play, int first, int last)
    {
        var traveller = new Traveller(play, TextWriter.Null);
        if (first == 1) traveller.Begin(Seed);
        else traveller.GoOn(first, Seed);
        traveller.Follow(Chapter.All().Where(chapter => chapter.Number >= first && chapter.Number <= last));
        if (play.Phase != Tollmire.App.GamePhase.game_phase_title_menu) traveller.Leave();
    }

    static (double Memory, double Pictures, double Sounds) Held(Play play)
    {
        const double Mega = 1e6;
        const long BytesOfPixel = 4;
        var traveller = new Traveller(play, TextWriter.Null).GoOn(FirstHour + 1, Seed);
        play.host.Sound.Asked.Clear();
        play.host.Sound.Asked.TrimExcess();
        var held = (GC.GetTotalMemory(true) / Mega, play.host.Graphics.Held.Sum(picture => BytesOfPixel * picture.Width * picture.Height) / Mega,
            play.host.Sound.Held.Sum(clip => clip.Seconds));
        traveller.Leave();
        return held;
    }
}
