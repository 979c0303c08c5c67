using Tollmire.Battle;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Battle;

/// <summary>What members do who are left to themselves, by their orders, their luck and what the party needs.</summary>
public class AutomaticTests : RulesFixture
{
    const int Onslaught = 0, Balanced = 1, Pulverize = 2, LifeWatcher = 3, Defender = 4;
    const int Fire = 0, Heal = 19, Heal2 = 24, AntiPoison = 22, AntiParalysis = 25, Cure = 32, AntiAll = 35, Strong = 44, Shield = 21, HealAll = 268;

    /// <summary>Begins a fight with somebody who is a caster by temper and knows these skills.</summary>
    void Order(int order, params ReadOnlySpan<int> skills)
    {
        const int Caster = 2, Orders = 1013;
        Meet(members: 3);
        party.Record(0).Skills = default;
        foreach (int skill in skills) party.Learn(0, skill);
        (Of(Hero).shokugyou, Of(Hero).turn, hensu[Orders]) = (Caster, 2, (short)order);
        Array.Fill(app.scr_flg, (sbyte)0, 660, 115);
    }

    /// <summary>The command of the first member, as "what number > target".</summary>
    string Choice(params int[] draws)
    {
        Act(Hero, ActionKind.Undecided);
        fight.btl_command_set_idx = fight.btl_command_set_max = 0;
        With(draws, () => rules.auto_brain_set(Hero));
        Command command = fight.btl_command_dat[0];
        return $"{command.code} {command.data} > {command.target}";
    }

    [Fact]
    public void Orders_weigh_what_is_done()
    {
        // Magic in 30 of 100 cases, then care in 25; a blow takes the place of what can't be done.
        Order(Balanced, Fire);
        Assert.Equal(("Skill 0 > 3", "Attack 0 > 3", "Attack 0 > 3"), (Choice(28, 0), Choice(29, 24, 23), Choice(29, 23, 89)));
        Order(Pulverize, Fire);
        Assert.Equal("Attack 0 > 3", Choice(99, 0, 0, 0, 0, 0, 0, 98));

        // When somebody is in danger the same luck leads to care.
        Order(LifeWatcher, Heal);
        Of(Friend).hp = Of(Friend).hp_write = 200;
        Assert.Equal("Skill 19 > 1", Choice(98));

        // Whoever is afraid may guard instead of thinking again.
        Order(Balanced);
        Of(Hero).hp = Of(Hero).hp_write = 200;
        Assert.Equal(("Guard 0 > 0", "Attack 0 > 3"), (Choice(28, 0, 19), Choice(28, 0, 20)));

        // An onslaught comes back to what it does best, without asking luck.
        Order(Onslaught, Fire);
        Assert.Equal(("Attack 0 > 3", "Skill 0 > 3"), (Choice(69, 9, 11), Choice(0)));
    }

    [Fact]
    public void The_arena_forbids_magic_in_one_fight()
    {
        Order(Onslaught, Fire);
        (app.scr_flg[flg_arena_fight], hensu[hensu_arena_grade], hensu[hensu_arena_rank]) = (1, 1, 2);
        Assert.Equal("Attack 0 > 3", Choice(/* magic: begins anew */ 0, 69, 9, 11));

        // Care would be certain now, and is refused as well.
        Order(Balanced, Heal);
        Of(Friend).hp = Of(Friend).hp_write = 200;
        Assert.Equal("Attack 0 > 3", Choice(99, 0));
    }

    [Fact]
    public void The_strongest_skill_that_makes_sense_comes_first()
    {
        const int Weak = 0, Slow = 3, Poisons = 5, Last = 7;
        void Powers()
        {
            foreach (var (skill, power, speed, cost) in new[] { (Weak, 100, 10, 10), (Slow, 300, 15, 10), (Poisons, 200, 10, 10), (Last, 50, 10, 1) })
                Use(s => (s.Kind, s.Power, s.Speed, s.MpCost) = (SkillKind.Spell, power, speed, cost), ActionKind.Magic, skill);
            play.game.data.skill_data_tbl[Poisons][9] = (short)SkillEffect.Poison;
        }

        Order(Balanced, Weak, Slow, Poisons, Last);
        Powers();
        Assert.Equal(("Skill 3 > 3", "Skill 5 > 3"), (Choice(0, 49), Choice(0, 50, 0)));
        // Who is poisoned already gets another skill, unless there is somebody else to poison.
        Of(3).stat = Ailment.Poison;
        Assert.Equal("Skill 5 > 4", Choice(0, 50, 0));
        Of(4).stat = Ailment.Poison;
        Assert.Equal("Skill 0 > 3", Choice(0, 50, 0, 0));
        Of(Hero).turn = 1;
        Assert.Equal("Skill 0 > 3", Choice(0, 0, 0, 0));
        Of(Hero).sp = Of(Hero).sp_write = 5;
        Assert.Equal("Skill 7 > 3", Choice(0, 0, 0, 0, 99));
    }

