// Numbers as digit pictures. They are set from the right: x is where the last digit stands.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Style and tint of each way to draw a number; 0 draws it as it is.</summary>
    static int TintOf(int col) => col switch { 3 or 8 => Palette.Stone3, 4 or 10 => Palette.Mint2, _ => 0 };

    /// <summary>
    /// The digits without a sign, at least zketa of them, in number style col. The size is that of img_no,
    /// or when w_size is not 0 the scales in percent and w_size from digit to digit.
    /// </summary>
    public void draw_kazu_img_sub(long data, int zketa, int psX, int psY, int scalex, int scaley, int col, int img_no, int w_size)
    {
        if (w_size == 0)
        {
            scalex = scaley = this.data.num_size_tbl[img_no, 0];
            w_size = this.data.num_size_tbl[img_no, 1];
        }
        int tint = TintOf(col), zero = this.data.ptn_top_tbl[col];
        for (var digits = new Digits(data, zketa); digits.Next(); psX -= w_size)
            if (tint == 0) draw_ptn_sub2(zero + digits.Value, psX, psY, scalex, scaley);
            else draw_ptn_sub_rgb(zero + digits.Value, psX, psY, scalex, scaley, tint);
    }

    public void draw_kazu_img(long data, int zketa, int psX, int psY, int col, int img_no) =>
        draw_kazu_img_sub(data, zketa, psX, psY, 100, 100, col, img_no, 0);

    public void draw_kazu(long data, int zketa, int psX, int psY) => draw_kazu_img(data, zketa, psX, psY, 5, 0);

    /// <summary>A row of num dashes, for a value that does not apply.</summary>
    public void minus_draw(int x, int y, int num, int col, int img_no) => minus_draw_sub(x, y, num, col, 100, data.num_size_tbl[img_no, 1]);

    /// <summary>The same in another size, img_size apart.</summary>
    public void minus_draw_sub(int x, int y, int num, int col, int scale, int img_size)
    {
        for (; num > 0; num--, x -= img_size) draw_ptn_sub(data.ptn_top_tbl[col + 11], x, y, scale, scale);
    }

    /// <summary>num in a colour that tells how much of max is left; returns the style. A col of 0 or more is used as it is.</summary>
    public int hp_mp_kazu_draw(int num, int max, int x, int y, int mode, int col, int font_size, int w_size)
    {
        if (col == -1)
        {
            int state = mode == 0 && num < 1 ? 0 : mode == 0 && num < max / 5 ? 1 : num == max ? 2 : 3;
            col = (font_size == 0 ? (ReadOnlySpan<int>)[8, 7, 10, 5] : [3, 2, 4, 0])[state];
        }
        draw_kazu_img_sub(num, 1, x, y, 100, 100, col, font_size, w_size);
        return col;
    }

    /// <summary>Walks through the digits of a number from the last to the first, then through leading zeros.</summary>
    struct Digits(long number, int least)
    {
        ulong rest = (ulong)Math.Abs((decimal)number);
        int count;

        public int Value { get; private set; }

        public bool Next()
        {
            if (count > 0 && rest == 0 && count >= least) return false;
            Value = (int)(rest % 10);
            rest /= 10;
            count++;
            return true;
        }
    }
}
