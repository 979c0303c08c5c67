namespace Tollmire.Host.Desktop;

public sealed class DesktopStage : IStage
{
}
