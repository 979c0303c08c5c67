/*
 * Checks skills by calling the battle rules directly with draws fixed in advance and comparing the
 * numbers asked for, which read as target, kind and amount. Cast arranges a new fight, writes the
 * wanted values into the skill and applies it to one target; Outcome also ends the action and adds
 * what is left of the target. Launch takes the way through targeting and ResolveHits for skills of
 * several blows. One test differs: it sends the game's own skills through whole battles in
 * SkillScene. Since Cast and Launch begin with Meet, a test that needs another state has to set it
 * in the callback or afterwards.
 */
using Tollmire.Battle;
using Tollmire.Data;
using static Tollmire.SkillEffect;

namespace Tollmire.Tests.Battle;

/// <summary>What a skill does to one target in an even fight, where a blow takes 100 and a draw of 10 changes nothing about that.</summary>
public class SkillTests : RulesFixture
{
    /// <summary>The first enemy of two who meet two members.</summary>
    const int First = 2;

    const SkillKind Blow = SkillKind.Blow, Harm = SkillKind.Harm, Support = SkillKind.Support, Healing = SkillKind.Healing;

    /// <summary>Uses a skill with these values and this luck, and gives the numbers that it asks for.</summary>
    string Cast(int at, SkillKind kind, SkillEffect effect, (int power, int a, int b, int c) values,
        int[] luck, Action? before = null, SkillEffect effect2 = None)
    {
        Meet();
        Act(Hero);
        // Param, Param2 and Param3 appear in the tables below as a, b and c, after the power. What
        // each of them means depends on the effect.
        Use(s => (s.Kind, s.Effect, s.Effect2, s.Power, s.Param, s.Param2, s.Param3) = (kind, effect, effect2, values.power, values.a, values.b, values.c));
        (turn.btl_keep_hp, turn.btl_keep_sp, fight.btl_pha) = (1000, 100, BattlePhase.battle_phase_act);
        // Runs after the usual 1000 HP and 100 MP are kept, so that a row can replace them, as
        // those for ByOwnHp and ByLostHp do.
        before?.Invoke();
        With(luck, () => rules.skill_effect_draw_end(at));
        return Numbers;
    }

    static void Is(string expected, string name, Func<string> what)
    {
        string result;
        // A failed assertion inside the action becomes the result, so the message still names the
        // row of the table. Other exceptions pass through.
        try { result = what(); }
        catch (Xunit.Sdk.XunitException e) { result = e.Message; }
        Assert.Equal($"{name}: {expected}", $"{name}: {result}");
    }

    [Fact]
    public void Every_command_changes_somebody_sooner_or_later()
    {
        using var scene = new SkillScene();
        for (int no = 0; no < play.game.data.SkillCount; no++)
        {
            Skill skill = play.game.data.Skill(no);
            // CallCompanion is left out because all four enemies stand in this scene; only the
            // printing of SkillScene clears places for it.
            if (!skill.IsCommand || skill.Effect is Announce or CallCompanion) continue;
            bool helps = skill.Kind is SkillKind.Healing or SkillKind.Support, monster = no >= GameData.FirstMonsterSkill;
            // A monster's help goes to the second enemy, so that the target is not the user; that
            // one is strengthened as well. Revival needs the fallen member, and what remains goes
            // to the ailing one.
            int at = helps == monster ? SkillScene.FirstEnemy + (monster ? 1 : 0)
                : skill.Effect is Revive or ReviveWhole ? SkillScene.Fallen : SkillScene.Ailing;
            bool changes = false;
            void Tired() => scene.Tire(monster ? SkillScene.FirstEnemy : SkillScene.Actor);
            // Effects that depend on luck get up to 19 seeds, and the first change ends the
            // search.
            for (int seed = 1; seed < 20 && !changes; seed++)
                changes = scene.Cast(no, at, seed, Tired).Split('\n').Any(line => line != "" && !IsWordOrCost(line));
            Assert.True(changes, $"skill {no}, {skill.Effect}");
        }

        // Sets aside messages and a line for m0 in which HP or MP is the only change: "m0: sp=82
        // (was 90)" may be no more than the price. A comma means a second change, so such a line
        // counts, and so does the line of numbers.
        static bool IsWordOrCost(string line) =>
            line.TrimStart().StartsWith('"') || line.TrimStart().StartsWith("m0: ") && !line.Contains(", ") && (line.Contains(" hp=") || line.Contains(" sp="));
    }

