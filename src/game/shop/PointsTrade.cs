/*
 * Sells the rows of a goods table for points. ShopScreen fills its pages through List, asks Most
 * and Hindrance about an offer, and hands Deal the packs the player agreed to. Deal gives the
 * items at once but only raises the debt kept in Shops; the balance itself stays as it is until
 * PayDebt. As Owned subtracts that debt, each purchase already lessens what can be bought next.
 */
using Tollmire.Party;

namespace Tollmire.Shop;

/// <summary>Things for points, some of them in packs.</summary>
public sealed class PointsTrade(gameSystem game) : Subsystem(game), ITrade
{
    public const int FirstScroll = 39;
    const int LastScroll = 54;

    static readonly Text[] full = [new("所持限界数を超えるため購入する事が出来ません。", "The inventory has exceeded limits for a transaction."), new("", "")];

    /// <summary>Said to who could part with some of it.</summary>
    static readonly Text[] fullForNow = [full[0], new("購入するには一定個数を売却または消費してください。", "Existing inventory must be sold or used.")];

    public Text Name => new("購入", "Buy");
    public Money Money => Money.Points;
    public int Prompt => 11;
    public Text Done => new("購入しました。", "Made the purchase!");

    public void List(List<Offer> offers)
    {
        const int Price = 0, Item = 2, Pack = 3, Limit = 4;
        short[,] goods = data.kakin_item_para;
        for (int row = 0; row < goods.GetLength(0); row++)
            offers.Add(new(goods[row, Item], goods[row, Price], goods[row, Pack], goods[row, Limit] - Readers(goods[row, Item])));
    }

    /// <summary>Nobody buys a scroll for a hero who knows what is in it.</summary>
    int Readers(int item)
    {
        int readers = 0;
        // The range test is part of the loop condition, so for anything but a scroll the loop
        // never runs and the limit stays whole.
        for (int hero = 0; hero < CharacterRecord.Heroes && item is >= FirstScroll and <= LastScroll; hero++)
            if (party.skill_syuutoku_chk(hero, data.Item(item).Skill) != 0) readers++;
        return readers;
    }

    public int Most(in Offer offer) => shop.MostFor(offer, Money);

    public void Deal(in Offer offer, int packs)
    {
        party.AddItems(offer.Item, packs * offer.Pack);
        shop.Owe(shop.Owed + packs * offer.Price);
    }

    /// <summary>
    /// Compares with the limit List has already lowered: with a limit of 5 and two readers, three
    /// held are too many. The price asked for here is the item's own, not the one in points; below
    /// 0 the shops take none back, so the advice to sell is left out.
    /// </summary>
    public Text[] Hindrance(in Offer offer) =>
        party.get_have_item_num(offer.Item, 0) < offer.Limit ? [] : data.Item(offer.Item).Price < 0 ? full : fullForNow;
}
