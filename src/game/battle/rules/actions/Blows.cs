// Normal attacks: who is reached, whether each blow hits, and what it does when its moment has come.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Sets up the actor's blow.</summary>
    public void btl_attack_dat_set()
    {
        (fight.btl_com_dat, fight.btl_effect, turn.skillIdxSta) = (ActionKind.Attack, ActionShow.Attack, 0);
        (fight.atk_btl_wait, fight.btlaniTime) = fight.btl_auto_flg ? ((sbyte)0, (sbyte)9) : ((sbyte)5, (sbyte)15);
        Actor.flg |= Mark.SteppedOut;
        fight.btl_pha = battle_phase_act;
    }

    /// <summary>Finds out whom a blow reaches and whom it hits, and gives the one at whom it is aimed.</summary>
    public int nor_atk_tag_set(int act_chr_idx, int tag_idx)
    {
        btl_target_reset();
        skl_target_set_sub(tag_idx, ReachOfBlow(act_chr_idx));
        bool single = fight.tag_set_idx_max == 1;
        if (!single) fight.atk_btl_wait = 0;
        view.ShowBlow(act_chr_idx, view.NearestTarget(act_chr_idx), watched: single && view.ShowsEffects && !IsMember(fight.btl_tag_set_tbl[0]));
        for (int i = 0; i < fight.tag_set_idx_max; i++)
        {
            int target = fight.btl_tag_set_tbl[i];
            if (target == -1 || !AimBlow(act_chr_idx, target)) continue;
            turn.battle_efe_idx = (short)view.btl_nor_atk_efe_set(act_chr_idx, target);
            sys.srnd();
        }
        return tag_idx;
    }

    /// <summary>Decides whether the next blow at somebody hits.</summary>
    public bool AimBlow(int idx, int target)
    {
        atk_hit_chk(idx, target);
        return Of(target).nor_atk_hit_flg = fight.attack_hit_flg;
    }

    /// <summary>Applies a blow or an item to somebody as soon as its moment has come. Asked in every frame until then.</summary>
    public void btl_efe_draw(int idx)
    {
        if (fight.btlaniTime != 0) return;
        if (fight.btl_effect == ActionShow.Item)
        {
            UseItemOn(idx);
            return;
        }

        bool answers = turn.other_flg.HasFlag(Course.Counterattack);
        if (answers && fight.Attack_Target != turn.btl_counter_use_idx) return;
        int target = answers ? fight.Actor : idx;
        bool landed = answers ? StrikeBack(fight.Attack_Target) : Strike(fight.Actor, target);
        fight.Attack_Target = (short)target;
        if (!IsMember(target)) turn.selUse = target - fight.btl_ply_max;
        if (!landed) snd.Play(sound_id_miss);
        fight.btl_pha = battle_phase_effect_wait;
    }

    /// <summary>Frames by which the numbers of an enemy's blows come later.</summary>
    public const int LateForEnemies = 15;

    /// <summary>All blows of one attack, one after the other. Says whether any has hit.</summary>
    bool Strike(int idx, int target)
    {
        const int NextBlow = 5, LateForCritical = 8, NextDrain = 9;
        var blow = new Blow { Wait = turn.keep_atk_wait, Drain = 1, MayDoom = true };
        bool landed = false;
        if (IsCritical) turn.other_flg |= Course.Flash;
        for (int left = BlowsOf(idx); left > 0; left--, blow.Drain += NextDrain)
        {
            int damage = btl_damage_get(idx, target, false);
            bool hits = Of(target).nor_atk_hit_flg;
            damage = hits ? OfEquipment(idx, target, damage <= 1 ? 1 : OfBlow(idx, target, damage), ref blow) : 0;
            landed |= hits;

            NumberKind kind = IsCritical ? NumberKind.Critical : NumberKind.Attack;
            if (IsCritical)
            {
                blow.Wait += LateForCritical;
                platform.vib_time_set();
            }
            int wait = IsMember(idx) ? blow.Wait : blow.Wait + LateForEnemies;
            if (damage < 1)
            {
                blow.Taken = -dam_draw_req(target, -damage, kind, NumberTime, wait);
                blow.Wait += NextBlow;
            }
            else
            {
                sys.srnd();
                if (IsCritical && FellsAtOnce(idx, target)) blow.MayDoom = false;
                else if (Worn(idx, Gear.ManyNumbers) is var parts and > 0) blow.Taken = TakeInParts(target, damage, kind, parts, blow);
                else
                {
                    blow.Taken = -dam_draw_req(target, -damage, kind, NumberTime, wait);
                    blow.Wait += NextBlow;
                    if (blow.Taken != 0) skl_combo_num_add();
                }
                if (fight.btl_com_dat == ActionKind.Attack && blow.Taken != 0) AddEffects(idx, target, ref blow);
                if (Of(target).hp < 1) break;
            }
            if (left > 1) AimBlow(idx, target);
        }
        return landed;
    }

    /// <summary>Where an attack stands between its blows.</summary>
    struct Blow
    {
        /// <summary>Frames until the next number, and how much later those of the attacker come.</summary>
        public int Wait, Drain;

        /// <summary>HP that the last number took.</summary>
        public int Taken;

        /// <summary>The amount may not be cut into parts. And it may still start a countdown.</summary>
        public bool Whole, MayDoom;
    }

    int BlowsOf(int idx)
    {
        Fighter attacker = Of(idx);
        int blows = Worn(idx, Gear.TwoBlows) != 0 ? 2 : 1;
        return blows + (attacker.Has(Mark3.OneMoreBlow) ? 1 : attacker.Has(Mark3.TwoMoreBlows) ? 2 : attacker.Has(Mark3.ThreeMoreBlows) ? 3 : 0);
    }

    /// <summary>What makes normal attacks stronger than other hits.</summary>
    int OfBlow(int idx, int tag, long damage)
    {
        const int CounterSkill = 105;
        Fighter attacker = Of(idx);
        if (attacker.Has(Mark2.StrongBlows)) damage += damage / 2;
        else if (attacker.Has(Mark2.DoubleBlows)) damage *= 2;
        damage += ByMp(idx, damage);
        if (Of(tag).Has(Mark2.Hovers)) damage += Percent(damage, Worn(idx, Gear.AgainstHovering));
        if (attacker.Has(Mark2.Hovers)) damage += Percent(damage, Worn(idx, Gear.WhileHovering));
        if (turn.other_flg.HasFlag(Course.Counterattack))
        {
            damage += Percent(damage, Worn(idx, Gear.Counterattacks));
            if (attacker.Has(Mark.CounterStance)) damage = Percent(damage, data.Skill(CounterSkill).Power);
        }
        if (Worn(idx, Gear.LastDigit) != 0) damage *= attacker.hp_write % 10;
        return (int)Math.Clamp(damage, 1, MostDamage);
    }

    /// <summary>A team of hunters and thieves fells with critical hits, except for enemies whom an event sends.</summary>
    bool FellsAtOnce(int idx, int target)
    {
        if (!TeamHas(TeamEffect.FellingCriticals) || !IsMember(idx) || !IsVulnerable(target)) return false;
        if (Of(target).hp > 0) btl_death_set(target, Normally);
        string swoon = turn.skillIdxSta != 0 && Used.StrikesOften ? "Team swoon effect activated!" : "Swoon!";
        view.btl_msg_log_set(Say("チーム効果の即死が発動！", swoon), 33, afterwards: 0);
        return true;
    }

    public void skl_combo_num_add() => fight.skl_combo_num = (short)Math.Min(fight.skl_combo_num + 1, MostCombo);
    const int MostCombo = 999;
}
