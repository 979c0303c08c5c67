using Tollmire.Menu;

namespace Tollmire.Shop;

/// <summary>How many of something: the amount between two arrows, and what it comes to.</summary>
sealed class AmountWindow(gameSystem game) : Subsystem(game)
{
    const int Agrees = 0, Fewer = KEY_DIR_2, More = KEY_DIR_3, Leap = 10;

    readonly Choice answers = new(game) { AlwaysShown = true };
    ITrade? trade;
    Offer offer;
    int most, heldFor;
    string thing = "", question = "";

    public bool IsOpen => trade != null;
    public int Packs { get; private set; }

    public void Ask(ITrade trade, in Offer offer, int most)
    {
        (this.trade, this.offer, this.most, Packs) = (trade, offer, most, 1);
        Text name = trade.Name;
        string pack = draw.get_str_large_num(offer.Pack, 1);
        thing = Say(data.item_nam_tbl[offer.Item]);
        question = most > 1 ? Say($"いくつ{name.Ja}しますか？", "How many?")
            : Say(offer.Pack > 1 ? $"{pack}個{name.Ja}しますか？" : $"１つ{name.Ja}しますか？", $"{name.En} {pack}?");
        answers.Reset(2);
    }

    /// <summary>What the player wants, and how many of it.</summary>
    public Text Order
    {
        get
        {
            Text item = data.item_nam_tbl[offer.Item];
            string count = draw.get_str_large_num(Packs * offer.Pack, 1);
            return new($"{item.Ja}　{count}個", $"{item.En} x{count}");
        }
    }

    /// <summary>False when it was not open.</summary>
    public bool Close()
    {
        bool open = IsOpen;
        trade = null;
        return open;
    }

    /// <summary>True: the player wants as many <see cref="Packs"/>. The page keys go by round tens.</summary>
    public bool Step()
    {
        if (Way() is not 0 and var way) Change(Packs + way);
        else if (input.PageKey != 0) Change(input.PageKey > 0 ? (Packs - 1) / Leap * Leap : (Packs / Leap + 1) * Leap);
        else Change(Packs - input.Wheel);
        if (!answers.Step()) return false;
        snd.Play(sound_id_decide);
        if (answers.Chosen != Agrees) Close();
        return IsOpen;
    }

    /// <summary>Keys and arrows take one at a time, again and again while they are held.</summary>
    int Way()
    {
        const int RepeatAfter = 8, RepeatEvery = 2;
        bool fewer = input.Held(Fewer), more = input.Held(More);
        heldFor = fewer || more ? heldFor + 1 : 0;
        if (heldFor == 1 || heldFor > RepeatAfter && heldFor % RepeatEvery == 0) return more ? 1 : -1;
        if ((input.joyCnt & _KEY_DIR_LEFT) != 0) return -1;
        return (input.joyCnt & _KEY_DIR_RIGHT) != 0 ? 1 : 0;
    }

    /// <summary>It stops at both ends: a press too many must not spend everything.</summary>
    void Change(int wanted)
    {
        int before = Packs;
        Packs = Math.Clamp(wanted, 1, most);
        if (Packs != before) snd.Play(sound_id_cursor);
    }

    public void Draw()
    {
        const int Back = 60, Next = 61;
        if (trade == null) return;
        input.TakeButtonsAway(); // those of the list
        draw.window_draw(14, 56, 696, 236, WindowStyle.Message, 0, 100);
        using (draw.Letters(20))
        {
            draw.Caption(thing, 360, 64, TextColour.Yellow);
            draw.Caption(question, 360, 88);
        }
        if (most > 1) draw.draw_kazu(Packs * offer.Pack, 1, 360, 114); // otherwise the question says it
        DrawTotal();
        // The shop asks once more, with its answers in the same places.
        answers.Button(Agrees, Say(trade.Name), 205, 172, 314, 48);
        answers.Button(1, Say("やめる", "Cancel"), 205, 232, 314, 48);
        if (most < 2) return;
        int sway = sys.sysTim / 4 % 4;
        draw.draw_ptn(Back, 240 - sway, 110);
        draw.draw_ptn(Next, 460 + sway, 110);
        input.PlaceButton(Fewer, 224, 90, 64, 64);
        input.PlaceButton(More, 440, 90, 64, 64);
    }

    /// <summary>What all of them cost.</summary>
    public void DrawTotal()
    {
        const int Top = 140;
        if (trade == null) return;
        draw.Label(new Text(trade.Money == Money.Coins ? "合計" : "合計金額", "Total:"), 240, draw.BesideNumber(Top + 4));
        draw.draw_kazu(Packs * offer.Price, 1, 444, Top + 4);
        shop.DrawMark(trade.Money, 464, Top + 2);
    }
}
