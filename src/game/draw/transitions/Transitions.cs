// The transition between two screens: one at a time, for the whole game.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    const int EndedBit = 0x80;

    /// <summary>A transition of this kind runs: the screen counts it with <see cref="disp_efe_ctrl"/> and draws it with <see cref="efe_draw"/>.</summary>
    public bool efe_runs => efe_draw_flg != 0 && (efe_draw_flg & EndedBit) == 0;

    /// <summary>The one that runs only reveals what is there already.</summary>
    public bool RevealsScreen => Transition.Reveals(efe_draw_flg);

    /// <summary>One runs that covers the screen or reveals it.</summary>
    public bool ChangesScreen => Transition.Covers(efe_draw_flg) || Transition.Reveals(efe_draw_flg);

    /// <summary>
    /// Starts a transition of 2 x <paramref name="time"/> frames. What <paramref name="spd"/> and <paramref name="bg"/> mean
    /// is told with each kind of <see cref="Transition"/>. A bg of 9 stands for the map that a script hands over.
    /// </summary>
    public void efe_set(int flg, int time, int spd, int bg, int key_wait)
    {
        const int Middle = 9999, FromVariable = 9;
        if (flg is Transition.BoxOpens or Transition.BoxCloses)
        {
            if (spd == Middle) spd = 360;
            if (bg == Middle) bg = 240;
        }
        int frames = 2 * Math.Max(time, 1);
        efe_start(flg, frames);
        efe_draw_spd = spd;
        efe_draw_next_bg = bg == FromVariable ? app.scr_hensu[hensu_event_map] : bg;
        efe_draw_key_wait = key_wait;
        switch (flg)
        {
            case Transition.Blink or Transition.Blink2:
                efe_draw_spd = Math.Max(spd, 1);
                efe_draw_next_bg &= 15;
                break;
            case Transition.BandsLeave or Transition.BandsEnter: SetBands(frames); break;
            case Transition.BoxOpens or Transition.BoxCloses: SetBox(spd, bg, frames); break;
            case Transition.CombOpens or Transition.CombCloses: SetComb(frames); break;
            case Transition.Zoom: SetZoom(spd, frames); break;
        }
    }

    /// <summary>Starts a transition without parameters that lasts exactly so many frames.</summary>
    public void efe_start(int kind, int frames)
    {
        efe_draw_flg = kind;
        efe_draw_time = efe_draw_st_time = frames;
        efe_draw_spd = efe_draw_next_bg = efe_draw_key_wait = 0;
    }

    /// <summary>The screen turns black, sooner where another fade covers it by now: nobody sees in between what that hides.</summary>
    public void Darken()
    {
        const int Frames = 8;
        int covered = efe_draw_flg switch
        {
            Transition.FadeFromBlack or Transition.FadeFromWhite => Left,
            Transition.FadeToBlack or Transition.FadeToWhite => Passed,
            _ => 0,
        };
        int left = covered > 0 ? Math.Max(Frames * (efe_draw_st_time - covered) / efe_draw_st_time, 1) : Frames;
        efe_start(Transition.FadeToBlack, Frames);
        efe_draw_time = left;
    }

    /// <summary>Each band starts somewhere else and arrives with the others, at pixel 808.</summary>
    void SetBands(int frames)
    {
        for (int i = 0; i < 32; i++)
        {
            efe_draw_slide_x[i] = (short)(-40 - 5 * (sys.srnd() % 30));
            efe_draw_slide_spd[i] = (short)(32 * (808 - efe_draw_slide_x[i]) / frames);
        }
    }

    /// <summary>The starts of the strips form an arrow that points at the middle of the screen.</summary>
    void SetComb(int frames)
    {
        for (int i = 0; i < 32; i++)
        {
            efe_draw_slide_x[i] = (short)(i < 16 ? -8 * i : 8 * i - 256);
            efe_draw_slide_spd[i] = (short)(1080 / frames);
        }
    }

    void SetZoom(int percent, int frames)
    {
        efe_draw_next_bg = (int)((percent / 100f - layer_zoom[1]) * 65536 / frames);
        efe_para_fix[0] = (int)(layer_zoom[1] * 65536);
    }

    /// <summary>The four bands around the box reach from the edges of the visible screen to the point.</summary>
    void SetBox(int x, int y, int frames)
    {
        efe_draw_spd = efe_draw_next_bg = 0;
        int right = sys.screen_width - sys.screen_ofx, bottom = sys.screen_height - sys.screen_ofy;
        efe_para_fix[0] = 4096 * (y + sys.screen_ofy) / frames;
        efe_para_fix[1] = 4096 * (bottom - y) / frames;
        efe_para_fix[2] = 4096 * (x + sys.screen_ofx) / frames;
        efe_para_fix[3] = 4096 * (right - x) / frames;
    }

    /// <summary>Counts the transition down by a frame; true on the frame on which it ends.</summary>
    public bool disp_efe_ctrl()
    {
        if (sys.not_render_flg && efe_draw_flg is (Transition.FadeFromBlack or Transition.FadeFromWhite)) return false; // what nobody sees grows no lighter
        if (efe_draw_time == efe_draw_st_time && Transition.Reveals(efe_draw_flg))
            hud.Fill(ScreenFill.None);
        if (efe_wait_pha == WarpBox.Opening && efe_draw_flg == Transition.BoxOpens)
        {
            var (x, y) = PlaceOfHero(); // the view jumps after him when the box already opens
            SetBox(x, y, efe_draw_st_time);
        }
        if (--efe_draw_time != 0) return false;

        LeaveScreen(efe_draw_flg);
        efe_draw_flg |= EndedBit;
        // The question that the Back key asks holds everything else.
        if (sys.Ends) return true;
        GoOnWithWarp();
        return true;
    }

    /// <summary>Counts the running transition and draws it; false when it has ended.</summary>
    public bool Fading()
    {
        if (disp_efe_ctrl()) return false;
        efe_draw();
        return true;
    }

    /// <summary>What is left on the screen: covered ones stay black or white until a transition reveals them.</summary>
    void LeaveScreen(int kind)
    {
        if (Transition.Covers(kind))
        {
            sys.Hide(1);
            hud.Fill(kind == Transition.FadeToWhite ? ScreenFill.White : ScreenFill.Black);
        }
        else if (kind == Transition.Zoom) layer_zoom[1] = efe_draw_spd / 100f;
    }

    void GoOnWithWarp()
    {
        if (efe_wait_pha == WarpBox.Opening) (efe_draw_flg, efe_wait_pha) = (0, WarpBox.None);
        if (efe_wait_pha != WarpBox.Closing) return;
        efe_wait_pha = WarpBox.Closed;
        if (efe_wait_worp_x != -1)
        {
            map.chara_worp(efe_wait_worp_x, efe_wait_worp_y, efe_wait_worp_muki);
            efe_wait_worp_x = -1;
        }
        if (!game.field.Ends) efe_wait_set(WarpBox.Opening);
    }

    /// <summary>Whoever began the transition has seen its end; or it ends here.</summary>
    public void EndTransition() => efe_draw_flg = 0;

    /// <summary>The player need not look on.</summary>
    public void StayNoLonger() => efe_draw_key_wait = 0;

    /// <summary>The hero is put to a map pixel as soon as the box around him is closed.</summary>
    public void WarpWhenClosed(int x, int y, int muki) => (efe_wait_worp_x, efe_wait_worp_y, efe_wait_worp_muki) = ((short)x, (short)y, (sbyte)muki);

    /// <summary>A game that goes on appears as if the hero had just been moved, and so does a map that he comes back into after a fall.</summary>
    public void ArriveBehindBox() => efe_wait_pha = WarpBox.Closed;

    /// <summary>Nothing is left to follow from a transition of the last game.</summary>
    public void ForgetWarp() => (efe_wait_pha, efe_wait_worp_x) = (WarpBox.None, -1);

    /// <summary>Closes a box around the hero, which holds warps back until it is closed; or opens it.</summary>
    public void efe_wait_set(WarpBox pha)
    {
        if (pha is WarpBox.None or WarpBox.Closed) return;
        var (x, y) = PlaceOfHero();
        efe_set(pha == WarpBox.Opening ? Transition.BoxOpens : Transition.BoxCloses, 4, x, y, 0);
        if (pha != WarpBox.OnlyCloses) efe_wait_pha = pha;
    }

    /// <summary>The middle of the hero on the screen, in the view that follows him; the screen's middle when none does.</summary>
    (int x, int y) PlaceOfHero()
    {
        const int HalfCell = 32;
        FieldCharacter hero = this.hero.Self;
        foreach (FieldView view in map.v2_scr)
            if (view.chr == this.hero.plyIdx)
                return (hero.x - view.x + view.ofs_x - sys.screen_ofx + HalfCell, hero.y - view.y + view.ofs_y - sys.screen_ofy + HalfCell);
        return (360, 240);
    }
}
