// Working state of the hero on the field.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>The field character that the player controls, and the other hero.</summary>
    public int plyIdx, ply_sub_num;

    /// <summary>How far the hero's last step has come.</summary>
    public HeroStep player_walk_end_flg;

    /// <summary>Cells that he still walks into the map by himself, now and when he arrived on his cell.</summary>
    public sbyte worpWalk, worpWalkOld;

    /// <summary>Where both heroes are in 1/65536 pixel, and the way they walk.</summary>
    public readonly int[] ply_fmov_x = new int[2], ply_fmov_y = new int[2];
    public readonly sbyte[] ply_fmov_muki = new sbyte[2];

    /// <summary>Where the hero was before his step: the followers go there.</summary>
    public short ply_old_x, ply_old_y;

    /// <summary>The block that he pushes, -1 none.</summary>
    public int pshChr = -1;

    /// <summary>He walks on in this direction by himself, -1 in none.</summary>
    public sbyte jidou_muki = -1;

    /// <summary>Not 0: he slides, and keys don't steer him.</summary>
    public sbyte movKey;

    /// <summary>The field character that talks with the player; -1 none.</summary>
    public int gchr_talk_id = -1;

    /// <summary>1: what is under the hero where he was put down has been touched already, and must not begin anything.</summary>
    public sbyte ply_atr_now_eve_set_flg;

    /// <summary>Frames since the hero touched somebody, counted down from 4.</summary>
    public short scr_move_flg;

    /// <summary>The hero is kept as he stands, in memory, with his next free frame.</summary>
    public bool q_save_flg;

    /// <summary>Moves since the last automatic save; not 0: one follows when the hero comes to rest.</summary>
    public sbyte game_q_save_flg;

    /// <summary>Pattern and cell of the damage floor in force; pattern -1: none.</summary>
    public short yuka_dam_ptn = -1, yuka_dam_posx, yuka_dam_posy;

    /// <summary>1: the count of steps to the next monsters begins anew.</summary>
    public sbyte encounter_init_flg;

    /// <summary>1: the running transition leads into a battle.</summary>
    public short map_effect_mode;

    /// <summary>1: the next map is entered by a game that was just loaded.</summary>
    public sbyte continue_flg;

    /// <summary>The question whether to heal everybody: 0 closed, 1 asked, then what came of it.</summary>
    public byte heal_auto_pha;

    // Vehicles.

    /// <summary>Height of the airship over its shadow and its change in a frame, in pixels.</summary>
    public int air_ship_ofy, air_ship_addy;

    /// <summary>The place to which it glides before it lands, in pixels; 0 none.</summary>
    public short air_ship_obj_x, air_ship_obj_y;

    /// <summary>Not 0: the ship may pass everywhere.</summary>
    public int ship_chk_cancel;

    /// <summary>What the hero could do with a vehicle here: the field's button shows it.</summary>
    public int ship_btn_ctrl_typ;

    // Slippery floors.

    /// <summary>For both heroes: the direction in which they slide, and the one in which they are drawn walking (0 free) and for how long.</summary>
    public readonly long[] suberi_key = new long[2], chr_ptn_lock = new long[2];
    public readonly short[] chr_ptn_lock_wait = new short[2];

    /// <summary>Speed in pixels a frame that replaces the usual one, 0 none.</summary>
    public readonly short[] ply_spd_chg = new short[2];

    /// <summary>Countdown after the longest slide was first reached.</summary>
    public sbyte first_suberi_flg;

    /// <summary>Steps onto a cell since the last slide.</summary>
    public int not_srip_cnt;
}

/// <summary>The marks in <see cref="GameLib.player_walk_end_flg"/>.</summary>
[Flags]
public enum HeroStep
{
    None = 0,

    /// <summary>A step was asked for; it was possible; he has come to its end.</summary>
    Asked = 1, Begun = 2, Arrived = 4,

    /// <summary>All of them: a script moves him.</summary>
    Scripted = 7,
}
