using SkiaSharp;
using Tollmire.Data;

namespace Tollmire.Content.Maps;

/// <summary>The pictures of people, boxes and things by image number, cut out of their sheets as the game's tables say.</summary>
sealed class Figures(GameData data, string built) : IDisposable
{
    const int CutSize = 6, Pictures = 4;

    /// <summary>The last number of a picture.</summary>
    public const int Last = GameData.FieldImages - 1;

    /// <summary>
    /// They stand on no floor. On a wall: the Widow at her window and with a candle, a portrait, a boar in its hole, Tollmire's eye. On water: Captain
    /// Lotte, a girl in her bed, the envoy in his puddle, the elder on his tables, the Sea Landlady.
    /// </summary>
    public static bool NeedsNoFloor(int image) => image is 69 or 187 or 101 or 105 or 107 or 70 or 79 or 86 or 91 or 99;

    /// <summary>People with all that they sit at: their pictures fill 2x2 cells.</summary>
    public static bool IsLarge(int image) => image is >= 57 and <= 108 or 48;

    /// <summary>Boxes are shut and open in turn; what lies between people and boxes is only a thing.</summary>
    public static bool IsFor(string kind, int image) => kind switch
    {
        "box" => image is 113 or 115 or 117 or 119,
        "thing" => image is >= 0 and <= Last,
        _ => image is >= 0 and <= Last and not (>= 109 and <= 112),
    };

    readonly Dictionary<string, SKImage> sheets = [];

    /// <summary>Draws somebody where he stands: as faint as he is, turned and mirrored about the middle of his picture.</summary>
    public void Draw(SKCanvas canvas, Placed who, int cell)
    {
        const int QuarterTurn = 90;
        short[] look = data.chr_ptn_idx_tbl[who.Image];
        ReadOnlySpan<short> cut = data.chr_ptn.AsSpan(CutSize * Cut(look[0], who.Face), CutSize);
        using var paint = new SKPaint { Color = SKColors.Black.WithAlpha((byte)(byte.MaxValue * who.Opacity / 100)) };
        canvas.Save();
        canvas.Translate(who.X * cell + who.Shift.X / 4 - cut[4] + cut[2] / 2f, who.Y * cell + who.Shift.Y / 4 - cut[5] + cut[3] / 2f);
        canvas.RotateDegrees(QuarterTurn * (Side.Up - who.Top & 3));
        canvas.Scale(who.Mirrored ? -1 : 1, 1);
        canvas.DrawImage(Sheet(look[1]), SKRect.Create(cut[0], cut[1], cut[2], cut[3]), SKRect.Create(-cut[2] / 2f, -cut[3] / 2f, cut[2], cut[3]), paint);
        canvas.Restore();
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
