// Messages, page by page: what the player would read, and what the codes between the words do.
using System.Text;
using System.Text.RegularExpressions;

namespace Tollmire.Tests.Script;

sealed partial class SceneField
{
    /// <summary>What a message waits for.</summary>
    const int KeyWait = 1, ChoiceWait = 2, MovesRun = 3, CodesComplete = 4, OtherScreen = 5, JumpsComplete = 6;
    const int LinesOfPage = 3, StoryRepeats = 30, NoEvent = 9999;

    static readonly Encoding codePage = CodePagesEncodingProvider.Instance.GetEncoding(932)!;

    readonly StringBuilder[] lines = [new(), new(), new()];
    readonly HashSet<(int, int)> done = [];
    int line, messageEnd;
    bool fresh;                                     // a page has just been turned: line ends don't count yet
    bool empty, codes, onlyJumps;                   // the page so far: no letter of its own, some codes, only jumps among them
    bool erases;                                    // a mark stands in this line
    (int Label, int? From)? chosen;
    (int Map, int X, int Y, int Facing)? travel;

    /// <summary>The words on the screen, a line each, or the rows of a question.</summary>
    public List<string> Text { get; private set; } = [];
    public HashSet<int> Faces { get; } = [];

    /// <summary>The place behind the box of words on the screen, counted in the map's own file.</summary>
    public int Place => (app.scr_msg_idx >= 0 ? app.scr_msg_idx : messageEnd + 1) - commonSize;

    void ClearPage()
    {
        foreach (StringBuilder each in lines) each.Clear();
        done.Clear();
        line = 0;
        app.scr_msg_wait = 0;
    }

    /// <summary>The page is over; the message goes on behind it, elsewhere, or not at all.</summary>
    void Advance()
    {
        effect = null;
        if (app.scr_msg_wait == 0) return;
        fresh = true;
        ClearPage();
        if (app.scr_msg_idx < 0)
        {
            app.scr_unprotect_flg = 0;
            Faces.Clear();
            if (moving > 0) app.scr_msg_wait = MovesRun;
            else f[13] = 0;
        }
        if (travel != null)
        {
            (Gone, travel, v[6]) = (travel, null, MapChange);
            if (v[275] is not (NoEvent or StoryRepeats)) game.script.flg_eve_sys_set(v[275]);
        }
        if (chosen is not var (label, from)) return;
        chosen = null;
        int start = from ?? (app.scr_msg_idx >= 0 ? app.scr_msg_idx : messageEnd);
        app.scr_msg_idx = game.script.chk_scr_msg(start, label);
        if (app.scr_msg_idx < 0) throw new LockedException($"a jump to {label}, which lies nowhere behind");
    }

    Seen Talk(Key key)
    {
        if (effect != null && app.scr_msg_wait == 0) ServeEffect();
        bool composed = app.scr_msg_wait == 0;
        while (true)
        {
            if (app.scr_msg_wait == 0) Compose();
            if (app.scr_msg_wait != JumpsComplete) break;
            RunCodes();
            Advance();
        }
        ref int wait = ref app.scr_msg_wait;
        if (app.scr_msg_idx < 0 && wait == 0) return Seen.Nothing;      // ended without a last page
        if (key.Skips && f[137] == 0 && v[3] is 4 or 22 && f[136] == 0 && wait != OtherScreen)
        {
            (f[136], wait, app.scr_msg_idx, moving, heroBusy) = (2, KeyWait, -1, 0, false);
            Advance();                                                  // whoever walks goes on walking
            return Seen.Nothing;
        }
        switch (wait)
        {
            case KeyWait:
                Text = RunCodes();
                if (Text.Count == 0) throw new LockedException("a page without words waits for a key");
                if (composed || !key.Decides) return Seen.Box;
                Advance();
                break;
            case ChoiceWait:
                Text = [.. lines.Select((each, k) => Draw(k, each.ToString())).Where(row => row != "")];
                if (key.Chooses is not { } answer) return Seen.Choice;
                v[4] = (short)answer;
                app.scr_msg_idx = game.script.chk_scr_msg(app.scr_msg_idx, 4000 + answer);
                ClearPage();
                Faces.Clear();
                break;
            case CodesComplete when !composed:
                if (RunCodes().Count > 0) throw new LockedException("words in a page of codes");
                ClearPage();
                (fresh, wait) = (true, MovesRun);
                game.script.scr_action_chk_sub((ushort)v[1], 16, 1, 0);
                LookAtPeople();
                break;
            case MovesRun when effect != null:
                ServeEffect();
                break;
            case MovesRun when moving == 0:
                Advance();
                break;
            case OtherScreen when v[276] == 1:
                v[276] = 0;
                Advance();
                break;
        }
        return Seen.Nothing;
    }

    int ByteAt(int at) => at < app.scr_data.Length ? app.scr_data[at] : throw new LockedException("a message runs out of the script");

