using Raylib_cs;
using Tollmire.Host;
using Tollmire.Host.Desktop;
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>Sprites through the game's own drawing layer, against the same quads given to the graphics library's own batch.</summary>
static class Sprites
{
    const int Count = 5000, Run = 50, Size = 16;

    public static IEnumerable<Figure> Measure()
    {
        using var saves = new TemporaryFolder();
        using var host = new DesktopHost(AssetFolder.Find(), saves.Path);
        var window = (DesktopWindow)host.Window;
        window.Resize(1440, 960); // twice the game's own size
        for (int i = 0; i < 100 && window.Width != 1440; i++)
        {
            Thread.Sleep(10);
            window.TakeEvents();
        }
        var game = new gameSystem(host);
        game.sys.Start();
        game.sys.char_font_set(1);
        int[] slots = [game.draw.all_img[52], game.draw.all_img[44]];
        Texture2D[] textures = [Load(host.Assets, "set_006.png"), Load(host.Assets, "set_005.png")];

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

        Action batch = () =>
        {
            float scale = game.draw.view_scale;
            float left = game.draw.view_x + game.draw.draw_ofx * scale, top = game.draw.view_y + game.draw.draw_ofy * scale;
            for (int i = 0; i < Count; i++)
            {
                if (i % Run == 0) Rlgl.SetTexture(textures[i / Run % 2].Id);
                Quad(left + X(i) * scale, top + Y(i) * scale, Size * scale, (float)Size / textures[i / Run % 2].Width, (float)Size / textures[i / Run % 2].Height);
            }
            Rlgl.SetTexture(0);
        };

        var (pool, other) = Figure.InTurn(301, Pool, () => window.Present(batch));
        yield return new("5,000 sprites in runs of 50", pool, "the library's own batch", other, "ms", pool <= other);
    }

    static int X(int i) => i % 44 * 16;
    static int Y(int i) => i / 44 * 4;

    static void Quad(float x, float y, float size, float u, float v)
    {
        Rlgl.Begin(DrawMode.Quads);
        Rlgl.Color4ub(255, 255, 255, 255);
        Rlgl.TexCoord2f(0, 0);
        Rlgl.Vertex2f(x, y);
        Rlgl.TexCoord2f(0, v);
        Rlgl.Vertex2f(x, y + size);
        Rlgl.TexCoord2f(u, v);
        Rlgl.Vertex2f(x + size, y + size);
        Rlgl.TexCoord2f(u, 0);
        Rlgl.Vertex2f(x + size, y);
        Rlgl.End();
    }

    static Texture2D Load(IAssets assets, string name)
    {
        Image image = Raylib.LoadImageFromMemory(".png", assets.Read(name));
        Texture2D texture = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        return texture;
    }
}
