namespace Tollmire.Tests.Field;

/// <summary>Every map as one sees it on coming in. FIELD_AT="v20=190" shows them at another moment of the story.</summary>
public sealed class MapPictures
{
    [WhenAskedFor]
    public void Maps_as_pictures()
    {
        string moment = Environment.GetEnvironmentVariable("FIELD_AT") ?? "";
        using var play = new Play(window: true).ToTitle();
        foreach (string folder in Directory.GetDirectories(SourceTree.Maps).Order())
        {
            string name = Path.GetFileName(folder);
            play.ToMap(int.Parse(name[..2]), "", moment).Shot(Path.Combine(WhenAskedForAttribute.Folder, $"map-{name}.png"));
        }
    }
}
