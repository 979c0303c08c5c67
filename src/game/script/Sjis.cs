// The texts of compiled scripts are Shift-JIS; this table turns them into the game's own characters.
using System.Text;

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

    /// <summary>Characters that the table lacks are left out. A lead byte takes its second byte even behind the length.</summary>
    public string sjis_to_unicode(ReadOnlySpan<byte> buff, int start, int length)
    {
        var text = new StringBuilder(Math.Max(length, 0));
        for (int i = 0; i < length && start + i < buff.Length; i++)
        {
            int code = buff[start + i];
            if (code is >= 0x80 and < 0xA0 or >= 0xE0)
            {
                i++;
                if (start + i >= buff.Length) break;
                code = code << 8 | buff[start + i];
            }
            if (uni.TryGetValue(code, out char c)) text.Append(c);
        }
        return text.ToString();
    }
}