    /// <summary>Reads the text up to the next wait.</summary>
    void Compose()
    {
        (empty, codes, onlyJumps, erases) = (true, false, true, false);
        while (app.scr_msg_idx >= 0 && app.scr_msg_wait == 0)
        {
            int b = ByteAt(app.scr_msg_idx);
            if (b == 0xFF) EndOfText();
            else if (b == 0) EndOfLine();
            else
            {
                string piece = b switch { '\\' => Control(), '%' => Code(), _ => Letter(b) };
                fresh = false;
                if (line < LinesOfPage) lines[line].Append(piece);
                else if (piece != "") throw new LockedException("a fourth line in a box");
            }
        }
    }

    /// <summary>A label begins here: the message is over.</summary>
    void EndOfText()
    {
        if (!fresh) app.scr_msg_wait = KeyWait;
        (messageEnd, app.scr_msg_idx) = (app.scr_msg_idx, -1);
    }

    /// <summary>The line of a mark is taken back.</summary>
    void EndOfLine()
    {
        app.scr_msg_idx++;
        if (fresh) return;
        if (line == LinesOfPage) app.scr_msg_wait = KeyWait;
        else if (!erases) line++;
        else
        {
            lines[line].Clear();
            if (line == 0) (empty, codes, onlyJumps) = (true, false, true);
        }
        erases = false;
    }

    /// <summary>A backslash and a letter: mostly what the page waits for.</summary>
    string Control()
    {
        ref int wait = ref app.scr_msg_wait;
        ref int at = ref app.scr_msg_idx;
        bool onlyCodes = codes && empty;
        char letter = (char)ByteAt(at + 1);
        at += 2;
        switch (letter)
        {
            case 'K' or 'B' or 'N': wait = !onlyCodes ? KeyWait : onlyJumps ? JumpsComplete : CodesComplete; break;
            case 'W': wait = KeyWait; break;
            case 'E':
                (messageEnd, at) = (at - 1, -1);
                if (!fresh || onlyCodes) wait = onlyCodes ? CodesComplete : KeyWait;
                break;
            case 'M' or 'C' or 'S': at++; break;
            case 'P': break;
            case 'U': wait = ChoiceWait; break;
            case 'G':
                int end = Array.IndexOf(app.scr_data, (byte)'\\', at);
                OpenScreen(Encoding.ASCII.GetString(app.scr_data, at, end - at));
                at = end + 2;                                           // \K behind it
                wait = OtherScreen;
                break;
            case >= '0' and <= '9':
                at--;
                erases = true;
                break;
            default: throw new LockedException($"the code \\{letter} is not used by these scripts");
        }
        return "";
    }

    /// <summary>From % to %: names and numbers stand there at once, everything else acts when the page is drawn.</summary>
    string Code()
    {
        int at = app.scr_msg_idx, end = at + 1;
        while (ByteAt(end) is not ('%' or 0 or 0xFF)) end++;
        if (ByteAt(end) != '%') throw new LockedException("a % code that never ends");
        string token = codePage.GetString(app.scr_data, at, end - at) + '%';
        (app.scr_msg_idx, codes) = (end + 1, true);
        onlyJumps &= token[1] == 'j';
        return token[1] switch
        {
            'n' => app.ply_name_tbl[int.Parse(token.AsSpan(2, 2))],
            'b' => Plain(app.code_put_work_str[0]),
            'Q' => (token[3] == '1' ? v[int.Parse(token.AsSpan(6, token.Length - 8))] : f[int.Parse(token.AsSpan(6, token.Length - 8))]).ToString(),
            'W' => app.code_put_work[0].ToString(),
            _ => token,
        };
    }

    string Letter(int first)
    {
        int at = app.scr_msg_idx, size = first is >= 0x80 and < 0xA0 or >= 0xE0 ? 2 : 1;
        string letter = game.script.sjis_to_unicode(app.scr_data, at, size);
        if (letter == "") throw new LockedException($"the game's table lacks the letter {codePage.GetString(app.scr_data, at, size)}");
        app.scr_msg_idx += size;
        empty = false;
        return letter;
    }

    /// <summary>A name may bring a color of its own.</summary>
    static string Plain(string text) => text.StartsWith("%C") ? Regex.Replace(text, "%C.%?", "") : text;

    /// <summary>Runs the codes of the page; answers its words.</summary>
    List<string> RunCodes() => [.. lines.Select((each, k) => Draw(k, each.ToString())).Where(row => row != "")];

    string Draw(int number, string row)
    {
        if (!row.Contains('%')) return row;
        var shown = new StringBuilder();
        int order = 0;
        for (int at = 0; at < row.Length;)
        {
            if (row[at] != '%')
            {
                shown.Append(row[at++]);
                continue;
            }
            int end = row.IndexOf('%', at + 1);
            Run(row[at..end], (number, order++));
            at = end + 1;
        }
        return shown.ToString();
    }
}
