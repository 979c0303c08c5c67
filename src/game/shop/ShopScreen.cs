// A shop: what it has or takes stands on pages. The player chooses how many, is asked once more, and sees what each hero would gain.
using Tollmire.Input;
using Tollmire.Menu;

namespace Tollmire.Shop;

public enum Trade { Buy = 1, Sell = 2, Exchange = 7 }

public sealed partial class Shops
{
    /// <summary>No shop has this number: nothing is on its shelves.</summary>
    const int Closed = 31;

    /// <summary>The screen of a shop, by its number, or of what the player brings. A trade that nobody knows is closed.</summary>
    public ShopScreen To(Trade trade, int number) => new(game, trade switch
    {
        Trade.Sell => new Selling(game),
        Trade.Exchange => new Exchanging(game),
        _ => new Buying(game, trade == Trade.Buy ? number : Closed),
    });

    /// <summary>A scene leads to a shop, and goes on when the player has left it.</summary>
    public void shop_menu_make(int kind, int number)
    {
        const int ShopLeft = 25, ExchangeLeft = 32;
        var trade = (Trade)kind;
        if (kind != 0) menu.add_menu(To(trade, number), _ => script.Request(trade == Trade.Exchange ? ExchangeLeft : ShopLeft));
    }
}

public sealed class ShopScreen(gameSystem game, ITrade trade) : Screen<bool>(game), ICells
{
    const int Agrees = 0;

    static readonly Text pack = new("個セット", "Count-Set"), soldElsewhere = new("＊店売りあり", " Sold at shops");

    static readonly Text worn = new("装備中", "Equip"), inAll = new("総数", "Total: ");

    /// <summary>The line of the second question on which the price stands.</summary>
    static readonly Text total = new("", "");

    readonly List<Offer> offers = [];
    readonly PagedGrid grid = new(game, rows: 3);
    readonly AmountWindow amount = new(game);
    readonly Question question = new(game);
    readonly HeroPanel heroes = new(game);

    public override Text Title => trade.Name;

    public override void Open() => List(0);

    void List(int chosen)
    {
        offers.Clear();
        trade.List(offers);
        grid.Reset(offers.Count, chosen);
    }

    public override void Step()
    {
        if (question.IsOpen)
        {
            if (question.Step() && amount.IsOpen && question.Answer == Agrees) Deal();
        }
        else if (amount.IsOpen)
        {
            if (amount.Step())
                question.Ask(new([amount.Order, data.menu_sel_str_tbl[trade.Prompt][0], total], data.menu_sel_ans_str_tbl[trade.Prompt]) { Top = 72 });
        }
        else if (grid.Step()) Choose(offers[grid.Chosen]);
    }

    void Choose(in Offer offer)
    {
        int most = trade.Most(offer);
        if (most == 0 && offer.Price >= 0) return;
        snd.Play(sound_id_decide);
        if (most > 0) amount.Ask(trade, offer, most);
        else script.MenuNotice(Say("このアイテムは売却できません！", "Cannot sell!"));
    }

    void Deal()
    {
        trade.Deal(offers[grid.Chosen], amount.Packs);
        amount.Close();
        List(grid.Chosen);
        question.Ask(new([trade.Done], []) { Top = 138 });
    }

    public override bool Back() => !question.Back() && !amount.Close();

    public override void Draw()
    {
        const int Text = 300;
        shop.DrawPurse(trade.Money);
        draw.Rule(8, 284);
        if (offers.Count == 0) draw.Caption(new Text("何もありません。", "There is nothing here."), 360, Text + 14);
        else if (!grid.Turning) Explain(offers[grid.Chosen], Text);
        grid.Draw(this, 62, 56, 290, 308);
        if (offers.Count > 0 && data.IsEquipment(offers[grid.Chosen].Item)) heroes.Draw(grid.Turning ? -1 : offers[grid.Chosen].Item);
        else menu.DrawFoot();
        if (!question.IsOpen) amount.Draw();
        question.Draw();
        if (question.IsOpen && amount.IsOpen) amount.DrawTotal();
    }

    void Explain(in Offer offer, int y)
    {
        Text[] hindrance = trade.Hindrance(offer);
        for (int line = 0; line < hindrance.Length; line++) draw.Caption(hindrance[line], 360, y + 28 * line, TextColour.Red);
        if (hindrance.Length == 0) menu.DrawItemText(offer.Item, y);
    }

    /// <summary>How many come together, and behind the name whether there are other shops that take gold for it.</summary>
    void DrawPack(in Offer offer, int x, int y)
    {
        draw.draw_kazu_img(offer.Pack, 1, x + 14, y + 26, 0, 1);
        draw.Label(pack, x + 30, draw.BesideNumber(y + 26), TextColour.Gold);
        if (data.item_shop_tbl[offer.Item] == 0) return;
        int name = draw.str_getWidth(Say(data.item_nam_tbl[offer.Item]));
        using (draw.Letters(16)) draw.Label(soldElsewhere, x + name + 4, y + 3, TextColour.Red);
    }

    /// <summary>Where things are bought for points: how many members wear it, and how many there are.</summary>
    void DrawHeld(int item, int x, int y)
    {
        const int Small = 1;
        int held = party.get_have_item_num(item, 0);
        using var letters = draw.Letters(20);
        draw.Label(worn, x + 50, y);
        draw.draw_kazu_img(held - party.get_have_item_num(item, 1), 1, x + 122, y + 2, 0, Small);
        draw.Label(inAll, x + 156, y);
        draw.draw_kazu_img(held, 1, x + 226, y + 2, 0, Small);
    }

    public bool IsDim(int entry) => trade.Most(offers[entry]) == 0;

    public void DrawCell(int entry, int x, int y, ButtonLook look)
    {
        const int Right = 251, White = 0, Grey = 3, Small = 1;
        Offer offer = offers[entry];
        bool inWords = trade.Money == Money.Points && data.IsEquipment(offer.Item);
        draw.draw_ptn_sub2(party.get_item_icon(offer.Item), x + 8, y + 12, rgb_alpha: look.Light);
        using (draw.Letters(20))
        {
            draw.LabelWithin(150, Say(data.item_nam_tbl[offer.Item]), x + 50, y + (offer.Pack > 1 || inWords ? 10 : 22), look.Colour);
            if (offer.Pack > 1) DrawPack(offer, x + 50, y + 10);
        }
        if (offer.Price < 0) draw.minus_draw(x + Right, y + 14, 5, 0, Small);
        else draw.draw_kazu_img(offer.Price, 1, x + Right, y + 12, look.Light < 100 ? Grey : White, Small);
        shop.DrawMark(trade.Money, x + Right + 15, y + 10);
        if (inWords)
        {
            DrawHeld(offer.Item, x, y + 34);
            return;
        }
        int all = party.get_have_item_num(offer.Item, 0), end = x + 266, line = y + 36;
        if (data.IsEquipment(offer.Item)) draw.draw_kazu(party.get_have_item_num(offer.Item, 1), 1, draw.OutOf(all, end, line), line);
        else draw.draw_kazu(all, 1, end, line);
    }
}
