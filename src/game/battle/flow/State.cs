namespace Tollmire;

/// <summary>Working state of the course of a battle.</summary>
public sealed partial class GameLib
{
    /// <summary>A battle is running.</summary>
    public bool battle_flg;

    /// <summary>Zoom of the field, kept while the battle runs; 0 none.</summary>
    public float bk_layer_zoom;

    /// <summary>Points owed by this battle: 0 or negative, settled when the battle is left.</summary>
    public int btl_shouhi_agp_num;
}
