// What moves on a battlefield: clouds, the sea, lanterns, a leaf. It lies over the still picture, behind the fighters or before them.
using Tollmire.Data;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Texture slots of the strips.</summary>
    const int FirstPart = 141, MostParts = 20;

    /// <summary>Frames that each part is on its way.</summary>
    readonly short[] btbg_act_koma = new short[MostParts];

    ReadOnlySpan<BattlefieldPart> Parts => data.bt_map_kousei_dat[flow.keep_btl_field];

    void LoadParts(int field)
    {
        BattlefieldPart[] parts = data.bt_map_kousei_dat[field];
        for (int i = 0; i < parts.Length; i++) draw.makeTexture_png(FirstPart + i, parts[i].Picture);
        Array.Clear(btbg_act_koma);
    }

    void FreeBattlefield()
    {
        draw.image_delete(ImageSlot.Battlefield);
        for (int i = 0; i < MostParts; i++) draw.deleteTexture(FirstPart + i);
    }

    /// <summary>Draws what passes before the fighters, on a layer that comes nearer with them, and lets everything move on.</summary>
    public void btl_map_draw_front()
    {
        draw.req_flush();
        draw.g2d_req_init(draw.cam_near);
        DrawParts(inFront: true, fight.light);
        draw.req_flush();
        draw.g2d_req_init(1);
        for (int i = 0; i < Parts.Length; i++)
            if (++btbg_act_koma[i] >= Parts[i].Cycle) btbg_act_koma[i] = 0;
    }

    void DrawParts(bool inFront, int light)
    {
        for (int i = 0; i < Parts.Length; i++)
        {
            BattlefieldPart part = Parts[i];
            if (part.InFront != inFront) continue;
            int strip = FirstPart + i, frame = btbg_act_koma[i];
            int width = draw.tex_getWidth(strip) / part.Drawings, drawing = frame / part.Frames % part.Drawings;
            int x = fieldLeft + Way(part.FromX, part.ToX), y = fieldTop + Way(part.FromY, part.ToY);
            for (int copy = 0; copy < part.Copies; copy++)
                draw.SprReqSubF(strip, x + copy * width * FieldDot, y, drawing * width, 0, width, draw.tex_getHeight(strip),
                    FieldDot, FieldDot, rgb_alpha: light);

            int Way(int from, int to) => (from * part.Cycle + (to - from) * frame) * FieldDot / part.Cycle;
        }
    }
}
