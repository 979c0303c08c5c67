namespace Tollmire;

/// <summary>Working state of the course of a battle.</summary>
public sealed partial class GameLib
{
    /// <summary>A battle is running.</summary>
    public bool battle_flg;

    /// <summary>Number of fighters of the party; enemies follow them in all lists of fighters.</summary>
    public short btl_ply_max;

    /// <summary>The team that fights.</summary>
    public sbyte btl_active_party;

    /// <summary>The only skill that an event allows in this battle, or -1.</summary>
    public short btl_skl_use_select = -1;

    /// <summary>Zoom of the field, kept while the battle runs; 0 none.</summary>
    public float bk_layer_zoom;

    /// <summary>Points owed by this battle: 0 or negative, settled when the battle is left.</summary>
    public int btl_shouhi_agp_num;
}
