/*
 * Checks which skills a character is offered, when one can be used, what it costs, and how healing
 * and floors change HP on the field. List reads the list that the party and the menus share, Fight
 * puts characters 5 and 6 into a battle, and Hurt makes a field team with round numbers. Most
 * tests change one condition after another on the same party, so each assertion builds on the
 * lines before it.
 */
using Tollmire.Data;
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Tests.Party;

public class SkillTests : PartyFixture
{
    const int Heal = 19, Heal3 = 28;

    short[] List(int chr, int mode)
    {
        party.use_skill_list_set(chr, mode);
        // Only the first have_item_list_max entries belong to this call. The range makes a copy,
        // so the next list does not overwrite the result.
        return play.game.party.have_item_list[..play.game.party.have_item_list_max];
    }

    /// <summary>Character 5 fights in the first place, with these maxima.</summary>
    void Fight(int mostHp, int mostMp)
    {
        SetTeams(5, 6);
        play.game.flow.Set("battle_flg", true);
        (app.fight.btl_ply_max, hensu[269], hensu[270]) = (2, 0, 1);
        hensu.AsSpan(466, 70).Fill(-1);
        // Both must stand, because some skills need a second member; a later test takes the HP of
        // place 1 away for that. Only place 0 gets maxima, as it is the one that uses skills.
        app.btl_chr[0].hp = app.btl_chr[1].hp = 10;
        (app.btl_chr[0].hp_max_kp, app.btl_chr[0].sp_max_kp) = (mostHp, mostMp);
    }

    [Fact]
    public void Lists_offer_what_can_be_used_there()
    {
        // Forgets what the character knew, so that the lists can hold only the five skills learned
        // next.
        party.Record(5).Skills = default;
        foreach (int skill in new[] { 0, Heal, 38, 39, 321 }) party.Learn(5, skill);
        // The same five skills give another list in each mode. A mode without skills and a
        // character of -1 give an empty list, not an error.
        Assert.Equal([Heal], List(5, 0));
        Assert.Equal([0, Heal, 39, 321], List(5, 4));
        Assert.Equal([0, Heal, 38, 39, 321], List(5, 2));
        Assert.Equal([39, 321], List(5, 5));
        Assert.Equal([0, Heal], List(5, 6));
        Assert.Empty(List(5, 14));
        Assert.Empty(List(-1, 2));
        (hensu[602 + 21], hensu[602 + 21 + 2]) = (1, 1 << 8);
        // Learned skills are bits, 21 words to a character from 602 on. The words just set hold
        // skill 0, and bit 8 of word 2, which is skill 2 * 16 + 8 = 40.
        Assert.Equal([40], List(1, 3));
        party.all_skill_list_set(1, 0);
        Assert.Equal([0], play.game.party.have_item_list[..play.game.party.have_item_list_max]);
    }

    /// <summary>
    /// The cases stand on both sides of a border: 37 still has no job and 38 belongs to job 0, 51
    /// ends job 0 and 52 begins job 1. Job 16 begins at 262 = 38 + 16 * 14.
    /// </summary>
    [Theory]
    [InlineData(0, -1)]
    [InlineData(37, -1)]
    [InlineData(38, 0)]
    [InlineData(51, 0)]
    [InlineData(52, 1)]
    [InlineData(261, 15)]
    [InlineData(262, 16)]
    [InlineData(321, 18)]
    [InlineData(GameData.FirstMonsterSkill, 284)]
    public void Each_job_has_its_skills(int skill, int job) => Assert.Equal(job, party.skill_job_get(skill));

    [Fact]
    public void Too_little_MP_is_told_on_the_field_only()
    {
        // Heal costs 5% of the greatest MP, here 2 of 40. With 1 MP the answer is 2 on the field
        // but a plain 1 in battle; 0 means usable. Skill 0 cannot be used on the field, however
        // many MP there are.
        SetStat(3, MaxMp, 40);
        Assert.Equal((2, 0, 1), (party.skill_use_chk(3, Heal, 10, 1, 0), party.skill_use_chk(3, Heal, 10, 2, 0), party.skill_use_chk(3, 0, 10, 99, 0)));
        Fight(100, 40);
        Assert.Equal((1, 0), (party.skill_use_chk(0, Heal, 10, 1, 1), party.skill_use_chk(0, Heal, 10, 2, 1)));
        // The character still has enough MP, so the refusal comes from this value alone.
        play.game.flow.btl_event.btl_skl_use_select = 40;
        Assert.Equal(1, party.skill_use_chk(0, Heal, 10, 2, 1));
    }

