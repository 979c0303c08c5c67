// Working state of the screens around the game.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>How far the screen is faded, 0 to 5; -1 before the first fade.</summary>
    public int fade_cnt;

    /// <summary>The logo on show and its frames left; on the title the frames since its logo began to appear, -1 when it is there.</summary>
    public int logo_idx, logo_cnt;

    /// <summary>When the notice of the first start appeared, in seconds.</summary>
    public double time_f;

    /// <summary>1 when one of the player's three slots holds a game.</summary>
    public sbyte ttlDsp;

    /// <summary>Step of the opening (1 to 4) and of the ending (0, 5 to 7).</summary>
    public sbyte proPha;

    /// <summary>Line of the scrolling text in the uppermost row; it begins below the screen, at -9.</summary>
    public short pro_str_idx;

    /// <summary>Next row of pictures, the row on show and the one before it; 255 none.</summary>
    public int pro_img_pha_idx, pro_img_idx, pro_img_old_idx;
}
