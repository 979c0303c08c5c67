/*
 * Tests floors over a pit: planks that lie still, and a raft that takes the hero across and
 * returns. The raft gets its course from a row of flo_thk_tbl, so the test writes that row and
 * then reads the map again through Enter. After that it compares the places of raft and hero, in
 * units of 64 to a cell.
 */
namespace Tollmire.Tests.Field;

/// <summary>Characters that are a floor, over holes. Those of the table travel.</summary>
public sealed class RaftTests
{
    const int Raft = 3, Cell = 64;

    static void Enter(Play play, bool saved)
    {
        // The hero's place is written down before the change, so he comes back to where he stood.
        // Only with saved does the raft go on from its place; else it starts anew.
        play.game.chars.sp_chr_save();
        (play.app.scr_hensu[SavedGame.hensu_pos_x], play.app.scr_hensu[SavedGame.hensu_pos_y]) = (play.Hero.object_x, play.Hero.object_y);
        if (saved) play.game.map.GoOnWithSave();
        play.game.sys.GoTo(game_phase_map_change);
        play.Frames().Until(() => play.Phase == game_phase_field).Frames(3);
    }

    [Fact]
    public void One_walks_over_a_pit_on_a_floor_that_lies_still()
    {
        using var play = Play.OnField("""
            ########
            #@OOO..#
            ########
            thing planks 157 yard 2,1 3x1 floor
            """);
        int planks = play.game.map.map_hit_get(play.game.hero.plyIdx, 3, 1);
        Assert.DoesNotContain(TileKind.Order.ToArray(), kind => play.game.map.IsOfKind(planks, kind, kind));     // nobody slides on them or falls
        // Five cells, from 1 to 6, three of them planks over the pit.
        play.Press("right", 18).Frames(10);
        Assert.Equal((6 * Cell, Cell), (play.Hero.x, play.Hero.y));
    }

    /// <summary>It waits until he is aboard, carries him over the pit without a key, lets him off, and comes back for the next.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_raft_carries_the_hero_across_and_back(bool finger)
    {
        using var play = Play.OnField("""
            #########
            #@OOOO..#
            #########
            thing raft 157 yard 2,1 floor
            """);
        int map = 4 * play.app.scr_hensu[SavedGame.hensu_map];
        // The 2 and the 5 are the cells between which the raft is seen to travel below.
        play.game.data.flo_thk_tbl[0] = [(short)map, 0, 0, 2, 5, 20, 4, 999];
        Enter(play, saved: false);
        FieldCharacter hero = play.Hero, raft = play.app.gchr[Raft];
        var (x, y) = play.OnScreen(2, 1);
        if (finger) play.Tap(x, y);
        else play.Press("right", 3);
        play.Until(() => raft.x != 2 * Cell, frames: 40);
        for (int frame = 0; frame < 30; frame++)
        {
            play.Frames();
            // No key is down here: he moves only because the raft does.
            Assert.Equal((raft.x, raft.y), (hero.x, hero.y));
        }
        Assert.Equal(5 * Cell, hero.x);
        play.Press("right", 3).Frames(10);
        Assert.Equal(6 * Cell, hero.x);

        play.Until(() => raft.x == 4 * Cell, frames: 60);
        Enter(play, saved: true);
        Assert.InRange(raft.x, 2 * Cell, 4 * Cell);
        Assert.Equal(6 * Cell, hero.x);
        int before = raft.x;
        play.Frames(12);
        Assert.True(raft.x < before || raft.x == 2 * Cell);      // on its way back still
        Enter(play, saved: false);
        Assert.Equal(2 * Cell, raft.x);
    }
}
