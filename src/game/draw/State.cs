// Working state of the drawing layer: the numbered patterns.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>The title gave the field's pictures back: they are loaded again on the way to the field.</summary>
    public bool map_op_del_flg;
}
