using SkiaSharp;
using Tollmire.Data;

namespace Tollmire.Content.Maps;

/// <summary>The pictures of people, boxes and things by image number, cut out of their sheets as the game's tables say.</summary>
sealed class Figures(GameData data, string built) : IDisposable
{
    const int CutSize = 6, Pictures = 4;

    /// <summary>The last number of a picture.</summary>
    public const int Last = 168;

    readonly Dictionary<string, SKImage> sheets = [];

    /// <summary>Draws somebody who stands in the cell with this left top corner.</summary>
    public void Draw(SKCanvas canvas, int image, Side face, int x, int y)
    {
        short[] look = data.chr_ptn_idx_tbl[image];
        ReadOnlySpan<short> cut = data.chr_ptn.AsSpan(CutSize * Cut(look[0], face), CutSize);
        canvas.DrawImage(Sheet(look[1]), SKRect.Create(cut[0], cut[1], cut[2], cut[3]), SKRect.Create(x - cut[4], y - cut[5], cut[2], cut[3]));
    }

    /// <summary>Walkers stand still in the second of their four pictures. For what fades in and out, that one is a degree of cover.</summary>
    int Cut(short look, Side face)
    {
        if (look < 0) return look & short.MaxValue;
        ReadOnlySpan<short> pictures = data.chr_ptn_tbl[look].AsSpan(Pictures * (int)face, Pictures);
        return look is 22 or 28 ? pictures[0] : pictures[1];
    }

    SKImage Sheet(int slot)
    {
        string name = slot switch
        {
            0 => "set_002", 11 => "set1_019", 12 => "set1_020", 44 => "set_005",
            _ => $"set1_{85 + Array.IndexOf(data.ptn_img_tbl, slot):D3}",
        };
        return sheets.TryGetValue(name, out SKImage? sheet) ? sheet : sheets[name] = SKImage.FromEncodedData($"{built}/{name}.png");
    }

    public void Dispose()
    {
        foreach (SKImage sheet in sheets.Values) sheet.Dispose();
    }
}
