/*
 * Draws into a small window twice, first with Raylib directly and then through DesktopGraphics,
 * and gathers the middle pixel's colour and the picture's width in s. The readings come out as the
 * exception's message.
 */
using Tollmire.Host.Desktop;
using Raylib_cs;
namespace Tollmire.Tests.App;
public class Tmp
{
    [WindowFact]
    public void T()
    {
        using var w = new DesktopWindow("x", 300, 200);
        w.TakeEvents();
        string s = "";
        // The batch is flushed first, because Raylib collects drawing and the screen would be read
        // without it.
        w.Present(() => { Raylib.DrawRectangle(0, 0, 300, 200, Color.Red); Rlgl.DrawRenderBatchActive(); var i = Raylib.LoadImageFromScreen(); s += Raylib.GetImageColor(i, 150, 100) + " " + i.Width; });
        var g = new DesktopGraphics(new Tollmire.Host.AssetFolder("artifacts/data"), new Tollmire.Host.Headless.HeadlessMachine("en"));
        g.Clear();
        var v = new Tollmire.Host.Vertex[4]; 
        // The corners run around the rectangle: (0,0), (300,0), (300,200), (0,200).
        for (int k = 0; k < 4; k++) v[k] = new() { X = k is 1 or 2 ? 300 : 0, Y = k >= 2 ? 200 : 0, Colour = 0xFF00FF00, Snap = 1 };
        g.Show(1, new(0, 0, 300, 200, 0, 0, 1), v, [new(null, false, 1)]);
        w.Present(() => { g.Draw(); Rlgl.DrawRenderBatchActive(); var i = Raylib.LoadImageFromScreen(); s += Raylib.GetImageColor(i, 150, 100) + " " + i.Width; });
        throw new Exception(s);
    }
}
