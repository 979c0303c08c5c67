// Draws prizes, one or many, and reveals them one after the other. Whatever is drawn is saved at once.
using Tollmire.Menu;

namespace Tollmire.Shop;

/// <summary>Its answer is true when the player can carry no more and has to leave.</summary>
public sealed class LotteryGame(gameSystem game, bool byTicket, int slot, Text caption) : Screen<bool>(game)
{
    /// <summary>
    /// Places in menu_sel_ans_str_tbl, except Challenge, which is the place of the agreeing answer
    /// within OrNot. With a ticket OrNot also serves as the list of counts.
    /// </summary>
    const int PointsAnswers = 16, OrNot = 17, Challenge = 0;

    static readonly Text notSaved = new("セーブできませんでした。", "The game could not be saved.");

    readonly Choice counts = new(game) { AlwaysShown = true };
    readonly Question question = new(game);

    /// <summary>What was drawn last, and which of it is revealed next.</summary>
    Prize[] prizes = [];
    int next;
    /// <summary>
    /// reveals holds from Reveal until the effect has ended. saved turns false when a save fails
    /// and true again once the player has been told.
    /// </summary>
    bool reveals, saved = true;

    enum Asks { Nothing, ToPay, Result, ToGoOn, Full }
    /// <summary>
    /// What the open question is about; GoOn chooses by it. Nothing matches no case there, so a
    /// mere hindrance just closes.
    /// </summary>
    Asks asks;

    /// <summary>The captions of the counts, and what they cost.</summary>
    string[] captions = [];
    string prices = "";

    public override Text Title => caption;

    /// <summary>
    /// counts stands still while a question is open, so going on repeats the number of draws chosen
    /// before. A ticket gives one draw at a time.
    /// </summary>
    int Draws => !byTicket && counts.Chosen == 1 ? Shops.ManyDraws : 1;
    bool Cancels => counts.Chosen == counts.Count - 1;

    public override void Open()
    {
        string many = draw.get_str_large_num(Shops.ManyDraws, 1);
        captions = [.. data.menu_sel_ans_str_tbl[byTicket ? OrNot : PointsAnswers].Select(answer => Say(answer).Replace("%G", many))];
        counts.Reset(captions.Length);
        string one = draw.get_str_large_num(shop.PriceOf(1), 1), all = draw.get_str_large_num(shop.PriceOf(Shops.ManyDraws), 1);
        if (!byTicket) prices = Say($"１回：{one}消費　　{many}回：{all}消費", $"1 turn: {one} TLP    {many} turns: {all} TLP");
    }

    /// <summary>
    /// During a reveal no question is open, so Back would answer true although prizes already
    /// handed over are still to be shown.
    /// </summary>
    public override bool HearsBack => !reveals;

    public override bool Back()
    {
        if (!question.IsOpen) return true;
        // A result or the notice of being full can't be backed out of: it goes on as if answered,
        // so that the remaining prizes, a failed save and the end of the game still get their
        // turn. Other questions just close and leave the counts.
        if (asks is Asks.Result or Asks.Full) GoOn(agrees: false);
        else question.Back();
        return false;
    }

    public override void Step()
    {
        if (reveals) StepReveal();
        else if (question.IsOpen)
        {
            if (question.Step()) GoOn(question.Answer == Challenge);
        }
        else if (counts.Step())
        {
            snd.Play(sound_id_decide);
            if (Cancels) menu.kill_menu();
            else if (CanDraw()) Begin();
        }
    }

    bool CanDraw()
    {
        // An empty array means that nothing hinders. This is asked before the question of paying
        // and again when the player agrees, since a finished round has changed what he owns and
        // carries.
        Text[] hindrance = shop.WhyNoDraw(byTicket, Draws);
        if (hindrance.Length > 0) Ask(Asks.Nothing, new(hindrance, []));
        return hindrance.Length == 0;
    }

    /// <summary>Points are worth a question.</summary>
    void Begin()
    {
        string price = draw.get_str_large_num(shop.PriceOf(Draws), 1), times = draw.get_str_large_num(Draws, 1);
        if (byTicket) Play();
        else Ask(Asks.ToPay, new(
        [
            new($"{price}ＴＬＰを消費して{times}回挑戦しますか？", Draws == 1 ? $"Use {price} TLP and try your luck?" : $"Use {price} TLP and try your luck {times} times?"),
            new("（挑戦するを選択するとＴＬＰを消費します）", "(Selecting \"Challenge\" uses TLP.)"),
        ], data.menu_sel_ans_str_tbl[OrNot]));
    }

    void Ask(Asks what, Prompt prompt)
    {
        asks = what;
        question.Ask(prompt with { Top = 132 });
    }

    void Play()
    {
        // Prizes are handed over and paid for here, before the first effect; revealing them
        // changes nothing but the screen. Saving has to come after this, or the save would lack
        // them.
        prizes = shop.DrawPrizes(byTicket, Draws);
        next = 0;
        // The save counts as failed when both answers are false; one success is enough.
        saved = sys.SaveBoth(slot) != (false, false);
        Reveal();
    }

