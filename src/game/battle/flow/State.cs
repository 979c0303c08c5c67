// Working state of the course of a battle.
namespace Tollmire;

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

    /// <summary>Cells on which the fighters stand; 4 to 12 is the grid of the enemies. And the picture of each enemy.</summary>
    public readonly short[] btl_chr_area = new short[12], btl_chr_img_no = new short[12];

    /// <summary>What the battle knows of each enemy; column 1 is its size.</summary>
    public readonly int[][] monster_dat_tbl = Rows.Of<int>(4, 22);

    /// <summary>The results are on the screen.</summary>
    public sbyte result_start_flg;
}
