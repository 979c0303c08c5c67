// Puts pages together out of the script's text. What stands between the words happens as it is read.
using System.Text;

namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>Stands behind each block of texts.</summary>
    const int EndOfBlock = 0xFF;

    const int NoIcon = -1;

    /// <summary>The page that is put together, and its next line.</summary>
    MessagePage page = new();
    int line;

    /// <summary>How the next letters look; words without a colour of their own have the usual one of the page.</summary>
    int colour, usualColour, icon = NoIcon, size;
    bool highlighted;
    Lettering lettering;

    /// <summary>The words since the look of the letters changed last.</summary>
    readonly StringBuilder words = new();

    /// <summary>Who speaks, until the text names somebody else.</summary>
    int speaker = MessagePage.Nobody;

    /// <summary>Where the text has ended: its last page may still jump from here.</summary>
    int textEnd;

    /// <summary>The place behind what was read last.</summary>
    public int ReadTo => scr_msg_idx >= 0 ? scr_msg_idx : textEnd;

    /// <summary>Line ends before the first word don't count.</summary>
    bool HasWords => page.HasWords || words.Length > 0;

    bool HasRoom => line < MessagePage.MostLines;

    void BeginPage()
    {
        page.Clear();
        words.Clear();
        (line, colour, usualColour, icon, size, lettering, highlighted) = (0, 0, 0, NoIcon, App.AppFrame.TextSize, Lettering.Plain, false);
        (firstRow, backAnswer, shuffles, haste, timeTaken) = (0, NoAnswer, false, 0, 0);
        draw.StayNoLonger();
        hud.fukidasi_ctrl(Hud.UntilPageEnds);
    }

    /// <summary>Reads on until the page is complete. False: it can't be shown yet, and is read on in the next frame.</summary>
    bool ReadPage()
    {
        ref int at = ref readAt;
        while (true)
        {
            int letter = script.TextAt(at);
            if (letter == EndOfBlock) return EndText(at);
            if (letter == '\\')
            {
                if (ReadControl()) return true;
            }
            else if (letter == '%')
            {
                if (!ReadCode()) return true;
            }
            else if (letter != 0)
            {
                if (!HasRoom) return true;
                if (NameOfPlaceShows) return false;
                if (script.ReadLetter(ref at, out char word)) words.Append(word);
            }
            else
            {
                at++;
                if (!HasRoom) return true;
                if (HasWords) EndLine();
            }
        }
    }

    /// <summary>A place that has just been entered shows its name: words wait until it is gone.</summary>
    bool NameOfPlaceShows => hud.map_name_pha != 0 && app.scr_flg[flg_banner_waits] == 0;

    bool EndText(int at)
    {
        (textEnd, scr_msg_idx) = (at, -1);
        return true;
    }

    void EndLine()
    {
        EndRun();
        line++;
    }

    /// <summary>Other letters follow, or none: what stands there by now keeps its look.</summary>
    void EndRun()
    {
        const int Highlight = 6;
        if (words.Length == 0) return;
        page.Add(line, new(words.ToString(), highlighted ? Highlight : colour == 0 ? usualColour : colour, icon, size, lettering));
        words.Clear();
        icon = NoIcon;
    }

    /// <summary>A backslash and a letter: mostly what the page waits for. True: the page is complete.</summary>
    bool ReadControl()
    {
        int letter = script.TextAt(++scr_msg_idx);
        if (letter is >= '0' and <= '9') PassMark();
        if (letter is not (>= 'A' and <= 'Z')) return false;
        scr_msg_idx++;
        switch (letter)
        {
            case 'E': return EndText(scr_msg_idx);
            case 'K' or 'W': return true;
            case 'B':
                keepsPortraits = true;
                return true;
            case 'N':
                mov_next_chk = 1;
                return true;
            case 'G':
                OpenScreen();
                return true;
            case 'U':
                BeginQuestion(script.TextAt(scr_msg_idx) is >= '0' and <= '9' ? Digit() : 0);
                return true;
            case 'M': Digit(); break;                   // rows are counted as they come
            case 'S': firstRow = Digit(); break;
            case 'C': backAnswer = Digit(); break;
            case 'R': shuffles = true; break;
            case 'T': haste = (100 * Digit() + 10 * Digit() + Digit()) / 10; break;
        }
        return false;

        int Digit() => Math.Clamp(script.TextAt(scr_msg_idx++) - '0', 0, 9);
    }

    /// <summary>A number with a line of its own is a mark, to which others jump. Any other is text.</summary>
    void PassMark()
    {
        int end = scr_msg_idx;
        while (script.TextAt(end) is >= '0' and <= '9') end++;
        if (script.TextAt(end) == 0) scr_msg_idx = end + 1;
    }
}
