using Tollmire.Host.Desktop;

namespace Tollmire.Tests.Platform;

public class AddressTests
{
    /// <summary>Anything but web pages and letters could start a program of the player's computer.</summary>
    [Theory]
    [InlineData("file:///etc/passwd")]
    [InlineData("javascript:x=1")]
    [InlineData("ftp://example.org/")]
    [InlineData("no address")]
    public void Other_addresses_are_never_opened(string address) =>
        Assert.False(new DesktopMachine().Open(new Uri(address, UriKind.RelativeOrAbsolute)));
}
