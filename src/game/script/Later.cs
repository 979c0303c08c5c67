// What scripts ask for and a later stage brings: the message window, script-made people and their scripted walks.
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
}
