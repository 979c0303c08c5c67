/*
 * Plays rounds of a battle and checks what they leave in the fighters and in the list of commands.
 * Meet lines up two sides with round numbers; a test then puts states, flags or commands on them,
 * picks a step of the battle in fight.btl_pha and lets Until run frames up to a condition. Where
 * no frames are needed, the flow or the rules are called directly. The tests work on the fight of
 * the fixture, and Meet sets HP, MP and parameters anew, so it has to come before a fighter is
 * changed.
 */
using Tollmire.App;
using Tollmire.Battle;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests.Battle;

/// <summary>Whole rounds: everybody chooses, then the quickest acts first. Members fight by themselves here.</summary>
public class RoundTests : RulesFixture
{
    /// <summary>Lets the battle go on, frame by frame, until something is true.</summary>
    void Until(Func<bool> reached)
    {
        // The phase of the game and the phase within the battle are two things: this sets the
        // first, while the test has set fight.btl_pha before. A second call in the same test goes
        // on from the btl_pha that the first one reached.
        play.game.sys.GoTo(game_phase_battle);
        fight.btl_auto_flg_keep = true;
        play.Until(reached);
    }

    /// <summary>
    /// With no commands laid down, the phase of the next actor leads into a new round. The frames
    /// stop as soon as btl_stat_chk_flg is up, when states have had their effect but no blow has
    /// changed the numbers, so HP and MP can be compared exactly.
    /// </summary>
    void BeginRound()
    {
        fight.btl_pha = battle_phase_next_actor;
        Until(() => fight.btl_stat_chk_flg);
    }

    /// <summary>Gives somebody a state in its last or in one of its earlier rounds.</summary>
    void Ail(int idx, Timed state, States marks, int rounds, bool last = false)
    {
        // Mark and counter belong together: the one says that the state is there, the other how
        // long it has been. With start and end at 0 it has to go in the coming round, with 50 it
        // has to stay. The number of rounds must fit an sbyte.
        Of(idx).Gain(marks);
        Of(idx).stat_counter[(int)state] = new() { count = (sbyte)rounds, start = (sbyte)(last ? 0 : 50), end = (sbyte)(last ? 0 : 50) };
    }

    /// <summary>Luck for the next frames: each of them draws a number before anybody else does.</summary>
    void Draw(int luck)
    {
        // Six equal numbers cover the draws of the first frames, whoever takes them. Unlike With
        // in the fixture, this does not check that all of them are used up.
        for (int i = 0; i < 6; i++) play.game.sys.LaidOut.Enqueue(luck);
    }

    [Theory]
    [InlineData(0, 1000, 970)]
    [InlineData(2, 1000, 950)]
    [InlineData(3, 1000, 900)]
    [InlineData(9, 40, 1)]
    [InlineData(9, 1, 1)]
    public void Poison_hurts_more_from_round_to_round_but_neither_fells_nor_brings_to_reason(int rounds, int hp, int left)
    {
        // Of 1000 HP poison takes 30 at count 0, 50 at count 2 and 100 at count 3. It stops at 1
        // HP: 40 at count 9 leaves 1, and 1 stays 1. Confusion must outlast the loss, and hp_write
        // must follow hp.
        Meet();
        Of(Friend).hp = Of(Friend).hp_write = hp;
        Ail(Friend, Timed.Poison, Ailment.Poison, rounds);
        Ail(Friend, Timed.Confusion, Ailment.Confusion, 1);
        BeginRound();
        Assert.Equal((left, left, true), (Of(Friend).hp, Of(Friend).hp_write, Of(Friend).Has(Ailment.Confusion)));
    }

