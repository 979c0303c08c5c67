namespace Tollmire.Host.Desktop;

public sealed class DesktopGraphics : IGraphics
{
}