    [Fact]
    public void Costs_fall_with_the_team_s_effect_a_skill_and_marks()
    {
        // 5% of 200 MP make a price of 10. Effect 26 lowers it to 8 for Heal but not for skill 0,
        // skill 136 brings it to 6, HalfCost halves that to 3, and FreeSkills leaves 0. The
        // reductions add up, so the order of these steps matters.
        Fight(100, 200);
        Assert.Equal(10, party.ace_shouhi_sp_get(0, 5, Heal));
        app.fight.btl_jinkei_type = 26;
        Assert.Equal((8, 10), (party.ace_shouhi_sp_get(0, 5, Heal), party.ace_shouhi_sp_get(0, 5, 0)));
        party.Learn(5, 136);
        Assert.Equal(6, party.ace_shouhi_sp_get(0, 5, Heal));
        app.btl_chr[0].flg3 = Mark3.HalfCost;
        Assert.Equal((3, 1), (party.ace_shouhi_sp_get(0, 5, Heal), party.ace_shouhi_sp_get(0, 0, Heal)));
        app.btl_chr[0].flg3 = Mark3.FreeSkills;
        Assert.Equal(0, party.ace_shouhi_sp_get(0, 5, Heal));

        app.btl_chr[0].flg3 = 0;
        Assert.Equal(20, party.ace_shouhi_hp_get(0, 20));
        // Effect 30 takes a quarter off an HP price: 20 becomes 15.
        app.fight.btl_jinkei_type = 30;
        Assert.Equal(15, party.ace_shouhi_hp_get(0, 20));
    }

    // What a skill needs; then the same with the need fulfilled.
    [Fact]
    public void A_skill_waits_for_its_moment()
    {
        Fight(100, 100);
        // This is the row of the game's own table, not a copy, so what Test writes is what
        // skill_use_chk reads.
        short[] skill = play.game.data.skill_data_tbl[60];
        int Test(Action<Skill> change, int hp = 50)
        {
            // Writes the whole row anew each time, so that no need from an earlier call is left
            // over. With these values the skill can be used.
            new short[] { 0, 0, 0, 4, 0, 10, 10, 1, 0, -1, -1, 0, -1, -1, 0 }.CopyTo(skill, 0);
            change(new(skill));
            return party.skill_use_chk(0, 60, hp, 0, 1);
        }

        Assert.Equal(0, Test(_ => { }));
        // The price in HP must leave at least 1: a price of 10 is refused with 10 HP and accepted
        // with 11.
        Assert.Equal((1, 0), (Test(s => s.HpCost = 10, 10), Test(s => s.HpCost = 10, 11)));
        Assert.Equal(1, Test(s => (s.Effect2, s.Param3) = (SkillEffect.GoldByLevel, 100)));
        // Levels are stored from 0, hence the + 1. This is exactly the price by level, so an equal
        // amount is enough.
        party.hen_gold_add(100 * (party.Member(5).Level + 1));
        Assert.Equal((0, 0), (Test(s => (s.Effect2, s.Param3) = (SkillEffect.GoldByLevel, 100)), Test(s => s.Effect2 = SkillEffect.HalfTheGold)));
        app.btl_chr[0].money_dream_use_flg = true;
        Assert.Equal(1, Test(s => s.Effect2 = SkillEffect.HalfTheGold));

        Assert.Equal((1, 1), (Test(s => (s.Effect, s.Param) = (SkillEffect.Sell, 58)), Test(s => (s.Effect, s.Param3) = (SkillEffect.Throw, 58))));
        party.item_chk(58, 1);
        Assert.Equal((0, 0), (Test(s => (s.Effect, s.Param) = (SkillEffect.Sell, 58)), Test(s => (s.Effect, s.Param3) = (SkillEffect.Throw, 58))));

        Assert.Equal(1, Test(s => s.Target = TargetKind.Leader));
        // The same skill for the leader was refused one line earlier; hp_write is what makes the
        // two count as standing there.
        app.btl_chr[0].hp_write = app.btl_chr[1].hp_write = 10;
        Assert.Equal((0, 0, 0, 0), (Test(s => s.Target = TargetKind.Leader), Test(s => s.Effect = SkillEffect.AimAtTheFront),
            Test(s => s.Effect = SkillEffect.AimAtAnother), Test(s => s.Param = -6)));
        // With nobody but the user standing, the three skills that need another member are
        // refused.
        app.btl_chr[1].hp = 0;
        Assert.Equal((1, 1, 1), (Test(s => s.Effect = SkillEffect.AimAtTheFront), Test(s => s.Effect = SkillEffect.AimAtAnother), Test(s => s.Param = -6)));
        app.btl_chr[0].stat = Ailment.Idleness;
        Assert.Equal(1, Test(s => s.Effect2 = SkillEffect.UserIsIdle));
    }

