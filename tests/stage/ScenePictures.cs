/*
 * Sets up four party members and four enemies with the game's own tables of places, and takes five
 * pictures of them. Gather stands them up once; Frame then draws the background, the floor if
 * there is one, and the fighters from a given camera. The first picture has the meadow and the
 * battle's camera, the others the floor and the cameras listed here.
 */
using System.Numerics;
using Tollmire.Draw;
using Tollmire.Draw.Stage;

namespace Tollmire.Tests.Scenery;

/// <summary>A fight on a meadow, then the same fighters on a stone floor from four places of the camera.</summary>
public sealed class ScenePictures
{
    static readonly string[] party = ["cha/cha00_q", "cha/cha11_q", "cha/cha20_q", "cha/cha10_d"];
    static readonly (string Model, string Skin, int Cell)[] enemies =
        [("mon/mon_24", "mon/mon00p0", 0), ("mon/mon_32", "mon/mon02p1", 6), ("mon/mon_32", "mon/mon13p2", 1), ("mon/mon_32", "mon/mon08p3", 7)];
    /// <summary>
    /// Angles are in degrees about x, y and z. A turn of 180 about y looks along -z, as in battle;
    /// the last camera is also tilted by 10.
    /// </summary>
    static readonly (Vector3 Place, Quaternion Turn)[] cameras =
    [
        (new(-5.2f, 3, 12), SceneNode.Degrees(20, 180, 0)), (new(-12, 6, 8), SceneNode.Degrees(35, 140, 0)),
        (new(-5.2f, 10, 0), SceneNode.Degrees(80, 180, 0)), (new(2, 2, 10), SceneNode.Degrees(15, 215, 10)),
    ];

    [WhenAskedFor]
    public void Scenes_as_pictures()
    {
        using var play = new Play(window: true);
        play.Frames(1);
        DrawLayer draw = play.game.draw;
        void Shot(string name) => play.Shot(Path.Combine(WhenAskedForAttribute.Folder, $"scene-{name}.png"));

        draw.image_set_png("set_053", 32);
        Gather(play.game);
        play.game.view.set_3d_camera(0);
        // set_3d_camera has just set _cam and _rot, so this is the camera of the battle itself.
        Frame(draw, draw._cam, draw._rot);
        Shot("battle");

        draw.image_delete(32);
        draw.scene.Add(Floor(draw));
        for (int i = 0; i < cameras.Length; i++)
        {
            Frame(draw, cameras[i].Place, cameras[i].Turn);
            Shot($"camera{i}");
        }
    }

    static void Gather(gameSystem game)
    {
        DrawLayer draw = game.draw;
        // Enemies are numbered after the party: with four members they are 4 to 7, while their
        // models stand in slots 33 to 36.
        game.app.fight.btl_ply_max = (short)party.Length;
        for (int i = 0; i < party.Length; i++)
        {
            // The table has a row for each size of the party, so four members read row 3.
            float[] home = game.data.btl_chr_pos_dat_sub[party.Length - 1][i];
            draw.Stand(i, "cha/cha", 100 + i, party[i], new(home[0], home[1], home[2]));
        }
        for (int n = 0; n < enemies.Length; n++)
        {
            var (model, skin, cell) = enemies[n];
            game.app.btl_chr[party.Length + n].img_no = 0;
            float Place(int axis) => game.view.emy_pos_get_sub(party.Length + n, cell, axis, 1);
            draw.Stand(33 + n, model, 125 + n, skin, new(Place(0), Place(1), Place(2)));
        }
    }

    static SceneNode Floor(DrawLayer draw)
    {
        draw.makeTexture_png(61, "set_061");
        // The foot in the middle makes the picture turn about its centre, so the 90 degrees below
        // lay it flat, reaching 6 units to each side of its place.
        var stones = new Picture(new Material(), 12, 12) { Foot = new(0.5f, 0.5f), CutFrom = new(0.1f, 0.05f), CutTo = new(0.9f, 0.5f) };
        var floor = new SceneNode("floor") { Picture = stones, Place = new(-5.2f, -2, 0), Turn = SceneNode.Degrees(90, 0, 0) };
        floor.Dress(draw.tex_tbl[61]!);
        return floor;
    }

    static void Frame(DrawLayer draw, Vector3 camera, Quaternion turn)
    {
        draw.req_init();
        draw.g2d_req_init(1);
        draw.fillRectRGB(0, 0, 720, 480, 0xFF203050);
        // The picture is 214 * 4 = 856 wide on a screen of 720; starting at -68 centres it.
        draw.SprReqSubF(draw.all_img[32], -68, 0, 0, 0, 214, 134, 4, 4);
        // Flushed before the camera is placed, so that the background lies behind the models.
        draw.req_flush();
        draw.PlaceCamera(camera, turn);
        // Needs something in the scene, so Gather has to come first. The floor is found here
        // because it was added last.
        draw.draw3d_camera2();
        // The floor stands in the scene after everybody, but lies under them.
        if (draw.scene.Things[^1].Name == "floor") draw.g3d_req(draw.scene.Things[^1]);
        foreach (SceneNode? fighter in draw.cobj_data_obj) draw.g3d_req(fighter);
        draw.req_flush();
        draw.req_end();
    }
}