    [Fact]
    public void A_round_gives_back_takes_its_price_and_ends_what_has_lasted_long_enough()
    {
        // The hero starts at half his HP and MP so that the gain is not cut off at the maximum:
        // 500 + 100 and 50 + 10, a tenth of 1000 and of 100.
        Meet();
        Of(Hero).hp = Of(Hero).hp_write = 500;
        Of(Hero).sp = Of(Hero).sp_write = 50;
        Ail(Hero, Timed.RegainedHp, Mark3.RegainsHp, 1);
        Ail(Hero, Timed.RegainedMp, Mark3.RegainsMp, 1);
        Ail(Hero, Timed.Shields, Mark.Shield, 1);
        Ail(Enemy, Timed.Fury, Ailment.Fury, 1, last: true);
        Ail(Friend, Timed.StrongBlows, Mark2.StrongBlows, 1);
        Ail(Enemy, Timed.StrongBlows, Mark2.DoubleBlows, 1);
        // Guarding has no counter: the mark is set alone and has to be gone with the new round,
        // while the shield, which has one, stays.
        Of(Hero).flg |= Mark.Guards;
        BeginRound();
        Assert.Equal((600, 60, 60), (Of(Hero).hp, Of(Hero).sp, Of(Hero).sp_write));
        Assert.Equal((95, 90), (Of(Friend).sp, Of(Enemy).sp));      // what strong blows and double ones cost
        Assert.True(Of(Hero).Has(Mark.Shield) && !Of(Hero).Has(Mark.Guards));
        // Fury does not simply end, it turns into weariness. Comparing the whole of stat also
        // shows that no trace of fury is left beside it.
        Assert.Equal(Ailment.Weariness, Of(Enemy).stat);
    }

    /// <summary>
    /// The cases come from the table itself, so a new row is tested without a change here. It needs
    /// a counter and has to end both ways, or be named as an exception below.
    /// </summary>
    public static TheoryData<Ailment> Ailments => [.. AilmentRow.All.Select(row => row.Bit)];

    /// <summary>Only idleness waits for its own cure; fury and hovering need none.</summary>
    [Theory, MemberData(nameof(Ailments))]
    public void Each_ailment_ends_by_itself_and_by_a_cure(Ailment ailment)
    {
        Meet();
        Ail(Hero, AilmentRow.Of(ailment)!.Counter, ailment, 1, last: true);
        Draw(99);
        BeginRound();
        Assert.Equal(ailment == Ailment.Idleness, Of(Hero).Has(ailment));

        // The cures are tried on fresh fighters, with the ailment put straight into stat and no
        // counter, so time cannot be what ends it.
        foreach (SkillEffect cure in (SkillEffect[])[SkillEffect.CureOne, SkillEffect.CureAll])
        {
            Meet();
            Use(skill => (skill.Kind, skill.Effect) = (SkillKind.Support, cure));
            Of(Hero).stat = ailment;
            rules.skill_effect_draw_end(Hero);
            // The cure stands on both sides only so that a failure names it. Fury and hovering
            // stay here although they ended by themselves above; idleness stays in both halves.
            Assert.Equal((cure, ailment is Ailment.Idleness or Ailment.Fury or Ailment.Hovering), (cure, Of(Hero).Has(ailment)));
        }
    }

    [Fact]
    public void Whose_time_has_run_out_falls_before_anybody_acts()
    {
        Meet();
        Ail(Enemy, Timed.Countdown, Mark.Countdown, 1, last: true);
        fight.btl_pha = battle_phase_next_actor;
        // Stops when all have chosen and nobody has acted. Two members and two enemies would give
        // four commands; the fallen enemy must not get one, which leaves three.
        Until(() => fight.btl_command_set_end);
        Assert.Equal((0, 3), (Of(Enemy).hp, fight.btl_command_set_idx));
        Assert.DoesNotContain(fight.btl_command_dat[..3], command => command.actor == Enemy);
    }

    // Agility, its change in percent and the speed of a skill, 0 for a blow; then the order. Equals may change places.
    [Theory]
    [InlineData("100 0 0, 100 0 0, 150 0 0, 90 0 0", "2 1 0 3")]
    [InlineData("100 0 15, 100 0 5, 60 0 0, 140 0 0", "1 3 2 0")]
    [InlineData("100 -50 0, 100 50 0, 51 0 10, 149 0 10", "1 3 2 0")]
    public void The_quickest_acts_first(string fighters, string order)
    {
        // A skill speed of 10 changes nothing: 149 and 51 keep their places between 150 and 50,
        // which are 100 with 50 percent more or less. A lower speed is quicker: 5 brings an
        // agility of 100 before 140, and 15 puts it behind 60.
        Meet();
        string[] each = fighters.Split(", ");
        for (short i = 0; i < each.Length; i++)
        {
            int[] values = [.. each[i].Split(' ').Select(int.Parse)];
            (Of(i).agl, Of(i).add_agl) = ((short)values[0], (short)values[1]);
            // Each fighter gets a skill number of his own, because Use overwrites the row of that
            // number and a shared one would give all of them the last speed.
            if (values[2] != 0) Use(skill => skill.Speed = values[2], number: 100 + i);
            CommandCode skill = i < 2 ? CommandCode.Skill : CommandCode.EnemySkill, blow = i < 2 ? CommandCode.Attack : CommandCode.EnemyAttack;
            fight.btl_command_dat[i] = new(i, values[2] != 0 ? skill : blow, (short)(100 + i), 0);
        }
        fight.btl_command_set_idx = (sbyte)each.Length;
        // Sorts the commands in place, and only as many as btl_command_set_idx counts, so that has
        // to be set before.
        play.game.flow.btl_com_set_end();
        Assert.Equal(order, string.Join(' ', fight.btl_command_dat[..each.Length].Select(command => command.actor)));
    }

