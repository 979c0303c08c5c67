// What is seen before there is a game to see: the start image, and the figure that walks while the game loads.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    const int StartImageSet = 7;

    /// <summary>Draws the start image.</summary>
    public void init_start_draw()
    {
        draw.FillBlack();
        draw.Background(draw.sys_tex_font[StartImageSet], 768);
    }

    /// <summary>Frees the start image.</summary>
    public void init_start_end()
    {
        if (draw.sys_tex_font[StartImageSet] >= 0) draw.deleteTexture(draw.sys_tex_font[StartImageSet]);
        draw.sys_tex_font[StartImageSet] = -1;
    }

    /// <summary>The loading picture at frame <paramref name="time"/> of a loading sequence.</summary>
    public void draw_now_loading(int time)
    {
        const int Loading = 185, FirstFigure = 505, Floor = 452;
        if (now_loading_type == 0) now_loading_type = (byte)(host.Clock.Now.Second / 10 % 3 + 1);
        int figure = FirstFigure + 2 * (now_loading_type - 1) + time / 3 % 2;
        draw.draw_ptn_sub2(Loading, 440, screen_ofy + 408);
        draw.draw_ptn_sub2(figure, 350, screen_ofy + 372, 400, 400);
        draw.Reflection(figure, 350, screen_ofy + Floor, 400);
    }
}
