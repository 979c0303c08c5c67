// Numbers as text: to stand among words, or digit by digit in a column.
using System.Text;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    const string LargeDigits = "０１２３４５６７８９", SmallDigits = "0123456789";

    /// <summary>Numbers written before: screens ask for the same ones in every frame.</summary>
    readonly Dictionary<(long, int, bool), string> written = [];

    /// <summary>The number as text of the language in force, with its sign.</summary>
    public string get_str_large_num(long data, int zketa)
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
    /// A number in a text style, its last digit at psX and at least zketa of them: in plain digits (mode 0) or in those of the
    /// language (1). ofs is the way from digit to digit, below 0 their width.
    /// </summary>
    public void draw_kazu_str_sub(long data, int zketa, int psX, int psY, int mode, int type, int ofs = -1)
    {
        if (ofs < 0) ofs = DigitWidth(mode);
        if ((type & StrCentre) != 0) psX += kazu_str_width_get(data, zketa, mode, ofs) / 2 - ofs;
        type &= ~StrCentre;
        string shapes = mode == 1 && japan ? LargeDigits : SmallDigits;
        for (var digits = new Digits(data, zketa); digits.Next(); psX -= ofs) drawString_sub(OneLetter(shapes[digits.Value]), psX, psY, type);
        if (data >= 0) return;
        string minus = mode == 0 ? "-" : "－";
        drawString_sub(minus, psX - Math.Max(0, Width(minus) - ofs), psY, type); // a wide one never covers the digits
    }

    /// <summary>Width of its digits, without the sign.</summary>
    public int kazu_str_width_get(long data, int zketa, int mode, int ofs = -1) =>
        Math.Max(Math.Max(sys.kazu_keta_getL(data), zketa), 1) * (ofs < 0 ? DigitWidth(mode) : ofs);

    /// <summary>All digits of a kind are equally wide.</summary>
    int DigitWidth(int mode) => Width(mode == 1 && japan ? "０" : "0");
}
