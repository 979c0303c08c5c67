using Tollmire.Party;

namespace Tollmire.Draw;

// Image slots, through which screens name their sheets, and the sheets that everybody uses.
public sealed partial class DrawLayer
{
    /// <summary>Texture slot of each image slot, -1 nothing loaded.</summary>
    public readonly int[] all_img = Enumerable.Repeat(-1, 256).ToArray();

    /// <summary>Half the rotation centres of patterns loaded with them, and where the next ones go.</summary>
    public readonly short[] efe_tex_center = new short[436];
    public short cut_cen_idx;

    /// <summary>
    /// Loads the sheet "name_num" into an image slot, and its cuts as patterns from ptnIdx on. In English a sheet
    /// with an "e" in front of its name comes first. pal is not used.
    /// </summary>
    public void image_ptn_set_name_png(string name, int imgIdx, short[]? ptnTbl, int ptnIdx, int num, int pal)
    {
        string file = $"{name}_{num:D3}";
        Iimage_free(imgIdx);
        all_img[imgIdx] = japan || !file.StartsWith("set", StringComparison.Ordinal) ? -1 : makeTexture_png(imgIdx, "e" + file, 1);
        if (all_img[imgIdx] == -1) all_img[imgIdx] = makeTexture_png(imgIdx, file, 1);
        app.img_type_tbl[imgIdx] = 1;
        if (all_img[imgIdx] != -1 && ptnTbl != null && ptnIdx is >= 0 and < 1684) SetPatterns(ptnTbl, ptnIdx, imgIdx);
    }

    void SetPatterns(short[] cuts, int ptn, int imgIdx)
    {
        int step = app.cut_cen_data_flg ? 6 : 4, centre = cut_cen_idx;
        for (int i = 0; i + step <= cuts.Length && ptn < app.all_idx.Length; i += step, ptn++)
        {
            app.all_idx[ptn] = (short)imgIdx;
            cuts.AsSpan(i, 4).CopyTo(app.all_ptn.AsSpan(ptn * 4));
            if (step == 4) continue;
            efe_tex_center[centre++] = (short)(cuts[i + 4] / 2);
            efe_tex_center[centre++] = (short)(cuts[i + 5] / 2);
        }
    }

    /// <summary>Loads a picture without cuts; gives its texture slot or -1.</summary>
    public int image_set_png(string name, int imgIdx)
    {
        Iimage_free(imgIdx);
        all_img[imgIdx] = makeTexture_png(imgIdx, name, 1);
        if (all_img[imgIdx] != -1) app.img_type_tbl[imgIdx] = 1;
        return all_img[imgIdx];
    }

    public void Iimage_free(int num)
    {
        if (all_img[num] == -1) return;
        deleteTexture2(all_img[num]);
        all_img[num] = -1;
    }

    /// <summary>Frees an image slot for good: this is how screens give theirs back.</summary>
    public void image_delete(int imgIdx)
    {
        Iimage_free(imgIdx);
        app.img_type_tbl[imgIdx] = 0;
    }

    void image_delete(ReadOnlySpan<int> slots)
    {
        foreach (int slot in slots) image_delete(slot);
    }

    /// <summary>Frees the portraits of messages.</summary>
    public void ctl_img_free()
    {
        script.bup_init();
        image_delete([4, 5, 6, 3]);
    }

    /// <summary>Loads what is common to many screens, a group for each bit: 1 the system sheets, 0x80 the field's cells and the buttons, 0x10 the next party member's battle model, 2 the figures' patterns, 0x20 and 0x40 what the world map and other maps need.</summary>
    public void char_font_set(int flg)
    {
        if ((flg & 0x01) != 0)
        {
            image_ptn_set_name_png("set", 52, data.sys00_ptn, 0, 6, 120);
            if (all_img[52] != -1) SetPatterns(data.sys00_ex_ptn, 262, 52);
            image_ptn_set_name_png("set", 44, data.sys01_ptn, 400, 5, 120);
            image_ptn_set_name_png("set", 45, data.sys02_ptn, 723, 18, 120);
            image_ptn_set_name_png("set", 38, null, -1, 9, 120);
            image_ptn_set_name_png("set1", 39, null, -1, 25, 120);
        }
        if ((flg & 0x80) != 0)
        {
            app.map_put_size_x = app.map_cel_line_x = (sys.screen_width + 63) / 64;
            app.map_put_size_y = (sys.screen_height + 63) / 64;
            app.map_cel_size = 64;
            map.mov_yuka_chk_init();
            app_image_load();
        }
        if ((flg & 0x10) != 0)
        {
            const int ResidentModels = 43;
            bool resident = app.scr_hensu[PartyModel.Teams + app.ply_fbx_load_idx] < app.sys_save[ResidentModels];
            view.btl_chr_fbx_road_idx(0, app.ply_fbx_load_idx, resident ? 1 : 2);
        }
        if ((flg & 0x02) != 0)
        {
            for (int k = 1; k < app.image_ptn.Length; k++) app.image_ptn[k] = data.chr_ptn_idx_tbl[k][0];
            app.image_ptn[1] = 82;
        }
        if ((flg & 0x60) == 0) return;
        image_ptn_set_name_png("set1", 11, null, -1, 19, 120);
        if ((flg & 0x40) != 0) image_ptn_set_name_png("set", 9, null, -1, 7, 120);
        if (!app.map_op_del_flg) return;
        image_ptn_set_name_png("set1", 39, null, -1, 25, 120);
        app_image_load();
    }
}
