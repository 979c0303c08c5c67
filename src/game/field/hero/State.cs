// Who the hero is, how far his step has come, and what he does by himself.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>The field character that the player controls.</summary>
    public int plyIdx { get; private set; }

    /// <summary>How far the hero's last step has come.</summary>
    public HeroStep player_walk_end_flg { get; private set; }

    /// <summary>1 while he still walks into the map by himself, out of the way through which he came.</summary>
    public sbyte worpWalk { get; private set; }

    /// <summary>He walks on in this direction by himself, -1 in none.</summary>
    public sbyte jidou_muki { get; private set; } = -1;

    /// <summary>What he has on his head, or what is on its way there or out of his hands; -1 nothing.</summary>
    public int ply_act_num { get; private set; } = -1;

    /// <summary>The block that he pushes, until it lies on its cell; -1 none.</summary>
    public int pshChr { get; private set; } = -1;

    /// <summary>The field character that talks with the player; -1 none.</summary>
    public int gchr_talk_id { get; private set; } = -1;

    /// <summary>What lies under the hero has been touched already, and begins nothing.</summary>
    bool ply_atr_now_eve_set_flg;

    /// <summary>Pattern and cell of the damage floor in force; pattern -1: none.</summary>
    short yuka_dam_ptn = -1, yuka_dam_posx, yuka_dam_posy;

    /// <summary>Not 0 while the player is asked whether to heal everybody, or told what came of it.</summary>
    public byte heal_auto_pha { get; private set; }

    /// <summary>The hero is kept as he stands, in memory, with his next free frame.</summary>
    bool q_save_flg;

    /// <summary>Something was done since the last automatic save. Another one follows when he comes to rest.</summary>
    bool game_q_save_flg;

    // Vehicles.

    /// <summary>Height of the airship over its shadow and its change in a frame, in pixels.</summary>
    public int air_ship_ofy { get; private set; }
    int air_ship_addy;

    /// <summary>Ground is looked at as somebody on foot does, whatever the hero is aboard.</summary>
    public bool ship_chk_cancel { get; private set; }

    /// <summary>What the hero could do with a vehicle here: the field's button shows it.</summary>
    public int ship_btn_ctrl_typ { get; private set; }
}
