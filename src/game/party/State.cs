// Working state of the party.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>Names of the characters.</summary>
    public readonly string[] ply_name_tbl = Enumerable.Repeat("", 30).ToArray();

    /// <summary>Amount for the next item count or change; it goes back to 1 afterwards.</summary>
    public int item_chk_cnt;

    /// <summary>The equipment whose effect was found last.</summary>
    public short kouka_hatudou_soubi;

    /// <summary>New skills, each as its number and 1, for the twelve places of the teams.</summary>
    public readonly short[][] btl_get_skill = Rows.Of<short>(12, 30);
    public readonly sbyte[] get_skill_tbl_idx = new sbyte[12];

    /// <summary>Levels (row 0) and job ranks (row 1) that the twelve places of the teams have yet to be granted.</summary>
    public readonly sbyte[][] lvup_cnt = Rows.Of<sbyte>(4, 12);
}
