// The sheets that many screens use.
using Tollmire.Party;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>Groups of common pictures, a bit for each.</summary>
    const int SystemSheets = 0x01, NextBattleModel = 0x10, WorldMapSheets = 0x20, MapSheets = 0x40, FieldCells = 0x80;

    /// <summary>Loads the groups whose bits are set.</summary>
    public void char_font_set(int flg)
    {
        if ((flg & SystemSheets) != 0) LoadSystemSheets();
        if ((flg & FieldCells) != 0)
        {
            map.mov_yuka_chk_init();
            draw.app_image_load();
        }
        if ((flg & NextBattleModel) != 0) LoadNextBattleModel();
        if ((flg & (WorldMapSheets | MapSheets)) == 0) return;
        draw.image_ptn_set_name_png("set1", ImageSlot.Vehicles, 19);
        if ((flg & MapSheets) != 0) draw.image_ptn_set_name_png("set", ImageSlot.Darkness, 7);
        draw.image_ptn_set_name_png("set", ImageSlot.Weather, 8, data.weather_ptn, 728);
        draw.SetPatterns(data.drift_ptn, Field.Map.Drifting.FirstPattern, ImageSlot.Weather);
        if (map_op_del_flg) ReturnFieldPictures();
    }

    /// <summary>A battle has taken the place of the field's buttons, vehicles and transition.</summary>
    public bool map_op_del_flg { get; private set; }

    public void FreeFieldPictures()
    {
        draw.image_delete([ImageSlot.Vehicles, ImageSlot.BattleEntry]);
        draw.app_image_delate();
        map_op_del_flg = true;
    }

    /// <summary>They come back. The sheet of the vehicles is loaded with those of the map.</summary>
    public void ReturnFieldPictures()
    {
        LoadTransitionCells();
        draw.app_image_load();
        map_op_del_flg = false;
    }

    /// <summary>The sheets that every map of the field needs, the world or a place on it.</summary>
    public void LoadFieldSheets() => char_font_set(app.scr_hensu[hensu_map] < 1 ? WorldMapSheets : MapSheets);

    /// <summary>Gives them back, and those of the map itself.</summary>
    public void FreeFieldSheets() =>
        draw.image_delete([ImageSlot.MapTiles, ImageSlot.MapUpperTiles, ImageSlot.MiniMap, ImageSlot.Vehicles, ImageSlot.Darkness, ImageSlot.Weather]);

    void LoadSystemSheets()
    {
        draw.image_ptn_set_name_png("set", ImageSlot.System, 6, data.sys00_ptn, 0);
        if (draw.all_img[ImageSlot.System] != -1) draw.SetPatterns(data.sys00_ex_ptn, 262, ImageSlot.System);
        draw.image_ptn_set_name_png("set", ImageSlot.SystemMore, 5, data.sys01_ptn, 400);
        LoadTransitionCells();
    }

    void LoadTransitionCells() => draw.image_ptn_set_name_png("set1", ImageSlot.BattleEntry, 25);

    /// <summary>Of the party member whose turn it is.</summary>
    void LoadNextBattleModel() => view.LoadMember(app.scr_hensu[PartyModel.Teams + ply_fbx_load_idx]);
}
