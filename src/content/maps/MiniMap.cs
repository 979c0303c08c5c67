using Tollmire.Content.Pictures;

namespace Tollmire.Content.Maps;

/// <summary>The small map in the corner of the screen: each cell is a pixel in the mean colour of its tiles.</summary>
public sealed class MiniMap(GameMap map, MapTable table)
{
    /// <summary>The world goes on for so many cells beyond its edges, where it repeats itself after all but the last twenty.</summary>
    const int Rim = 31, Overlap = 20;

    static readonly double[] night = [10, 10, 32];

    readonly Dictionary<int, (double[] Colour, double Cover)> means = [];

    public Built Build()
    {
        Pixels low = Pixels.Read(map.Sheet.LowPicture), high = Pixels.Read(map.Sheet.HighPicture);
        var colours = new uint[map.Width, map.Height];
        uint dark = Mix(0, Grid.Empty, Grid.Empty);
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++) colours[x, y] = dark;
        foreach (Stop stop in map.Text.Stops)
            foreach (Cell c in GameMap.CellsOf(stop))
                colours[stop.X + c.X, stop.Y + c.Y] = Mix(map.Base[c], map.Upper[c], map.Top[c]);

        int rim = map.Number == 0 ? Rim : 0;
        var picture = new Pixels(map.Width + 2 * rim, map.Height + 2 * rim);
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++)
                picture[x, y] = colours[Wrap(x - rim, map.Width), Wrap(y - rim, map.Height)];
        return new((map.Number == 0 ? "w_map01" : table.Base) + "_mini.png", picture.ToPng());

        uint Mix(int tile, int upper, int top)
        {
            double[] colour = [.. night];
            foreach (var (number, picture) in (ReadOnlySpan<(int, Pixels)>)
                [(tile, low), (upper < 0 ? upper : upper + TileSheet.Upper, high), (top < 0 ? top : top + TileSheet.Upper, high)])
            {
                if (number < 0) continue;
                if (!means.TryGetValue(number, out var mean)) means[number] = mean = Mean(picture, number % TileSheet.Upper);
                for (int i = 0; i < 3; i++) colour[i] += (mean.Colour[i] - colour[i]) * mean.Cover;
            }
            return (uint)Math.Round(colour[0]) | (uint)Math.Round(colour[1]) << 8 | (uint)Math.Round(colour[2]) << 16 | 0xFF000000;
        }
    }

    static int Wrap(int n, int size) => n >= 0 && n < size ? n : ((n % (size - Overlap)) + size - Overlap) % (size - Overlap);

    /// <summary>The mean colour of a tile, and how much of its cell it covers.</summary>
    static (double[] Colour, double Cover) Mean(Pixels sheet, int tile)
    {
        var sum = new double[3];
        double cover = 0;
        for (int y = 0; y < 16; y++)
            for (int x = 0; x < 16; x++)
            {
                uint dot = sheet[tile % 16 * 16 + x, tile / 16 * 16 + y];
                uint opacity = dot >> 24;
                cover += opacity;
                for (int i = 0; i < 3; i++) sum[i] += (dot >> 8 * i & 255) * opacity;
            }
        return ([.. sum.Select(s => s / Math.Max(cover, 1))], cover / (256 * 255));
    }
}
