// Numbers. They are set from the right: x is where the last digit stands. Damage has digits of its own, which are pictures.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>From the upper edge of a number to the line on which it stands.</summary>
    const int NumberFoot = 15;

    /// <summary>Style and tint of each way to draw a number; 0 draws it as it is.</summary>
    static int TintOf(int col) => col switch { 3 or 8 => Palette.Stone3, 4 or 10 => Palette.Mint2, _ => 0 };

    /// <summary>How clear numbers in their usual sizes are, in percent. Who changes it for a number gives it back.</summary>
    public int draw_req_alpha = 100;

    /// <summary>
    /// The digits without a sign, at least zketa of them, in number style col. The size is that of img_no,
    /// or when w_size is not 0 the scales in percent and w_size from digit to digit.
    /// </summary>
    public void draw_kazu_img_sub(long data, int zketa, int psX, int psY, int scalex, int scaley, int col, int img_no, int w_size)
    {
        int alpha = 100;
        if (w_size == 0)
        {
            alpha = draw_req_alpha;
            scalex = scaley = this.data.num_size_tbl[img_no, 0];
            w_size = this.data.num_size_tbl[img_no, 1];
        }
        int zero = this.data.ptn_top_tbl[col];
        if (SignOf(zero) is not { } sign)
        {
            for (var digits = new Digits(data, zketa); digits.Next(); psX -= w_size) draw_ptn_sub2(zero + digits.Value, psX, psY, scalex, scaley, alpha);
            return;
        }
        const int Most = 32;
        Span<char> figures = stackalloc char[Most];
        int first = Most;
        for (var digits = new Digits(data, zketa); digits.Next();) figures[--first] = SmallDigits[digits.Value];
        Set(figures[first..], sign, zero, psX - w_size * (Most - 1 - first), psY, scalex, alpha, 100, TintOf(col), w_size);
    }

    public void draw_kazu_img(long data, int zketa, int psX, int psY, int col, int img_no) =>
        draw_kazu_img_sub(data, zketa, psX, psY, 100, 100, col, img_no, 0);

    public void draw_kazu(long data, int zketa, int psX, int psY) => draw_kazu_img(data, zketa, psX, psY, 5, 0);

    /// <summary>The second half of a fraction, "/48", in digits of lists. Answers where the last digit of the first half stands.</summary>
    public int OutOf(long whole, int x, int y)
    {
        const int Slash = 105, SlashWidth = 11;
        draw_kazu(whole, 1, x, y);
        x = BeforeFirst(whole, 1, x, 0) - SlashWidth;
        draw_ptn(Slash, x + data.num_size_tbl[0, 1], y);
        return x;
    }

    /// <summary>How much more or less something is, in color and with its sign.</summary>
    public void Difference(int gain, int x, int y, int img_no)
    {
        const int Plus = 121, Minus = 136, SignWidth = 14;
        bool small = img_no == 1;
        draw_kazu_img(gain, 1, x, y, gain < 0 ? small ? 2 : 7 : small ? 1 : 6, img_no);
        draw_ptn(gain < 0 ? Minus : Plus, BeforeFirst(gain, 1, x, img_no) + data.num_size_tbl[img_no, 1] - SignWidth, y);
    }

    /// <summary>Hours, minutes and seconds.</summary>
    public void Clock(long hours, long minutes, long seconds, int x, int y, int col, int img_no)
    {
        const int Colon = 106, ColonWidth = 8, Aside = 2;
        foreach (long part in (ReadOnlySpan<long>)[seconds, minutes])
        {
            draw_kazu_img(part, 2, x, y, col, img_no);
            x = BeforeFirst(part, 2, x, img_no) - ColonWidth;
            draw_ptn(Colon, x + data.num_size_tbl[img_no, 1] - Aside, y);
        }
        draw_kazu_img(hours, 1, x, y, col, img_no);
    }

    /// <summary>Where a digit before the number stands.</summary>
    int BeforeFirst(long number, int least, int x, int img_no) => x - data.num_size_tbl[img_no, 1] * Math.Max(sys.kazu_keta_getL(number), least);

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
