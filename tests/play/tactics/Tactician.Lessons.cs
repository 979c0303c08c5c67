// What each boss asks for, by the number of its group. balance.md says the same in its fifth section.
using Tollmire.Battle;

namespace Tollmire.Tests;

public sealed partial class Tactician
{
    const int Sorrel = 1, Weakening = 8;

    /// <summary>
    /// Looked up by the group being fought each time it is asked for; null where the table has no
    /// entry.
    /// </summary>
    Lesson? Lesson => LessonOf(app.scr_hensu[SavedGame.hensu_battle_group]);
    /// <summary>
    /// Comparing with true turns the null of a missing lesson into a no, so that IsRude alone
    /// decides then.
    /// </summary>
    bool Forbidden(int no) => Lesson?.Forbids(this, no) == true || IsRude(no);

    /// <summary>Two courses of the arena do without the skills of jobs, or without magic and healing.</summary>
    bool IsRude(int no) => no != Blow && !play.game.rules.HouseAllows(no);

    public static Lesson? LessonOf(int group) => lessons.GetValueOrDefault(group);

    /// <summary>
    /// Keyed by battle group; the monster numbers are those that Is compares. What an entry leaves
    /// out keeps the default of Lesson: no rule, worth 1, nothing forbidden. The table is static
    /// and shared, so its functions get the player handed in. Where a rule joins two answers with
    /// ??, the first that is not null wins, as in 164, where guarding goes before healing.
    /// </summary>
    static readonly Dictionary<int, Lesson> lessons = new()
    {
        [150] = new("guard on threes") { Rule = player => player.GuardOnEvery(3, monster: 2) },
        [151] = new("the chief first") { Worth = (player, enemy) => player.Is(enemy, 4) ? 3 : 0.5 },
        [152] = new("leave the rats, count to four")
            { Worth = (player, enemy) => player.Is(enemy, 6) ? 3 : 0.15, Rule = player => player.GuardOnEvery(4, monster: 6) },
        [153] = new("magic, or strip the raise") { Rule = player => player.Strip(7) },
        [154] = new("no magic for five turns") { Forbids = (player, no) => player.ComesBack(no) },
        [155] = new("back row, guards first") { Worth = (player, enemy) => player.Is(enemy, 10) ? 2.5 : 0.5, BehindAll = true },
        [156] = new("blows sink in: magic") { Team = [Sorrel, 5, 3, 4] },
        [157] = new("back row and magic") { Team = [Sorrel, 5, 3, 4], BehindAll = true },
        [158] = new("cure first, heal second, crabs first")
            { Rule = player => player.Cure(Ailment.Paralysis, 25, 35), Worth = (player, enemy) => player.Is(enemy, 14) ? 2 : 0.7 },
        [159] = new("the last two together") { Worth = (player, enemy) => player.Evenly(enemy) },
        [160] = new("the windlass first") { Worth = (player, enemy) => player.Is(enemy, 22) ? 3 : 0.5 },
        [161] = new("both in the same round") { Worth = (player, enemy) => player.Evenly(enemy) },
        [162] = new("heal above 60 and 30 percent, then push") { Rule = player => player.PauseAbove(24, 60, 30) },
        [163] = new("mend while he hides") { Rule = player => player.IsNext(3, monster: 26) ? player.HealFirst() : null },
        [164] = new("guard on fours, and be whole when it falls: it gets up again")
            { Rule = player => player.GuardOnEvery(4, monster: 0) ?? player.HealBefore(0.16, monster: 0) },
        [166] = new("all three in one round") { Worth = (player, enemy) => player.Evenly(enemy) },
        [167] = new("guard on fours") { Rule = player => player.GuardOnEvery(4, monster: 15) },
        [168] = new("the moth first") { Worth = (player, enemy) => player.Is(enemy, 17) ? 2.5 : 0.6 },
        [169] = new("fists, then strip the varnish")
            { Forbids = (player, no) => player.ComesBack(no), Rule = player => player.AnyReflects ? null : player.Strip(18) },
        [186] = new("be whole before he reads") { Rule = player => player.PauseAbove(206, 75, 50, 25) },
        [187] = new("heal before threes") { Rule = player => player.IsNext(3, monster: 204) ? player.HealFirst() : null },
        [190] = new("fists while magic comes back") { Forbids = (player, no) => player.ComesBack(no) },
        [191] = new("magic") { Team = [Sorrel, 13, 3, 4] },
        [192] = new("back row") { BehindAll = true },
        [193] = new("guard on twos while hurt")
            { Rule = player => player.IsNext(2, monster: 187) && player.AnyBelow(0.55) ? player.HealFirst() ?? Guard : null },
        [194] = new("strip the defense") { Rule = player => player.Strip(186) },
        [197] = new("raise nothing before five")
            { Forbids = (player, no) => no != Blow && Raises(player.SkillOf(no)) && !player.IsNext(5, monster: 214) },
        [198] = new("both at once") { Worth = (player, enemy) => player.Evenly(enemy) },
        [199] = new("guard on fours, fists while magic comes back")
            { Rule = player => player.GuardOnEvery(4, monster: 197), Forbids = (player, no) => player.ComesBack(no) },
    };

