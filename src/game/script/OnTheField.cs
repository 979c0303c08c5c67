namespace Tollmire.Script;

// Events and messages on the field come with the field.
public sealed partial class EventScripts
{
    /// <summary>One step of events, menus and the player on the field.</summary>
    public void run_scr() { }

    /// <summary>Forgets the messages of the game before.</summary>
    public void msg_rireki_init() { }

    /// <summary>Steps for which a message stays, and for which it can't be skipped.</summary>
    public int msg_show_flg, msg_skip_wait;

    public void CountMessageTime()
    {
        if (msg_show_flg >= 1) msg_show_flg--;
        else msg_skip_wait = 5;
    }
}
