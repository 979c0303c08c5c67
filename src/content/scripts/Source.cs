// Reads a script: characters to lines of words and texts, lines to a tree by their indent.
using System.Text.RegularExpressions;

namespace Tollmire.Content.Scripts;

/// <summary>A line of a source, for messages.</summary>
public readonly record struct Spot(string File, int Line)
{
    /// <summary>
    /// Only makes the exception; the caller has to throw it.
    /// </summary>
    public ContentException Fault(string what) => new(File, Line, what);
}

public enum Language { Japanese, English }

/// <summary>One text in both languages: boxes of lines.</summary>
public sealed class Wording(Spot where)
{
    public Spot Where { get; } = where;
    public List<List<string>>? English { get; private set; }
    public List<List<string>>? Japanese { get; private set; }

    /// <summary>
    /// The ! hides a null: a text that is not Whole gives null for its missing language. Read lets
    /// such a half through only behind the word raw.
    /// </summary>
    public List<List<string>> In(Language language) => (language == Language.English ? English : Japanese)!;

    public bool Whole => English != null && Japanese != null;

    /// <summary>
    /// Takes each language once, in either order. A second text in the same language means that its
    /// partner was left out, so the fault names the other language.
    /// </summary>
    public void Add(Language language, List<List<string>> boxes, Spot where)
    {
        if (language == Language.English)
            English = English == null ? boxes : throw where.Fault("two English texts in a row; the Japanese one is missing");
        else
            Japanese = Japanese == null ? boxes : throw where.Fault("two Japanese texts in a row; the English one is missing");
    }

    /// <summary>Texts of a line each, below each other.</summary>
    public static Wording InOneBox(List<Wording> texts) => new(texts[0].Where)
    {
        English = [[.. texts.SelectMany(text => text.English!).SelectMany(box => box)]],
        Japanese = [[.. texts.SelectMany(text => text.Japanese!).SelectMany(box => box)]],
    };

    /// <summary>The same text with other words in it.</summary>
    public Wording Changed(Func<string, Language, string> change)
    {
        // A missing language stays null, so a half text is still half afterwards. ToList runs the
        // change at once, not when somebody reads the lines.
        List<List<string>>? All(List<List<string>>? boxes, Language language) =>
            boxes?.Select(box => box.Select(line => change(line, language)).ToList()).ToList();
        return new Wording(Where) { English = All(English, Language.English), Japanese = All(Japanese, Language.Japanese) };
    }
}

/// <summary>A line: its words, the text behind or below them, and the lines that are indented below it.</summary>
public sealed record SourceLine(Spot Where, int Indent, List<string> Words, Wording? Text)
{
    /// <summary>
    /// Can be set because Joined hangs a text from a lower line onto the words above it.
    /// </summary>
    public Wording? Text { get; set; } = Text;
    public List<SourceLine> Block { get; init; } = [];

    /// <summary>
    /// Null for a line that is only a text.
    /// </summary>
    public string? First => Words.Count > 0 ? Words[0] : null;

    /// <summary>
    /// The line itself, then everything below it in the order of the source.
    /// </summary>
    public IEnumerable<SourceLine> AndBelow => Block.SelectMany(line => line.AndBelow).Prepend(this);
}

public static partial class Source
{
    /// <summary>
    /// \G holds the match to the given position, so an unknown character is a fault and isn't
    /// skipped. Longer forms come first: &lt;= is one word, not two. A hyphen joins only what
    /// begins with a letter or _: a-1 is one word, 3-1 is three.
    /// </summary>
    [GeneratedRegex(@"\G(?:[A-Za-z_][A-Za-z0-9_.]*(?:-[A-Za-z0-9_.]+)*|[0-9]+(?:\.[0-9]+)?|<=|>=|!=|[-+=<>(),:/])")]
    private static partial Regex Word();

    /// <summary>Lines that a text of the narrator may follow, but never belong to.</summary>
    static readonly HashSet<string> notSpeakers = ["on", "if", "else", "together", "next", "when", "memory", "code", "phrase", "text"];