    [Fact]
    public void A_cure_tells_whether_there_was_anything_to_cure()
    {
        foreach (Ailment ails in (Ailment[])[Ailment.None, Ailment.Paralysis])
        {
            Cast(Friend, Healing, CureParalysis, (0, 0, 0, 0), [], () => Of(Friend).stat = ails);
            Assert.Equal(ails == Ailment.None ? "There was nothing to cure." : "Cured paralysis!", fight.log.btl_msg_log_tbl);
        }
    }

    /// <summary>
    /// The luck is listed in the order of the draws. For a plain blow, first comes the spread,
    /// where 10 leaves the power as it is, then the critical hit, which 99 misses and 0 gives.
    /// Chances of an effect may come before these, as for Paralysis, or between them, as for
    /// StrongAtTimes.
    /// </summary>
    [Fact]
    public void Damage_follows_the_power_and_what_changes_it()
    {
        // With 1000 HP as the whole, ByLostHp at 250 HP has lost three quarters, and a power of
        // 200 gives 150. StrongAtTimes takes its other power of 200 because the draw of 29 is
        // below 30. PartOfHp takes 30 percent, or 300. Recoil sends 25 percent of the 100 back to
        // the user. AllButOneHp leaves 1 HP and draws neither spread nor critical hit.
        foreach (var (numbers, effect, effect2, values, luck, before) in new (string, SkillEffect, SkillEffect, (int, int, int, int), int[], Action?)[]
        {
            ("2 Skill -250 @0", None, None, (250, 0, 0, 0), [10, 99], null),
            ("2 Skill -100 @0", ByOwnHp, None, (200, 0, 0, 0), [10, 99], () => turn.btl_keep_hp = 500),
            ("2 Skill -150 @0", ByLostHp, None, (200, 0, 0, 0), [10, 99], () => turn.btl_keep_hp = 250),
            ("2 Skill -300 @0", None, StrongWhenWhole, (100, 0, 0, 300), [10, 99], null),
            ("2 Skill -200 @0", MoreWithEachDigIn, None, (100, 50, 0, 0), [10, 99], () => Of(Hero).hard_skin_num = 2),
            ("2 Skill -150 @0", AddsLuck, None, (100, 0, 0, 99), [10, 150, 99], null),
            ("2 Skill -200 @0", StrongAtTimes, None, (100, 0, 30, 200), [10, 29, 99], null),
            ("2 Skill -300 @0", ByLevel, None, (150, 0, 0, 20), [99], () => Of(Hero).lv = 9),
            ("2 Skill -140 @0", ReturnDamage, None, (200, 0, 0, 0), [99], () => Of(Hero).damage_keep = -70),
            ("2 Skill -300 @0", PartOfHp, None, (0, 30, 0, 0), [99], null),
            ("2 Skill 100 @0", None, HealsAtTimes, (100, 0, 0, 0), [10, 99, 32], null),
            ("2 Skill -100 @0, 0 Skill -25 @0", Recoil, None, (100, 25, 0, 0), [10, 99], null),
            ("2 Skill -100 @0, 0 Skill 50 @24", Drain, None, (100, 0, 5, 0), [10, 99], null),
            ("2 Mp -100 @0, 0 Mp 100 @34", Drain, None, (100, 1, 10, 0), [10, 99], null),
            ("2 Skill -100 @0, 0 Mp 10 @24", Drain, None, (100, 3, 1, 0), [10, 99], null),
            ("2 CriticalMark 0 @0, 2 Critical -150 @8", None, None, (100, 0, 0, 0), [10, 0], null),
            ("2 Skill -999 @0", AllButOneHp, None, (100, 30, 0, 0), [29], null),
            ("2 Skill -100 @0", None, Paralysis, (100, 0, 50, 0), [49, 10, 99], null),
        })
        {
            Is(numbers, $"{effect} {effect2}", () => Cast(First, Blow, effect, values, luck, before, effect2));
        }
    }