    [Fact]
    public void A_scene_says_who_begins_who_never_falls_and_whose_fall_ends_the_battle()
    {
        Meet();
        (play.game.flow.btl_event.begins, play.game.flow.btl_event.follows) = ((short)(Enemy + 1), Friend);
        // Agility alone gives 0 1 2 3. The event puts 3 first and 1 second, and the rest follow by
        // agility. The second pass sets no event again and expects the plain order: the wish holds
        // for one round.
        foreach (string order in new[] { "3 1 0 2", "0 1 2 3" })
        {
            for (short i = 0; i < 4; i++)
                (Of(i).agl, fight.btl_command_dat[i]) = ((short)(100 - i), new(i, i < 2 ? CommandCode.Attack : CommandCode.EnemyAttack, 0, 0));
            fight.btl_command_set_idx = 4;
            play.game.flow.btl_com_set_end();
            Assert.Equal(order, string.Join(' ', fight.btl_command_dat[..4].Select(command => command.actor)));
        }

        (play.game.flow.btl_event.btl_chr_no_death, play.game.flow.btl_event.btl_end_chr) = (1 << Friend, (short)Enemy);
        // btl_chr_no_death has a bit for each fighter, btl_end_chr is a single index. Friend is
        // kept at 1 HP, and with Enemy the other enemy falls too, though nothing was done to him.
        rules.btl_death_set(Friend, 0);
        rules.btl_death_set(Enemy, 0);
        Assert.Equal([1000, 1, 0, 0], Enumerable.Range(0, 4).Select(i => Of(i).hp));
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("paralyzed", 1, 33)]
    [InlineData("paralyzed", 0, 32)]
    [InlineData("asleep", 0)]
    [InlineData("turned", 0)]
    [InlineData("struck dumb", 0)]
    public void Who_loses_the_turn_also_loses_the_skill(string how, int used, int luck = 0)
    {
        Meet();
        Use(skill => (skill.Kind, skill.Target, skill.Speed) = (SkillKind.Support, TargetKind.Self, 1));
        if (how == "asleep") Ail(Hero, Timed.Sleep, Ailment.Sleep, 1);
        if (how == "paralyzed") Ail(Hero, Timed.Paralysis, Ailment.Paralysis, 1);
        // A paralyzed fighter loses the turn on a draw below 33: 32 stops him, 33 lets him act.
        Draw(luck);
        Of(Hero).vector = how == "turned";
        fight.btl_command_dat[0] = new(Hero, how == "struck dumb" ? CommandCode.None : CommandCode.Skill, 60, Hero);
        fight.btl_command_set_idx = 1;
        (fight.btl_command_set_end, fight.btl_pha) = (true, battle_phase_next_actor);
        Until(() => !fight.btl_command_set_end);
        // Whatever became of the turn, the mark of the ready skill must be gone and a fighter who
        // was turned away must look ahead again, or the next round would begin with leftovers.
        Assert.Equal((used, false, false), (play.game.sys.sint_get(hensu, 1085), Of(Hero).Has(Mark.SkillReady), Of(Hero).vector));
    }

    [Fact]
    public void A_skill_that_is_used_twice_is_paid_once()
    {
        Meet();
        Use(skill => (skill.MpCost, skill.Kind) = (10, SkillKind.Blow));
        Of(Hero).flg3 = Mark3.Repeats;
        fight.btl_command_dat[0] = new(Hero, CommandCode.Skill, 60, (short)Enemy);
        fight.btl_command_set_idx = 1;
        (fight.btl_command_set_end, fight.btl_pha) = (true, battle_phase_next_actor);
        var turns = new HashSet<Turn>();
        Until(() =>
        {
            // A use lasts several frames, but the set takes its Turn once. Two entries therefore
            // mean two uses, and 90 MP that the cost of 10 was taken once.
            if (turn.skill_act_flg) turns.Add(turn);
            return !fight.btl_command_set_end;
        });
        Assert.Equal((2, 90), (turns.Count, Of(Hero).sp));
    }

