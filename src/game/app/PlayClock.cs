// The play clock: time really played, in whole seconds told as milliseconds, without the pauses.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>999 hours, 59 minutes and 59 seconds.</summary>
    public const long LongestPlay = 3599999000;

    /// <summary>Since the program began, in whole seconds.</summary>
    public long currentTimeMillis() => (long)host.Clock.Seconds * 1000;

    /// <summary>Time played up to the last save.</summary>
    public long get_game_time() => PlayTime(app.scr_hensu);

    long PlayTime(short[] hensu) => sint_get2(hensu, hensu_play_time, hensu_play_time + 1, hensu_play_time + 2, hensu_play_time + 3);

    /// <summary>On the title, where no game runs, it stands still.</summary>
    public long now_get_game_time() =>
        startGameTime == 0 ? get_game_time() : Math.Min(get_game_time() + currentTimeMillis() - startGameTime, LongestPlay);

    /// <summary>After a pause the clock's start moves on, and keys pressed before it no longer act.</summary>
    void SkipPause()
    {
        if (startGameTime == 0 || suspendTime == 0) return;
        startGameTime += Math.Max(currentTimeMillis() - suspendTime, 0);
        suspendTime = 0;
        input.ForgetKeys();
    }

    public void StartPlayClock()
    {
        startGameTime = currentTimeMillis();
        suspendTime = 0;
    }

    /// <summary>No game runs any more: the clock stands, and there is no equipment to guard.</summary>
    public void LeaveGame()
    {
        startGameTime = suspendTime = 0;
        keep_data_chk_start = false;
        now_loading_type = 0;
    }
}
