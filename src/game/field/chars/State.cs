// Working state of the field characters.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>Everybody and everything that stands on the map: first the heroes, then who the map's script has made.</summary>
    public readonly FieldCharacter[] gchr = FieldCharacter.Many(180);

    /// <summary>The field character that the player controls.</summary>
    public int plyIdx;

    /// <summary>Countdown of the walk into a map after a warp.</summary>
    public sbyte worpWalk;

    /// <summary>Number of event characters on the map.</summary>
    public short eveChrCnt;

    /// <summary>Frames since the hero touched somebody, counted down from 4.</summary>
    public short scr_move_flg;

    /// <summary>Moves since the last automatic save; not 0: one follows when the hero comes to rest.</summary>
    public sbyte game_q_save_flg;

    /// <summary>The field character that talks with the player; -1 none.</summary>
    public int gchr_talk_id = -1;

    /// <summary>Not 0: the ship may pass everywhere.</summary>
    public int ship_chk_cancel;

    /// <summary>Pattern and cell of the damage floor in force; pattern -1: none.</summary>
    public short yuka_dam_ptn = -1, yuka_dam_posx, yuka_dam_posy;

    /// <summary>Field slot of the first treasure box, and the way that the hero steps through.</summary>
    public int tboxIdx, worp_chr_idx;

    /// <summary>Height of the airship over its shadow and its change in a frame, in pixels.</summary>
    public int air_ship_ofy, air_ship_addy;

    /// <summary>A character that asks for its event (-1 none), and how far the hero's last walk has come.</summary>
    public int npc_eve_req = -1, player_walk_end_flg;

    /// <summary>The direction key that the hero follows.</summary>
    public sbyte movKey;

    /// <summary>1: the next map is entered by a game that was just loaded.</summary>
    public sbyte continue_flg;

    /// <summary>What a warp notes on arrival, -1 nothing: number of the place's name, and of the town as visited.</summary>
    public sbyte worp_name_bk = -1, worp_bit_bk = -1;

    /// <summary>The other hero.</summary>
    public int ply_sub_num;

    /// <summary>For both heroes: the direction in which they slide, and the one in which they are drawn walking (0 free) and for how long.</summary>
    public readonly long[] suberi_key = new long[2], chr_ptn_lock = new long[2];
    public readonly short[] chr_ptn_lock_wait = new short[2];

    /// <summary>Speed in pixels a frame that replaces the usual one, 0 none.</summary>
    public readonly short[] ply_spd_chg = new short[2];

    /// <summary>Countdown after the longest slide was first reached.</summary>
    public sbyte first_suberi_flg;

    /// <summary>Steps onto a cell since the last slide.</summary>
    public int not_srip_cnt;

    /// <summary><see cref="worpWalk"/> as it was when the hero arrived on his cell.</summary>
    public sbyte worpWalkOld;

    /// <summary>The character that a script moves.</summary>
    public int chr_mov_num;

    /// <summary>The cell to which a tap sends the hero, -1 none.</summary>
    public short ply_next_pos_x = -1, ply_next_pos_y = -1;

    /// <summary>The point that the zoomed field moves to, -1 none.</summary>
    public int zoom_tx = -1, zoom_ty = -1;
}
