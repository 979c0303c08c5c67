// The world-map screen, opened from the field. Travelling from it comes with the list of places.
using Tollmire.Draw;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    void OpenWorldMap()
    {
        app.sftKeyChg = Caption.Return;
        app.sftKeyChg2 = Caption.None;
        app.gamPha = game_phase_world_map;
        // Stays 1 until the closing branch of StepWorldMap sets it back to 0.
        key_spr_not_draw = 1;
        hud.world_map_show_init();
    }

    void StepWorldMap()
    {
        map.paint_scr();
        hud.world_map_show();
        hud.cock_waku_draw(0);
        // While an effect runs the key isn't looked at, so a second press can't start the fade
        // again.
        if (draw.efe_runs)
        {
            if (!draw.disp_efe_ctrl()) draw.efe_draw();
            else if (app.efe_end_next_pha < 0)
            {
                draw.image_delete(ImageSlot.WorldMap);
                key_spr_not_draw = 0;
                AskForFieldKeys();
            }
        }
        else if (input.Pressed(_KEY_DIR_SOFT1))
        {
            snd.Play(sound_id_cancel);
            draw.efe_start(Transition.FadeToBlack, 10);
            // gamPha stays as it is here; the phase kept in bk_gamPha is only handed over as the
            // one to follow the fade.
            app.efe_end_next_pha = (short)app.bk_gamPha;
        }
        game_end_chk();
    }
}
