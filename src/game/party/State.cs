// Working state of the party.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>Amount for the next item count or change; it goes back to 1 afterwards.</summary>
    public int item_chk_cnt;
}
