// Texts as the game's letters: what they measure, which ones there are, and their bytes.
using System.Text;
using System.Text.RegularExpressions;
using Tollmire.Host;

namespace Tollmire.Content.Scripts;

/// <summary>Turns lines of one language into bytes. A writer wants to see all mistakes at once, so they are collected.</summary>
sealed partial class Lettering(Script script, Language language)
{
    /// <summary>The code page of all texts: one byte for a half-width letter, two for a full-width one.</summary>
    public static readonly Encoding CodePage =
        CodePagesEncodingProvider.Instance.GetEncoding(932, EncoderFallback.ExceptionFallback, DecoderFallback.ReplacementFallback)!;

    /// <summary>
    /// Lengths count bytes of the code page, so 48 in Japanese are 24 full-width letters. Answers
    /// have the same limit in both languages.
    /// </summary>
    const int LinesInBox = 3, LineLength = 50, JapaneseLineLength = 48, AnswerLength = 34;

    /// <summary>The room for a line, in ems, and what each letter takes of it that is only known while one plays.</summary>
    const float LineWidth = 28.9f, UnknownLetter = 0.55f;

    /// <summary>
    /// Letter looks here before it tries the code page, so that a writer reads what to type
    /// instead. Each key is a single UTF-16 unit.
    /// </summary>
    static readonly Dictionary<char, string> hints = new()
    {
        ['—'] = "-", ['–'] = "-", ['’'] = "'", ['‘'] = "'", ['“'] = "'", ['”'] = "'", ['…'] = "...", ['〜'] = "～",
        ['―'] = "ー or ・・・", ['é'] = "e", ['\u00a0'] = "a blank",
    };

    public List<ContentException> Faults { get; } = [];

    string Tongue => language == Language.English ? "English" : "Japanese";

    /// <summary>
    /// What is left once inserts in braces and asterisks are gone are the line's own letters.
    /// </summary>
    [GeneratedRegex(@"\{[^}]*\}|\*")]
    private static partial Regex NotSpoken();

    public byte[] Box(List<string> lines, Spot where)
    {
        // Collected, not thrown, so that the lines below are still measured and their faults
        // reported too.
        if (lines.Count > LinesInBox)
            Faults.Add(where.Fault($"{lines.Count} {Tongue} lines in one box; three fit. An empty line begins the next box"));
        // Thrown to the caller, unlike faults within a line. A box of only {abram} or ** fails
        // here, and so does one without lines.
        if (lines.All(line => string.IsNullOrWhiteSpace(NotSpoken().Replace(line, ""))))
            throw where.Fault("a box needs at least one letter of its own, or the game turns the page");
        int most = language == Language.English ? LineLength : JapaneseLineLength;
        // A zero byte parts the lines and none follows the last: three lines have two. A faulty
        // line adds no bytes, but its zero stays.
        return [.. lines.SelectMany((line, k) => Line(line, where, most) is var bytes && k > 0 ? bytes.Prepend((byte)0) : bytes)];
    }

    /// <summary>An answer that is nothing but a character says who it is, so that the game can show him.</summary>
    public byte[] Answer(string line, Spot where) =>
        line is ['{', .. var name, '}'] && Character(name) is { } who ? Encoding.ASCII.GetBytes($"%P{who:D2}%") : Line(line, where, AnswerLength);

    public byte[] Notice(string line, Spot where) => Line(line, where, language == Language.English ? LineLength : JapaneseLineLength);

    /// <summary>
    /// Catches the first fault of a line, so one line reports one at most. The empty result looks
    /// like that of an empty line; only Faults tells them apart.
    /// </summary>
    byte[] Line(string text, Spot where, int most)
    {
        try { return Measured(text, where, most); }
        catch (ContentException fault)
        {
            Faults.Add(fault);
            return [];
        }
    }

