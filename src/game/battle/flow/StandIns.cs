// What the rules ask of the rounds, until those are built.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Lets the targets of an action show their numbers one after the other.</summary>
    public void tag_req_wait_set(int tag) { }
}