    bool AnyBelow(double health) => Friends.Any(friend => Health(friend) < health);

    /// <summary>
    /// Relies on the order of SkillEffect: the values from 0 up to RaiseMind count, and RaiseAll
    /// besides. Only the first effect of a skill is looked at.
    /// </summary>
    static bool Raises(Skill skill) => skill.Effect is <= SkillEffect.RaiseMind and >= 0 or SkillEffect.RaiseAll;

    static Decision Guard => new(CommandMenu.Guard);

    /// <summary>
    /// Enemies are numbered after the party, so the place in btl_emy is the index less btl_ply_max:
    /// with 4 in the party, 5 is btl_emy[1]. A friend's index must not come here, as it would turn
    /// negative.
    /// </summary>
    bool Is(int enemy, int monster) => app.btl_emy[enemy - fight.btl_ply_max].no == monster;
    /// <summary>
    /// The cast to int? makes a missing monster null; a plain int would give 0, which is the index
    /// of a friend. Of several alike, the first counts.
    /// </summary>
    int? Find(int monster) => Enemies.Where(enemy => Is(enemy, monster)).Select(enemy => (int?)enemy).FirstOrDefault();

    /// <summary>The enemy has its third, sixth ... turn in this round. It may have chosen already.</summary>
    bool IsNext(int every, int monster)
    {
        if (Find(monster) is not { } enemy) return false;
        bool hasChosen = fight.btl_command_dat.AsSpan(0, fight.btl_command_set_idx).ToArray().Any(command => command.actor == enemy);
        // Once the enemy's command is in the list, its counter is taken to include this turn;
        // before that, one is added. For every third turn, 2 and not chosen gives 3 and true, 3
        // and chosen gives 3 and true, 3 and not chosen gives 4 and false.
        int turn = Of(enemy).turn + (hasChosen ? 0 : 1);
        return turn % every == 0;
    }

    /// <summary>Nobody strikes the last blow while somebody is hurt.</summary>
    Decision? HealBefore(double end, int monster) =>
        Find(monster) is { } enemy && Health(enemy) < end && AnyBelow(0.5) ? HealFirst() : null;

    /// <summary>
    /// With a friend at a quarter or less there is no guarding, and null leaves room for something
    /// else, such as healing.
    /// </summary>
    Decision? GuardOnEvery(int every, int monster) => IsNext(every, monster) && Friends.All(friend => Health(friend) > 0.25) ? Guard : null;

    /// <summary>All are to fall together, so the healthiest is worth most.</summary>
    double Evenly(int enemy) => Health(enemy) >= Enemies.Max(Health) - 0.08 ? 1.6 : 0.5;

