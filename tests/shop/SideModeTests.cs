/*
 * Tests lines of a scene that hand over to a screen or a battle, and what is left in scr_hensu
 * when the scene takes over again. Scene builds a tiny field with a guest beside the hero, puts
 * the line under test in front of the guest's "Well?" and starts the talk. Seeing "Well?"
 * afterwards therefore proves that the script has gone on past that line.
 */
using Tollmire.Shop;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Shop;

/// <summary>What a message opens, and how it goes on.</summary>
public sealed class SideModeTests
{
    const int JobChanged = 169;

    /// <summary>
    /// The hero stands at 2,1 and the guest at 3,1, so right faces the guest and enter begins the
    /// talk. The ten frames give the opened screen time to appear.
    /// </summary>
    public static Play Scene(string lines) => Play.OnField("""
        #####
        #.@.#
        #####
        person guest 40 yard 3,1
        """, $"""
        guest is man
        on talk guest
          {lines}
          guest "Well?" 「どうだった？」
        """).Press("right").Press("enter").Frames(10);

    [Fact]
    public void A_message_goes_on_when_the_player_has_left_its_screen()
    {
        using Play play = Scene("open job-change");
        Assert.IsType<JobChange>(play.game.menu.Top);
        // A mark left from an earlier visit must not pass for an answer: leaving without a change
        // has to bring it back to 0.
        play.app.scr_hensu[JobChanged] = 1; // from the last time
        play.Press("escape").Frames(30);
        Assert.Null(play.game.menu.Top);
        Assert.Equal(0, play.app.scr_hensu[JobChanged]);
        Assert.Contains("Well?", play.Seen);
        play.PastScenes();
        Assert.Equal(0, play.app.scr_hensu[hensu_side_state]);
    }

    /// <summary>What no scene of the game opens yet. A game that is saved in there goes on outside.</summary>
    [Theory]
    [InlineData("open points-shop", true)]
    [InlineData("open points-shop", false)]
    [InlineData("open review", false)]
    [InlineData("open lottery", false)]
    public void One_comes_back_from_where_no_scene_leads_yet(string scene, bool saves)
    {
        using Play play = Scene(scene);
        if (saves)
        {
            play.game.party.AddItems(Shops.Ticket, 1);
            // These keys lead through saving into the lottery, so the game in slot 0 is written
            // while the side mode is under way. Loading it must clear state and mode, or the
            // loaded game would wait for a screen that is no longer there.
            foreach (string key in (string[])["enter", "right", "enter", "enter", "enter", "enter", "enter"]) play.Press(key).Frames(8);
            Assert.IsType<LotteryGame>(play.game.menu.Top);
            Assert.NotEqual(0, play.app.scr_hensu[hensu_side_state]);
            Assert.True(play.game.sys.game_load(0));
            Assert.Equal((0, 0), (play.app.scr_hensu[hensu_side_state], play.app.scr_hensu[hensu_side_mode]));
            return;
        }
        if (play.Seen.Contains("There is no review page")) play.Press("enter");
        // The screens lie at different depths, so escape is pressed until none is left, three
        // times at most.
        for (int i = 0; i < 3 && play.game.menu.Top != null; i++) play.Press("escape").Frames(8);
        play.Frames(30);
        Assert.Null(play.game.menu.Top);
        Assert.Contains("Well?", play.Seen);
    }

    /// <summary>The purse shows what the chosen game takes.</summary>
    [Fact]
    public void A_stall_takes_tickets_and_has_no_shop_behind_it()
    {
        using Play play = Scene("open lottery");
        Assert.Contains("Lottery Tickets:", play.Seen);
        Assert.Contains("TLP:", play.Press("right").Seen);
        // One escape is enough here, as the lottery was opened directly and not from the shop's
        // entrance.
        play.Press("escape").Frames(30);
        Assert.Null(play.game.menu.Top);
        Assert.Contains("Well?", play.Seen);
    }

    /// <summary>Two rats and a clock: when it stops, they stop.</summary>
    [Fact]
    public void A_message_begins_a_battle_and_says_how_it_ends()
    {
        const int Clock = 6;
        using Play play = Scene("battle 152 with ec = 222");
        Assert.True(play.game.draw.efe_runs);
        play.Until(() => play.Phase == game_phase_battle);
        Assert.Equal((152, Clock, 3), (play.app.scr_hensu[hensu_battle_group], play.app.btl_emy[2].no, play.game.rules.living_chr_get(1)));
        // In the numbering of fighters the enemies follow the btl_ply_max places of the party, so
        // adding 2 means btl_emy[2], the clock. Its end must take the other two along, from 3
        // living to 0.
        play.game.rules.btl_death_set(play.app.fight.btl_ply_max + 2, 0);
        Assert.Equal(0, play.game.rules.living_chr_get(1));
    }
}
