/*
 * Compares what a running battle puts on the screen with the game's own tables and with fixed
 * distances. Each test starts its own Play, changes a battlefield number, the fighters' places or
 * a map's table, and then reads back textures, places or drawn quads. Where a test chooses a
 * battlefield, it writes the number before ToSides, and what it reads afterwards depends on that
 * order.
 */
using Tollmire.Data;

namespace Tollmire.Tests.Battle;

public sealed class BattlefieldTests
{
    /// <summary>One battle after the other, so that each battlefield has to put away what moved on the last one.</summary>
    [Fact]
    public void Each_battlefield_has_its_own_moving_parts()
    {
        const int FirstPart = 141, Most = 20;
        // One game serves all the fields: a strip left over from a field with more parts would
        // turn up as an extra name below.
        using var play = new Play().Battle(0, 1, 20);
        for (int field = 0; field < 22; field++)
        {
            play.game.flow.btl_event.scr_btl_field = (short)field;
            play.Meet(0).ToSides();
            BattlefieldPart[] parts = play.game.data.bt_map_kousei_dat[field];
            var strips = play.game.draw.tex_tbl.AsSpan(FirstPart, Most).ToArray();
            Assert.Equal(parts.Select(part => part.Picture), strips.Where(strip => strip != null).Select(strip => strip!.Name));
            // Drawings lie side by side in a strip, so its width must divide evenly. Zip pairs by
            // place, so a gap among the strips would fail here, though the names above skip it.
            Assert.All(parts.Zip(strips), part => Assert.Equal(0, part.Second!.Width % part.First.Drawings));
        }
    }

    /// <summary>Whichever rows they choose, one sees the face of each of them. Whoever was invisible comes back to the same height.</summary>
    [Fact]
    public void Nobody_of_a_party_stands_on_the_head_of_another()
    {
        const int Pixels = 80, Aside = 44, Below = 60, Rows = 1 << 4;
        using var play = new Play().Battle(0, 1, 20).ToSides();
        Fighter[] party = play.app.btl_chr;
        for (int size = 1; size <= 4; size++)
            for (int rows = 0; rows < Rows; rows++)
            {
                for (int idx = 0; idx < size; idx++)
                {
                    // Bit idx of rows is that member's row: 0101 puts members 0 and 2 in row 1,
                    // the others in row 0. Small parties merely repeat some patterns.
                    float[] place = play.game.data.btl_chr_pos_dat_sub[size - 1][idx];
                    (party[idx].pos_dat, party[idx].pos) = (new(place[0], place[1], place[2]), (short)(rows >> idx & 1));
                }
                for (int idx = 1; idx < size; idx++)
                {
                    // Sideways either direction will do, but Y keeps its sign: the earlier member
                    // must be the higher one.
                    var apart = Pixels * (play.game.view.HomeOf(idx - 1) - play.game.view.HomeOf(idx));
                    Assert.True(Math.Abs(apart.X) >= Aside && apart.Y >= Below, $"{idx} of {size}, rows {rows:b4}: {apart}");
                }
            }
        play.game.draw.g3d_col_set_chr_sub(1, 1, 1, 1, 0);
        play.game.draw.g3d_col_set_chr_sub(1, 1, 1, 1, 1);
        // The fighters still stand as the last round of the loops left them, four of them and all
        // in row 1.
        Assert.Equal(play.game.view.HomeOf(1).Y, play.game.draw.cobj_data_obj[play.app.scr_hensu[Tollmire.Party.PartyModel.BattleSlots + 1]]!.WorldPlace.Y);
    }

    [Fact]
    public void Each_room_of_a_map_may_have_a_battlefield_of_its_own()
    {
        const int Cave = 12, Rooms = 4, Width = 640;
        using var play = new Play();
        // Groups of a battlefield and its rooms, each ended by -1: 10 for rooms 1 and 3, 7 for
        // room 2. Room 0 is in no group and gets 9, which is not from this table.
        play.game.data.btl_btbg_chg_tbl[Cave] = [10, 1, 3, -1, 7, 2, -1];
        play.game.map.Set("scr_stop_cnt", Rooms);
        for (int room = 0; room < Rooms; room++) play.game.map.scr_stop[room] = new(Width * room, 0, Width * (room + 1) - 1, Width);
        Assert.Equal([9, 10, 7, 10], Enumerable.Range(0, Rooms).Select(FieldOf));

        int FieldOf(int room)
        {
            // The middle of the room: for room 2 that is 1600, between its edges 1280 and 1919.
            play.app.gchr[play.game.hero.plyIdx].x = (short)(Width * room + Width / 2);
            return play.game.view.btl_map_num_set(Cave);
        }
    }

