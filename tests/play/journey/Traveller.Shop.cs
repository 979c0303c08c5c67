// He goes to a town's shops: for the best weapon and armor that he can pay and wear, Abram first, and for what the bag should hold.
using Tollmire.Party;
using Tollmire.Shop;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    /// <summary>What he likes to have with him, the best that is sold of each kind.</summary>
    static readonly (int[] Items, int Wanted)[] provisions =
    [
        ([3, 2, 1, 0], 14),      // potions
        ([17], 4),              // teardrops, that get somebody up
        ([19], 5),              // tents
        ([8, 7, 6, 5], 8),      // herbs
        ([15, 14], 3),          // stews, for everybody
    ];

    int Gold => play.game.shop.Owned(Money.Gold);

    /// <summary>A shop of equipment ("arms 3") or of things to use ("goods 3"), by its number.</summary>
    void VisitShop(Deed deed)
    {
        bool arms = deed.Field("arms") is not [];
        int shop = int.Parse(deed.Field(arms ? "arms" : "goods")[0]);
        Visit(deed, () =>
        {
            var bought = arms ? BuyEquipment(shop) : BuyProvisions(shop);
            if (bought.Count > 0) diary.WriteLine($"   buys {string.Join(", ", bought)}");
        });
        if (arms) WearStrongest();
    }

    List<string> BuyEquipment(int shop)
    {
        var bought = new List<string>();
        for (int hero = 0; hero < CharacterRecord.Heroes; hero++)
            if (InTeams.Contains(hero))
                for (int slot = PartyModel.WeaponSlot; slot <= PartyModel.ArmorSlot; slot++)
                    if (Wish(hero, slot, shop) is >= 0 and var item) Buy(item, 1, shop, bought);
        return bought;
    }

    /// <summary>No more than a fifth of his gold at once, and nothing that would take a tenth of it apiece.</summary>
    List<string> BuyProvisions(int shop)
    {
        const int Share = 5, Dear = 10;
        var data = play.game.data;
        var bought = new List<string>();
        int purse = Gold / Share;
        foreach (var (items, wanted) in provisions)
        {
            int item = Array.Find(items, item => IsSold(item, shop) && data.Item(item).Price * Dear <= Gold);
            if (!IsSold(item, shop) || data.Item(item).Price * Dear > Gold) continue;
            int held = items.TakeWhile(better => better != item).Append(item).Sum(Held);
            int count = Math.Min(wanted - held, purse / data.Item(item).Price);
            if (count <= 0) continue;
            purse -= count * data.Item(item).Price;
            Buy(item, count, shop, bought);
        }
        return bought;
    }

    bool IsSold(int item, int shop) => (play.game.data.item_shop_tbl[item] >> shop & 1) != 0;

    /// <summary>The best thing for a slot that is better than what is worn and leaves him money for a bed, -1 none.</summary>
    int Wish(int hero, int slot, int shop)
    {
        const int WornBy = 3;
        var data = play.game.data;
        ItemGroup group = slot == PartyModel.WeaponSlot ? ItemGroup.Weapon : ItemGroup.Armor;
        int worn = play.game.party.Member(hero).Equipment[slot];
        return data.ItemsOf(group).ToArray().Order().Select(item => (int)item)
            .Where(item => IsSold(item, shop) && Held(item) == 0 && (data.item_dat_tbl[item][WornBy] >> hero & 1) != 0
                && 10 * data.Item(item).Price <= 9 * Gold && Worth(item) > Worth(worn))
            .OrderByDescending(Worth).FirstOrDefault(-1);

        int Worth(int item) => data.GroupOf(item) != group ? -1 : data.Item(item).Attack + data.Item(item).Defense;
    }

    /// <summary>Finds the thing on the list of the open shop, says how many, and says yes twice.</summary>
    void Buy(int item, int count, int shop, List<string> bought)
    {
        var data = play.game.data;
        bool arms = data.IsEquipment(item);
        int held = Held(item);
        var offers = Enumerable.Range(0, (int)ItemGroup.KeyItem).SelectMany(group => data.ItemsOf((ItemGroup)group).ToArray())
            .Where(other => IsSold(other, shop) && data.IsEquipment(other) == arms);
        PickCell(offers.ToList().IndexOf((short)item), 88, 3);
        for (int i = 1; i < count; i++) play.Press("right");
        play.Tap(360, 196).Frames(5).Press("enter").Frames(5).Press("enter").Frames(5);
        int got = Held(item) - held;
        Text name = data.item_nam_tbl[item];
        bought.Add((play.game.japan ? name.Ja : name.En) + (count > 1 ? $" x{got}" : ""));
        if (got != count) diary.WriteLine($"   ! wanted {count} of {name.En} and has got {got} (line {now.Line})");
    }

    /// <summary>The page that an open list shows.</summary>
    int openPage;

    /// <summary>Turns to the page of an entry of a list in two columns, and taps it: once more when the first tap has only chosen it.</summary>
    /// <param name="top">The middle of its first cell.</param>
    void PickCell(int cell, int top, int rows)
    {
        const int TurnsFor = 20;
        int onPage = 2 * rows;
        for (; openPage != cell / onPage; openPage += Math.Sign(cell / onPage - openPage))
            play.Press(openPage < cell / onPage ? "page down" : "page up").Frames(TurnsFor);
        play.Frames(5);
        var list = play.game.menu.Top;
        for (int i = 0; i < 2 && play.game.menu.Top == list && !play.Seen.Contains(play.game.japan ? "やめる" : "Cancel"); i++)
            play.Tap(207 + 308 * (cell % 2), top + 68 * (cell % onPage / 2)).Frames(5);
    }
}
