// What was said before: the last lines of all messages, which the player can read again while a message runs.
using Tollmire.Draw;
using Tollmire.Input;
using Tollmire.Menu;

namespace Tollmire;

public sealed partial class Hud
{
    readonly History history;

    /// <summary>Keeps what was read, and who said it.</summary>
    public void msg_rireki_set(MessagePage page) =>
        history.Keep(page.Speaker, bup[speakingSeat].Number, page.Lines.Select(line => line.Text));

    public void msg_rireki_init() => history.Forget();

    /// <summary>One step of the open history, or of the key that opens it. True while it has the player's attention.</summary>
    public bool StepHistory() => history.Step();

    /// <summary>The player reads what was said before.</summary>
    public bool rireki_disp_flg => history.IsOpen;

    public void CloseHistory() => history.Close();

    void rireki_draw() => history.Draw();
}

sealed class History(gameSystem game) : Subsystem(game), ICells
{
    const int Most = 50, Rows = 13, Pitch = 32;

    /// <summary>A name, something that was said, or what the story tells.</summary>
    enum Kind { Name, Speech, Tale }

    readonly record struct Line(string Text, Kind Kind);

    readonly List<Line> lines = new(Most + 1);
    readonly ScrollList list = new(game, Rows, Pitch, cursor: false, byRows: true);

    /// <summary>Who has spoken last, and with which portrait: strangers all have the same name.</summary>
    (int Speaker, int Portrait) last = (MessagePage.Nobody, 0);

    public bool IsOpen { get; private set; }

    public void Close() => IsOpen = false;

    public void Forget()
    {
        lines.Clear();
        last = (MessagePage.Nobody, 0);
    }

    /// <summary>A name stands there only when somebody else speaks than before.</summary>
    public void Keep(int speaker, int portrait, IEnumerable<string> words)
    {
        bool told = speaker == MessagePage.Nobody, another = speaker != last.Speaker || portrait != last.Portrait && portrait != 0 && last.Portrait != 0;
        if (!told && another) Add(new(party.get_chr_name(speaker), Kind.Name));
        last = (speaker, portrait);
        foreach (string text in words)
            if (!string.IsNullOrWhiteSpace(text)) Add(new(text, told ? Kind.Tale : Kind.Speech));
    }

    void Add(Line line)
    {
        if (lines.Count == Most) lines.RemoveAt(0);
        lines.Add(line);
    }

    public bool Step()
    {
        bool asked = input.Pressed(_KEY_DIR_SOFT2) || input.Pressed(Control.Heal);
        if (!IsOpen)
        {
            if (!asked || !CanOpen) return false;
            list.Reset(lines.Count, lines.Count - 1);
        }
        else if (!asked && !input.Pressed(_KEY_DIR_SOFT1))
        {
            list.Step();
            input.SoftKeys(Caption.Return);
            return true;
        }
        IsOpen = !IsOpen;
        snd.Play(IsOpen ? sound_id_decide : sound_id_cancel);
        if (IsOpen) input.SoftKeys(Caption.Return);
        else input.ClearSoftKeys();                     // the arrow back goes with its page
        return true;
    }

    /// <summary>While words are on the screen, and no shop waits for an answer.</summary>
    public bool CanOpen => app.scr_flg[flg_no_history] == 0 && lines.Count > 0 && talk.Seen != null && talk.Purse == null;

    public bool IsDim(int entry) => false;

    public void DrawCell(int entry, int x, int y, ButtonLook look)
    {
        const int Indent = 24;
        Line line = lines[entry];
        draw.Label(line.Text, line.Kind == Kind.Speech ? x + Indent : x, y + 4, line.Kind == Kind.Name ? TextColour.Yellow : TextColour.White);
    }

    public void Draw()
    {
        const long Dusk = 0xC0000000 | Palette.Night0;
        input.TakeButtonsAway();
        input.icase_joy_act_req(Setting.MapAction); // it has opened the history, and closes it
        draw.FillScreen(Dusk);
        list.Draw(this, 48, 32, 600, Pitch, barEnds: 392);      // above the arrow back
        hud.cock_waku_draw(0);
    }
}
