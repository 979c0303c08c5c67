using Tollmire.Host;
using Tollmire.Host.Headless;

namespace Tollmire.Tests;

/// <summary>The whole game, driven as a player drives it, as fast as the machine goes.</summary>
public sealed class Play : IDisposable
{
    readonly IHost host;

    public gameSystem game { get; }
    public GameLib app => game.app;

    public Play(string language = "en", string? saves = null)
    {
        host = new HeadlessHost(AssetFolder.Find(), saves, language);
        game = new gameSystem(host);
    }

    public void Dispose() => host.Dispose();
}
