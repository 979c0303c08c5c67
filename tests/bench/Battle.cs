/*
 * Times a battle picture put together by hand, without running a fight: Gather fills the slots
 * once, and Draw sends their contents again for each frame. Measure compares full frames with
 * empty ones by turns, first the drawing calls alone, then with Present, and goes on to effects.
 * Its figures are made while the caller enumerates them, so the effects begin only after the plain
 * battle has been measured. Show sets up the same picture in a window and writes it to a file.
 */
using Tollmire.Draw;
using Tollmire.Host;
using Tollmire.Host.Desktop;
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>What it costs to show a full battle: eight monsters that move, four heroes and the background.</summary>
static class Battle
{
    /// <summary>
    /// An odd number of frames gives the sorted times a true middle, at index 250.
    /// </summary>
    const int Frames = 501, Background = 32;
    static readonly string[] heroes = ["cha/cha00_q", "cha/cha11_q", "cha/cha20_q", "cha/cha10_d"];

    public static IEnumerable<Figure> Measure()
    {
        using var saves = new TemporaryFolder();
        using var host = new DesktopHost(AssetFolder.Find(), saves.Path);
        var game = new gameSystem(host);
        game.sys.Start();
        Gather(game);
        void Show(bool full)
        {
            Draw(game, full);
            host.Present();
        }

        var (battle, nothing) = Figure.InTurn(Frames, () => Draw(game, true), () => Draw(game, false));
        yield return new("the game's own work on a frame with a full battle", battle, "on an empty one", nothing, "ms", battle < Figure.Frame / 100);
        (battle, nothing) = Figure.InTurn(Frames, () => Show(true), () => Show(false));
        yield return new("the same with what the graphics card does", battle, "on an empty one", nothing, "ms", battle < Figure.Frame);

        long taken = Litter.Of(() => Show(true));
        yield return new("memory taken by frames of a battle", taken, "allowed", 0, "bytes", taken == 0);

        void ShowEffects()
        {
            // New effects are requested only when the index is back at 0, so the times cover
            // frames in which effects begin as well as those in which they run.
            if (game.view.req_efe_idx == 0) BeginEffects(game);
            Draw(game, true);
        }
        var times = new double[3000];
        for (int i = 0; i < times.Length; i++) times[i] = Figure.Shortest(1, ShowEffects);
        Array.Sort(times);
        // The middle time as a share of the frame: 0.5 ms of 33.3 ms would be 1.5 %.
        double median = times[times.Length / 2] / Figure.Frame * 100;
        yield return new("the game's own work with twelve large effects over the fighters", median, "allowed", 3, "% of the frame", median < 3);
        taken = Litter.Of(ShowEffects);
        yield return new("memory taken while they live", taken, "allowed", 0, "bytes", taken == 0);
    }

    /// <summary>Fire, ice, thunder and the largest of all, on members and enemies.</summary>
    static void BeginEffects(gameSystem game)
    {
        ReadOnlySpan<int> largest = [13, 14, 34, 221];
        // Twelve requests meet eight targets, so 0 to 3 get a second effect, of the same kind as
        // their first: request 8 repeats effect 13 on target 0.
        for (int i = 0; i < 12; i++) game.view.effect_request(largest[i % 4], i % 8, 0);
    }

    /// <summary>Puts the picture of what is measured into a file.</summary>
    public static void Show(string file)
    {
        using var play = new Play(window: true);
        play.Frames(1);
        Gather(play.game);
        BeginEffects(play.game);
        for (int frame = 0; frame < 20; frame++) Draw(play.game, true);
        play.Shot(file);
    }

    static void Gather(gameSystem game)
    {
        DrawLayer draw = game.draw;
        draw.image_set_png("set_053", Background);
        game.view.set_3d_camera(0);
        (game.app.fight.btl_ply_max, game.app.fight.btl_chr_max) = (4, 8);
        for (int i = 4; i < 8; i++) (game.app.btl_chr[i].area, game.app.btl_chr[i].img_no) = ((short)i, 1);
        for (int i = 0; i < heroes.Length; i++) draw.Stand(i, "cha/cha", 100 + i, heroes[i], new(-7.78f, 1.31f - 0.67f * i, 0));
        for (int i = 0; i < 8; i++)
        {
            // Two rows of four, in slots clear of the heroes' 0 to 3: i = 5 puts mon09p1 into slot
            // 38 at x -2.7, y -0.6.
            draw.Stand(33 + i, "mon/mon_32", 125 + i, $"mon/mon{i + 4:D2}p1", new(-2 - 0.7f * (i % 4), 1 - 1.6f * (i / 4), 0));
            draw.cobj_data_obj[33 + i]!.Clips!.Play("act00");
        }
    }

    /// <summary>
    /// An empty frame still goes through the calls that begin, flush and end it, so the difference
    /// from a full one is the cost of background, fighters and effects.
    /// </summary>
    static void Draw(gameSystem game, bool full)
    {
        DrawLayer draw = game.draw;
        draw.req_init();
        draw.g2d_req_init(1);
        if (full) draw.SprReqSubF(draw.all_img[Background], -68, 0, 0, 0, 214, 134, 4, 4);
        draw.req_flush();
        if (full)
        {
            draw.draw3d_camera2();
            foreach (var fighter in draw.cobj_data_obj) draw.g3d_req(fighter);
            game.view.draw_req_effect();
            draw.req_flush();
        }
        draw.req_end();
    }
}
