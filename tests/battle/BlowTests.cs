/*
 * Blows and used things are run straight through the battle rules, with no screen or player in
 * between. A test sets the fight with Meet, alters fighters, gear or marks, and hands With the
 * luck in the order in which the rules draw it: first the aim, then each blow. Strike and UseOn
 * set an action up, Land brings the moment in which it works, and btl_act_end settles it or starts
 * what follows, such as a counterattack. The fight, turn and party that the tests read afterwards
 * are shared with the rules.
 */
using static Tollmire.BattlePhase;

namespace Tollmire.Tests.Battle;

/// <summary>A normal attack from the aim to its end.</summary>
public class BlowTests : RulesFixture
{
    /// <summary>Luck of an aim: no miss, no critical hit, and a draw for the effect.</summary>
    static readonly int[] hits = [2, 3, 0], misses = [1], critical = [2, 2, 0];

    /// <summary>Luck of a blow that hurts: nothing more or less than 100, no healing, a draw without a use, no countdown.</summary>
    static readonly int[] hurts = [10, 0, 0, 99];

    /// <summary>A blow is set up, its moment comes, and its numbers are settled.</summary>
    void Strike(int from, int at, bool settle = true)
    {
        // The one who acts must be known before the attack is set up, and the aim must have filled
        // the target table before Land walks through it.
        Act(from);
        rules.btl_attack_dat_set();
        // Indexes below btl_ply_max are members, the rest enemies, whose blow has a show of its
        // own.
        if (from >= fight.btl_ply_max) fight.btl_effect = ActionShow.EnemyAttack;
        fight.Attack_Target = (short)rules.nor_atk_tag_set(from, at);
        Land();
        // Settling empties Numbers, so a test that wants to read them passes settle: false and
        // calls btl_act_end by itself.
        if (settle) rules.btl_act_end(0);
    }

    /// <summary>
    /// Carries out whatever is aimed at present. It works for a counterattack or a used thing as
    /// well as for a first blow, since it asks only for the target table that the rules have
    /// filled.
    /// </summary>
    void Land()
    {
        fight.btlaniTime = 0;
        foreach (short target in fight.btl_tag_set_tbl[..fight.tag_set_idx_max])
        {
            fight.Attack_Target = target;
            rules.btl_efe_draw(target);
        }
    }

    /// <summary>
    /// The enemy starts with 1000 HP and an even blow takes 90 plus the luck drawn: 10 makes it 100
    /// and leaves 900. A critical blow takes half as much again, so its luck starts from 135, and
    /// 15 makes it 150.
    /// </summary>
    [Fact]
    public void A_blow_hits_hurts_and_fells()
    {
        Meet(members: 1);
        With([.. hits, .. hurts], () => Strike(Hero, Enemy, settle: false));
        Assert.Equal(("1 Attack -100 @0", battle_phase_effect_wait, 1), (Numbers, fight.btl_pha, fight.skl_combo_num));
        With([], () => rules.btl_act_end(0));
        Assert.Equal((900, 900, "", battle_phase_action_end), (Of(Enemy).hp, Of(Enemy).hp_write, Numbers, fight.btl_pha));

        // A miss ends the draws for the aim after one number, yet the 10 for the damage is still
        // in the list.
        With([.. misses, 10], () => Strike(Hero, Enemy));
        With([.. critical, 15, 0, 0, 99], () => Strike(Hero, Enemy, settle: false));
        Assert.Equal("1 CriticalMark 0 @0, 1 Critical -150 @8", Numbers);
        rules.btl_act_end(0);

        // Who falls leaves something, and the attacker might strike again.
        Of(Enemy).hp = Of(Enemy).hp_write = 90;
        // A blow of 100 meets 90 HP, and HP stop at 0 instead of going below. The felling asks for
        // more luck: three draws for the spoils and one for striking again.
        With([.. hits, 10, 0, 0, 99, /* spoils */ 20, 0, 0, /* again */ 0], () => Strike(Hero, Enemy));
        Assert.Equal((0, 1, 1), (Of(Enemy).hp, fight.btl_mst_max, fight.btl_chr_death));
    }

