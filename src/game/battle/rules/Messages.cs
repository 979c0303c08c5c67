// What the rules tell. The battle waits exactly as long as each line stays.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    void Tell(string japanese, string english, int frames) => Tell(Say(japanese, english), frames);

    void Tell(string line, int frames)
    {
        (fight.btl_msg_log_tbl, fight.btl_msg_log_time, fight.btl_skl_msg_flg, fight.btl_talk_msg_flg) = (line, (short)frames, false, false);
        turn.moji_time = frames;
    }

    /// <summary>Tells it on the second line. Automatic battles have one line only.</summary>
    void TellBelow(string line, int frames)
    {
        if (fight.btl_auto_flg)
        {
            view.btl_msg_log_clear();
            Tell(line, frames);
            return;
        }
        (fight.btl_msg_log_tbl2, fight.btl_msg_log_time2) = (line, (short)frames);
        turn.moji_time = frames;
    }

    /// <summary>Tells that a piece of equipment does something.</summary>
    public void item_kouka_msg_set(int item_no, int mode)
    {
        string line = Say(data.item_nam_tbl[item_no]) + Say("の効果発動！", "!");
        if (mode == 1) TellBelow(line, 33);
        else Tell(line, 33);
    }
}
