// Every change of HP or MP is a number over somebody: asked for here, seen when its time has come, settled when the action ends.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    const int MostDamage = 99_999;

    /// <summary>How long numbers stay: changes of HP, those of MP, and words.</summary>
    const int NumberTime = 14, MpTime = 20, MarkTime = 10;

    /// <summary>The same for skills, with the usual time.</summary>
    public int dam_draw_req_sub(int idx, int dam, int wait, NumberKind dam_flg = NumberKind.Hp) =>
        dam_draw_req(idx, dam, dam_flg == NumberKind.Hp ? NumberKind.Skill : dam_flg, NumberTime, wait);

    /// <summary>
    /// Works out a change of HP or MP after the target's protection, enters it, and gives it back. Below 0 something is lost, 0 is a word.
    /// A wait below 0 holds in automatic battles, too; all others are cut short there.
    /// </summary>
    public int dam_draw_req(int idx, int damage, NumberKind flg, int time, int wait)
    {
        int source = turn.other_flg.HasFlag(Course.Counterattack) ? fight.Attack_Target : fight.Actor;
        if (damage > 0) damage = Math.Min(damage * (GivesTwice(source) ? 2 : 1), MostDamage);
        else if (damage < 0 && flg is not (NumberKind.NeverFells or NumberKind.Raw))
        {
            damage = -Math.Clamp(-damage, 1, MostDamage);
            if (!IsMember(idx) && Of(idx).Has(Mark.Guards)) damage = -1;
            damage = Protect(idx, damage, ref flg, source, wait);
            GiveBackSome(idx, damage, flg, time, wait);
        }
        PutNumber(idx, damage, flg, time, wait);
        return damage;
    }

    bool GivesTwice(int source) =>
        fight.btl_com_dat is ActionKind.Magic or ActionKind.Item or ActionKind.Strength && Knows(source, Talent.LoveIngredient);

    bool IsPhysical => fight.btl_com_dat is ActionKind.Attack or ActionKind.Strength;

    /// <summary>What protects a fighter takes damage away, throws it back or turns it into MP.</summary>
    int Protect(int idx, int damage, ref NumberKind kind, int source, int wait)
    {
        Fighter target = Of(idx);
        bool mayReturn = kind is not (NumberKind.TeamHealing or NumberKind.ThrownBack);
        if (IsPhysical)
        {
            if (target.Has(Mark2.ThrowsBlowsBack) && mayReturn) damage = ThrowBack(source, damage, wait);
            else if (target.Has(Mark3.SomeBlowsFail) && Roll() < 33 || target.Has(Mark3.NoPhysicalDamage)) damage = 0;
            else if (fight.btl_com_dat == ActionKind.Attack && target.Has(Mark2.BlowsRestoreMp))
            {
                turn.nor_atk_heel_flg |= kind == NumberKind.Attack;
                (damage, kind) = (-damage, NumberKind.Mp);
            }
        }
        else if (fight.btl_com_dat == ActionKind.Magic)
        {
            if (target.Has(Mark2.NoMagicDamage)) damage = 0;
            else if (target.Has(Mark2.ThrowsMagicBack) && mayReturn) damage = ThrowBack(source, damage, wait);
        }

        if (!target.Has(Mark.Barrier | Mark.ShieldOnce | Mark.Shield) && !target.Has(Mark2.CountersAll)) return damage;
        target.Lose(Mark.ShieldOnce);
        kind = NumberKind.Nullified;
        return 0;
    }

    int ThrowBack(int source, int damage, int wait)
    {
        dam_draw_req(source, damage, NumberKind.ThrownBack, NumberTime, wait);
        return 0;
    }

    /// <summary>Some teams turn a part of what hurts them into HP or MP.</summary>
    void GiveBackSome(int idx, int damage, NumberKind kind, int time, int wait)
    {
        const int Later = 6;
        if (!IsMember(idx)
            || kind is NumberKind.Mp or NumberKind.MpLoss or NumberKind.HiddenHp or NumberKind.Shown or NumberKind.Hidden or NumberKind.HiddenMp) return;
        int part = (TeamEffect)fight.btl_jinkei_type switch
        {
            TeamEffect.HpBack => 10,
            TeamEffect.MpBack => 20,
            TeamEffect.HpFromBlows when IsPhysical => 5,
            TeamEffect.HpFromMagic when fight.btl_com_dat == ActionKind.Magic => 5,
            _ => 0,
        };
        if (part == 0 || damage > -part) return;
        dam_draw_req(idx, -damage / part, TeamHas(TeamEffect.MpBack) ? NumberKind.Mp : NumberKind.TeamHealing, time, wait + Later);
    }

    void PutNumber(int idx, int value, NumberKind kind, int time, int wait)
    {
        int row = 0;
        while (row < fight.req_dam_tbl.Length && fight.req_dam_tbl[row].target != -1) row++;
        if (row == fight.req_dam_tbl.Length) return;

        wait += Of(idx).req_wait_time;
        if (fight.btl_auto_flg) (time, wait) = (time - 2, wait < 0 ? -wait / 2 : 0);
        else
        {
            // Long numbers come up digit by digit.
            int digits = sys.kazu_keta_get(value);
            (time, wait) = (digits >= 4 ? time + digits - 2 : time, Math.Abs(wait));
        }
        fight.req_dam_tbl[row] = new()
        {
            target = (short)idx, kind = kind, num = value,
            time = (short)time, wait = (short)wait,
        };
        fight.dam_req_idx_max = (short)Math.Max(fight.dam_req_idx_max, row + 1);
    }

    /// <summary>All targets show their numbers at once again.</summary>
    public void tag_req_wait_reset()
    {
        foreach (Fighter fighter in app.btl_chr) fighter.req_wait_time = 0;
    }
}
