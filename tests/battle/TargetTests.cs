/*
 * Checks whom an action reaches, where the cursor starts and who replaces a fallen target. A test
 * places members and enemies with Meet, describes the current skill through Use, and calls a
 * targeting rule that reads both. Enemy cells count from 0 in threes: cells 0, 1 and 2 stand side
 * by side in front, and 3 and 6 stand behind 0. In the fighters' area these cells begin at 4. The
 * rules leave their findings in shared state such as btl_tag_set_tbl and selUse, which the helpers
 * read at once.
 */
using static Tollmire.BattlePhase;

namespace Tollmire.Tests.Battle;

public class TargetTests : RulesFixture
{
    /// <summary>Whom a skill reaches that is aimed at one, by their cells; members count from -1 down.</summary>
    string Reached(int at, TargetKind kind, SkillEffect effect = SkillEffect.None)
    {
        Use(skill => (skill.Target, skill.Effect) = (kind, effect));
        // The list of targets is emptied first, since skl_target_set_sub fills shared state and
        // targets of an earlier call must not be read again.
        rules.btl_target_reset();
        rules.skl_target_set_sub(at, kind);
        // The complement turns member 0 into -1 and member 1 into -2, so members cannot be
        // mistaken for enemy cells, which start at 0.
        return string.Join(" ", fight.btl_tag_set_tbl[..fight.tag_set_idx_max].Select(idx => idx < fight.btl_ply_max ? ~idx : Of(idx).area - 4));
    }

    [Fact]
    public void Each_kind_reaches_its_part_of_the_grid()
    {
        Meet(members: 3, 0, 1, 4, 6);
        Of(Friend).pos = 1;
        int back = Enemy + 3;
        // Aimed at cell 0, Row goes into the depth (0 and 6) and Column to the side (0 and 1).
        // Front reaches the front cells even when the aim is at somebody in the back.
        Assert.Equal(("0", "0 6", "0 1", "0 1 4 6", "0 1"), (Reached(Enemy, TargetKind.One), Reached(Enemy, TargetKind.Row),
            Reached(Enemy, TargetKind.Column), Reached(back, TargetKind.Side), Reached(back, TargetKind.Front)));
        Assert.Equal(("-1 -2 -3", "-2 -3", "-1 -3", "-1 -2 -3 0 1 4 6"), (Reached(Hero, TargetKind.Side), Reached(Friend, TargetKind.SideOthers),
            Reached(Hero, TargetKind.Front), Reached(Hero, TargetKind.Everybody)));

        // One who is two cells wide stands in two lines, one who is two deep at two distances.
        (Of(Enemy).size, Of(back).size) = (3, 0);
        // Size 3 makes the enemy in cell 0 fill cell 1 as well, so the line of cells 1 and 4 hits
        // him too. Size 4 below makes him fill cell 3, beside cell 4.
        Assert.Equal("0 1 4", Reached(Enemy + 1, TargetKind.Row));
        Of(Enemy).size = 4;
        Assert.Equal("0 4", Reached(Enemy + 2, TargetKind.Column));

        Of(Friend).hp = 0;
        // A fallen member drops out of ordinary skills, and a reviving one reaches nobody but him.
        Assert.Equal(("-1 -3", "-2"), (Reached(Hero, TargetKind.Side), Reached(Hero, TargetKind.Side, SkillEffect.ReviveFallen)));
    }

    [Fact]
    public void Magic_comes_back_from_a_mirror_but_nothing_does_while_the_player_looks_around()
    {
        Meet(members: 1);
        Of(Enemy).flg = Mark.ReflectsMagic;
        Use(_ => { }, ActionKind.Magic);
        rules.btl_target_reset();
        Assert.Equal((Hero, 5), (rules.btl_target_set(Enemy), turn.reflect_cnt));
        // While a target is being picked the mirror is ignored, so the cursor stays on the enemy.
        // The same holds below for an action that is not magic.
        fight.btl_pha = battle_phase_target_enemy;
        Assert.Equal(Enemy, rules.btl_target_set(Enemy));
        (fight.btl_pha, fight.btl_com_dat) = (battle_phase_start, ActionKind.Strength);
        Assert.Equal(Enemy, rules.btl_target_set(Enemy));
    }

    [Fact]
    public void Blows_reach_who_has_nobody_before_him()
    {
        Meet(members: 1, 0, 4, 7, 8);
        // The enemy in cell 7 is covered by the one in cell 4. Cell 8 is open, because nobody
        // stands in 2 or 5.
        Assert.Equal((true, true, false, true),
            (rules.btl_atk_chk(Enemy), rules.btl_atk_chk(Enemy + 1), rules.btl_atk_chk(Enemy + 2), rules.btl_atk_chk(Enemy + 3)));
        // Twice as wide, he also stands in the open line of cell 8 and can be hit there. Then cell
        // 5 is filled, which covers the enemy in cell 8.
        Of(Enemy + 2).size = 3;
        Assert.True(rules.btl_atk_chk(Enemy + 2));
        fight.area_emy_idx_tbl[5] = (sbyte)Enemy;
        Assert.False(rules.btl_atk_chk(Enemy + 3));

        // So do skills that need one within reach.
        foreach (TargetKind kind in (TargetKind[])[TargetKind.OneInReach, TargetKind.One])
        {
            Use(skill => skill.Target = kind);
            // This relies on the field left by the steps above: the last enemy is still covered,
            // so only the kind that does not ask for reach can be aimed at him.
            Assert.Equal((true, kind == TargetKind.One), (rules.CanAimAt(Enemy), rules.CanAimAt(Enemy + 3)));
        }
    }

