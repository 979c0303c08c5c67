namespace Tollmire.Tests;

/// <summary>Makes pictures to be looked at: TEST_CARD=folder dotnet test --filter Pictures puts them there.</summary>
public sealed class WhenAskedForAttribute : FactAttribute
{
    /// <summary>As seen from the top of the source tree, where the tests are called.</summary>
    public static string Folder => Directory.CreateDirectory(Path.GetFullPath(Environment.GetEnvironmentVariable("TEST_CARD")!, SourceTree.Root)).FullName;

    public WhenAskedForAttribute()
    {
        if (Environment.GetEnvironmentVariable("TEST_CARD") == null) Skip = "set TEST_CARD to a folder for the pictures";
    }
}
