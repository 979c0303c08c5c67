using Tollmire.App;
using Tollmire.Data;

namespace Tollmire.Menu;

/// <summary>What a <see cref="Question"/> asks: lines of text, and answers below each other. Without answers it only tells something.</summary>
public sealed record Prompt(Text[] Lines, Text[] Answers)
{
    /// <summary>One of the questions in prompts.txt.</summary>
    public Prompt(GameData tables, int number) : this(tables.menu_sel_str_tbl[number], tables.menu_sel_ans_str_tbl[number]) { }

    /// <summary>The same about something that has a name.</summary>
    public Prompt(GameData tables, int number, Text about) : this(tables, number) =>
        Lines = Array.ConvertAll(Lines, line => new Text(string.Format(line.Ja, about.Ja), string.Format(line.En, about.En)));

    public static readonly Text[] YesOrNo = [new("は　い", "Yes"), new("いいえ", "No")];

    /// <summary>The answer that is chosen at the start: the one that goes on, or the safe one where something could be lost.</summary>
    public int Cursor { get; init; }

    /// <summary>Answers that can't be given now.</summary>
    public Func<int, bool>? IsDim { get; init; }

    /// <summary>The characters whom the answers name: their heads stand beside them.</summary>
    public int[] Members { get; init; } = [];

    /// <summary>A line below the answers.</summary>
    public string Footer { get; init; } = "";

    /// <summary>The upper edge of the window, and the width of its buttons.</summary>
    public int Top { get; init; } = 70;
    public int ButtonWidth { get; init; } = 314;

    /// <summary>Its left edge and its width.</summary>
    public int Left { get; init; } = 14;
    public int Width { get; init; } = 696;

    /// <summary>Not 0: it stands on this line, counted from the lower edge of the 480 pixels, and leaves what lies below it bright.</summary>
    public int Bottom { get; init; }
}

/// <summary>
/// The question of the whole game: a window over the darkened screen, with answers for a finger and for keys. The answer that is given may blink for
/// some frames before it counts; nobody has to wait for that.
/// </summary>
public sealed class Question(gameSystem game, int blinks = 0) : Subsystem(game)
{
    /// <summary>It darkens the screen on which something must be answered first.</summary>
    public const int Veil = 0x7F000000;

    readonly Choice answers = new(game) { AlwaysShown = true };
    Prompt? prompt;

    /// <summary>Frames for which the answer still blinks.</summary>
    int blinking;

    /// <summary>The answer is given and does not count yet.</summary>
    public bool IsAnswered => blinking > 0;

    /// <summary>What is asked now, null when nothing is.</summary>
    public Prompt? Asked => prompt;
    public bool IsOpen => prompt != null;

    /// <summary>The answer under the cursor, or the one given last, counted from 0.</summary>
    public int Answer => answers.Chosen;

    public void Ask(Prompt what)
    {
        (prompt, blinking) = (what, 0);
        input.EndRepeat();
        answers.Reset(what.Answers.Length, what.Cursor);
    }

    /// <summary>One step of the open question. True: it was answered, and has closed.</summary>
    public bool Step()
    {
        if (prompt == null) return false;
        if (prompt.Cursor > 0) answers.IgnoreSecondClick();
        if (IsAnswered && input.Pressed(_KEY_DIR_0 | _KEY_DIR_SELECT))
        {
            blinking = 0;
            input.Take(_KEY_DIR_0 | _KEY_DIR_SELECT);         // it is none for what follows
        }
        else if (IsAnswered) blinking--;
        else
        {
            bool answered = prompt.Answers.Length == 0 ? input.Pressed(_KEY_DIR_0 | _KEY_DIR_SELECT) : answers.Step() && !IsDim(Answer);
            if (!answered) return false;
            snd.Play(sound_id_decide);
            blinking = prompt.Answers.Length == 0 ? 0 : blinks;
        }
        if (IsAnswered) return false;
        prompt = null;
        return true;
    }

    /// <summary>Closes the question without an answer; false when none was open.</summary>
    public bool Back()
    {
        bool open = IsOpen;
        prompt = null;
        return open;
    }

    bool IsDim(int answer) => prompt?.IsDim?.Invoke(answer) ?? false;

    public void Draw()
    {
        const int LineHeight = 28, ButtonHeight = 48, Pitch = 60, FooterHeight = 30, Next = 63;
        if (prompt == null) return;
        input.TakeButtonsAway(); // those of the screen below
        bool below = prompt.Bottom != 0;
        if (!below) draw.FillScreen(Veil);
        using var letters = draw.Letters(AppFrame.TextSize);
        int firstButton = prompt.Lines.Length > 0 ? Math.Max(72, 16 + LineHeight * prompt.Lines.Length) : 14, end = firstButton + Pitch * prompt.Answers.Length;
        int height = end + (below ? 2 : 10) + (prompt.Footer == "" ? 0 : FooterHeight), middle = prompt.Left + prompt.Width / 2;
        int top = below ? prompt.Bottom - height + sys.screen_ofy : prompt.Top;
        draw.window_draw(prompt.Left, top, prompt.Width, height, WindowStyle.Message, 0, 100);
        for (int i = 0; i < prompt.Lines.Length; i++) draw.Caption(prompt.Lines[i], middle, top + 12 + LineHeight * i);
        for (int i = 0; i < prompt.Answers.Length; i++)
            DrawAnswer(i, Say(prompt.Answers[i]), middle - prompt.ButtonWidth / 2, top + firstButton + Pitch * i, prompt.ButtonWidth, ButtonHeight);
        if (prompt.Answers.Length == 0 || IsAnswered) input.PlaceScreenButton(KEY_DIR_0);
        if (prompt.Answers.Length == 0) draw.NextMark(Next, 664, top + end - 24);
        if (prompt.Footer != "") draw.Caption(prompt.Footer, middle, top + end + 4);
    }

    /// <summary>Pixels that a head takes beside an answer.</summary>
    public const int HeadWidth = 48;

    void DrawAnswer(int answer, string text, int x, int y, int width, int height)
    {
        if (!IsAnswered) answers.Button(answer, text, x, y, width, height, IsDim(answer));
        else
        {
            draw.window_draw(x, y, width, height, WindowStyle.Framed | (answer == Answer ? WindowStyle.Blink : 0), 1, 100);
            draw.Caption(text, x + width / 2, y + (height - draw.font_size) / 2);
        }
        int member = answer < prompt!.Members.Length ? prompt.Members[answer] : MessagePage.Nobody;
        if (member != MessagePage.Nobody) menu.boxes.Picture(member, x + 8, y + 4);
    }
}
