/*
 * Checks how states begin, weaken a fighter and end, with the random draws laid out beforehand by
 * With, so that each threshold is tested on both sides. A test calls Meet for a fresh field,
 * changes fighters or teams directly, calls one rule and reads the fighter and attack_hit_flg.
 * Steps within a test build on each other: states, windows and changed parameters stay until the
 * next Meet or a cure. Clearing btl_esc_flg switches to the harsher battles, in which states are
 * harder to cause and changes are smaller.
 */
namespace Tollmire.Tests.Battle;

/// <summary>Ailments, raised and lowered parameters, and how long they last.</summary>
public class StateTests : RulesFixture
{
    /// <summary>
    /// The rule reports success through attack_hit_flg and not through a result, so the flag is
    /// read right after the call. The draws are used up in the order given.
    /// </summary>
    bool Tries(int idx, Ailment ailment, int chance, params int[] draws)
    {
        With(draws, () => rules.kyoutuu_stat_set(idx, ailment, chance, 0));
        return fight.attack_hit_flg;
    }

    [Fact]
    public void A_window_decides_when_a_state_may_end()
    {
        Meet();
        bool Ends(int idx, Timed timed, int count, int start, int end, params int[] draws)
        {
            Of(idx).stat = Ailment.Poison | Ailment.Sleep;
            // The count is stored one lower because the call counts the present round itself
            // before it looks at the window.
            Of(idx).stat_counter[(int)timed] = new() { count = (sbyte)(count - 1), start = (sbyte)start, end = (sbyte)end };
            return With(draws, () => rules.stat_counter_reset(idx, timed));
        }

        // With a window from 5 to 8, round 4 is too early, round 5 ends the state from a draw of
        // 75 upwards, and round 8 ends it even with a draw of 0.
        Assert.Equal((false, false, true), (Ends(Hero, Timed.Poison, 4, 5, 8), Ends(Hero, Timed.Poison, 5, 5, 8, 74), Ends(Hero, Timed.Poison, 5, 5, 8, 75)));
        Assert.Equal((true, false, true), (Ends(Hero, Timed.Poison, 8, 5, 8, 0), Ends(Hero, Timed.Poison, 1, 1, 30), Ends(Hero, Timed.Poison, 2, 1, 30, 94)));
        // Sleep does not wait for its window: a 75 wakes the hero in the first round, and his
        // poison stays.
        Assert.Equal((false, true, Ailment.Poison), (Ends(Hero, Timed.Sleep, 1, 5, 8, 74), Ends(Hero, Timed.Sleep, 1, 5, 8, 75), Of(Hero).stat));
        Assert.False(Ends(Enemy, Timed.Hovering, 98, Counter.Never, Counter.Never));

        // Some teams recover sooner, and enemies never profit from that.
        fight.btl_jinkei_type = (short)TeamEffect.Recovers;
        Assert.Equal((false, true, false), (Ends(Hero, Timed.Poison, 1, 5, 8, 69), Ends(Hero, Timed.Poison, 1, 5, 8, 70), Ends(Enemy, Timed.Poison, 1, 5, 8)));
        fight.btl_jinkei_type = (short)TeamEffect.Immunity;
        // Immunity does not end poison at a draw of 89, but wakes a sleeper at 65, where 75 was
        // needed without it.
        Assert.Equal((false, true), (Ends(Hero, Timed.Poison, 1, 5, 8, 89), Ends(Hero, Timed.Sleep, 1, 5, 8, 65)));
    }

