// He keeps his game as players do, and goes on from it another day.
using static Tollmire.SavedGame;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    const int SystemEntry = 8, Button = 250, Yes = 234;

    /// <summary>Chapters end in scenes at times, where nothing can be saved.</summary>
    bool MaySave => IsFree && app.scr_hensu[hensu_save_lock] == 0;

    void Save()
    {
        OpenMenu(SystemEntry);
        play.TapSystem("Save").Tap(360, Button).Frames(5).Tap(360, Yes).Frames(5).Tap(360, 240).Frames(5);
        CloseMenu();
    }

    /// <summary>Quits to the title, and goes on from what he saved last.</summary>
    void ComeBackLater()
    {
        var (map, here, level) = (MapNumber, Here, Level);
        Leave();
        LoadFromTitle();
        if ((map, here, level) != (MapNumber, Here, Level))
            throw new PlayException($"He saved at {here} on map {map} and comes back to {Here} on map {MapNumber}.");
        diary.WriteLine("   leaves, and comes back another day");
    }

    /// <summary>To the title.</summary>
    public void Leave()
    {
        OpenMenu(SystemEntry);
        play.TapSystem("Title").Tap(360, 166);
    }

    /// <summary>Keeps the game that follows the ending, and begins it.</summary>
    void LoadClearData()
    {
        const int Moment = 20;
        if (!HasSeenEnding) throw new PlayException("He has not come to the end.");
        play.Tap(360, 240).Frames(Moment).Tap(360, Button).Frames(5).Tap(360, Yes).Frames(5).Tap(360, 240).Frames(5);
        play.Press("escape").Frames(5).Tap(360, 166);
        LoadFromTitle();
    }

    void LoadFromTitle()
    {
        play.ToTitle().Tap(592, 324).Frames(20).Tap(360, Button).Frames(5).Tap(360, Yes).Until(() => play.Phase == game_phase_field);
        Settle();
        StayHere();
    }
}
