// How numbers and state icons are laid out. Pictures are patterns of the system sheets, sizes are pixels.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Picture of the digit 0 in number style 0-10; then the dashes that hide a number of styles 0-2.</summary>
    public readonly int[] ptn_top_tbl = [95, 109, 123, 95, 95, 137, 147, 157, 137, 167, 137, 108, 122, 136];

    /// <summary>Size in percent, and the way from one digit to the next.</summary>
    public readonly int[,] num_size_tbl = { { 100, 14 }, { 100, 12 }, { 100, 34 }, { 100, 10 }, { 100, 28 } };

    /// <summary>The same for the digits of a battle.</summary>
    public readonly int[,] num_size_tbl2 = { { 100, 32 }, { 80, 20 } };

    /// <summary>Colours of the battle digits.</summary>
    public readonly int[] ptn_col_tbl = [0xFFFFFF, 0xFF7D7D, 0x4BD0FF, 0x4BFF4B, 0xFFFF7D, 0x202020];

    /// <summary>Parameters on the status screen: attack, strength, speed, defense, vitality, intelligence.</summary>
    public readonly int[] stat_idx_tbl = [0, 2, 5, 1, 3, 4];

    /// <summary>The same six on the equipment screen, in two columns.</summary>
    public readonly int[] soubi_stat_idx_tbl = [0, 2, 1, 3, 5, 4];

    /// <summary>How a damage number bounces, frame by frame,</summary>
    public readonly sbyte[] dam_move = [0, 10, 21, 26, 30, 24, 18, 9, 0, 5, 9, 4, 0, 2, 0];

    /// <summary>how its digits do when they come one by one,</summary>
    public readonly sbyte[] dam_move2 = [12, 24, 27, 30, 23, 16, 8, 0, 3, 6, 2, 0, 1, 0, 0];

    /// <summary>and how the mark of a raised or lowered parameter rises.</summary>
    public readonly sbyte[] up_move = [-2, -4, 1, 6, 13, 20, 28, 36, 48, 55, 62];

    /// <summary>State bits of a raised agility, strength, defense and mind,</summary>
    public readonly int[] stat_up_flg_list = [1, 2, 4, 8];

    /// <summary>of lowered ones,</summary>
    public readonly int[] stat_down_flg_list = [16, 32, 64, 128];

    /// <summary>and their icons.</summary>
    public readonly int[] stat_icon_list = [87, 85, 86, 88];

    /// <summary>Ailments in the order of their icons: state bits,</summary>
    public readonly int[] stat_darw_list = Array.ConvertAll(AilmentRow.All, row => (int)row.Bit);

    /// <summary>and icons.</summary>
    public readonly short[] stat_darw_icon_tbl = Array.ConvertAll(AilmentRow.All, row => row.Icon);

    /// <summary>Places listed in the battle box: below 4 a member, from 4 on a cell of the enemies.</summary>
    public readonly int[] b_chk_area = [4, 5, 10, 11];
}
