/*
 * Draws the effects, sorted by number, onto sheets of up to four and keeps each sheet under the
 * number of its first effect. EffectScene renders the moments of one effect, and the result is
 * scaled to a band 1600 wide and 400 high. It runs on request and asserts nothing.
 */
using SkiaSharp;
using Tollmire.Battle.View.Effects;
using Tollmire.Tests.Battle;

namespace Tollmire.Tests.Scenery;

/// <summary>All effects of battles, four on a sheet: for each, moments at an enemy and below them at a member.</summary>
public sealed class EffectPictures
{
    const int OnASheet = 4, Moments = 8, Size = 200;

    [WhenAskedFor]
    public void Effects_as_pictures()
    {
        using var scene = new EffectScene(window: true);
        EffectPlan[] all = [.. new EffectTable(scene.Play.host.Assets).All.OrderBy(effect => effect.Number)];
        using var font = new SKFont(SKTypeface.Default, 24);
        using var white = new SKPaint { Color = SKColors.White };
        foreach (EffectPlan[] some in all.Chunk(OnASheet))
        {
            using var sheet = SKSurface.Create(new SKImageInfo(Moments * Size, some.Length * 2 * Size));
            for (int i = 0; i < some.Length; i++)
            {
                using SKSurface moments = scene.Sheet(some[i], Moments);
                using SKImage picture = moments.Snapshot();
                // The height follows from the picture's own proportions; multiplying before the
                // whole-number division keeps it from being rounded too early.
                sheet.Canvas.DrawImage(picture, SKRect.Create(0, i * 2 * Size, Moments * Size, picture.Height * Moments * Size / picture.Width));
                sheet.Canvas.DrawText($"{some[i].Number}", 6, i * 2 * Size + 28, font, white);
            }
            sheet.Keep($"effects-{some[0].Number:D3}");
        }
    }
}