    [Fact]
    public void The_cursor_begins_where_it_helps()
    {
        int First(int side, Action<Skill> values, ActionKind kind = ActionKind.Magic)
        {
            Use(values, kind);
            rules.fast_tag_set(side);
            // The result is the place within the chosen side, so 0 is the first enemy or the first
            // member.
            return turn.selUse;
        }

        Meet(members: 3, 3, 1);
        (Of(Hero).pos, Of(Friend).hp, Of(2).shokugyou, Of(Hero).shokugyou) = (1, 0, 16, 3);
        // The second enemy is first because he stands in front of the other. Front passes over the
        // hero in the back and the fallen friend and finds member 2, and a reviving skill starts
        // at the fallen one.
        Assert.Equal((1, 0, 2, 2, 0, 1),
            (First(1, _ => { }), First(0, _ => { }), First(0, s => s.Target = TargetKind.Leader), First(0, s => s.Target = TargetKind.Front),
            First(0, s => s.Target = TargetKind.Self), First(0, s => s.Effect = SkillEffect.ReviveFallen)));

        // The line behind the right half of a wide enemy has one more in it.
        Meet(members: 1, 0, 7);
        Of(Enemy).size = 3;
        fight.area_emy_idx_tbl[1] = (sbyte)Enemy;
        // Cells 1 and 7 share a line, and the wide enemy reaches into cell 1. So this line holds
        // two, and the cursor starts at cell 7.
        Assert.Equal((1, 7, 2), (First(1, s => s.Target = TargetKind.Row), turn.area_check, fight.tag_set_idx_max));
    }

    // For each: with everybody in front, with nobody there, and alone in the back.
    [Theory]
    [InlineData(SkillKind.Spell, TargetKind.One, SkillEffect.None, "111")]
    [InlineData(SkillKind.Spell, TargetKind.Front, SkillEffect.None, "100")]
    [InlineData(SkillKind.Spell, TargetKind.SideOthers, SkillEffect.None, "110")]
    [InlineData(SkillKind.Spell, TargetKind.Side, SkillEffect.None, "111")]
    [InlineData(SkillKind.Blows, TargetKind.Side, SkillEffect.None, "110")]
    [InlineData(SkillKind.Support, TargetKind.Self, SkillEffect.None, "000")]
    [InlineData(SkillKind.Support, TargetKind.One, SkillEffect.Protect, "000")]
    public void Some_skills_can_be_turned_to_the_other_side(SkillKind kind, TargetKind target, SkillEffect effect, string expected)
    {
        Meet(members: 2);
        Use(skill => (skill.Kind, skill.Target, skill.Effect) = (kind, target, effect));
        // Each answer is a digit, 1 if the side can be changed, and the three are joined in the
        // order of the situations.
        string found = $"{rules.tag_emy_chr_chg_chk()}";
        Of(Hero).pos = Of(Friend).pos = 1;
        found += rules.tag_emy_chr_chg_chk();
        (Of(Friend).hp, Of(Friend).hp_write) = (0, 0);
        Assert.Equal((1, 0), (rules.chr_death_get(party.CharacterOf(Friend)), rules.chr_death_get(party.CharacterOf(Hero))));
        Assert.Equal(expected, found + rules.tag_emy_chr_chg_chk());
    }

    [Theory]
    [InlineData(UseKind.Hp, 1)]
    [InlineData(UseKind.GetUp, 0)]
    public void So_can_things_that_are_not_for_the_fallen(UseKind use, int expected)
    {
        Meet();
        fight.btl_com_dat = ActionKind.Item;
        // Takes whichever item in the data has this use first, so no item number is fixed here;
        // without such an item First throws.
        turn.item = Enumerable.Range(0, 115).First(item => play.game.data.Item(item).Use == use);
        Assert.Equal(expected, rules.tag_emy_chr_chg_chk());
    }

    [Fact]
    public void Somebody_else_takes_the_place_of_the_fallen()
    {
        Meet(members: 3, 6, 0, 1);
        Assert.Equal(Enemy, rules.target_reset(Enemy, 0));
        Of(Enemy).hp = Of(Hero).hp = 0;
        // With mode 0 the next one standing takes over, without a draw.
        Assert.Equal((Enemy + 1, Friend), (rules.target_reset(Enemy, 0), rules.target_reset(Hero, 0)));
        // A box is passed over in this mode, even though the other enemy has now been moved to
        // cell 8, far behind it.
        app.btl_emy[2].dat.Marks = MonsterMark.Box;
        Of(Enemy + 1).area = 12;
        Assert.Equal(Enemy + 1, rules.target_reset(Enemy, 0));
        // Mode 1 asks the standing ones in turn, and a draw below 50 takes one. Enemy 1 is passed
        // at 50 and enemy 2 taken at 49; for the members a second round is needed before the 0
        // takes member 2.
        Assert.Equal((Enemy + 2, 2), (With([50, 49], () => rules.target_reset(Enemy, 1)), With([99, 50, 50, 0], () => rules.target_reset(Hero, 1))));
    }
}
