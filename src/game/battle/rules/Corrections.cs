// What raises and lowers damage, in the order in which it does. Each step takes its part of what the last one has left.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>
    /// Integer division drops the rest, so 15 percent of 6 is 0. A negative percent gives a
    /// negative part, and subtracting that raises the damage.
    /// </summary>
    static long Percent(long value, long percent) => value * percent / 100;

    /// <summary>
    /// The order counts, since the steps divide whole numbers and build on one another. Call it
    /// once per hit: ForEachTarget may move turn.dam_req_num on, which weakens the hits after it.
    /// </summary>
    int WithCorrections(int use_idx, int target_idx, long damage, bool magic)
    {
        damage = magic ? OfMagic(use_idx, target_idx, damage) : OfStrength(use_idx, target_idx, damage);
        damage = ByKinds(use_idx, target_idx, damage);
        damage = BySkill(use_idx, target_idx, damage);
        damage = ByStates(use_idx, target_idx, damage);
        damage = ByCourse(use_idx, target_idx, damage);
        damage = ForEachTarget(target_idx, damage);
        // Halvings and large percentages can bring the value to 0 or below; the hit still takes 1.
        return (int)Math.Clamp(damage, 1, MostDamage);
    }

    /// <summary>What was raised for some rounds counts twice; what was lowered, once.</summary>
    static int Raised(int rounds, int whole) => rounds + whole < 1 ? rounds + whole : whole + 2 * rounds;

    long OfMagic(int use_idx, int target_idx, long damage)
    {
        Fighter user = Of(use_idx), target = Of(target_idx);
        damage += Percent(damage, Raised(user.add_mnd, user.add_mnd2));
        int defense = target.add_mdef + target.add_mdef2;
        // Below zero the part for some rounds counts twice: add_mdef -20 and add_mdef2 0 turn 100
        // into 140. Piercing is asked only at zero or above, so it never cancels a weakness.
        if (defense < 0) damage -= Percent(damage, target.add_mdef2 + 2 * target.add_mdef);
        else if (Used.Effect != SkillEffect.PierceMagicDefense) damage -= Percent(damage, defense);

        // Having both marks with a skill of both families still adds just one quarter.
        bool strong = user.Has(Mark3.StrongLight) && (Used.Family & 1) != 0 || user.Has(Mark3.StrongDark) && (Used.Family & 2) != 0;
        if (strong) damage += damage / 4;
        // Grows with the MP spent: 200 damage with 0 of 100 MP gives 10 * 101 / 25 = 40 more, with
        // full MP nothing. Below 4 sp_max the divisor would be 0.
        if (Knows(use_idx, Talent.MpPool) && user.sp_max >= 4) damage += damage / 20 * (user.sp_max - user.sp_write + 1) / (user.sp_max / 4);
        return Knows(target_idx, Talent.SoftensMagic) ? damage - Percent(damage, 15) : damage;
    }

    long OfStrength(int use_idx, int target_idx, long damage)
    {
        Fighter user = Of(use_idx), target = Of(target_idx);
        damage += Percent(damage, Raised(user.add_str, user.add_str2));
        int defense = target.add_def + target.add_def2;
        // A lowered defense counts even for a piercing skill, and here, unlike with magic, nothing
        // is doubled: -20 turns 100 into 120.
        if (defense < 0 || Used.Effect != SkillEffect.PierceRaisedDefense) damage -= Percent(damage, defense);
        if (target.Has(Mark2.HalfDamage)) damage /= 2;
        damage -= Percent(damage, Worn(use_idx, Gear.LessBlowDamage));
        damage -= Percent(damage, Worn(target_idx, Gear.LessBlowDamage));
        damage += Percent(damage, Worn(use_idx, Gear.MoreBlowDamage));
        damage += Percent(damage, Worn(target_idx, Gear.MoreBlowDamage));

        if (IsMember(use_idx))
        {
            if (TeamHas(TeamEffect.HarderBlows)) damage += damage / 4;
            // The same scale as for MP in OfMagic, by HP lost; damage under 20 gains nothing,
            // because damage / 20 is then 0.
            if (Knows(use_idx, Talent.Adversity) && user.hp_max >= 4) damage += damage / 20 * (user.hp_max - user.hp_write + 1) / (user.hp_max / 4);
            damage += ByMp(use_idx, damage);
        }
        if (!IsMember(target_idx)) return damage;
        if (TeamHas(TeamEffect.SofterBlows)) damage -= damage / 4;
        return Knows(target_idx, Talent.SoftensBlows) ? damage - Percent(damage, 15) : damage;
    }

    /// <summary>
    /// Up to a fifth more, by the share of MP left: 100 damage at 50 of 100 MP gains 10.
    /// </summary>
    long ByMp(int idx, long damage) =>
        Knows(idx, Talent.MultiStrike) && Of(idx).sp_max > 0 ? damage / 5 * Of(idx).sp_write / Of(idx).sp_max : 0;

    /// <summary>Who hits harder at which family: teams and skills at their own, humans, elves and dwarves at one each.</summary>
    static readonly (MonsterKind Kind, int Race, TeamEffect Team, SkillEffect Skill)[] Families =
    [
        (MonsterKind.Beast, 2, TeamEffect.AgainstBeasts, SkillEffect.StrongAgainstBeasts),
        (MonsterKind.Evil, 1, TeamEffect.AgainstEvil, SkillEffect.StrongAgainstEvil),
        (MonsterKind.Craft, 0, TeamEffect.AgainstCraft, SkillEffect.StrongAgainstCraft),
    ];

    long ByKinds(int use_idx, int target_idx, long damage)
    {
        Fighter user = Of(use_idx), target = Of(target_idx);
        // FoeOf needs an enemy's index, hence both checks.
        if (IsMember(target_idx) && TeamHas(TeamEffect.Escort)) damage -= Percent(damage, 15);
        else if (IsMember(use_idx) && !IsMember(target_idx)) damage = AtFamily(FoeOf(target_idx).zoku, user.syuzoku, damage);

        if (!IsMember(use_idx))
        {
            if (!IsMember(target_idx)) return damage;
            // Only the first family in table order counts. An enemy of both Beast and Evil spares
            // race 2, not race 1.
            foreach (var (kind, race, _, _) in Families)
            {
                if ((FoeOf(use_idx).zoku & kind) == 0) continue;
                if (target.syuzoku == race) damage -= damage / 5;
                break;
            }
            // A fifth less at mamoru_num 0, half at 3.
            return target.Has(Mark3.ThickSkin) ? damage - damage / 10 * (target.mamoru_num + 2) : damage;
        }

        if (TeamHas(TeamEffect.Brink) && user.hp_write <= user.hp_max * 15 / 100) damage += damage / 2;
        Fighter first = Of(0);
        // Half the percentage of HP that the fighter in place 0 has lost, whoever strikes: 20 of
        // 100 left gives 40 percent.
        if (TeamHas(TeamEffect.LastStand) && first.hp_max > 0) damage += Percent(damage, (first.hp_max - first.hp_write) * 50 / first.hp_max);
        return damage;
    }

    /// <summary>
    /// The bonuses build on each other: race, team and skill together turn 100 into 120, 150, then
    /// 225. Void must match exactly; otherwise the first matching family decides.
    /// </summary>
    long AtFamily(MonsterKind kinds, int race, long damage)
    {
        if (kinds == MonsterKind.Void) return TeamHas(TeamEffect.AgainstVoid) ? damage + damage / 4 : damage;
        foreach (var (kind, strong, team, skill) in Families)
        {
            if ((kinds & kind) == 0) continue;
            if (race == strong) damage += damage / 5;
            if (TeamHas(team)) damage += damage / 4;
            return Used.Effect == skill ? damage + damage / 2 : damage;
        }
        return damage;
    }

    long BySkill(int use_idx, int target_idx, long damage)
    {
        Fighter user = Of(use_idx);
        if (Used.Effect == SkillEffect.ByAgility)
        {
            // The percentages raise agl alone, not agl2: 80, 20 and 50 percent give 140. An
            // agility of 200 leaves the damage as it is.
            int agility = user.agl + user.agl2 + user.agl * (user.add_agl + user.add_agl2) / 100;
            if (user.Has(Mark.Swift)) agility += agility * 60 / 100;
            damage = damage * agility / 200;
        }
        // On the ground Param2 is the percentage that remains, not the one taken off.
        if (!Of(target_idx).Has(Mark2.Hovers)) return Used.Effect2 == SkillEffect.WeakOnTheGround ? Percent(damage, Used.Param2) : damage;
        return Used.Has(SkillEffect.StrongInTheAir) ? damage + damage * 6 / 10 : damage;
    }

    long ByStates(int use_idx, int target_idx, long damage)
    {
        Fighter user = Of(use_idx), target = Of(target_idx);
        if (user.Has(Mark2.Berserk)) damage *= 2;
        if (user.Has(Mark3.DoubleDamage)) damage *= 2;
        if (user.Has(Mark3.TripleDamage)) damage *= 3;
        if (target.Has(Mark.Protects)) damage /= 2;
        if (user.Has(Mark3.NeverMisses)) damage *= 2;
        if (target.Has(Mark2.Mighty)) damage += Percent(damage, Worn(use_idx, Gear.AgainstMighty));

        // Fury goes before weariness: a user with both gets only the raise.
        if (user.Has(Ailment.Fury)) damage += Percent(damage, 30);
        else if (user.Has(Ailment.Weariness)) damage -= damage / 4;
        if (target.Has(Ailment.Fury)) damage += Percent(damage, 30);
        // SendOff turns away only those whose vector is unset, so a set one means a turned back;
        // blows from the same side gain nothing by it.
        return !SameSide(use_idx, target_idx) && target.vector ? damage * 2 : damage;
    }

    long ByCourse(int use_idx, int target_idx, long damage)
    {
        // Steps of five hits add 4 percent apiece: 4 hits add nothing, 100 add 80 percent, 200 or
        // more add 160.
        damage += damage * (Math.Min((int)fight.skl_combo_num, 200) / 5) / 25;
        bool skill = fight.btl_com_dat is ActionKind.Magic or ActionKind.Strength;
        if (skill && Used.Effect2 == SkillEffect.HalfAtEvents && !fight.btl_esc_flg) damage /= 2;
        if (Used.Has(SkillEffect.StrongInFront) && Of(target_idx).pos != 0) damage /= 2;
        if (Of(use_idx).Has(Mark.DoubleDamage)) damage *= 2;
        if (Of(target_idx).Has(Mark3.HalfDamage)) damage /= 2;

        if (fight.sensei_flg) damage += Percent(damage, Worn(use_idx, Gear.AfterSurprise));
        // Comes on top of the combo bonus above, one percent per hit with its own limit of 400.
        if (Worn(use_idx, Gear.ComboDamage) != 0) damage += Percent(damage, Math.Min((int)fight.skl_combo_num, 400));
        damage += Percent(damage, Worn(use_idx, Gear.Damage));
        if (fight.btl_com_dat != ActionKind.Strength) return damage;
        damage += Percent(damage, Worn(use_idx, Gear.StrengthSkills));
        return damage + Percent(damage, Worn(use_idx, Gear.SkillBlows));
    }

    /// <summary>Some skills that reach many lose or gain from one target to the next.</summary>
    long ForEachTarget(int target_idx, long damage)
    {
        if (!Used.Has(SkillEffect.ChangesWithTargets) || !Used.StrikesOften) return damage;
        // Half more per target already counted: 100, then 150 at a count of 2. This way out leaves
        // the count alone.
        if (Used.Effect2 == SkillEffect.GrowsWithTargets) return damage + damage / 2 * (turn.dam_req_num - 1);
        damage -= Percent(damage, 5 * turn.dam_req_num);
        bool atOnce = Used.Effect2 == SkillEffect.CountsEachTargetOnce
            || Used.Kind is SkillKind.Blows or SkillKind.BlowsAtOnce && Used.Target != TargetKind.One;
        // Raised after use, so it tells on the next hit. With atOnce only hits on turn.dam_req_idx
        // count, so the targets of one sweep share the same loss; at a count of 3, 100 becomes 85.
        if (!atOnce || target_idx == turn.dam_req_idx) turn.dam_req_num++;
        return damage;
    }
}
