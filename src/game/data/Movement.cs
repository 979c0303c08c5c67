// What people meet on their way.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>
    /// Corners of somebody's box that go first in each direction: 0 top left, 1 top right, 2 bottom left, 3 bottom right. The directions are those
    /// of <see cref="Facing"/>.
    /// </summary>
    public readonly sbyte[][] move_point_tbl = [[1, 3], [0, 1], [2, 0], [3, 2], [1, 0, 3], [0, 2, 1], [2, 3, 0], [3, 1, 2]];
}
