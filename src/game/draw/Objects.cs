// Numbered 3D objects: 0-3 the fighting party, 8 + character the party at rest, 33-38 the enemies.
using System.Text;
using Tollmire.Draw.Stage;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Only these slots load models of their own; the others can show copies of them.</summary>
    const int ModelSlots = 66;

    public readonly Scene scene = new();

    /// <summary>What stands in the scene for each slot, and the model that it was copied from.</summary>
    public readonly SceneNode?[] cobj_data_obj = new SceneNode?[141];
    public readonly SceneNode?[] gobj3d_tbl = new SceneNode?[ModelSlots];

    /// <summary>Name of the model that a slot has loaded, so that others share it.</summary>
    public readonly string[] keep_read_fbx_name = Enumerable.Repeat("", 141).ToArray();

    /// <summary>Objects that go when the next frame begins.</summary>
    public readonly bool[] cobj_data_del_flg = new bool[141];

    /// <summary>Puts a model such as "mon/mon_24" into a slot. It is loaded once, however many show it.</summary>
    public void fbx_data_read(int obj_idx, string fname)
    {
        int from = fbx_read_chk(fname);
        if (from == -1)
        {
            from = obj_idx;
            makeModelObject(obj_idx, fname);
            if (gobj3d_tbl[obj_idx] != null) keep_read_fbx_name[obj_idx] = fname;
        }
        if (gobj3d_tbl[from] is { } model)
        {
            RemoveObject(obj_idx);
            scene.Add(cobj_data_obj[obj_idx] = model.Copy());
        }
        cobj_data_del_flg[obj_idx] = false;
    }

    /// <summary>The slot that has loaded a model, -1 none.</summary>
    public int fbx_read_chk(string fname) => Array.IndexOf(keep_read_fbx_name, fname);

    /// <summary>Loads a model in place of the slot's own. Without it the slot stays empty and the battle does without.</summary>
    public void makeModelObject(int no, string name)
    {
        deleteModelObject(no, 0);
        try
        {
            if (host.Assets.Read(FileName(name) + ".model") is not { } text) host.Machine.Report("model " + name, $"The model {name} is missing.");
            else gobj3d_tbl[no] = ModelText.Read(FileName(name), Encoding.UTF8.GetString(text));
        }
        catch (ModelException e)
        {
            host.Machine.Report("model " + name, $"The model {name} can't be read, line {e.Line}: {e.Message}");
        }
    }

    /// <summary>The game's files lie in one folder.</summary>
    static string FileName(string name) => name[(name.LastIndexOf('/') + 1)..];

    /// <summary>Mode 0: gives a slot's model up, not what stands in the scene. Mode -1, as a frame begins: everything that was marked.</summary>
    public void deleteModelObject(int no, int mode)
    {
        if (mode == -1) DeleteMarked();
        else if (gobj3d_tbl[no] != null) ForgetModel(no);
    }

    void ForgetModel(int no)
    {
        gobj3d_tbl[no] = null;
        cobj_data_del_flg[no] = false;
        keep_read_fbx_name[no] = "";
    }

    void DeleteMarked()
    {
        for (int no = 0; no < ModelSlots; no++)
        {
            if (!cobj_data_del_flg[no]) continue;
            RemoveObject(no);
            ForgetModel(no);
        }
        DeleteMarkedSkins();
    }

    void RemoveObject(int no)
    {
        if (cobj_data_obj[no] is { } old) scene.Remove(old);
        cobj_data_obj[no] = null;
    }

    /// <summary>Marks the slot: model and object go when the next frame begins.</summary>
    public void deleteModelObjectRec(int no)
    {
        if (cobj_data_obj[no] != null) cobj_data_del_flg[no] = true;
    }

    public void M_postScale(int cobj_num, float x, float y, float z)
    {
        if (cobj_data_obj[cobj_num] is { } obj) obj.Scale = new(x, y, z);
    }

    public void M_postTranslate2(int cobj_num, float x, float y, float z)
    {
        if (cobj_data_obj[cobj_num] is { } obj) obj.WorldPlace = new(x, y, z);
    }

    /// <summary>Turns an object further, by degrees about its own axes.</summary>
    public void M_postRotate2(int cobj_num, float x, float y, float z)
    {
        if (cobj_data_obj[cobj_num] is { } obj) obj.Turn *= SceneNode.Degrees(x, y, z);
    }

    /// <summary>Shows an object on the current layer, over those that were asked for before it.</summary>
    public void g3d_req(SceneNode? gobj) => gobj?.SetLayer(cam_layer, g3d_req_cnt++);

    /// <summary>Hides an object. It stays in the scene until somebody asks for it again.</summary>
    public void g3d_del_req(SceneNode? gobj) => gobj?.SetLayer(SceneNode.Hidden, 200);
}
