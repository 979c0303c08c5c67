// What comes further on in a message, for those who must know before it is read there.
namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>Nothing but codes stands between this page and the answers.</summary>
    bool QuestionFollows()
    {
        for (int at = scr_msg_idx; at >= 0;)
        {
            if (script.TextAt(at) == '%')
            {
                at++;
                script.TextUpTo('%', ref at);
                continue;
            }
            if (script.TextAt(at) != '\\') return false;
            switch (script.TextAt(at + 1))
            {
                case 'M': return true;
                case 'C' or 'S': at += 3; break;           // what is said about the answers before they come
                case 'R': at += 2; break;
                case 'T': at += 5; break;
                default: return false;
            }
        }
        return false;
    }

    /// <summary>Between the beginning of a message and the first thing that one would see, the screen goes dark.</summary>
    public bool CoversScreenFirst(int at)
    {
        while (at >= 0)
        {
            if (script.TextAt(at) == '\\')
            {
                at += 2;                                                      // a page without words
                continue;
            }
            if (script.TextAt(at++) != '%') return false;
            ReadOnlySpan<byte> text = script.TextUpTo('%', ref at);
            var code = new CodeReader(text[Math.Min(1, text.Length)..]);
            char letter = text.Length > 0 ? (char)text[0] : '\0';
            int what = code.Take('(') ? code.Number() : 0;
            if ((letter, what) is ('E', Draw.Transition.FadeToBlack) or ('F', flg_screen_fill)) return true;
            if (letter is not ('F' or 'H' or 'M')) return false;              // flags, variables and music are not seen
        }
        return false;
    }
}
