// What a message waits for, page after page.
using Tollmire.App;

namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>Frames for which a page still stands after it was read: another one often follows so soon that its window would only flicker.</summary>
    const int Lingers = 4;

    /// <summary>A message that comes to no word and no wait goes on in the next frame after so many pages.</summary>
    const int MostPagesInFrame = 200;

    /// <summary>The page on the screen, null for none; and the one before it, on which the next but one is put together.</summary>
    public MessagePage? Shown { get; private set; }
    MessagePage spare = new();

    /// <summary>Frames for which walks or transitions have been waited for.</summary>
    int waited;

    /// <summary>A frame of the running message, in place of the script's commands.</summary>
    public void scr_msg_ctrl()
    {
        if (scr_msg_wait != MessageWait.Screen) input.SoftKeys(Caption.None, Caption.None);
        if (hud.StepHistory()) return;
        if (Skips()) Skip();
        else ServeWait();
        for (int pages = 0; scr_msg_wait == MessageWait.None && scr_msg_idx >= 0 && pages < MostPagesInFrame; pages++)
        {
            if (!ReadPage()) break;
            EndRun();
            chars.mes_chr_make_chk();
            if (scr_msg_wait == MessageWait.None) CompletePage();
        }
        // The whole screen is a button while there is nothing else to do.
        if (scr_msg_wait is MessageWait.Key or MessageWait.Moves) sys.BusyWith(AppFrame.MessageWaits);
    }

    void ServeWait()
    {
        switch (scr_msg_wait)
        {
            case MessageWait.Key:
                if (ReadsOn()) TurnPage();
                break;
            case MessageWait.Choice:
                StepAnswers();
                break;
            case MessageWait.Moves:
                WaitForMoves();
                break;
            case MessageWait.Screen:
                if (!shop.TakeEnd()) break;
                hasSkipped = false;
                TurnPage();
                break;
        }
    }

    /// <summary>Words wait for their reader, codes for what they have begun.</summary>
    void CompletePage()
    {
        if (notice is { } shown)
        {
            hud.AddNotice(shown with { Text = get_pname_chg(string.Join(' ', page.Lines.Select(line => line.Text)).Trim()) });
            notice = null;
            page.Clear();
        }
        if (page.HasWords && behindWords != null && flow.IsSilent(speaker)) EndWords();
        else if (page.HasWords)
        {
            page.Speaker = speaker;
            (Shown, page, spare) = (page, spare, page);
            scr_msg_wait = MessageWait.Key;
            BeginReading();
        }
        else if (Busy)
        {
            scr_msg_wait = MessageWait.Moves;
            waited = 0;
            HideWhatWasRead();
        }
        else TurnPage();
    }

    /// <summary>A transition that covers the screen takes the window away at once: with its words, its name and its portrait.</summary>
    void HideWhatWasRead()
    {
        if (waited > Lingers || draw.ChangesScreen) Hide();
    }

    void WaitForMoves()
    {
        ServeTransition();
        if (goesDark)
        {
            if (!draw.efe_runs) End();
            return;
        }
        waited++;
        HideWhatWasRead();
        bool looksOn = draw.efe_draw_key_wait != 0 && !input.Pressed(_KEY_DIR_SELECT);
        if ((Busy || looksOn) && mov_next_chk == 0) return;
        // The words that follow accompany those who still walk.
        (mov_next_flg, mov_next_chk) = (mov_next_chk != 0, 0);
        TurnPage();
    }

    /// <summary>The mark that says "go on": everything has been said, and nothing goes on by itself.</summary>
    public bool WaitsForReader => scr_msg_wait == MessageWait.Key && Shown!.IsComplete && !asks && !mov_next_flg && !draw.efe_runs;

    /// <summary>Something goes on that the message has begun. Whoever has an event behind his walk is not waited for.</summary>
    bool Busy => FighterMoves || draw.efe_runs || chars.fairy_end_flg || chars.WalksUnderWay > (chars.move_aft_eve != -1 ? 1 : 0);

    void ServeTransition()
    {
        if (draw.efe_runs) draw.disp_efe_ctrl();
        if (!draw.efe_runs) draw.EndTransition();
    }

    /// <summary>The page is over: the message goes on behind it, elsewhere, or not at all.</summary>
    void TurnPage()
    {
        bool wasRead = scr_msg_wait is MessageWait.Key or MessageWait.Choice;
        scr_msg_wait = MessageWait.None;
        keepsPortraits = false;
        BeginPage();
        if ((chosen ?? jump) is { } to) Follow(to);
        if (scr_msg_idx < 0 && behindWords != null) EndWords();
        else if (scr_msg_idx < 0)
        {
            End();
            if (wasRead) tap.RestAfterReading();
        }
        map.mes_worp_chk();
    }
}
