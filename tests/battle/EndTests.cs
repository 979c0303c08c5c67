/*
 * Calls the battle rules directly to check what becomes of damage and healing, when ailments end,
 * who falls or returns, and what a dead enemy pays. A test first calls Meet, then changes marks,
 * ailments or monster data on the fighters, and only then calls the rule, because the changes
 * belong to the fight that Meet has set up. With lays out the random draws in the order in which
 * the rule takes them, so chances become exact cases. Some results show at once in the returned
 * number or in Numbers; HP and ailments are read after btl_act_end has closed the action.
 */
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Battle;

/// <summary>Numbers, what protects from them, and who falls by them.</summary>
public class EndTests : RulesFixture
{
    [Fact]
    public void Protection_changes_numbers_before_they_are_seen()
    {
        // An entry in the last column reads target, kind, number and, after the @, a value that
        // follows the last argument, 3, except for TeamHealing (9) and the battle that runs by
        // itself (0). A blow thrown back gives two entries: the full 1234 for fighter 2, and 0 for
        // Friend, who is 1. SomeBlowsFail turns on a draw of 33: 32 makes the blow fail, 33 lets
        // it through. HpFromBlows heals 246, a fifth of 1234 rounded down.
        foreach (var (kind, protect, luck, result, numbers) in new (ActionKind, Action, int[], int, string)[]
        {
            (ActionKind.Attack, () => { }, [], -1234, "1 Attack -1234 @3"),
            (ActionKind.Attack, () => Of(Friend).flg2 = Mark2.ThrowsBlowsBack, [], 0, "2 ThrownBack -1234 @3, 1 Attack 0 @3"),
            (ActionKind.Magic, () => Of(Friend).flg2 = Mark2.ThrowsBlowsBack, [], -1234, "1 Attack -1234 @3"),
            (ActionKind.Magic, () => Of(Friend).flg2 = Mark2.ThrowsMagicBack, [], 0, "2 ThrownBack -1234 @3, 1 Attack 0 @3"),
            (ActionKind.Magic, () => Of(Friend).flg2 = Mark2.NoMagicDamage, [], 0, "1 Attack 0 @3"),
            (ActionKind.Strength, () => Of(Friend).flg3 = Mark3.SomeBlowsFail, [33], -1234, "1 Attack -1234 @3"),
            (ActionKind.Strength, () => Of(Friend).flg3 = Mark3.SomeBlowsFail, [32], 0, "1 Attack 0 @3"),
            (ActionKind.Attack, () => Of(Friend).flg2 = Mark2.BlowsRestoreMp, [], 1234, "1 Mp 1234 @3"),
            (ActionKind.Magic, () => Of(Friend).flg = Mark.ShieldOnce, [], 0, "1 Nullified 0 @3"),
            (ActionKind.Attack, () => fight.btl_jinkei_type = (short)TeamEffect.HpFromBlows, [], -1234, "1 TeamHealing 246 @9, 1 Attack -1234 @3"),
            (ActionKind.Attack, () => fight.btl_auto_flg = true, [], -1234, "1 Attack -1234 @0"),
        })
        {
            Meet();
            Act(Enemy, kind);
            protect();
            Assert.Equal((result, numbers), (With(luck, () => rules.dam_draw_req(Friend, -1234, NumberKind.Attack, 14, 3)), Numbers));
        }
        // Reads the entry left by the last row of the loop, the battle that runs by itself, so
        // moving that row changes what is checked here.
        Assert.Equal(12, fight.req_dam_tbl[0].time);

        Meet();
        Of(Enemy).flg = Mark.Guards;
        // Guarding turns 50 of kind Hp into 1 but leaves Raw whole. Hero has no mark; his 200,000
        // stops at the limit of 99,999.
        Assert.Equal((-1, -50, -99_999),
            (rules.dam_draw_req(Enemy, -50, NumberKind.Hp, 14, 0), rules.dam_draw_req(Enemy, -50, NumberKind.Raw, 14, 0),
                rules.dam_draw_req(Hero, -200_000, NumberKind.Hp, 14, 0)));
        // The talent belongs to member 0, who must also be the one acting: his magic then heals
        // Friend by 600 instead of 300.
        party.Learn(0, (int)Talent.LoveIngredient);
        Act(Hero, ActionKind.Magic);
        Assert.Equal(600, rules.dam_draw_req_sub(Friend, 300, 0));
    }

    [Fact]
    public void Damage_wakes_and_sobers_but_not_from_what_has_just_set_in_or_ails()
    {
        // The first column is what is left after damage. A mark keeps only its own ailment: with
        // JustAsleep, Sleep stays and Confusion still ends.
        foreach (var (left, change) in new (Ailment, Action)[]
        {
            (Ailment.None, () => { }), (Ailment.Sleep, () => Of(Friend).flg = Mark.JustAsleep), (Ailment.Confusion, () => Of(Friend).flg = Mark.JustConfused),
            (Ailment.Sleep | Ailment.Confusion, () => turn.other_flg = Course.AilmentDamage),
        })
        {
            Meet();
            Of(Friend).stat = Ailment.Sleep | Ailment.Confusion;
            change();
            // A positive number heals, and healing ends neither ailment. The marks from change
            // must outlast this first btl_act_end, since the blow below still depends on them.
            rules.dam_draw_req_sub(Friend, 50, 0);
            rules.btl_act_end(1);
            Assert.Equal(Ailment.Sleep | Ailment.Confusion, Of(Friend).stat);
            rules.dam_draw_req_sub(Friend, -50, 0);
            rules.btl_act_end(1);
            Assert.Equal(left, Of(Friend).stat);
        }
    }

