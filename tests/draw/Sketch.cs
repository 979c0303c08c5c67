using Tollmire.Draw;
using Tollmire.Host;
using Tollmire.Host.Headless;

namespace Tollmire.Tests.Drawing;

/// <summary>A game without a screen, in a window of its own size unless told otherwise, whose drawings come back as quads.</summary>
public sealed class Sketch : IDisposable
{
    readonly Play play;

    public gameSystem game => play.game;
    public GameLib app => play.app;
    public DrawLayer draw => game.draw;

    public Sketch(string language = "en", int width = 720, int height = 480)
    {
        play = new Play(language, width: width, height: height);
        game.sys.char_font_set(1);
    }

    /// <summary>What a picture consists of when only this is drawn, in the order of drawing.</summary>
    public List<Quad> Of(Action draws)
    {
        draw.req_init();
        draw.g2d_req_init(1);
        draws();
        draw.req_flush();
        draw.req_end();
        return Layer(1);
    }

    public List<Quad> Layer(int number)
    {
        HeadlessLayer<Vertex> layer = play.host.Graphics.Layers[number - 1];
        var quads = new List<Quad>();
        foreach (Run run in layer.Runs)
            for (int i = 0; i < run.Quads; i++)
                quads.Add(new Quad(layer.Corners.Slice(quads.Count * 4, 4).ToArray(), run, game.sys.screen_ofx, game.sys.screen_ofy));
        return quads;
    }

    public IReadOnlyList<Run> Runs => play.host.Graphics.Layers[0].Runs;
    public string Texts => play.host.Graphics.Texts;

    public void Dispose() => play.Dispose();
}

/// <summary>A quad in the places that screens use: (0, 0) is the upper left corner of the 720 x 480.</summary>
public sealed class Quad(Vertex[] corners, Run run, int marginX, int marginY)
{
    public Vertex[] Corners => corners;
    public string? Texture => run.Texture?.Name;
    public bool Additive => run.Additive;

    /// <summary>Left, top, width, height; those of a turned quad enclose it.</summary>
    public (float, float, float, float) Place =>
        (corners.Min(c => c.X) - marginX, corners.Min(c => c.Y) - marginY,
            corners.Max(c => c.X) - corners.Min(c => c.X), corners.Max(c => c.Y) - corners.Min(c => c.Y));

    /// <summary>Of the texture: from the left edge to the right one, from the upper to the lower.</summary>
    public (float, float, float, float) Cut => (corners[0].U, corners[1].U, corners[0].V, corners[2].V);

    /// <summary>0xAARRGGBB of a corner.</summary>
    public uint Colour(int corner = 0)
    {
        uint c = corners[corner].Colour;
        return c & 0xFF00FF00 | c >> 16 & 0xFF | (c & 0xFF) << 16;
    }
}
