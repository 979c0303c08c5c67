// Blows, skills, items and the automatic battle, as the rounds ask for them. Until they come, everybody strikes with bare hands.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Sets up the actor's blow.</summary>
    public void btl_attack_dat_set()
    {
        (fight.btl_com_dat, fight.btl_effect, turn.skillIdxSta) = (ActionKind.Attack, ActionShow.Attack, 0);
        (fight.atk_btl_wait, fight.btlaniTime) = fight.btl_auto_flg ? ((sbyte)0, (sbyte)9) : ((sbyte)5, (sbyte)15);
        fight.btl_pha = battle_phase_act;
    }

    /// <summary>Finds out whom a blow reaches and whom it hits, and gives the one at whom it is aimed.</summary>
    public int nor_atk_tag_set(int act_chr_idx, int tag_idx)
    {
        btl_target_reset();
        (fight.btl_tag_set_tbl[0], fight.tag_set_idx_max) = ((short)tag_idx, 1);
        return tag_idx;
    }

    /// <summary>A blow or an item takes effect on somebody as soon as its moment has come. Asked in every frame until then.</summary>
    public void btl_efe_draw(int idx)
    {
        if (fight.btlaniTime != 0) return;
        Fighter actor = app.btl_chr[fight.Actor];
        dam_draw_req(idx, -Math.Max(actor.str - app.btl_chr[idx].def / 2, 1), NumberKind.Attack, 14, 0);
        fight.btl_pha = battle_phase_effect_wait;
    }

    /// <summary>The same for a skill, whose moment is the end of its effect.</summary>
    public void skill_effect_draw_end(int idx) => fight.btl_pha = battle_phase_effect_wait;

    /// <summary>Sets up the use of an item.</summary>
    public void btl_item_use_dat_set(int item, int tag) => fight.btl_pha = battle_phase_action_end;

    /// <summary>Gives a member's command in its place.</summary>
    public void auto_brain_set(int chr_idx) => btl_command_set(CommandCode.Attack, 0, target_reset(fight.btl_ply_max, 0));
}