    /// <summary>
    /// Keeps two measures: width in half-width letters and ems as drawn. Codes add bytes to the
    /// result but nothing to width, except for what an insert may show.
    /// </summary>
    byte[] Measured(string text, Spot where, int most)
    {
        var bytes = new List<byte>();
        int width = 0;
        float ems = 0;
        bool lit = false;
        for (int at = 0; at < text.Length;)
        {
            if (text[at] == '{')
            {
                int end = text.IndexOf('}', at);
                if (end < 0) throw where.Fault("{ without }");
                var (code, letters) = Insert(text[(at + 1)..end], where);
                bytes.AddRange(Encoding.ASCII.GetBytes(code));
                width += letters;
                // Reckoned at the longest: {#} may take 4 letters, so 2.2 ems.
                ems += letters * UnknownLetter;
                at = end + 1;
            }
            else if (text[at] == '*')
            {
                lit = !lit;
                bytes.AddRange(lit ? "%C6%"u8 : "%C0%"u8);
                at++;
            }
            else
            {
                // A rune keeps surrogate pairs whole; the step below skips both halves.
                var letter = Rune.GetRuneAt(text, at);
                byte[] found = Letter(letter, text, where);
                bytes.AddRange(found);
                width += found.Length;
                // One char is enough for English, as Letter has thrown for anything outside ASCII.
                // Japanese takes half an em per byte.
                ems += language == Language.English ? Typeface.English.Advance(text[at]) : found.Length / 2f;
                at += letter.Utf16SequenceLength;
            }
        }
        if (lit) throw where.Fault($"a * without its twin in the same line: {text}");
        if (width > most) throw where.Fault($"{Tongue} line too long by {width - most} half-width letters: {text}");
        // Only English can fail here: 48 Japanese half-width letters take at most 48 * 0.55 = 26.4
        // ems, even if all come from inserts.
        return ems <= LineWidth ? [.. bytes] : throw where.Fault($"{Tongue} line too wide, capitals take more room than other letters: {text}");
    }

    /// <summary>{abram}, {item}, {fed}: the code, and the letters that it may take.</summary>
    (string Code, int Letters) Insert(string word, Spot where)
    {
        if (word == "item") return ("%C7%%b0%%C0%", 21);
        if (word == "#") return ("%W0%", 4);
        // Speakers come before remembered values, so a speaker's name hides a variable or flag
        // called the same.
        if (Character(word) is { } who) return ($"%n{who:D2}A%", 10);
        var (subject, index) = script.Remembered(word, where);
        bool large = subject == Subject.Variable && GameTables.Saved.Many.GetValueOrDefault(index) == 3;
        // The first digit is 2 for a large variable, 1 for another, 0 for anything else. Flag 12
        // gives %Q(00,12)% and counts 5 letters in English, 10 in Japanese.
        return ($"%Q({(large ? 2 : subject == Subject.Variable ? 1 : 0)}0,{index})%", (large ? 9 : 5) * (language == Language.English ? 1 : 2));
    }

    /// <summary>
    /// Null for an unknown name and for numbers from 26 on; Insert then looks among remembered
    /// values, and Answer takes the line as plain text.
    /// </summary>
    int? Character(string name) => script.Names.Speakers.TryGetValue(name, out Speaker? speaker) && speaker.Number < 26 ? speaker.Number : null;

    byte[] Letter(Rune letter, string text, Spot where)
    {
        // Both begin codes in the finished text, so a plain one would be read as a code.
        if (letter.Value is '%' or '\\') throw where.Fault($"write '{letter}' as a full-width letter");
        bool japanese = language == Language.Japanese;
        if (letter.IsBmp && hints.TryGetValue((char)letter.Value, out string? hint) && !(japanese && letter.Value is '…' or '―'))
            throw where.Fault($"'{letter}': write {hint}");
        byte[] bytes;
        // Throws for a missing letter because CodePage has the exception fallback; a replacing one
        // would let a wrong letter through.
        try { bytes = CodePage.GetBytes(letter.ToString()); }
        catch (EncoderFallbackException) { throw where.Fault($"the game has no letter '{letter}' (U+{letter.Value:X4})"); }
        if (!japanese && letter.Value is < ' ' or > '~') throw where.Fault($"'{letter}' in an English text");
        // Blanks and ASCII punctuation still pass, at one byte each.
        if (japanese && letter.IsAscii && char.IsAsciiLetterOrDigit((char)letter.Value))
            throw where.Fault($"'{letter}' in a Japanese text: full-width letters, please: {text}");
        return bytes;
    }
}
