// While the system dialog is open, nothing else runs.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    void StepDialog()
    {
        script.DrawDialog();
        if (!input.Pressed(_KEY_DIR_SELECT | _KEY_DIR_1)) return;
        if (gamPha == game_phase_field) not_flip_cnt = 2;
        script.CloseDialog();
        input.Blank(5);
        sysTim = script.diaTim;
        snd.Play(sound_id_decide);
        input.ReturnSoftKeys();
    }
}
