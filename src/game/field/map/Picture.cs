// Draws the field: the map below its people, the people, the map above them, and then the interface.
namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>The whole picture of a frame. Notices and the map of the world lie over it.</summary>
    public void paint_scr()
    {
        const int White = 2;
        if (chars.eveChrCnt == 0)
        {
            draw.FillScreen(flags[flg_blank] == White ? 0xFFFFFFFF : 0xFF000000);
            return;
        }
        if (refusal != null)
        {
            script.dialog(refusal);
            refusal = null;
        }
        gctrl_v2_ctrl_draw();
        hud.cock_disp();
    }

    /// <summary>The map with everybody on it; side by side with another part of it while a scene shows two.</summary>
    public void gctrl_v2_ctrl_draw()
    {
        for (int v = 0; v <= hensu[hensu_view_cnt] && v < v2_scr.Length; v++)
        {
            v2_scr_idx = v;
            int cornerX = scr.x, cornerY = scr.y;
            gctrl_scroll_map();
            if (flags[flg_screen_fill] != 0) continue;
            draw.setClipPush();
            draw.setClip(scr.ofs_x - sys.screen_ofx, -sys.screen_ofy, scr.put_dot_size_x, scr.put_dot_size_y);
            // The corner of the last picture is somewhere else now. Of two views nothing may glide into the other one.
            if (!TwoViews) draw.GlideOver(new(InViewX(cornerX), InViewY(cornerY)));
            DrawView();
            draw.setClipPop();
        }
        v2_scr_idx = 0;
        if (TwoViews) draw.fillRectRGB(v2_scr[1].ofs_x - sys.screen_ofx - 1, -sys.screen_ofy, 2, sys.screen_height, 0xFFFFFFFF);
        draw.req_flush();
        draw.g2d_req_init(draw.layer_zoom[draw.cam_layer]);
        weather.DrawOver();
    }

    bool TwoViews => hensu[hensu_view_cnt] != 0;

    void DrawView()
    {
        bool zoomed = draw.layer_zoom[1] != 1;
        if (zoomed) draw.CutPictures(false);
        DrawTiles(Pass.Ground);
        DrawTiles(Pass.BelowPeople);
        cobweb_draw();
        chars.DrawPuzzles();
        chars.char_disp();
        draw.LieOnGround();
        hero.DrawFire();
        DrawTiles(Pass.AbovePeople);
        DrawTiles(Pass.Top);
        chars.char_disp_sub();
        draw.LieOnGround();
        DrawTapMark();
        DrawThrowMark();
        hud.fukidasi_draw();
        weather.Draw();
        drifting.Draw();
        chars.top_draw_chr_disp();
        map_circle_draw();
        if (zoomed) draw.CutPictures(true);
    }

    /// <summary>The place to which a tap sends the hero; it pulses.</summary>
    void DrawTapMark()
    {
        const int Hidden = 9999;
        if (tap.ply_next_pos_disp_x < 0 || tap.ply_next_pos_disp_y < 0 || tap.ply_next_talk_id == Hidden) return;
        DrawMark(tap.ply_next_pos_disp_x, tap.ply_next_pos_disp_y);
    }

    /// <summary>Whoever carries something and stands sees where it would land.</summary>
    void DrawThrowMark()
    {
        if (hero.Carries && Hero.Arrived && hud.FieldIsFree && hero.ThrowsTo is var (x, y)) DrawMark(x, y);
    }

    void DrawMark(int x, int y)
    {
        const int Mark = 64;
        int alpha = 100 - data.mark_alpha_tbl[sys.sysTim / 4 % data.mark_alpha_tbl.Length];
        draw.draw_ptn_sub2(Mark, ScreenX(x) + 3, ScreenY(y) + 20, alpha: alpha);
    }

    /// <summary>Where a map pixel lies on the screen, in the current view.</summary>
    public int ScreenX(int x) => InViewX(x) + scr.ofs_x - sys.screen_ofx;
    public int ScreenY(int y) => InViewY(y) + scr.ofs_y - sys.screen_ofy;

    /// <summary>How far it is from the view's upper left corner. The round world has it on both sides: the nearer one counts.</summary>
    public int InViewX(int x) => Nearer(x - scr.x, scr.put_dot_size_x, map_size_x);
    public int InViewY(int y) => Nearer(y - scr.y, scr.put_dot_size_y, map_size_y);

    int Nearer(int at, int size, int cells)
    {
        if (!InTheWorld) return at;
        int round = CellSize * cells - 2 * Seam;
        return at > (size + round) / 2 ? at - round : at < (size - round) / 2 ? at + round : at;
    }
}
