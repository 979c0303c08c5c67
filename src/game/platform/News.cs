// The news that came with this copy of the game, on a small plate beside the title's foot line.
namespace Tollmire.Platform;

public sealed partial class PlatformServices
{
    const int NewsWidth = 180;

    string Headline => Say(data.news_str[0]);
    int NewsLeft => 4 - sys.screen_ofx;

    /// <summary>Where the foot line may begin.</summary>
    public int BesideNews => NewsLeft + (Headline == "" ? 0 : NewsWidth + 12);

    public void DrawNews()
    {
        if (Headline == "") return;
        using var letters = draw.Letters(japan ? 14 : 16);
        int x = NewsLeft, y = 438 + sys.screen_ofy;
        draw.__setColor(TextColour.White);
        draw.window_draw(x, y, NewsWidth, 40, WindowStyle.Framed, 0, 80);
        draw._setColor(TextColour.Gold);
        draw.drawString(Headline, x + 10, y + 5);
        draw._setColor(TextColour.White);
        draw.drawString(Say(data.news_str[1]), x + 10, y + 21);
    }
}
