// What else supporting skills do: cures, protection, getting up, and calls for company.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    void DoService(SkillEffect effect, ref Hit hit)
    {
        Skill skill = Used;
        int idx = hit.Idx;
        switch (effect)
        {
            case SkillEffect.CureAll:
                Cure(idx, Ailment.Curable, "状態異常の治癒を行った", "Cured abnormal status!");
                break;
            case SkillEffect.CureOne:
                Cure(idx, AilmentRow.WorstOf(Of(idx).stat), "状態異常の治癒を行った", "Cured abnormal status!");
                break;
            case SkillEffect.CureConfusion:
                Cure(idx, Ailment.Confusion, "こんらんの治癒を行った", "Cured confusion!");
                break;
            case SkillEffect.CureSleep:
                Cure(idx, Ailment.Sleep, "ねむりの治癒を行った", "Cured sleep!");
                break;
            case SkillEffect.Sleep or SkillEffect.Confusion or SkillEffect.Fury:
                kyoutuu_stat_set(idx, AilmentOf(effect), skill.Param, hit.Step);
                break;
            case SkillEffect.ReviveWhole:
                MakeWhole(hit);
                dam_draw_req(idx, Of(idx).sp_max, NumberKind.Mp, MpTime, hit.When + 10);
                bad_stat_del(idx);
                if (skill.Param != 0) Of(idx).Lose(Mark.Countdown);
                para_all_up_set(idx, skill.Param2, hit.When + 20);
                break;
            case SkillEffect.RiseOnce:
                PromiseToRise(idx, skill.Param != 0);
                break;

            case SkillEffect.Protect:
                Protect(idx);
                break;
            case SkillEffect.ThickSkin:
                btl_chr_flg_set(idx, Mark3.ThickSkin);
                stat_counter_set(fight.Actor, Timed.ThickSkin, 5, 5);
                break;
            case SkillEffect.LongerEffects:
                Lengthen(idx);
                break;
            case SkillEffect.CallCompanion or SkillEffect.CallForHelp:
                EndSummons(effect);
                break;
            default:
                DoRareService(effect, ref hit);
                break;
        }
    }

    /// <summary>Somebody will get up by himself, once: with half of the HP, or with a quarter. The better promise counts.</summary>
    void PromiseToRise(int idx, bool half)
    {
        Fighter target = Of(idx);
        if (half)
        {
            target.flg &= ~Mark.WillRise;
            btl_chr_flg_set(idx, Mark3.WillRise);
        }
        else if (!target.Has(Mark3.WillRise)) btl_chr_flg_set(idx, Mark.WillRise);
    }

    /// <summary>What a skill costs or does for its user comes once, however many it reaches.</summary>
    bool IsFirstTarget() => !turn.inferno_flg && (turn.inferno_flg = true);

    /// <summary>The actor takes the blows that are meant for one, or for all. When a skill has several targets the first counts.</summary>
    void Protect(int idx)
    {
        if (!IsFirstTarget()) return;
        Actor.kabaware_chr_idx = Used.Power != 0 ? Fighter.Everybody : (sbyte)idx;
        btl_chr_flg_set(fight.Actor, Mark.Protects);
        stat_counter_set(fight.Actor, Timed.Protection, 1, 1);
        Actor.mamoru_num = More(Actor.mamoru_num);
    }

    /// <summary>Whatever helps somebody lasts five rounds longer.</summary>
    void Lengthen(int idx)
    {
        const int Longer = 5, Longest = 100;
        Fighter target = Of(idx);
        foreach (byte counted in data.enchou_kouka_tbl)
        {
            int parameter = ChangeCounters.IndexOf((Timed)counted);
            ref Counter counter = ref target.stat_counter[counted];
            if (counter.end == 0 || parameter >= 0 && !target.Has((Ailment)((int)Ailment.AgilityUp << parameter))) continue;
            if (counter.end < Longest) (counter.start, counter.end) = ((sbyte)(counter.start + Longer), (sbyte)(counter.end + Longer));
            else
            {
                counter.start = counter.end = Longest;
                TellCure("これ以上効果を伸ばすことは出来ない", "Cannot extend effects...");
            }
        }
        turn.moji_time = 30;
    }

    /// <summary>The company has come: there is nothing more to see.</summary>
    void EndSummons(SkillEffect effect)
    {
        turn.btl_moji_flg &= ~MessageState.Summons;
        if (effect == SkillEffect.CallForHelp && !turn.other_flg.HasFlag(Course.Summoned)) return;
        turn.other_flg &= ~Course.Summoned;
        fight.btl_pha = battle_phase_action_end;
        view.btl_msg_log_clear();
    }
}
