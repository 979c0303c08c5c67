// The play clock: time really played, in whole seconds told as milliseconds, without the pauses.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>999 hours, 59 minutes and 59 seconds.</summary>
    public const long LongestPlay = 3599999000;


    public long currentTimeMillis() => (long)host.Clock.Seconds * 1000;

    /// <summary>Time played up to the last save.</summary>
    public long get_game_time() =>
        sint_get2(app.scr_hensu, hensu_play_time, hensu_play_time + 1, hensu_play_time + 2, hensu_play_time + 3);

    /// <summary>On the title, where no game runs, it stands still.</summary>
    public long now_get_game_time() =>
        app.startGameTime == 0 ? get_game_time() : Math.Min(get_game_time() + currentTimeMillis() - app.startGameTime, LongestPlay);

    /// <summary>After a pause the clock's start moves on, and keys pressed before it no longer act.</summary>
    void SkipPause()
    {
        if (app.startGameTime == 0 || app.suspendTime == 0) return;
        app.startGameTime += Math.Max(currentTimeMillis() - app.suspendTime, 0);
        app.suspendTime = 0;
        input.key_buf_clear();
        ClearKeyWords();
    }

    void ClearKeyWords()
    {
        app.joy = app.joyTrg = app.joyOld = app.joy_wait = app.joy_mem = app.joyNowTrg = 0;
        app.joyCnt = 0;
    }

    public void StartPlayClock()
    {
        app.startGameTime = currentTimeMillis();
        app.suspendTime = 0;
    }
}
