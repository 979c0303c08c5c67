// How monsters decide. thinking.txt says when they do what.
namespace Tollmire.Data;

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
    public readonly sbyte[][] btl_mon_act_tbl = Lists<sbyte>(
        100, 0, End,                    // 0
        100, 3, End,                    // 1
        100, 4, End,                    // 2
        100, 5, End,                    // 3
        100, 6, End,                    // 4
        100, 7, End,                    // 5
        90, 0, 100, 3, End,             // 6
        75, 0, 100, 3, End,             // 7
        65, 0, 100, 3, End,             // 8
        50, 0, 100, 3, End,             // 9
        35, 0, 100, 3, End,             // 10
        25, 0, 100, 3, End,             // 11
        10, 0, 100, 3, End,             // 12
        80, 0, 50, 3, 100, 4, End,      // 13
        60, 0, 50, 3, 100, 4, End,      // 14
        60, 0, 75, 3, 100, 4, End,      // 15
        50, 0, 50, 3, 100, 4, End,      // 16
        40, 0, 66, 3, 100, 4, End,      // 17
        30, 0, 50, 3, 100, 4, End,      // 18
        20, 0, 50, 3, 100, 4, End,      // 19
        10, 0, 60, 3, 100, 4, End,      // 20
        10, 0, 75, 3, 100, 4, End,      // 21
        90, 3, 100, 4, End,             // 22
        75, 3, 100, 4, End,             // 23
        65, 3, 100, 4, End,             // 24
        50, 3, 100, 4, End,             // 25
        50, 0, 100, 5, End,             // 26
        50, 0, 100, 6, End,             // 27
        50, 0, 100, 7, End,             // 28
        30, 0, 50, 5, 100, 6, End,      // 29
        20, 3, 100, 5, End,             // 30
        65, 4, 100, 5, End,             // 31
        50, 4, 100, 5, End,             // 32
        50, 5, 100, 6, End,             // 33
        100, 10, End,                   // 34
        30, 0, 50, 3, 100, 10, End,     // 35
        34, 3, 50, 4, 100, 5, End,      // 36
        34, 5, 50, 6, 100, 7, End,      // 37
        100, 8, End,                    // 38
        100, 9, End,                    // 39
        30, 0, 57, 3, 100, 1, End,      // 40
        80, 1, 50, 4, 100, 3, End,      // 41
        20, 3, 50, 4, 100, 1, End,      // 42
        50, 5, 100, 10, End,            // 43
        30, 0, 40, 3, 100, 7, End,      // 44
        30, 0, 50, 3, 100, 6, End,      // 45
        30, 0, 50, 5, 100, 7, End,      // 46
        30, 0, 50, 3, 100, 10, End,     // 47
        50, 6, 100, 7, End,             // 48
        50, 3, 100, 6, End,             // 49
        50, 3, 100, 7, End);             // 50
}
