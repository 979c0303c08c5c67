// What others ask of messages and pages, codes and choices will bring.
namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>
    /// A frame of the running message, in place of the script's commands: puts the next page together, or waits.
    /// Until there are pages, a message is over in the frame after it began. Answers 1 while it has the frame.
    /// </summary>
    public int scr_msg_ctrl()
    {
        app.scr_msg_idx = -1;
        app.scr_msg_wait = MessageWait.None;
        return 1;
    }

    /// <summary>A key press that belonged to one page must not act on the next: keys rest during the script's step, and come back behind it.</summary>
    public void HoldKeys() { }
    public void ReleaseKeys() { }

    /// <summary>Clears the page and its choice; whoever starts a message does so first.</summary>
    public void scr_msg_clr() { }

    /// <summary>Ends the page that waited: the message goes on behind it, elsewhere, or is over.</summary>
    public void next_msg_set() { }

    /// <summary>Runs the codes of the page without drawing it. Most act once.</summary>
    public void scr_msg_code_set() { }

    /// <summary>Puts the names that players gave into a text.</summary>
    public string get_pname_chg(string name) => name;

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
