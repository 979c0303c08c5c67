// The scenes of a journey in pictures, to see whether people stand where the words say, and whether anything is cut.
using SkiaSharp;

namespace Tollmire.Tests;

/// <summary>Keeps each page that somebody says, many on a sheet. The play needs a window.</summary>
public sealed class Album : IDisposable
{
    const int Columns = 4, Rows = 5, Width = 480, Height = 320;

    readonly Play play;
    readonly TemporaryFolder folder = new();
    readonly string name;
    readonly SKSurface sheet = SKSurface.Create(new SKImageInfo(Columns * Width, Rows * Height));
    int pages;
    bool seen;

    /// <param name="name">The sheets are called so, with a number behind.</param>
    public Album(Play play, string name)
    {
        (this.play, this.name) = (play, name);
        play.EachFrame = Look;
    }

    void Look()
    {
        bool waits = play.game.talk.WaitsForReader || play.game.talk.question.IsOpen;
        if (waits && !seen) Keep();
        seen = waits;
    }

    void Keep()
    {
        play.Shot(folder["page.png"]);
        using var page = SKImage.FromEncodedData(folder["page.png"]);
        int cell = pages++ % (Columns * Rows);
        sheet.Canvas.DrawImage(page, SKRect.Create(cell % Columns * Width, cell / Columns * Height, Width, Height),
            new SKSamplingOptions(SKCubicResampler.Mitchell));
        if (cell == Columns * Rows - 1) Save();
    }

    void Save()
    {
        using SKData png = sheet.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes($"{name}-{(pages - 1) / (Columns * Rows) + 1:D2}.png", png.ToArray());
        sheet.Canvas.Clear();
    }

    public void Dispose()
    {
        if (pages % (Columns * Rows) != 0) Save();
        sheet.Dispose();
        folder.Dispose();
    }
}
