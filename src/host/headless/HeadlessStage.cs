namespace Tollmire.Host.Headless;

public sealed class HeadlessStage : IStage
{
}
