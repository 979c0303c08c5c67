/*
 * Plays whole battles from the field and checks what the return brings: messages, darkness, items,
 * place and experience. A test opens a map at a story moment, starts a fight through Meet, a
 * script scene or the setup phase, and waits until the phase is the field again. Battles run by
 * themselves through btl_auto_flg_keep, and changed HP settles who wins. The script variables for
 * group, side state and side mode must be set before the setup phase begins, as they choose the
 * fight and how its end is treated.
 */
using Tollmire.Party;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Battle;

public class HomecomingTests
{
    [Fact]
    public void Whoever_flees_from_a_lost_fight_hears_what_it_has_done_to_everybody()
    {
        const int TooStrong = 40;
        using var play = Play.OnMap(2, moment: "v20=20");
        play.Meet(TooStrong).Until(() =>
        {
            // The condition is also the place where the flag is set, again at each check, so the
            // party fights by itself until the menu of the defeated opens.
            play.app.fight.btl_auto_flg_keep = true;
            return play.app.fight.btl_pha == BattlePhase.battle_phase_wiped_menu;
        }).Frames(15);
        play.Press("down").Press("enter").Frames(5).Press("up").Press("enter").Until(() => play.Phase == game_phase_field).Frames(20);
        Assert.Contains("exhausted", play.Seen);
        play.Press("enter").Frames(10);
        Assert.DoesNotContain("exhausted", play.Seen);
    }

    /// <summary>The boar in its hole knocks everybody out, and the scene goes on in the dark: without a glimpse of people who stand there.</summary>
    [Fact]
    public void Nobody_sees_the_field_between_a_lost_fight_and_the_dark()
    {
        using var play = Play.OnMap(11, "f6 11,9", "v20=20");
        play.Press("up", 8);
        // The bound of 500 keeps a fight that doesn't end from hanging the test; the wait for the
        // field then follows.
        for (int k = 0; k < 500 && play.Phase != game_phase_battle_return; k++)
        {
            play.app.fight.btl_auto_flg_keep = true;
            play.Press("enter");
        }
        play.Until(() => play.Phase == game_phase_field).Frames();
        // From the first field frame on, the screen must stay filled until the text with the
        // kettle appears, and that within 200 frames.
        for (int frame = 0; !play.Seen.Contains("kettle"); frame++, play.Frames())
            Assert.True(frame < 200 && play.app.scr_flg[flg_screen_fill] != 0, $"the field can be seen in frame {frame}: {play.Seen}");
    }

    /// <summary>Nor does what it does stand among the records.</summary>
    [Theory]
    [InlineData(1, 3)]
    [InlineData(0, 2)]
    public void Only_a_boar_that_nobody_can_hurt_gives_back_what_was_used_on_it(int cork, int left)
    {
        const int Boar = 150, Story = 3, MayBeLost = 2, Teardrop = 17;
        using var play = Play.OnMap(2, moment: "v20=20");
        var (app, party) = (play.app, play.game.party);
        // Removing 99 first makes the stock exactly 3, whatever the saved moment held. One is then
        // used, so 2 are left, or 3 again when the cork flag is set.
        party.item_chk(Teardrop, PartyModel.Remove, 99);
        party.item_chk(Teardrop, PartyModel.Add, 3);
        app.scr_flg[flg_cork] = (sbyte)cork;
        (app.scr_hensu[hensu_battle_group], app.scr_hensu[hensu_side_state], app.scr_hensu[hensu_side_mode]) = (Boar, Story, MayBeLost);
        play.game.sys.GoTo(game_phase_battle_setup);
        play.ToSides();
        party.TakeOne(Teardrop);
        // With 1 HP apiece the members lose quickly.
        for (int idx = 0; idx < app.fight.btl_ply_max; idx++) app.btl_chr[idx].hp = app.btl_chr[idx].hp_write = 1;
        app.fight.btl_auto_flg_keep = true;
        play.Until(() => play.Phase == game_phase_field);
        Assert.Equal(left, party.get_have_item_num(Teardrop, 1));
        Assert.Equal(cork != 0, party.CountOf(hensu_most_taken) == 0);
    }

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(13, 5, true)]
    [InlineData(170, 5, false)]
    public void A_battle_ends_where_it_began(int group, int seed, bool chance)
    {
        using var play = Play.OnMap(2, moment: "v20=20");
        var app = play.app;
        FieldCharacter hero = play.Hero;
        var (x, y, map) = (hero.x, hero.y, app.scr_hensu[hensu_map]);
        long learned = play.game.party.Member(0).Experience;

        app.sys_save[Setting.ResidentModels] = 1;
        // Set to 1 beforehand, so that the 0 expected at the end proves that the battle has
        // cleared it.
        app.scr_flg[flg_outcome] = 1;
        app.scr_hensu[hensu_battle_group] = (short)group;
        // Without chance the fight belongs to a script, which finds side state 1 after the
        // victory; a chance fight leaves 0.
        if (!chance) (app.scr_hensu[hensu_side_state], app.scr_hensu[hensu_side_mode]) = (3, 0);
        play.game.sys.set_seed(0, seed);
        play.game.sys.GoTo(game_phase_battle_setup);
        play.ToSides();
        app.fight.btl_auto_flg_keep = true;
        // One HP against 100,000 makes victory quick, which the check for gained experience needs.
        for (int idx = 0; idx < app.fight.btl_chr_max; idx++)
        {
            Fighter fighter = app.btl_chr[idx];
            fighter.hp = fighter.hp_write = fighter.hp_max = app.fight.IsEnemy(idx) ? 1 : 100_000;
        }
        play.ToTheEnd().Until(() => play.Phase == game_phase_field).Frames(5);

        Assert.Equal((x, y, map), (hero.x, hero.y, app.scr_hensu[hensu_map]));
        Assert.True(play.game.party.Member(0).Experience > learned);
        Assert.Equal((chance ? 0 : 1, 0), (app.scr_hensu[hensu_side_state], app.scr_flg[flg_outcome]));

        // Of all models only those stay that the player wants to keep.
        Assert.Equal([8], Enumerable.Range(0, 141).Where(slot => play.game.draw.cobj_data_obj[slot] != null));
    }
}
