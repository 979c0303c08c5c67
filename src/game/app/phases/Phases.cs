// The phase machine: each step runs the phase in gamPha, between what all phases have in common.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    public const int TextSize = 24;

    bool begun;

    void paint_sub()
    {
        if (!begun)
        {
            begun = true;
            init_start_draw();
            return;
        }
        if (back_draw_cnt != 0)
        {
            back_draw_cnt--;
            draw.FillBlack();
            return;
        }
        draw.setFont(TextSize);
        input.key_proc();
        if (Ends)
        {
            StepEndQuestion();
            return;
        }
        bool guarded = app.keep_data_chk_start != 0;
        if (guarded) party.chr_soubi_keep();
        if (app.dialogFlg == 0) ShowWarning();
        if (app.dialogFlg != 0)
        {
            StepDialog();
            return;
        }
        if (get_res_mode != 0)
        {
            StepLoading();
            return;
        }
        CountStep();
        StepPhase();

        input.pad_chg_chk();
        if (back_draw_cnt != 0) draw.FillBlack();
        if (app.efe_end_next_pha == -1) app.efe_end_next_pha = 0;
        ShowSoftKeys();
        // A game that began or was loaded in this very step has nothing to compare with yet.
        if (guarded && app.keep_data_chk_start != 0) party.ijyou_soubi_chk();
    }

    void CountStep()
    {
        sysTim++;
        app.key_pad_chg_draw = false;
        if (app.pad_chg_wait <= 0) return;
        input.touch_pos_clr();
        tap.ply_next_pos_init();
        app.pad_chg_wait--;
    }

    void StepPhase()
    {
        switch (gamPha)
        {
            case game_phase_map_change: ChangeMap(); break;
            case game_phase_map_load_wait: WaitForMap(); break;
            case game_phase_field: StepField(); break;

            default:
                if (!title.StepPhase()) StepBattlePhase();
                break;
        }
    }

    /// <summary>The soft keys do from now on what was asked for in this step.</summary>
    void ShowSoftKeys()
    {
        if (app.sftKeyChg != -1 && app.sftKeyChg != sftKeyNum) input._setSoftLabel(0, sftKeyNum = app.sftKeyChg);
        app.sftKeyChg = -1;
        if (app.sftKeyChg2 == Caption.Automatic && flow.btl_event.btl_tut_flg) app.sftKeyChg2 = Caption.None;
        if (app.sftKeyChg2 != -1 && app.sftKeyChg2 != sftKeyNum2) input._setSoftLabel(1, sftKeyNum2 = app.sftKeyChg2);
        app.sftKeyChg2 = -1;
    }

    /// <summary>What the keys do while the hero walks.</summary>
    public void AskForFieldKeys()
    {
        app.sftKeyChg = Caption.Menu;
        app.sftKeyChg2 = chars.world_flg_ride_map_get(0) != 0 ? Caption.Map : Caption.None;
    }

    public void ClearSoftKeys()
    {
        input._setSoftLabel(0, Caption.None);
        input._setSoftLabel(1, Caption.None);
        app.sftKeyChg = app.sftKeyChg2 = -1;
        sftKeyNum = sftKeyNum2 = 0;
    }
}
