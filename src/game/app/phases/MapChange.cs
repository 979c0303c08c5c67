// From map to map: the old field is put away, the loader works behind the loading picture, and music begins.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    void ChangeMap()
    {
        FreeGameImages();
        draw.image_delete([ImageSlot.MapTiles, ImageSlot.MapUpperTiles, ImageSlot.MiniMap, ImageSlot.Vehicles, ImageSlot.Darkness, ImageSlot.Weather]);
        if (map.continue_flg != 0 && app.scr_flg[flg_arrival_fill] == 0)
        {
            draw.ArriveBehindBox();
            hero.WalkIn(false);
        }
        BeginLoadingSequence(MapLoading);
        input.SoftKeys(Caption.None);
        GoTo(game_phase_map_load_wait);
        key_spr_not_draw = 0;
        game_load_flg = 0;
        draw.layer_zoom[1] = 1;
        input.key_buf_clear();
        FillLoadingColour();
        task_make_flg = MapRequest.WholeMap;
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
        DrawMapLoading(sysTim);
        sys_window_flg = CanWalk;
        if (MapLoaderBusy) return;
        tap.StopWalk();
        GoTo(game_phase_field);
        app.scr_flg[flg_peaceful_steps] = 16;
        app.scr_flg[flg_free_view] = 0;
        now_loading_type = 0;
        chars.SetPace();
        map.map_bgm_req_set();
    }
}