    /// <summary>The lines of a script that stand at its left edge, each with its block.</summary>
    public static List<SourceLine> Read(string file, string source)
    {
        // Indent -1 is less than any line has, so the root is never popped and Peek always finds a
        // parent.
        var root = new SourceLine(new Spot(file, 0), -1, [], null);
        var open = new Stack<SourceLine>([root]);
        foreach (SourceLine line in Joined(Lines(file, source.Replace("\r\n", "\n"))))
        {
            // Joined has gone through the whole source by now, so a half that is left here gets no
            // partner any more.
            if (line.Text is { Whole: false } text && line.First != "raw")
                throw line.Where.Fault($"the {(text.Japanese == null ? "Japanese 「...」" : "English \"...\"")} text is missing");
            while (line.Indent <= open.Peek().Indent) open.Pop();
            SourceLine parent = open.Peek();
            // The first line of a block sets the indent for the rest. With indents 0, 4, 2 the
            // third line pops the second, finds the first as its parent, and fails because 2 is
            // not 4.
            if (parent.Block.Count > 0 && parent.Block[0].Indent != line.Indent)
                throw line.Where.Fault("this line starts neither where its neighbors start nor deeper");
            parent.Block.Add(line);
            open.Push(line);
        }
        return root.Block;
    }

    /// <summary>Brings the two languages of a text together, and a text to the words that stand above it.</summary>
    static List<SourceLine> Joined(IEnumerable<SourceLine> lines)
    {
        var joined = new List<SourceLine>();
        foreach (SourceLine line in lines)
        {
            SourceLine? last = joined.LastOrDefault();
            // The second half may have any indent. It goes into the same Wording, also when that
            // already hangs on a speaker's line.
            if (line.Words.Count == 0 && last is { Text: { Whole: false } half, First: not "raw" })
            {
                if (line.Text!.English != null) half.Add(Language.English, line.Text.English, line.Where);
                if (line.Text.Japanese != null) half.Add(Language.Japanese, line.Text.Japanese, line.Where);
            }
            else if (line.Words.Count == 0 && last is { Text: null, First: not null } && line.Indent > last.Indent
                     && !notSpeakers.Contains(last.First)) last.Text = line.Text;
            else joined.Add(line);
        }
        return joined;
    }

    static IEnumerable<SourceLine> Lines(string file, string source)
    {
        // The inner loop stops at the line break; the step of this one passes it and counts the
        // line.
        for (int at = 0, number = 1; at < source.Length; at++, number++)
        {
            // A text may run over several lines and move number on; the line keeps the number
            // where it began.
            int start = number, indent = 0;
            for (; at < source.Length && source[at] is ' ' or '\t'; at++, indent++)
                if (source[at] == '\t') throw new Spot(file, number).Fault("a tab; indent with two blanks");
            var words = new List<string>();
            Wording? text = null;
            while (at < source.Length && source[at] != '\n')
            {
                char letter = source[at];
                if (letter is ' ' or '\u3000') at++;
                else if (letter == '#') while (at < source.Length && source[at] != '\n') at++;
                else if (letter is '"' or '「')
                {
                    int end = EndOfText(source, at);
                    if (end < 0) throw new Spot(file, number).Fault("a text that never ends");
                    string raw = source[(at + 1)..end];
                    // Without its closing quote an English text would end only at the next \" and
                    // swallow the Japanese one between them.
                    if (letter == '"' && raw.Contains('「'))
                        throw new Spot(file, number).Fault("the English text runs on into the Japanese one: a \" is missing");
                    text ??= new Wording(new Spot(file, number));
                    text.Add(letter == '"' ? Language.English : Language.Japanese, Boxes(raw), new Spot(file, number));
                    number += raw.Count(c => c == '\n');
                    at = end + 1;
                }
                else
                {
                    Match word = Word().Match(source, at);
                    if (!word.Success)
                        throw new Spot(file, number).Fault($"what is '{letter}' doing here?"
                            + (letter is '“' or '”' or '『' or '\'' ? " Texts are written \"...\" and 「...」" : ""));
                    if (text != null) throw new Spot(file, number).Fault($"'{word.Value}' behind a text; it needs a line of its own");
                    words.Add(word.Value);
                    at += word.Length;
                }
            }
            // Empty lines and mere remarks yield nothing, so their indent doesn't matter to the
            // tree.
            if (words.Count > 0 || text != null) yield return new SourceLine(new Spot(file, start), indent, words, text);
        }
    }

    /// <summary>Japanese quotes may stand inside of each other.</summary>
    static int EndOfText(string source, int at)
    {
        // An English text ends at the very next quote; there is no way to write one inside of it.
        if (source[at] == '"') return source.IndexOf('"', at + 1);
        // Begins on the opening quote, so depth is 1 after the first step. In 「a「b」c」 it goes 1,
        // 2, 1, 0, and the last quote is the end.
        for (int depth = 0; at < source.Length; at++)
        {
            if (source[at] == '「') depth++;
            else if (source[at] == '」' && --depth == 0) return at;
        }
        return -1;
    }

    /// <summary>An empty line in a text begins the next box.</summary>
    static List<List<string>> Boxes(string raw)
    {
        var boxes = new List<List<string>>();
        bool open = false;
        foreach (string line in raw.Split('\n').Select(part => part.Trim(' ', '\t')))
        {
            // A box is made only when a line with words comes, so blank lines at the edges or
            // several in a row make no empty box: a, b, blank, blank, c gives [a, b] and [c].
            if (line.Length > 0 && !open) boxes.Add([]);
            if (line.Length > 0) boxes[^1].Add(line);
            open = line.Length > 0;
        }
        return boxes;
    }
}
