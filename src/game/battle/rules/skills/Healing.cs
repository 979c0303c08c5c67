// Skills that heal and cure.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Skills for one's own side. A hard shell keeps even those out.</summary>
    void Help(Hit hit)
    {
        Skill skill = Used;
        // The cleared flag says that nothing got through the shell. ref_dam_set below is called in
        // this case too.
        if (Of(hit.Idx).def == Impenetrable && skill.Effect is not (SkillEffect.CallForHelp or SkillEffect.CallCompanion)) fight.attack_hit_flg = false;
        else if (skill.Kind == SkillKind.Healing) Heal(hit);
        else Support(hit);
        ref_dam_set();
    }

    /// <summary>
    /// Goes by the first effect alone; Effect2 is not looked at here.
    /// </summary>
    void Heal(in Hit hit)
    {
        Skill skill = Used;
        int idx = hit.Idx;
        switch (skill.Effect)
        {
            case SkillEffect.CureAll:
                Cure(idx, Ailment.Curable, "状態異常の治癒を行った", "Cured abnormal status!");
                break;
            case SkillEffect.CurePoison:
                Cure(idx, Ailment.Poison, "どくの治癒を行った", "Cured poison!");
                break;
            case SkillEffect.CureParalysis:
                Cure(idx, Ailment.Paralysis, "まひの治癒を行った", "Cured paralysis!");
                break;
            case SkillEffect.CureParalysisOrPoison:
                // Only one of the two is cured, paralysis first: a target with both keeps the
                // poison.
                Cure(idx, Of(idx).Has(Ailment.Paralysis) ? Ailment.Paralysis : Ailment.Poison, "状態異常の治癒を行った", "Cured abnormal status!");
                break;
            case SkillEffect.Revive:
                // Noted before the calls below, which change the very state it asks about. Only
                // somebody at 0 HP is revived, but btl_cure_suijaku is called for whoever stands
                // as well.
                bool ails = Of(idx).hp_write == 0 || Of(idx).Has(Ailment.Idleness);
                if (Of(idx).hp_write == 0) revival_set(idx, skill.Power);
                btl_cure_suijaku(idx);
                TellCure(ails, "せんとうふのう と すいじゃくの治癒を行った", "Cured swoon and idle!");
                break;
            case SkillEffect.ReviveWhole:
                MakeWhole(hit);
                break;
            default:
                // A skill without Power draws no number and leaves attack_hit_flg as it was.
                if (skill.Power == 0) return;
                fight.attack_hit_flg = true;
                dam_draw_req_sub(idx, AmountOfHealing(idx), hit.Delay);
                break;
        }
    }

    void Cure(int idx, Ailment ailments, string japanese, string english)
    {
        // Must be read before the reset, or there would seem to be nothing to cure.
        bool ails = Of(idx).Has(ailments);
        btl_statu_reset(idx, ailments);
        TellCure(ails, japanese, english);
    }

    /// <summary>Of several targets one is enough.</summary>
    void TellCure(bool ails, string japanese, string english)
    {
        // Once true it stays true for later targets: if the first was poisoned and the second is
        // well, the message still speaks of a cure.
        turn.cures |= ails;
        if (turn.cures) TellCure(japanese, english);
        else TellCure("なおすところがなかった", "There was nothing to cure.");
    }

    void TellCure(string japanese, string english) => view.btl_msg_log_set(Say(japanese, english), 30);

    /// <summary>
    /// HealHp takes its percentage from the target's HP, HealAndRaise from the healer's. With Power
    /// 30, a target with at most 400 HP and a healer with 900, they give 120 and 270.
    /// </summary>
    int AmountOfHealing(int idx)
    {
        Skill skill = Used;
        return skill.Effect switch
        {
            SkillEffect.HealFixed => skill.Power,
            SkillEffect.HealHp => Part(Of(idx).hp_max, skill.Power),
            SkillEffect.HealAndRaise => Part(Actor.hp_max, skill.Power),
            _ => heel_hp_damage_get(Actor.mnd + Actor.mnd2, turn.skillIdxSta),
        };
    }

    /// <summary>
    /// Multiplies as long because most * percent may exceed an int, and rounds down: Part(99, 20)
    /// is 1980 / 100 = 19, so Tactics.IsInDanger is true at 19 HP of 99 but not at 20.
    /// </summary>
    internal static int Part(int most, int percent) => (int)((long)most * percent / 100);

    /// <summary>Gets somebody up, or cures who stands, and gives back all HP.</summary>
    void MakeWhole(in Hit hit)
    {
        int idx = hit.Idx;
        Fighter target = Of(idx);
        // Kept from before GetUp, since the last step must know who was standing at the start:
        // only he loses Weariness and Fury there.
        bool fallen = target.hp < 1;
        if (fallen) GetUp(idx, Used.Power);
        btl_cure_suijaku(idx);
        btl_statu_reset(idx, Ailment.Common);
        dam_draw_req_sub(idx, target.hp_max, hit.When);
        if (!fallen) target.stat &= ~(Ailment.Weariness | Ailment.Fury);
    }

    /// <summary>
    /// Clears the message log after the revival. The Revive case calls revival_set directly instead
    /// and puts up its own message.
    /// </summary>
    void GetUp(int idx, int percent)
    {
        revival_set(idx, percent);
        view.btl_msg_log_clear();
    }
}