    [Fact]
    public void What_is_drained_can_be_shared()
    {
        // The second value picks what is shared: 4 gives HP to both members, 5 gives MP, 6 gives
        // both kinds, and 8 gives HP to the user alone. With 9, the last value sets the share: 3
        // brings each member 15.
        foreach (var (numbers, values) in new (string, (int, int, int, int))[]
        {
            ("0 Skill 50 @24, 1 Skill 50 @29", (100, 4, 0, 0)),
            ("0 Mp 10 @14, 1 Mp 10 @19", (100, 5, 5, 0)),
            ("0 Skill 50 @24, 0 Mp 5 @34, 1 Skill 50 @29, 1 Mp 5 @39", (100, 6, 0, 0)),
            ("0 Skill 50 @24", (100, 8, 0, 0)),
            ("0 Skill 15 @24, 1 Skill 15 @29", (100, 9, 0, 3)),
            ("0 Skill 50 @24, 0 Mp 5 @34, 1 Skill 50 @29, 1 Mp 5 @39", (100, 10, 0, 10)),
        })
        {
            Is($"2 Skill -100 @0, {numbers}", $"{values}", () =>
            {
                // The result is dropped here because Numbers, read again after ShareDrain, still
                // begins with the blow. Cast does no targeting, so the list of targets is filled
                // in by hand before sharing.
                Cast(First, Blow, Drain, values, [10, 99]);
                (fight.btl_tag_set_tbl[0], fight.tag_set_idx_max) = (First, 1);
                rules.ShareDrain();
                return Numbers;
            });
        }
    }

    /// <summary>Numbers, and what is left of the usual 1000 HP, 100 MP and no states, of the one that is reached.</summary>
    string Outcome(int at, SkillKind kind, SkillEffect effect, (int, int, int, int) values, int[] luck, Action? before, SkillEffect effect2 = None)
    {
        // The numbers are taken before the action ends; the HP, MP and states below are read after
        // it.
        string numbers = Cast(at, kind, effect, values, luck, before, effect2);
        rules.btl_act_end(0);
        Fighter target = Of(at);
        string counters = string.Join(" ",
            target.stat_counter.Select((c, i) => (c, i)).Where(c => c.c.end != 0).Select(c => $"{(Timed)c.i} {c.c.start}-{c.c.end}"));
        // Empty flags print as "None" and are cut out, and the trim removes the blank left when no
        // counter runs. An untouched target thus reads "; 1000 100".
        return $"{numbers}; {target.hp} {target.sp} {target.stat} {target.flg} {target.flg2} {target.flg3} {counters}".Replace(" None", "").TrimEnd();
    }

