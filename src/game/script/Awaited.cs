// What scripts and their neighbours ask for and the message window, script-made people and their walks will bring.
// With the window, scr_init will also clear what pages and choices keep, and scr_go will hold keys back while letters appear.
namespace Tollmire.Script;

public sealed partial class EventScripts
{
    /// <summary>Until there is a message window, a message is over in the frame after it began.</summary>
    int scr_msg_ctrl()
    {
        app.scr_msg_idx = -1;
        app.scr_msg_wait = 0;
        return 1;
    }

    /// <summary>Clears the page of the message before; there is none yet.</summary>
    void scr_msg_clr() { }

    /// <summary>No portrait is shown with a message.</summary>
    public void bup_init() { }

    /// <summary>Puts the people of the last look at the character table on the map.</summary>
    public void char_make_ctrl() { }

    /// <summary>Scripted walks; true when they are done.</summary>
    bool chr_mov_ctrl(int sequence) => true;

    /// <summary>Puts the names that players gave into a text.</summary>
    public string get_pname_chg(string name) => name;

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
