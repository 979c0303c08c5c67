// The phase machine: each step runs the phase in gamPha, between what all phases have in common.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    public const int TextSize = 24;

    bool begun;

    void paint_sub()
    {
        draw.BeginTexts();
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
        input.key_proc();
        if (Ends)
        {
            StepEndQuestion();
            return;
        }
        bool guarded = keep_data_chk_start;
        if (guarded) party.chr_soubi_keep();
        if (script.dialogFlg == 0) ShowWarning();
        if (script.dialogFlg != 0)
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
        input.ShowSoftKeys();
        // A game that began or was loaded in this very step has nothing to compare with yet.
        if (guarded && keep_data_chk_start) party.ijyou_soubi_chk();
    }

    void CountStep()
    {
        sysTim++;
        input.BeginStep();
    }

    void StepPhase()
    {
        if (!game.field.StepPhase() && !title.StepPhase()) StepBattlePhase();
    }
}
