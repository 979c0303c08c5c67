/*
 * Whole fights are played here with a box among the monsters, from the choice of commands to the
 * end. BoxOf finds its index, AimRound gives every member an attack on it or on somebody else, and
 * Until lets the game run to the moment that a test wants to look at. The fights by order need no
 * AimRound, as the party chooses for itself.
 */
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Battle;

/// <summary>Boxes among the monsters: they wait to be opened, and no fight waits for them.</summary>
public sealed class BoxTests
{
    /// <summary>
    /// WithBox is the seed: with it this group has a box at this level. Another seed or level may
    /// leave BoxOf with nothing to find, and First then throws.
    /// </summary>
    const int BlueWood = 11, WithBox = 5, Level = 40;

    static int BoxOf(Play play) => Enumerable.Range(0, play.app.fight.btl_chr_max).First(play.game.rules.IsBox);

    /// <summary>Gives each command of a round to the box, or to somebody else.</summary>
    static void AimRound(Play play, bool atBox)
    {
        // Keys move the aim until it rests on the box, or on anybody else. After four steps down
        // without success the test fails instead of going on for ever.
        var player = new FightingPlayer(play, fingers: false);
        for (int member = 0; member < play.app.fight.btl_ply_max; member++)
        {
            player.Await().Choose("Attack");
            for (int tries = 0; play.game.rules.IsBox(play.game.flow.targets.Chosen) != atBox; tries++)
                player.Do("", tries < 4 ? "down" : throw new PlayException("Nobody can be aimed at."));
            player.Confirm();
        }
    }

    [Fact]
    public void The_first_blow_opens_it_the_second_empties_it_and_a_second_try_finds_it_full()
    {
        using Play play = new Play().Battle(BlueWood, WithBox, Level).ToSides();
        // The content is noted before the first blow, to be compared with what the party gets and
        // with what is inside after the retry.
        int box = BoxOf(play), thing = Foe().dat.Item;
        Assert.Equal("Wild Box", play.game.flow.NameOf(box));
        AimRound(play, atBox: true);
        // The members' blows of this one round do both: the first opens the box and leaves it a
        // maximum of 1 HP, a later one empties it. The run must stop between them to see the new
        // name while nothing has been won.
        play.Until(() => play.app.btl_chr[box].hp_max == 1);
        Assert.Equal(("Moss Lidling", 0), (play.game.flow.NameOf(box), play.app.fight.get_item_cnt));
        play.Until(() => play.app.btl_chr[box].hp == 0);
        Assert.Equal((1, thing), (play.app.fight.get_item_cnt, play.app.fight.getItem[0].item));
        play.Until(() => play.app.fight.log.btl_msg_log_tbl2.StartsWith("Inside Moss Lidling: "));

        play.game.flow.btl_retry();
        play.ToSides();
        Assert.Equal(("Wild Box", thing), (play.game.flow.NameOf(box), Foe().dat.Item));

        // Looked up anew at each call, so that after the retry it gives the foe of the new fight.
        // Enemies follow the members in btl_chr but start at 0 in btl_emy.
        Foe Foe() => play.app.btl_emy[box - play.app.fight.btl_ply_max];
    }

    [Fact]
    public void It_does_nothing_and_leaves_when_nobody_else_stands()
    {
        using Play play = new Play().Battle(BlueWood, WithBox, Level).ToSides();
        int box = BoxOf(play);
        for (int round = 0; !play.app.fight.battle_end_flg; round++)
        {
            AimRound(play, atBox: false);
            // The commands of a round are complete only now, so this is the moment to see that
            // none has the box as its actor. The next wait lets the round pass, or the fight end,
            // before anybody is aimed at again.
            play.Until(() => play.app.fight.btl_command_set_end);
            Assert.DoesNotContain(play.app.fight.btl_command_dat[..play.app.fight.btl_command_set_idx], command => command.actor == box);
            play.Until(() => play.app.fight.battle_end_flg || !play.app.fight.btl_command_set_end);
        }
        Assert.Equal(1, play.app.scr_flg[flg_box_walked]);
        play.ToTheEnd();
    }

    /// <summary>Poison and the like are in vain, and whoever fights by himself must know.</summary>
    [Fact]
    public void Parties_that_fight_by_themselves_come_to_an_end_with_all_of_them()
    {
        // One game plays all the fights in a row, each group with both orders. A fight that never
        // ended would keep ToTheEnd from coming back.
        using var play = new Play();
        foreach (int group in (int[])[BlueWood, 18, 22, 27, 59, 77])
            foreach (int order in (int[])[0, 2])
            {
                play.Battle(group, seed: group, level: 65).GiveOrder(order);
                play.ToSides().ToTheEnd();
            }
    }
}
