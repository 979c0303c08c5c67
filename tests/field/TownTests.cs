using static Tollmire.SavedGame;

namespace Tollmire.Tests.Field;

/// <summary>Towns in which people notice the hero: what they ask him for, with a finger alone, with keys alone and with a gamepad alone.</summary>
public sealed class TownTests
{
    const int RingOfCalm = 256;

    [Theory]
    [InlineData("hide and seek", 10, "village 21,9", "v20=50", """
        use village 21,7 | go village 19,17 | use village 19,16 | go village 6,18 | go inn 1,3 | go inn-up 6,7 | use inn-up 7,8 |
        go inn-up 1,3 | go inn 6,8 | go village 19,7 | use village 20,6
        """, 95, 2)]
    [InlineData("three riddles", 5, "village 29,16", "v20=165 q86=2", "use village 30,15 | use village 30,15 | use village 30,15 | use village 30,15", 96, 2)]
    [InlineData("soup bowls", 3, "arena 12,10", "v20=60", "use arena 14,8", 94, 1)]
    public void Each_wish_can_be_granted(string what, int map, string at, string moment, string deeds, int quest, int state)
    {
        foreach (Hands hands in Enum.GetValues<Hands>())
        {
            using var play = Play.OnMap(map, at, moment);
            if (quest == 96) play.app.scr_flg[flg_quests + 86] = 2;
            new Leader(play, hands).Do(deeds.ReplaceLineEndings(""));
            Assert.Equal((what, hands, state), (what, hands, play.app.scr_flg[flg_quests + quest]));
            if (quest == 95) Assert.Equal(1, play.game.party.get_have_item_num(RingOfCalm, 1));
        }
    }

    /// <summary>The cook pays for three bowls, and then there are three more. The count begins anew.</summary>
    [Fact]
    public void Hermits_come_back()
    {
        using var play = Play.OnMap(3, "arena 12,10", "v20=60");
        ref sbyte state = ref play.app.scr_flg[flg_quests + 94], felled = ref play.app.scr_flg[flg_hunts];
        int coins = play.game.shop.Owned(Tollmire.Shop.Money.Coins);
        var leader = new Leader(play, Hands.Keys);
        leader.Do("use arena 14,8");
        felled = 2;
        leader.Do("use arena 14,8");
        Assert.Equal((1, 2), (state, felled));
        felled = 3;
        leader.Do("use arena 14,8");
        Assert.Equal((3, coins + 2), (state, play.game.shop.Owned(Tollmire.Shop.Money.Coins)));
        leader.Do("use arena 14,8");
        Assert.Equal((1, 0), (state, felled));
    }

    /// <summary>The tower clock of Hilburow also moves on for whoever goes on from a saved game: the city then leads into another court than his.</summary>
    [Theory]
    [InlineData("court-0")]
    [InlineData("court-1")]
    [InlineData("court-2")]
    [InlineData("court-3")]
    public void Every_court_of_the_clock_leads_back_to_the_city(string court)
    {
        using var play = Play.OnMap(4, $"{court} 6,6", "v20=118");
        play.Press("up", 20).Frames(60);
        Assert.Equal((19, 15), play.Here);
    }

    /// <summary>The boy meets whoever brings the one spoon through the gate. Where a saved game goes on in the city, the hero stays.</summary>
    [Fact]
    public void Only_at_the_gate_somebody_asks_for_the_spoon()
    {
        const int OneSpoon = 309, BoyDug = 1728 + 64 * 4 + 2;
        using var play = Play.OnMap(4, "council 8,7", "v20=118");
        play.app.scr_flg[flg_quests + 85] = 1;
        play.game.party.item_chk(OneSpoon, 1, 1);
        var before = play.Here;
        play.SaveAndGoOn().PastScenes();
        Assert.Equal((before, 0), (play.Here, play.app.scr_hensu[BoyDug]));
        play.game.map.gctrl_chara_worp(play.game.hero.plyIdx, 64 * 19, 64 * 5, Facing.Up);
        play.WalkTo(19, 2);
        Assert.Equal(1, play.app.scr_hensu[BoyDug]);
    }

    /// <summary>In boots he can stand where the draught would push him on, and he runs. Their bar tells how long; a minute later they are worn out.</summary>
    [Fact]
    public void Boots_hold_for_a_minute()
    {
        foreach (Hands hands in Enum.GetValues<Hands>())
        {
            using var play = Play.OnMap(11, "f1 3,6", "v20=55");
            Assert.DoesNotContain("Studded Boots", play.Frames().Seen);
            new Leader(play, hands).Do("use f1 2,5 | go f1 7,6");
            Assert.Equal((7, 6), play.Here);
            Assert.Contains("Studded Boots", play.Frames(2).Seen);
            Assert.InRange(play.game.hero.LentFor, 1, play.game.hero.LentAtFirst - 1);
            play.Frames(60 * Tollmire.App.AppFrame.FPS);
            Assert.Equal((0, 0), (play.game.hero.LentFor, play.game.hero.LentAtFirst));
            Assert.DoesNotContain("Studded Boots", play.Seen);
        }
    }

    /// <summary>Nine lamps hang in the well, each seen beside its own cell. Whoever taps one is led to the side from which it is counted.</summary>
    [Theory]
    [InlineData(9.5, 6.3, "Violet")]
    [InlineData(10.3, 6.4, "Violet")]
    [InlineData(10.8, 7.2, "Turquoise")]
    [InlineData(10.6, 8.0, "Turquoise")]
    [InlineData(9.9, 8.6, "Ochre")]
    [InlineData(9.1, 8.6, "Ochre")]
    [InlineData(8.4, 8.0, "Pearl")]
    [InlineData(8.2, 7.2, "Pearl")]
    [InlineData(8.7, 6.4, "Pearl")]
    public void Each_lamp_answers_for_itself(double x, double y, string told)
    {
        foreach (string side in (string[])["f1 9,4", "f1 12,7", "f1 9,10", "f1 6,6"])
        {
            using var play = Play.OnMap(19, side, "v20=5");
            var (left, top) = play.OnScreen(0, 0);
            play.Tap(left + (float)(64 * x) - 32, top + (float)(64 * y) - 32).Until(() => play.game.talk.scr_msg_wait != MessageWait.None, 200).Frames(60);
            Assert.Contains(told, play.Seen);
        }
    }
}
