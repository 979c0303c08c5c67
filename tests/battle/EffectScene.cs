using SkiaSharp;
using Tollmire.Battle.View.Effects;
using Tollmire.Host;

namespace Tollmire.Tests.Battle;

/// <summary>A fight that stands still, to look at effects: each is played at an enemy and at a member, or on the screen.</summary>
sealed class EffectScene : IDisposable
{
    const int Group = 14, Seed = 2, Level = 20, PartyHasComeIn = 12;
    const BattlePhase NoPhase = (BattlePhase)(-1);

    public Play Play { get; }

    public EffectScene(bool window = false, IAssets? assets = null)
    {
        Play = new Play(window: window, width: 720, height: 480, assets: assets).Battle(Group, Seed, Level).ToSides().Frames(PartyHasComeIn);
        Play.app.fight.btl_pha = NoPhase;
        Play.Frames(2);
    }

    public int Enemy => Play.app.fight.btl_ply_max;

    /// <summary>Where effects can be seen: at an enemy and at a member, or in the middle of the screen (-1).</summary>
    public int[] PlacesFor(EffectPlan effect) => effect.Reach == EffectReach.Screen ? [-1] : [Enemy, 1];

    public void Begin(int effect, int target)
    {
        if (target >= 0) Play.game.view.effect_request(effect, target, 0);
        else Play.game.view.draw_2d_req(effect, 360 + Play.game.sys.screen_ofx, 240 + Play.game.sys.screen_ofy);
    }

    /// <summary>"effects 34" plays one in a window, "effects 34 thunder.png" puts moments of it side by side: above at an enemy, below at a member.</summary>
    public static void Show(int number, string? file)
    {
        using var scene = new EffectScene(window: true);
        if (new EffectTable(scene.Play.host.Assets)[number] is not { } effect)
        {
            Console.Error.WriteLine($"There is no effect {number}.");
            return;
        }
        if (file != null)
        {
            using SKSurface sheet = scene.Sheet(effect, 8);
            using SKData png = sheet.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(file, png.ToArray());
            return;
        }
        const int Times = 3, Pause = 15;
        for (int i = 0; i < Times; i++)
            foreach (int target in scene.PlacesFor(effect))
            {
                scene.Begin(number, target);
                for (int frame = 0; frame < (int)(30 * effect.Length) + Pause; frame++)
                {
                    scene.Play.Frames();
                    Thread.Sleep(1000 / 30);
                }
            }
    }

    /// <summary>So many moments of an effect from its first frame to its last motes, a row for each place.</summary>
    public SKSurface Sheet(EffectPlan effect, int moments)
    {
        const int Width = 300, Height = 300, Afterglow = 12;
        int[] places = PlacesFor(effect);
        var sheet = SKSurface.Create(new SKImageInfo(moments * Width, places.Length * Height));
        for (int row = 0; row < places.Length; row++)
        {
            Begin(effect.Number, places[row]);
            Fighter? target = places[row] < 0 ? null : Play.app.btl_chr[places[row]];
            var (x, y) = target == null ? (360, 240) : (target.cen_x, target.down_y - 60);
            var part = SKRect.Create(Math.Clamp(x - Width / 2, 0, 720 - Width), Math.Clamp(y - Height / 2, 0, 480 - Height), Width, Height);
            int frames = (int)(30 * effect.Length) + Afterglow;
            for (int frame = 0, moment = 0; frame < frames; frame++)
            {
                Play.Frames();
                if (frame != moment * (frames - 1) / (moments - 1)) continue;
                using SKBitmap picture = Play.Picture();
                sheet.Canvas.DrawBitmap(picture, part, SKRect.Create(moment++ * Width, row * Height, Width, Height));
            }
            Play.Frames(30);
        }
        return sheet;
    }

    public void Dispose() => Play.Dispose();
}