    [Fact]
    public void Ailments_take_hold_by_chance_and_protection()
    {
        Meet();
        Act(Hero);
        // A state takes hold when the draw is below the chance: 59 against 60 does, 60 does not.
        Assert.Equal((true, false), (Tries(Enemy, Ailment.Poison, 60, 59), Tries(Enemy, Ailment.Sleep, 60, 60)));
        Assert.Equal((5, 8), (Of(Enemy).stat_counter[(int)Timed.Poison].start, Of(Enemy).stat_counter[(int)Timed.Poison].end));
        fight.btl_esc_flg = false;
        // With btl_esc_flg cleared, a chance of 60 shrinks to 10, so 9 takes hold and 10 fails.
        // Sure is not reduced.
        Assert.Equal((false, true, true), (Tries(Enemy, Ailment.Sleep, 60, 10), Tries(Enemy, Ailment.Sleep, 60, 9), Tries(Enemy, Ailment.Blindness, Sure, 99)));
        Assert.Equal((2, 2), (Of(Enemy).stat_counter[(int)Timed.Sleep].start, Of(Enemy).stat_counter[(int)Timed.Sleep].end));

        // Dwarves save the party: a quarter each, the leader in half of the cases.
        Of(Hero).syuzoku = Of(Friend).syuzoku = 2;
        // Leader and friend together protect with 50 + 25 = 75 in a hundred. The first draw passes
        // the chance of 100, the second is the rescue: 74 saves, 75 does not.
        Assert.Equal((false, true, true),
            (Tries(Friend, Ailment.Poison, 100, 0, 74), Tries(Friend, Ailment.Poison, 100, 99, 75), Tries(Hero, Ailment.Poison, Sure, 99)));

        // Fury and weariness undo each other; nobody becomes idle twice.
        Of(Friend).stat = Ailment.Fury;
        Assert.Equal((true, Ailment.None), (Tries(Friend, Ailment.Weariness, Sure, 0), Of(Friend).stat));
        Of(Friend).hp = Of(Friend).hp_write = 700;
        // Idleness halves the limits: HP of 700 are cut to the new limit of 500, and SP fall to
        // 50. The cure below lifts the limit again but gives no HP back.
        Assert.Equal((true, 500, 500, 50, false),
            (Tries(Friend, Ailment.Idleness, Sure, 0), Of(Friend).hp, Of(Friend).hp_max, Of(Friend).sp, Tries(Friend, Ailment.Idleness, Sure)));
        rules.btl_cure_suijaku(Friend);
        Assert.Equal((500, 1000), (Of(Friend).hp, Of(Friend).hp_max));

        // Cured in the battle, whoever came idle into it has all of his HP when he gets up again.
        party.Record(party.CharacterOf(Friend)).Status = (short)Ailment.Idleness;
        rules.btl_death_set(Friend, 0);
        Assert.Equal((1000, 100), (Of(Friend).hp_max, Of(Friend).sp_max));

        // The hero still carries the poison from the dwarves' check above, so only confusion and
        // sleep are certain to be new here.
        With([2, 99, 99, 2, 0, 99, 99], () => rules.rand_ijyou_set(Hero, 3, 0));
        Assert.Equal(Ailment.Poison | Ailment.Confusion | Ailment.Sleep, Of(Hero).stat);
    }

    const int Sure = Tollmire.Battle.Rules.BattleRules.Sure;

    [Fact]
    public void The_stronger_change_of_a_parameter_counts()
    {
        Meet();
        Fighter enemy = Of(Enemy);
        void Turn(Change mode, int percent) => With([], () => rules.para_chg_dat_set(Enemy, mode, percent, 0));

        Turn(Change.StrengthUp, 30);
        Assert.Equal((30, Ailment.StrengthUp, "2 StrengthUp 0 @0"), (enemy.add_str, enemy.stat, Numbers));
        // A weaker change in the same direction is a miss and leaves the 30 as it is. A stronger
        // one replaces it, but 90 is cut to 50.
        Turn(Change.StrengthUp, 20);
        Assert.Equal((30, false), (enemy.add_str, fight.attack_hit_flg));
        Turn(Change.StrengthUp, 90);
        Turn(Change.MindDown, 90);
        Assert.Equal((50, -50, -50), (enemy.add_str, enemy.add_mnd, enemy.add_mdef));
        // The opposite change replaces the old one instead of being added to it: +50 becomes -50,
        // not 0, and the mark for the raised strength goes.
        Turn(Change.StrengthDown, 90);
        Assert.Equal((-50, Ailment.StrengthDown | Ailment.MindDown), (enemy.add_str, enemy.stat));

        // Events lose less, and for a shorter time; a miss is seen.
        Meet();
        // Meet sets up the field anew, so the fighter is fetched again before it is read.
        enemy = Of(Enemy);
        fight.btl_esc_flg = false;
        Turn(Change.DefenseDown, 90);
        Turn(Change.DefenseDown, 10);
        Assert.Equal((-25, 2, 3, "2 DefenseDown 0 @0, 2 Hp 0 @0"),
            (enemy.add_def, enemy.stat_counter[(int)Timed.Defense].start, enemy.stat_counter[(int)Timed.Defense].end, Numbers));

        // An elf saves the party from that.
        Of(Friend).syuzoku = 1;
        // One elf rescues in a quarter of the cases: 24 saves the agility, 25 lets the strength
        // fall.
        With([24], () => rules.para_chg_dat_set(Hero, Change.AgilityDown, 20, 0));
        With([25], () => rules.para_chg_dat_set(Hero, Change.StrengthDown, 20, 0));
        Assert.Equal((0, -20), (Of(Hero).add_agl, Of(Hero).add_str));
        With([99, 99, 99, 99, 99], () => rules.para_all_down_set(Hero, 30, 100, 0, 0));
        Assert.Equal((-30, -30, -30, -30), (Of(Hero).add_agl, Of(Hero).add_str, Of(Hero).add_def, Of(Hero).add_mnd));
        rules.bad_stat_del(Hero);
        Assert.Equal((0, Ailment.None), (Of(Hero).add_agl, Of(Hero).stat));
    }
}
