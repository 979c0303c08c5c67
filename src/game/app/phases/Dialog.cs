// While the system dialog is open, nothing else runs.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    void StepDialog()
    {
        script.DrawDialog();
        if (!input.Pressed(_KEY_DIR_SELECT | _KEY_DIR_1)) return;
        if (gamPha == game_phase_field) app.not_flip_cnt = 2;
        app.diaSubStr = "";
        Array.Fill(script.dia_sub_str, "");
        dia_sub_str_col_num = 0;
        app.dialogFlg = 0;
        app.joy_wait = 5;
        sysTim = script.diaTim;
        snd.Play(sound_id_decide);
        (app.sftKeyChg, sftKeyNum) = (sftKeyNum, 0);
        (app.sftKeyChg2, sftKeyNum2) = (sftKeyNum2, 0);
    }
}
