// What others may look at, and only this room changes.
namespace Tollmire.Talk;

public sealed partial class Messages
{
    public bool mov_next_flg { get; private set; }

    /// <summary>Numbers and names that notices and messages insert.</summary>
    public readonly int[] code_put_work = new int[10];

    public readonly string[] code_put_work_str = new string[10];
}
