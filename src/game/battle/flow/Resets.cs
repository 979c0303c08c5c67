// How a battle begins, and a turn: with everything as the files of Fight declare it. What survives is named here.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Forgets the last battle. A second try begins like the first: the same side is surprised.</summary>
    public void btl_init()
    {
        Fight last = fight;
        app.fight = new();
        if (btl_retry_flg) (fight.sensei_flg, fight.fuiuchi_flg) = (last.sensei_flg, last.fuiuchi_flg);
        fight.old_record = sys.slong_get(app.scr_hensu, hensu_arena_damage);
        app.turn = new();
        for (int i = 0; i < app.btl_chr.Length; i++) app.btl_chr[i] = new();
        for (int i = 0; i < app.btl_emy.Length; i++) app.btl_emy[i] = new();
        battle_flg = true;

        party.get_skill_tbl_clear();
        foreach (sbyte[] levels in party.lvup_cnt) Array.Clear(levels);
        view.effect_work_init();
        view.draw_2d_req_init();
    }

    /// <summary>Forgets the last turn.</summary>
    public void btl_data_ini()
    {
        Fighter actor = app.btl_chr[fight.Actor];
        bool prepared = actor.Has(Mark.SkillReady);
        if (!prepared && !fight.btl_command_set_end) CountTurn(actor);
        bool sameSide = fight.IsEnemy(fight.keep_act_chr_idx) == fight.IsEnemy(fight.Actor);
        if (!sameSide || !turn.skl_combo_num_flg && (!prepared || fight.keep_act_chr_idx != fight.Actor)) fight.skl_combo_num = 0;
        fight.keep_act_chr_idx = (short)fight.Actor;
        fight.btl_auto_flg = fight.btl_auto_flg_keep;
        if (fight.log.btl_msg_log_time < 0) view.btl_msg_log_clear();
        foreach (Fighter fighter in app.btl_chr)
        {
            fighter.drain_damage = 0;
            fighter.req_wait_time = 0;
        }
        app.turn = new();
    }

    /// <summary>How long the fallen have lain is counted by the third enemy.</summary>
    void CountTurn(Fighter actor)
    {
        actor.turn++;
        if (fight.Actor != fight.btl_ply_max + 2) return;
        for (int i = 0; i < fight.btl_emy_max; i++)
            if (app.btl_chr[fight.btl_ply_max + i].hp <= 0) app.btl_emy[i].death_turn++;
    }

    /// <summary>Forgets what an event has asked of its battle.</summary>
    public void btl_eve_work_init() => btl_event = new();
}
