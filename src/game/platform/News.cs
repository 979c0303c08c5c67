// The news that came with this copy of the game, on a small plate beside the title's foot line.
namespace Tollmire.Platform;

public sealed partial class PlatformServices
{
    public void DrawNews()
    {
        string headline = Say(data.news_str[0]), news = Say(data.news_str[1]);
        if (headline == "") return;
        int before = draw.setFont(japan ? 14 : 16), x = 4 - sys.screen_ofx, y = 438 + sys.screen_ofy;
        draw.__setColor(TextColour.White);
        int width = Math.Max(draw.str_getWidth(headline), draw.str_getWidth(news)); // no wider: beside it the foot line begins
        draw.window_draw(x, y, width + 20, 40, WindowStyle.Framed, 0, 80);
        draw._setColor(TextColour.Gold);
        draw.drawString(headline, x + 10, y + 5);
        draw._setColor(TextColour.White);
        draw.drawString(news, x + 10, y + 21);
        draw.setFont(before);
    }
}
