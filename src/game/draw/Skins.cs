// Skins of 3D objects, in texture slots 100 to 140. Fighters of one look share theirs.
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    const int FirstSkin = 100, LastSkin = 140;

    /// <summary>The skin that a slot holds, by its name; empty when none.</summary>
    public readonly string[] keep_read_tex_name = Enumerable.Repeat("", 200).ToArray();

    /// <summary>Slots that are emptied when the next frame begins, unless they are loaded again before.</summary>
    public readonly bool[] cobj_tex_del_flg = new bool[200];

    /// <summary>Skins that are still worn, though their slot has been emptied or holds another.</summary>
    readonly List<ITexture> skins_without_slot = [];

    /// <summary>Gives an object its skin: from the slot that holds it already, else loaded into slot tex_idx.</summary>
    public void makeTexture_png_sub(int obj_idx, int tex_idx, string tex_name)
    {
        int slot = Array.IndexOf(keep_read_tex_name, tex_name);
        if (slot == -1)
        {
            slot = tex_idx;
            bool loaded = makeTexture_png(slot, tex_name) != -1;
            keep_read_tex_name[slot] = loaded ? tex_name : "";
            if (!loaded) host.Machine.Report("skin " + tex_name, $"The skin {tex_name} is missing.");
        }
        if (tex_tbl[slot] is { } texture) cobj_data_obj[obj_idx]?.Dress(texture);
    }

    /// <summary>Marks a skin: it goes when the next frame begins.</summary>
    public void deleteTexRec(int no)
    {
        if (no >= 0 && tex_tbl[no] != null) cobj_tex_del_flg[no] = true;
    }

    void DeleteMarkedSkins()
    {
        for (int no = FirstSkin; no <= LastSkin; no++)
        {
            if (!cobj_tex_del_flg[no]) continue;
            deleteTexture(no);
            cobj_tex_del_flg[no] = false;
            keep_read_tex_name[no] = "";
        }
        for (int i = skins_without_slot.Count - 1; i >= 0; i--)
        {
            if (scene.Wears(skins_without_slot[i])) continue;
            skins_without_slot[i].Dispose();
            skins_without_slot.RemoveAt(i);
        }
    }
}
