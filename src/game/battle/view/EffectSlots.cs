// Effects asked for: each waits in a slot until its moment, and all slots are free again when the last effect is over.
using System.Numerics;
using Tollmire.Draw.Stage;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    const int EffectSlots = 100;

    /// <summary>Effects from this number on are not waited for.</summary>
    const int FirstUncounted = 5000;

    /// <summary>For each slot: the effect (-1 free) and its place in hundredths of the scene's units.</summary>
    public readonly short[] efe_buff_data_efe_no = [.. Enumerable.Repeat((short)-1, EffectSlots)];
    public readonly short[] efe_buff_data_x = new short[EffectSlots], efe_buff_data_y = new short[EffectSlots], efe_buff_data_z = new short[EffectSlots];

    /// <summary>-1 once it has begun; frames until then, or below 0 hundredths of a second by which it begins late.</summary>
    public readonly short[] efe_buff_data_efe_file_no = [.. Enumerable.Repeat((short)-1, EffectSlots)];
    public readonly short[] efe_buff_data_mk_wait = new short[EffectSlots];

    /// <summary>The fighter it is aimed at + 1, 0 none; not 0: the second of those who act makes it; and its size.</summary>
    public readonly sbyte[] efe_buff_data_mode = new sbyte[EffectSlots], efe_buff_data_act_mode = new sbyte[EffectSlots];
    public readonly float[] efe_buff_data_size = [.. Enumerable.Repeat(1f, EffectSlots)];

    /// <summary>Where the one who acts and the one who is meant stand.</summary>
    public readonly Vector3[] efe_buff_hatudou_pos = new Vector3[EffectSlots], efe_buff_target_pos = new Vector3[EffectSlots];

    /// <summary>Effects that live or are still to begin.</summary>
    public int req_efe_idx;

    /// <summary>Effects asked for and not yet over, and the slot where the next search for a free one begins.</summary>
    public sbyte effect_req_cnt;
    public short efe_req_idx_start;

    /// <summary>1: effects are on the screen.</summary>
    public sbyte now_effect_draw_flg;

    /// <summary>Who acts: object slot, object, movement and place; and a second one who can take the first one's part.</summary>
    public byte now_act_ply_obj_idx, now_act_ply_obj_idx2;
    public SceneNode? now_act_ply_obj, now_act_ply_obj2;
    public string now_ply_motion_name = "", now_ply_motion_name2 = "";
    public Vector3 now_act_ply_pos, now_act_ply_pos2;

    /// <summary>Asks for an effect and gives its slot, or -1 when none is free.</summary>
    public int efe_req(int efe_file_no, int efe_no, int x, int y, int z, int mode, int wait, int pal, float size, Vector3 tag, Vector3 tag2)
    {
        int slot = efe_req_idx_start;
        efe_req_idx_start = 0;
        while (slot < EffectSlots && efe_buff_data_efe_no[slot] != -1) slot++;
        if (slot >= EffectSlots) return -1;

        efe_init(slot);
        efe_buff_data_efe_no[slot] = (short)efe_no;
        (efe_buff_data_x[slot], efe_buff_data_y[slot], efe_buff_data_z[slot]) = ((short)x, (short)y, (short)z);
        (efe_buff_data_mode[slot], efe_buff_data_act_mode[slot]) = ((sbyte)mode, (sbyte)pal);
        efe_buff_data_efe_file_no[slot] = (short)efe_file_no;
        efe_buff_data_mk_wait[slot] = (short)wait;
        efe_buff_data_size[slot] = size;
        (efe_buff_hatudou_pos[slot], efe_buff_target_pos[slot]) = (tag, tag2);
        effect_req_cnt++;
        if (efe_no < FirstUncounted) req_efe_idx++;
        return slot;
    }

    /// <summary>The effect in a slot is not over yet; -1 is none.</summary>
    public bool EffectRuns(int slot) => slot != -1 && efe_buff_data_efe_no[slot] != -1;

    /// <summary>Frees a slot.</summary>
    public void efe_init(int buff_no)
    {
        efe_buff_data_efe_no[buff_no] = efe_buff_data_efe_file_no[buff_no] = -1;
        efe_buff_data_x[buff_no] = efe_buff_data_y[buff_no] = efe_buff_data_z[buff_no] = 0;
        efe_buff_data_mode[buff_no] = efe_buff_data_act_mode[buff_no] = 0;
        efe_buff_data_size[buff_no] = 1;
    }

    /// <summary>Frees all slots: on another map, and before a battle.</summary>
    public void effect_work_init()
    {
        for (int i = 0; i < EffectSlots; i++) efe_init(i);
        effect_req_cnt = 0;
        efe_req_idx_start = 0;
    }

    public void efe_all_reset(int bmp_st, int cut_st) => effect_work_init();

    /// <summary>Gives an effect up; -1 is none.</summary>
    public void efe_kill(int buff_no)
    {
        if (buff_no != -1) Release(buff_no);
    }

    void Release(int slot)
    {
        efe_init(slot);
        if (effect_req_cnt > 0) effect_req_cnt--;
    }

    /// <summary>Begins the effects whose moment has come: once a frame in battle, twice on the field.</summary>
    public void draw_req_effect(int mode, int z_mode)
    {
        app.efe_req_wait_chk = false;
        for (int i = 0; i < EffectSlots; i++)
        {
            if (efe_buff_data_efe_no[i] == -1 || efe_buff_data_efe_file_no[i] == -1) continue;
            if (efe_buff_data_mk_wait[i] >= 1)
            {
                efe_buff_data_mk_wait[i]--;
                app.efe_req_wait_chk = true;
                continue;
            }
            if (efe_buff_data_act_mode[i] == 0) Begin(i);
            else BeginForSecond(i);
            efe_buff_data_efe_file_no[i] = -1;
        }
    }

    void BeginForSecond(int slot)
    {
        var first = (now_act_ply_obj_idx, now_act_ply_obj, now_ply_motion_name, now_act_ply_pos);
        (now_act_ply_obj_idx, now_act_ply_obj, now_ply_motion_name, now_act_ply_pos) =
            (now_act_ply_obj_idx2, now_act_ply_obj2, now_ply_motion_name2, now_act_ply_pos2);
        Begin(slot);
        (now_act_ply_obj_idx, now_act_ply_obj, now_ply_motion_name, now_act_ply_pos) = first;
    }

    /// <summary>Effects are made to be seen on an enemy; on everybody else they are turned round.</summary>
    void Begin(int slot)
    {
        bool onEnemy = efe_buff_data_mode[slot] > fight.btl_ply_max;
        efe_particle_set_sub(efe_buff_data_efe_no[slot],
            efe_buff_data_x[slot] / 100f, efe_buff_data_y[slot] / 100f, efe_buff_data_z[slot] / 100f,
            onEnemy ? 0 : 180, onEnemy ? -1 : 1, efe_buff_data_size[slot], efe_buff_data_mk_wait[slot] / -100f,
            efe_buff_hatudou_pos[slot], efe_buff_target_pos[slot], "", efe_buff_data_mode[slot], true);
    }

    /// <summary>Frees all slots together once no effect lives any more.</summary>
    public void efe_control()
    {
        now_effect_draw_flg = 0;
        for (int i = 0; i < EffectSlots; i++)
        {
            if (efe_buff_data_efe_no[i] == -1) continue;
            if (req_efe_idx >= 1)
            {
                now_effect_draw_flg = 1;
                continue;
            }
            Release(i);
            req_efe_idx = 0;
        }
    }
}
