// The colours that scripts lay over the field: a tint, which may come and go slowly, and fills below and above the interface.
namespace Tollmire;

/// <summary>All is black or white: above the interface or below it, or all but the message window. Scripts leave the number in a flag.</summary>
public enum ScreenFill : sbyte { None = 0, Black = 1, BlackBelow = 2, White = 3, WhiteBelow = 4, BlackButMessage = 5, WhiteButMessage = 6 }

public sealed partial class Hud
{
    /// <summary>What covers the screen from now on, until somebody asks for something else.</summary>
    public void Fill(ScreenFill how) => app.scr_flg[flg_screen_fill] = (sbyte)how;

    /// <summary>A change of the tint's opacity: frames left, and the opacity now and at its end.</summary>
    int tintFrames;
    float tintNow, tintEnd;

    /// <summary>Mode, colour, percent, and perhaps the percent to which it changes within so many frames; or 0 and the frames in which it goes.</summary>
    public void SetTint(ReadOnlySpan<int> numbers)
    {
        sbyte[] flags = app.scr_flg;
        int mode = numbers[0], second = numbers.Length > 1 ? numbers[1] : 0;
        tintFrames = 0;
        if (mode == 0)
        {
            if (flags[flg_tint] != 0 && second > 0) ChangeTint(0, second);
            else flags[flg_tint] = 0;
            return;
        }
        const int HalfCovered = 50, Covered = 100;
        flags[flg_tint] = (sbyte)mode;
        flags[flg_tint_percent] = (sbyte)(numbers.Length > 2 ? Math.Clamp(numbers[2], 0, 100) : mode == 1 ? HalfCovered : Covered);
        sys.sint_set(app.scr_hensu, hensu_tint_colour, second);
        if (numbers.Length > 4) ChangeTint(Math.Clamp(numbers[3], 0, 100), numbers[4]);
    }

    void ChangeTint(int percent, int frames) => (tintNow, tintEnd, tintFrames) = (app.scr_flg[flg_tint_percent], percent, Math.Max(frames, 1));

    bool OnField => sys.gamPha == game_phase_field;

    void DrawTint()
    {
        sbyte[] flags = app.scr_flg;
        if (flags[flg_tint] == 0 || !OnField) return;
        draw.Blend(flags[flg_tint] - 1);
        draw.FillScreen(flags[flg_tint_percent] * 255L / 100 << 24 | (uint)sys.sint_get(app.scr_hensu, hensu_tint_colour) & 0xFFFFFF);
        draw.Blend(0);
        if (tintFrames == 0) return;
        tintNow += (tintEnd - tintNow) / tintFrames--;
        flags[flg_tint_percent] = (sbyte)tintNow;
        if (tintFrames == 0 && tintEnd == 0) flags[flg_tint] = 0;
    }

    void DrawFillBelow()
    {
        var fill = (ScreenFill)app.scr_flg[flg_screen_fill];
        if (fill is ScreenFill.BlackBelow or ScreenFill.WhiteBelow && OnField && menu.Top == null)
            draw.FillScreen(fill == ScreenFill.WhiteBelow ? 0xFFFFFFFF : 0xFF000000);
    }

    void DrawFillAbove()
    {
        var fill = (ScreenFill)app.scr_flg[flg_screen_fill];
        if (fill is ScreenFill.Black or ScreenFill.White) draw.FillScreen(fill == ScreenFill.White ? 0xFFFFFFFF : 0xFF000000);
        if (fill is ScreenFill.BlackButMessage or ScreenFill.WhiteButMessage)
            draw.fillRectRGB(-sys.screen_ofx, -sys.screen_ofy, sys.screen_width, 324 + 2 * sys.screen_ofy,
                fill == ScreenFill.WhiteButMessage ? 0xFFFFFFFF : 0xFF000000);
    }
}
