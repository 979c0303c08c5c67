using SkiaSharp;

namespace Tollmire.Tests;

static class Pictures
{
    /// <summary>The window of a play as the player sees it.</summary>
    public static SKBitmap Picture(this Play play)
    {
        using var folder = new TemporaryFolder();
        play.Shot(folder["shot.png"]);
        return SKBitmap.Decode(folder["shot.png"]);
    }

    /// <summary>Puts a sheet of pictures where somebody asked for it.</summary>
    public static void Keep(this SKSurface sheet, string name)
    {
        using SKData png = sheet.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(WhenAskedForAttribute.Folder, name + ".png"), png.ToArray());
    }
}
