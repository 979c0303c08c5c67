/*
 * Keeps the quads and the eye of each layer in space between frames: Show stores them, Draw fits
 * the eye to the window and draws them through DesktopSpaceShader. Layers are numbered from 1, so
 * layer n lies at index n - 1. Clear empties the quads but keeps the entries, so Layers doesn't
 * shrink and the DesktopQuads are used again.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>Draws what stands in space, a layer at a time, when <see cref="DesktopGraphics"/> has drawn the layer's own pictures.</summary>
public sealed class DesktopStage : IStage
{
    readonly List<(DesktopQuads Quads, Eye Eye)> layers = [];
    DesktopSpaceShader? shader;

    public int Layers => layers.Count;

    public void Clear()
    {
        foreach (var (quads, _) in layers) quads.Clear();
    }

    public void Show(int layer, in Eye eye, ReadOnlySpan<Corner> corners, ReadOnlySpan<Run> runs)
    {
        while (layers.Count < layer) layers.Add((new DesktopQuads(), default));
        DesktopQuads quads = layers[layer - 1].Quads;
        quads.Set(MemoryMarshal.AsBytes(corners), runs);
        // The entry is a tuple, a value, so it is put back whole to take the new eye.
        layers[layer - 1] = (quads, eye);
    }

    /// <summary>Within a window of this size in pixels.</summary>
    internal void Draw(int layer, in Fit fit, int width, int height)
    {
        if (layer > layers.Count || layers[layer - 1].Quads.Empty) return;
        DesktopQuads quads = layers[layer - 1].Quads;
        Eye eye = fit.Of(layers[layer - 1].Eye);
        // Made at the first layer that has something to draw, since compiling needs a graphics
        // context.
        shader ??= new DesktopSpaceShader();
        int across = (int)MathF.Round(eye.Width), up = (int)MathF.Round(eye.Height);
        // The viewport is measured from the bottom of the window, eye.Y from the top: with height
        // 720, Y 100 and Height 500 it begins at 120.
        Rlgl.Viewport((int)MathF.Round(eye.X), (int)MathF.Round(height - eye.Y - eye.Height), across, up);
        // The shader gets the same rounded size as the viewport; otherwise its snapped corners
        // would miss the pixels.
        shader.Use(eye.Sight, new(across, up));
        quads.Draw(shader, shader);
        // Gives the whole window back to whatever is drawn next.
        Rlgl.Viewport(0, 0, width, height);
    }
}

/// <summary>For quads in space.</summary>
sealed unsafe class DesktopSpaceShader : DesktopShader
{
    /// <summary>
    /// With a width of 800, x 0.251 lies at pixel 500.4, is floored to 500 and goes back as 0.25.
    /// This reckons before the division by w, so it holds where sight leaves w at 1.
    /// </summary>
    const string VertexCode = """
        #version 330
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec2 texel;
        layout(location = 2) in vec4 colour;
        uniform mat4 sight;
        uniform vec2 size;      // of the rectangle in the window, in pixels
        out vec2 at;
        flat out vec2 edge;
        out vec4 tint;

        void main()
        {
            gl_Position = sight * vec4(place, 1.0);
            // Corners land on whole pixels, so that upright pictures are as sharp as those of the 2D layers.
            gl_Position.xy = floor((gl_Position.xy + 1.0) * 0.5 * size + 0.515625) / size * 2.0 - 1.0;
            at = edge = texel;
            tint = vec4(colour.rgb * colour.a, colour.a);
        }
        """;

    readonly int sight, size;

    public DesktopSpaceShader() : base(VertexCode)
    {
        sight = Find("sight");
        size = Find("size");
    }

    public void Use(in Matrix4x4 from, Vector2 pixels)
    {
        Rlgl.EnableShader(Program);
        // The bindings hand a matrix over by rows, as it lies in memory of .NET's own when it is turned.
        Rlgl.SetUniformMatrix(sight, Matrix4x4.Transpose(from));
        Rlgl.SetUniform(size, &pixels, (int)ShaderUniformDataType.Vec2, 1);
    }
}
