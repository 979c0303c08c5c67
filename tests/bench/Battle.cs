using Tollmire.Draw;
using Tollmire.Host;
using Tollmire.Host.Desktop;
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>What it costs to show a full battle: eight monsters that move, four heroes, a floor and the background.</summary>
static class Battle
{
    const int Frames = 501, Background = 32, Floor = 45;
    const double Budget = 1000.0 / 30;

    public static IEnumerable<Figure> Measure()
    {
        string saves = Directory.CreateTempSubdirectory("tollmire").FullName;
        using var host = new DesktopHost(AssetFolder.Find(), saves);
        var game = new gameSystem(host);
        game.sys.Start();
        Gather(game);
        void Show(bool full)
        {
            Draw(game, full);
            host.Present();
        }

        var (battle, nothing) = InTurn(() => Draw(game, true), () => Draw(game, false));
        yield return new("the game's own work on a frame with a full battle", battle, "on an empty one", nothing, "ms", battle < Budget / 100);
        (battle, nothing) = InTurn(() => Show(true), () => Show(false));
        yield return new("the same with what the graphics card does", battle, "on an empty one", nothing, "ms", battle < Budget);

        long taken = Litter.Of(() => Show(true));
        Directory.Delete(saves, true);
        yield return new("memory taken by frames of a battle", taken, "allowed", 0, "bytes", taken == 0);
    }

    /// <summary>By turns, so that both meet the same disturbances, and the middle one of each counts.</summary>
    static (double, double) InTurn(Action one, Action other)
    {
        double[] first = new double[Frames], second = new double[Frames];
        for (int i = 0; i < Frames; i++)
        {
            first[i] = Figure.Shortest(1, one);
            second[i] = Figure.Shortest(1, other);
        }
        Array.Sort(first);
        Array.Sort(second);
        return (first[Frames / 2], second[Frames / 2]);
    }

    static void Gather(gameSystem game)
    {
        DrawLayer draw = game.draw;
        draw.image_set_png("set_053", Background);
        game.view.set_3d_camera(0, 0, 0, 0);
        for (int i = 0; i < 4; i++) Stand(draw, i, "cha/cha", $"cha/cha{i % 3}0_q", -7.78f, 1.31f - 0.67f * i);
        for (int i = 0; i < 8; i++)
        {
            Stand(draw, 33 + i, "mon/mon_32", $"mon/mon{i + 4:D2}p1", -2 - 0.7f * (i % 4), 1 - 1.6f * (i / 4));
            draw.cobj_data_obj[33 + i]!.Clips!.Play("act00");
        }
        Stand(draw, Floor, "mon/mon_64", "mon/boss00", -5.2f, -2.6f);
        draw.M_postScale(Floor, 20, 4, 1);
    }

    static void Stand(DrawLayer draw, int slot, string model, string skin, float x, float y)
    {
        draw.fbx_data_read(slot, model);
        draw.makeTexture_png_sub(slot, 100 + slot % 40, skin, 0, 1, 0);
        draw.M_postTranslate2(slot, x, y, 0);
        draw.M_postScale(slot, 4, 4, 1);
    }

    static void Draw(gameSystem game, bool full)
    {
        DrawLayer draw = game.draw;
        draw.req_init();
        draw.g2d_req_init(1);
        if (full) draw.SprReqSubF(draw.all_img[Background], -68, 0, 0, 0, 214, 134, 0, 0, 4, 4, 0, 0, 0, 100, 100);
        draw.req_flush(1);
        if (full)
        {
            draw.g3d_req_init(0, 0, 720, 480, -50, 1000);
            draw.draw3d_camera2(draw._cam, draw._rot, System.Numerics.Vector3.UnitY, draw.field_of_view);
            draw.g3d_req(draw.cobj_data_obj[Floor]);
            foreach (var fighter in draw.cobj_data_obj.AsSpan(0, Floor)) draw.g3d_req(fighter);
            draw.req_flush(1);
        }
        draw.req_end();
    }
}
