// Working state of the shops.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>1: the review page opens after the next completed save.</summary>
    public sbyte review_flg;
}
