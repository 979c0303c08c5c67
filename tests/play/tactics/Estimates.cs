using Tollmire.Battle.Rules;

namespace Tollmire.Tests;

/// <summary>What a command would do, as somebody expects it who has seen its numbers before. Asking changes nothing in the battle.</summary>
public sealed class Estimates(Play play)
{
    /// <summary>Stands for a normal attack where a skill is meant.</summary>
    public const int Blow = -1;

    GameLib app => play.app;
    Fight fight => app.fight;
    BattleRules rules => play.game.rules;
    Skill SkillOf(int no) => play.game.data.Skill(Math.Max(no, 0));

    /// <summary>Asks the rules something as if this were the command that is being given.</summary>
    T As<T>(int no, Func<T> question)
    {
        Turn turn = app.turn;
        var before = (fight.btl_com_dat, turn.skillIdxSta, turn.btl_keep_hp, turn.hinshi_hit_flg, fight.attack_hit_flg);
        (fight.btl_com_dat, turn.skillIdxSta) = (no == Blow ? ActionKind.Attack : rules.btl_com_dat_get(no), Math.Max(no, 0));
        T answer = question();
        (fight.btl_com_dat, turn.skillIdxSta, turn.btl_keep_hp, turn.hinshi_hit_flg, fight.attack_hit_flg) = before;
        return answer;
    }

    public bool CanAimAt(int no, int idx) => As(no, () => rules.CanAimAt(idx));

    /// <summary>Whom the actor reaches who aims at one.</summary>
    public List<int> Reached(int no, int idx) => As(no, () =>
    {
        BattlePhase phase = fight.btl_pha;
        fight.btl_pha = BattlePhase.battle_phase_target_enemy;      // here nobody covers others yet, and nothing comes back
        rules.btl_target_reset();
        rules.skl_target_set_sub(idx, no == Blow ? TargetKind.One : SkillOf(no).Target);
        fight.btl_pha = phase;
        List<int> reached = [.. fight.btl_tag_set_tbl.Take(fight.tag_set_idx_max).Where(target => target >= 0).Select(target => (int)target).Distinct()];
        rules.btl_target_reset();
        return reached;
    });

    /// <summary>HP that somebody takes from one of those whom he reaches, with all blows of his command.</summary>
    public double Damage(int who, int no, int idx)
    {
        Fighter fighter = app.btl_chr[who], target = app.btl_chr[idx];
        Skill skill = SkillOf(no);
        if (no == Blow) return target.def < 0 ? OfCritical(fighter) * 1.5 * AgainstShell(who, idx) : Plain(who, no, idx, magic: false) * OfBlow(fighter);
        if (skill.Effect == SkillEffect.ByLevel) return skill.Param3 * (fighter.lv + 1.0) * skill.Power / 100;
        if (skill.Effect == SkillEffect.ReturnDamage) return fighter.hp_max * 0.07 * skill.Power / 100;
        if (target.def < 0) return 0.3;

        bool magic = skill.StrikesOften ? rules.btl_com_dat_get(no) == ActionKind.Magic : skill.Kind != SkillKind.Blow || skill.IsBlowOfMind;
        double damage = Plain(who, no, idx, magic) * PowerOf(fighter, skill) / 100;
        if (skill.StrikesOften) damage *= skill.Effect == SkillEffect.OneMoreForEachTheft ? fighter.steal_kaisuu + 1 : Math.Max(skill.Param, 1);
        if (skill.Target == TargetKind.SideOthers) damage /= Math.Max(rules.living_chr_get(1), 1);
        return skill.Effect2 == SkillEffect.HitsSometimes ? damage * skill.Param2 / 100 : damage;
    }

    /// <summary>The middle of what one blow can do.</summary>
    double Plain(int who, int no, int idx, bool magic) => As(no, () =>
    {
        const int Least = 0;
        app.turn.btl_keep_hp = app.btl_chr[who].hp;
        play.game.sys.LaidOut.Enqueue(Least);
        int damage = rules.btl_damage_get(who, idx, magic);
        play.game.sys.LaidOut.Clear();
        return damage / 0.9;
    });

    /// <summary>Only critical blows go through a hard shell, as if it were an armor of 100.</summary>
    double AgainstShell(int who, int idx)
    {
        Fighter target = app.btl_chr[idx];
        short shell = target.def;
        target.def = 100;
        double damage = Plain(who, Blow, idx, magic: false);
        target.def = shell;
        return damage;
    }

    static double OfCritical(Fighter fighter) =>
        fighter.Has(Mark2.AlwaysCritical) ? 1 : fighter.Has(Mark2.VeryCritical) ? 0.69 : fighter.Has(Mark2.Critical) ? 0.33 : 0.03;

    /// <summary>How much harder, how often and how surely somebody strikes.</summary>
    static double OfBlow(Fighter fighter) =>
        (fighter.Has(Mark2.DoubleBlows) ? 2 : fighter.Has(Mark2.StrongBlows) ? 1.5 : 1)
        * (fighter.Has(Mark3.ThreeMoreBlows) ? 4 : fighter.Has(Mark3.TwoMoreBlows) ? 3 : fighter.Has(Mark3.OneMoreBlow) ? 2 : 1)
        * (fighter.Has(Ailment.Blindness) ? 0.23 : 0.98);

    static double PowerOf(Fighter fighter, Skill skill) => skill.Effect switch
    {
        SkillEffect.MoreWithEachDigIn => skill.Power + skill.Param * fighter.hard_skin_num,
        SkillEffect.MoreWithEachMeal => skill.Power + skill.Param * fighter.kenbutu_num,
        SkillEffect.ByOwnHp => (double)skill.Power * fighter.hp / fighter.hp_max_kp,
        _ => skill.Power,
    };

    /// <summary>HP that somebody gives back to another one with a skill.</summary>
    public int Healing(int who, int no, int idx)
    {
        Fighter fighter = app.btl_chr[who];
        Skill skill = SkillOf(no);
        int amount = skill.Effect switch
        {
            SkillEffect.HealAndRaise => fighter.hp_max * skill.Power / 100,
            SkillEffect.HealHp or SkillEffect.HealBoth or SkillEffect.HealEverything => app.btl_chr[idx].hp_max * skill.Power / 100,
            _ => rules.heel_hp_damage_get(fighter.mnd + fighter.mnd2, no),
        };
        return rules.Knows(who, Talent.LoveIngredient) ? 2 * amount : amount;
    }
}
