/*
 * Places the corners of a flat layer in the window on the graphics card, and leaves colouring to
 * the fragment code that DesktopShader picks by even. The constructor looks up the uniform
 * locations once. Use must run before the quads are drawn, as it makes the program current and
 * fills those uniforms.
 */
using System.Numerics;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>
/// For the 2D layers: corners that ask for it land on pixel edges of the screen, and those on the edge of a layer that
/// nearly fills the window land on the edge of the window.
/// </summary>
sealed unsafe class DesktopLayerShader : DesktopShader
{
    /// <summary>
    /// A corner with z 1 is snapped, one with z 0 keeps its fraction: 10.5 becomes 11, 10.48
    /// becomes 10. Snapping comes first because the comparison with bars is exact: with 3 pixels
    /// free on the left, a corner at 3 goes to 0. Where bars holds 0, nothing moves.
    /// </summary>
    const string VertexCode = """
        #version 330
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec2 texel;
        layout(location = 2) in vec4 colour;
        uniform vec4 view;      // point of the layer in the upper left corner, pixels for each unit
        uniform vec4 window;    // corner of the layer in the window, size of the window
        uniform vec4 bars;      // pixels left free beside it, when they are too few to be seen as a bar: left, top, right, bottom
        out vec2 at;
        flat out vec2 edge;
        out vec4 tint;

        void main()
        {
            vec2 pixel = (place.xy - view.xy) * view.z + window.xy;
            // A little above the half, so that two corners a whole number of pixels apart never part ways.
            pixel = mix(pixel, floor(pixel + 0.515625), place.z);
            pixel = mix(pixel, vec2(0.0), equal(pixel, bars.xy));
            pixel = mix(pixel, window.zw, equal(pixel, window.zw - bars.zw));
            gl_Position = vec4(pixel.x * 2.0 / window.z - 1.0, 1.0 - pixel.y * 2.0 / window.w, 0.0, 1.0);
            at = edge = texel;
            tint = vec4(colour.rgb * colour.a, colour.a);
        }
        """;

    readonly int view, window, bars;

    public DesktopLayerShader(bool even) : base(VertexCode, even)
    {
        view = Find("view");
        window = Find("window");
        bars = Find("bars");
    }

    public void Use(in View shown, int width, int height, Vector4 free)
    {
        var layer = new Vector4(shown.Left, shown.Top, shown.Scale, 0);
        var place = new Vector4(shown.X, shown.Y, width, height);
        // Uniforms go to the program in use, so this comes first.
        Rlgl.EnableShader(Program);
        Rlgl.SetUniform(view, &layer, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(window, &place, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(bars, &free, (int)ShaderUniformDataType.Vec4, 1);
    }
}
