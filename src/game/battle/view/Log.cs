// What the battle tells in two lines at the top, and how long it waits for them.
namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Frames for which the battle waits longer than a line is asked to stay.</summary>
    const int Afterwards = 5;

    /// <summary>Shows a line for some frames, or below 0 until the log is cleared, and lets the battle wait for it.</summary>
    public void btl_msg_log_set(string msg, int time)
    {
        (fight.btl_msg_log_tbl, fight.btl_msg_log_time) = (msg, Stay(time));
        fight.btl_skl_msg_flg = false;
        turn.moji_time = time + Afterwards;
    }

    /// <summary>The same on the second line. Battles that run by themselves have a single one.</summary>
    public void btl_msg_log_set2(string msg, int time)
    {
        if (fight.btl_auto_flg)
        {
            btl_msg_log_clear();
            btl_msg_log_set(msg, time);
            return;
        }
        (fight.btl_msg_log_tbl2, fight.btl_msg_log_time2) = (msg, Stay(time));
        turn.moji_time = time + Afterwards;
    }

    static short Stay(int time) => (short)(time > 0 ? time + Afterwards : time);

    public void btl_msg_log_clear()
    {
        fight.btl_msg_log_tbl = fight.btl_msg_log_tbl2 = "";
        fight.btl_msg_log_time = fight.btl_msg_log_time2 = 0;
        fight.btl_skl_msg_flg = false;
    }

    /// <summary>Once a frame: lets the lines and the battle's patience run out.</summary>
    public void btl_moji_disp()
    {
        const int AutomaticWait = 4;
        if (fight.btl_msg_log_time > 0 && --fight.btl_msg_log_time == 0) (fight.btl_msg_log_tbl, fight.btl_skl_msg_flg) = ("", false);
        if (fight.btl_msg_log_time2 > 0 && --fight.btl_msg_log_time2 == 0) fight.btl_msg_log_tbl2 = "";
        if (turn.moji_time == 0) return;
        if (--turn.moji_time <= 0) (turn.moji_time, turn.btl_moji_flg) = (0, MessageState.None);
        if (fight.btl_auto_flg && !fight.kaiwa_flg) turn.moji_time = Math.Min(turn.moji_time, AutomaticWait);
    }
}
