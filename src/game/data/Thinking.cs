namespace Tollmire.Data;

// How monsters decide. thinking.txt says when they do what.
public sealed partial class GameData
{
    /// <summary>
    /// Think kinds: target table, then rows of six (condition, its number, action, 1 = only while weakened, number for an event, limit), then -1.
    /// The first row that holds is taken.
    /// </summary>
    public readonly short[][] btl_mon_thk_tbl = new short[75][];

    /// <summary>Whom they go for: pairs of percent and target rule; each pair rolls anew.</summary>
    public readonly sbyte[][] btl_mon_tag_thk_tbl =
    [
        [100, 0],
        [100, 0],
        [70, 0, 50, 6, 50, 4, 100, 3],
        [70, 0, 50, 6, 50, 4, 50, 3, 50, 1, 100, 2],
    ];

    /// <summary>
    /// Action sets: pairs of percent and action; each pair rolls anew. 0 attack, 1 flee, 2 any skill, 3-7 the skill in place 0-4,
    /// 8 and 9 five or four skills in turn, 10 the fourth now and the fifth next time.
    /// </summary>
    public readonly sbyte[][] btl_mon_act_tbl =
    [
        [100, 0],                       // 0
        [100, 3],                       // 1
        [100, 4],                       // 2
        [100, 5],                       // 3
        [100, 6],                       // 4
        [100, 7],                       // 5
        [90, 0, 100, 3],                // 6
        [75, 0, 100, 3],                // 7
        [65, 0, 100, 3],                // 8
        [50, 0, 100, 3],                // 9
        [35, 0, 100, 3],                // 10
        [25, 0, 100, 3],                // 11
        [10, 0, 100, 3],                // 12
        [80, 0, 50, 3, 100, 4],         // 13
        [60, 0, 50, 3, 100, 4],         // 14
        [60, 0, 75, 3, 100, 4],         // 15
        [50, 0, 50, 3, 100, 4],         // 16
        [40, 0, 66, 3, 100, 4],         // 17
        [30, 0, 50, 3, 100, 4],         // 18
        [20, 0, 50, 3, 100, 4],         // 19
        [10, 0, 60, 3, 100, 4],         // 20
        [10, 0, 75, 3, 100, 4],         // 21
        [90, 3, 100, 4],                // 22
        [75, 3, 100, 4],                // 23
        [65, 3, 100, 4],                // 24
        [50, 3, 100, 4],                // 25
        [50, 0, 100, 5],                // 26
        [50, 0, 100, 6],                // 27
        [50, 0, 100, 7],                // 28
        [30, 0, 50, 5, 100, 6],         // 29
        [20, 3, 100, 5],                // 30
        [65, 4, 100, 5],                // 31
        [50, 4, 100, 5],                // 32
        [50, 5, 100, 6],                // 33
        [100, 10],                      // 34
        [30, 0, 50, 3, 100, 10],        // 35
        [34, 3, 50, 4, 100, 5],         // 36
        [34, 5, 50, 6, 100, 7],         // 37
        [100, 8],                       // 38
        [100, 9],                       // 39
        [30, 0, 57, 3, 100, 1],         // 40
        [80, 1, 50, 4, 100, 3],         // 41
        [20, 3, 50, 4, 100, 1],         // 42
        [50, 5, 100, 10],               // 43
        [30, 0, 40, 3, 100, 7],         // 44
        [30, 0, 50, 3, 100, 6],         // 45
        [30, 0, 50, 5, 100, 7],         // 46
        [30, 0, 50, 3, 100, 10],        // 47
        [50, 6, 100, 7],                // 48
        [50, 3, 100, 6],                // 49
        [50, 3, 100, 7],                // 50
    ];
}