    [Fact]
    public void More_blows_are_aimed_one_by_one()
    {
        Meet(members: 1);
        Of(Hero).flg3 = Mark3.TwoMoreBlows;
        // The aims after the first take two draws, not three: the draw for the effect comes once.
        // A miss among the blows still shows its 0, five after the blow before it, and doesn't
        // stop the third.
        With([.. hits, .. hurts, /* misses */ 1, 10, /* hits */ 2, 3, .. hurts], () => Strike(Hero, Enemy, settle: false));
        Assert.Equal("1 Attack -100 @0, 1 Attack 0 @5, 1 Attack -100 @10", Numbers);

        // Nobody strikes whom his team has felled already.
        Meet(members: 1);
        Of(Hero).flg3 = Mark3.TwoMoreBlows;
        fight.btl_jinkei_type = (short)TeamEffect.FellingCriticals;
        // The list holds no luck for the two blows that are left, and no countdown for the fallen.
        // The enemy is counted among the dead once.
        With([.. critical, 15, 0, 0, /* spoils */ 20, 0, 0], () => Strike(Hero, Enemy, settle: false));
        Assert.Equal((0, 1, "Swoon!"), (Of(Enemy).hp, fight.btl_chr_death, fight.log.btl_msg_log_tbl));
    }

    /// <summary>
    /// Fury makes Friend ready to strike back, but also lets him take 130 instead of 100, hence
    /// 870. btl_act_end aims the counterattack itself, so the second half needs only Land and no
    /// new Strike.
    /// </summary>
    [Fact]
    public void Who_is_ready_strikes_back_once()
    {
        Meet(members: 2);
        Of(Friend).stat = Ailment.Fury;
        With([.. hits, 13, 0, 0, 99, /* strikes back */ 2, 3], () => Strike(Enemy, Friend));
        Assert.Equal((870, battle_phase_act, Course.Counterattack), (Of(Friend).hp, fight.btl_pha, turn.other_flg));
        Assert.EndsWith(" countered!", fight.log.btl_msg_log_tbl);
        // Now both are furious: 100 * 1.3 * 1.3 is 169, its tenth is 16, and a luck of 16 leaves
        // it at 169, so 831 remain. The enemy would be ready to strike back too, but a
        // counterattack isn't answered, and the action ends.
        Of(Enemy).stat = Ailment.Fury;
        With([16, 0, 0, 99], Land);
        With([], () => rules.btl_act_end(0));
        Assert.Equal((831, battle_phase_action_end), (Of(Enemy).hp, fight.btl_pha));

        // A weapon that reaches many strikes all of them back.
        Meet(members: 2);
        Of(Friend).stat = Ailment.Fury;
        Wear(Friend, Gear.ReachesAll, 1);
        // Each enemy reached is aimed at separately, so the two draws of an aim come twice.
        With([.. hits, 13, 0, 0, 99, /* strikes back */ 2, 3, 2, 3], () => Strike(Enemy, Friend));
        With([13, 0, 0, 99, 13, 0, 0, 99], Land);
        Assert.Equal($"{Enemy} Attack -130 @0, {Enemy + 1} Attack -130 @0", Numbers);

        // Three reasons not to strike back in spite of the fury: he can't move, he has just been
        // turned round, or the blow fells him.
        foreach (Action<Fighter> can_t in (Action<Fighter>[])
            [f => f.stat |= Ailment.Paralysis, f => (f.vector, f.flg) = (true, Mark.JustTurned), f => f.hp = f.hp_write = 1])
        {
            Meet(members: 2);
            Of(Friend).stat = Ailment.Fury;
            can_t(Of(Friend));
            // Cleared by hand, so that a counterattack found below can only come from this blow.
            turn.other_flg = 0;
            Strike(Enemy, Friend);
            Assert.False(turn.other_flg.HasFlag(Course.Counterattack));
        }
    }

