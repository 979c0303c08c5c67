// The two small buttons about the terms: on the title they open them, on the option screen the consent is forgotten.
namespace Tollmire.Platform;

public sealed partial class PlatformServices
{
    /// <summary>Steps after a press in which the button is gone and no other one answers.</summary>
    const int LockOut = 8;

    const int TitleButton = 0, OptionButton = 1;
    const int keyButtonEula = KEY_DIR_13, keyButtonEulaSetting = KEY_DIR_14;

    /// <summary>The key cursor knows the title's button by this number, the first after those of the title menu.</summary>
    const int TitleNumber = 7;

    public int eula_wait;

    public void drawButtonEula(int dmode)
    {
        if (eula_wait != 0 || dmode is not (TitleButton or OptionButton)) return;
        bool title = dmode == TitleButton;
        int before = draw.setFont(0, title ? 15 : 16);
        string caption = title ? Say(data.eula_pp_str[0]) : Say("事前同意の再設定", "Reset your consent");
        int w = draw.str_getWidth(caption) + 40, h = draw.font_size + 22;
        int x = title ? 19 - sys.screen_ofx : 360 - w / 2, y = title ? 2 - sys.screen_ofy : 454 - draw.font_size;
        draw.__setColor(TextColour.White);
        app.shadow_col = 0;
        if (title)
        {
            input.DrawButtonWindow(x, y, w, h, 0, app.selNum == TitleNumber);
            input.PlaceNarrowButton(keyButtonEula, TitleNumber, x, y, w, h);
        }
        else draw.draw_win_cur_area(x, y, w, h, WindowStyle.Framed, 0, 100, keyButtonEulaSetting);
        draw.drawString_sub(caption, x + w / 2, y + (h - draw.font_size) / 2, Draw.DrawLayer.StrCaption);
        draw.setFont(0, before);
    }

    /// <summary>Answers a press. It comes before the screen's own buttons, which hear nothing for a moment afterwards.</summary>
    public void ctrlButtonEula(int mode)
    {
        if (eula_wait > 0)
        {
            eula_wait--;
            app.joyTrg = 0;
            return;
        }
        int slot = mode == TitleButton ? keyButtonEula : keyButtonEulaSetting;
        if ((app.joyTrg & 1L << slot) == 0) return;
        eula_wait = LockOut;
        if (mode == TitleButton) eulaView();
        else eulaReset();
    }

    public void eulaView() => Open(Page.Terms);
    public void eulaReset() => Open(Page.Forget);
}
