/*
 * Checks the stage from single nodes up to whole frames: how parts follow their parents, how clips
 * move them, how models and skins are loaded, shared and freed, and what reaches the screen. Most
 * tests play through DrawLayer without a window and read the result from its tables or from the
 * layers of HeadlessStage. A slot is filled by fbx_data_read, may get a skin by
 * makeTexture_png_sub, and is drawn by ShowFighters. Removal takes two steps: deleteModelObjectRec
 * asks for it and deleteModelObject carries it out.
 */
using System.Numerics;
using SkiaSharp;
using Tollmire.Draw;
using Tollmire.Draw.Stage;
using Tollmire.Host.Headless;

namespace Tollmire.Tests.Scenery;

public class SceneTests
{
    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{actual} instead of {expected}");

    [Fact]
    public void Parts_follow_what_they_hang_on()
    {
        var body = new SceneNode("body") { Place = new(1, 2, 3), Turn = SceneNode.Degrees(0, 90, 0), Scale = new(2, 2, 2) };
        var hand = new SceneNode("hand") { Place = new(0, 0, 1) };
        body.Add(hand);
        // The hand's (0, 0, 1) is doubled to (0, 0, 2), turned about y to (2, 0, 0) and added to
        // (1, 2, 3).
        Near(new(3, 2, 3), hand.WorldPlace);
        hand.WorldPlace = new(1, 4, 3);
        // The way back: 2 above the body in the world is 1 in its doubled measure, and the turn
        // about y leaves it upright.
        Near(new(0, 1, 0), hand.Place);
        // First about z, then x, then y; and no turn at all for a quaternion of zeros.
        Near(new(0, 0, -1), Vector3.Transform(Vector3.UnitX, SceneNode.Degrees(-90, 0, 90)));
        hand.Turn = default;
        Assert.Equal(Quaternion.Identity, hand.Turn);
    }

    /// <summary>
    /// The cloth rests at 0 4 0, and a key without a place means that rest. The three clips differ
    /// in what follows their last second: loop, hold or once.
    /// </summary>
    const string Flag = """
        part mast
          picture 1 4
        part cloth on mast
          place 0 4 0
        clip wave loop 2
          0 cloth
          1 cloth place 2 4 0
          2 cloth
        clip fall hold 1
          0 cloth
          1 cloth place 0 0 0
        clip jump once 1
          0 cloth place 0 5 0
        """;

    [Fact]
    public void Clips_move_parts_loop_hold_end_and_blend()
    {
        SceneNode flag = ModelText.Read("flag", Flag).Copy(), cloth = flag.Find("cloth")!;
        ClipPlayer clips = flag.Clips!;
        void After(float seconds, float x, float y)
        {
            clips.Advance(seconds);
            Near(new(x, y, 0), cloth.Place);
        }
        clips.Play("wave");
        // Half a second is halfway from 0 to 2. Two seconds later the loop of 2 has come round to
        // the same spot.
        After(0.5f, 1, 4);
        After(2, 1, 4);
        clips.CrossFade("fall", 1);
        // The old clip runs on while it fades: wave is at (2, 4) by now and fall at (0, 2), and
        // half of each gives (1, 3).
        After(0.5f, 1, 3);
        After(5, 0, 0);

        clips.Play("jump");
        After(0.5f, 0, 5);
        // A clip played once lets go at its end, so the cloth returns to its rest.
        After(0.5f, 0, 4);
        // A name that isn't there must not throw.
        clips.Play("nothing of this name");
    }

    /// <summary>
    /// Empty lines count, as the third case shows. The rest cover an unknown parent, a name used
    /// twice, an unknown mode, a key beyond the clip's end, keys running backwards, and a text
    /// without parts.
    /// </summary>
    [Theory]
    [InlineData("picture 1 1", 1), InlineData("part a\npart b on c", 2), InlineData("part a\n\n  place 0 0", 3), InlineData("part a\npart a", 2)]
    [InlineData("part a\nclip b twice 1", 2), InlineData("part a\nclip b once 1\n2 a", 3),
        InlineData("part a\nclip b once 1\n1 a\n0 a", 4), InlineData("# nothing", 1)]
    public void A_broken_model_is_refused_with_its_line(string text, int line) =>
        Assert.Equal(line, Assert.Throws<ModelException>(() => ModelText.Read("x", text)).Line);

