namespace Tollmire;

/// <summary>Working state of the course of a battle.</summary>
public sealed partial class GameLib
{
    /// <summary>A battle is running.</summary>
    public bool battle_flg;

    /// <summary>Points owed by this battle: 0 or negative, settled when the battle is left.</summary>
    public int btl_shouhi_agp_num;
}