    [Fact]
    public void In_events_members_begin_with_support()
    {
        Order(Balanced, Strong);
        (fight.btl_esc_flg, Of(Hero).turn) = (false, 1);
        Assert.Equal("Skill 44 > 0", Choice(/* not magic, care, blows */ 99, 99, 99, /* another skill */ 0, 59, 0));
        Order(Defender, Strong);
        Assert.Equal("Skill 44 > 0", Choice(99, 0, 0));
    }

    [Fact]
    public void Care_goes_to_whoever_needs_it_most()
    {
        string Cares(Action what, params int[] skills)
        {
            Order(Balanced, skills);
            what();
            return Choice(99, 0);
        }
        void Hurt(int idx, int hp) => Of(idx).hp = Of(idx).hp_write = hp;

        foreach (var (choice, what, skills) in new (string, Action, int[])[]
        {
            ("Skill 24 > 2", () => { Hurt(1, 300); Hurt(2, 250); }, [Heal, Heal2]),
            ("Skill 19 > 1", () => { Hurt(1, 300); rules.btl_death_set(2, 0); }, [Heal, Cure]),
            ("Skill 32 > 2", () => { Hurt(1, 400); rules.btl_death_set(2, 0); }, [Heal, Cure]),
            ("Skill 22 > 2", () => { Hurt(1, 400); Of(2).stat = Ailment.Poison; }, [Heal, AntiPoison]),
            ("Skill 35 > 2", () => Of(2).stat = Ailment.Poison | Ailment.Blindness, [AntiPoison, AntiAll]),
            ("Skill 25 > 2", () => Of(2).stat = Ailment.Poison | Ailment.Paralysis, [AntiPoison, AntiParalysis]),
            ("Skill 19 > 1", () => Hurt(1, 400), [Heal, HealAll]),
            ("Skill 268 > 1", () => Hurt(1, 400), [HealAll]),
            ("Skill 268 > 1", () => { Hurt(1, 250); Hurt(2, 300); }, [Heal, HealAll]),
            ("Skill 21 > 1", () => (Of(1).def, Of(2).def, Of(2).stat) = (90, 80, Ailment.DefenseUp), [Shield]),
        })
        {
            Assert.Equal(choice, Cares(what, skills));
        }
    }

    [Fact]
    public void Things_are_taken_out_of_the_bag()
    {
        const int LowPotion = 0, HighPotion = 2, LowHerb = 5, Ether = 10, Teardrop = 17, Eyedrops = 35, Revitalizer = 37;
        string Cares(Action what, params int[] things)
        {
            Order(Balanced);
            foreach (int item in things) party.item_chk(item, 1);
            what();
            return Choice(/* not magic, care, blows, another skill */ 99, 99, 99, 99, /* things */ 0);
        }
        void Hurt(int idx, int hp) => Of(idx).hp = Of(idx).hp_write = hp;
        foreach (var (choice, what, things) in new (string, Action, int[])[]
        {
            ("Item 2 > 1", () => Hurt(1, 250), [LowPotion, HighPotion, Ether]),
            ("Item 10 > 1", () => { Hurt(1, 250); Of(1).sp = Of(1).sp_write = 40; }, [LowPotion, Ether]),
            ("Item 10 > 2", () => Of(2).sp = Of(2).sp_write = 40, [LowHerb, Ether]),
            ("Item 35 > 2", () => Of(2).stat = Ailment.Blindness | Ailment.Idleness, [Revitalizer, Eyedrops]),
            ("Item 17 > 2", () => { rules.btl_death_set(2, 0); Of(2).sp_write = 0; }, [LowHerb, Teardrop]),
        })
        {
            Assert.Equal((choice, things.Length - 1), (Cares(what, things), things.Sum(item => party.get_have_item_num(item, 1))));
        }
    }
}
