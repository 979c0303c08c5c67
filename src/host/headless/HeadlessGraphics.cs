using System.Buffers.Binary;
using System.Text;

namespace Tollmire.Host.Headless;

/// <summary>Draws nothing and keeps what would have been drawn, so that a test can look at it and read its texts.</summary>
public sealed class HeadlessGraphics(IAssets assets) : IGraphics
{
    readonly List<HeadlessLayer<Vertex>> layers = [];
    readonly HeadlessFont font = new();
    readonly List<HeadlessTexture> held = [];

    /// <summary>The layers of the picture so far, from the first to the last.</summary>
    public IReadOnlyList<HeadlessLayer<Vertex>> Layers => layers;

    /// <summary>Everything that is shown, from the back to the front: the name of its picture, and its four corners.</summary>
    public IEnumerable<(string? Picture, Vertex[] Corners)> Quads
    {
        get
        {
            foreach (HeadlessLayer<Vertex> layer in layers)
            {
                int at = 0;
                foreach (Run run in layer.Runs)
                    for (int quad = 0; quad < run.Quads; quad++, at += 4) yield return (run.Texture?.Name, layer.Corners.Slice(at, 4).ToArray());
            }
        }
    }

    /// <summary>The textures that have been loaded and not been let go since.</summary>
    public IEnumerable<HeadlessTexture> Held => held.Where(texture => !texture.Disposed);

    public bool Visible { get; set; } = true;

    public ITexture? LoadTexture(string name)
    {
        if (assets.Read(name + ".png") is not { } png || HeadlessTexture.SizeOf(png) is not var (width, height)) return null;
        var texture = new HeadlessTexture(name, width, height);
        held.RemoveAll(old => old.Disposed);
        held.Add(texture);
        return texture;
    }

    public IFont LoadFont() => font;

    public void Clear()
    {
        foreach (var layer in layers) layer.Set(default, default);
    }

    public void Show(int layer, in View view, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Run> runs)
    {
        while (layers.Count < layer) layers.Add(new());
        layers[layer - 1].Set(vertices, runs);
    }

    public void Draw(bool halfWay) { }

    /// <summary>Every text of the picture, a line of it a line here, from the top down in each layer.</summary>
    public string Texts => string.Join('\n', layers.SelectMany(TextsOf));

    static IEnumerable<string> TextsOf(HeadlessLayer<Vertex> layer)
    {
        var letters = new List<(float X, float Y, float Width, float Size, char Letter)>();
        int at = 0;
        foreach (Run run in layer.Runs)
            for (int i = 0; i < run.Quads; i++, at += 4)
            {
                Vertex start = layer.Corners[at], end = layer.Corners[at + 2];
                if (run.Texture is HeadlessFont && end.X > start.X)
                    letters.Add((start.X, start.Y, end.X - start.X, end.Y - start.Y, HeadlessFont.LetterAt(start)));
            }

        var line = new StringBuilder();
        (float X, float Y, float Width, float Size, char Letter) before = default;
        foreach (var letter in letters)
        {
            if (letter.Y != before.Y || letter.X < before.X + before.Width / 2)
            {
                if (line.Length > 0) yield return line.ToString();
                line.Clear();
            }
            else if (letter.X > before.X + before.Width + before.Size * (Typeface.IsWide(before.Letter) ? 0.26f : 0.2f)) line.Append(' ');
            line.Append(letter.Letter);
            before = letter;
        }
        if (line.Length > 0) yield return line.ToString();
    }
}

/// <summary>Knows the size of a picture, not its pixels.</summary>
public sealed record HeadlessTexture(string Name, int Width, int Height) : ITexture
{
    public bool Disposed { get; private set; }
    public void Dispose() => Disposed = true;

    public static (int, int)? SizeOf(byte[] png) =>
        png.Length > 24 && png.AsSpan(1).StartsWith("PNG"u8)
            ? (BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(16)), BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(20))) : null;
}

/// <summary>Every letter is a box as wide as the letter. Where it lies in the texture tells which one it is.</summary>
public sealed class HeadlessFont : IFont, ITexture
{
    const int Cell = 256;

    public ITexture Texture => this;
    public string Name => "font";
    public int Width => 256 * Cell;
    public int Height => 256 * Cell;

    public bool Glyph(char letter, int pixels, out Glyph glyph)
    {
        glyph = new((letter & 0xFF) * Cell, (letter >> 8) * Cell, (int)(Typeface.WidthOf(letter) * pixels), pixels, 0, -pixels * 7 / 8);
        return true;
    }

    public static char LetterAt(in Vertex corner) => (char)((int)corner.V / Cell << 8 | (int)corner.U / Cell);

    public void Dispose() { }
}