    [Fact]
    public void Some_get_up_again()
    {
        // The three marks bring back a quarter, half and all of 1000 HP. The fourth member has
        // none, stays at 0 and must be missing from the queue.
        Meet(members: 4);
        (Of(0).flg, Of(1).flg3, Of(2).flg3) = (Mark.WillRise, Mark3.WillRise, Mark3.WillRiseWhole);
        for (int i = 0; i < 4; i++) rules.btl_death_set(i, 0);
        fight.btl_pha = battle_phase_action_end;
        Until(() => fight.btl_pha == battle_phase_next_actor);
        Assert.Equal([250, 500, 1000, 0], app.btl_chr[..4].Select(member => member.hp));
        Assert.Equal([0, 1, 2, 4, 5], fight.btl_act_que_tbl[..fight.Standing]);
    }

    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 0)]
    public void Who_has_got_up_is_seen_before_the_next_one_acts(bool automatic, int frames)
    {
        Meet();
        (fight.btl_auto_flg, Of(Friend).flg) = (automatic, Mark.WillRise);
        rules.btl_death_set(Friend, 0);
        fight.btl_pha = battle_phase_action_end;
        Until(() => Of(Friend).hp > 0);
        int seen = 0;
        // The part after || is never true, as seen only grows; it just counts the frames spent in
        // this phase. btl_auto_flg makes the difference here, since Until sets btl_auto_flg_keep
        // in both cases.
        Until(() => fight.btl_pha != battle_phase_action_end || ++seen == 0);
        Assert.Equal(frames, seen);
    }

    // Whom a confused fighter meant, the draws, and whom he strikes.
    [Theory]
    [InlineData(Hero, new[] { 19 }, Hero)]
    [InlineData(Hero, new[] { 20, 50 }, Hero)]
    [InlineData(Hero, new[] { 20, 49, 1 }, 3)]
    [InlineData(2, new[] { 20, 50, 1 }, Friend)]
    public void A_confused_fighter_may_strike_the_other_side(int meant, int[] draws, int struck)
    {
        // A first draw below 20 keeps the target. Otherwise the second picks the side, enemies
        // below 50 and members from 50 on. A third is taken only if that is not the side that was
        // meant: 49, then 1, gives 2 + 1 = 3.
        Meet();
        Assert.Equal(struck, With(draws, () => play.game.flow.konran_skl_tag_chk(meant)));
    }

    [Theory]
    [InlineData(true, game_phase_battle_close)]
    [InlineData(false, game_phase_battle)]
    public void Fleeing_works_wherever_it_is_allowed(bool allowed, GamePhase phase)
    {
        Meet();
        (fight.btl_esc_flg, fight.btl_get_gold, fight.btl_pha) = (allowed, 100, battle_phase_escape);
        // Waits for either outcome, since a forbidden flight never closes the battle but goes on
        // to the next actor, with the gold untouched.
        Until(() => play.Phase != game_phase_battle || fight.btl_pha == battle_phase_next_actor);
        Assert.Equal((phase, allowed ? 0 : 100), (play.Phase, fight.btl_get_gold));
    }

    [Fact]
    public void Hits_in_a_row_are_those_of_one_side()
    {
        Meet();
        int After(int idx)
        {
            (fight.skl_combo_num, turn.skl_combo_num_flg) = (5, true);
            Act(idx);
            play.game.flow.btl_data_ini();
            return fight.skl_combo_num;
        }
        // The calls run from left to right on one fight, so Friend comes after Hero and only Enemy
        // is a change of sides.
        Assert.Equal((5, 5, 0), (After(Hero), After(Friend), After(Enemy)));
    }

    [Fact]
    public void What_an_event_wants_of_enemies_holds_after_a_change_of_teams()
    {
        var wants = new EventBattle { btl_menu_sel_chr = 1 << 2, btl_end_chr = 3, begins = 2, follows = 1 };
        // One member more moves the enemies up by one, whether they are given as a bit or as an
        // index. Follows is 1, a member, and stays.
        wants.Renumber(old: 2, now: 3);
        Assert.Equal(new EventBattle { btl_menu_sel_chr = 1 << 3, btl_end_chr = 4, begins = 3, follows = 1 }, wants);
    }
}
