/*
 * Races the game's drawing layer against direct SDL calls with 5,000 sprites at the same places;
 * the layer passes if its middle time is no longer than the other. Pool goes through the layer's
 * requests and the host's Present, while Batch draws with the window's renderer inside the
 * window's Present, so both times include showing the frame. The window is resized and the game
 * started before either runs, because Batch takes scale and offsets from the layer.
 */
using SDL;
using Tollmire.Host;
using Tollmire.Host.Desktop;
using Tollmire.Tests;
using static SDL.SDL3;

namespace Tollmire.Bench;

/// <summary>Sprites through the game's own drawing layer, against the same quads given to the graphics library's own batch.</summary>
static unsafe class Sprites
{
    const int Count = 5000, Run = 50, Size = 16;

    public static IEnumerable<Figure> Measure() => [Compare()];

    static Figure Compare()
    {
        using var saves = new TemporaryFolder();
        using var host = new DesktopHost(AssetFolder.Find(), saves.Path);
        var window = (DesktopWindow)host.Window;
        window.Resize(1440, 960); // twice the game's own size
        // The new size arrives through window events, so these are taken for about a second at
        // most; after that the run goes on with whatever width there is.
        for (int i = 0; i < 100 && window.Width != 1440; i++)
        {
            Thread.Sleep(10);
            window.TakeEvents();
        }
        var game = new gameSystem(host);
        game.sys.Start();
        game.sys.char_font_set(1);
        int[] slots = [game.draw.all_img[52], game.draw.all_img[44]];
        using var windows = SDL_GetWindows()!;
        SDL_Renderer* renderer = SDL_GetRenderer(windows[0]);
        nint[] textures = [Load(renderer, host.Assets, "set_006.png"), Load(renderer, host.Assets, "set_005.png")];

        void Pool()
        {
            game.draw.req_init();
            game.draw.g2d_req_init(1);
            for (int i = 0; i < Count; i++)
                game.draw.SprReqSub(slots[i / Run % 2], X(i), Y(i), 0, 0, Size, Size);
            game.draw.req_flush();
            game.draw.req_end();
            host.Present();
        }

        void Batch()
        {
            // Applies the layer's scale and offsets by hand, so that the quads land where the
            // layer puts its own.
            float scale = game.draw.view_scale;
            float left = game.draw.view_x + game.draw.draw_ofx * scale, top = game.draw.view_y + game.draw.draw_ofy * scale;
            var from = new SDL_FRect { w = Size, h = Size };
            for (int i = 0; i < Count; i++)
            {
                var to = new SDL_FRect { x = left + X(i) * scale, y = top + Y(i) * scale, w = Size * scale, h = Size * scale };
                SDL_RenderTexture(renderer, (SDL_Texture*)textures[i / Run % 2], &from, &to);
            }
        }

        var (pool, other) = Figure.InTurn(301, Pool, () => window.Present(Batch));
        return new("5,000 sprites in runs of 50", pool, "the library's own batch", other, "ms", pool <= other);
    }

    /// <summary>
    /// 44 columns stand 16 apart but rows only 4, so sprites of 16 overlap downwards: number 45 is
    /// at (16, 4), the last at (432, 452).
    /// </summary>
    static int X(int i) => i % 44 * 16;
    static int Y(int i) => i / 44 * 4;

    static nint Load(SDL_Renderer* renderer, IAssets assets, string name)
    {
        SDL_Surface* picture = PictureFile.Unpack(assets.Read(name)!, multiply: false);
        SDL_Texture* texture = SDL_CreateTextureFromSurface(renderer, picture);
        SDL_SetTextureScaleMode(texture, SDL_ScaleMode.SDL_SCALEMODE_NEAREST);
        // The texture has its own copy of the pixels, so the surface can go.
        SDL_DestroySurface(picture);
        return (nint)texture;
    }
}
