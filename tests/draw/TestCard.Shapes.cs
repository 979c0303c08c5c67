/*
 * Draws the page of shapes, turned figures and effects on layer 1, then opens a second layer that
 * enlarges one detail. Page has opened the first layer and flushes and ends whichever is open when
 * Shapes returns.
 */
using Tollmire.Draw;

namespace Tollmire.Tests.Drawing;

/// <summary>Lines and shapes, pictures that are turned, that fade or glow, and a part of the screen under a magnifying glass.</summary>
public sealed partial class TestCard
{
    void Shapes()
    {
        for (int i = 0; i < 7; i++) draw.drawLine(8, 8, 200, 8 + i * 20, new Rgba(0xFFFF00), i / 2 + 1);
        // The next call has no colour argument and takes the one set here.
        draw.__setColor(0xFFFFFF);
        draw._drawRect(220, 8, 60, 60);
        draw.drawRectPolyAng(300, 14, 50, 50, 0xFF8800, 30);
        // Size and corner radii come before the position: 90 x 60 at (370, 8).
        draw.drawRoundRectPoly(90, 60, 30, 30, 370, 8, 0xFFFFFF);
        draw.fillRoundRectPoly(90, 60, 30, 30, 480, 8, 0x00FF88, 50);
        draw.fillRoundRectPoly(120, 24, 12, 12, 590, 8, 0x202060);
        draw.drawCirclePoly(30, 30, 250, 110, 0xFFFFFF);
        draw.fillCirclePoly(30, 20, 325, 110, 0x00FF88, alpha: 50);
        draw.fillCirclePoly(30, 30, 410, 110, 0x804000, 90, 269, added: true);
        draw.fillTriangle(new(480, 140), new(520, 80), new(560, 140), new Rgba(0xFF0000), new Rgba(0x00FF00), new Rgba(0x0000FF));
        draw.drawTriangle(new(580, 140), new(620, 80), new(660, 140), new Rgba(0xFFFFFF));

        const int Dizzy = 322, Figure = 507;
        for (short mode = 0; mode < 8; mode++)
        {
            // One Turn counts for both figures, and the Turn(0) after the loop keeps the later
            // pictures upright.
            draw.Turn(mode);
            draw.draw_ptn_sub(Figure, 8 + 88 * mode, 160, 400, 400);
            draw.draw_ptn(Dizzy, 8 + 88 * mode, 250);
        }
        draw.Turn(0);
        draw.draw_ptn_sub2(Figure, 20, 300, 400, 400);
        draw.Reflection(Figure, 20, 380, 400);
        draw.draw_menu_icon_button(39, 130, 310);
        draw.draw_menu_icon_button(39, 190, 310, rgb_alpha: DrawLayer.Glowing);

        // The requests of layer 1 must be flushed before another layer begins. The point (520,
        // 110) is the middle of the triangle, which is drawn again at its old coordinates.
        draw.req_flush();
        draw.g2d_req_init(3, 300, 310, 400, 150, 520, 110);
        draw._fillRect(0, 0, 720, 480);
        draw.fillTriangle(new(480, 140), new(520, 80), new(560, 140), new Rgba(0xFF0000), new Rgba(0x00FF00), new Rgba(0x0000FF));
        Text("Large", 530, 90, 20);
    }
}
