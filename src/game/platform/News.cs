// The news that came with this copy of the game, on a small plate beside the title's foot line.
namespace Tollmire.Platform;

public sealed partial class PlatformServices
{
    /// <summary>1 once the plate has been opened on this visit of the title.</summary>
    int news_flg;

    public void news_window_ctrl()
    {
        if (news_flg == 0)
        {
            news_flg = 1;
            news_req((int)(draw.view_x + 4), host.Window.Height - 100);
        }
        if (IsAdOpen) DrawNews();
    }

    public void news_window_release()
    {
        if (news_flg != 0) news_release();
        news_flg = 0;
    }

    void DrawNews()
    {
        string headline = Say(data.news_str[0]);
        if (headline == "") return;
        int before = draw.setFont(0, japan ? 14 : 16), x = 4 - sys.screen_ofx, y = 438 + sys.screen_ofy;
        draw.__setColor(TextColour.White);
        draw.window_draw(x, y, 180, 40, WindowStyle.Framed, 0, 80);
        draw._setColor(TextColour.Gold);
        draw._drawString(headline, x + 10, y + 5);
        draw._setColor(TextColour.White);
        draw._drawString(Say(data.news_str[1]), x + 10, y + 21);
        draw.setFont(0, before);
    }
}
