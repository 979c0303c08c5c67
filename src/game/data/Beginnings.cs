// Before the first step: loading, logo, the notice of the first start (notice.txt), prologue.
using Tollmire.App;

namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>
    /// Steps of the loading screens, at the start and between maps: 1 begin, 2 3 7 9 fill the gauge (3 also loads the system sheets),
    /// 8 wait for the map, 4 end.
    /// </summary>
    public readonly sbyte[][] get_res_mode_tbl = [[1, 2, 3, 7, 9, 4], [1, 8, 4]];

    /// <summary>
    /// The logos in their order: picture of the set "set", frames for which it is shown, and the phase that follows (the next logo, or the title).
    /// </summary>
    public readonly int[] logo_img_tbl = [1];
    public readonly int[] logo_cnt_tim = [45];
    public readonly GamePhase[] logo_pha_chg = [game_phase_title_setup];

    /// <summary>
    /// Pictures in a row: picture of the set "set1" (-1 = the one before ends), start (-1 = at once), how long, x and y of its center,
    /// 1 = in its own size. Times are pairs of frames. Only the first row is played, and ends with the text.
    /// </summary>
    public readonly int[][][] prologue_img_tbl =
    [
        Rows<int>(6,
            43, 10, 640, 360, 240, 0,
            -1, 650, 0, 360, 240, 0,
            -1, -1, 0, 360, 240, 0,
            -1, -1, 0, 360, 240, 0,
            -1, -1, 0, 360, 240, 0,
            -1, -1, 0, 360, 240, 0,
            -1, -1, 0, 360, 240, 0,
            -1, 830, 0, 360, 240, 0),
        Rows<int>(6,
            -1, 0, 40, 360, 240, 0,
            43, 60, 490, 360, 240, 0,
            44, 550, 310, 360, 240, 0,
            45, 860, 140, 360, 240, 0,
            46, 1000, 450, 360, 240, 0,
            47, 1450, 150, 360, 240, 0,
            48, 1600, 240, 360, 240, 0,
            -1, 1840, 0, 360, 240, 0,
            -1, -1, 0, 360, 240, 0,
            -1, -1, 0, 360, 240, 0,
            -1, -1, 0, 360, 240, 0,
            -1, 830, 0, 360, 240, 0),
    ];

    /// <summary>What is said once, on the first start. The last four lines are a warning.</summary>
    public readonly Text[] shokai_msg_str = new Text[14];

    void ReadNotice()
    {
        foreach (TableText.Row row in Table("notice.txt")) Put(row, shokai_msg_str);
    }
}