    /// <summary>An enemy beside himself with fury strikes back before that, whether it hurts or not.</summary>
    [Theory]
    [InlineData(Mark.None)]
    [InlineData(Mark.Barrier)]
    public void Who_has_felled_one_of_many_goes_on_at_the_others(Mark has)
    {
        Meet(members: 2);
        Wear(Hero, Gear.ReachesAll, 1);
        // Both effects stand in one row, so that the blow reaches everybody and may also be
        // followed by another.
        play.game.data.soubi_kouka_tbl[Hero] = [(int)Gear.ReachesAll, (int)Gear.StrikesAgain, 1, 1];
        Of(Hero).flg |= has;
        Of(Enemy).hp = Of(Enemy).hp_write = 1;
        Of(Enemy + 1).stat = Ailment.Fury;
        Strike(Hero, Enemy);
        // One enemy has fallen and the other is furious. The counterattack goes first, and only
        // when it has been settled does the follow-up begin, with the fallen enemy no longer among
        // its targets.
        Assert.Equal((Course.Counterattack, Enemy + 1), (turn.other_flg, turn.btl_counter_use_idx));
        Land();
        rules.btl_act_end(0);
        Assert.Equal(Course.FollowUp, turn.other_flg);
        Assert.All(fight.btl_tag_set_tbl[..fight.tag_set_idx_max], target => Assert.InRange(target, Enemy + 1, fight.btl_chr_max - 1));
    }

    [Fact]
    public void Whoever_protects_takes_one_blow_for_another()
    {
        Meet(members: 3);
        (Of(Friend).flg, Of(Friend).kabaware_chr_idx) = (Mark.Protects, Hero);
        // The blow is aimed at Hero, but the number appears at index 1, which is Friend. He takes
        // 50, half of an even blow, so the luck in the middle is 5.
        With([.. hits, 5, 0, 0, 99], () => Strike(Enemy, Hero, settle: false));
        Assert.StartsWith("1 Attack -5", Numbers);
        Assert.Equal((Mark.SteppedOut, Mark3.Covered), (Of(Friend).flg & Mark.SteppedOut, Of(Hero).flg3));
        rules.btl_act_end(0);

        // With the cover taken off Hero and the protector asleep, the next blow reaches Hero in
        // full: 900 are left to him, while Friend keeps the 950 from before.
        Of(Hero).flg3 = 0;
        Of(Friend).stat = Ailment.Sleep;
        With([.. hits, 10, 0, 0, 99], () => Strike(Enemy, Hero));
        Assert.Equal((900, 950), (Of(Hero).hp, Of(Friend).hp));
    }

    [Fact]
    public void Weapons_add_to_blows()
    {
        Meet(members: 1);
        Wear(Hero, Gear.MpFromBlows, 10);
        Of(Hero).sp = Of(Hero).sp_write = 50;
        // The MP won are shown as a number of their own at the attacker, and both sp and sp_write
        // have them once the blow is settled.
        With([.. hits, .. hurts], () => Strike(Hero, Enemy, settle: false));
        Assert.Equal("1 Attack -100 @0, 0 Mp 10 @6", Numbers);
        rules.btl_act_end(0);
        Assert.Equal((60, 60), (Of(Hero).sp, Of(Hero).sp_write));

        Wear(Hero, Gear.Poisons, 25);
        // A weapon that poisons draws once more, just before the countdown. With 25 the draw must
        // be below it: 24 poisons, 25 doesn't.
        With([.. hits, 10, 0, 0, /* poisons */ 24, 99], () => Strike(Hero, Enemy));
        With([.. hits, 10, 0, 0, /* doesn't */ 25, 99], () => Strike(Hero, Enemy + 1));
        Assert.Equal((Ailment.Poison, Ailment.None), (Of(Enemy).stat, Of(Enemy + 1).stat));

        Wear(Hero, Gear.DelaysTurn, 50);
        With([.. hits, .. hurts], () => Strike(Hero, Enemy));
        Assert.Equal((true, "Delayed turn!"), (Of(Enemy).held_up, fight.log.btl_msg_log_tbl));
    }

