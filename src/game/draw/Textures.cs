using Tollmire.Host;

namespace Tollmire.Draw;

// Texture slots: 0-78 hold the picture of the image slot of that number, 79-86 the buttons on the screen and the start
// image, 100-140 the skins of battle models.
public sealed partial class DrawLayer
{
    const int ButtonSlot = 79, StartImage = 7;

    public readonly ITexture?[] tex_tbl = new ITexture?[200];

    /// <summary>Skins that are given back when the next frame begins. A slot that is loaded again keeps its picture.</summary>
    public readonly bool[] cobj_tex_del_flg = new bool[200];

    /// <summary>The skin that a slot holds, by its name, so that models share it; empty when none.</summary>
    public readonly string[] keep_read_tex_name = Enumerable.Repeat("", 200).ToArray();

    /// <summary>Texture slot of each button picture and of the start image, -1 none.</summary>
    public readonly int[] sys_tex_font = Enumerable.Repeat(-1, 8).ToArray();

    /// <summary>Loads a picture by its name into a slot; -1 when there is none.</summary>
    public int makeTexture_png(int no, string name, int type)
    {
        deleteTexture2(no);
        tex_tbl[no] = host.Graphics.LoadTexture(FileName(name));
        if (tex_tbl[no] == null) return -1;
        cobj_tex_del_flg[no] = false;
        return no;
    }

    /// <summary>Gives a 3D object its skin: from the slot that holds it already, else loaded into slot tex_idx.</summary>
    public void makeTexture_png_sub(int obj_idx, int tex_idx, string tex_name, int dblend, int flg, int reset_mode)
    {
        int slot = Array.IndexOf(keep_read_tex_name, tex_name);
        if (slot == -1)
        {
            slot = tex_idx;
            keep_read_tex_name[slot] = makeTexture_png(slot, tex_name, 0) == -1 ? "" : tex_name;
        }
        set_material(obj_idx, slot, dblend, flg, reset_mode);
    }

    /// <summary>Empties a slot. Fighters of one look share a skin: who still wears it keeps it.</summary>
    public void deleteTexture2(int no)
    {
        if (no < 0 || tex_tbl[no] is not { } texture) return;
        tex_tbl[no] = null;
        if (scene.Wears(texture)) skins_without_slot.Add(texture);
        else texture.Dispose();
    }

    public void deleteTexture(int no) => deleteTexture2(no);

    public int tex_getWidth(int no) => no < 0 ? 0 : tex_tbl[no]?.Width ?? 0;
    public int tex_getHeight(int no) => no < 0 ? 0 : tex_tbl[no]?.Height ?? 0;

    /// <summary>Loads a button picture (0-6) or the start image (7).</summary>
    public void image_set_tbl(int idx)
    {
        string name = (japan ? data.texture_tbl : data.e_texture_tbl)[idx];
        sys_tex_font[idx] = makeTexture_png(ButtonSlot + idx, idx == StartImage ? name + "1" : name, 0);
    }

    public void app_image_load()
    {
        for (int i = 0; i < StartImage; i++) image_set_tbl(i);
    }

    public void app_image_delate()
    {
        for (int i = 0; i < StartImage; i++)
        {
            deleteTexture2(sys_tex_font[i]);
            sys_tex_font[i] = -1;
        }
    }
}
