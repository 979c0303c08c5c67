// Patterns that are turned and mirrored, and pictures that are drawn whole by the number of their texture or slot.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>By how many quarters the next patterns are turned clockwise; from 4 on they are mirrored first. Whoever sets it puts it back to 0.</summary>
    public short trans_mode { get; private set; }

    public void Turn(int mode) => trans_mode = (short)mode;

    /// <summary>A pattern as <see cref="trans_mode"/> has it. It ends the mirroring by <see cref="sprite_hanten_flg"/>.</summary>
    public void draw_ptn_sub(int ptn, int x, int y, int scalex = 100, int scaley = 100, bool added = false, int alpha = 100, int rgb_alpha = 100)
    {
        const int Quarter = 90, Mirrored = 4;
        if (SignOf(ptn) != null)
        {
            draw_ptn_sub2(ptn, x, y, scalex, scaley, alpha, rgb_alpha);
            return;
        }
        int mode = trans_mode is > 0 and < 2 * Mirrored ? trans_mode : 0, turn = Quarter * (mode % Mirrored);
        ReadOnlySpan<short> cut = Cut(ptn);
        uint col = Grey(rgb_alpha, alpha);
        if (mode >= Mirrored) sprite_hanten_flg = true;
        Sprite(all_img[all_idx[ptn]], x, y, cut[0], cut[1], cut[2], cut[3], scalex / 100f, scaley / 100f,
            turn, added, col, col, turn == 0 ? null : CentreOf(ptn));
        sprite_hanten_flg = false;
    }

    /// <summary>Null: the pattern turns about its middle.</summary>
    Point2D? CentreOf(int ptn)
    {
        foreach (short[] row in data.efe_tex_center)
            if (row[0] == ptn) return new(row[1], row[2]);
        return null;
    }

    /// <summary>What stands on a smooth floor is seen in it, upside down and fainter the deeper it lies. y is the edge of the floor.</summary>
    public void Reflection(int ptn, int x, int y, int scale)
    {
        const int Faint = 40, HalfTurn = 180;
        ReadOnlySpan<short> cut = Cut(ptn);
        sprite_hanten_flg = true;
        SprReqSubGrad(all_img[all_idx[ptn]], x, y, cut[0], cut[1], cut[2], cut[3], scale, scale, HalfTurn, false, 0, Faint);
        sprite_hanten_flg = false;
    }

    /// <summary>All of what an image slot holds.</summary>
    public void _drawImageNum(int idx, int x, int y) => SprReqSub(all_img[idx], x, y, -1, 0, 0, 0);

    /// <summary>A whole texture, or from 200 on pattern num - 200; size, opacity and brightness in percent.</summary>
    public void _drawImage(int num, int x, int y, int perx = 100, int pery = 100, int alpha = 100, int rgb_alpha = 100)
    {
        if (num < FirstPattern) SprReqSub(num, x, y, -1, 0, 0, 0, perx, pery, alpha: alpha, rgb_alpha: rgb_alpha);
        else draw_ptn_sub2(num - FirstPattern, x, y, perx, pery, alpha, rgb_alpha);
    }

    const int FirstPattern = 200;

    /// <summary>The same with its middle at x.</summary>
    public void _drawImageCenter(int num, int x, int y) =>
        _drawImage(num, x - (num < FirstPattern ? tex_getWidth(num) : get_ptn_width(num - FirstPattern)) / 2, y);
}
