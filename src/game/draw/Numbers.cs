// Numbers as digit pictures or as text. They are set from the right: x is where the last digit stands.
using System.Text;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    const string LargeDigits = "０１２３４５６７８９", SmallDigits = "0123456789";

    /// <summary>Style and tint of each way to draw a number; 0 draws it as it is.</summary>
    static int TintOf(int col) => col switch { 3 or 8 => Palette.Stone3, 4 or 10 => Palette.Mint2, _ => 0 };

    /// <summary>
    /// The digits without a sign, at least zketa of them, in number style col. The size is that of img_no,
    /// or when w_size is not 0 the scales in percent and w_size from digit to digit.
    /// </summary>
    public void draw_kazu_img_sub(long data, int zketa, int psX, int psY, int scalex, int scaley, int col, int img_no, int w_size)
    {
        int mode = 0;
        if (w_size == 0)
        {
            scalex = scaley = this.data.num_size_tbl[img_no, 0];
            w_size = this.data.num_size_tbl[img_no, 1];
            if (app.draw_req_alpha != 100) mode = 5;
        }
        int tint = TintOf(col), zero = this.data.ptn_top_tbl[col];
        for (var digits = new Digits(data, zketa); digits.Next(); psX -= w_size)
            if (tint == 0) draw_ptn_sub(zero + digits.Value, psX, psY, scalex, scaley, mode);
            else draw_ptn_sub_rgb(zero + digits.Value, psX, psY, scalex, scaley, mode, tint);
    }

    public void draw_kazu_img(long data, int zketa, int psX, int psY, int col, int img_no) =>
        draw_kazu_img_sub(data, zketa, psX, psY, 100, 100, col, img_no, 0);

    public void draw_kazu(long data, int zketa, int psX, int psY) => draw_kazu_img(data, zketa, psX, psY, 5, 0);

    /// <summary>A row of num dashes, for a value that does not apply.</summary>
    public void minus_draw(int x, int y, int num, int col, int img_no) =>
        minus_draw_sub(x, y, num, col, img_no, 100, img_no switch { 1 => 12, 2 => 34, _ => 14 });

    public void minus_draw_sub(int x, int y, int num, int col, int img_no, int scale, int img_size)
    {
        for (; num > 0; num--, x -= img_size) draw_ptn_sub(data.ptn_top_tbl[col + 11], x, y, scale, scale, 0);
    }

    /// <summary>Numbers written before: screens ask for the same ones in every frame.</summary>
    readonly Dictionary<(long, int, bool), string> written = [];

    /// <summary>The number as text of the language in force, with its sign.</summary>
    public string get_str_large_num(int data, int zketa) => get_str_large_numL(data, zketa);

    public string get_str_large_numL(long data, int zketa)
    {
        const int Remembered = 1000;
        if (written.TryGetValue((data, zketa, japan), out string? known)) return known;
        if (written.Count == Remembered) written.Clear();
        var text = new StringBuilder();
        for (var digits = new Digits(data, zketa); digits.Next();) text.Insert(0, (japan ? LargeDigits : SmallDigits)[digits.Value]);
        if (data < 0) text.Insert(0, japan ? '－' : '-');
        return written[(data, zketa, japan)] = text.ToString();
    }

    /// <summary>
    /// The number as text in a text style: mode 0 in plain digits, mode 1 in those of the language.
    /// ofs is the way from digit to digit; below 0 it is the width of the digits.
    /// </summary>
    public void draw_kazu_str_sub(long data, int zketa, int psX, int psY, int mode, int type, int ofs)
    {
        if (ofs < 0) ofs = DigitWidth(mode);
        if ((type & StrCentre) != 0)
        {
            psX += kazu_str_width_get(data, zketa, mode, ofs) / 2 - ofs;
            type &= ~StrCentre;
        }
        string shapes = mode == 1 && japan ? LargeDigits : SmallDigits;
        for (var digits = new Digits(data, zketa); digits.Next(); psX -= ofs)
            drawString_sub(OneLetter(shapes[digits.Value]), psX, psY, type);
        if (data >= 0) return;
        string minus = mode == 0 ? "-" : "－";
        drawString_sub(minus, psX - Math.Max(0, Width(minus) - ofs), psY, type); // a wide one never covers the digits
    }

    /// <summary>Width of the digits, without the sign.</summary>
    public int kazu_str_width_get(long data, int zketa, int mode, int ofs)
    {
        int width = 0;
        if (ofs < 0) ofs = DigitWidth(mode);
        for (var digits = new Digits(data, zketa); digits.Next();) width += ofs;
        return width;
    }

    /// <summary>All digits of a kind are equally wide.</summary>
    int DigitWidth(int mode) => Width(mode == 1 && japan ? "０" : "0");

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