    [Fact]
    public void The_battle_camera_shows_80_pixels_for_a_unit_and_shakes_in_steps_of_two_frames()
    {
        using var play = new Play(width: 1080, height: 720);
        var draw = play.game.draw;
        play.game.view.set_3d_camera(0);
        draw.fbx_data_read(0, "cha/cha");
        draw.ShakeCamera(true);
        List<(int, int)> seen = [];
        for (int frame = 0; frame < 8; frame++)
        {
            draw.ShowFighters(0);
            Vector2 at = draw.SeenAt(new(-7.2f, 0.4f, 3));
            // SeenAt gives shares of the screen with y upwards. They are turned into the game's
            // 720 by 480, so the window's 1080 by 720 doesn't matter. The point lies 2 units from
            // the middle at x = -5.2, hence 360 + 2 * 80 = 520.
            seen.Add(((int)MathF.Round(720 * at.X), (int)MathF.Round(480 * (1 - at.Y))));
        }
        // The camera looks along -z, so x falls to the right.
        Assert.Equal([(520, 248), (520, 248), (520, 240), (520, 240), (536, 232), (536, 232), (520, 240), (520, 240)], seen);
    }

    [Fact]
    public void Models_are_loaded_once_drawn_in_the_order_of_asking_and_gone_a_frame_later()
    {
        using var play = new Play();
        DrawLayer draw = play.game.draw;
        HeadlessStage stage = play.host.Stage;
        draw.fbx_data_read(8, "cha/cha");
        draw.fbx_data_read(9, "cha/cha");
        draw.fbx_data_read(33, "mon/mon_24");
        draw.fbx_data_read(34, "mon/there is none");
        // Slot 9 shares the model that slot 8 loaded, so its own entry in gobj3d_tbl stays empty.
        // A model that doesn't exist leaves its slot null instead of throwing.
        Assert.Equal((8, 33, null, null), (draw.fbx_read_chk("cha/cha"), draw.fbx_read_chk("mon/mon_24"), draw.gobj3d_tbl[9], draw.cobj_data_obj[34]));
        draw.makeTexture_png_sub(9, 109, "cha/cha00_q");
        draw.makeTexture_png_sub(33, 125, "mon/mon00p0");

        draw.ShowFighters(33, 8, 9);
        // Slot 8 got no skin, so its run has no texture. Each figure has four corners here, so the
        // third begins at corner 8, and corner 10 lies opposite.
        Assert.Equal(["mon00p0", null, "cha00_q"], stage.Layers[0].Runs.Select(r => r.Texture?.Name));
        // The first cell of the sheet: 40 of 320 pixels from the left, the uppermost 40 of 160.
        Assert.Equal((0, 0, 40, 40), (stage.Layers[0].Corners[8].U, stage.Layers[0].Corners[8].V,
            stage.Layers[0].Corners[10].U, stage.Layers[0].Corners[10].V));

        draw.g3d_del_req(draw.cobj_data_obj[8]);
        draw.deleteModelObjectRec(9);
        draw.deleteModelObjectRec(33);
        draw.fbx_data_read(33, "mon/mon_24");       // taken again in the same frame: it stays
        draw.deleteModelObject(0, -1);
        // Of the three things slot 9 has gone; 33 was taken back in time, and g3d_del_req alone
        // doesn't remove 8 from the scene.
        Assert.Equal((null, 2), (draw.cobj_data_obj[9], draw.scene.Things.Count));
        draw.ShowFighters(33);
        Assert.Single(stage.Layers[0].Runs);

        // Nobody opens a layer in this frame: what stood on it isn't seen.
        draw.req_init();
        draw.req_end();
        Assert.Empty(stage.Layers[0].Runs);
    }

    [Fact]
    public void Fighters_of_one_look_share_a_skin_until_the_last_of_them_is_gone()
    {
        using var play = new Play();
        DrawLayer draw = play.game.draw;
        foreach (int slot in (int[])[33, 34])
        {
            draw.fbx_data_read(slot, "mon/mon_24");
            draw.makeTexture_png_sub(slot, 92 + slot, "mon/mon00p0");
        }
        var shared = (HeadlessTexture)draw.tex_tbl[125]!;
        // Slot 34 wears the texture held at 125, so none is made at 126.
        Assert.Null(draw.tex_tbl[126]);
        // The new skin takes entry 125, but the old texture must live on, as slot 34 still wears
        // it.
        draw.makeTexture_png_sub(33, 125, "mon/mon00p1");      // another takes the place of the first
        draw.deleteModelObject(0, -1);
        draw.ShowFighters(33, 34);
        Assert.Equal(["mon00p1", "mon00p0"], play.host.Stage.Layers[0].Runs.Select(r => r.Texture?.Name));
        Assert.False(shared.Disposed);
        draw.deleteModelObjectRec(34);
        draw.deleteModelObject(0, -1);
        Assert.True(shared.Disposed);
    }

    [Fact]
    public void Frames_of_a_battle_leave_no_litter()
    {
        using var play = new Play();
        DrawLayer draw = play.game.draw;
        for (int slot = 33; slot < 37; slot++)
        {
            draw.fbx_data_read(slot, "mon/mon_32");
            draw.cobj_data_obj[slot]!.Clips!.CrossFade("wait00", 0.5f);
            draw.cobj_data_obj[slot]!.Clips!.Play("act00");
        }
        // Loading and starting the clips stay outside the measured call, so the zero holds for
        // ShowFighters alone.
        Assert.Equal(0, Litter.Of(() => draw.ShowFighters(33, 34, 35, 36)));
    }

