using System.Numerics;
using Tollmire.Draw;

namespace Tollmire.Tests;

/// <summary>Fighters on the stage, as battles put them there.</summary>
public static class Fighters
{
    /// <summary>Puts a fighter on its feet, at the size that all have in battles.</summary>
    public static void Stand(this DrawLayer draw, int slot, string model, int texture, string skin, Vector3 place)
    {
        draw.fbx_data_read(slot, model);
        draw.makeTexture_png_sub(slot, texture, skin);
        draw.M_postTranslate2(slot, place.X, place.Y, place.Z);
        draw.M_postScale(slot, 4, 4, 1);
    }

    /// <summary>Shows these alone, for a frame.</summary>
    public static void ShowFighters(this DrawLayer draw, params ReadOnlySpan<int> slots)
    {
        draw.req_init();
        draw.draw3d_camera2();
        foreach (int slot in slots) draw.g3d_req(draw.cobj_data_obj[slot]);
        draw.req_flush();
        draw.req_end();
    }
}