    void Reveal()
    {
        const int FirstEffect = 5106;
        view.draw_2d_req_init();
        // The rarity chooses the effect: rarity 2 plays 5108.
        view.draw_2d_req(FirstEffect + prizes[next].Rarity, sys.screen_ofx + 360, sys.screen_ofy + 240);
        reveals = true;
    }

    /// <summary>Whoever can't wait sees the result at once.</summary>
    void StepReveal()
    {
        if (input.Pressed(_KEY_DIR_4 | _KEY_DIR_SELECT | _KEY_DIR_SOFT1))
        {
            snd.Play(sound_id_decide);
            view.draw_2d_req_init();
        }
        // A skip sets the requests up anew before this check, so the result can follow in the same
        // step.
        if (view.req_efe_idx > 0) return;
        reveals = false;
        // Moves on before the result is shown, so GoOn can compare next with the length: after the
        // last of 11 prizes it is 11 and nothing is left to reveal.
        Prize prize = prizes[next++];
        // The names for tickets stand behind those for points: rarity 1 is row 5 with a ticket.
        // LotteryPrizes reaches the same rows by the length of the chances, so both offsets must
        // agree.
        Text rank = data.gatya_rare_str_tbl[prize.Rarity + (byTicket ? 4 : 0)];
        Ask(Asks.Result, new([new($"【{rank.Ja}】", $"【{rank.En}】"), .. prize.Things.Select(Won)], []));
    }

    Text Won((int Item, int Count) thing)
    {
        int animal = Shops.AnimalOf(thing.Item);
        string name = animal >= 0 ? party.get_chr_name(animal) : Say(data.item_nam_tbl[thing.Item]);
        if (thing.Count > 1) name += Say("　×", " x") + draw.get_str_large_num(thing.Count, 1);
        return animal >= 0 ? new($"{name}が仲間になりました！", $"{name} comes along!") : new($"{name}を手に入れました！", $"{name} received!");
    }

    /// <summary>What follows the question that was answered.</summary>
    void GoOn(bool agrees)
    {
        // Closes the old question first, because the cases below may open the next one. A refusal
        // to pay or to go on matches no case and leads back to the counts.
        question.Back();
        switch (asks)
        {
            case Asks.ToPay or Asks.ToGoOn when agrees:
                if (CanDraw()) Play();
                break;
            // The order of the Result cases matters: first the remaining prizes, then a failed
            // save, then the check for room, and last the offer to go on.
            case Asks.Result when next < prizes.Length: Reveal(); break;
            case Asks.Result when !saved:
                // Set back so that the notice comes once. It is asked as a Result again, so its
                // answer returns here and reaches the cases below.
                saved = true;
                Ask(Asks.Result, new([notSaved], []));
                break;
            // Asks about a single draw, even after a round of eleven; whether eleven would fit is
            // left to CanDraw.
            case Asks.Result when shop.TooMany(byTicket, 1).Length > 0:
                Ask(Asks.Full, new([new("アイテムが持ちきれないので うんだめし を終了します。", "Carrying too many items to continue playing.")], []));
                break;
            case Asks.Result: AskToGoOn(); break;
            case Asks.Full:
                // Must be set before the screen closes: LotteryScreen reads it and then closes the
                // counter too.
                Result = true;
                menu.kill_menu();
                break;
        }
    }

    void AskToGoOn()
    {
        string price = draw.get_str_large_num(shop.PriceOf(Draws), 1);
        // With points the cursor starts on the answer after Challenge, so a hasty key press does
        // not spend them.
        Ask(Asks.ToGoOn, new(
        [
            new("続けて、挑戦しますか？", "Continue playing?"),
            byTicket ? new("ふくびきけん１枚消費", "Cost: 1 Lottery Ticket") : new($"{price}ＴＬＰ消費", $"Cost: {price} TLP"),
        ], data.menu_sel_ans_str_tbl[OrNot]) { Cursor = byTicket ? 0 : 1 });
    }

    public override void Draw()
    {
        shop.DrawPurse(byTicket ? Money.Tickets : Money.Points);
        if (reveals)
        {
            draw.Caption(new Text("うんだめし中･･･", "Playing..."), 360, 64);
            input.DrawButton(KEY_DIR_4, Say("スキップ", "Skip"), 260, 388, 200, 56, input.CursorShown);
            view.draw_2d_req_draw();
            return;
        }
        draw.Caption(byTicket
            ? new Text("ふくびきけんを１枚消費して挑戦します。", "Uses 1 Lottery Ticket to play the Lottery.")
            : new Text("ＴＬＰを消費して挑戦します。", "Uses TLP to play the Lottery."), 360, 84);
        draw.Caption(prices, 360, 116);
        for (int i = 0; i < counts.Count; i++) counts.Button(i, captions[i], 210, 160 + 76 * i, 300, 56);
        question.Draw();
    }
}