    [Fact]
    public void Things_heal_when_they_have_been_seen()
    {
        const int LowPotion = 0, Teardrop = 17, Antidote = 31;
        Meet(members: 2);
        app.sys_save[Setting.BattleEffects] = 0;
        Of(Friend).hp = Of(Friend).hp_write = 500;
        // A potion brings 100 HP and is used up: neither the count nor the list of things has it
        // afterwards.
        UseOn(LowPotion, Friend);
        Assert.Equal((600, 0, false), (Of(Friend).hp, party.get_have_item_num(LowPotion, 1), party.have_item_list_chk(LowPotion)));

        Of(Friend).stat = Ailment.Poison | Ailment.Sleep;
        UseOn(Antidote, Friend);
        // Only the poison goes. Sleep is no matter for this thing and must stay.
        Assert.Equal(Ailment.Sleep, Of(Friend).stat);

        rules.btl_death_set(Friend, 0);
        UseOn(Teardrop, Friend);
        Assert.True(Of(Friend).hp > 0);
        Assert.Equal((0, 4), (fight.btl_chr_death, fight.Standing));
    }

    /// <summary>
    /// Runs a thing through the same moments as a blow. btl_item_use_dat_set takes the place of Act
    /// and of the aim, so Land finds its target in the table.
    /// </summary>
    void UseOn(int item, int idx)
    {
        party.item_chk(item, 1);
        rules.btl_item_use_dat_set(item, idx);
        Land();
        rules.btl_act_end(0);
    }

    [Fact]
    public void A_breakfast_gives_back_everything_and_other_prizes_strengthen_or_bring_more()
    {
        const int Breakfast = 71, Letter = 72, Bookmark = 73, Homework = 74;
        Meet(members: 3);
        app.sys_save[Setting.BattleEffects] = 0;
        Fighter tired = Of(Friend), fallen = Of(2);
        (tired.stat, tired.add_str, tired.add_mnd) = (Ailment.Bending | Ailment.StrengthDown | Ailment.MindUp, -20, 20);
        // Limits are halved together with Bending, so the 1000 HP and 100 MP below show that the
        // meal lifts the limits again before it fills them up.
        rules.HalveLimits(tired);
        UseOn(Breakfast, Friend);
        // What was lowered goes back to 0, but a strengthened mind is kept.
        Assert.Equal((Ailment.MindUp, 0, 20, 1000, 100), (tired.stat, tired.add_str, tired.add_mnd, tired.hp, tired.sp));

        (fallen.sp, fallen.sp_write) = (0, 0);
        rules.btl_death_set(2, 0);
        UseOn(Breakfast, 2);
        Assert.Equal((fallen.hp_max, fallen.sp_max, 0), (fallen.hp, fallen.sp, fight.btl_ply_death));

        UseOn(Letter, Friend);
        // The mind stood at 20 already and isn't raised to 40, so all four end up alike.
        Assert.Equal((20, 20, 20, 20), (tired.add_agl, tired.add_str, tired.add_def, tired.add_mnd));

        for (int i = 0; i < 2; i++) UseOn(Bookmark, Hero);
        UseOn(Homework, Hero);
        Assert.Equal((100, 5, "JP bonus!"), (fight.rare_percentage_up, fight.btl_get_skill_point_bonus, fight.log.btl_msg_log_tbl2));
    }

    [Fact]
    public void Things_could_also_lift_and_enrage()
    {
        const int Thing = 36;
        Meet(members: 2);
        app.sys_save[Setting.BattleEffects] = 0;
        play.game.data.item_effect_no_tbl[Thing] = [19, 0, (int)ItemDoes.LiftsOrBringsDown, 0];
        // The same thing turns the state over at each use: up at the first, down at the second.
        // The mark and the ailment must agree both times.
        foreach (bool hovers in (bool[])[true, false])
        {
            UseOn(Thing, Friend);
            Assert.Equal((hovers, hovers), (Of(Friend).Has(Mark2.Hovers), Of(Friend).Has(Ailment.Hovering)));
        }
        play.game.data.item_effect_no_tbl[Thing] = [19, 0, (int)ItemDoes.Enrages, 100];
        UseOn(Thing, Friend);
        Assert.Equal(Ailment.Fury, Of(Friend).stat);
    }
}
