/*
 * The damage of a single blow is asked for directly here, with one thing changed at a time. After
 * sets up an even fight worth 100, applies the change and calls btl_damage_get with one number of
 * luck. That number is mostly the tenth of the expected damage, rounded down, because the result
 * is the damage less its tenth plus the luck. Talents are learned outside After and outlast the
 * Meet in it; hard shells and shares of HP call the rules without After.
 */
namespace Tollmire.Tests.Battle;

public class DamageTests : RulesFixture
{
    /// <summary>Luck that changes nothing: the middle of the tenth more or less around 100.</summary>
    const int Middle = 10;

    /// <summary>Damage after one change of an even fight: 100 without any. A skill has no power of its own here.</summary>
    int After(Action change, int from = Hero, int? to = null, int luck = Middle)
    {
        Meet(members: 2, 0, 4);
        Act(from);
        change();
        // The change comes after Meet and Act, which would otherwise undo it, and before the kind
        // of action is read, since Use may have made it magic.
        return With([luck], () => rules.btl_damage_get(from, to ?? Enemy, fight.btl_com_dat == ActionKind.Magic));
    }

    [Fact]
    public void Strength_squared_meets_defense_and_luck_adds_or_takes_a_tenth()
    {
        // The tenth of 100 is 10, so there are 21 results from 90 to 110, and a luck of 21 begins
        // again at 90.
        Assert.Equal((90, 100, 110, 90), (After(() => { }, luck: 0), After(() => { }), After(() => { }, luck: 20), After(() => { }, luck: 21)));
        // 200 squared over a defense of 100 is 400. A second defense of 100 adds to the first:
        // 10,000 over 200 is 50.
        Assert.Equal((400, 50), (After(() => Of(Hero).str = 200, luck: 40), After(() => Of(Enemy).def2 = 100, luck: 5)));
        // Without any defense the divisor is 1, not 0.
        Assert.Equal(10_000, After(() => Of(Enemy).def = 0, luck: 1000));
        Assert.Equal((135, 165), (After(() => turn.other_flg = Course.CriticalBlow, luck: 0), After(() => turn.other_flg = Course.CriticalBlow, luck: 30)));
        Assert.Equal("2 CriticalMark 0 @0", Numbers);
        // Neither enormous strength nor the highest luck gets past 99,999.
        Assert.Equal(99_999, After(() => Of(Hero).str = 9999, luck: 9999 + 9999));
    }

    [Fact]
    public void Each_state_row_and_order_of_things_has_its_part()
    {
        // Index 2 is the first enemy, as there are two members. Each row gives the damage, the
        // change, who strikes whom, and the luck. Changes multiply: double and triple damage
        // together make 600, whose tenth is the luck of 60.
        foreach (var (damage, change, from, to, luck) in new (int, Action, int, int, int)[]
        {
            (67, () => Of(Hero).pos = 2, Hero, 2, 6), (75, () => Of(Friend).pos = 1, 2, Friend, 7), (100, () => Of(2).pos = 2, 2, Friend, 10),
            (100, () => (Of(Hero).pos, Of(Hero).shokugyou) = (2, 6), Hero, 2, 10),      // a hunter
            (50, () => Of(Friend).flg = Mark.Guards, 2, Friend, 10), (75, () => { }, Hero, Friend, 7),
            (130, () => Of(Hero).stat = Ailment.Fury, Hero, 2, 13),
            (75, () => Of(Hero).stat = Ailment.Weariness, Hero, 2, 7), (130, () => Of(2).stat = Ailment.Fury, Hero, 2, 13),
            (600, () => Of(Hero).flg3 = Mark3.DoubleDamage | Mark3.TripleDamage, Hero, 2, 60), (200, () => Of(Hero).flg = Mark.DoubleDamage, Hero, 2, 20),
            (50, () => Of(Friend).flg3 = Mark3.HalfDamage, 2, Friend, 5),
            (50, () => Of(2).flg2 = Mark2.HalfDamage, Hero, 2, 5), (200, () => Of(2).vector = true, Hero, 2, 20),
            (180, () => Of(Hero).add_str = 40, Hero, 2, 18), (60, () => Of(Hero).add_str = -40, Hero, 2, 6), (140, () => Of(2).add_def = -40, Hero, 2, 14),
            (260, () => fight.skl_combo_num = 250, Hero, 2, 26), (104, () => fight.skl_combo_num = 9, Hero, 2, 10),
            (60, () => (Of(Friend).flg3, Of(Friend).mamoru_num) = (Mark3.ThickSkin, 2), 2, Friend, 6),
            (120, () => (app.btl_emy[0].zoku, Of(Hero).syuzoku) = (MonsterKind.Beast, 2), Hero, 2, 12),
            (100, () => (app.btl_emy[0].zoku, Of(Hero).syuzoku) = (MonsterKind.Beast | MonsterKind.Evil, 1), Hero, 2, 10),
            (80, () => (app.btl_emy[0].zoku, Of(Friend).syuzoku) = (MonsterKind.Evil, 1), 2, Friend, 8),
            (125, () => fight.btl_jinkei_type = (short)TeamEffect.HarderBlows, Hero, 2, 12),
            (85, () => fight.btl_jinkei_type = (short)TeamEffect.Escort, 2, Friend, 8),
            (150, () => (fight.btl_jinkei_type, Of(Hero).hp_write) = ((short)TeamEffect.Brink, 150), Hero, 2, 15),
            (150, () => Wear(Hero, Gear.Damage, 50), Hero, 2, 15),
        })
        {
            // The name of the change is compared with itself only to appear in the message when a
            // row fails.
            Assert.Equal((change.Method.Name, damage), (change.Method.Name, After(change, from, to, luck)));
        }
    }

