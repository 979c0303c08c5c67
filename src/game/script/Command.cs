// The commands of a compiled script. The interpreter runs them; the content builder writes and lists them.
namespace Tollmire.Script;

/// <summary>Each command's code is its place in this list. Its operands take two bytes each.</summary>
public enum Command : byte
{
    end, @goto, message, set_nonzero, on_goto, nop, make_chars, make_check, make_message,
    if_eq, if_ne, if_lt, if_gt, if_le, if_ge, add, sub, mul, div, mod, nop2, let,
    message_key, set_flag, set_var, if_flag, if_var, get_flag, get_var, gosub, gosub_ind, @return, let_addr,
    warp, move_chars, gosub_table, item_check, message_key_ind, treasure_id, open_treasure, table_get, get_param,
    effect, bgm, nop_w, se,
}

public static class Commands
{
    public const int Count = (int)Command.se + 1;

    /// <summary>The number of operands of each command.</summary>
    public static ReadOnlySpan<byte> Operands =>
    [
        0, 1, 1, 2, 2, 0, 1, 1, 1,
        3, 3, 3, 3, 3, 3, 2, 2, 2, 2, 2, 0, 2,
        2, 2, 2, 3, 4, 2, 2, 1, 1, 0, 2,
        1, 1, 2, 3, 2, 1, 1, 3, 2,
        5, 1, 1, 1,
    ];
}
