// What a transition looks like in each of its frames.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Frames of the running transition that have passed, and that are left.</summary>
    int Passed => efe_draw_st_time - efe_draw_time;
    int Left => efe_draw_time;

    // The visible screen with its margins.
    int X0 => -sys.screen_ofx;
    int Y0 => -sys.screen_ofy;
    int W => sys.screen_width;
    int H => sys.screen_height;

    /// <summary>Draws the running transition over the screen.</summary>
    public void efe_draw()
    {
        switch (efe_draw_flg)
        {
            case Transition.Blink or Transition.Blink2: DrawBlink(); break;
            case Transition.BarsShrink: DrawBars(Math.Max(0, W / 12 - efe_draw_spd * Passed - 2), 1); break;
            case Transition.BarsGrow: DrawBars(Math.Min(W / 12, efe_draw_spd * Passed + 2), 0); break;
            case Transition.BandsLeave: DrawLeavingBands(); break;
            case Transition.BandsEnter: DrawEnteringBands(); break;
            case Transition.BlindsClose: DrawBlinds(); break;
            case Transition.FrameShrinks: DrawFrame(Left); break;
            case Transition.FrameGrows: DrawFrame(Passed); break;
            case Transition.BoxOpens: DrawBox(Left + 1); break;
            case Transition.BoxCloses: DrawBox(Passed + 1); break;
            case Transition.FadeFromBlack: DrawFade(Left, 0x000000, 2); break;
            case Transition.FadeToBlack: DrawFade(Passed, 0x000000, 2); break;
            case Transition.FadeFromWhite: DrawFade(Left, 0xFFFFFF, 1); break;
            case Transition.FadeToWhite: DrawFade(Passed, 0xFFFFFF, 1); break;
            case Transition.Flash: DrawFlash(efe_draw_next_bg & 0xFFFFFF, 2); break;
            case Transition.FlashWhite: DrawFlash(0xFFFFFF, 1); break;
            case Transition.CombOpens: DrawComb(opens: true); break;
            case Transition.CombCloses: DrawComb(opens: false); break;
            case Transition.Zoom:
                layer_zoom[1] = efe_draw_next_bg / 65536f * Passed + efe_para_fix[0] / 65536f;
                break;
            case Transition.BattleBegins: DrawBattleEntry(); break;
        }
    }

    void SetBlack() => __setColor(0);

    /// <summary>A rectangle in the current colour; one without width or height is nothing.</summary>
    void Fill(int x, int y, int w, int h)
    {
        if (w > 0 && h > 0) _fillRect(x, y, w, h);
    }

    /// <summary>
    /// Along the edges alone, fainter towards the middle:
    /// who walks through mud sees it almost four times a second, and whole screens that flash so often can harm.
    /// </summary>
    void DrawBlink()
    {
        const int Rings = 3, Thick = 8, Strongest = 160;
        if (Left / 2 % (2 * efe_draw_spd) > 1) return;
        for (int ring = 0; ring < Rings; ring++)
        {
            int edge = Thick * ring;
            setColor(data.col_tbl[efe_draw_next_bg], Strongest >> ring);
            FillFrame(X0 + edge, Y0 + edge, W - 2 * edge, H - 2 * edge, Thick);
        }
    }

    void FillFrame(int x, int y, int w, int h, int thick)
    {
        Fill(x, y, w, thick);
        Fill(x, y + h - thick, w, thick);
        Fill(x, y + thick, thick, h - 2 * thick);
        Fill(x + w - thick, y + thick, thick, h - 2 * thick);
    }

    /// <summary>Twelve bars, 20 pixels apart. Shrinking ones keep their right edge (1), growing ones their left (0).</summary>
    void DrawBars(int w, int keptEdge)
    {
        SetBlack();
        int h = efe_draw_next_bg != 0 ? efe_draw_next_bg : H;
        for (int k = keptEdge; k < 12 + keptEdge; k++) Fill(X0 - w * keptEdge + 20 * k, Y0, w, h);
    }

    /// <summary>Bands with a pointed left end fly off to the right.</summary>
    void DrawLeavingBands()
    {
        SetBlack();
        for (int i = 0; i < 32; i++)
        {
            int p = efe_draw_slide_x[i] + Passed * efe_draw_slide_spd[i] / 32, px = X0 + p;
            for (int row = 0; row < 7; row++)
            {
                int length = 8 * (4 - Math.Abs(row - 3));
                Fill(px - length, Y0 + 8 * i + row, length, 1);
            }
            Fill(px, Y0 + 8 * i, Math.Max(0, W - p), 8);
        }
    }

    /// <summary>Arrows fly in from the left and leave black behind them.</summary>
    void DrawEnteringBands()
    {
        SetBlack();
        ReadOnlySpan<int> top = [0, 2, 5, 8, 12, 15, 18, 20];
        for (int i = 0; 20 * i < H; i++)
        {
            int tail = X0 + efe_draw_slide_x[i % 32], moved = Passed * efe_draw_slide_spd[i % 32] / 32 + 8, y = Y0 + 20 * i;
            for (int row = 0; row < 7; row++)
                Fill(tail + moved, y + top[row], 8 * (4 - Math.Abs(row - 3)), top[row + 1] - top[row]);
            Fill(tail, y, moved, 20);
        }
    }

    /// <summary>Slats close one after another, from the upper and the lower edge towards the middle.</summary>
    void DrawBlinds()
    {
        SetBlack();
        int m = Math.Min(Passed, 14), slats = (H + 39) / 40;
        for (int i = 0; i <= Passed && i < slats; i++)
        {
            int h = Math.Min(20, 2 * (Passed - i) + 1);
            Fill(X0, 20 * i + Y0 + 14 - m, W, h);
            Fill(X0, 474 - Y0 - 20 * i - m, W, h);
        }
    }

    /// <summary>A frame along the edges of the screen, up to 120 pixels wide.</summary>
    void DrawFrame(int frames)
    {
        SetBlack();
        int s = (int)((long)frames * (120 * 65536 / efe_draw_st_time) / 65536);
        FillFrame(X0, Y0, W, H, s);
    }

    void DrawBox(int frames)
    {
        SetBlack();
        int top = Grown(0, frames), bottom = Grown(1, frames), left = Grown(2, frames), right = Grown(3, frames);
        Fill(X0, Y0, W, top);
        Fill(X0, Y0 + H - bottom, W, bottom);
        Fill(X0, Y0, left, H);
        Fill(X0 + W - right, Y0, right, H);
    }

    int Grown(int side, int frames) => (int)((long)frames * efe_para_fix[side] / 4096);

    /// <summary>Thicker or thinner by the same whole step in each frame.</summary>
    void DrawFade(int frames, int rgb, sbyte mode) =>
        DrawVeil(255 / efe_draw_st_time * frames, rgb, mode, efe_draw_next_bg != 0 ? efe_draw_next_bg : H);

    /// <summary>Half a sine wave, up to the strongest alpha and back.</summary>
    void DrawFlash(int rgb, sbyte mode) =>
        DrawVeil((int)((long)efe_draw_spd * sys.sin_get(180 / efe_draw_st_time * Passed) / 65536), rgb, mode, H);

    /// <summary>Mode 1 adds the colour to the screen, 2 lays it over.</summary>
    void DrawVeil(int alpha, int rgb, sbyte mode, int h)
    {
        alpha_mode = mode;
        fillRectRGB(X0, Y0, W, h, (long)Math.Clamp(alpha, 0, 255) << 24 | (uint)rgb);
        alpha_mode = 0;
    }

    /// <summary>Eight pictures over the whole screen, two frames each, then black.</summary>
    void DrawBattleEntry()
    {
        const int CellWidth = 256, CellHeight = 128;
        int picture = Passed / 2;
        if (picture is >= 1 and <= 7)
            SprReqSubF(all_img[ImageSlot.BattleEntry], X0, Y0, CellWidth * (picture % 2), CellHeight * (picture / 2), CellWidth, CellHeight,
                (W + 2f) / CellWidth, (H + 2f) / CellHeight);
        else if (picture > 7)
        {
            SetBlack();
            Fill(X0, Y0, W, H);
        }
    }
}