    [Fact]
    public void Talents_work_by_HP_and_MP()
    {
        void Knows(int chr, Talent talent) => party.Learn(chr, (int)talent);
        Knows(0, Talent.Adversity);
        // A quarter of the HP brings 15 more, full HP nothing.
        Assert.Equal((115, 100), (After(() => Of(Hero).hp_write = 250, luck: 11), After(() => { })));
        Knows(0, Talent.MultiStrike);
        // Half the MP bring 10 more. Who has no MP at all, not even a maximum, gets nothing, and
        // nothing is divided by 0.
        Assert.Equal((110, 100), (After(() => Of(Hero).sp_write = 50, luck: 11), After(() => Of(Hero).sp_write = Of(Hero).sp_max = 0)));
        Knows(0, Talent.SoftensBlows);
        Assert.Equal(85, After(() => { }, from: 2, to: Hero, luck: 8));
    }

    [Fact]
    public void Magic_asks_for_the_mind_and_skills_for_more()
    {
        Assert.Equal(400, After(() => { Use(_ => { }, ActionKind.Magic); Of(Hero).mnd = 200; }, luck: 40));
        Assert.Equal(150, After(() => { Use(_ => { }, ActionKind.Magic); (Of(Hero).add_mnd, Of(Hero).add_mnd2) = (20, 10); }, luck: 15));
        Assert.Equal(180, After(() => { Use(_ => { }, ActionKind.Magic); Of(Enemy).add_mdef = -40; }, luck: 18));
        Assert.Equal(125, After(() => { Use(s => s.Family = 1, ActionKind.Magic); Of(Hero).flg3 = Mark3.StrongLight; }, luck: 12));
        // 333 is what a defense of 30 instead of 100 would leave: 10,000 / 30.
        Assert.Equal(333, After(() => Use(s => s.Effect = SkillEffect.Pierce), luck: 33));
        Assert.Equal(150,
            After(() => { Use(s => s.Effect = SkillEffect.StrongAgainstEvil); app.btl_emy[0].zoku = MonsterKind.Evil; Of(Hero).syuzoku = 0; }, luck: 15));
        // What monsters do with strength goes by the kind of the skill, whatever the caller thinks.
        Assert.Equal(400, After(() => { Use(s => s.Param2 = -9, number: 330); Of(Enemy).mnd = 200; }, from: 2, to: Friend, luck: 40));
    }

    [Fact]
    public void Hard_shells_and_shares_of_HP_don_t_ask_for_strength()
    {
        Meet();
        Of(Enemy).def = -1;
        // A defense of -1 is a hard shell. Luck decides between nothing and 1: up to 69 the blow
        // doesn't even count as a hit, from 70 it takes 1, by magic as well. A critical blow goes
        // through it and takes its usual 150.
        Assert.Equal((0, false), (With([69], () => rules.btl_damage_get(Hero, Enemy, false)), fight.attack_hit_flg));
        Assert.Equal((1, 1), (With([70], () => rules.btl_damage_get(Hero, Enemy, false)), With([70], () => rules.btl_damage_get(Hero, Enemy, true))));
        turn.other_flg = Course.CriticalBlow;
        Assert.Equal(150, With([15], () => rules.btl_damage_get(Hero, Enemy, false)));

        Meet();
        Use(s => (s.Effect, s.Param) = (SkillEffect.PartOfHp, 30));
        Of(Enemy).hp_write = 90_000_000;
        // 30 percent of 90,000,000 is cut to 99,999, though the product with 30 would not fit an
        // int; 30 percent of 1000 are 300. The empty lists show that no luck is asked for.
        Assert.Equal((99_999, 300), (With([], () => rules.btl_damage_get(Hero, Enemy, false)), With([], () => rules.btl_damage_get(Enemy, Friend, false))));
        // Where nobody can escape, shares of HP don't work, and the skill falls back to strength
        // and luck.
        fight.btl_esc_flg = false;
        Assert.Equal(100, With([Middle], () => rules.btl_damage_get(Hero, Enemy, false)));
    }
}
