// The codes between two % signs, as they are read: some stand for names and numbers, or colour the text; all others act.
namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>Reads a code. False: it belongs into a line for which there is no room any more.</summary>
    bool ReadCode()
    {
        int at = scr_msg_idx + 1;
        ReadOnlySpan<byte> text = script.TextUpTo('%', ref at);
        char letter = text.Length > 0 ? (char)text[0] : '\0';
        var code = new CodeReader(text[Math.Min(1, text.Length)..]);
        if (letter is 'n' or 'P' or 'b' or 'w' or 'W' or 'Q' or 'q')
        {
            if (!HasRoom) return false;
            words.Append(Inserted(letter, ref code));
        }
        else if (letter == 'C') Colour(code.Digits(1));
        else if (letter == 'B') Style(code.Digits(1));
        else if (letter == 'O' && code.Take('(')) Size(code.Number());
        else if (letter == 'G') page.Lines[Math.Min(line, MessagePage.MostLines - 1)].Centred = true;
        else if (letter == 'N') speaker = code.Digits(3) is var who && who < data.chr_name_tbl.Length ? who : MessagePage.Nobody;
        else Act(letter, ref code);
        scr_msg_idx = at;
        return true;
    }

    /// <summary>What a code stands for in the text.</summary>
    string Inserted(char letter, ref CodeReader code)
    {
        switch (letter)
        {
            case 'n':
                return NameInText(code.Digits(2), code.Take('A') ? 10 : code.Digits(1));
            case 'P':
                page.Lines[line].Member = code.Digits(2);
                return NameInText(page.Lines[line].Member, int.MaxValue);
            case 'b': return code_put_work_str[code.Digits(1)] ?? "";
            case 'w': return code_put_work_str[code.Digits(1) is >= 2 and var place ? place - 2 : 0] ?? "";
            case 'W': return code_put_work[code.Digits(1)].ToString();
        }
        code.Take('(');
        const int Variable = 1, Large = 2;              // the last one takes three places
        int kind = code.Digits(1), number = code.Number(), index = code.Number();
        if (kind == Large) return draw.get_str_large_num(number + sys.slong_get(app.scr_hensu, index), 1);
        number += kind == Variable ? script.Variable(index) : script.Flag(index);
        return letter == 'Q' ? draw.get_str_large_num(number, 1) : number.ToString();
    }

    /// <summary>7 is the colour of the item that was named last, with its picture before it.</summary>
    void Colour(int number)
    {
        const int OfItem = 7;
        EndRun();
        colour = (number == OfItem ? item_col_idx : number) % data.col_tbl.Length;
        icon = number == OfItem ? item_col_idx2 : NoIcon;
    }

    void Style(int number)
    {
        EndRun();
        highlighted = number is 2 or 5;
        lettering = number switch { 0 or 2 => Lettering.Plain, >= 3 and <= 6 => Lettering.Edged, _ => Lettering.Bold };
    }

    /// <summary>The size of letters until the end of the page; below 0 so much less, 999 the usual one.</summary>
    void Size(int number)
    {
        const int Usual = 999, Smallest = 8, Largest = 96;
        EndRun();
        size = number == Usual ? App.AppFrame.TextSize : Math.Clamp(number < 0 ? size + number : number, Smallest, Largest);
    }

    /// <summary>Codes that act do so once, in the order of the text. Most take their numbers in brackets.</summary>
    void Act(char letter, ref CodeReader code)
    {
        switch (letter)
        {
            case 'h' or 'l': ShowPortrait(ref code); return;
            case 'M': script.scr_snd_req(code.Digits(1), code.Digits(2)); return;
            case 'm': BeginWalk(ref code); return;
            case 'V': if (code.Digits(2) != 99) platform.vib_time_set(); return;
            case 'd': sys.GoTo(game_phase_title_setup); return;
            case 'E' when code.Peek != '(': BeginTransition(code.Digits(1), code.Digits(2), code.Digits(2), code.Digits(2), code.Digits(2)); return;
            case 'X': ShowViews(ref code); return;
            case 'I' or 'i' when code.Peek != '(':
                script.ChangeItem(code.Digits(2), letter == 'i' ? Party.PartyModel.Add : Party.PartyModel.Remove);
                return;
        }
        if (!code.Take('(')) return;
        switch (letter)
        {
            case 'A' or 'H': SetVariable(code.Number(), code.Number(), adds: letter == 'A'); break;
            case 'F' or 'f': SetFlag(code.Number(), code.Number(), adds: letter == 'f'); break;
            case 'U' or 'D': SetFlag(code.Number(), letter == 'U' ? 1 : 0, adds: false); break;
            case 'I' or 'i': ChangeItems(ref code, gives: letter == 'i'); break;
            case 'y': party.hen_gold_add(code.Number()); break;
            case 'K': AddCoins(code.Number()); break;
            case 'E': BeginTransition(code.Number(), code.Number(), code.Number(), code.Number(), code.Number()); break;
            case 'J' or 'R': RequestJump(letter == 'R' ? Search.WholeBlock : Search.Ahead, ref code); break;
            case 'j': ChooseJump(ref code); break;
            case 't': RequestTravel(ref code); break;
            case 'z': CallOthers(code.Number()); break;
            case 'c': RunCommands(ref code); break;
            case 'T': notice = ReadNotice(ref code); break;
            case 'o': usualColour = data.col_tbl.Length - 1; break;
            case 'p': (page.Left, page.Top) = (code.Number(), code.Number()); break;
        }
    }

    /// <summary>The seat, who takes it, and what face he makes. From seat 4 on he blushes; from 7 on the last digits alone say with which face.</summary>
    void ShowPortrait(ref CodeReader code)
    {
        const int Blushing = 4, BlushingToo = 7;
        int seat = code.Digits(1), number = code.Digits(2), eyes = code.Digits(2), mouth = code.Digits(2);
        if (seat >= BlushingToo) (seat, eyes, mouth) = (seat - BlushingToo + Blushing, eyes % 10, mouth % 10);
        hud.ShowPortrait(seat % Blushing, number, eyes, mouth, seat >= Blushing);
    }

    /// <summary>0 shows two characters beside each other, any other digit one alone; without numbers, the two heroes or the first of them.</summary>
    void ShowViews(ref CodeReader code)
    {
        bool two = code.Digits(1) == 0, named = code.Take('(');
        int first = named ? code.Number() : 0, second = two && named ? code.Number() : 1;
        if (IsSlot(first) && IsSlot(second)) map.ShowViews(hero.SlotOf(first), two ? hero.SlotOf(second) : null);
    }

    /// <summary>The words of this page go there, and nobody waits for them.</summary>
    Notice? notice;

    static Notice ReadNotice(ref CodeReader code)
    {
        int x = code.Number(), y = code.Number();
        code.Number(); // its place in a list: it takes the next one
        return new("", x, y, Math.Clamp(code.Number(), 0, Notice.Colours - 1), code.Number(), code.Number(), code.Number());
    }

    void SetVariable(int index, int value, bool adds)
    {
        script.scr_hensu_set(index, value + (adds ? script.Variable(index) : 0));
        chars.LookAgain();
    }

    void SetFlag(int index, int value, bool adds)
    {
        script.scr_flg_set(index, value + (adds ? script.Flag(index) : 0));
        chars.LookAgain();
    }

    /// <summary>An item by its kind and its place among those, and how many, one if nothing is said. Words may name it afterwards.</summary>
    void ChangeItems(ref CodeReader code, bool gives)
    {
        const int FirstColour = 10, AsWon = 9999;
        int kind = code.Number(), item = ItemOf(kind, code.Number()), count = code.Ended ? 1 : code.Number();
        if (count == AsWon && item == Shop.Shops.Ticket) count = app.scr_hensu[hensu_spent_low];
        NameItem(kind + FirstColour, party.get_item_icon(item));
        script.ChangeItem(item, gives ? Party.PartyModel.Add : Party.PartyModel.Remove, count);
    }

    /// <summary>An item by its kind and its place among those.</summary>
    int ItemOf(int kind, int place) => data.item_base_tbl[Math.Clamp(kind, 0, data.item_base_tbl.Length - 1)] + place;

    public void AddCoins(int count)
    {
        const int Most = 9999;
        app.scr_hensu[hensu_coins] = (short)Math.Clamp(app.scr_hensu[hensu_coins] + count, 0, Most);
        if (count < 0) party.Update_Counter(hensu_coins_spent, -count);
    }

    /// <summary>One at a time: another one that is asked for meanwhile does not take place.</summary>
    void BeginTransition(int kind, int time, int speed, int colour, int keyWait)
    {
        const int None = 99;
        if (kind == Draw.Transition.FadeToBlack && app.scr_flg[flg_screen_fill] == (int)ScreenFill.Black) time = 1;     // it is dark already
        if (!draw.efe_runs) draw.efe_set(kind, time, speed, colour == None ? 0 : colour, keyWait);
    }

    /// <summary>The others come out behind the hero, or go back to him.</summary>
    void CallOthers(int how)
    {
        const int FirstCompanion = 3;
        if (how is 0 or 2)
        {
            chars.fairy_init();
            foreach (short member in app.scr_hensu.AsSpan(Party.PartyModel.Roster, Party.PartyModel.RosterSize))
                if (member >= FirstCompanion) chars.LetFollow();
        }
        else if (app.scr_flg[flg_followers] != 0) chars.CallFollowers();
    }
}
