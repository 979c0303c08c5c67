namespace Tollmire.Host.Headless;

public sealed class HeadlessGraphics : IGraphics
{
}
