// Effects on a point of the screen: a prize, a new level. Ten at most wait for their moment.
namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    const int FirstSequence = 5100;

    /// <summary>Empties the queue.</summary>
    public void draw_2d_req_init()
    {
        foreach (int[] row in app.draw_2d_req_efe_tbl) (row[0], row[1], row[2], row[3]) = (-1, -1, -1, 0);
        req_efe_idx = 0;
    }

    /// <summary>Asks for an effect at a point that counts the margins in. Sequences, from 5100 on, bring several with their delays.</summary>
    public void draw_2d_req(int efe_no, int x, int y)
    {
        if (efe_no < FirstSequence)
        {
            Queue(efe_no, x, y, 0);
            return;
        }
        int[] sequence = Say(data.anime_link_tbl[efe_no - FirstSequence]);
        for (int i = 0; sequence[i] != -1; i += 2)
            if (Queue(Math.Abs(sequence[i]), x, y, sequence[i + 1])) req_efe_idx++;
    }

    bool Queue(int efe_no, int x, int y, int wait)
    {
        foreach (int[] row in app.draw_2d_req_efe_tbl)
        {
            if (row[0] != -1) continue;
            (row[0], row[1], row[2], row[3]) = (efe_no, x, y, wait);
            return true;
        }
        return false;
    }

    /// <summary>Once a frame: begins the effects whose moment has come, over the results when these are shown.</summary>
    public void draw_2d_req_draw()
    {
        int layer = draw.cam_layer;
        draw.cam_layer = fight.result_start_flg ? 3 : 2;
        foreach (int[] row in app.draw_2d_req_efe_tbl)
        {
            if (row[0] == -1) continue;
            if (row[3] > 0)
            {
                row[3]--;
                continue;
            }
            efe_particle_set_sub(row[0], row[1], row[2], 0, 0, 1, 1, 0, default, default, "2D", 0, true);
            row[0] = -1;
        }
        draw.cam_layer = layer;
    }
}
