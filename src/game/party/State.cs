// What the party tells and lists.
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>The list that was asked for last: things, or the skills of somebody; and how many there are.</summary>
    public readonly short[] have_item_list = new short[450];
    public short have_item_list_max { get; private set; }

    public void BeginList() => have_item_list_max = 0;
    public void List(int no) => have_item_list[have_item_list_max++] = (short)no;
    public bool Lists(int no) => have_item_list.AsSpan(0, have_item_list_max).Contains((short)no);

    /// <summary>Names of the characters.</summary>
    public readonly string[] ply_name_tbl = Enumerable.Repeat("", 30).ToArray();

    /// <summary>New skills, each as its number and 1, for the twelve places of the teams.</summary>
    public readonly short[][] btl_get_skill = Rows.Of<short>(12, 30);

    /// <summary>Levels (row 0) and job ranks (row 1) that the twelve places of the teams have yet to be granted.</summary>
    public readonly sbyte[][] lvup_cnt = Rows.Of<sbyte>(4, 12);
}