    [Fact]
    public void Some_stay_with_their_last_HP()
    {
        // Returns the HP left after a blow of 80. change runs after Meet, so that it alters the
        // fighter of this very fight, and hp and hp_write start out equal.
        int Left(int idx, int hp, NumberKind kind, Action? change = null)
        {
            Meet();
            Of(idx).hp = Of(idx).hp_write = hp;
            change?.Invoke();
            rules.dam_draw_req(idx, -80, kind, 14, 0);
            rules.btl_act_end(0);
            return Of(idx).hp;
        }

        const int Duelist = 203, Dummy = 213;
        Assert.Equal((0, 1, 1), (Left(Friend, 50, NumberKind.Skill), Left(Friend, 50, NumberKind.NeverFells),
            Left(Enemy, 50, NumberKind.Skill, () => app.btl_emy[0].no = Duelist)));
        // This enemy ends with 1000 HP although it began the blow with 50, so it doesn't merely
        // survive.
        Assert.Equal(1000, Left(Enemy, 50, NumberKind.Skill, () => app.btl_emy[0].no = Dummy));
        // What the party has learned outlives the Meet inside Left. Withstands leaves 1 HP to
        // someone who had 50, but doesn't help someone who has only 1.
        party.Learn(3, (int)Talent.Withstands);
        Assert.Equal((1, 0), (Left(Friend, 50, NumberKind.Skill), Left(Friend, 1, NumberKind.Skill)));
    }

    [Fact]
    public void A_fallen_member_lets_go_of_all_and_comes_back_last()
    {
        Meet(members: 3);
        Of(Enemy).flg2 = Mark2.Provoked;
        // The provoked enemy is aimed at Friend, so his fall must also end its Provoked mark.
        app.btl_emy[0].atk_tag = Friend;
        (Of(Friend).flg, Of(Friend).stat, Of(Friend).add_str) = (Mark.WillRise | Mark.Guards, Ailment.Idleness | Ailment.Poison, 50);
        rules.btl_death_set(Friend, 0);
        // Falling clears Guards, Poison and the added strength, but WillRise and Idleness stay.
        Assert.Equal((0, Mark.WillRise, Ailment.Idleness, 0, Mark2.None), (Of(Friend).hp, Of(Friend).flg, Of(Friend).stat, Of(Friend).add_str, Of(Enemy).flg2));
        Assert.Equal([0, 2, 3, 4], fight.btl_act_que_tbl[..fight.Standing].Select(idx => (int)idx));

        Of(Friend).flg3 = Mark3.WillRiseWhole | Mark3.Hidden;
        // Revival takes away Hidden, keeps WillRiseWhole, lowers the count of the fallen to 0 and
        // puts fighter 1 at the end of the queue instead of in his old place.
        rules.revival_set(Friend, 25);
        Assert.Equal((125, Mark3.WillRiseWhole, 0), (Of(Friend).hp, Of(Friend).flg3, fight.btl_ply_death));
        Assert.Equal([0, 2, 3, 4, 1], fight.btl_act_que_tbl[..fight.Standing].Select(idx => (int)idx));
    }

    [Fact]
    public void Enemies_pay_by_difficulty_and_kind()
    {
        (int, int, int) Reward(int difficulty, Action change)
        {
            Meet(members: 1);
            app.scr_flg[flg_difficulty] = (sbyte)difficulty;
            Monster monster = app.btl_emy[0].dat;
            (monster.Experience, monster.Gold) = (100, 10);
            change();
            // With these draws the enemy leaves nothing, so only experience, gold and skill points
            // are compared.
            With([20, 0, 0], () => rules.btl_death_set(Enemy, 0));
            return (fight.btl_get_exp, fight.btl_get_gold, fight.btl_get_skill_point);
        }

        // Difficulty 2 pays a quarter more, rounded down: 10 gold become 12, not 12.5.
        Assert.Equal(((100, 10, 1), (125, 12, 2)), (Reward(1, () => { }), Reward(2, () => { })));
        Assert.Equal((450, 45, 3), Reward(3, () => Of(Enemy).flg2 = Mark2.Mighty));
        Monster kind = app.btl_emy[0].dat;
        // The monster is fetched again inside the lambda because that runs after Meet, when the
        // enemy of this fight is in place.
        Assert.Equal((1000, 100, 10), Reward(0, () => { kind = app.btl_emy[0].dat; kind.Marks = MonsterMark.TenfoldReward | MonsterMark.TenSkillPoints; }));
    }

    // Draws: 20 in 100 for the first try, then what; the second try; the last one.
    [Theory]
    [InlineData("1", 19, 50, 5)]
    [InlineData("3", 19, 50, 4)]
    [InlineData("2", 19, 49, 49)]
    [InlineData("", 19, 49, 50, 0, 0)]
    [InlineData("", 20, 0, 0)]
    [InlineData("1", 20, 0, 29, 69)]
    [InlineData("2", 20, 0, 29, 70)]
    public void Enemies_leave_things_by_chance(string items, params int[] draws)
    {
        Meet(members: 1);
        Monster monster = app.btl_emy[0].dat;
        (monster.Item, monster.RareItem, monster.ThirdItem) = (1, 2, 3);
        // The number of draws doubles as a switch: only rows with exactly four get the 30 points.
        // There 29 is still below 30 and wins a second try, whose last draw gives the usual thing
        // at 69 and the rare one at 70. The bonus must be back at 0 after the death, whatever was
        // left.
        if (draws.Length == 4) fight.rare_percentage_up = 30;
        With(draws, () => rules.btl_death_set(Enemy, 0));
        Assert.Equal((items, 0), (string.Join(" ", fight.getItem[..fight.get_item_cnt].Select(drop => drop.item)), fight.rare_percentage_up));
        Assert.Equal(items != "", play.game.flow.KnowsThingsOf(app.btl_emy[0].no)); // the monster book tells what it carries from then on
    }
}
