using Tollmire.Party;
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;
using static Tollmire.Party.UseResult;

namespace Tollmire.Tests.Party;

/// <summary>Things and skills outside of battles: what they do, and that only what has worked is paid for.</summary>
public class FieldUseTests : PartyFixture
{
    const int Companion = 5, Other = 6;
    const int Ill = Poisoned | Paralyzed | Idle;

    /// <summary>Two members who stand as the test wants them, with 1000 HP, 200 MP and 100 of everything else at most.</summary>
    void Stand(int hp, int mp, int status = 0)
    {
        SetTeams(Companion, Other);
        foreach (int chr in (int[])[Companion, Other])
        {
            party.Record(chr).Skills = default;
            for (int stat = 0; stat < StatCount; stat++) SetStat(chr, stat, stat switch { MaxHp => 1000, MaxMp => 200, _ => 100 });
            party.Record(chr).Status = (short)status;
            SetHpAndMp(chr, hp, mp);
        }
    }

    void Hold(int item, int amount) => party.item_chk(item, 1, amount);

    [Theory]
    // item, before: HP, MP, ailments; what comes of it; after: HP, MP, ailments
    [InlineData(0, 950, 9, Poisoned, Helped, 1000, 9, Poisoned)]        // a potion
    [InlineData(0, 1000, 9, Poisoned, AtMost, 1000, 9, Poisoned)]
    [InlineData(0, 500, 9, Idle, AtMost, 500, 9, Idle)]                 // who is idle has half of all
    [InlineData(0, 0, 9, 0, NoUse, 0, 9, 0)]
    [InlineData(5, 9, 180, 0, Helped, 9, 200, 0)]                       // an herb
    [InlineData(10, 600, 200, 0, Helped, 1000, 200, 0)]                 // ether gives what is missing of either
    [InlineData(14, 1, 9, Ill, Helped, 500, 9, Ill)]                    // a stew for all
    [InlineData(14, 0, 9, 0, AtMost, 0, 9, 0)]
    [InlineData(19, 100, 10, Ill, Helped, 350, 60, 0)]                  // a tent: a quarter of what one has without ailments
    [InlineData(20, 1000, 200, Idle, Helped, 1000, 200, 0)]             // a cottage
    [InlineData(20, 1000, 200, 0, AtMost, 1000, 200, 0)]
    [InlineData(31, 9, 9, Ill, Helped, 9, 9, Paralyzed | Idle)]         // against poison, paralysis, both, and idleness
    [InlineData(32, 9, 9, Ill, Helped, 9, 9, Poisoned | Idle)]
    [InlineData(36, 9, 9, Ill | SafeOnFloors, Cured, 9, 9, Idle | SafeOnFloors)]
    [InlineData(37, 9, 9, Ill, Helped, 9, 9, Poisoned | Paralyzed)]
    [InlineData(36, 9, 9, Idle, NoUse, 9, 9, Idle)]
    public void A_thing_is_used_up_when_it_helps(int item, int hp, int mp, int status, UseResult result, int hpAfter, int mpAfter, int statusAfter)
    {
        Stand(hp, mp, status);
        Hold(item, 3);
        Assert.Equal(result, party.UseItem(item, Companion).Result);
        Assert.Equal((hpAfter, mpAfter, statusAfter), (HpOf(Companion), party.Member(Companion).Mp, party.Member(Companion).Status));
        Assert.Equal(result < AtMost ? 2 : 3, party.get_have_item_num(item, 1));
        var other = item is 14 or 19 or 20 ? (hpAfter, mpAfter, statusAfter) : (hp, mp, status);
        Assert.Equal(other, (HpOf(Other), party.Member(Other).Mp, party.Member(Other).Status));
    }

