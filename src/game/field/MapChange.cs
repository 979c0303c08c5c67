// From map to map: the old field is put away, the loader works behind the loading picture, and music begins.
using Tollmire.App;

namespace Tollmire.Field;

public sealed partial class FieldPhases
{
    void ChangeMap()
    {
        FreeGameImages();
        sys.FreeFieldSheets();
        if (map.continue_flg && app.scr_flg[flg_arrival_fill] == 0)
        {
            draw.ArriveBehindBox();
            hero.WalkIn(false);
        }
        sys.BeginLoadingSequence(AppFrame.MapLoading);
        input.SoftKeys(Caption.None);
        sys.GoTo(game_phase_map_load_wait);
        sys.ShowButtons();
        game_load_flg = false;
        draw.layer_zoom[1] = 1;
        input.key_buf_clear();
        sys.FillLoadingColour();
        sys.LoadMap(MapRequest.WholeMap);
    }

    /// <summary>Portraits, the pictures of the last battle, and the people of the map.</summary>
    public void FreeGameImages()
    {
        draw.ctl_img_free();
        view.btl_chr_img_init();
        chars.map_chr_img_free();
    }

    void WaitForMap()
    {
        draw.layer_zoom[1] = 1;
        sys.DrawMapLoading(sys.sysTim);
        sys.BusyWithNothingBut(AppFrame.CanWalk);
        if (sys.MapLoaderBusy) return;
        tap.ForgetWalk();
        sys.GoTo(game_phase_field);
        hero.encounters.ArriveInPeace();
        app.scr_flg[flg_free_view] = 0;
        app.scr_hensu[hensu_event_kind] = 0; // the scene that has led here is over
        sys.ForgetLoadingFigure();
        chars.SetPace();
        map.map_bgm_req_set(arrives: true);
    }
}
