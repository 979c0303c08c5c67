// Image slots, through which screens name their sheets.
namespace Tollmire.Draw;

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
        if (all_img[imgIdx] == -1) host.Machine.Report("sheet " + file, $"The pictures {file} are missing or damaged; what they show can't be seen.");
        app.img_type_tbl[imgIdx] = 1;
        if (all_img[imgIdx] != -1 && ptnTbl != null && ptnIdx is >= 0 and < 1684) SetPatterns(ptnTbl, ptnIdx, imgIdx);
    }

    public void SetPatterns(short[] cuts, int ptn, int imgIdx)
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

    public void image_delete(ReadOnlySpan<int> slots)
    {
        foreach (int slot in slots) image_delete(slot);
    }

    /// <summary>Frees the portraits of messages.</summary>
    public void ctl_img_free()
    {
        hud.bup_init();
        image_delete([4, 5, 6, 3]);
    }
}
