// What others ask of the battle picture and that is still to come. The battle goes on as if it were there: what takes time takes it.
namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>The lesson about teams lies over the battle, in a phase of its own.</summary>
    public void btl_chart_draw() { }
}