    /// <summary>The stats behind HP and MP are STR, VIT, INT and SPD.</summary>
    [Fact]
    public void Fragments_raise_a_parameter_for_good_as_far_as_it_goes()
    {
        Stand(10, 10);
        for (int item = 21; item <= 27; item++) Hold(item, 9);
        foreach (var (item, parameter, from, amount) in new[] { (22, 2, 100, 3), (23, 3, 100, 3), (24, 4, 100, 3), (25, 5, 100, 3), (26, 8, 1000, 14) })
        {
            Assert.Equal((Raised, amount), (party.UseItem(item, Companion) is var outcome ? outcome.Result : 0, outcome.Amount));
            Assert.Equal((item, from + amount), (item, party.chr_para_get(Companion, parameter)));
        }
        Assert.InRange(party.UseItem(27, Companion).Amount, 5, 8);
        Assert.Equal(RaisedAll, party.UseItem(21, Companion).Result);
        Assert.Equal((108, 108, 108, 108, 1024), (Stat(2), Stat(3), Stat(4), Stat(5), Stat(8)));

        party.SetPart(Companion, Str, Base, 9990); // the last fragment fits only in part, and the dream finds something else to raise
        Assert.Equal((Raised, AtMost, RaisedAll),
            (party.UseItem(22, Companion).Result, party.UseItem(22, Companion).Result, party.UseItem(21, Companion).Result));
        Assert.Equal((9999, 113), (Stat(2), Stat(3)));

        int Stat(int parameter) => party.chr_para_get(Companion, parameter);
    }

    /// <summary>What is worn may hide how many HP there are, but not keep them from growing.</summary>
    [Fact]
    public void A_dream_finds_HP_to_raise_below_what_is_worn()
    {
        const int Dream = 21;
        Stand(10, 10);
        for (int stat = Str; stat < StatCount; stat++) party.SetPart(Companion, stat, Base, 9999);
        party.SetPart(Companion, MaxHp, Worn, 9000);
        Hold(Dream, 1);
        Assert.Equal(RaisedAll, party.UseItem(Dream, Companion).Result);
    }

    [Fact]
    public void Scrolls_teach_once_and_notes_bring_points_until_the_top()
    {
        const int WarriorScroll = 39, Adversity = 38, SkillNotes = 62;
        Stand(10, 10);
        party.add_party(0, -1);
        Hold(WarriorScroll, 2);
        Hold(SkillNotes, 2);
        Assert.Equal(new(Learned, Adversity), party.UseItem(WarriorScroll, 0));
        Assert.Equal((Known, 1, 1), (party.UseItem(WarriorScroll, 0).Result,
            party.get_have_item_num(WarriorScroll, 1), party.skill_syuutoku_chk(0, Adversity)));

        int needed = party.job_next_exp_get(Companion, 0, -1);
        Assert.Equal(new(Practice, needed / 4 + needed % 2), party.UseItem(SkillNotes, Companion));
        party.Record(Companion).Ranks[party.Member(Companion).Job] = 9;
        Assert.Equal((AtMost, 1), (party.UseItem(SkillNotes, Companion).Result, party.get_have_item_num(SkillNotes, 1)));
    }

    [Fact]
    public void A_skill_may_cure_one_ailment_after_the_other()
    {
        const int Antidote = 22;
        Skill skill = play.game.data.Skill(Antidote);
        skill.Effect = SkillEffect.CureParalysisOrPoison;
        Stand(10, 200, Ill);
        foreach (int left in new[] { Poisoned | Idle, Idle, Idle })
        {
            party.UseSkill(Other, Antidote, Companion);
            Assert.Equal(left, party.Member(Companion).Status);
        }
    }

    [Theory]
    // skill, before: HP and ailments of who gets it; what comes of it; after
    [InlineData(19, 10, Ill, Helped, 310, Ill)]                         // Heal by 100 INT
    [InlineData(19, 1000, 0, AtMost, 1000, 0)]
    [InlineData(22, 10, Ill, Helped, 10, Paralyzed | Idle)]
    [InlineData(22, 10, Paralyzed, NoUse, 10, Paralyzed)]
    [InlineData(32, 10, Ill, Helped, 10, Poisoned | Paralyzed)]         // Cure
    [InlineData(35, 10, Ill, Helped, 10, Idle)]                         // Anti-All
    [InlineData(36, 10, Ill, Helped, 1000, 0)]                          // Cure 2
    [InlineData(36, 1000, 0, AtMost, 1000, 0)]
    public void A_skill_costs_its_user_only_what_has_worked(int skill, int hp, int status, UseResult result, int hpAfter, int statusAfter)
    {
        Stand(hp, 200, status);
        party.Record(Other).Status = 0;
        Assert.Equal(result, party.UseSkill(Other, skill, Companion));
        Assert.Equal((hpAfter, statusAfter), (HpOf(Companion), party.Member(Companion).Status));
        int cost = 200 * play.game.data.Skill(skill).MpCost / 100;
        Assert.Equal(result == Helped ? 200 - cost : 200, party.Member(Other).Mp);
    }
}