    [Fact]
    public void A_fighter_without_alpha_leaves_the_field_and_comes_back_to_its_place()
    {
        using var play = new Play();
        var (draw, app) = (play.game.draw, play.app);
        // With one member in the party, character 1 is the first enemy and so the model in slot
        // 33.
        app.fight.btl_ply_max = 1;
        (app.btl_chr[1].area, app.btl_chr[1].img_no) = (4, 0);
        draw.fbx_data_read(33, "mon/mon_24");
        draw.M_postTranslate2(33, -4.8f, 1.08f, -1.5f);
        draw.g3d_col_set_chr_sub(1, 1, 0.5f, 0, 1);
        // Packed holds alpha, blue, green and red from the highest byte down; 0.5 becomes 0x80.
        Assert.Equal(0xFF0080FFu, draw.cobj_data_obj[33]!.Find("body")!.Picture!.Material.Colour.Packed);
        draw.g3d_col_set_chr_sub(1, 1, 1, 1, 0);
        // With alpha 0 the model is sunk to y = -7, and its former height must be remembered,
        // since the next call with some alpha has to bring it back.
        Near(new(-4.8f, -7, -1.5f), draw.cobj_data_obj[33]!.WorldPlace);
        draw.g3d_col_set_chr_sub(1, 1, 1, 1, 0.5f);
        Near(new(-4.8f, 1.08f, -1.5f), draw.cobj_data_obj[33]!.WorldPlace);
    }

    [Fact]
    public void An_object_turns_about_its_own_axes_and_one_part_of_it_takes_a_colour()
    {
        using var play = new Play();
        DrawLayer draw = play.game.draw;
        draw.fbx_data_read(0, "cha/cha");
        SceneNode hero = draw.cobj_data_obj[0]!;
        draw.M_postRotate2(0, 0, 90, 0);
        draw.M_postRotate2(0, 0, 0, 90);
        // Turned about the world's z instead, the x axis would end at (0, 0, -1).
        Near(new(0, 1, 0), Vector3.Transform(Vector3.UnitX, hero.Turn));        // the second axis has gone with the first turn
        Near(new(0, 0, 1), Vector3.Transform(Vector3.UnitY, hero.Turn));
        draw.g3d_col_set_sub2(hero, new(1, 0, 0, 1), "hand");
        // Naming another part leaves the body white.
        Assert.Equal(uint.MaxValue, hero.Find("body")!.Picture!.Material.Colour.Packed);
        draw.g3d_col_set_sub2(hero, new(1, 0, 0, 1), "body");
        // This is red, as Packed has red in the lowest byte; the same number given to fillRectRGB
        // means blue.
        Assert.Equal(0xFF0000FFu, hero.Find("body")!.Picture!.Material.Colour.Packed);
    }

    [WindowFact]
    public void A_fighter_is_seen_where_it_stands_between_the_layers()
    {
        using var play = new Play(window: true, width: 720, height: 480);
        DrawLayer draw = play.game.draw;
        play.game.view.set_3d_camera(0);
        draw.fbx_data_read(0, "cha/cha");
        draw.M_postScale(0, 4, 4, 1);
        draw.M_postTranslate2(0, -5.2f, 0.4f, 0);       // feet in the middle of the screen, 160 pixels high and wide
        draw.cobj_data_obj[0]!.Tint(new(1, 0, 0, 1));
        // Three flushed passes, blue, fighter and green, lie over each other in this order;
        // without the flushes between them it wouldn't be fixed.
        draw.req_init();
        draw.g2d_req_init(1);
        draw.fillRectRGB(0, 0, 720, 480, 0xFF0000FF);
        draw.req_flush();
        draw.draw3d_camera2();
        draw.g3d_req(draw.cobj_data_obj[0]);
        draw.req_flush();
        draw.g2d_req_init(1);
        draw.fillRectRGB(360, 0, 360, 480, 0xFF00FF00);
        draw.req_flush();
        draw.req_end();
        using SKBitmap picture = play.Picture();
        const uint Red = 0xFFFF0000, Green = 0xFF00FF00, Blue = 0xFF0000FF;
        // The fighter covers 280 to 440 across and 80 to 240 down. The points lie 2 pixels outside
        // or inside its edges, and the last is within it but under the green.
        Assert.Equal([Blue, Red, Blue, Blue, Green],
            new[] { (278, 160), (282, 82), (282, 78), (320, 242), (400, 160) }.Select(p => (uint)picture.GetPixel(p.Item1, p.Item2)));
    }
}
