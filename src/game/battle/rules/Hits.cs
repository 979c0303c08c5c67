// Whether a blow hits, and how well; whether magic is avoided or thrown back.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>A defense that nothing comes through, except critical blows.</summary>
    const int Impenetrable = -1;

    /// <summary>Decides whether a blow hits, and whether it is a critical one.</summary>
    public void atk_hit_chk(int idx, int target)
    {
        fight.attack_hit_flg = true;
        turn.other_flg &= ~Course.CriticalBlow;
        if (flow.btl_event.btl_tut_flg) return;

        if (Roll() < ChanceToMiss(idx, target)) fight.attack_hit_flg = Of(target).Has(Ailment.Helpless | Ailment.Weariness);
        else if (Roll() < ChanceOfCriticalBlow(idx, target)) turn.other_flg |= Course.CriticalBlow;
    }

    int ChanceToMiss(int idx, int target)
    {
        bool sure = Of(idx).Has(Mark3.NeverMisses) || Worn(idx, Gear.SureBlows) != 0
            || IsMember(idx) && (TeamHas(TeamEffect.SureBlows) || fight.btl_jinkei_type2 == (short)TeamEffect.SureBlows);
        if (sure) return 0;
        int percent = Of(target).Has(Mark.CounterStance) ? 100 : Of(idx).Has(Ailment.Blindness) ? 77 : 2;
        return percent + (Knows(target, Talent.EvadesBlows) ? 50 : 0);
    }

    int ChanceOfCriticalBlow(int idx, int target)
    {
        Fighter attacker = Of(idx);
        int percent = attacker.Has(Mark2.AlwaysCritical) ? 100 : attacker.Has(Mark2.Critical) ? 33 : attacker.Has(Mark2.VeryCritical) ? 69 : 3;
        if (Knows(idx, Talent.SharpEye)) percent += 25;
        return Of(target).Has(Mark2.HardShell) ? percent + Worn(idx, Gear.CriticalsOnShells) : percent;
    }

    /// <summary>Decides whether a skill hits critically. Nobody does that to the party.</summary>
    public void skl_critical_chk(int idx, int tag)
    {
        turn.atk_critical_flg = false;
        if (IsMember(tag) || Of(tag).def < 0) return;
        int percent = Knows(idx, Talent.SharpEye) ? 28 : 3;
        percent += Of(idx).Has(Mark2.Critical) ? 30 : Of(idx).Has(Mark2.VeryCritical) ? 66 : 0;
        if (Roll() >= percent) return;
        turn.atk_critical_flg = true;
        platform.vib_time_set();
    }

    /// <summary>Magic that somebody evades, which is seen.</summary>
    public bool ace_shade_chk(int idx)
    {
        const int Evasion = 248;
        if (fight.btl_com_dat != ActionKind.Magic || !Of(idx).Has(Mark.EvadesMagic) && Worn(idx, Gear.AvoidsMagic) == 0) return false;
        view.effect_request(Evasion, idx, 0);
        return true;
    }

    /// <summary>Magic that somebody throws back.</summary>
    public bool reflect_chk(int idx) =>
        fight.btl_com_dat == ActionKind.Magic && Of(idx).Has(Mark.ReflectsMagic) && !PassesEverything(Used);

    static bool PassesEverything(Skill skill) => skill.Effect is SkillEffect.TakeBackRaises or SkillEffect.PassMirrors;

    /// <summary>Whoever acts on his own takes no commands.</summary>
    public bool berserker_chk(int idx) => Of(idx).Has(Mark2.ActsAlone) || Worn(idx, Gear.Berserk) != 0;

    /// <summary>Some skills, and some equipment with any skill, act on the user too, once in a turn: members gain HP, enemies lose some.</summary>
    void ref_dam_set()
    {
        if (turn.dam_ref_flg) return;
        int idx = fight.Actor, hp = 0;
        if (Used.Effect2 == SkillEffect.ComesBack)
        {
            hp = Math.Max(Actor.hp_max / 50, 1);
            if (Actor.hp_max >= 47_550) hp = 900 + Roll();
        }
        int worn = Worn(idx, Gear.HpFromSkills);
        if (worn != 0) hp = Actor.hp_max * worn / 100;
        if (hp == 0) return;
        if (IsMember(idx)) dam_draw_req(idx, hp, NumberKind.Skill, NumberTime, 3);
        else dam_draw_req(idx, -hp, NumberKind.NeverFells, NumberTime, 3);
        turn.dam_ref_flg = true;
    }
}