    /// <summary>Its snow begins in the fifth row: above the picture there is only sky.</summary>
    [Theory]
    [InlineData(960, 720)]
    [InlineData(720, 1200)]
    public void No_mountain_stands_on_its_head_in_tall_windows(int width, int height)
    {
        const int Meadow = 3, Sky = 4, Rows = 134;
        using var play = new Play(width: width, height: height).Battle(0, 1, 20);
        play.game.flow.btl_event.scr_btl_field = Meadow;
        play.ToSides().Frames(20);
        (float Y, float From, float To)[] pieces =
        [
            .. from quad in play.host.Graphics.Quads
               where quad.Picture == "set_053"
               select (quad.Corners.Min(corner => corner.Y), quad.Corners.Min(corner => corner.V), quad.Corners.Max(corner => corner.V)),
        ];
        // The picture proper is the one piece that shows more than 67 of its rows; Single fails if
        // there are two such pieces or none.
        var picture = pieces.Single(piece => piece.To - piece.From > Rows / 2);
        var above = pieces.Where(piece => piece.Y < picture.Y).ToList();
        Assert.NotEmpty(above);
        // V counts rows of the picture, so a piece that ends at 4 or less can't reach the snow.
        Assert.All(above, piece => Assert.InRange(piece.To, 1, Sky));
    }

    /// <summary>While a skill is seen all of it grows dark. The leaf falls before the fighters, who stand between two layers of pictures.</summary>
    [Fact]
    public void Clouds_glide_behind_the_fighters_a_leaf_falls_before_them_and_all_have_the_light_of_the_picture()
    {
        const int Meadow = 3, Frames = 500;
        using var play = new Play().Battle(0, 1, 20);
        play.game.flow.btl_event.scr_btl_field = Meadow;
        play.ToSides().Frames(100);
        BattlefieldPart clouds = play.game.data.bt_map_kousei_dat[Meadow][0];
        float before = Seen(clouds.Picture).Left;
        play.Frames(Frames);
        // Four pixels of the screen to each one of the strip. This reckons with a steady glide,
        // without a jump back to FromX on the way.
        Assert.Equal(before + Frames * 4 * (clouds.ToX - clouds.FromX) / clouds.Cycle, Seen(clouds.Picture).Left, 1f);

        play.app.fight.skl_effect_on = true;
        play.Frames(8);
        Assert.True(Seen("set_053").Layer == Seen(clouds.Picture).Layer && Seen("set_053").Layer < Seen("leaf").Layer);
        Assert.NotEqual(uint.MaxValue, Seen("set_053").Colour);
        // Distinct leaves one colour only if clouds and leaf share it, and it must be the
        // picture's.
        Assert.Equal([Seen("set_053").Colour], new[] { clouds.Picture, "leaf" }.Select(name => Seen(name).Colour).Distinct());

        // The place of a strip's left edge, also where it is cut by the screen's.
        (int Layer, float Left, uint Colour) Seen(string name)
        {
            for (int layer = 0; layer < play.host.Graphics.Layers.Count; layer++)
            {
                int at = 0;
                foreach (var run in play.host.Graphics.Layers[layer].Runs)
                {
                    var corner = play.host.Graphics.Layers[layer].Corners[at];
                    // Going back 4 * U from the corner finds where the strip would begin: a corner
                    // at X 0 with U 25 gives -100.
                    if (run.Texture?.Name == name) return (layer, corner.X - 4 * corner.U, corner.Colour);
                    // Runs share one list of corners, four to a quad, so those passed over must be
                    // counted: after runs of 3 and 2 quads the next begins at corner 20.
                    at += 4 * run.Quads;
                }
            }
            throw new PlayException($"{name} is not seen.");
        }
    }
}
