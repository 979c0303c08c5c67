// Writes the name of a member, with a keyboard or with keys on the screen that have several letters each. Japanese names may
// have signs, too, which stand on pages.
using Tollmire.Menu;

namespace Tollmire.Shop;

public sealed class NameScreen(gameSystem game, int chr) : Screen<bool>(game)
{
    const int Columns = 5, Rows = 5, Left = 0, Right = 4, LettersInRow = 3, OnPage = Rows * LettersInRow;
    const int Capitals = 0, Hiragana = 3, Katakana = 4, Signs = 5, SignPages = 3;
    const int DeleteRow = 3, ConfirmRow = 3, Confirm = ConfirmRow * Columns + Right;
    const int TakeName = 14, KeepName = 15, First = 0;

    static readonly int[] columns = [44, 186, 312, 438, 564];

    readonly NameEditor name = new(game);
    readonly KanaTyping kana = new();
    readonly Question question = new(game);
    Choice keys = null!;

    /// <summary>The letters on the keys, the page of the signs, and what to come back to from them.</summary>
    int set, page, before;

    enum Asks { Nothing, ToTake, ToKeep }
    Asks asks;

    /// <summary>The name that is written stands where others have their caption.</summary>
    public override Text Title => default;

    public override void Open()
    {
        keys = new(game, Columns) { Has = Has };
        keys.Reset(Columns * Rows, 1);
        name.Load(party.get_chr_name(chr));
        set = game.japan ? Hiragana : Capitals;
    }

    /// <summary>The letters of a key between the two outer columns.</summary>
    short[]? LettersOf(int entry)
    {
        int column = entry % Columns, key = page * OnPage + entry / Columns * LettersInRow + column - 1;
        return column is Left or Right || key >= data.name_input_btn_tbl[set].Length ? null : data.name_input_btn_tbl[set][key];
    }

    bool Has(int entry)
    {
        int row = entry / Columns;
        return (entry % Columns) switch
        {
            Left => row == DeleteRow || set != Signs && row < DeleteRow,
            Right => row == ConfirmRow || row < ConfirmRow && (set == Signs ? row > 0 : game.japan),
            _ => LettersOf(entry) != null,
        };
    }

    public override void Step()
    {
        if (question.IsOpen)
        {
            if (input.Typed.Contains('\b')) question.Back(); // the key writes here, and would go back elsewhere
            else if (question.Step()) Answer(question.Answer == First);
        }
        else if (input.Typed != "") Type(input.Typed);
        else if (!name.Step())
        {
            int way = input.Wheel + input.PageKey;
            if (set == Signs && way != 0) Turn(way);
            else if (!LeaveLetters() && keys.Step() && Has(keys.Chosen)) Press(keys.Chosen);
        }
    }

    /// <summary>Letters of the keyboard. Then the cursor waits where Enter takes the name. Those that no name has are passed over without a sound.</summary>
    void Type(string typed)
    {
        if (set == Signs) CloseSigns();
        keys.Reset(Columns * Rows, Confirm);
        string shown = name.Written + Waiting;
        foreach (char letter in typed.SelectMany(PlainLetters.Of))
        {
            if (letter == '\b') Delete();
            else if (!Write(set is Hiragana or Katakana ? kana.Type(letter) : letter.ToString())) break;
        }
        if (question.IsOpen || name.Written + Waiting != shown) snd.Play(sound_id_decide);
    }

    /// <summary>The letter of a key and the consonants that may still change.</summary>
    string Waiting => name.Pending + kana.Begun;

    void Delete()
    {
        if (!kana.Delete()) name.Delete();
    }

    /// <summary>False: there is no room for them, and the player is told.</summary>
    bool Write(string letters)
    {
        if (letters == "") return true;
        if (set == Katakana) letters = string.Concat(letters.Select(letter => letter is >= 'ぁ' and <= 'ん' ? (char)(letter - 'ぁ' + 'ァ') : letter));
        if (name.Write(letters)) return true;
        SayFull();
        return false;
    }

    void SayFull() => Ask(Asks.Nothing, new([new("これ以上入力できません！", "No more letters can be used!")], []) { Top = 138 });

    /// <summary>Sideways out of the letters one always comes to a button, the nearest when there is none in the row.</summary>
    bool LeaveLetters()
    {
        int column = keys.Chosen % Columns, row = keys.Chosen / Columns;
        int to = (input.joyCnt & _KEY_DIR_LEFT) != 0 && column <= 1 ? (column + Right) % Columns
            : (input.joyCnt & _KEY_DIR_RIGHT) != 0 && column >= LettersInRow ? (column + 1) % Columns : -1;
        if (to is not (Left or Right) || Has(row * Columns + to)) return false;
        keys.MoveTo(Nearest(row, to) * Columns + to);
        return true;
    }

