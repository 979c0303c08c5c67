// Rules that others build on and that are still to come. Until then, the least that lets a battle go on.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Asks for a number over a fighter, and gives what the rules make of it. Below 0 something is lost, 0 is a mark.</summary>
    public int dam_draw_req(int idx, int damage, NumberKind flg, int time, int wait)
    {
        int row = 0;
        while (row < fight.req_dam_tbl.Length && fight.req_dam_tbl[row].target != -1) row++;
        if (row == fight.req_dam_tbl.Length) return damage;
        fight.req_dam_tbl[row] = new()
        {
            target = (short)idx, source = (short)fight.Actor, kind = flg, num = damage,
            time = (short)time, wait = (short)(wait + app.btl_chr[idx].req_wait_time),
        };
        fight.dam_req_idx_max = (short)Math.Max((int)fight.dam_req_idx_max, row + 1);
        return damage;
    }

    public int dam_draw_req_sub(int idx, int dam, int wait, NumberKind dam_flg = NumberKind.Skill) => dam_draw_req(idx, dam, dam_flg, 14, wait);

    /// <summary>Settles all numbers of an action. Mode 1: in the middle of a turn, so that the action goes on.</summary>
    public void btl_act_end(int mode)
    {
        fight.btl_pha = battle_phase_action_end;
        for (int i = 0; i < fight.dam_req_idx_max; i++)
        {
            NumberRow row = fight.req_dam_tbl[i];
            fight.req_dam_tbl[i] = NumberRow.Free;
            if (row.target == -1 || app.btl_chr[row.target].hp < 1) continue;
            Fighter fighter = app.btl_chr[row.target];
            fighter.hp = fighter.hp_write = Math.Clamp(fighter.hp + row.num, 0, fighter.hp_max);
            if (fighter.hp == 0) btl_death_set(row.target, 0);
        }
        fight.dam_req_idx_max = 0;
        if (mode != 1) app.btl_chr[fight.Actor].Lose(Mark.SkillReady);
    }

    /// <summary>Somebody falls.</summary>
    public void btl_death_set(int idx, int mode)
    {
        app.btl_chr[idx].hp = app.btl_chr[idx].hp_write = 0;
        btl_que_chr_del(idx);
        fight.btl_chr_death++;
        if (fight.IsEnemy(idx)) fight.btl_mst_max--;
        else fight.btl_ply_death++;
    }

    /// <summary>Starts the counter of a state. From the round <paramref name="start"/> on it may end, in the round <paramref name="end"/> it does.</summary>
    public void stat_counter_set(int idx, Timed cnt_idx, int start, int end) =>
        app.btl_chr[idx].stat_counter[(int)cnt_idx] = new() { start = (sbyte)start, end = (sbyte)end };

    /// <summary>A round is over for a state; says whether it has ended with it.</summary>
    public bool stat_counter_reset(int idx, Timed cnt_flg)
    {
        ref Counter counter = ref app.btl_chr[idx].stat_counter[(int)cnt_flg];
        if (++counter.count < counter.end) return false;
        app.btl_chr[idx].Lose(TimedStates.EndedBy(cnt_flg));
        return true;
    }

    public void btl_target_reset()
    {
        Array.Fill(fight.btl_tag_set_tbl, (short)-1);
        fight.tag_set_idx_max = 0;
    }

    /// <summary>The one who is meant, or another one of that side when that one has fallen. Mode 0: the first, else any.</summary>
    public int target_reset(int idx, int mode)
    {
        if (app.btl_chr[idx].hp > 0) return idx;
        int first = fight.IsEnemy(idx) ? fight.btl_ply_max : 0, end = fight.IsEnemy(idx) ? fight.btl_chr_max : fight.btl_ply_max;
        for (int i = first; i < end; i++)
            if (app.btl_chr[i].hp > 0) return i;
        return idx;
    }

    /// <summary>How somebody begins a battle.</summary>
    public void jskill_chk(int idx) { }

    /// <summary>Looks which effects the team has.</summary>
    public void now_btl_jinkei_type_set() => flow.jinkei_para_set();

    /// <summary>Raises or lowers all parameters of somebody by so many percent.</summary>
    public void para_all_up_set(int idx, int dat, int wait) { }
    public void para_all_down_set(int idx, int dat, int rnd, int wait, int mode) { }

    /// <summary>Reads the members' orders for the automatic battle.</summary>
    public void btl_brain_set() { }
}
