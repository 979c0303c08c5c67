// What others ask of the battle picture and the battles will bring.
using System.Numerics;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Makes an effect and lets it live. The effects themselves come with the battles: until then each is over at once.</summary>
    public void efe_particle_set_sub(int no, float x, float y, float z, float rot_y, float x_vec, float size, float wait,
        Vector3 tag, Vector3 tag2, string par_name, int mode, bool mo_flg) => req_efe_idx--;

    /// <summary>Puts the fighters' models back to where they rest.</summary>
    public void btl_model_return() { }

    /// <summary>Frees what the last battle has loaded.</summary>
    public void btl_chr_img_init() { }

    /// <summary>Gives the battle models and their skins back while the game rests, and loads them again.</summary>
    public void btl_fbx_tex_release() { }
    public void btl_fbx_tex_reset() { }

    /// <summary>Loads the battle model of a place in the teams and hides it (read_mode 2), or only hides it (1).</summary>
    public void btl_chr_fbx_road_idx(int mode, int idx, int read_mode) { }
}
