namespace Tollmire.Host.Headless;

public sealed class HeadlessGraphics : IGraphics
{
    public ITexture? LoadTexture(string name) => null;
    public IFont LoadFont(string family) => throw new NotImplementedException();
    public void Clear() { }
    public void Show(int layer, in View view, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Run> runs) { }
    public void Draw() { }
}
