// How much a blow or a skill takes away: strength against defense or mind against magic defense, then all that raises and lowers it.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    const int FirstMonsterSkill = Data.GameData.FirstMonsterSkill;

    bool IsCritical => turn.other_flg.HasFlag(Course.CriticalBlow);

    /// <summary>The damage that one does to another, before the power of a skill. 0: it came to nothing.</summary>
    public int btl_damage_get(int use_idx, int target_idx, bool magic)
    {
        Fighter user = Of(use_idx), target = Of(target_idx);
        Skill skill = Used;
        if (fight.btl_com_dat is ActionKind.Magic or ActionKind.Strength && turn.skillIdxSta >= FirstMonsterSkill)
            magic = skill.IsBlowOfMind || fight.btl_com_dat == ActionKind.Magic;

        int defense = target.def + target.def2;
        if (magic)
        {
            if (target.def == Impenetrable) return Scratch();
        }
        else if (skill.Effect == SkillEffect.Pierce) defense = defense >= 80 ? 30 : Math.Max(defense * 37 / 100, 1);
        else if (target.def < 0)
        {
            int through = fight.btl_com_dat == ActionKind.Attack ? Worn(use_idx, Gear.HardShells) : 0;
            if (through != 0) return through;
            if (skill.Effect == SkillEffect.FixedDamage) return skill.Power;
            if (!IsCritical) return fight.btl_com_dat == ActionKind.Attack && Worn(use_idx, Gear.SureBlows) != 0 ? Math.Max(Scratch(), 1) : Scratch();
            defense = 100;
        }

        if (FixedDamage(skill, target_idx) is int amount) return amount;
        int damage = magic
            ? WithCorrections(use_idx, target_idx, Square(user.mnd + user.mnd2) / AtLeastOne(target.mdef + target.mdef2), true)
            : ByRows(use_idx, target_idx, WithCorrections(use_idx, target_idx, Square(user.str + user.atk2) / AtLeastOne(defense), false));
        damage = Spread(target_idx, damage);
        if (IsMember(target_idx) && target.Has(Mark.Guards)) damage /= 2;
        return Math.Clamp(damage, 1, MostDamage);
    }

    static int Square(int value) => value * value;
    internal static int AtLeastOne(int divisor) => divisor == 0 ? 1 : divisor;

    /// <summary>Against a hard shell most hits come to nothing.</summary>
    int Scratch()
    {
        if (Roll() > 69) return 1;
        fight.attack_hit_flg = false;
        return 0;
    }

    /// <summary>Some skills take what they take, whoever it is.</summary>
    int? FixedDamage(Skill skill, int idx)
    {
        Fighter target = Of(idx);
        switch (skill.Effect)
        {
            case SkillEffect.PartOfHp when IsVulnerable(idx):
                int part = (int)Math.Clamp((long)skill.Param * target.hp_write / 100, 1, MostDamage);
                return IsMember(idx) && target.Has(Mark.Guards) ? part / 2 : part;
            case SkillEffect.OwnHp:
                return turn.btl_keep_hp * skill.Param;
            case SkillEffect.EnormousDamage:
                return skill.Param != 0 ? MostDamage : 9999;
            case SkillEffect.AllButOneHp when Roll() < skill.Param && IsVulnerable(idx):
                turn.hinshi_hit_flg = true;
                view.btl_msg_log_set(Say("急所に当たった！！", "Critical!"), 35, afterwards: 0);
                return target.hp_write - 1;
            default: return null;
        }
    }

    /// <summary>Whoever stands behind strikes and is struck less. A hunter's bow reaches as far from there.</summary>
    int ByRows(int use_idx, int target_idx, int damage)
    {
        const int Hunter = 6;
        Fighter fighter = Of(IsMember(use_idx) ? use_idx : target_idx);
        int row = IsMember(use_idx) && fighter.shokugyou == Hunter ? 0 : fighter.pos;
        damage -= row switch { 1 => damage / 4, 2 => damage / 3, _ => 0 };
        return IsMember(use_idx) && IsMember(target_idx) ? damage - damage / 4 : damage;
    }

    /// <summary>A tenth more or less, and half as much again for a critical blow.</summary>
    int Spread(int target_idx, int damage)
    {
        int luck = sys.srnd();
        if (IsCritical)
        {
            dam_draw_req(target_idx, 0, NumberKind.CriticalMark, 4, 0);
            damage += damage / 2;
        }
        int part = damage / 10;
        return damage - part + luck % (2 * part + 1);
    }
}
