/*
 * Finds the root of the source tree once, by climbing from the folder of the running tests to the
 * first that holds Tollmire.slnx, and names the content folders below it.
 */
namespace Tollmire.Tests;

/// <summary>The files from which the game is made.</summary>
public static class SourceTree
{
    public static string Root { get; } = Find();
    public static string Scripts => Root + "/content/scripts";
    public static string Maps => Root + "/content/maps";
    public static string Pictures => Root + "/content/pictures";
    public static string Sounds => Root + "/content/sounds";

    /// <summary>The numbers of all maps, in their order.</summary>
    public static IEnumerable<int> MapNumbers => Directory.GetDirectories(Maps).Select(folder => int.Parse(Path.GetFileName(folder)[..2])).Order();

    static string Find()
    {
        string at = AppContext.BaseDirectory;
        while (!File.Exists(at + "/Tollmire.slnx"))
            at = Path.GetDirectoryName(at) ?? throw new DirectoryNotFoundException("The tests run outside of the source tree.");
        // At the top of the drive GetDirectoryName gives null, which ends the climb with the
        // exception.
        return at;
    }
}
