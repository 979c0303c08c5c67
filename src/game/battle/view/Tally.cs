// What twenty turns have done so far stands over their target, and in a small window how many are left and what the record is.
namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Adds a number to the sum, in the frame in which it is seen.</summary>
    void AddToSum(int damage)
    {
        const long Unheard = 100_000_000;
        fight.btl_total_dam += damage;
        if (fight.btl_total_dam <= sys.slong_get(app.scr_hensu, hensu_arena_damage)) return;
        sys.slong_set(app.scr_hensu, hensu_arena_damage, fight.btl_total_dam);
        app.scr_flg[flg_arena_beaten] = 1;
        if (fight.btl_total_dam >= Unheard) app.scr_flg[flg_arena_unheard] = 1;
    }

    void DrawSum()
    {
        const int Gold = 4, Above = 90;
        var (x, y, width, _) = BodyOf(fight.btl_ply_max);
        bool beaten = fight.old_record > 0 && fight.btl_total_dam > fight.old_record;
        if (fight.btl_total_dam > 0)
            DrawNumber((int)Math.Min(fight.btl_total_dam, int.MaxValue), x + width / 2, Math.Max(y - Above, LogHeight - sys.screen_ofy), beaten ? Gold : White);
        DrawTurnsLeft();
    }

    /// <summary>A long record has room beside its name.</summary>
    int TallyWidth => 150 + 12 * Math.Max(sys.kazu_keta_getL(fight.old_record) - 5, 0);

    /// <summary>In the upper right corner, beside the log.</summary>
    void DrawTurnsLeft()
    {
        const int Line = 24, Margin = 4;
        int left = RightEdge - Margin - TallyWidth, top = Margin - sys.screen_ofy;
        draw.__setColor(TextColour.White);
        draw.window_draw(left, top, TallyWidth, 16 + Line * (fight.old_record > 0 ? 2 : 1), WindowStyle.Framed, 0, 100);
        using var letters = draw.Letters(20);
        Entry(new("のこり", "Turns left"), flow.TurnsLeft, top + 8);
        if (fight.old_record > 0) Entry(new("記録", "Record"), fight.old_record, top + 8 + Line);

        void Entry(Text what, long number, int y)
        {
            draw.Label(what, left + 10, draw.BesideNumber(y + 2));
            draw.draw_kazu_img(number, 1, left + TallyWidth - 24, y + 2, 0, 1);
        }
    }
}
