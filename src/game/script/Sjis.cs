// The texts of compiled scripts are Shift-JIS; this table turns them into the game's own characters.
namespace Tollmire.Script;

public sealed partial class EventScripts
{
    readonly Dictionary<int, char> uni = [];

    /// <summary>Reads the data file "sjis": hexadecimal pairs of code and character, parted by tabs and line ends.</summary>
    public void sjis_tbl_set()
    {
        byte[]? bytes = host.Assets.Read("sjis.bin");
        if (bytes == null)
        {
            host.Machine.Report("sjis", "sjis: the character table is missing, messages stay empty");
            return;
        }
        uni.EnsureCapacity(8000);
        int number = 0, key = -1;
        bool digits = false;
        for (int i = 0; i <= bytes.Length; i++)
        {
            int b = i < bytes.Length ? bytes[i] : '\n';
            if (b is not ('\t' or '\n' or '\r'))
            {
                number = number << 4 | HexDigit(b);
                digits = true;
                continue;
            }
            if (!digits) continue;
            if (key < 0) key = number;
            else { uni[key] = (char)number; key = -1; }
            number = 0;
            digits = false;
        }
    }

    static int HexDigit(int b) => b <= '9' ? b - '0' : (b | 0x20) - 'a' + 10;

    /// <summary>A letter of a message, and the place behind it. What the table lacks is left out of the text.</summary>
    public bool ReadLetter(ref int at, out char letter)
    {
        int code = TextAt(at++);
        if (code is >= 0x80 and < 0xA0 or >= 0xE0) code = code << 8 | TextAt(at++);
        return uni.TryGetValue(code, out letter);
    }

    /// <summary>A byte of a message. Behind the script stands the same as behind every block of texts.</summary>
    public int TextAt(int at) => (uint)at < (uint)scriptSize ? scr_data[at] : LabelMark;

    /// <summary>What stands from a place of a message up to a mark, or to the end of its line; the place moves behind the mark.</summary>
    public ReadOnlySpan<byte> TextUpTo(char mark, ref int at)
    {
        int from = at, end = at;
        while (TextAt(end) is not (0 or LabelMark) && TextAt(end) != mark) end++;
        at = TextAt(end) == mark ? end + 1 : end;
        return scr_data.AsSpan(from, end - from);
    }
}