    [Fact]
    public void Harm_and_support_beside_damage()
    {
        // A chance succeeds when the draw is below it: Fell at 30 works with 29 and misses with
        // 30, and a miss shows as "Hp 0". An empty luck means that nothing is drawn: ShieldOnce
        // stops the poison before any draw and is used up, and TakeAllButOneHp misses at once when
        // btl_esc_flg is false. RaiseFriendsLowerFoes has the same values in both rows, and the
        // side of the target decides. CureParalysisOrPoison leaves the poison when it finds both.
        // BringDown, cast as support on a member, makes him hover. CureAll does not touch
        // Idleness.
        foreach (var (outcome, at, kind, effect, values, luck, before) in new (string, int, SkillKind, SkillEffect, (int, int, int, int), int[], Action?)[]
        {
            ("; 0 100 Dying", First, Harm, Fell, (0, 30, 0, 0), [29, /* spoils */ 20, 0, 0], null),
            ("2 Hp 0 @0; 1000 100", First, Harm, Fell, (0, 30, 0, 0), [30], null),
            ("2 Hp 0 @0; 1000 100", First, Harm, Poison, (0, 100, 0, 0), [50], () => app.btl_emy[0].dat.Marks = MonsterMark.Box),
            ("2 Skill -999 @0, 0 Skill 999 @0; 1 100", First, Harm, TakeAllButOneHp, (0, 50, 1, 0), [49], null),
            ("2 Hp 0 @0; 1000 100", First, Harm, TakeAllButOneHp, (0, 50, 1, 0), [], () => fight.btl_esc_flg = false),
            ("2 HiddenHp -500 @0, 2 HiddenMp -50 @0; 500 50", First, Harm, HalfOrOne, (0, 0, 0, 0), [], null),
            ("2 HiddenHp -999 @0, 2 HiddenMp -99 @0; 1 1", First, Harm, HalfOrOne, (1, 0, 0, 0), [], null),
            ("2 HiddenHp -999 @0; 1 100", First, Harm, HpOrMpToOne, (0, 0, 0, 0), [49], null),
            ("2 HiddenMp -99 @0; 1000 1", First, Harm, HpOrMpToOne, (0, 0, 0, 0), [50], null),
            ("; 1000 0", First, Harm, TakeAllMp, (0, 0, 0, 0), [], null),
            ("; 1000 100 Countdown Countdown 5-5", First, Harm, StartCountdown, (0, 3, 0, 2), [5], null),
            ("; 1000 100 Countdown Countdown 2-2", First, Harm, ChangeCountdown, (2, 0, 0, 0), [], () => rules.dcount_dat_set(First, 5)),
            ("2 AgilityUp 0 @0, 2 StrengthUp 0 @6, 2 DefenseUp 0 @12, 2 MindUp 0 @18; 1000 100",
                First, Harm, EndRaises, (0, 0, 0, 0), [], () => rules.para_all_up_set(First, 30, 0)),
            ("2 MindDown 0 @0, 2 AgilityDown 0 @8; 1000 100 AgilityDown, MindDown Agility 5-8 Mind 5-8",
                First, Harm, LowerMindAndAgility, (0, 0, 0, 20), [], null),
            ("2 AgilityDown 0 @0, 2 DefenseDown 0 @18; 1000 100 AgilityDown, DefenseDown Defense 5-8 Agility 5-8",
                First, Harm, LowerAgility, (0, 20, 0, SkillWord.AndDefense), [], null),
            ("; 1000 100 Confusion JustConfused Confusion 5-5", First, Harm, RandomAilment, (0, 50, 0, 0), [49, 0, 0], null),
            ("; 1000 100 Poison, Helpless, Blindness JustAsleep Poison 5-5 Paralysis 5-5 Sleep 5-5 Blindness 5-5",
                First, Harm, AnyAilment, (0, 0, 40, 99), [39, 0, 0, 0], null),
            ("; 1000 100 Poison Poison 5-8", First, Harm, PassOnAilments, (0, 0, 0, 0), [], () => rules.kyoutuu_stat_set(Hero, Ailment.Poison, 200, 0)),
            ("; 1000 100 Provoked Provocation 5-5", First, Harm, Provoke, (1, 0, 0, 0), [], null),
            ("2 Hp 0 @0; 1000 100", First, Harm, Poison, (0, 50, 0, 0), [], () => Of(First).flg = Mark.ShieldOnce),

            ("1 StrengthUp 0 @0; 1000 100 StrengthUp Strength 5-8", Friend, Support, RaiseAny, (20, 0, 0, 0), [49], null),
            ("1 Mp 20 @0; 1000 70", Friend, Support, HealHpOrMp, (20, 0, 0, 0), [50], () => Of(Friend).sp = Of(Friend).sp_write = 50),
            ("1 DefenseDown 0 @0, 1 DefenseUp 0 @0; 1000 100 DefenseUp Defense 5-8", Friend, Support,
                TakeBackLosses, (1, 0, 4, 20), [], () => rules.para_chg_dat_set(Friend, Change.DefenseDown, 20, 0)),
            ("1 StrengthUp 0 @0, 1 DefenseUp 0 @3; 1000 100 StrengthUp, DefenseUp Strength 5-8 Defense 5-8",
                Friend, Support, RaiseFriendsLowerFoes, (20, 1, 0, 0), [], null),
            ("2 StrengthDown 0 @0, 2 DefenseDown 0 @3; 1000 100 StrengthDown, DefenseDown Strength 5-8 Defense 5-8",
                First, Support, RaiseFriendsLowerFoes, (20, 1, 0, 0), [], null),
            ("; 1000 100 SureFooted SureFoot 4-4", Friend, Support, SureFoot, (1, 0, 0, 0), [], null),
            ("; 500 100", Friend, Support, ReviveFallen, (50, 0, 0, 0), [], () => rules.btl_death_set(Friend, 0)),
            ("; 1000 100 Hovering Hovers Hovering 5-5", Friend, Support, BringDown, (0, 0, 0, 0), [], null),
            ("; 1000 100 EvadesMagic MagicEvasion 5-5", Friend, Support, EvadeMagic, (0, 0, 0, 0), [], () => rules.btl_chr_flg_set(Friend, Mark.ReflectsMagic)),
            ("; 1000 100 WillRise", Friend, Support, RiseOnce, (0, 1, 0, 0), [], () => rules.btl_chr_flg_set(Friend, Mark.WillRise)),
            ("1 StrengthUp 0 @0; 1000 100 StrengthUp Strength 10-13", Friend, Support, LongerEffects,
                (0, 0, 0, 0), [], () => rules.para_chg_dat_set(Friend, Change.StrengthUp, 20, 0)),
            ("; 250 100", Friend, Healing, Revive, (25, 0, 0, 0), [], () => rules.btl_death_set(Friend, 0)),
            ("1 Skill 250 @0; 350 100", Friend, Healing, HealHp, (25, 0, 0, 0), [], () => Of(Friend).hp = Of(Friend).hp_write = 100),
            ("; 1000 100 Poison", Friend, Healing, CureParalysisOrPoison, (0, 0, 0, 0), [], () => Of(Friend).stat = Ailment.Poison | Ailment.Paralysis),
            ("; 1000 100 Idleness", Friend, Healing, CureAll, (0, 0, 0, 0), [], () => Of(Friend).stat = Ailment.Curable | Ailment.Idleness),
        })
        {
            Is(outcome, $"{effect}", () => Outcome(at, kind, effect, values, luck, before));
        }
    }

