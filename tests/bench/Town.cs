using System.Diagnostics;
using Raylib_cs;
using Tollmire.Host;
using Tollmire.Host.Headless;
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>The fullest town as the player sees it, in a window.</summary>
static class Town
{
    public const int Fullest = 3;
    public const string Market = "city 19,20", Moment = "v20=98";

    /// <summary>A whole frame of the game, against the same tiles and figures given to the graphics library's own batch.</summary>
    public static IEnumerable<Figure> Picture()
    {
        // Twice the game's own size: the batch shows even pixels only at whole steps.
        using var other = Play.OnMap(Fullest, Market, Moment, width: 1440, height: 960);
        using var play = Play.OnMap(Fullest, Market, Moment, window: true, width: 1440, height: 960);
        HeadlessLayer<Vertex>[] picture = [.. other.host.Graphics.Layers];
        Texture2D[][] textures = [.. picture.Select(layer => layer.Runs.Select(run => Load(other.host.Assets, run.Texture)).ToArray())];
        View view = other.game.draw.layer_view;

        void Batch()
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Color.Black);
            for (int layer = 0; layer < picture.Length; layer++)
                for (int run = 0, at = 0; run < textures[layer].Length; run++)
                {
                    Rlgl.SetTexture(textures[layer][run].Id);
                    for (int end = at + 4 * picture[layer].Runs[run].Quads; at < end; at += 4) Quad(picture[layer].Corners.Slice(at, 4), view, textures[layer][run]);
                }
            Rlgl.SetTexture(0);
            Rlgl.DrawRenderBatchActive();
            Raylib.SwapScreenBuffer();
        }

        var (game, batch) = Figure.InTurn(301, () => play.Frames(), Batch);
        yield return new($"a frame of the fullest town, {picture.Sum(layer => layer.Corners.Length) / 4} tiles and figures", game, "these in the library's own batch", batch, "ms", game <= batch);
    }

    /// <summary>What all threads of the program work for a frame of the title, which lies still, against the town. They take turns, so that both meet the same disturbances.</summary>
    public static IEnumerable<Figure> Processor()
    {
        const int Rounds = 5, Frames = 300;
        var title = new double[Rounds];
        var town = new double[Rounds];
        using var process = Process.GetCurrentProcess();
        for (int i = 0; i < Rounds; i++)
        {
            using var play = new Play(window: true);
            title[i] = Work(play.ToTitle().Frames(Frames));
            town[i] = Work(play.ToMap(Fullest, Market, Moment).Frames(Frames));
        }
        double one = title.Order().ElementAt(Rounds / 2), two = town.Order().ElementAt(Rounds / 2);
        yield return new("the processor's work for a frame of the title", one, "in the fullest town", two, "ms", one <= two);

        double Work(Play play)
        {
            process.Refresh();
            double before = process.TotalProcessorTime.TotalMilliseconds;
            play.Frames(Frames);
            process.Refresh();
            return (process.TotalProcessorTime.TotalMilliseconds - before) / Frames;
        }
    }

    static Texture2D Load(IAssets assets, ITexture? texture)
    {
        if (texture == null || assets.Read(texture.Name + ".png") is not { } png) return new() { Id = Rlgl.GetTextureIdDefault(), Width = 1, Height = 1 };
        Image image = Raylib.LoadImageFromMemory(".png", png);
        Texture2D loaded = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        return loaded;
    }

    static void Quad(ReadOnlySpan<Vertex> corners, in View view, Texture2D texture)
    {
        Rlgl.Begin(DrawMode.Quads);
        // The other way round the library takes it for the back of something.
        for (int i = 3; i >= 0; i--)
        {
            ref readonly Vertex corner = ref corners[i];
            uint colour = corner.Colour;
            Rlgl.Color4ub((byte)colour, (byte)(colour >> 8), (byte)(colour >> 16), (byte)(colour >> 24));
            Rlgl.TexCoord2f(corner.U / texture.Width, corner.V / texture.Height);
            Rlgl.Vertex2f((corner.X - view.Left) * view.Scale + view.X, (corner.Y - view.Top) * view.Scale + view.Y);
        }
        Rlgl.End();
    }
}
