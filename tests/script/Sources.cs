/*
 * Finds the content folder by climbing from the directory of the running tests until a parent
 * holds content/scripts, and builds the other paths on it.
 */
namespace Tollmire.Tests.Script;

/// <summary>Where the content lies in the source tree.</summary>
static class Sources
{
    static readonly string content = Find();

    public static string Scripts => content + "/scripts";
    public static string Maps => content + "/maps";
    public static string Effects => content + "/pictures/battle/effects/effects.txt";

    static string Find()
    {
        // At the root GetDirectoryName gives null, which ends the climb with an exception.
        string at = AppContext.BaseDirectory;
        while (!Directory.Exists(at + "/content/scripts")) at = Path.GetDirectoryName(at) ?? throw new DirectoryNotFoundException("content/scripts");
        return at + "/content";
    }
}
