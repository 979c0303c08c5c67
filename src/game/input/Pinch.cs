// Two fingers that move apart or together. They change nothing that is seen, but while they do, keys don't lead the hero.
using System.Numerics;
using Tollmire.Host;

namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>0 no pinch, 1 two fingers that have pinched and hold still, 2 they come together, 3 they move apart.</summary>
    public int pinch_flg { get; private set; }

    /// <summary>Pixels of the window between the two fingers: when they came down and, once they pinch, in the step before.</summary>
    float? pinch_old_dist;

    public void EndPinch() => pinch_flg = 0;

    void ReadPinch(ReadOnlySpan<Touch> touches)
    {
        const float Begins = 50, Moves = 3;
        if (touches.Length < 2)
        {
            if (pinch_flg != 0) touch_pos_clr();
            (pinch_flg, pinch_old_dist) = (0, null);
            return;
        }
        float dist = Vector2.Distance(new(touches[0].X, touches[0].Y), new(touches[1].X, touches[1].Y)), change = dist - (pinch_old_dist ?? dist);
        if (pinch_flg != 0) pinch_flg = change > Moves ? 3 : change < -Moves ? 2 : 1;
        else if (Math.Abs(change) > Begins)
        {
            pinch_flg = 1;
            touch_pos_clr();
        }
        if (pinch_flg != 0 || pinch_old_dist == null) pinch_old_dist = dist;
    }
}
