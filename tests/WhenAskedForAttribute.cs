namespace Tollmire.Tests;

/// <summary>Makes pictures to be looked at: TEST_CARD=folder dotnet test --filter Pictures puts them there.</summary>
public sealed class WhenAskedForAttribute : FactAttribute
{
    public static string Folder => Environment.GetEnvironmentVariable("TEST_CARD")!;

    public WhenAskedForAttribute()
    {
        if (Environment.GetEnvironmentVariable("TEST_CARD") == null) Skip = "set TEST_CARD to a folder for the pictures";
    }
}