    [Fact]
    public void Both_effects_of_many_blows_take_hold()
    {
        // One draw is enough: 19 is below the 20 of Param2, so sleep takes hold. Spread and
        // critical hits are not drawn here, because skills of this kind settle them at launch.
        Cast(First, SkillKind.Blows, Sleep, (100, 1, 20, 0), [19], effect2: LowerDefense);
        Assert.Equal((Ailment.Sleep | Ailment.DefenseDown, -20), (Of(First).stat, Of(First).add_def));
    }

    [Fact]
    public void Commands_of_a_round_can_change_their_order()
    {
        // Place 0 holds the command being carried out, so only the later ones are listed.
        string Left() => string.Join(" ", fight.btl_command_dat[1..fight.btl_command_set_idx].Select(command => command.actor));
        void Choose(params short[] order)
        {
            (fight.btl_command_set_idx, fight.btl_command_set_now_idx) = ((sbyte)order.Length, 0);
            for (int i = 0; i < order.Length; i++) fight.btl_command_dat[i] = new(order[i], CommandCode.Guard, 0, 0);
        }

        // DelayTurn sends its target behind all who have yet to act.
        Cast(First, Harm, DelayTurn, (0, 0, 0, 0), [], () => Choose(Hero, First, Friend, First + 1));
        Assert.Equal($"{Friend} {First + 1} {First}", Left());
        Cast(First, Harm, DelayTurn, (0, 0, 0, 0), [], () =>
        {
            Choose(Hero, First, Friend, First + 1);
            // While this is false the target falls back by one place only. It has to be set in the
            // callback, after Cast has called Meet.
            fight.btl_esc_flg = false;
        });
        Assert.Equal($"{Friend} {First} {First + 1}", Left());
        // The friend moves from the end to the place right after the hero, and the enemies keep
        // their order.
        Cast(Friend, Support, BringOthersForward, (0, 0, 0, 0), [], () => Choose(Hero, First, First + 1, Friend));
        Assert.Equal($"{Friend} {First} {First + 1}", Left());

        // Who has acted already is the last of the next round.
        Cast(First, Harm, DelayTurn, (0, 0, 0, 0), [], () => Choose(Hero, Friend));
        // The enemy had no command left to delay in the Cast above, so the delay waits for the
        // next round. With an agility of 200 he still comes last in the first pass; in the second
        // he is first again, which shows that the delay is spent.
        foreach (int next in (int[])[First, Friend])
        {
            Of(First).agl = 200;
            Choose(Friend, First);
            play.game.flow.btl_com_set_end();
            Assert.Equal(next, fight.btl_command_dat[1].actor);
        }
    }

    /// <summary>Launches a skill of several blows and gives its numbers.</summary>
    string Launch(SkillKind kind, TargetKind target, SkillEffect effect, (int power, int a, int b, int c) values, int[] luck)
    {
        Meet();
        app.sys_save[Setting.BattleEffects] = 0;
        Act(Hero);
        Use(s => (s.Kind, s.Target, s.Effect, s.Power, s.Param, s.Param2, s.Param3) = (kind, target, effect, values.power, values.a, values.b, values.c));
        (turn.btl_keep_hp, turn.btl_keep_sp) = (1000, 100);
        // The targets have to be chosen before ResolveHits, which works through them.
        rules.skl_target_set_sub(First, target, show: true);
        With(luck, rules.ResolveHits);
        return Numbers;
    }