    bool AnyReflects => Enemies.Any(enemy => Of(enemy).Has(Mark.ReflectsMagic));
    /// <summary>
    /// This relies on the order of SkillKind: Healing and the kinds after it do not count, nor does
    /// a skill that the rules carry out as something other than magic.
    /// </summary>
    bool ComesBack(int no) => no != Blow && AnyReflects && SkillOf(no).Kind < SkillKind.Healing && rules.btl_com_dat_get(no) == ActionKind.Magic;

    /// <summary>
    /// The two checks answer in opposite ways: anything but 0 means learned, while 0 means that the
    /// skill can be used now.
    /// </summary>
    bool CanUse(int no) => party.skill_syuutoku_chk(party.CharacterOf(Me), no) != 0 && party.skill_use_chk(Me, no, Myself.hp, Myself.sp, 1) == 0;

    /// <summary>Only critical blows go through hard shells, so whoever can first sees to it that his are.</summary>
    Decision? TakeAimAtShells()
    {
        // In order of preference: 41 is used only when 48 cannot be.
        ReadOnlySpan<int> aims = [48, 41];
        if (Enemies.Any(enemy => Of(enemy).def >= 0) || Myself.Has(Mark2.Critical | Mark2.VeryCritical | Mark2.AlwaysCritical)) return null;
        foreach (int no in aims)
            if (CanUse(no)) return new(CommandMenu.Skill, no, Me);
        return null;
    }

    /// <summary>Takes a raised defense away.</summary>
    Decision? Strip(int monster) => Find(monster) is { } enemy && Of(enemy).add_def > 0 && CanUse(Weakening) ? new(CommandMenu.Skill, Weakening, enemy) : null;

    Decision? Cure(Ailment ailment, params int[] skills)
    {
        // -1 stands for no friend because 0 is a valid index. Array.Find gives 0 when none of the
        // skills can be used, so skill 0 cannot be passed in. The order of the skills is the order
        // of choice.
        int friend = Friends.Where(friend => friend != Me && Of(friend).Has(ailment)).DefaultIfEmpty(-1).First(), skill = Array.Find(skills, CanUse);
        return friend < 0 || skill == 0 ? null : new(CommandMenu.Skill, skill, friend);
    }

    /// <summary>Heals those who are worst off, all together where more than one is.</summary>
    Decision? HealFirst()
    {
        const double Whole = 0.8;
        ReadOnlySpan<int> forAll = [316, 295, 275, 309, 289, 268], forOne = [33, 28, 24, 19];
        int[] hurt = [.. Friends.Where(friend => Health(friend) < Whole).OrderBy(Health)];
        // When no skill for all can be used, the single ones below are still tried on hurt[0], who
        // is worst off.
        if (hurt.Length > 1)
            foreach (int no in forAll)
                if (CanUse(no)) return new(CommandMenu.Skill, no, Me);
        foreach (int no in forOne)
            if (hurt.Length > 0 && CanUse(no)) return new(CommandMenu.Skill, no, hurt[0]);
        // Nobody is below 0.8, or no listed skill can be used; some callers then guard instead.
        return null;
    }

    /// <summary>
    /// The enemy does its worst when it falls below these marks: nobody strikes just above one while somebody is hurt, and all guard below it.
    /// </summary>
    Decision? PauseAbove(int monster, params int[] marks)
    {
        const int Near = 11;
        if (Find(monster) is not { } enemy) return null;
        double percent = 100 * Health(enemy);
        sbyte[] done = app.btl_emy[enemy - fight.btl_ply_max].ev_cnt;
        // The marks have to stand in the order of the entries of ev_cnt. With 60 and 30, an enemy
        // at 58 percent means guarding until done[0] is no longer 0; after that, 30 is the next
        // mark that can bring it about.
        for (int i = 0; i < marks.Length; i++)
            if (percent <= marks[i] && done[i] == 0) return Guard;
        // For a mark of 60 this is the stretch above 60 and below 71 percent.
        bool isNear = marks.Any(mark => percent > mark && percent < mark + Near);
        return isNear && Friends.Any(friend => Health(friend) <= 0.6) ? HealFirst() ?? Guard : null;
    }
}
