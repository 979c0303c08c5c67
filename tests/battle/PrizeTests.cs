/*
 * Tries three prizes in running battles: a flask that is thrown, and a wedge and a blanket that
 * are worn. Meet hands them over before the sides are taken up, and GoThroughRound plays one whole
 * round while it gathers the log. The tests then compare Abram, his enemy and the bag with what a
 * single use should leave behind.
 */
using Tollmire.Party;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests.Battle;

/// <summary>What the arena's coins buy, in battles as players fight them.</summary>
public sealed class PrizeTests : IDisposable
{
    const int Flask = 70, Wedge = 287, Blanket = 288;

    readonly Play play = new();
    GameLib app => play.app;
    Fight fight => app.fight;
    PartyModel party => play.game.party;
    Fighter Abram => app.btl_chr[0];

    public void Dispose() => play.Dispose();

    FightingPlayer Meet(bool fingers, Action before)
    {
        play.Battle(14, 2, 20);
        before();
        return new FightingPlayer(play.ToSides(), fingers).Await();
    }

    void Wear(int item) => party.item_soubi_sub(PartyModel.FirstAccessorySlot, -1, 0, item, 0, 0);

    /// <summary>The others guard, and nobody falls. Gives all that was told.</summary>
    string GoThroughRound(FightingPlayer player)
    {
        // The log is read in each frame, since a line may be gone by the end of the round. A set
        // keeps a line that stays for many frames from being told twice.
        var told = new HashSet<string>();
        foreach (Fighter fighter in app.btl_chr) fighter.hp = fighter.hp_write = fighter.hp_max = 100_000;
        play.EachFrame = () => told.UnionWith([fight.log.btl_msg_log_tbl, fight.log.btl_msg_log_tbl2]);
        while (!play.Until(() => player.IsAsked || fight.btl_command_set_end).app.fight.btl_command_set_end) player.Choose("Guard");
        // Commands can be given again once the round has been played out, so this is where it
        // ends.
        play.Until(() => !fight.btl_command_set_end);
        play.EachFrame = null;
        return string.Join('\n', told);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Tea_is_thrown_once_and_costs_no_magic(bool fingers)
    {
        // Two flasks are given so that a second throw could show.
        FightingPlayer player = Meet(fingers, () => { party.item_chk(Flask, 1); party.item_chk(Flask, 1); });
        // This mark would repeat an action. Still only one flask may go, so 2 - 1 = 1 is left, and
        // the enemy loses strength by 15 once.
        Abram.flg3 |= Mark3.Repeats;
        int magic = Abram.sp;
        player.Choose("Item").Do("200 90", "enter");
        Assert.Equal(battle_phase_target_enemy, fight.btl_pha);
        Fighter enemy = app.btl_chr[play.game.flow.targets.Chosen];
        player.Confirm();
        Assert.Contains("Hot Flask", GoThroughRound(player));
        Assert.Equal((-15, true, magic, 1), (enemy.add_str, enemy.hp < 100_000, Abram.sp, party.get_have_item_num(Flask, 1)));
    }

    [Fact]
    public void A_wedge_makes_guarding_worth_more_until_there_is_no_more()
    {
        FightingPlayer player = Meet(fingers: false, () => Wear(Wedge));
        Assert.Contains("Door Wedge!", GoThroughRound(player));
        Assert.Equal((25, 0), (Abram.add_def, Abram.add_str));
        // At 50 the bonus is full, and the wedge must no longer announce itself.
        Abram.add_def = 50;
        Assert.DoesNotContain("Door Wedge!", GoThroughRound(player.Await()));
    }

    [Fact]
    public void A_blanket_gets_its_wearer_up_once_in_a_battle_also_when_his_team_comes_back()
    {
        Meet(fingers: false, () => Wear(Blanket));
        Fall();
        play.Until(() => Abram.hp > 0);
        Assert.Equal(Abram.hp_max / 2, Abram.hp);

        // Calling the team back sets its members up anew, and that must not make the used blanket
        // good again.
        play.game.flow.btl_party_chg(0);
        Fall();
        play.Until(() => fight.btl_pha == battle_phase_next_actor);
        Assert.Equal(0, Abram.hp);

        // Fells Abram by rule and jumps to the end of an action, the phase in which a fall is
        // dealt with.
        void Fall()
        {
            play.game.rules.btl_death_set(0, 0);
            fight.btl_pha = battle_phase_action_end;
        }
    }
}
