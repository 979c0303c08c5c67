// The system dialog: one short notice over everything, until the player has seen it.
using Tollmire.Draw;

namespace Tollmire.Script;

public sealed partial class EventScripts
{
    /// <summary>Kinds of <see cref="dialogFlg"/>: over the field, over a menu.</summary>
    const int PlainBox = 1, MenuBox = 2;

    /// <summary>The notice, its second line, and the small words below them.</summary>
    string diaStr = "", diaSubStr = "", diaSmall = "";

    /// <summary>Opens the notice. Keys rest for a moment, so that the one that caused it does not close it.</summary>
    public void dialog(string text, string below = "")
    {
        if (dialogFlg == 0) dialogFlg = PlainBox;
        ClearCaptions();
        (diaStr, diaSubStr) = (text, below);
        input.Blank(5);
        diaTim = sys.sysTim;
    }

    /// <summary>A notice over the title or a menu, with small words below it.</summary>
    public void MenuNotice(string text, string below = "", string small = "")
    {
        dialogFlg = MenuBox;
        diaSmall = small;
        dialog(text, below);
    }

    public void CloseDialog() => (dialogFlg, diaSubStr, diaSmall) = (0, "", "");

    void ClearCaptions()
    {
        input._setSoftLabel(1, Caption.None);
        input._setSoftLabel(0, Caption.None);
    }

    /// <summary>Draws the open notice for a step.</summary>
    public void DrawDialog()
    {
        ClearCaptions();
        DrawBehind();
        var (y, height, baseline, mark, markY) = dialogFlg == MenuBox ? (94, 236, 200, 63, 294) : (205, 230, 300, 281, 399);
        draw.fillRectRGB(0, 0, 720, 480, 0x7F000000);
        draw.__setColor(TextColour.White);
        draw.window_draw(14, y, 694, height, WindowStyle.Framed, 0, 100);
        if (!input.Deaf) draw.draw_ptn(mark, 664, markY + diaTim / 4 % 5);
        input.PlaceScreenButton(KEY_DIR_1);
        diaTim++;
        DrawDialogTexts(baseline);
    }

    /// <summary>What is seen around a notice: the field, a battle, or the title with the screen over it. None of its buttons answers.</summary>
    public void DrawBehind()
    {
        if (sys.gamPha == game_phase_field)
        {
            if (menu.Top != null) hud.Show(HudLayer.MenuStack);
            map.paint_scr();
        }
        else if (sys.gamPha == game_phase_battle) flow.ShowStill();
        else if (sys.OnTitle)
        {
            title.draw_title();
            menu.DrawScreen();
        }
        input.TakeButtonsAway();
    }

    /// <summary>The notice, a second line, and small words below; the block is centred on the baseline.</summary>
    void DrawDialogTexts(int y)
    {
        const int LineHeight = 36;
        if (diaSubStr != "") y -= diaSmall != "" ? 32 : 16;
        draw.__setColor(TextColour.Red);
        draw.drawString_sub(diaStr, 360, y, DrawLayer.StrCaption);
        if (diaSubStr != "") draw.drawString_sub(diaSubStr, 360, y + LineHeight, DrawLayer.StrCaption);
        draw.__setColor(TextColour.White);
        if (diaSmall != "") draw.drawString_sub(diaSmall, 360, y + LineHeight * 2, DrawLayer.StrCaption);
    }
}
