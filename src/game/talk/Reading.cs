// How a page appears and is read: letter by letter, until the player completes it or reads on.
namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>
    /// Frames in which a press does not count: at the beginning of a page, which nobody can have read by then, and after its
    /// last letter has appeared by itself, because that press was to complete it.
    /// </summary>
    const int RestsAtBegin = 4, RestsAtEnd = 4;

    /// <summary>Frames between two ticks of somebody who speaks.</summary>
    const int TickEvery = 7;

    /// <summary>Frames in which a press still does not count, and that the page has been seen.</summary>
    int rests, read;

    /// <summary>The press that led to this page still lasts: letting go is none for this one.</summary>
    bool pressedBefore;

    /// <summary>The page ends in a question: its answers open by themselves.</summary>
    bool asks;

    /// <summary>Such a page is on the screen, and its answers have not opened yet.</summary>
    public bool WillAsk => asks && scr_msg_wait == MessageWait.Key;

    /// <summary>Shops say what they have to say at once.</summary>
    bool showsAtOnce;

    void BeginReading()
    {
        asks = QuestionFollows();
        rests = RestsAtBegin;
        read = pageTime = completeTime = 0;
        pressedBefore = (input.joy & _KEY_DIR_SELECT) != 0;
        Type();
    }

    /// <summary>One frame of the page on the screen. True: it was read.</summary>
    bool ReadsOn()
    {
        MessagePage page = Shown!;
        if (draw.efe_runs)
        {
            ServeTransition();
            Type();
            return false;
        }
        bool pressed = Pressed();
        CountPageTime();
        if (!page.IsComplete)
        {
            if (!pressed) Type();
            else
            {
                page.Typed = page.Length;
                NoteRead();
            }
            return false;
        }
        if (asks) return rests == 0 && (input.joy & _KEY_DIR_SELECT) == 0;    // a press that still lasts answers nothing
        if (mov_next_flg)
        {
            // The words only accompany a walk.
            if (Busy) return false;
            mov_next_flg = false;
            return true;
        }
        if (pressed) snd.se_stop(Sound.SoundDriver.CH_SE);
        return pressed || TurnsByItself();
    }

    /// <summary>
    /// The player wants to go on. Who holds the key reads on by and by, but not past the end: the last page takes a press of its own.
    /// </summary>
    bool Pressed()
    {
        bool held = (input.joy & _KEY_DIR_SELECT) != 0;
        bool pressed = input.Pressed(_KEY_DIR_SELECT) && !pressedBefore;
        if (!held) pressedBefore = false;
        if (rests > 0)
        {
            rests--;
            return false;
        }
        bool repeats = held && (input.joyCnt & ~input.joyNowTrg & _KEY_DIR_SELECT) != 0;
        return pressed || repeats && scr_msg_idx >= 0;
    }

    void Type()
    {
        MessagePage page = Shown!;
        const int AtOnce = 2, Quick = 10, Usual = 5;
        int speed = app.sys_save[Setting.MessageSpeed];
        if (page.IsComplete) return;
        page.Typed = speed == AtOnce || showsAtOnce ? page.Length : Math.Min(page.Typed + (speed == 1 ? Quick : Usual), page.Length);
        if (page.IsComplete)
        {
            rests = RestsAtEnd;
            NoteRead();
        }
        if (page.Speaker != MessagePage.Nobody && !page.IsComplete && read++ % TickEvery == 0) snd.voice_req(sound_id_message_tone);
    }

    /// <summary>The whole page has been seen: from now on it can be read again.</summary>
    void NoteRead() => hud.msg_rireki_set(Shown!);
}
