// Pages of text that lie over the running game and take all keys: the terms, and the question whether to forget that
// they were accepted. A small file beside the saved games remembers that they are to be shown again.
using Tollmire.App;

namespace Tollmire.Platform;

public sealed partial class PlatformServices
{
    enum Page { None, Terms, Accept, Forget }

    const string ConsentFile = "consent";
    const byte AskAgain = 1, Accepted = 0;

    /// <summary>Closes a page without an answer.</summary>
    public const long CloseKey = _KEY_DIR_1;

    Page page;
    bool askedThisTime;

    public bool PageIsOpen => page != Page.None;

    /// <summary>Cursor of the screen behind the page.</summary>
    int cursorBehind;

    void Open(Page next)
    {
        page = next;
        cursorBehind = app.selNum;
        input._selNum = -1;
    }

    /// <summary>Once in each run, after a player has withdrawn the consent: the terms, until they are accepted.</summary>
    public void AskForConsent()
    {
        if (askedThisTime) return;
        askedThisTime = true;
        Span<byte> answer = stackalloc byte[1];
        if (host.Saves.Read(ConsentFile, answer) == 1 && answer[0] == AskAgain) Open(Page.Accept);
    }

    /// <summary>Draws the open page and hears its answer, in place of the phase behind it.</summary>
    public void StepPage()
    {
        script.DrawBehind();
        draw.FillScreen(0xA0000000);
        draw.__setColor(TextColour.White);
        draw.window_draw(14, 20, 692, 370, WindowStyle.Message, 0, 100);
        Text[] lines = page == Page.Forget ? data.forget_str : data.terms_str;
        int top = page == Page.Forget ? 150 : 42;
        for (int i = 0; i < lines.Length; i++)
        {
            draw._setColor(i == 0 ? TextColour.Gold : TextColour.White);
            draw.drawStringCenter(Say(lines[i]), 360, top + 34 * i);
        }
        if (input._selNum == -1) input._selNum = app.selNum = page == Page.Forget ? 1 : 0;
        bool question = page != Page.Terms;
        if (question)
        {
            string yes = page == Page.Forget ? Say("は　い", "Yes") : Say("同意する", "Accept");
            input.draw_ptn_key_sub(yes, 140, 402, 200, 64, KEY_DIR_0, 0, input._selNum, 0);
        }
        string no = page == Page.Forget ? Say("いいえ", "No") : Say("とじる", "Close");
        input.draw_ptn_key_sub(no, question ? 380 : 260, 402, 200, 64, KEY_DIR_1, question ? 1 : 0, input._selNum, 0);

        if ((app.joyTrg & (_KEY_DIR_0 | CloseKey)) == 0) return;
        bool agreed = (app.joyTrg & _KEY_DIR_0) != 0;
        if (agreed) host.Saves.Write(ConsentFile, [page == Page.Forget ? AskAgain : Accepted]);
        snd.Play(agreed ? sound_id_decide : sound_id_cancel);
        page = Page.None;
        app.selNum = cursorBehind;
        input._selNum = -1;
        app.joy_wait = 2;
    }
}
