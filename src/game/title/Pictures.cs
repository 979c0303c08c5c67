// The opening and the ending: pictures behind a text that rises. Holding the select key, or a finger anywhere,
// makes both run faster.
using Tollmire.Draw;
using Tollmire.Sound;
using Tollmire.App;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    /// <summary>Steps of <see cref="GameLib.proPha"/>.</summary>
    const int EndingStart = 0, OpeningStart = 1, OpeningReset = 2, OpeningText = 3, OpeningFade = 4,
        EndingFadeIn = 5, StaffRoll = 6, EndingFade = 7, StraightToMap = 8;

    const int OpeningMusic = 8, NoPicture = 255;
    const int Hurry = 16;

    /// <summary>A line is on its way through the text window for this long, in the clock of its text; a new one follows every 26.</summary>
    const int LineTime = 26, TimeToLeave = 238, FirstLineTime = 260;
    const int LineHeight = 52, Rows = 9;

    /// <summary>Loads the pictures of a sequence.</summary>
    void prologue_img_set(int mode)
    {
        int slot = ImageSlot.Opening;
        foreach (int[] row in data.prologue_img_tbl[mode])
            if (row[0] != -1 && slot < ImageSlot.Opening + ImageSlot.OpeningCount) draw.image_ptn_set_name_png("set1", slot++, null, -1, row[0], 120);
        app.pro_img_pha_idx = 0;
        app.pro_img_idx = app.pro_img_old_idx = NoPicture;
    }

    void StepPictures()
    {
        draw.FillBlack();
        input.PlaceScreenButton(KEY_DIR_SELECT);
        app.genCnt += input.Held(KEY_DIR_SELECT) ? Hurry : 1;
        switch (app.proPha)
        {
            case OpeningStart or OpeningReset:
                if (app.proPha == OpeningStart) snd.bgm_req(OpeningMusic);
                BeginText(OpeningText);
                StepOpening();
                break;
            case OpeningText: StepOpening(); break;
            case OpeningFade:
                if (draw.Fading()) break;
                draw.FillBlack();
                GoToFirstMap();
                break;
            case StraightToMap: GoToFirstMap(); break;
            case EndingStart:
                snd.bgm_req(0);
                app.proPha = EndingFadeIn;
                draw.efe_start(Transition.FadeFromBlack, 20);
                if (!draw.Fading()) BeginText(StaffRoll);
                break;
            case EndingFadeIn:
                if (!draw.Fading()) BeginText(StaffRoll);
                break;
            case StaffRoll: StepStaffRoll(); break;
            case EndingFade:
                if (!draw.Fading()) EndEnding();
                break;
        }
    }

    void BeginText(int step)
    {
        app.genCnt = 0;
        app.pro_str_idx = -Rows;
        app.proPha = (sbyte)step;
    }

    void GoToFirstMap()
    {
        draw.image_delete([ImageSlot.Opening]);
        app.efe_draw_flg = 0;
        app.gamPha = game_phase_map_change;
        snd.se_stop(SoundDriver.CH_BGM);
        app.sftKeyChg = Caption.None;
    }

    void StepOpening()
    {
        DrawPictures();
        Text[] lines = data.prologue_str;
        int time = app.genCnt / 2;
        if (time >= LineTime * app.pro_str_idx + FirstLineTime) app.pro_str_idx++;
        SetTextBand(115, 394);
        draw.__setColor(TextColour.White);
        for (int i = 0; i < Rows; i++)
            if (app.pro_str_idx + i is var n && n >= 0 && n < lines.Length)
                draw.drawStringCenter(Say(lines[n]), 360, LineHeight * i + app.fonty + LineHeight * (app.genCnt / LineHeight) - 2 * time - 22);
        draw.setClipPop();
        if (time <= LineTime * lines.Length + TimeToLeave) return;
        app.proPha = OpeningFade;
        draw.efe_start(Transition.FadeToBlack, 20);
    }

    void SetTextBand(int top, int bottom)
    {
        draw.setClipPush();
        draw.setClip(0, top, AppFrame.LogicalWidth, bottom - top);
    }

    void DrawPictures()
    {
        int[][] rows = data.prologue_img_tbl[0];
        if (app.pro_img_pha_idx < rows.Length && app.genCnt / 2 >= rows[app.pro_img_pha_idx][1])
        {
            app.pro_img_old_idx = app.pro_img_idx;
            app.pro_img_idx = rows[app.pro_img_pha_idx][0] == -1 ? NoPicture : app.pro_img_pha_idx;
            app.pro_img_pha_idx++;
        }
        DrawPicture(app.pro_img_old_idx);
        DrawPicture(app.pro_img_idx);
    }

    /// <summary>A picture comes and goes within 33 pairs of frames.</summary>
    void DrawPicture(int row)
    {
        const int Fade = 33;
        if (row >= ImageSlot.OpeningCount) return;
        int[] picture = data.prologue_img_tbl[0][row];
        int time = app.genCnt / 2 - picture[1], length = picture[2], x = picture[3], y = picture[4];
        int alpha = time < Fade ? 3 * time : time <= length - Fade ? 100 : 3 * (length - time) + 1;
        if (time >= length || alpha < 1) return;
        int texture = draw.all_img[ImageSlot.Opening + row];
        if (picture[5] == 0) draw.Background(texture, 768, alpha, x, y);
        else draw.Stretched(texture, x, y, draw.tex_getWidth(texture), draw.tex_getHeight(texture), alpha);
    }
}
