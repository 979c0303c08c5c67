// Things that are used in battle. One is put aside when it is chosen, given back when all have chosen, and used up in its turn.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Sets up the use of an item.</summary>
    public void btl_item_use_dat_set(int item, int tag)
    {
        (fight.btl_pha, fight.btl_effect, fight.btl_com_dat, turn.item) = (battle_phase_act, ActionShow.Item, ActionKind.Item, item);
        // The item is spent here, before anything is known of its effect. UseItemOn gives nothing
        // back when the target is impenetrable or can't profit from it.
        party.TakeOne(item);
        Actor.flg |= Mark.UsesItem;

        // Columns of a row: 0 the effect to show, 1 whom it reaches, 2 what it does as ItemDoes, 3
        // an amount, ailment or kind of spoils, 4 the amount of those spoils.
        int[] use = data.item_effect_no_tbl[item];
        btl_target_reset();
        skl_target_set_sub(tag, (TargetKind)use[1]);
        flow.tag_req_wait_set(tag);
        fight.Attack_Target = fight.btl_tag_set_tbl[0];
        if (view.ShowsEffects) ShowItem(use[0]);
        else view.HearEffect(use[0]);

        view.btl_msg_log_set(Say(data.item_nam_tbl[item]), -1);
    }

    /// <summary>Frames for which somebody shows what he is about to use.</summary>
    public const int Gesture = 32;

    void ShowItem(int effect)
    {
        // The effect starts two frames after the gesture ends, so at 32 + 2 = 34, plus whatever
        // wait the target already has.
        const int AfterGesture = Gesture + 2;
        turn.btl_acm_mov_wait = Gesture;
        for (int i = 0; i < fight.tag_set_idx_max; i++)
        {
            int slot = view.effect_request(effect, fight.btl_tag_set_tbl[i], Of(fight.btl_tag_set_tbl[i]).req_wait_time + AfterGesture);
            // A refused request (-1) leaves the slot of an earlier target in place. With several
            // targets the last slot granted remains, and UseItemOn waits for that one alone.
            if (slot != -1) turn.battle_efe_idx = (short)slot;
        }
        fight.skl_effect_on = true;
        sys.Hide(3);
    }

    /// <summary>The item takes effect on somebody, as soon as it has been seen.</summary>
    void UseItemOn(int idx)
    {
        // Leaving before the phase changes is what makes btl_efe_draw ask again in the next frame.
        // Once the phase is set below, the item has had its moment.
        if (view.EffectRuns(turn.battle_efe_idx)) return;
        fight.btl_pha = battle_phase_effect_wait;
        int[] use = data.item_effect_no_tbl[turn.item];
        var does = (ItemDoes)use[2];
        // The order of these cases counts. Making whole stands before the test for the fallen
        // because it raises them too; every case after that test can rely on a living target.
        if (Of(idx).def == Impenetrable) ShowMiss(idx, 0);
        else if (does == ItemDoes.MakesWhole) GiveAllBack(idx);
        else if (Of(idx).hp < 1)
        {
            if (does == ItemDoes.GetsUp) GetUp(idx, use[3]);
        }
        else if ((does & (ItemDoes.Hp | ItemDoes.Mp)) != 0) Restore(idx, does, use[3]);
        else if (does == ItemDoes.Strengthens) para_all_up_set(idx, use[3], 0);
        else if (does is ItemDoes.Enrages or ItemDoes.Wearies) kyoutuu_stat_set(idx, does == ItemDoes.Enrages ? Ailment.Fury : Ailment.Weariness, use[3], 0);
        else if (does == ItemDoes.LiftsOrBringsDown)
        {
            // One item works both ways: whoever hovers is brought down, anyone else is lifted.
            if (Of(idx).Has(Mark2.Hovers)) BringDown(idx, 0, MarkTime);
            else Hover(idx, 5);
        }
        else if (does == ItemDoes.CuresIdleness) btl_cure_suijaku(idx);
        else if (does == ItemDoes.Cures) btl_statu_reset(idx, (Ailment)use[3]);
        else if (does is ItemDoes.FindsMore or ItemDoes.AddsToSpoils)
        {
            // Several uses add up but stop at 100, so 80 and 30 more give 100. Spoils read the row
            // differently: column 3 says which kind, column 4 how much.
            if (does == ItemDoes.FindsMore) fight.rare_percentage_up = (short)Math.Min(fight.rare_percentage_up + use[3], 100);
            else AddToSpoils(use[3], use[4]);
            btl_target_reset();     // once, however many were meant
        }
    }

    /// <summary>Gives back everything that somebody can lose. The fallen get up for it.</summary>
    void GiveAllBack(int idx)
    {
        const int Everything = 100, MpLater = 8;
        Fighter target = Of(idx);
        btl_cure_suijaku(idx);
        btl_statu_reset(idx, Ailment.Curable);
        bad_stat_del(idx);
        // GetUp brings the fallen back with their HP, so only the living get an HP number of their
        // own. The MP number follows for both.
        if (target.hp < 1) GetUp(idx, Everything);
        else dam_draw_req(idx, target.hp_max, NumberKind.Hp, MarkTime, 0);
        dam_draw_req(idx, target.sp_max, NumberKind.Mp, MpTime, MpLater);
    }

    /// <summary>Experience (0), job points (1) or gold (2), on top of what the battle brings.</summary>
    void AddToSpoils(int which, int amount)
    {
        switch (which)
        {
            case 0:
                // Uses add up over the battle, and the sum is held at the limit. Job points have a
                // limit of their own, apart from experience and gold.
                fight.btl_get_exp_bonus = Math.Min(fight.btl_get_exp_bonus + amount, MostSpoils);
                view.btl_msg_log_set2(Say("ボーナスＥＸＰが増加した！", "EXP bonus!"), 33, afterwards: 0);
                break;
            case 1:
                fight.btl_get_skill_point_bonus = Math.Min(fight.btl_get_skill_point_bonus + amount, MostSkillPoints);
                view.btl_msg_log_set2(Say("ボーナスＪＰが増加した！", "JP bonus!"), 33, afterwards: 0);
                break;
            // Whatever is neither 0 nor 1 counts as gold.
            default:
                fight.btl_get_gold_bonus = Math.Min(fight.btl_get_gold_bonus + amount, MostSpoils);
                view.btl_msg_log_set2(Say("ボーナスＧＯＬＤが増加した！", "Gold bonus!"), 33, afterwards: 0);
                break;
        }
    }

    /// <summary>
    /// Only exactly HP and MP together give two numbers. Otherwise there is one, which counts as HP
    /// unless the effect is exactly MP.
    /// </summary>
    void Restore(int idx, ItemDoes does, int amount)
    {
        const int MpLater = 8;
        if (does == (ItemDoes.Hp | ItemDoes.Mp))
        {
            dam_draw_req(idx, amount, NumberKind.Hp, MarkTime, 0);
            // The amount from the effect table covers the HP alone; the MP come from the item's
            // own data, shown later so that the two numbers don't coincide.
            dam_draw_req(idx, data.Item(turn.item).Mp, NumberKind.Mp, MpTime, MpLater);
        }
        else dam_draw_req(idx, amount, does == ItemDoes.Mp ? NumberKind.Mp : NumberKind.Hp, MpTime, 0);
    }
}
