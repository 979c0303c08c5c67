using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>
/// The one shader of the 2D layers. Corners that ask for it land on pixel edges of the screen. Within a picture every
/// pixel keeps its flat colour, and only the screen pixels that lie on a border between two of them show a mixture:
/// so pixel art is even at scales such as 1.5, and exact at whole ones.
/// </summary>
sealed unsafe class DesktopShader
{
    const string VertexCode = """
        #version 330
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec2 texel;
        layout(location = 2) in vec4 colour;
        uniform vec4 view;      // point of the layer in the upper left corner, pixels for each unit
        uniform vec4 window;    // corner of the layer in the window, size of the window
        out vec2 at;
        out vec4 tint;

        void main()
        {
            vec2 pixel = (place.xy - view.xy) * view.z + window.xy;
            // A little above the half, so that two corners a whole number of pixels apart never part ways.
            pixel = mix(pixel, floor(pixel + 0.515625), place.z);
            gl_Position = vec4(pixel.x * 2.0 / window.z - 1.0, 1.0 - pixel.y * 2.0 / window.w, 0.0, 1.0);
            at = texel;
            tint = vec4(colour.rgb * colour.a, colour.a);
        }
        """;

    const string FragmentCode = """
        #version 330
        in vec2 at;
        in vec4 tint;
        uniform sampler2D picture;
        uniform float cover;    // 0: added to what lies below, which loses nothing
        out vec4 result;

        void main()
        {
            vec2 border = floor(at + 0.5);
            vec2 away = (at - border) / max(fwidth(at), vec2(0.0001));
            result = texture(picture, (border + clamp(away, -0.5, 0.5)) / vec2(textureSize(picture, 0))) * tint;
            result.a *= cover;
        }
        """;

    readonly uint program;
    readonly int view, window, cover;
    bool? adding;

    public DesktopShader()
    {
        fixed (byte* vertex = Text(VertexCode), fragment = Text(FragmentCode), viewName = Text("view"), windowName = Text("window"), coverName = Text("cover"))
        {
            program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
            view = Rlgl.GetLocationUniform(program, (sbyte*)viewName);
            window = Rlgl.GetLocationUniform(program, (sbyte*)windowName);
            cover = Rlgl.GetLocationUniform(program, (sbyte*)coverName);
        }
    }

    static byte[] Text(string text) => Encoding.ASCII.GetBytes(text + '\0');

    /// <summary>Tells the vertex buffer in use where each <see cref="Vertex"/> has what the shader takes in.</summary>
    public static void DescribeVertices()
    {
        const int floats = 0x1406, bytes = 0x1401;
        Rlgl.SetVertexAttribute(0, 3, floats, false, sizeof(Vertex), 0);
        Rlgl.SetVertexAttribute(1, 2, floats, false, sizeof(Vertex), 3 * sizeof(float));
        Rlgl.SetVertexAttribute(2, 4, bytes, true, sizeof(Vertex), 5 * sizeof(float));
        for (uint i = 0; i < 3; i++) Rlgl.EnableVertexAttribute(i);
    }

    public void Use(in View shown, int width, int height)
    {
        var layer = new Vector4(shown.Left, shown.Top, shown.Scale, 0);
        var place = new Vector4(shown.X, shown.Y, width, height);
        Rlgl.EnableShader(program);
        Rlgl.SetUniform(view, &layer, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(window, &place, (int)ShaderUniformDataType.Vec4, 1);
    }

    public void Add(bool additive)
    {
        if (adding == additive) return;
        adding = additive;
        float covered = additive ? 0 : 1;
        Rlgl.SetUniform(cover, &covered, (int)ShaderUniformDataType.Float, 1);
    }
}
