namespace Tollmire;

/// <summary>What a battle tells in two lines at the upper edge.</summary>
public sealed class BattleLog
{
    public string btl_msg_log_tbl { get; private set; } = "";
    public string btl_msg_log_tbl2 { get; private set; } = "";

    /// <summary>Frames for which each line stays: 0 hidden, below 0 until somebody clears them.</summary>
    public int btl_msg_log_time { get; private set; }
    public int btl_msg_log_time2 { get; private set; }

    /// <summary>The first line announces a magic skill, in gold.</summary>
    public bool btl_skl_msg_flg { get; set; }

    /// <summary>The first line is what a monster says: a round that begins leaves it there.</summary>
    public bool btl_talk_msg_flg { get; set; }

    public void Write(string line, int frames) =>
        (btl_msg_log_tbl, btl_msg_log_time, btl_skl_msg_flg, btl_talk_msg_flg) = (line, frames, false, false);

    public void WriteBelow(string line, int frames) => (btl_msg_log_tbl2, btl_msg_log_time2) = (line, frames);

    public void Clear()
    {
        Write("", 0);
        WriteBelow("", 0);
    }

    /// <summary>A frame is over.</summary>
    public void Step()
    {
        if (btl_msg_log_time > 0 && --btl_msg_log_time == 0) (btl_msg_log_tbl, btl_skl_msg_flg) = ("", false);
        if (btl_msg_log_time2 > 0 && --btl_msg_log_time2 == 0) btl_msg_log_tbl2 = "";
    }
}
