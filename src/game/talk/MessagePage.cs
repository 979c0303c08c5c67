using Tollmire.Host;

namespace Tollmire;

/// <summary>What a message shows at once: up to three lines, which appear letter by letter, and who says them.</summary>
public sealed class MessagePage
{
    public const int MostLines = 3, Nobody = 999;

    /// <summary>Time that a Japanese letter takes to appear. A Latin one takes half of it, so that both texts flow alike.</summary>
    public const int LetterTime = 20;

    public readonly MessageLine[] Lines = [new(), new(), new()];

    /// <summary>Who speaks; nobody when there is no plate for a name.</summary>
    public int Speaker = Nobody;

    /// <summary>Where its first line begins, in pixels from the corner of the window.</summary>
    public int Left, Top;
    public const int UsualLeft = 20, UsualTop = 24;

    /// <summary>How long the page takes to appear, and for how long it has done so.</summary>
    public int Length, Typed;

    public bool IsComplete => Typed >= Length;
    public bool HasWords => Length > 0;

    public void Clear()
    {
        foreach (MessageLine line in Lines) line.Clear();
        Length = Typed = 0;
        (Left, Top) = (UsualLeft, UsualTop);
    }

    public void Add(int line, MessageRun run)
    {
        Lines[line].Runs.Add(run);
        foreach (char letter in run.Text) Length += TimeOf(letter);
    }

    public static int TimeOf(char letter) => Typeface.IsWide(letter) ? LetterTime : LetterTime / 2;
}

public sealed class MessageLine
{
    public readonly List<MessageRun> Runs = [];

    /// <summary>It stands in the middle of its window.</summary>
    public bool Centred;

    /// <summary>The character whom it names, where that is an answer.</summary>
    public int Member = MessagePage.Nobody;

    /// <summary>Its words alone.</summary>
    public string Text => string.Concat(Runs.Select(run => run.Text));

    public void Clear()
    {
        Runs.Clear();
        (Centred, Member) = (false, MessagePage.Nobody);
    }
}

/// <summary>
/// Words that look alike: their colour in the table of text colours,
/// a picture of an item before them (-1 none), the size and the kind of their letters.
/// </summary>
public readonly record struct MessageRun(string Text, int Colour, int Icon, int Size, Lettering Lettering);

/// <summary>Letters with a shadow, thick ones, and those with a dark edge.</summary>
public enum Lettering { Plain, Bold, Edged }
