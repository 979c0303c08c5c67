// The sheets that many screens use.
using Tollmire.Party;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Groups of common pictures, a bit for each.</summary>
    const int SystemSheets = 0x01, FigurePatterns = 0x02, NextBattleModel = 0x10, WorldMapSheets = 0x20, MapSheets = 0x40, FieldCells = 0x80;

    /// <summary>Loads the groups whose bits are set.</summary>
    public void char_font_set(int flg)
    {
        if ((flg & SystemSheets) != 0) LoadSystemSheets();
        if ((flg & FieldCells) != 0)
        {
            // Rounded up, so a cell cut by the edge still counts: a width of 720 gives 783 / 64 =
            // 12 cells, where plain division would give 11.
            app.map_put_size_x = app.map_cel_line_x = (sys.screen_width + 63) / 64;
            app.map_put_size_y = (sys.screen_height + 63) / 64;
            app.map_cel_size = 64;
            map.mov_yuka_chk_init();
            app_image_load();
        }
        if ((flg & NextBattleModel) != 0) LoadNextBattleModel();
        if ((flg & FigurePatterns) != 0)
        {
            for (int k = 1; k < app.image_ptn.Length; k++) app.image_ptn[k] = data.chr_ptn_idx_tbl[k][0];
            // Must follow the loop, which has just filled entry 1 from the table and would
            // overwrite the 82.
            app.image_ptn[1] = 82;
        }
        // Slot 11 is wanted by both map groups, slot 9 by MapSheets only; without either bit
        // nothing below runs.
        if ((flg & (WorldMapSheets | MapSheets)) == 0) return;
        image_ptn_set_name_png("set1", 11, null, -1, 19, 120);
        if ((flg & MapSheets) != 0) image_ptn_set_name_png("set", 9, null, -1, 7, 120);
        if (!app.map_op_del_flg) return;
        LoadTransitionCells();
        app_image_load();
    }

    void LoadSystemSheets()
    {
        image_ptn_set_name_png("set", 52, data.sys00_ptn, 0, 6, 120);
        // The loader sets only the cuts passed to it, and only on success. This second table needs
        // the same check, or its patterns from 262 on would point to an empty slot.
        if (all_img[52] != -1) SetPatterns(data.sys00_ex_ptn, 262, 52);
        image_ptn_set_name_png("set", 44, data.sys01_ptn, 400, 5, 120);
        image_ptn_set_name_png("set", 45, data.sys02_ptn, 723, 18, 120);
        image_ptn_set_name_png("set", 38, null, -1, 9, 120);
        LoadTransitionCells();
    }

    /// <summary>
    /// The loader frees slot 39 first, so loading it twice in one char_font_set call replaces the
    /// sheet.
    /// </summary>
    void LoadTransitionCells() => image_ptn_set_name_png("set1", 39, null, -1, 25, 120);

    /// <summary>Of the party member whose turn it is; the first few characters' models are never given back.</summary>
    void LoadNextBattleModel()
    {
        // The comparison is strict: with a setting of 3, characters 0 to 2 pass 1 below and
        // character 3 passes 2.
        bool resident = app.scr_hensu[PartyModel.Teams + app.ply_fbx_load_idx] < app.sys_save[Setting.ResidentModels];
        view.btl_chr_fbx_road_idx(0, app.ply_fbx_load_idx, resident ? 1 : 2);
    }
}
