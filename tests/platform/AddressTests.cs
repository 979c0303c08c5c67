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

    /// <summary>One that lies where the game was called is none.</summary>
    [Fact]
    public void Programs_are_found_in_the_folders_of_the_system_only()
    {
        if (OperatingSystem.IsWindows()) return; // which opens addresses itself
        using var folder = new TemporaryFolder();
        File.WriteAllText(folder["opener"], "");
        Assert.Equal(folder["opener"], DesktopMachine.Find("opener", string.Join(Path.PathSeparator, "", ".", "/nowhere", folder.Path)));
        Assert.Null(DesktopMachine.Find("opener",
            string.Join(Path.PathSeparator, "", ".", Path.GetRelativePath(Directory.GetCurrentDirectory(), folder.Path))));
    }

    [Fact]
    public void No_address_means_anything_to_a_shell() =>
        Assert.Equal("https://example.org/a%20b%24%28reboot%29%3B%60x%60?c=1&d=%27#e",
            DesktopMachine.Plain(new("https://example.org/a b$(reboot);`x`?c=1&d='#e")));
}
