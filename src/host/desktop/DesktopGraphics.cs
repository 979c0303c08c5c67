using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>Draws the layers: one vertex buffer for each, one draw call for each run.</summary>
public sealed unsafe class DesktopGraphics(IAssets assets, IMachine machine) : IGraphics
{
    readonly List<Layer> layers = [];
    readonly List<DesktopTexture> disposed = [];
    readonly Dictionary<string, DesktopFont> fonts = [];
    DesktopShader? shader;
    uint corners;

    public bool Visible { get; set; } = true;

    public ITexture? LoadTexture(string name) =>
        assets.Read(name + ".png") is { } png ? DesktopTexture.Read(name, png, disposed) : null;

    public IFont LoadFont(string family)
    {
        if (!fonts.TryGetValue(family, out DesktopFont? font))
            fonts[family] = font = new DesktopFont(FontFile.Find(family, machine), disposed);
        return font;
    }

    public void Clear()
    {
        foreach (Layer layer in layers) layer.Runs.Clear();
        foreach (DesktopTexture texture in disposed) texture.Unload();
        disposed.Clear();
        foreach (DesktopFont font in fonts.Values) font.MakeRoom();
    }

    public void Show(int layer, in View view, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Run> runs)
    {
        if (corners == 0) corners = QuadCorners();
        while (layers.Count < layer) layers.Add(new Layer(corners));
        layers[layer - 1].Set(view, vertices, runs);
    }

    /// <summary>Two triangles for each quad. Every layer draws with the same list.</summary>
    static uint QuadCorners()
    {
        var list = new ushort[IGraphics.LayerQuads * 6];
        for (int i = 0, v = 0; i < list.Length; v += 4)
            foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 2, 3, 0]) list[i++] = (ushort)(v + corner);
        fixed (ushort* data = list) return Rlgl.LoadVertexBufferElement(data, list.Length * sizeof(ushort), false);
    }

    public void Draw()
    {
        if (!Visible) return;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableScissorTest();
        // The pictures hold their colours times their alpha, and so does what the shader gives.
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        shader ??= new DesktopShader();
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        foreach (Layer layer in layers)
            if (layer.Runs.Count > 0) layer.Draw(shader, width, height);
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.DisableScissorTest();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    sealed class Layer(uint corners)
    {
        public readonly List<Run> Runs = [];
        View view;
        uint array, buffer;
        int room;

        public void Set(in View shown, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Run> runs)
        {
            view = shown;
            Runs.Clear();
            int quads = 0;
            foreach (Run run in runs)
            {
                int fit = Math.Min(run.Quads, IGraphics.LayerQuads - quads);
                if (fit > 0) Runs.Add(run with { Quads = fit });
                quads += fit;
            }
            if (quads == 0) return;
            if (room < quads) Enlarge(quads);
            fixed (Vertex* data = vertices) Rlgl.UpdateVertexBuffer(buffer, data, quads * 4 * sizeof(Vertex), 0);
        }

        void Enlarge(int quads)
        {
            if (array != 0) Rlgl.UnloadVertexArray(array);
            if (buffer != 0) Rlgl.UnloadVertexBuffer(buffer);
            room = Math.Min(IGraphics.LayerQuads, Math.Max(1024, quads * 2));
            array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(array);
            buffer = Rlgl.LoadVertexBuffer(null, room * 4 * sizeof(Vertex), true);
            DesktopShader.DescribeVertices();
            Rlgl.EnableVertexBufferElement(corners);
            Rlgl.DisableVertexArray();
        }

        public void Draw(DesktopShader shader, int width, int height)
        {
            int left = (int)MathF.Round(view.X), right = (int)MathF.Round(view.X + view.Width);
            int top = (int)MathF.Round(view.Y), bottom = (int)MathF.Round(view.Y + view.Height);
            Rlgl.Scissor(left, height - bottom, Math.Max(0, right - left), Math.Max(0, bottom - top));
            shader.Use(view, width, height);
            Rlgl.EnableVertexArray(array);
            int first = 0;
            foreach (Run run in Runs)
            {
                shader.Add(run.Additive);
                Rlgl.EnableTexture(run.Texture is DesktopTexture texture ? texture.Id : Rlgl.GetTextureIdDefault());
                Rlgl.DrawVertexArrayElements(first * 6, run.Quads * 6, null);
                first += run.Quads;
            }
        }
    }
}
