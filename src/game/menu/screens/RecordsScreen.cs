// What the player has achieved.
using System.Numerics;

namespace Tollmire.Menu;

public sealed class RecordsScreen(gameSystem game) : Screen(game)
{
    const int Top = 66, Pitch = 32, Foot = 356;

    /// <summary>The page has room for so many: their words are refused beyond it.</summary>
    public const int MostRecords = (Foot - Top) / Pitch;

    /// <summary>In the order of their words in menus.txt.</summary>
    static readonly int[] counters =
    [
        hensu_steps_walked, hensu_monsters_felled, hensu_skills_used, hensu_largest_damage, hensu_most_taken, hensu_gold_spent,
        hensu_job_open_bits, hensu_job_changes, hensu_boxes_opened,
    ];

    readonly int allBoxes = game.data.map_item_max_tbl.Sum(map => map.Sum(count => Math.Max((int)count, 0)));

    public override Text Title => new("レコード", "Record");

    public override bool OnlyShows => true;
    public override void Step() { }

    int Achieved(int counter) => counter switch
    {
        hensu_job_open_bits => BitOperations.PopCount((ushort)app.scr_hensu[hensu_job_open_bits]), // each follower has brought his own
        hensu_boxes_opened => Math.Min(party.CountOf(counter), allBoxes),
        _ => party.CountOf(counter),
    };

    public override void Draw()
    {
        const int Left = 92, Right = 614;
        for (int row = 0; row < counters.Length; row++)
        {
            int y = Top + Pitch * row, end = counters[row] == hensu_boxes_opened ? draw.OutOf(allBoxes, Right, y + 2) : Right;
            draw.Label(data.rireki_str_tbl[row], Left, y);
            draw.draw_kazu(Achieved(counters[row]), 1, end, y + 2);
        }
        draw.Rule(8, Foot);
        draw.Caption(new Text("各項目の成績を確認できます", "Shows the various records achieved."), 360, 390);
    }
}
