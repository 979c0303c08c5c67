// The camera leans in for great effects. Those of one action overlap, so each only says how much it wants; nobody waits for the camera.
using System.Numerics;
using Tollmire.Battle.View.Effects;
using Tollmire.Draw;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Where the camera goes, from where, in how many frames, and how many of them are over.</summary>
    Nearness leanGoal = Nearness.None, leanStart = Nearness.None;
    int leanFrames, leanStep;

    /// <summary>The point of the screen, from its middle, that keeps its place until the camera is back.</summary>
    Vector2 leanPoint;

    /// <summary>It follows the largest wish and returns when nobody wants anything any more.</summary>
    void StepCamera()
    {
        Effect? first = null;
        foreach (Effect effect in effects)
            if (effect.Plan != null && effect.Camera.Size > (first?.Camera.Size ?? 1)) first = effect;
        float size = first?.Camera.Size ?? 1;
        if (size != leanGoal.Size)
        {
            if (leanGoal.Size == 1 && first != null) leanPoint = MiddleOf(first);
            (leanStart, leanGoal, leanStep) = (draw.cam_near, Nearness.To(size, leanPoint), 0);
        }
        if (draw.cam_near == leanGoal) return;
        draw.MoveCamera(++leanStep < leanFrames ? leanStart.Towards(leanGoal, (float)leanStep / leanFrames) : leanGoal);
    }

    /// <summary>The middle of the target's body on the screen, or of all its side.</summary>
    Vector2 MiddleOf(Effect effect)
    {
        Vector3 place = effect.Plan!.Reach == EffectReach.Once ? effect.Ground.Over(effect.Ground.Side, MiddleOfMonster) : effect.Ground.At(EffectPlace.Body);
        Vector2 seen = draw.SeenAt(place);
        return draw.cam_near.Without(new((seen.X - 0.5f) * draw.disp_width, (0.5f - seen.Y) * draw.disp_height));
    }
}
