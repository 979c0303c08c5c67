// Short lines that a message or the field puts anywhere on the screen. They come and go by themselves, and the history keeps them.
namespace Tollmire;

/// <summary>
/// A line at a place of the screen, its colour and its style (1 centred, 2 without outline), and the frames until it comes and for which it stays.
/// One that gives way ends when somebody begins to speak.
/// </summary>
public readonly record struct Notice(string Text, int X, int Y, int Colour, int Style, int Delay, int Time, bool GivesWay = false)
{
    public const int Colours = 6;
}

public sealed partial class Hud
{
    const int MostNotices = 30;

    /// <summary>Those that are still to be seen, with the frames that have passed.</summary>
    readonly List<(Notice Notice, int Age)> notices = new(MostNotices);

    public void AddNotice(Notice notice)
    {
        if (notices.Count < MostNotices) notices.Add((notice, 0));
    }

    /// <summary>Whoever skips a scene does not wait for its lines: those that he has seen end, and the others do not come.</summary>
    public void HurryNotices()
    {
        const int Left = 2;
        notices.RemoveAll(entry => entry.Age <= entry.Notice.Delay);
        for (int i = 0; i < notices.Count; i++)
        {
            var (notice, age) = notices[i];
            notices[i] = (notice with { Time = Math.Min(notice.Time, age - notice.Delay + Left) }, age);
        }
    }

    /// <summary>Whoever reads what was said before does not miss them: they wait meanwhile.</summary>
    void top_msg_draw()
    {
        if (history.IsOpen) return;
        for (int i = 0; i < notices.Count; i++)
        {
            var (notice, age) = notices[i];
            if (age >= notice.Delay + notice.Time || notice.GivesWay && talk.Shown != null)
            {
                history.Keep(MessagePage.Nobody, 0, [notice.Text]);
                notices.RemoveAt(i--);
                continue;
            }
            if (age >= notice.Delay) DrawNotice(notice, age - notice.Delay);
            notices[i] = (notice, age + 1);
        }
    }

    /// <summary>It brightens and fades in steps of three frames.</summary>
    void DrawNotice(in Notice notice, int age)
    {
        const int Centred = 1, Plain = 2;
        int left = notice.Time - age, light = age < 3 || left < 4 ? 33 : age < 6 || left < 7 ? 66 : 100;
        const int Above = 4, Band = 44;
        bool band = app.scr_flg[flg_notice_band] == 1;
        int y = band ? notice.Y - Above + (Band - draw.font_size) / 2 : notice.Y;
        if (band) draw.fillRectRGB(-sys.screen_ofx, notice.Y - Above, sys.screen_width, Band, light * 0x60L / 100 << 24);
        int colour = data.top_msg_col_tbl[notice.Colour];
        draw.__setColor(Dimmed(colour, light));
        draw.drawString_sub(notice.Text, notice.X, y,
            ((notice.Style & Centred) != 0 ? Draw.DrawLayer.StrCentre : 0) | ((notice.Style & Plain) != 0 ? 0 : Draw.DrawLayer.StrEdge));
    }

    static int Dimmed(int rgb, int percent) =>
        (rgb >> 16 & 255) * percent / 100 << 16 | (rgb >> 8 & 255) * percent / 100 << 8 | (rgb & 255) * percent / 100;
}
