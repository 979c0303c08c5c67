/*
 * Shows three monsters side by side and pastes what the window shows into one sheet, a row for
 * each clip and a column for each moment. A row stands the monsters up again, starts its clip on
 * all three and then runs 40 frames.
 */
using SkiaSharp;
using Tollmire.Draw;

namespace Tollmire.Tests.Scenery;

/// <summary>How monsters move: a slime, a frog and a dragon side by side, a row for each movement, ten moments of 1.3 seconds.</summary>
public sealed class ModelPictures
{
    const int Moments = 10, Apart = 4;
    static readonly string[] clips = ["death", "act00", "act01"];
    static readonly (string Model, string Skin, float X)[] monsters =
        [("mon/mon_24", "mon/mon00p0", -3), ("mon/mon_32", "mon/mon02p1", -4.5f), ("mon/mon_64", "mon/mon22p0", -7)];
    /// <summary>
    /// The piece of the window that is kept. It is pasted at half size, 410 by 205, so the sheet
    /// measures 4100 by 615.
    /// </summary>
    static readonly SKRect part = SKRect.Create(250, 110, 820, 410);

    [WhenAskedFor]
    public void Models_as_pictures()
    {
        using var play = new Play(window: true);
        play.Frames(1);
        DrawLayer draw = play.game.draw;
        play.game.view.set_3d_camera(0);
        using var sheet = SKSurface.Create(new SKImageInfo((int)(Moments * part.Width / 2), (int)(clips.Length * part.Height / 2)));
        for (int row = 0; row < clips.Length; row++)
        {
            for (int i = 0; i < monsters.Length; i++)
            {
                draw.Stand(33 + i, monsters[i].Model, 125 + i, monsters[i].Skin, new(monsters[i].X, -0.8f, 0));
                draw.cobj_data_obj[33 + i]!.Clips!.Play(clips[row]);
            }
            for (int frame = 0; frame < Moments * Apart; frame++)
            {
                draw.ShowFighters(33, 34, 35);
                // The frames between are shown too, though not kept, so that the clips move on at
                // their usual pace.
                if (frame % Apart != 0) continue;
                using SKBitmap picture = play.Picture();
                // Whole-number division gives the column: frame 8 is column 2 and starts at 820.
                sheet.Canvas.DrawBitmap(picture, part, SKRect.Create(frame / Apart * part.Width / 2, row * part.Height / 2, part.Width / 2, part.Height / 2));
            }
        }
        sheet.Keep("models");
    }
}
