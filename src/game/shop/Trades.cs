// What a shop does: sell its goods, take those of the player, or give some for coins.
using Tollmire.Party;

namespace Tollmire.Shop;

/// <summary>A thing on the list of a shop. The price, -1 for what nobody buys, is that of a pack; who holds as many as the limit gets no more.</summary>
public readonly record struct Offer(int Item, int Price, int Pack = 1, int Limit = PartyModel.MostHeld);

/// <summary>What changes hands in a shop, for which money, and how much of it can.</summary>
public interface ITrade
{
    /// <summary>"Buy": the title of the shop, and the button that does it.</summary>
    Text Name { get; }
    Money Money { get; }

    /// <summary>The last question before it is done, one of prompts.txt, and what is said then.</summary>
    int Prompt { get; }
    Text Done { get; }

    void List(List<Offer> offers);

    /// <summary>How many packs can change hands now.</summary>
    int Most(in Offer offer);
    void Deal(in Offer offer, int packs);

    /// <summary>Why somebody with money can't have it; none: he can.</summary>
    Text[] Hindrance(in Offer offer) => [];
}

/// <summary>Goods for gold. What is spent may win lottery tickets, so it is counted until the player leaves.</summary>
sealed class Buying(gameSystem game, int number) : Subsystem(game), ITrade
{
    public Text Name => new("購入", "Buy");
    public Money Money => Money.Gold;
    public int Prompt => 11;
    public Text Done => new("購入しました。", "Made the purchase!");

    public void List(List<Offer> offers)
    {
        const ItemMark Goods = ItemMark.OnField | ItemMark.NoUse | ItemMark.InBattle, Equipment = ItemMark.Weapon | ItemMark.Armor | ItemMark.Accessory;
        ItemMark kind = app.scr_hensu[hensu_shelf] switch { 0 => Goods, 1 => Equipment, _ => 0 };
        for (ItemGroup group = ItemGroup.Thing; group <= ItemGroup.Accessory; group++)
            foreach (short item in data.ItemsOf(group))
                if ((data.item_shop_tbl[item] >> number & 1) != 0 && data.Item(item).Is(kind)) offers.Add(new(item, data.Item(item).Price));
    }

    public int Most(in Offer offer) => offer.Price < 0 ? 0 : shop.MostFor(offer, Money);

    public void Deal(in Offer offer, int packs)
    {
        int price = packs * offer.Price;
        party.AddItems(offer.Item, packs);
        party.hen_gold_add(-price);
        sys.sint_add2(app.scr_hensu, hensu_spent_low, hensu_spent_high, price);
    }
}

/// <summary>What is in the bag, for half its price.</summary>
sealed class Selling(gameSystem game) : Subsystem(game), ITrade
{
    public Text Name => new("売却", "Sell");
    public Money Money => Money.Gold;
    public int Prompt => 12;
    public Text Done => new("売却しました。", "Made the sale!");

    public void List(List<Offer> offers)
    {
        for (ItemGroup group = ItemGroup.Thing; group <= ItemGroup.KeyItem; group++)
            foreach (short item in data.ItemsOf(group))
                if (party.get_have_item_num(item, 1) > 0) offers.Add(new(item, data.Item(item).Price is >= 0 and var price ? price / 2 : -1));
    }

    public int Most(in Offer offer) => offer.Price < 0 ? 0 : party.get_have_item_num(offer.Item, 1);

    public void Deal(in Offer offer, int packs)
    {
        party.RemoveItems(offer.Item, packs);
        party.hen_gold_add(packs * offer.Price);
    }
}

/// <summary>Goods for coins.</summary>
sealed class Exchanging(gameSystem game) : Subsystem(game), ITrade
{
    const int ShortList = 50;

    public Text Name => new("交換", "Exchange");
    public Money Money => Money.Coins;
    public int Prompt => 13;
    public Text Done => new("交換しました。", "Made the exchange!");

    public void List(List<Offer> offers)
    {
        short[] goods = data.item_guild_shop_tbl;
        int rows = app.scr_hensu[hensu_round] != 0 ? goods.Length / 2 : Math.Min(goods.Length / 2, ShortList);
        for (int row = 0; row < rows; row++) offers.Add(new(goods[2 * row + 1], goods[2 * row]));
    }

    public int Most(in Offer offer) => shop.MostFor(offer, Money);

    public void Deal(in Offer offer, int packs)
    {
        party.AddItems(offer.Item, packs);
        talk.AddCoins(-packs * offer.Price);
    }
}

public sealed partial class Shops
{
    /// <summary>
    /// How many packs of something the player can pay and carry. He gets another one as long as he has less than the limit,
    /// what the heroes wear included.
    /// </summary>
    public int MostFor(in Offer offer, Money money)
    {
        int room = offer.Limit - party.get_have_item_num(offer.Item, 0);
        int packs = (room + offer.Pack - 1) / offer.Pack;
        return Math.Max(0, offer.Price == 0 ? packs : Math.Min(packs, Owned(money) / offer.Price));
    }
}
