// Image slots, through which screens name their sheets.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Texture slot of each image slot, -1 nothing loaded.</summary>
    public readonly int[] all_img = Enumerable.Repeat(-1, 256).ToArray();

    /// <summary>
    /// Loads the sheet "name_num" into an image slot, and its cuts, if it has any, as patterns from ptnIdx on. In English a
    /// sheet with an "e" in front of its name comes first.
    /// </summary>
    public void image_ptn_set_name_png(string name, int imgIdx, int num, short[]? ptnTbl = null, int ptnIdx = 0)
    {
        string file = $"{name}_{num:D3}";
        image_delete(imgIdx);
        all_img[imgIdx] = LoadSheet(imgIdx, file);
        if (all_img[imgIdx] == -1) host.Machine.Report("sheet " + file, $"The pictures {file} are missing or damaged; what they show can't be seen.");
        else if (ptnTbl != null) SetPatterns(ptnTbl, ptnIdx, imgIdx);
    }

    public void SetPatterns(short[] cuts, int ptn, int imgIdx)
    {
        cuts.CopyTo(all_ptn, ptn * 4);
        Array.Fill(all_idx, (short)imgIdx, ptn, cuts.Length / 4);
    }

    /// <summary>Loads a picture without cuts by its name.</summary>
    public void image_set_png(string name, int imgIdx)
    {
        image_delete(imgIdx);
        all_img[imgIdx] = makeTexture_png(imgIdx, name);
    }

    /// <summary>Frees an image slot: this is how screens give theirs back.</summary>
    public void image_delete(int imgIdx)
    {
        deleteTexture(all_img[imgIdx]);
        all_img[imgIdx] = -1;
    }

    public void image_delete(ReadOnlySpan<int> slots)
    {
        foreach (int slot in slots) image_delete(slot);
    }

    /// <summary>Frees the portraits of messages.</summary>
    public void ctl_img_free()
    {
        hud.bup_init();
        image_delete([ImageSlot.Portrait, ImageSlot.Portrait + 1, ImageSlot.Portrait + 2]);
    }
}