    [Fact]
    public void Many_blows_are_decided_when_the_skill_is_launched()
    {
        // Critical hits are drawn first, one for each target, then the spread of each blow: 0, 20
        // and 10 make 90, 110 and 100 of a power of 100. One critical hit holds for all blows on
        // that target and is marked once.
        const int No = 99;
        Assert.Equal("2 Skill -90 @0, 2 Skill -110 @0, 2 Skill -100 @0", Launch(SkillKind.Blows, TargetKind.One, None, (100, 3, 0, 0), [No, 0, 20, 10]));
        Assert.Equal("2 CriticalMark 0 @0, 2 Critical -150 @8, 2 Critical -150 @8", Launch(SkillKind.Blows, TargetKind.One, None, (100, 2, 0, 0), [0, 10, 10]));
        Assert.Equal("2 Skill -50 @0, 3 Skill -50 @0", Launch(SkillKind.Blows, TargetKind.Side, None, (50, 1, 0, 0), [No, No, 10, 10]));
        // Each blow finds its own target.
        Assert.Equal("3 Skill -100 @0, 2 Skill -100 @0, 3 Skill -100 @0",
            Launch(SkillKind.Blow, TargetKind.SideOthers, None, (100, 3, 0, 0), [No, No, 1, 10, 0, 10, 3, 10]));
        // The first draw settles how many blows there are: 1 on top of the least number, 2, makes
        // three.
        Assert.Equal("2 Skill -100 @0, 2 Skill -100 @0, 2 Skill -100 @0",
            Launch(SkillKind.Blows, TargetKind.One, SomeBlows, (100, 2, 0, 2), [1, No, 10, 10, 10]));
    }

    [Fact]
    public void Thieves_take_each_thing_once()
    {
        const int Potion = 0, Teardrop = 17, Antidote = 31;
        string[] Steal(int at, int what, params int[] luck)
        {
            // Unlike Cast, this does not call Meet, so thefts follow one another on the same enemy
            // and what is gone stays gone.
            Use(s => (s.Kind, s.Effect, s.Param2) = (Harm, SkillEffect.Steal, what));
            With(luck, () => rules.skill_effect_draw_end(at));
            // Copied before the queue is cleared, so that each theft returns its own messages
            // only.
            string[] told = [.. fight.steal_msg];
            fight.steal_msg.Clear();
            return told;
        }

        string Say(params string[][] told) => string.Join(" ", told.SelectMany(lines => lines));

        const int Any = -1, AllThree = 4;
        void Meet(int third)
        {
            base.Meet();
            Act(Hero);
            Foe foe = app.btl_emy[0];
            (foe.name, foe.dat.Item, foe.dat.RareItem, foe.dat.ThirdItem) = ("Imp", Potion, Teardrop, third);
        }

        Meet(third: Antidote);
        // The first draw is the chance: 80 fails and 79 succeeds. The second picks the thing: 949
        // means the potion and 950 the antidote. The third theft fails although its chance
        // succeeds, because 949 falls on the potion that is already taken.
        Assert.Equal("Could not steal from Imp... Stole Low Potion! Could not steal from Imp... Stole Antidote!",
            Say(Steal(Enemy, Any, 80), Steal(Enemy, Any, 79, 949), Steal(Enemy, Any, 0, 949), Steal(Enemy, Any, 0, 950)));
        Assert.Equal(
            "Imp has no more items to steal... Stole Angel Teardrop! Imp has no items to steal... Imp has no items to steal... Who steals from a companion?!",
            Say(Steal(Enemy, AllThree, 0, 0, 0, 0), Steal(Enemy, Any), Steal(Friend, Any)));
        // One of each, however often the thief tried.
        Assert.Equal((1, 1, 1), (party.get_have_item_num(Potion, 0), party.get_have_item_num(Teardrop, 0), party.get_have_item_num(Antidote, 0)));

        // In an ordinary battle an appraised enemy is as likely to lose the rare thing.
        Meet(third: -1);
        Of(Enemy).flg3 = Mark3.Appraised;
        // A second draw of 500 would fall on the potion above; the mark turns it to the rare
        // thing. The theft uses up the mark and leaves Robbed in its place.
        Assert.Equal("Stole Angel Teardrop!", Say(Steal(Enemy, Any, 0, 500)));
        Assert.Equal((Mark2.Robbed, Mark3.None), (Of(Enemy).flg2, Of(Enemy).flg3));

        // Drop with Steal as its second effect goes through skill_steal_set and words its message
        // differently. The potion is still there, since the theft before took only the teardrop.
        Use(s => (s.Effect, s.Effect2, s.Param, s.Param2) = (SkillEffect.Drop, SkillEffect.Steal, 0, Any));
        With([0, 0], () => rules.skill_steal_set(Enemy));
        Assert.Equal("Low Potion dropped!", fight.steal_msg.Dequeue());
    }
}
