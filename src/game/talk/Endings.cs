// How a message begins and ends, or is left early; and what the screen shows meanwhile.
using Tollmire.App;

namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>Whoever starts a message does so first, and so does a new map: nothing is left of the last one.</summary>
    public void scr_msg_clr()
    {
        BeginPage();
        Hide();
        question.Back();
        jump = chosen = null;
        behindWords = null;
        goesDark = false;
        speaker = MessagePage.Nobody;
        scr_msg_wait = MessageWait.None;
        if (!IsSkipped) hasSkipped = false;
    }

    /// <summary>Takes the page off the screen; pictures stay until the text takes them away.</summary>
    void Hide() => Shown = null;

    /// <summary>
    /// What the player sees: the page, or for a moment the one that he has read. A scene that asks for a shop or opens its box goes on with another
    /// message, and between the two the window would flicker.
    /// </summary>
    public MessagePage? Seen => Shown ?? (input.Steps < staysUntil ? spare : null);
    int staysUntil;

    /// <summary>The message is over. While somebody whom it has sent out is still on his way, the event goes on.</summary>
    void End()
    {
        const int UntilNextBegins = 2;
        bool goesOn = app.scr_hensu[hensu_scene_asks] != 0 || app.scr_hensu[hensu_scene_goes_on] != 0;
        staysUntil = Shown != null && goesOn ? input.Steps + UntilNextBegins : 0;
        scr_msg_clr();
        hud.ClearPortraits();
        hud.fukidasi_ctrl(Hud.UntilMessageEnds);
        Purse = null;
        keepsWindow = showsAtOnce = false;
        sys.DoneWith(AppFrame.ScreenOpen);
        script.MessageEnds();
        hero.SaveAtRest();                    // what has come of it is worth to be kept as soon as the hero rests
        if (Busy && !IsSkipped) scr_msg_wait = MessageWait.Moves;
        else map.LeadView(false);
        script.TurnBack();
        input.Blank(3);
    }

    /// <summary>
    /// A skip ends where the player is asked something, or where a battle or another screen opens. Until that is over there is nothing more to skip.
    /// </summary>
    bool hasSkipped;

    /// <summary>
    /// Scenes that have a brief version can be skipped, except while a battle or another screen has them, or a question: a skip would only lead back to it.
    /// Nor in their first moment: on the field the same key opens the menu, and who has just wanted that would miss the scene.
    /// </summary>
    public bool MaySkip => !hasSkipped && !hud.FieldWasJustFree
        && app.scr_flg[flg_no_skipping] == 0 && app.scr_flg[flg_skipped] == 0 && app.scr_hensu[hensu_event_kind] is 4 or 22
        && app.scr_hensu[hensu_side_state] == 0 && scr_msg_wait is not (MessageWait.None or MessageWait.Choice) && !WillAsk;

    const int Skipped = 2;

    /// <summary>The scene's brief version goes on behind a dark screen: nothing there takes its time.</summary>
    public bool IsSkipped => app.scr_flg[flg_skipped] == Skipped;

    bool Skips() => MaySkip && input.Pressed(_KEY_DIR_SOFT1);

    /// <summary>Its scene was skipped, and stays as it is until the screen is black: or one would see where the hero stands meanwhile.</summary>
    bool goesDark;

    void Skip()
    {
        snd.Play(sound_id_decide);
        app.scr_flg[flg_skipped] = Skipped;
        hasSkipped = true;
        scr_msg_idx = -1;
        scr_msg_clr();
        (scr_msg_wait, goesDark) = (MessageWait.Moves, true);
        draw.Darken();
        hud.HurryNotices();
    }

    /// <summary>What the message has on the screen now. It steps aside for what was said before; only a picture stays behind that.</summary>
    public HudLayer Layers => hud.rireki_disp_flg ? hud.ShowsPicture ? HudLayer.Portraits : HudLayer.None :
        (Seen != null || keepsWindow ? HudLayer.MessageWindow : HudLayer.None)
        | (Seen != null || question.IsOpen ? HudLayer.Message : HudLayer.None)
        | (ShowsPortraits || hud.ShowsPicture ? HudLayer.Portraits : HudLayer.None);

    /// <summary>The empty window stays between the pages.</summary>
    bool keepsWindow;

    /// <summary>The portraits stay until the next page, also while nothing is said.</summary>
    bool keepsPortraits;

    public bool ShowsPortraits => Shown != null || keepsPortraits;
}
