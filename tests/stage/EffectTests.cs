/*
 * Checks how the view keeps its two lists of effects. The slots filled by efe_req wait out their
 * delay, begin in draw_req_effect and are freed by efe_control; the rows filled by draw_2d_req are
 * emptied by draw_2d_req_draw. Each test steps the frames by hand, so the order of these calls
 * decides the numbers.
 */
namespace Tollmire.Tests.Scenery;

public class EffectTests
{
    static int Request(gameSystem game, int effect, int wait) => game.view.efe_req(0, effect, 0, 0, 0, 0, wait, 0, 1, default, default);

    [Fact]
    public void Effects_begin_at_their_moment_and_free_their_slots_together()
    {
        using var play = new Play();
        var view = play.game.view;
        int early = Request(play.game, 4007, 0), late = Request(play.game, 4008, 3), uncounted = Request(play.game, 5001, 0);
        // The third request takes slot 2 but doesn't raise req_efe_idx: two are counted, three
        // slots are in use.
        Assert.Equal((0, 1, 2, 2, 3), (early, late, uncounted, view.req_efe_idx, view.effect_req_cnt));

        // Nobody has drawn these effects, so each is over as it begins: the count tells who has.
        List<(int, bool, int)> seen = [];
        // Effect 4007 has no wait and is over in the first frame, 4008 waits 3 and goes in the
        // fourth. Until then the three slots stay taken, even those whose effects have ended.
        for (int frame = 0; frame < 4; frame++)
        {
            view.req_efe_idx += view.efe_buff_data_efe_file_no[uncounted] == 0 ? 1 : 0;
            view.draw_req_effect(0, 0);
            view.efe_control();
            seen.Add((view.req_efe_idx, play.app.efe_req_wait_chk, view.effect_req_cnt));
        }
        Assert.Equal([(1, true, 3), (1, true, 3), (1, true, 3), (0, false, 0)], seen);
        Assert.All(view.efe_buff_data_efe_no, no => Assert.Equal(-1, no));
    }

    [Fact]
    public void A_full_table_takes_no_more_and_counts_nothing()
    {
        using var play = new Play();
        var view = play.game.view;
        for (int i = 0; i < 100; i++) Assert.Equal(i, Request(play.game, i, 9));
        // The tuple is evaluated from the left, so both counts are read after the refused request.
        Assert.Equal((-1, 100, 100), (Request(play.game, 1, 0), view.req_efe_idx, view.effect_req_cnt));
        view.efe_kill(40);
        Assert.Equal(40, Request(play.game, 1, 0));
        view.effect_work_init();
        Assert.Equal((0, 0), (Request(play.game, 1, 0), view.effect_req_cnt - 1));
    }

    [Fact]
    public void Effects_on_the_screen_wait_in_line_and_speak_the_players_language()
    {
        using var play = new Play();
        var view = play.game.view;
        int[][] rows = play.app.draw_2d_req_efe_tbl;
        int[] Waiting() => [.. rows.Select(r => r[0]).Where(e => e != -1)];

        view.draw_2d_req_init();
        view.draw_2d_req(5106, 360, 240);
        play.game.japan = true;
        view.draw_2d_req(5106, 360, 240);
        Assert.Equal([257, 251], Waiting());
        for (int i = 0; i < 7; i++) view.draw_2d_req(250, i, 0);
        // One row is left for a sequence of two, and its second part finds none.
        view.draw_2d_req(5102, 0, 0);
        // 5106 became 257 in English and 251 in Japanese. With seven of 250 that makes nine rows,
        // and 58, the first part of 5102, takes the tenth.
        Assert.Equal([257, 251, 250, 250, 250, 250, 250, 250, 250, 58], Waiting());
        Assert.Equal(3, view.req_efe_idx);

        view.draw_2d_req_draw();
        Assert.Empty(Waiting());
        view.draw_2d_req(5102, 0, 0);
        view.draw_2d_req_draw();
        Assert.Equal([59], Waiting());
        // The first draw after the request took 58. Its second part, 59, waits through 39 more and
        // goes with the next, 40 frames behind the first.
        for (int frame = 0; frame < 39; frame++) view.draw_2d_req_draw();
        Assert.Equal([59], Waiting());
        view.draw_2d_req_draw();
        Assert.Empty(Waiting());
    }
}
