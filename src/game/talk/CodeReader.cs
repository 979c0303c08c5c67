namespace Tollmire.Talk;

/// <summary>
/// Reads what stands behind the letter of a code: numbers (12, -3, 2.25, 0x1F), single letters, and names as in NAME=1,2.
/// What lies behind the end reads as 0.
/// </summary>
ref struct CodeReader(ReadOnlySpan<byte> text)
{
    readonly ReadOnlySpan<byte> text = text;

    /// <summary>The place of the next letter.</summary>
    public int At { get; private set; }

    /// <summary>The letter that ended the last number or word, 0 behind the last one.</summary>
    public char Stop { get; private set; } = ' ';

    public readonly bool Ended => Stop is ')' or '\0';

    public readonly char Peek => At < text.Length ? (char)text[At] : '\0';

    public char Next()
    {
        char letter = Peek;
        At++;
        return letter;
    }

    /// <summary>Passes over a letter, if it comes next.</summary>
    public bool Take(char letter)
    {
        if (Peek != letter) return false;
        At++;
        return true;
    }

    /// <summary>So many digits, without anything behind them.</summary>
    public int Digits(int count)
    {
        int number = 0;
        for (; count > 0 && char.IsAsciiDigit(Peek); count--) number = number * 10 + Next() - '0';
        return number;
    }

    /// <summary>Everything up to the next mark: a name, or a number that is still to be read.</summary>
    public ReadOnlySpan<byte> Word()
    {
        int from = Math.Min(At, text.Length), length = text[from..].IndexOfAny(",()=:#&"u8);
        if (length < 0) length = text.Length - from;
        At = from + length;
        Stop = Next();
        return text.Slice(from, length);
    }

    public int Number() => ValueOf(Word());

    /// <summary>The value of a number; what is none is 0.</summary>
    public static int ValueOf(ReadOnlySpan<byte> word) => ValueOf(word, 1);

    /// <summary>The same counted in parts, so that what stands behind the point is not lost: 2.25 cells are 144 pixels.</summary>
    public static int ValueOf(ReadOnlySpan<byte> word, int parts)
    {
        int rest = 0;
        if (word.StartsWith("+"u8)) word = word[1..];
        int radix = 10;
        if (word.StartsWith("0x"u8) || word.StartsWith("'"u8))
        {
            radix = 16;
            word = word[(word[0] == '0' ? 2 : 1)..];
        }
        int point = word.IndexOf((byte)'.');
        if (point >= 0)
        {
            ReadOnlySpan<byte> behind = word[(point + 1)..];
            rest = (int)(parts * Whole(behind, radix) / Math.Pow(radix, behind.Length));
            word = word[..point];
        }
        return word.StartsWith("-"u8) ? -parts * Whole(word[1..], radix) - rest : parts * Whole(word, radix) + rest;
    }

    static int Whole(ReadOnlySpan<byte> digits, int radix)
    {
        int number = 0;
        foreach (byte letter in digits)
        {
            int digit = letter switch { >= (byte)'0' and <= (byte)'9' => letter - '0', >= (byte)'A' and <= (byte)'F' => letter - 'A' + 10, _ => radix };
            if (digit >= radix) return 0;
            number = number * radix + digit;
        }
        return number;
    }
}