    [Fact]
    public void Animals_have_words_and_skills_their_pictures()
    {
        // Extra names follow the ordinary ones, and extra explanations begin at FirstMonsterSkill,
        // both with the same offset: character 22 with skill 65 gets 65 - 52 = 13. Character 18
        // and skill 150 keep the ordinary entry.
        int words = play.game.data.SkillCount, explained = GameData.FirstMonsterSkill;
        foreach (var (chr, skill, name, description) in new[]
        {
            (18, 52, 52, 52), (19, 52, words, explained), (22, 65, words + 13, explained + 13), (20, 206, words + 14, explained + 14),
            (21, 149, words + 41, explained + 41), (21, 150, 150, 150),
        }) Assert.Equal((chr, name, description), (chr, party.sp_skill_name_chk(chr, skill), party.sp_skill_setumei_chk(chr, skill)));
        foreach (var (skill, icon) in new[] { (38, 26), (0, 293), (5, 294), (2, 302), (19, 300), (21, 301), (39, 303), (129, 365), (330, -1) })
            Assert.Equal((skill, icon), (skill, party.get_skill_icon(skill)));

        party.Learn(9, 200);
        // With -1 the character joins without a team. Its skill then answers 1, in a team 3, and a
        // skill that nobody has answers 0.
        party.add_party(9, -1);
        Assert.Equal((0, 1), (party.chk_party_skill(201), party.chk_party_skill(200)));
        party.add_party(9, 0);
        Assert.Equal(3, party.chk_party_skill(200));
    }

    /// <summary>Two members of a team with 1000 HP and 100 MP each; each Heal costs 5 and gives back 300.</summary>
    void Hurt(params (int Chr, int Hp, int Mp)[] members)
    {
        SetTeams([.. members.Select(member => member.Chr)]);
        foreach (var (chr, hp, mp) in members)
        {
            // Nobody can heal until a test teaches the skill.
            party.Record(chr).Skills = default;
            party.SetPart(chr, MaxHp, Base, 1000);
            party.SetPart(chr, MaxMp, Base, 100);
            party.SetPart(chr, Int, Base, 100);
            SetHpAndMp(chr, hp, mp);
        }
    }

    [Fact]
    public void The_healing_button_heals_until_all_are_well_or_the_MP_are_gone()
    {
        Hurt((5, 1000, 100), (6, 1000, 100));
        // The answers are 0 for all healed, 1 for nothing to heal, 2 for nobody able to heal,
        // which includes a paralysed healer, and 3 for MP that ran out on the way.
        Assert.Equal(1, party.hp_auto_heal());

        Hurt((5, 100, 100), (6, 900, 100));
        Assert.Equal(2, party.hp_auto_heal());
        party.Learn(5, Heal);
        party.Record(5).Status = Paralyzed;
        Assert.Equal(2, party.hp_auto_heal());
        party.Record(5).Status = 0;
        // Three times 300 take character 5 from 100 to 1000 and one takes 6 from 900 to its limit:
        // four uses at 5 MP leave 80, and variable 1101 has counted 4.
        Assert.Equal((0, 1000, 1000, 80), (party.hp_auto_heal(), HpOf(5), HpOf(6), party.Member(5).Mp));
        Assert.Equal(4, play.game.sys.sint_get(hensu, 1101));

        Hurt((5, 100, 10), (6, 900, 0));
        party.Learn(5, Heal);
        // 10 MP pay for two uses, both for the one worse off: 100 + 2 * 300 = 700.
        Assert.Equal((3, 700, 900, 0), (party.hp_auto_heal(), HpOf(5), HpOf(6), party.Member(5).Mp));

        // 1000 HP for 15 MP come before 300 for 5, then both take turns; who lies on the ground is left alone.
        Hurt((5, 1, 100), (6, 1, 100), (7, 0, 0), (8, 800, 0));
        party.Learn(5, Heal);
        party.Learn(6, Heal3);
        // Character 6 has paid 2 * 15 and character 5 has paid 2 * 5.
        Assert.Equal((0, 90, 70, 0), (party.hp_auto_heal(), party.Member(5).Mp, party.Member(6).Mp, HpOf(7)));
    }

    [Fact]
    public void Floors_hurt_everybody_who_stands_and_kill_nobody()
    {
        Hurt((5, 1000, 0), (6, 30, 0), (7, 0, 0), (8, 500, 0));
        party.Record(8).Status = SafeOnFloors;
        // The damage is 5% of the greatest HP, 50 of 1000. It stops at 1 HP, passes over the
        // fallen and the protected, and the result counts the two who were hurt.
        Assert.Equal((2, 950, 1, 0, 500), (party.party_dmg(-1, 5), HpOf(5), HpOf(6), HpOf(7), HpOf(8)));
        party.SetPart(5, MaxHp, Base, 10);
        // 5% of 10 is less than one, yet it takes 1 HP.
        Assert.Equal((1, 949), (party.party_dmg(5, 5), HpOf(5)));
    }
}
