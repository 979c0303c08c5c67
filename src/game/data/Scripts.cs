// What the event scripts need to read their action tables and to shuffle choices.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Bytes before the conditions of an entry: characters, events, messages.</summary>
    public readonly int[] tbl_make_base = [16, 2, 4];

    /// <summary>How a table is searched: 1 every entry that fits, 0 and 2 the first one.</summary>
    public readonly int[] tbl_make_makFlg = [1, 0, 2];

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
