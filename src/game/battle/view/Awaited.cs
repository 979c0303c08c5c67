// What others ask of the battle picture and that is still to come. The battle goes on as if it were there: what takes time takes it.
namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>HP and ailments of an enemy, and whom the player aims at.</summary>
    void emy_hp_bar_draw(int idx) { }
    void tag_sel_draw() { }

    /// <summary>The lesson about teams lies over the battle, in a phase of its own.</summary>
    public void btl_chart_draw() { }

    /// <summary>Windows and buttons of the battle, for the phase that it is in.</summary>
    public void btl_cock_draw() { }
}
