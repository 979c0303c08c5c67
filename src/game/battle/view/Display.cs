// Shows the fighters and finds the frame in which an action takes effect. Still to come.
namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    public void btl_char_disp()
    {
        draw.req_flush(1);
        draw.g2d_req_init(1);
    }

    /// <summary>Shows the numbers and lets them count.</summary>
    public void dam_draw() { }
}
