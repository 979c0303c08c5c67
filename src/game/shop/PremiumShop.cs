// Where points are spent that were earned by playing: on things, or on the lottery.
using Tollmire.Input;
using Tollmire.Menu;

namespace Tollmire.Shop;

public sealed class PremiumShop(gameSystem game) : Screen(game)
{
    const int Things = 0;

    /// <summary>
    /// The order counts: Step compares the chosen index with Things, and Draw takes two lines of
    /// explanations for each entry.
    /// </summary>
    static readonly Text[] entries = [new("アイテムを購入する", "Buy item"), new("うんだめし に挑戦！", "Play the Lottery!")];

    static readonly Text[] explanations =
    [
        new("ＴＬＰ（トルマイアポイント）を使用してアイテムを", "Use TLP (Tollmire Points) to purchase an item."),
        new("購入します。セーブすると情報が保存されます。", "Saving now will save the current game data."),
        new("ふくびきけんやＴＬＰを使用して", "The party can obtain convenient items through the use of"),
        new("便利なアイテム等を手に入れることができます。", "Lottery Tickets or TLP."),
    ];

    static readonly Text[] welcome =
    [
        new("ＴＬＰは、お金では買えません。", "No money buys TLP."),
        new("三回勝つたびに、ひとつ。土地に、好かれているのです。", "You get one for every third victory. The ground likes you."),
        new("ゲームをより楽しんでいただくためのアイテムを", "Items may be purchased here for further enjoyment."),
        new("入手できます。アイテム入手には「ＴＬＰ」を消費します。", "Each item itself costs a certain number of TLP."),
    ];

    readonly Choice choice = new(game, columns: 2, explained: true);
    readonly Question notice = new(game);

    public override Text Title => new("ＴＬＰショップ", "TLP Shop");

    public override void Open()
    {
        choice.Reset(entries.Length);
        // The flag is kept with the system data and set in Step only after the welcome is
        // answered, so a visit that ends before that shows the welcome again next time.
        if (app.sys_save[Setting.ShopVisited] == 0) notice.Ask(new(welcome, [new("ＯＫ", "OK")]) { Top = 82 });
    }

    public override void Step()
    {
        // While the welcome is open, the choice gets no step. The step that closes it doesn't
        // reach the choice either, so one key press can't both dismiss the text and enter a
        // screen.
        if (notice.IsOpen)
        {
            if (!notice.Step()) return;
            app.sys_save[Setting.ShopVisited] = 1;
            sys.SaveSystem();
        }
        else if (choice.Step())
        {
            snd.Play(sound_id_decide);
            menu.add_menu(choice.Chosen == Things ? new PurchaseScreen(game) : new LotteryScreen(game));
        }
    }

    public override void Draw()
    {
        shop.DrawPurse(Money.Points);
        for (int i = 0; i < entries.Length; i++)
        {
            // The windows are 300 wide and 328 apart; 194 is the middle of the first, 44 + 300 /
            // 2, so the captions must move along with them.
            ButtonLook look = choice.Window(i, 44 + 328 * i, 130, 300, 64);
            draw.Caption(entries[i], 194 + 328 * i, 150 + look.Lower, look.Colour);
        }
        draw.Rule(8, 284);
        for (int line = 0; line < 2; line++) draw.Caption(explanations[2 * choice.Chosen + line], 360, 300 + 28 * line);
        menu.DrawFoot();
        // Drawn last, so that the welcome lies over the buttons and the foot.
        notice.Draw();
    }
}
