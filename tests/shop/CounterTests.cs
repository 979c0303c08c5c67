using Tollmire.Content.Maps;
using Tollmire.Party;
using Tollmire.Shop;
using Tollmire.Tests.Menus;

namespace Tollmire.Tests.Shop;

/// <summary>Every counter of the game: somebody walks up to it, buys, sells, and stands there afterwards as free as before.</summary>
public sealed class CounterTests
{
    const int Leave = 2, Firwood = 2, Timberfel = 9, Tollgate = 12, Parlor = 23;

    /// <summary>Once with fingers, once with keys, each in one of the languages.</summary>
    public static IEnumerable<object[]> Counters() =>
        from file in Directory.GetDirectories(SourceTree.Maps)
        let map = new MapText(file)
        from dealer in map.Of("person")
        where dealer.Name.Contains("-shop") || dealer.Name.StartsWith("peddler") && map.Number != Tollgate // he sells places in the queue
        from fingers in (bool[])[true, false]
        select new object[] { map.Number, dealer.Name, fingers };

    [Theory]
    [MemberData(nameof(Counters))]
    public void One_buys_sells_and_walks_away(int map, string name, bool fingers)
    {
        const int Gold = 2_000_000;
        var text = Play.TextOf(map);
        Placed dealer = text.Of("person").First(person => person.Name == name);
        string moment = map switch { Parlor => "v25=20", Timberfel => "v20=22", Firwood => dealer.Stop == "flood" ? "v20=60" : "v20=45", _ => "v20=195" };
        var (x, y, key) = Before(dealer);
        using var play = Play.OnMap(map, $"{dealer.Stop} {x},{y}", moment, fingers ? "ja" : "en");
        var (onMapX, onMapY) = text.OnMap(new(dealer.Stop, dealer.X, dealer.Y));
        if (dealer.Stop == "flood") play.WalkBefore(onMapX, onMapY); // a scene has led him away
        else play.Press(key, 1);
        PartyModel party = play.game.party;
        FieldCharacter hero = play.Hero;
        var place = (hero.x, hero.y);
        party.hen_gold_add(Gold - play.game.shop.Owned(Money.Gold));
        for (int item = 0; item < Tollmire.Data.GameData.FirstKeyItem; item++) party.RemoveItems(item, PartyModel.MostHeld);

        play.Press("enter").Until(() => AsksForTrade(play)).Follow(fingers, ("166 137", "enter", "Buy|購入"));
        Assert.IsType<ShopScreen>(play.game.menu.Top);
        play.Follow(fingers, ("200 88, 360 196, 360 173", "enter, enter, enter", "Made the purchase!|購入しました。"),
            ("360 240, 672 440", "enter, escape", "Leave|やめる"));
        int spent = Gold - play.game.shop.Owned(Money.Gold),
            bought = Enumerable.Range(0, Tollmire.Data.GameData.FirstKeyItem).Single(item => party.get_have_item_num(item, 1) > 0);
        Assert.Equal(play.game.data.Item(bought).Price, spent);
        play.Follow(fingers, ("166 196", "down, enter", "Sell|売却"),
            ("200 88, 360 196, 360 173", "enter, enter, enter", "Made the sale!|売却しました。"), ("360 240, 672 440", "enter, escape", "Leave|やめる"));
        Assert.Equal((0, Gold - spent + spent / 2), (party.get_have_item_num(bought, 1), play.game.shop.Owned(Money.Gold)));
        play.Follow(fingers, ("166 255", "down, down, enter", "")).PastScenes();
        Assert.Equal(place, (hero.x, hero.y));
        Assert.False(play.game.script.Scr_lock_chk());
    }

    /// <summary>Where one stands to talk to somebody, and the way one looks then.</summary>
    static (int X, int Y, string Key) Before(Placed dealer) => dealer.Over switch
    {
        Side.Right => (dealer.X + 2, dealer.Y, "left"),
        Side.Left => (dealer.X - 2, dealer.Y, "right"),
        Side.Down => (dealer.X, dealer.Y + 2, "up"),
        _ => (dealer.X, dealer.Y + dealer.Height, "up"),
    };

    /// <summary>Reads on, and says yes to what else is asked, until the dealer wants to know whether one buys or sells.</summary>
    static bool AsksForTrade(Play play)
    {
        if (play.game.talk.question.Asked is not { } question) play.Press("enter", 1);
        else if (question.Answers.Length > Leave && question.Answers[Leave] is { Ja: "やめる" } or { En: "Leave" }) return true;
        else play.Answer(0);
        return false;
    }
}
