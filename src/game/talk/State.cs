// Working state of messages: the page, what it waits for, and its choice.
using System.Text;

namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>Position of the running message, -1 for none, and what it waits for: one of <see cref="MessageWait"/>.</summary>
    public int scr_msg_idx = -1;
    public int scr_msg_wait;

    /// <summary>Number of the message marker found last, -1 for none.</summary>
    public int scr_now_chk_msg;

    /// <summary>The three lines as the window draws them, with the codes that act meanwhile; and their letters alone.</summary>
    public readonly string[] scr_msg = ["", "", ""];
    public readonly StringBuilder[] a_msg = [new(), new(), new()];

    /// <summary>Letters of the page x 20, and how many of them have appeared.</summary>
    public int scr_msg_cnt_max, scr_msg_put_cnt;

    /// <summary>Who speaks, and 999 when no name is shown.</summary>
    public int name_win_idx, name_win_cod = 999;

    /// <summary>A choice: its number from 1 on (0 there is none), its rows, the one under the cursor, and the one for going back (-1 none).</summary>
    public short uin_sindo, uin_cnt_max, sel_idx;
    public int can_idx = -1;

    /// <summary>The next page of codes goes on while walks are still under way; and the page after it ends with them.</summary>
    public sbyte mov_next_chk;
    public bool mov_next_flg;

    /// <summary>Numbers and names that notices and messages insert.</summary>
    public readonly int[] code_put_work = new int[10];
    public readonly string[] code_put_work_str = new string[10];

    /// <summary>1 while the message history is shown.</summary>
    public byte rireki_disp_flg;
}

/// <summary>What a message waits for. Until something else is said, it waits for nothing and the next page is put together.</summary>
public static class MessageWait
{
    public const int None = 0, Key = 1, Choice = 2;

    /// <summary>Scripted walks and transitions come to their end; rounds that never end keep nobody waiting.</summary>
    public const int Moves = 3;

    /// <summary>A page without words: its codes run in the next frame, or at once when they only say where to go on.</summary>
    public const int Codes = 4, Jumps = 6;

    /// <summary>A battle, a shop or another screen that the message has opened.</summary>
    public const int Screen = 5;
}
