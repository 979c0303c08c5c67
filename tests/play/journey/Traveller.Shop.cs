// He goes to a town's shop and buys the best weapon and armor that he can pay and wear.
using Tollmire.Content.Maps;
using Tollmire.Party;
using Tollmire.Shop;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    void VisitShop(Deed deed)
    {
        if (deed.Place is not { } counter) throw new FormatException("the place is missing");
        string street = PlaceName().Split(' ')[0];
        var (outside, inside) = Door(street, counter.Stop);
        GoTo(OnMap(outside), OnMap(inside));
        StandStill();
        for (int hero = 0; hero < CharacterRecord.Heroes; hero++)
            if (Enumerable.Range(0, PartyModel.TeamCount).Any(team => TeamOf(team).Contains(hero)))
                for (int slot = PartyModel.WeaponSlot; slot <= PartyModel.ArmorSlot; slot++)
                    if (Wish(hero, slot, int.Parse(deed.Field("arms")[0])) is >= 0 and var item) Buy(counter, item, int.Parse(deed.Field("arms")[0]));
        GoTo(OnMap(inside), OnMap(outside));
        StandStill();
        WearStrongest();
    }

    /// <summary>Both ends of the way between two stops.</summary>
    ((string, int, int) Here, (string, int, int) There) Door(string from, string to)
    {
        foreach (Placed door in Map.Of("door"))
        {
            if (door.End is not { } end) continue;
            if (door.Stop == from && end.Stop == to) return (On(door), On(end));
            if (door.Stop == to && end.Stop == from) return (On(end), On(door));
        }
        throw new PlayException($"No door leads from {from} to {to}.");

        static (string, int, int) On(Placed end) => (end.Stop, end.X, end.Y);
    }

    /// <summary>The best thing for a slot that is better than what is worn, -1 none.</summary>
    int Wish(int hero, int slot, int shop)
    {
        const int Weapon = 115, Armor = 175, Accessory = 245, WornBy = 3;
        var data = play.game.data;
        int first = slot == PartyModel.WeaponSlot ? Weapon : Armor, end = slot == PartyModel.WeaponSlot ? Armor : Accessory;
        int worn = app.scr_hensu[CharacterRecord.At(hero) + CharacterRecord.Equipment + slot], gold = play.game.sys.sint_get(app.scr_hensu, PartyModel.Gold);
        return Enumerable.Range(first, end - first)
            .Where(item => (data.item_shop_tbl[item] >> shop & 1) != 0 && (data.item_dat_tbl[item][WornBy] >> hero & 1) != 0 && data.Item(item).Price <= gold && Worth(item) > Worth(worn))
            .OrderByDescending(Worth).FirstOrDefault(-1);

        int Worth(int item) => item < first || item >= end ? -1 : slot == PartyModel.WeaponSlot ? data.wep_str_tbl[item - Weapon] : data.amr_def_tbl[item - Armor];
    }

    /// <summary>Talks to the dealer, finds the thing on his list, and says yes twice.</summary>
    void Buy((string, int X, int Y) counter, int item, int shop)
    {
        const int OnPage = 6, Patience = 300, Leaves = 2;
        var data = play.game.data;
        int held = play.game.party.get_have_item_num(item, 0), row = 0;
        foreach (int other in data.ItemsByKind(PartyModel.FirstKeyItem))
        {
            if (other == item) break;
            if ((data.item_shop_tbl[other] >> shop & 1) != 0 && other >= PartyModel.FirstWeapon) row++;
        }
        GoTo(OnMap((counter.Item1, counter.X, counter.Y + 2)), null);
        play.Press("up", 1).Frames(2).Press("enter");
        for (int i = 0; i < Patience && play.game.menu.Top is not ShopScreen; i++)
            if (play.game.talk.question.IsOpen) play.Answer(0);
            else play.Press("enter", 1);
        for (int page = 0; page < row / OnPage; page++) play.Press("page down").Frames(20);
        play.Frames(5);
        for (int i = 0; i < 2; i++) play.Tap(207 + 308 * (row % 2), 88 + 68 * (row % OnPage / 2)).Frames(5);
        play.Tap(360, 196).Frames(5).Press("up").Frames(5).Press("enter").Frames(5).Press("enter").Frames(5);
        answers.Enqueue(Leaves);
        CloseMenu();
        answers.Clear();
        string name = play.game.japan ? data.item_nam_tbl[item].Ja : data.item_nam_tbl[item].En;
        diary.WriteLine(play.game.party.get_have_item_num(item, 0) > held ? $"   buys {name}" : $"   ! cannot buy {name}");
    }
}
