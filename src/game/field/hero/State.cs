// Working state of the hero on the field.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>The field character that the player controls.</summary>
    public int plyIdx;

    /// <summary>How far the hero's last step has come.</summary>
    public HeroStep player_walk_end_flg;

    /// <summary>1 while he still walks into the map by himself, out of the way through which he came.</summary>
    public sbyte worpWalk;

    /// <summary>The block that he pushes, until it lies on its cell; -1 none.</summary>
    public int pshChr = -1;

    /// <summary>He walks on in this direction by himself, -1 in none.</summary>
    public sbyte jidou_muki = -1;

    /// <summary>The field character that talks with the player; -1 none.</summary>
    public int gchr_talk_id = -1;

    /// <summary>1: what lies under the hero has been touched already, and begins nothing.</summary>
    public sbyte ply_atr_now_eve_set_flg;

    /// <summary>The hero is kept as he stands, in memory, with his next free frame.</summary>
    public bool q_save_flg;

    /// <summary>Not 0: the hero has moved since the last automatic save. Another one follows when he comes to rest.</summary>
    public sbyte game_q_save_flg;

    /// <summary>1: the count of steps to the next monsters begins anew.</summary>
    public sbyte encounter_init_flg;

    /// <summary>1: the running transition leads into a battle.</summary>
    public short map_effect_mode;

    /// <summary>1: the next map is entered by a game that was just loaded.</summary>
    public sbyte continue_flg;

    // Vehicles.

    /// <summary>Height of the airship over its shadow and its change in a frame, in pixels.</summary>
    public int air_ship_ofy, air_ship_addy;

    /// <summary>Not 0: ground is looked at as somebody on foot does, whatever the hero is aboard.</summary>
    public int ship_chk_cancel;

    /// <summary>What the hero could do with a vehicle here: the field's button shows it.</summary>
    public int ship_btn_ctrl_typ;
}

/// <summary>The marks in the variable <see cref="SavedGame.hensu_ply_state"/>, which scripts read, too.</summary>
[Flags]
public enum HeroState : short
{
    None = 0,

    /// <summary>The second hero waits, or a script moves him.</summary>
    Apart = 0x2,

    /// <summary>He has the other one on his head, or a thing.</summary>
    CarriesFriend = 0x4,
    Carries = 0x8,

    /// <summary>A script wants the player to stay with whoever throws the other one, this once.</summary>
    KeepsLead = 0x10,

    /// <summary>Both take the same steps.</summary>
    InStep = 0x82,
}

/// <summary>The marks in <see cref="GameLib.player_walk_end_flg"/>.</summary>
[Flags]
public enum HeroStep
{
    None = 0,

    /// <summary>He has come to the end of a step, and what he finds there has not happened yet.</summary>
    Arrived = 4,

    /// <summary>A script moves him.</summary>
    Scripted = 7,
}
