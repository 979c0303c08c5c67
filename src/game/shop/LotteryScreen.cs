// The counter of the lottery: play for a ticket or for points, or read about it.
using Tollmire.Input;
using Tollmire.Menu;

namespace Tollmire.Shop;

/// <summary>
/// The counter stays open beneath the screens that it opens. inTown changes nothing but the title,
/// which is also handed to the game as its caption.
/// </summary>
public sealed class LotteryScreen(gameSystem game, bool inTown = false) : Screen(game)
{
    /// <summary>
    /// The first three are places in gatya_seed_str_tbl; a choice behind Explanation opens the list
    /// of prizes.
    /// </summary>
    const int WithTicket = 0, WithPoints = 1, Explanation = 2, Columns = 2;

    static readonly Text[] invitation =
    [
        new("【ふくびきけん】を使うと貴重なアイテムが手に入るチャンス！", "Each Lottery Ticket is a chance to win valuable items!"),
        new("【ＴＬＰ】を使うといいものが出るかくりつがあがります。", "Using TLP increases the rate of winning substantially."),
    ];

    readonly Choice choice = new(game, Columns, explained: true);
    readonly Question notice = new(game);

    public override Text Title => inTown ? new("うんだめし", "Lottery") : new("ＴＬＰショップ", "TLP Shop");

    public override void Open() => choice.Reset(data.gatya_seed_str_tbl.Length);

    public override void Step()
    {
        // While a notice is open it takes the whole step, so the buttons beneath don't react.
        if (notice.IsOpen)
        {
            notice.Step();
            return;
        }
        if (!choice.Step()) return;
        snd.Play(sound_id_decide);
        if (choice.Chosen is WithTicket or WithPoints) Play(choice.Chosen == WithTicket);
        else menu.add_menu(choice.Chosen == Explanation ? new LotteryExplanation(game) : new LotteryPrizes(game));
    }

    /// <summary>
    /// When the notice takes the key, the answer is false and the counter stays.
    /// </summary>
    public override bool Back() => !notice.Back();

    /// <summary>The game is saved before, so that nobody plays twice with the same luck.</summary>
    void Play(bool byTicket)
    {
        // Asks about one draw, the least that can be played. Whoever has points for one but not
        // for eleven gets in, and LotteryGame checks the larger number itself.
        if (shop.WhyNoDraw(byTicket, 1) is { Length: > 0 } hindrance) notice.Ask(new(hindrance, []) { Top = 138 });
        else menu.add_menu(new SaveScreen(game, SaveFor.Lottery), slot =>
        {
            // Without a slot nothing is played. Otherwise the slot goes along, because LotteryGame
            // saves there again after each round.
            if (slot != null) menu.add_menu(new LotteryGame(game, byTicket, slot.Value, Title), full =>
            {
                // True means that the player can carry no more, so the counter closes as well;
                // after any other answer he is back at the counter.
                if (full == true) menu.kill_menu();
            });
        });
    }

    public override void Draw()
    {
        shop.DrawPurse(choice.Chosen == WithPoints ? Money.Points : Money.Tickets);
        using (draw.Letters(20))
        {
            for (int line = 0; line < invitation.Length; line++) draw.Caption(invitation[line], 360, 68 + 26 * line);
            for (int i = 0; i < choice.Count; i++)
            {
                // Two columns: choice 3 stands at x 372, y 208.
                int x = 44 + 328 * (i % Columns), y = 132 + 76 * (i / Columns);
                ButtonLook look = choice.Window(i, x, y, 304, 64);
                draw.CaptionWithin(290, Say(data.gatya_seed_str_tbl[i]), x + 152, y + 22 + look.Lower, look.Colour);
            }
            draw.Rule(8, 284);
            // The table holds two lines for each choice in turn: choice 3 reads entries 6 and 7.
            for (int line = 0; line < 2; line++) draw.Caption(data.gatya_seed_setumei_tbl[2 * choice.Chosen + line], 360, 302 + 26 * line);
        }
        menu.DrawFoot();
        // Drawn last, so that it lies over the buttons.
        notice.Draw();
    }
}

/// <summary>What the lottery is.</summary>
public sealed class LotteryExplanation(gameSystem game) : Screen(game)
{
    public override Text Title => data.gatya_seed_str_tbl[2];
    public override bool OnlyShows => true;
    public override void Step() { }

    public override void Draw()
    {
        using var letters = draw.Letters(20);
        for (int line = 0; line < data.gatya_seed_help.Length; line++) draw.Caption(data.gatya_seed_help[line], 360, 74 + 28 * line);
    }
}
