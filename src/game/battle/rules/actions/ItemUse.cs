// Things that are used in battle. One is put aside when it is chosen, given back when all have chosen, and used up in its turn.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>What an item does, in the third column of <see cref="Data.GameData.item_effect_no_tbl"/>.</summary>
    [Flags]
    enum ItemDoes { Hp = 1, Mp = 2, CuresIdleness = 32, GetsUp = 512 }

    /// <summary>Sets up the use of an item.</summary>
    public void btl_item_use_dat_set(int item, int tag)
    {
        (fight.btl_pha, fight.btl_effect, fight.btl_com_dat, turn.item) = (battle_phase_act, ActionShow.Item, ActionKind.Item, item);
        party.TakeOne(item);
        Actor.flg |= Mark.UsesItem;

        int[] use = data.item_effect_no_tbl[item];
        btl_target_reset();
        skl_target_set_sub(tag, (TargetKind)use[1]);
        flow.tag_req_wait_set(tag);
        fight.Attack_Target = fight.btl_tag_set_tbl[0];
        if (view.ShowsEffects) ShowItem(use[0]);
        else view.HearEffect(use[0]);

        Tell(Say(data.item_nam_tbl[item]), -1);
        turn.moji_time = 4;
    }

    void ShowItem(int effect)
    {
        const int AfterGesture = 34, Gesture = 32;
        turn.btl_acm_mov_wait = Gesture;
        for (int i = 0; i < fight.tag_set_idx_max; i++)
        {
            int slot = view.effect_request(effect, fight.btl_tag_set_tbl[i], Of(fight.btl_tag_set_tbl[i]).req_wait_time + AfterGesture);
            if (slot != -1) turn.battle_efe_idx = (short)slot;
        }
        fight.skl_effect_on = true;
        app.not_flip_cnt = 3;
    }

    /// <summary>The item takes effect on somebody, as soon as it has been seen.</summary>
    void UseItemOn(int idx)
    {
        if (view.EffectRuns(turn.battle_efe_idx)) return;
        fight.btl_pha = battle_phase_effect_wait;
        int[] use = data.item_effect_no_tbl[turn.item];
        var does = (ItemDoes)use[2];
        Fighter target = Of(idx);
        if (target.def == Impenetrable) ShowMiss(idx, 0);
        else if (target.hp < 1)
        {
            if (!does.HasFlag(ItemDoes.GetsUp)) return;
            revival_set(idx, use[3]);
            view.btl_msg_log_clear();
        }
        else if ((does & (ItemDoes.Hp | ItemDoes.Mp)) != 0) Restore(idx, does, use[3]);
        else if (does.HasFlag(ItemDoes.CuresIdleness)) btl_cure_suijaku(idx);
        else if (!does.HasFlag(ItemDoes.GetsUp)) btl_statu_reset(idx, (Ailment)use[3]);
    }

    void Restore(int idx, ItemDoes does, int amount)
    {
        const int MpLater = 8;
        if (does == (ItemDoes.Hp | ItemDoes.Mp))
        {
            dam_draw_req(idx, amount, NumberKind.Hp, MarkTime, 0);
            dam_draw_req(idx, data.Item(turn.item).Mp, NumberKind.Mp, MpTime, MpLater);
        }
        else dam_draw_req(idx, amount, does == ItemDoes.Mp ? NumberKind.Mp : NumberKind.Hp, MpTime, 0);
    }
}
