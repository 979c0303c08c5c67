// How messages shuffle their choices.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Orders in which a shuffled choice shows its lines; two lines use the first two.</summary>
    public readonly int[][] rnd_sel_tbl = Rows<int>(4,
        0, 1, 2, 3,
        1, 0, 2, 3,
        0, 2, 1, 3,
        1, 2, 0, 3,
        2, 0, 1, 3,
        2, 1, 0, 3,
        1, 2, 0, 3,
        2, 0, 1, 3);
}
