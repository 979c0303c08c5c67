// The opening and the ending: pictures behind a text that rises. Holding the select key, or a finger anywhere,
// makes both run faster.
using Tollmire.Draw;
using Tollmire.Sound;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    /// <summary>Steps of <see cref="picturePhase"/>.</summary>
    const int EndingStart = 0, OpeningStart = 1, OpeningReset = 2, OpeningText = 3, OpeningFade = 4,
        EndingFadeIn = 5, StaffRoll = 6, EndingFade = 7;

    const int OpeningMusic = 8, Hurry = 16, HintTime = 90;

    int picturePhase;

    /// <summary>Frames for which it is told how to hurry: whoever presses a key and lets it go wants to.</summary>
    int hintTime;

    /// <summary>Pixels from one line of a rising text to the next.</summary>
    const int LineHeight = 52;

    /// <summary>Loads the pictures behind the opening.</summary>
    void LoadOpening()
    {
        int slot = ImageSlot.Opening;
        foreach (int[] row in data.prologue_img_tbl[0])
            if (row[0] != -1) draw.image_ptn_set_name_png("set1", slot++, row[0]);
    }

    void StepPictures()
    {
        draw.FillBlack();
        input.PlaceScreenButton(KEY_DIR_SELECT);
        clock += input.Held(KEY_DIR_SELECT) ? Hurry : 1;
        RunPictures();
        if (input.Pressed(_KEY_DIR_SELECT)) hintTime = HintTime;
        if (hintTime > 0 && picturePhase is OpeningText or StaffRoll) ShowHint();
    }

    static readonly Text hint = new("押しつづけると速く進みます。", "Keep it pressed to go faster.");

    /// <summary>On a window of its own: behind it there may be bright water.</summary>
    void ShowHint()
    {
        const int Height = 36, Margin = 16;
        int top = 436 + sys.screen_ofy;
        using var letters = draw.Letters(20);
        int width = draw.str_getWidth(Say(hint)) + 2 * Margin;
        draw.window_draw(360 - width / 2, top, width, Height, WindowStyle.Glass, 0, 100);
        draw.Caption(hint, 360, top + (Height - draw.font_size) / 2, TextColour.White);
        hintTime--;
    }

    void RunPictures()
    {
        switch (picturePhase)
        {
            case OpeningStart or OpeningReset:
                if (picturePhase == OpeningStart) snd.bgm_req(OpeningMusic);
                BeginText(OpeningText);
                StepOpening();
                break;
            case OpeningText: StepOpening(); break;
            case OpeningFade:
                DrawPictures();
                if (draw.Fading()) break;
                draw.FillBlack();
                GoToFirstMap();
                break;
            case EndingStart:
                snd.bgm_req(0);
                picturePhase = EndingFadeIn;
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
        clock = 0;
        picturePhase = step;
    }

    void GoToFirstMap()
    {
        draw.image_delete([ImageSlot.Opening]);
        draw.EndTransition();
        sys.GoTo(game_phase_map_change);
        snd.se_stop(SoundDriver.CH_BGM);
        input.SoftKeys(Caption.None);
        input.EndRepeat(_KEY_DIR_SELECT);       // whoever has hurried this far reads the first conversation from its beginning
    }

    /// <summary>It ends when its last words have gone. Behind them there may be empty lines.</summary>
    void StepOpening()
    {
        const int Top = 115, Bottom = 394;
        DrawPictures();
        Text[] lines = data.prologue_str;
        int end = 0;
        for (int i = 0; i < lines.Length; i++)
        {
            string text = Say(lines[i]);
            if (string.IsNullOrWhiteSpace(text)) continue;
            int below = LineHeight * (i + 1);
            DrawRising(text, TextColour.White, Bottom + below - clock, Top, Bottom);
            end = below + Bottom - Top;
        }
        if (clock < end) return;
        picturePhase = OpeningFade;
        draw.efe_start(Transition.FadeToBlack, 20);
    }

    /// <summary>A line of a text that rises. It fades in at the lower edge and out at the upper one. With a dark edge it can be read on a bright sky.</summary>
    void DrawRising(string text, int colour, int y, int top, int bottom, bool edged = false)
    {
        const int Fade = 48, Shade = 4, Faint = 4;
        int left = 360 - draw.str_getWidth(text) / 2, inside = Math.Min(Math.Min(y - top, bottom - y), Fade), opacity = inside * 255 / Fade;
        if (inside <= 0) return;
        if (edged)
        {
            draw.setColor(0, opacity / Faint);
            draw.Around(text, left, y, Shade);
            draw.setColor(0, opacity);
            draw.Around(text, left, y);
        }
        draw.setColor(colour, opacity);
        draw.drawString(text, left, y);
    }

    void DrawPictures()
    {
        int slot = ImageSlot.Opening;
        foreach (int[] picture in data.prologue_img_tbl[0])
            if (picture[0] != -1) DrawPicture(draw.all_img[slot++], picture[1], picture[2], picture[3], picture[4], inItsOwnSize: picture[5] != 0);
    }

    /// <summary>A picture around a point. Its times count in pairs of frames; it comes and goes within 33 of them.</summary>
    void DrawPicture(int texture, int start, int length, int x, int y, bool inItsOwnSize)
    {
        int alpha = Presence(clock - 2 * start, 2 * length);
        if (alpha <= 0) return;
        if (inItsOwnSize) draw.Stretched(texture, x, y, draw.tex_getWidth(texture), draw.tex_getHeight(texture), alpha);
        else draw.Background(texture, 768, alpha, x, y);
    }

    /// <summary>How much of a picture is seen that comes and goes within so many frames, in percent.</summary>
    static int Presence(int time, int frames)
    {
        const int Fade = 66;
        return Math.Clamp(Math.Min(time, frames - time), 0, Fade) * 100 / Fade;
    }
}
