using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>Quads on the graphics card: one vertex buffer, one draw call for each run.</summary>
sealed unsafe class DesktopQuads
{
    /// <summary>A <see cref="Vertex"/> and a <see cref="Corner"/> are equally laid out.</summary>
    const int CornerSize = 24, QuadSize = 4 * CornerSize;

    readonly List<Run> runs = [];
    uint array, buffer, triangles;
    int room;

    public bool Empty => runs.Count == 0;

    public void Clear() => runs.Clear();

    public void Set(ReadOnlySpan<byte> corners, ReadOnlySpan<Run> order)
    {
        runs.Clear();
        int quads = 0;
        foreach (Run run in order)
        {
            int fit = Math.Min(run.Quads, IGraphics.LayerQuads - quads);
            if (fit > 0) runs.Add(run with { Quads = fit });
            quads += fit;
        }
        if (quads == 0) return;
        if (room < quads) Enlarge(quads);
        fixed (byte* data = corners) Rlgl.UpdateVertexBuffer(buffer, data, quads * QuadSize, 0);
    }

    void Enlarge(int quads)
    {
        if (array != 0)
        {
            Rlgl.UnloadVertexArray(array);
            Rlgl.UnloadVertexBuffer(buffer);
            Rlgl.UnloadVertexBuffer(triangles);
        }
        room = Math.Min(IGraphics.LayerQuads, Math.Max(1024, quads * 2));
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, room * QuadSize, true);
        DescribeCorners();
        triangles = TwoForEachQuad();
        Rlgl.DisableVertexArray();
    }

    static void DescribeCorners()
    {
        const int floats = 0x1406, bytes = 0x1401;
        Rlgl.SetVertexAttribute(0, 3, floats, false, CornerSize, 0);
        Rlgl.SetVertexAttribute(1, 2, floats, false, CornerSize, 3 * sizeof(float));
        Rlgl.SetVertexAttribute(2, 4, bytes, true, CornerSize, 5 * sizeof(float));
        for (uint i = 0; i < 3; i++) Rlgl.EnableVertexAttribute(i);
    }

    /// <summary>Each ends with the corner that lies on two sides of the quad: the shader asks for it.</summary>
    uint TwoForEachQuad()
    {
        var list = new ushort[room * 6];
        for (int i = 0, v = 0; i < list.Length; v += 4)
            foreach (int corner in (ReadOnlySpan<int>)[2, 0, 1, 0, 2, 3]) list[i++] = (ushort)(v + corner);
        fixed (ushort* data = list) return Rlgl.LoadVertexBufferElement(data, list.Length * sizeof(ushort), false);
    }

    /// <summary>Some of the runs, or all.</summary>
    public void Draw(DesktopShader mixing, DesktopShader even, int start = 0, int count = int.MaxValue)
    {
        Rlgl.EnableVertexArray(array);
        DesktopShader? used = null;
        int first = 0;
        for (int i = 0; i < runs.Count && i < (long)start + count; i++)
        {
            Run run = runs[i];
            if (i < start)
            {
                first += run.Quads;
                continue;
            }
            DesktopShader shader = run.Even ? even : mixing;
            if (shader != used) Rlgl.EnableShader(shader.Program);
            used = shader;
            shader.Add(run.Additive);
            Rlgl.EnableTexture(run.Texture is DesktopTexture texture ? texture.Id : Rlgl.GetTextureIdDefault());
            Rlgl.DrawVertexArrayElements(first * 6, run.Quads * 6, null);
            first += run.Quads;
        }
    }
}
