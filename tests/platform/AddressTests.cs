using Tollmire.Host.Desktop;
using Tollmire.Host.Headless;
using Tollmire.Platform;

namespace Tollmire.Tests.Platform;

public class AddressTests
{
    /// <summary>Anything but web pages and letters could start a program of the player's computer.</summary>
    [Theory]
    [InlineData("file:///etc/passwd")]
    [InlineData("javascript:x=1")]
    [InlineData("ftp://example.org/")]
    [InlineData("no address")]
    public void Other_addresses_are_never_opened(string address)
    {
        var machine = new HeadlessMachine("en");
        using var page = new WebViewObject(() => new BrowserView(machine));
        page.LoadURL("https://example.org/"); // not before it is there
        page.Init(null);
        page.LoadURL(address);
        Assert.Empty(machine.Opened);
        page.LoadURL("https://example.org/");
        Assert.Single(machine.Opened);
        if (Uri.TryCreate(address, UriKind.Absolute, out Uri? uri)) Assert.False(new DesktopMachine().Open(uri));
    }
}
