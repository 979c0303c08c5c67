// The way into a battle and back to the field. The battle itself decides in each phase which one follows.
using Tollmire.Draw;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    void StepBattlePhase()
    {
        switch (gamPha)
        {
            case game_phase_battle_setup:
                flow.pha_btl_ini();
                tap.StopWalk();
                break;
            case game_phase_battle_retry: flow.pha_btl_retry_ini(); break;
            case game_phase_battle_map: flow.pha_btl_ini_map(); break;
            case game_phase_battle_init: flow.pha_btl_ini_map2(); break;
            case game_phase_battle_loading: LoadBattle(); break;
            case game_phase_battle_setup2: flow.pha_btl_ini2(); break;
            case game_phase_battle_setup3:
                flow.pha_btl_ini3();        // shows the figure once more
                now_loading_type = 0;
                break;
            case game_phase_battle: flow.pha_btl(); break;
            case game_phase_battle_close: flow.pha_btl_end_ini(); break;
            case game_phase_battle_end:
                const int FramesOfLoading = 5;
                genCnt = FramesOfLoading;
                flow.pha_btl_end();
                break;
            case game_phase_battle_return: ReturnFromBattle(); break;
        }
    }

    public void BeginLoadingBattle()
    {
        ply_fbx_load_idx = 0;
        GoTo(game_phase_battle_loading);
    }

    /// <summary>Each step loads one of the three teams' twelve members, and before the first battle some of the effects.</summary>
    void LoadBattle()
    {
        const int MemberModel = 16, Members = 12;
        char_font_set(MemberModel);
        view.LoadEffects();
        draw.FillBlack();
        draw_now_loading(sysTim);
        if (++ply_fbx_load_idx < Members) return;
        ply_fbx_load_idx = 0;
        GoTo(game_phase_battle_setup2);
    }

    /// <summary>Nobody saves in a battle. Where an event forbids it anyway, its lock stays, and it shows the field again by itself.</summary>
    public void ForbidSavingInBattle()
    {
        if (app.scr_hensu[hensu_save_lock] == 0) app.scr_hensu[hensu_save_lock] = UntilBattleEnds;
    }
    const int UntilBattleEnds = 2;

    /// <summary>The battle is over. False: an event still forbids to save.</summary>
    public bool AllowSavingAgain()
    {
        if (app.scr_hensu[hensu_save_lock] != UntilBattleEnds) return false;
        app.scr_hensu[hensu_save_lock] = 0;
        return true;
    }

    void ReturnFromBattle()
    {
        draw.FillBlack();
        if (genCnt >= 1)
        {
            genCnt--;
            draw_now_loading(sysTim);
            if (genCnt >= 1) return;
        }
        chars.map_chr_img_set();
        if (map_op_del_flg) LoadFieldSheets();
        if (AllowSavingAgain()) draw.efe_start(Transition.FadeFromBlack, 10);
        GoTo(game_phase_field);
        DoneWith(ScreenOpen);
        ShowButtons();
        draw.ReturnZoom();
        input.key_buf_clear();
        shop.SettleBattlePoints();
        hero.encounters.CallIsOver();
    }
}
