// The table by which the game reads its texts: the code of every letter and the letter itself.
using System.Text;

namespace Tollmire.Content.Scripts;

static class LetterTable
{
    /// <summary>A line for each letter: its code, a tab, its Unicode number; both hexadecimal.</summary>
    public static byte[] Build()
    {
        var table = new StringBuilder();
        void Add(params byte[] code)
        {
            // Codes without a letter read as question marks. Letters of the user's own stand in the code page as well, but in no font.
            string letter = Lettering.CodePage.GetString(code);
            if (letter.Length != 1 || letter == "?" && code is not [(byte)'?'] || letter[0] is >= '\uE000' and <= '\uF8FF' || char.IsControl(letter[0])) return;
            table.Append(Convert.ToHexString(code)).Append('\t').Append($"{(int)letter[0]:X4}\n");
        }
        for (int b = 0; b < 0x100; b++)
            if (b is < 0x80 or >= 0xA0 and <= 0xDF) Add((byte)b);
        for (int lead = 0x81; lead < 0xFD; lead++)
            if (lead is < 0xA0 or >= 0xE0)
                for (int trail = 0x40; trail < 0xFD; trail++) Add((byte)lead, (byte)trail);
        return Encoding.ASCII.GetBytes(table.ToString());
    }
}
