// The way into a battle: one step in each frame, behind the loading picture. A second try of a lost battle begins with the second step.
using Tollmire.Shop;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Puts the field away, and keeps everything for a second try.</summary>
    public void pha_btl_ini()
    {
        sys.BusyWith(App.AppFrame.ScreenOpen);
        sys.HideButtons();
        Remember();
        draw.ctl_img_free();
        chars.map_chr_img_free();
        sys.FreeFieldPictures();
        draw.KeepZoom();
        sys.GoTo(game_phase_battle_retry);
        ShowLoading();
    }

    /// <summary>The game as it was when the battle began, for a second try, and what an event asked of it.</summary>
    readonly sbyte[] mem_flg_btl = new sbyte[FlagCount];
    readonly short[] mem_hensu_btl = new short[VariableCount];
    EventBattle mem_btl_event = new();

    void Remember()
    {
        if (app.scr_hensu[hensu_side_state] == 0) app.scr_flg[flg_arena_fight] = 0; // whatever a scene has left behind
        app.scr_flg.CopyTo(mem_flg_btl, 0);
        app.scr_hensu.CopyTo(mem_hensu_btl, 0);
        mem_btl_event = btl_event with { };
        btl_retry_flg = false;
    }

    /// <summary>Begins the battle once more, with everything as it was. Only the points that were spent are gone.</summary>
    public void btl_retry()
    {
        shop.SettleBattlePoints();
        mem_flg_btl.CopyTo(app.scr_flg, 0);
        mem_hensu_btl.CopyTo(app.scr_hensu, 0);
        btl_event = mem_btl_event with { };
        btl_retry_flg = true;
        snd.bgm_stop();
        sys.GoTo(game_phase_battle_retry);
    }

    /// <summary>Every battle begins here, the first try as well.</summary>
    public void pha_btl_retry_ini()
    {
        sys.ForbidSavingInBattle();
        hud.Fill(ScreenFill.None);
        input.SoftKeys(Caption.None);
        if (!btl_retry_flg) view.btl_chr_img_init();
        sys.GoTo(game_phase_battle_map);
        ShowLoading();
    }

    /// <summary>Chooses the battlefield.</summary>
    public void pha_btl_ini_map()
    {
        input.SoftKeys(right: Caption.None);
        if (!btl_retry_flg)
        {
            int map = app.scr_hensu[hensu_map];
            keep_btl_field = btl_event.scr_btl_field >= 0 ? btl_event.scr_btl_field
                : (short)(map > 0 ? view.btl_map_num_set(map - 1) : FieldOfWorld());
            btl_event.scr_btl_field = -1;
            view.btl_map_png_set(keep_btl_field);
        }
        sys.GoTo(game_phase_battle_init);
        ShowLoading();
    }

    /// <summary>On the world map the ground under the hero decides.</summary>
    int FieldOfWorld()
    {
        const int Sea = 7;
        if (app.scr_flg[flg_vehicle] == Ride.Ship) return Sea;
        FieldCharacter hero = this.hero.Self;
        return map.map_data_put[hero.x / 64, hero.y / 64] switch
        {
            2 or 3 => 6,
            4 => 10,
            8 or (>= 25 and <= 27) or (>= 41 and <= 43) or (>= 57 and <= 59) => 8,
            6 or 7 or (>= 19 and <= 21) or (>= 35 and <= 37) or (>= 51 and <= 53) => 4,
            (>= 22 and <= 24) or (>= 38 and <= 40) or (>= 54 and <= 56) => 5,
            _ => 3,
        };
    }

    /// <summary>Forgets the last battle. Nobody flees from one that the story has begun.</summary>
    public void pha_btl_ini_map2()
    {
        btl_init();
        fight.btl_esc_flg = shop.Opened is not (SideMode.Battle or SideMode.BattleMayBeLost);
        draw.ShakeCamera(false);
        view.ReadEffects();
        input.Blank(2);
        sys.BeginLoadingBattle();
        ShowLoading();
    }

    /// <summary>The party comes in from the side, and the music begins.</summary>
    public void pha_btl_ini3()
    {
        const int Steps = 8;
        view.set_3d_camera(0, anew: true);
        view.btl_chr_icade_reset();                     // who has kept his model may have faded with it, for another team or in flight
        if (fight.btl_short_cut_num < Overwhelming)
            for (int idx = 0; idx < fight.btl_ply_max; idx++) view.ComeIn(idx, Steps);
        fight.keep_bgm_no = MusicOf(Group);
        snd.bgm_req(fight.keep_bgm_no);
        sys.GoTo(game_phase_battle);
        ShowLoading();
    }

    short MusicOf(int group)
    {
        const short Ordinary = 1;
        for (int i = 0; i < data.btl_bgm_bos_tbl.GetLength(0); i++)
            if (data.btl_bgm_bos_tbl[i, 0] == group) return data.btl_bgm_bos_tbl[i, 1];
        return Ordinary;
    }

    void ShowLoading()
    {
        draw.FillBlack();
        sys.draw_now_loading(sys.sysTim);
    }
}
