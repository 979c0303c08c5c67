using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>Draws the layers: one vertex buffer for each, one draw call for each run.</summary>
public sealed class DesktopGraphics(IAssets assets, IMachine machine, DesktopStage stage) : IGraphics
{
    readonly List<(DesktopQuads Quads, View View)> layers = [];
    readonly List<DesktopTexture> disposed = [];
    readonly Dictionary<string, DesktopFont> fonts = [];
    readonly DesktopStill still = new();
    DesktopLayerShader? mixing, even;

    /// <summary>Size of the window for which the picture was made.</summary>
    int madeWidth = 1, madeHeight = 1;

    public bool Visible { get; set; } = true;

    public ITexture? LoadTexture(string name) =>
        assets.Read(name + ".png") is { } png ? DesktopTexture.Read(name, png, disposed) : null;

    public IFont LoadFont(string family, int dots)
    {
        if (!fonts.TryGetValue(family, out DesktopFont? font))
            fonts[family] = font = new DesktopFont(FontFile.Find(family, dots, assets, machine), disposed);
        return font;
    }

    public void Clear()
    {
        (madeWidth, madeHeight) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        foreach (var (quads, _) in layers) quads.Clear();
        foreach (DesktopTexture texture in disposed) texture.Unload();
        disposed.Clear();
        foreach (DesktopFont font in fonts.Values) font.MakeRoom();
    }

    public void Show(int layer, in View view, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Run> runs)
    {
        while (layers.Count < layer) layers.Add((new DesktopQuads(), default));
        DesktopQuads quads = layers[layer - 1].Quads;
        quads.Set(MemoryMarshal.AsBytes(vertices), runs);
        layers[layer - 1] = (quads, view);
        if (layer == 1) still.Look(view, vertices, runs);
    }

    public void Draw()
    {
        if (!Visible) return;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        // The pictures hold their colours times their alpha, and so does what the shader gives.
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        mixing ??= new DesktopLayerShader(even: false);
        even ??= new DesktopLayerShader(even: true);
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        var fit = new Fit(madeWidth, madeHeight, width, height);
        int copied = ShowStill(fit, width, height);
        for (int i = 0; i < Math.Max(layers.Count, stage.Layers); i++)
        {
            if (i < layers.Count) DrawLayer(layers[i].Quads, fit.Of(layers[i].View), width, height, first: i == 0 ? copied : 0);
            stage.Draw(i + 1, fit, width, height);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
        foreach (var (family, font) in fonts)
            if (font.LeavesGaps) TellOfFont(family, width, height);
    }

    /// <summary>In the few letters that the graphics library has of its own.</summary>
    static void TellOfFont(string family, int width, int height)
    {
        const int LetterHeight = 20, Margin = 10;
        string text = $"Texts are missing: please install the font {family}.";
        int size = LetterHeight * Math.Max(1, Math.Min(width / 720, height / 480)), length = Raylib.MeasureText(text, size);
        Raylib.DrawRectangle(0, height - size - 2 * Margin, width, size + 2 * Margin, Color.Black);
        Raylib.DrawText(text, (width - length) / 2, height - size - Margin, size, Color.White);
    }

    /// <summary>The number of runs that need not be drawn any more.</summary>
    int ShowStill(in Fit fit, int width, int height)
    {
        if (layers.Count == 0 || layers[0].Quads.Empty) return 0;
        if (still.Make(width, height))
        {
            DrawLayer(layers[0].Quads, fit.Of(layers[0].View), width, height, count: still.Runs);
            still.Made();
        }
        still.Show();
        return still.Runs;
    }

    void DrawLayer(DesktopQuads quads, in View view, int width, int height, int first = 0, int count = int.MaxValue)
    {
        if (quads.Empty) return;
        int left = Edge(view.X), right = Edge(view.X + view.Width), top = Edge(view.Y), bottom = Edge(view.Y + view.Height);
        var free = new Vector4(Thin(left, view), Thin(top, view), Thin(width - right, view), Thin(height - bottom, view));
        left -= (int)free.X;
        top -= (int)free.Y;
        right += (int)free.Z;
        bottom += (int)free.W;
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(left, height - bottom, Math.Max(0, right - left), Math.Max(0, bottom - top));
        mixing!.Use(view, width, height, free);
        even!.Use(view, width, height, free);
        quads.Draw(mixing, even, first, count);
        Rlgl.DisableScissorTest();
    }

    /// <summary>The same rounding as that of the corners.</summary>
    static int Edge(float pixel) => (int)MathF.Floor(pixel + 0.515625f);

    /// <summary>A bar thinner than a pixel of the game looks like a fault: the layer fills it.</summary>
    static int Thin(int bar, in View view) => bar > 0 && bar <= view.Scale ? bar : 0;
}
