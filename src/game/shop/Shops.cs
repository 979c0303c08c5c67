namespace Tollmire.Shop;

/// <summary>Shops, the points balance, the lottery and the other modes that events open.</summary>
public sealed partial class Shops(gameSystem game) : Subsystem(game)
{
    /// <summary>One step of the points' pages; so far there is the one for reviews.</summary>
    public void kakin_chk_ctrl() => StepReviewPage();

    public void kakin_menu_draw(int mode) => DrawReviewPage();
}
