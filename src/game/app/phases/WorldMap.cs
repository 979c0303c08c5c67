// The world-map screen, opened from the field. Travelling from it comes with the list of places.
using Tollmire.Battle.View;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    void OpenWorldMap()
    {
        app.sftKeyChg = Caption.Return;
        app.sftKeyChg2 = Caption.None;
        app.gamPha = game_phase_world_map;
        key_spr_not_draw = 1;
        map.world_map_show_init();
    }

    void StepWorldMap()
    {
        map.paint_scr();
        map.world_map_show();
        map.cock_waku_draw(0);
        if (view.efe_runs)
        {
            if (!view.disp_efe_ctrl()) view.efe_draw();
            else if (app.efe_end_next_pha < 0)
            {
                FreeImages(LogoSlot);
                key_spr_not_draw = 0;
                app.sftKeyChg2 = Caption.Map;
                app.sftKeyChg = Caption.Menu;
            }
        }
        else if (Pressed(_KEY_DIR_SOFT1))
        {
            snd.Play(SoundDriver.sound_id_cancel);
            view.efe_start(Transition.FadeToBlack, 10);
            app.efe_end_next_pha = (short)app.bk_gamPha;
        }
        game_end_chk();
    }
}
