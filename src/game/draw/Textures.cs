// Texture slots: 0-78 hold the picture of the image slot of that number, 79-86 the buttons on the screen and the start
// image, 100-140 the skins of battle models, 141-160 what moves on the battlefield,
// and from 161 on whatever a screen has for itself (Sheet).
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    const int ButtonSlot = 79, StartImage = 7;

    public readonly ITexture?[] tex_tbl = new ITexture?[200];

    /// <summary>Texture slot of each button picture and of the start image, -1 none.</summary>
    public readonly int[] sys_tex_font = Enumerable.Repeat(-1, 8).ToArray();

    /// <summary>Loads a picture by its name into a slot; -1 when there is none.</summary>
    public int makeTexture_png(int no, string name)
    {
        deleteTexture(no);
        tex_tbl[no] = host.Graphics.LoadTexture(FileName(name));
        if (tex_tbl[no] == null) return -1;
        cobj_tex_del_flg[no] = false;
        return no;
    }

    /// <summary>The same for a picture with words in it: in English one with an "e" in front of its name comes first.</summary>
    public int LoadSheet(int no, string name) => !japan && makeTexture_png(no, "e" + name) != -1 ? no : makeTexture_png(no, name);

    /// <summary>Empties a slot. Fighters who still wear what it held keep it.</summary>
    public void deleteTexture(int no)
    {
        if (no < 0 || tex_tbl[no] is not { } texture) return;
        tex_tbl[no] = null;
        if (scene.Wears(texture)) skins_without_slot.Add(texture);
        else texture.Dispose();
    }

    public int tex_getWidth(int no) => no < 0 ? 0 : tex_tbl[no]?.Width ?? 0;
    public int tex_getHeight(int no) => no < 0 ? 0 : tex_tbl[no]?.Height ?? 0;

    /// <summary>Loads a button picture (0-6) or the start image (7).</summary>
    public void image_set_tbl(int idx)
    {
        string name = Say(data.texture_tbl[idx]);
        sys_tex_font[idx] = makeTexture_png(ButtonSlot + idx, idx == StartImage ? name + "1" : name);
    }

    /// <summary>Loads the button pictures; the start image is loaded by itself.</summary>
    public void app_image_load()
    {
        for (int i = 0; i < StartImage; i++) image_set_tbl(i);
    }

    public void app_image_delate()
    {
        for (int i = 0; i < StartImage; i++)
        {
            deleteTexture(sys_tex_font[i]);
            sys_tex_font[i] = -1;
        }
    }
}
