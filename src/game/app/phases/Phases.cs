// The phase machine: each step runs the phase in gamPha, between what all phases have in common.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    const int TextSize = 24;

    bool begun;

    void paint_sub()
    {
        script.CountMessageTime();
        if (!begun)
        {
            begun = true;
            init_start_draw();
            return;
        }
        if (back_draw_cnt != 0)
        {
            back_draw_cnt--;
            FillBlack();
            return;
        }
        draw.setFont(0, TextSize);
        input.key_proc();
        bool guarded = app.keep_data_chk_start != 0;
        if (guarded) party.chr_soubi_keep();
        if (platform.PageIsOpen)
        {
            platform.StepPage();
            return;
        }
        if (app.dialogFlg != 0)
        {
            StepDialog();
            return;
        }
        if (app.get_res_mode != 0)
        {
            StepLoading();
            return;
        }
        CountStep();
        StepPhase();

        input.pad_chg_chk();
        if (back_draw_cnt != 0) FillBlack();
        if (app.efe_end_next_pha == -1) app.efe_end_next_pha = 0;
        ShowSoftKeys();
        // A game that began or was loaded in this very step has nothing to compare with yet.
        if (guarded && app.keep_data_chk_start != 0) party.ijyou_soubi_chk();
    }

    void CountStep()
    {
        app.sysTim++;
        app.curTim = app.sysTim / 2 % 3;
        app.curTim2 = app.sysTim / 4 % 3;
        app.key_pad_chg_draw = 0;
        if (app.pad_chg_wait <= 0) return;
        input.touch_pos_clr();
        chars.ply_next_pos_init();
        app.pad_chg_wait--;
    }

    void StepPhase()
    {
        switch (app.gamPha)
        {
            case game_phase_boot: StepBoot(); break;
            case game_phase_first_notice_setup: BeginNotice(); StepNotice(); break;
            case game_phase_first_notice: StepNotice(); break;
            case game_phase_font_setup: StepFontSetup(); break;
            case game_phase_version: EndStartImage(); LoadLogo(); break;
            case game_phase_logo_load: LoadLogo(); break;
            case game_phase_logo: StepLogo(); break;

            case game_phase_title_setup: SetUpTitle(); SetUpTitleMenu(); StepTitle(); break;
            case game_phase_title_menu_setup: SetUpTitleMenu(); StepTitle(); break;
            case game_phase_title_menu: StepTitle(); break;
            case game_phase_contact_start: platform.news_window_release(); StepContact(); break;
            case game_phase_contact: StepContact(); break;
            case game_phase_difficulty: StepDifficulty(); break;

            case game_phase_help_setup: OpenHelp(); StepHelp(); break;
            case game_phase_help: StepHelp(); break;
            case game_phase_option_setup: OpenOptions(); StepOptions(); break;
            case game_phase_option: StepOptions(); break;
            case game_phase_load_setup: OpenLoad(); StepLoad(); break;
            case game_phase_load: StepLoad(); break;
            case game_phase_save_setup: OpenSave(); StepSave(); break;
            case game_phase_save: StepSave(); break;
            case game_phase_title_review_setup: OpenReview(); StepReview(); break;
            case game_phase_title_review: StepReview(); break;

            case game_phase_pictures: StepPictures(); break;
            case game_phase_clear_save: StepClearPrompt(); break;

            case game_phase_map_change: ChangeMap(); break;
            case game_phase_map_load_wait: WaitForMap(); break;
            case game_phase_field: StepField(); break;
            case game_phase_world_map_setup: OpenWorldMap(); break;
            case game_phase_world_map: StepWorldMap(); break;

            default: StepBattlePhase(); break;
        }
    }

    /// <summary>Captions asked for in this step appear on the soft keys.</summary>
    void ShowSoftKeys()
    {
        string[] captions = japan ? data.sftKeyTbl : data.e_sftKeyTbl;
        if (app.sftKeyChg != -1 && app.sftKeyChg != app.sftKeyNum) input._setSoftLabel(0, captions[app.sftKeyNum = app.sftKeyChg]);
        app.sftKeyChg = -1;
        if (app.sftKeyChg2 == Caption.Automatic && flow.btl_tut_flg != 0) app.sftKeyChg2 = Caption.None;
        if (app.sftKeyChg2 != -1 && app.sftKeyChg2 != app.sftKeyNum2) input._setSoftLabel(1, captions[app.sftKeyNum2 = app.sftKeyChg2]);
        app.sftKeyChg2 = -1;
    }

    void ClearSoftKeys()
    {
        input._setSoftLabel(0, "");
        input._setSoftLabel(1, "");
        app.sftKeyChg = app.sftKeyChg2 = -1;
        app.sftKeyNum = app.sftKeyNum2 = 0;
    }

    void FillBlack() => draw.FillScreen(0xFF000000);

    /// <summary>Black over the whole screen, <paramref name="fifths"/> of five parts dense.</summary>
    void Darken(int fifths) => draw.FillScreen((long)(fifths * 255 / 5) << 24);

    /// <summary>Backgrounds reach over the edges of the logical screen, so that they also fill the margins.</summary>
    const int BackgroundWidth = 1136;

    /// <summary>A background around a point. In a window taller than the picture it grows, so that its edges never show.</summary>
    void DrawBackground(int texture, int height, int alpha = 100, int x = 360, int y = 240)
    {
        float growth = Math.Max(1, (float)screen_height / height);
        DrawStretched(texture, x, y, BackgroundWidth * growth, height * growth, alpha);
    }

    void DrawStretched(int texture, int x, int y, float width, float height, int alpha)
    {
        if (texture < 0) return;
        draw.clip_enable_flg = false;
        draw.SprReqSubF(texture, x - width / 2, y - height / 2, -1, 0, 0, 0, 0, 0,
            width / draw.tex_getWidth(texture), height / draw.tex_getHeight(texture), 0, 0, 0, alpha, 100);
        draw.clip_enable_flg = true;
    }

    bool Pressed(long keys) => (app.joyTrg & keys) != 0;

    void FreeImages(params ReadOnlySpan<int> slots)
    {
        foreach (int slot in slots) draw.image_delete(slot);
    }

    /// <summary>Mark at the lower edge of a text that waits for the player, moving up and down a little.</summary>
    void DrawNextMark(int pattern, int x, int y) => draw.draw_ptn_sub2(pattern, x, y + app.sysTim / 4 % 5);
}