    int Nearest(int row, int column) => Enumerable.Range(0, Rows).Where(other => Has(other * Columns + column)).MinBy(other => Math.Abs(other - row));

    void Press(int entry)
    {
        int row = entry / Columns;
        if ((IsConfirm(entry) || LettersOf(entry) != null) && !Write(kana.Finish()) || IsConfirm(entry) && name.IsEmpty) return;
        snd.Play(sound_id_decide);
        if (LettersOf(entry) is { } letters)
        {
            if (!name.Press(letters)) SayFull();
        }
        else if (entry % Columns == Left)
        {
            if (row == DeleteRow) Delete();
            else set = row;
        }
        else if (set == Signs) PressBesideSigns(row);
        else if (row == ConfirmRow) Ask(Asks.ToTake, new(data, TakeName) { Top = 128 });
        else
        {
            before = set;
            set = row + Hiragana;
            if (set == Signs) keys.Reset(Columns * Rows, 1);
        }
    }

    void PressBesideSigns(int row)
    {
        if (row == ConfirmRow) CloseSigns();
        else Turn(row == 1 ? -1 : 1);
    }

    void Turn(int way) => page = (page + Math.Sign(way) + SignPages) % SignPages;

    void CloseSigns() => (set, page) = (before, 0);

    void Ask(Asks what, Prompt prompt)
    {
        asks = what;
        question.Ask(prompt);
    }

    void Answer(bool first)
    {
        if (!first || asks == Asks.Nothing) return;
        if (asks == Asks.ToTake)
        {
            party.name_data_set(name.Written + name.Pending, chr);
            party.name_str_set(chr);
            Result = true;
        }
        menu.kill_menu();
    }

    public override bool Back()
    {
        if (question.Back()) return false;
        if (set == Signs) CloseSigns();
        else Ask(Asks.ToKeep, new([data.menu_sel_str_tbl[KeepName][0], new(party.get_chr_name(chr))], data.menu_sel_ans_str_tbl[KeepName]) { Top = 128 });
        return false;
    }

    public override void Draw()
    {
        DrawName();
        for (int entry = 0; entry < Columns * Rows; entry++)
        {
            if (!Has(entry)) continue;
            int column = entry % Columns, row = entry / Columns, width = column is Left or Right ? 112 : 96;
            keys.Button(entry, CaptionOf(entry), columns[column], 102 + 70 * row, width, 48, dim: IsConfirm(entry) && name.IsEmpty);
        }
        using (draw.Letters(20))
        {
            draw.Caption(new Text("キーボードでも", "Names can"), 100, 384);
            draw.Caption(new Text("入力できます", "also be typed."), 100, 408);
        }
        question.Draw();
    }

    bool IsConfirm(int entry) => set != Signs && entry == Confirm;

    string CaptionOf(int entry)
    {
        int row = entry / Columns;
        return (entry % Columns) switch
        {
            Left => Say(row == DeleteRow ? data.name_input_str3_tbl[3] : data.name_input_str_tbl[row]),
            Right => Say(set == Signs ? data.name_input_str3_tbl[row - 1] : data.name_input_str2_tbl[row]),
            int column => data.name_input_btn_str_tbl[set][page * OnPage + row * LettersInRow + column - 1],
        };
    }

    /// <summary>Who it is, and the name as far as it is written. The cursor blinks on the letter that may still change.</summary>
    void DrawName()
    {
        const int NameX = 310, NameEnd = 514, NameY = 52, Height = 26;
        draw.__setColor(TextColour.White);
        draw.window_draw(194, 4, 332, 88, WindowStyle.Framed, 0, 100);
        draw.draw_ptn_sub2(menu.boxes.Of(chr).Picture, 224, 8, 400, 400);
        if (chr < data.type_name_tbl.Length) draw.Caption(data.type_name_tbl[chr], 398, 16);
        draw.Label(name.Written, NameX, NameY);
        int x = NameX + draw.str_getWidth(name.Written);
        input.TakeLetters(x, NameY, draw.font_size, Height);
        bool lit = sys.sysTim / 10 % 2 == 0;
        string waiting = Waiting + (question.IsOpen ? "" : input.Unconfirmed); // a question is about what will be taken
        // An input method takes whole sentences, and they are written at their end.
        while (waiting.Length > 1 && x + draw.str_getWidth(waiting) > NameEnd) waiting = waiting[1..];
        if (lit) draw.fillRectRGB(x, NameY - 1, Math.Max(draw.str_getWidth(waiting), 12), Height, 0xFFFFFFFF);
        draw.Label(waiting, x, NameY, lit ? 0 : TextColour.White);
    }
}
