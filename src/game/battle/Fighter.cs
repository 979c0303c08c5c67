using System.Numerics;

namespace Tollmire;

/// <summary>One of up to twelve who fight: first the party, then the enemies.</summary>
public sealed class Fighter
{
    public const int Most = 12;

    /// <summary>HP as the rules have them, as they are shown, the most there can be, and the same when not idle.</summary>
    public int hp, hp_write, hp_max, hp_max_kp;
    public int sp, sp_write, sp_max, sp_max_kp;

    /// <summary>Strength, defense, mind, magic defense and agility; below 0 a defense is none that blows could overcome.</summary>
    public short str, def, mnd, mdef, agl;

    /// <summary>What the team adds to each, and the strength without a weapon.</summary>
    public short atk2, def2, mnd2, mdef2, agl2, str2;

    /// <summary>The five as they were when the battle began.</summary>
    public short str_keep, def_keep, mnd_keep, mdef_keep, agl_keep;

    /// <summary>Raised and lowered in percent: for some rounds, and by the team for as long as it lasts.</summary>
    public short add_str, add_def, add_mnd, add_mdef, add_agl, add_str2, add_def2, add_mnd2, add_mdef2, add_agl2;

    /// <summary>Level, job and race. An enemy has its level with what else is known of it.</summary>
    public sbyte lv, shokugyou, syuzoku;

    public Ailment stat;
    public Mark flg;
    public Mark2 flg2;
    public Mark3 flg3;

    /// <summary>How long what ends by itself has lasted; <see cref="Timed"/> numbers them.</summary>
    public readonly Counter[] stat_counter = new Counter[(int)Timed.Count];

    /// <summary>Commands given in this battle, and skills used.</summary>
    public short turn;
    public sbyte skl_count;

    /// <summary>Comes last in the next round.</summary>
    public bool held_up;

    /// <summary>Has given the first of two commands.</summary>
    public bool action_two_flg;

    /// <summary>The skill that it is about to use, and at whom it is aimed.</summary>
    public short skill;
    public sbyte skill_tag;

    /// <summary>Whom it protects, <see cref="Everybody"/> or a member; and how often it has, three at most.</summary>
    public sbyte kabaware_chr_idx, mamoru_num;
    public const sbyte Everybody = 4;

    /// <summary>Frames by which the numbers of one who covers several others follow each other.</summary>
    public sbyte kabau_dam_draw_wait;

    /// <summary>How often it has stolen, dug in and eaten, the last two three times at most.</summary>
    public sbyte steal_kaisuu, hard_skin_num, kenbutu_num;

    /// <summary>In automatic battles: skills and things used since it last looked for support; and that it owes what it does best.</summary>
    public int brain_action_time;
    public bool auto_brain_hosei_chk;

    /// <summary>Has thrown away all gold once in this battle.</summary>
    public bool money_dream_use_flg;

    /// <summary>The blow that is struck at it hits.</summary>
    public bool nor_atk_hit_flg;

    /// <summary>Damage taken in this round, and from a skill that drinks it.</summary>
    public int damage_keep, drain_damage;

    /// <summary>Frames by which its numbers come later than those of the first target.</summary>
    public sbyte req_wait_time;

    /// <summary>Distance from the front: 0, 1 or 2. Its cell: 0 to 3 in the party, 4 to 12 on the enemies' grid. And its size there.</summary>
    public short pos, area, size;

    /// <summary>Looks the wrong way.</summary>
    public bool vector;

    /// <summary>Model, and colour of an enemy.</summary>
    public short img_no = -1, col_no = -1;

    /// <summary>How the model stands now and usually, its tint, how opaque it is in percent and was shown last, and how high it hovers.</summary>
    public Vector3 scale, scale_kp, col = Vector3.One;
    public short alpha = 100;
    public float alpha_now = 1, kp_add_fuyuu_ofs_y;

    /// <summary>How a member rests, what it does now, the pose that is seen of that, and for how many frames it has been.</summary>
    public Motion cobj_ani_type, motion;
    public int pose, pose_time;

    /// <summary>Where a member stands.</summary>
    public Vector3 pos_dat;

    /// <summary>Where somebody has stepped to cover another one or to say something, null when he has not.</summary>
    public Vector3? stepped_to;

    /// <summary>Added to the depth at which an enemy stands.</summary>
    public float pos_ofsz;

    /// <summary>On the screen: its feet, its middle and its size.</summary>
    public short down_x, down_y, cen_x, cen_y, width, height;

    /// <summary>It has any of these marks or ailments.</summary>
    public bool Has(States any) => (stat & any.Stat) != 0 || (flg & any.Flg) != 0 || (flg2 & any.Flg2) != 0 || (flg3 & any.Flg3) != 0;

    public void Gain(States all)
    {
        stat |= all.Stat;
        flg |= all.Flg;
        flg2 |= all.Flg2;
        flg3 |= all.Flg3;
    }

    public void Lose(States all)
    {
        stat &= ~all.Stat;
        flg &= ~all.Flg;
        flg2 &= ~all.Flg2;
        flg3 &= ~all.Flg3;
    }

    /// <summary>Ailing, or down to less than a fifth of its HP.</summary>
    public bool Bent => Has(Ailment.Bending) || hp < hp_max / 5;
}
