// What others ask about the running message.
namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>Where the running message is read on, -1 when it is over or there is none, and what it waits for: one of <see cref="MessageWait"/>.</summary>
    public int scr_msg_idx { get => readAt; private set => readAt = value; }
    int readAt = -1;
    public int scr_msg_wait { get; private set; }

    /// <summary>The next page of codes goes on while walks are still under way; and the page after it ends with them.</summary>
    public sbyte mov_next_chk { get; private set; }
    public bool mov_next_flg { get; private set; }

    /// <summary>Numbers and names that notices and messages insert.</summary>
    public readonly int[] code_put_work = new int[10];
    public readonly string[] code_put_work_str = new string[10];

    /// <summary>Colour and picture of the item that was named last; picture -1: none.</summary>
    int item_col_idx, item_col_idx2 = -1;

    public void NameItem(int colour, int picture) => (item_col_idx, item_col_idx2) = (colour, picture);

    /// <summary>A script begins the message that stands there; -1: none.</summary>
    public void ReadFrom(int place) => scr_msg_idx = place;

    /// <summary>The script that the message belongs to is no more.</summary>
    public void Forget()
    {
        scr_msg_clr();
        (scr_msg_idx, mov_next_chk) = (-1, 0);
    }
}
