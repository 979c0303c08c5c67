using System.Text;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>
/// Draws pictures. Every pixel of one keeps its flat colour, and only the screen pixels that lie on a border between two
/// of them show a mixture: so pixel art is even at scales such as 1.5, and exact at whole ones.
/// </summary>
abstract unsafe class DesktopShader
{
    const string MixingCode = """
        #version 330
        in vec2 at;
        in vec4 tint;
        flat in vec2 edge;      // the corner where the two outer sides of this half of the quad meet
        uniform sampler2D picture;
        uniform float cover;    // 0: added to what lies below, which loses nothing
        out vec4 result;

        void main()
        {
            vec2 border = floor(at + 0.5);
            vec2 away = (at - border) / max(fwidth(at), vec2(0.0001));
            vec2 point = border + clamp(away, -0.5, 0.5);
            // What lies beside the picture in its sheet never shows.
            point = edge + sign(at - edge) * max(abs(point - edge), 0.5);
            result = texture(picture, point / vec2(textureSize(picture, 0))) * tint;
            result.a *= cover;
        }
        """;

    const string EvenCode = """
        #version 330
        in vec2 at;
        in vec4 tint;
        uniform sampler2D picture;
        uniform float cover;
        out vec4 result;

        void main()
        {
            result = texelFetch(picture, ivec2(at), 0) * tint;
            result.a *= cover;
        }
        """;

    readonly int cover;
    bool? adding;

    public uint Program { get; }

    /// <summary>The vertex shader gives "at" and "edge" in pixels of the picture, and "tint" times its alpha. An even one is for runs that are.</summary>
    protected DesktopShader(string vertexCode, bool even = false)
    {
        fixed (byte* vertex = Text(vertexCode), fragment = Text(even ? EvenCode : MixingCode))
            Program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        cover = Find("cover");
    }

    static byte[] Text(string text) => Encoding.ASCII.GetBytes(text + '\0');

    protected int Find(string uniform)
    {
        fixed (byte* name = Text(uniform)) return Rlgl.GetLocationUniform(Program, (sbyte*)name);
    }

    public void Add(bool additive)
    {
        if (adding == additive) return;
        adding = additive;
        float covered = additive ? 0 : 1;
        Rlgl.SetUniform(cover, &covered, (int)ShaderUniformDataType.Float, 1);
    }
}
