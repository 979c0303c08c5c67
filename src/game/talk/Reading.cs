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

    /// <summary>Nothing but codes stands between this page and the answers.</summary>
    bool QuestionFollows()
    {
        for (int at = scr_msg_idx; at >= 0;)
        {
            if (script.TextAt(at) == '%')
            {
                at++;
                script.TextUpTo('%', ref at);
                continue;
            }
            if (script.TextAt(at) != '\\') return false;
            switch (script.TextAt(at + 1))
            {
                case 'M': return true;
                case 'C' or 'S': at += 3; break;           // what is said about the answers before they come
                case 'R': at += 2; break;
                case 'T': at += 5; break;
                default: return false;
            }
        }
        return false;
    }

    /// <summary>Between the beginning of a message and the first thing that one would see, the screen goes dark.</summary>
    public bool CoversScreenFirst(int at)
    {
        while (at >= 0)
        {
            if (script.TextAt(at) == '\\')
            {
                at += 2;                                                      // a page without words
                continue;
            }
            if (script.TextAt(at++) != '%') return false;
            ReadOnlySpan<byte> text = script.TextUpTo('%', ref at);
            var code = new CodeReader(text[Math.Min(1, text.Length)..]);
            char letter = text.Length > 0 ? (char)text[0] : '\0';
            int what = code.Take('(') ? code.Number() : 0;
            if ((letter, what) is ('E', Draw.Transition.FadeToBlack) or ('F', flg_screen_fill)) return true;
            if (letter is not ('F' or 'H' or 'M')) return false;              // flags, variables and music are not seen
        }
        return false;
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
