/*
 * Opens the item and skill lists over a running battle, presses keys and checks which number the
 * list hands back. Each test has a battle of its own with the same seed, which the constructor
 * brings to the battle phase and Dispose ends. The tests change fighters or script values directly
 * and then go through Choose, which returns the answer of the list.
 */
using Tollmire.Menu;

namespace Tollmire.Tests.Menus;

/// <summary>The lists of a battle: what can't be used now can't be chosen, and the battle learns what was.</summary>
public sealed class BattleListTests : IDisposable
{
    const int LowPotion = 0, AngelTeardrop = 17, Gemstone = 28;
    /// <summary>
    /// Tobin is counted by his place in btl_chr here; ItemScreenTests uses 3 for him in calls to
    /// the party.
    /// </summary>
    const int Abram = 0, Tobin = 1;

    readonly Play play = new Play().Battle(group: 0, seed: 5, level: 40);

    public BattleListTests() => play.Until(() => play.Phase == game_phase_battle).Frames(60);

    public void Dispose() => play.Dispose();

    int? Choose(Screen<int> list, params string[] keys)
    {
        // Stays -1 while the list has not answered, which is different from null, the answer of a
        // list left with escape.
        int? chosen = -1;
        play.game.menu.add_menu(list, answer => chosen = answer);
        play.Frames(3);
        foreach (string key in keys) play.Press(key).Frames(12);
        return chosen;
    }

    [Fact]
    public void Things_that_get_somebody_up_wait_until_somebody_has_fallen()
    {
        foreach (int item in (int[])[LowPotion, AngelTeardrop, Gemstone]) play.game.party.item_chk(item, 1);
        Assert.Equal(LowPotion, Choose(new BattleItemScreen(play.game), "enter"));
        // Nobody has fallen yet, so enter on the teardrop must be refused and escape ends the
        // list. Had it been taken, the answer would be 17.
        Assert.Null(Choose(new BattleItemScreen(play.game), "right", "enter", "escape"));
        play.app.btl_chr[Tobin].hp = 0;
        Assert.Equal(AngelTeardrop, Choose(new BattleItemScreen(play.game, chosen: AngelTeardrop), "enter"));
        Assert.Equal([LowPotion, AngelTeardrop], play.game.party.have_item_list[..play.game.party.have_item_list_max]); // gemstones stay in the bag
    }

    [Fact]
    public void A_skill_is_chosen_by_who_can_pay_for_it()
    {
        const int Heal2 = 24;
        Assert.Equal(Heal2, Choose(new BattleSkillScreen(play.game, Abram, chosen: Heal2), "enter"));
        // One point less than the skill costs him, so enter does nothing and escape gives null.
        play.app.btl_chr[Abram].sp_write = play.game.party.ace_shouhi_sp_get(Abram, play.game.data.Skill(Heal2).MpCost, Heal2) - 1;
        Assert.Null(Choose(new BattleSkillScreen(play.game, Abram, chosen: Heal2), "enter", "escape"));
    }

    /// <summary>Classes: 0 dark magic and the rest, 1 light magic, 2 what warriors do. A further one counts as far as its level and its limit go.</summary>
    [Theory]
    [InlineData("0 0 0", true, true, true)]
    [InlineData("1 -1 -1", false, true, false)]
    [InlineData("0 2 -1", true, false, true)]
    [InlineData("0 -1 2", true, false, false)]
    public void A_scene_may_leave_a_fighter_some_classes_of_skills(string classes, bool dark, bool light, bool strong)
    {
        const int Fire = 0, Heal2 = 24, WarriorSkill = 40, OwnClasses = 872, SecondLimit = 848, LevelsOfWarriors = 912;
        short[] hensu = play.app.scr_hensu;
        // The three numbers go to entries 872 to 874. All zeros shut out none of the three skills,
        // and -1 adds no class.
        classes.Split(' ').Select(short.Parse).ToArray().CopyTo(hensu, OwnClasses);
        // The level is set one below the rank of the skill, which shuts it out when class 2 stands
        // third, as in "0 -1 2". Standing second, as in "0 2 -1", it passes with the same level.
        int rank = play.game.data.Skill(WarriorSkill).Rank;
        (hensu[LevelsOfWarriors], hensu[SecondLimit]) = ((short)(rank - 1), 99);
        Assert.Equal((dark, light, strong), (May(Fire), May(Heal2), May(WarriorSkill)));
        // The list must agree with chr_zoku_chk. Where enter is taken, the escape after it must
        // not change the answer.
        Assert.Equal(light ? Heal2 : null, Choose(new BattleSkillScreen(play.game, Abram, chosen: Heal2), "enter", "escape"));

        bool May(int skill) => play.game.party.chr_zoku_chk(Abram, skill);
    }
}
