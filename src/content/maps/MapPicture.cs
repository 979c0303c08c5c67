/*
 * Paints the stops of a map into PNG bytes for one state of the story. Whole and One each hand a
 * callback to the static Draw, which makes, scales and encodes the surface; the callback uses the
 * other Draw to paint a stop layer by layer. Which ground to show is settled once, when the object
 * is made, so another moment needs another object. The tile sheets and the typeface stay open
 * until Dispose, and nothing can be drawn after it.
 */
using SkiaSharp;
using Tollmire.Data;

namespace Tollmire.Content.Maps;

/// <summary>Draws the stops of a map as a player sees them at one moment of the story, at the size of the art.</summary>
sealed class MapPicture(GameMap map, Figures figures, IReadOnlyDictionary<string, int> state) : IDisposable
{
    public const int Cell = 16;
    const int Ruler = 5;

    static readonly SKColor night = new(10, 10, 32);

    readonly SKImage low = Read(map.Sheet.LowPicture), high = Read(map.Sheet.HighPicture);
    readonly SKTypeface letters = SKFontManager.Default.MatchFamily("BIZ UDGothic") ?? SKTypeface.Default;
    readonly int split = GameData.FirstTileOverPeople(map.Number);
    readonly bool second = GameMap.IsMuddy(state);

    static SKImage Read(string file) => SKImage.FromEncodedData(file) ?? throw new ContentException(file, 0, "this picture cannot be read");

    /// <summary>All stops where they lie on the map, each below its name.</summary>
    public byte[] Whole() => Draw(map.Width * Cell, (map.Height + 1) * Cell, 1, canvas =>
    {
        foreach (Stop stop in map.Text.Stops)
        {
            canvas.Save();
            // One row further down than on the map, which leaves room for a name above row 0: a
            // stop at y 3 begins at pixel 64, and its name stands on 61.
            canvas.Translate(stop.X * Cell, (stop.Y + 1) * Cell);
            Draw(canvas, stop);
            canvas.Restore();
            Write(canvas, stop.Name, stop.X * Cell, (stop.Y + 1) * Cell - 3, Cell);
        }
    });

    /// <summary>One stop, with the numbers of its columns and rows beside it.</summary>
    public byte[] One(Stop stop, int scale) => Draw((stop.Width + 1) * Cell, (stop.Height + 1) * Cell, scale, canvas =>
    {
        for (int x = 0; x < stop.Width; x += Ruler) Write(canvas, $"{x}", (x + 1) * Cell, Cell - 4, Cell / 2);
        // Row y fills the pixels from (y + 1) * 16 on, below the ruler's own row: row 5 lies at 96
        // to 111, its number on 107.
        for (int y = 0; y < stop.Height; y += Ruler) Write(canvas, $"{y}", 1, (y + 2) * Cell - 5, Cell / 2);
        canvas.Translate(Cell, Cell);
        Draw(canvas, stop);
    });

    static byte[] Draw(int width, int height, int scale, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width * scale, height * scale, SKColorType.Rgba8888));
        surface.Canvas.Clear(night);
        // Scaling the canvas lets all drawing code count in pixels of the art, whatever the scale.
        surface.Canvas.Scale(scale);
        draw(surface.Canvas);
        using SKImage picture = surface.Snapshot();
        using SKData data = picture.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    void Write(SKCanvas canvas, string text, int x, int y, int size)
    {
        using var font = new SKFont(letters, size);
        using var white = new SKPaint { Color = SKColors.White };
        canvas.DrawText(text, x, y, font, white);
    }

    /// <summary>From the ground up; what hangs over people comes after them.</summary>
    void Draw(SKCanvas canvas, Stop stop)
    {
        canvas.Save();
        canvas.ClipRect(SKRect.Create(stop.Width * Cell, stop.Height * Cell));
        // Second is keyed by cells of the whole map, Base by cells of a stop, hence OnMap. Cells
        // without a second tile keep their first.
        Tiles(low, c => second && map.Second.TryGetValue(map.Text.OnMap(c), out int other) ? other : map.Base[c]);
        Tiles(high, c => map.Upper[c] < split ? map.Upper[c] : Grid.Empty);
        // Flat things come first, then whoever has the higher lower edge, so that those further
        // down cover those behind them.
        foreach (Placed p in map.Text.Of("person", "box", "thing").Where(p => p.Stop == stop.Name && p.Image > 0 && p.IsThere(state))
            .OrderByDescending(p => p.LiesFlat).ThenBy(p => p.Y + p.Height))
            figures.Draw(canvas, p, Cell);
        Tiles(high, c => map.Upper[c] >= split ? map.Upper[c] : Grid.Empty);
        Tiles(high, c => map.Top[c]);
        canvas.Restore();

        void Tiles(SKImage sheet, Func<Cell, int> tileOf)
        {
            // A negative tile draws nothing. A sheet has 16 tiles in a row: tile 35 is column 3 of
            // row 2, at pixel 48,32.
            foreach (Cell c in GameMap.CellsOf(stop))
                if (tileOf(c) is >= 0 and var tile)
                    canvas.DrawImage(sheet, SKRect.Create(tile % 16 * Cell, tile / 16 * Cell, Cell, Cell), SKRect.Create(c.X * Cell, c.Y * Cell, Cell, Cell));
        }
    }

    public void Dispose()
    {
        low.Dispose();
        high.Dispose();
        letters.Dispose();
    }
}
