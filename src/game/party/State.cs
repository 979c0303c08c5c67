namespace Tollmire;

/// <summary>Working state of the party.</summary>
public sealed partial class GameLib
{
    /// <summary>Names of the characters.</summary>
    public readonly string[] ply_name_tbl = Enumerable.Repeat("", 30).ToArray();

    /// <summary>Amount for the next item count or change; it goes back to 1 afterwards.</summary>
    public int item_chk_cnt;
}
