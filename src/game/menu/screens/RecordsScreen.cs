// What the player has achieved.
using System.Numerics;

namespace Tollmire.Menu;

public sealed class RecordsScreen(gameSystem game) : Screen(game)
{

    /// <summary>Steps, enemies, skills, the largest damage dealt and received, gold spent, followers, jobs changed, boxes.</summary>
    static readonly int[] counters = [1097, 1099, 1085, 1103, 1010, 1005, hensu_job_open_bits, 1037, hensu_boxes_opened];

    readonly int allBoxes = game.data.map_item_max_tbl.Sum(map => map.Sum(count => Math.Max((int)count, 0)));

    public override Text Title => new("レコード", "Record");

    public override bool OnlyShows => true;
    public override void Step() { }

    int Achieved(int counter) => counter switch
    {
        hensu_job_open_bits => BitOperations.PopCount((ushort)app.scr_hensu[hensu_job_open_bits]), // each follower has brought his own
        hensu_boxes_opened => Math.Min((int)app.scr_hensu[hensu_boxes_opened], allBoxes),
        _ => sys.sint_get(app.scr_hensu, counter),
    };

    public override void Draw()
    {
        const int Left = 92, Right = 614, Top = 66, Pitch = 32;
        for (int row = 0; row < counters.Length; row++)
        {
            int y = Top + Pitch * row, end = counters[row] == hensu_boxes_opened ? draw.OutOf(allBoxes, Right, y + 2) : Right;
            draw.Label(data.rireki_str_tbl[row], Left, y);
            draw.draw_kazu(Achieved(counters[row]), 1, end, y + 2);
        }
        draw.Rule(8, 356);
        draw.Caption(new Text("各項目の成績を確認できます", "Shows the various records achieved."), 360, 390);
    }
}
