// The camera leans in for great effects. Those of one action overlap, so each only says how much it wants; nobody waits for the camera.
using System.Numerics;
using Tollmire.Battle.View.Effects;
using Tollmire.Draw;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>The wish that it follows: where it goes for that, from where, in how many frames, and how many of them are over.</summary>
    Lean lean = Lean.Far;
    Nearness leanGoal = Nearness.None, leanStart = Nearness.None;
    int leanFrames, leanStep;

    /// <summary>
    /// It follows the largest wish and returns when nobody wants anything any more. Each wish has its own point that keeps its place on the
    /// screen; of several targets who are struck by the same, the first one's.
    /// </summary>
    void StepCamera()
    {
        Effect? first = null;
        foreach (Effect effect in effects)
            if (effect.Plan != null && effect.Camera.Size > (first?.Camera.Size ?? 1)) first = effect;
        Lean wish = first?.Camera ?? Lean.Far;
        if (wish != lean)
        {
            lean = wish;
            (leanStart, leanGoal, leanStep) = (draw.cam_near, first == null ? Nearness.None : GoalOf(first), 0);
        }
        if (draw.cam_near == leanGoal) return;
        draw.MoveCamera(++leanStep < leanFrames ? leanStart.Towards(leanGoal, (float)leanStep / leanFrames) : leanGoal);
    }

    /// <summary>
    /// Whom the camera leans to keeps his place. In a narrow window he gives way to the side and it comes less near, so that the other
    /// one stays in the picture, too.
    /// </summary>
    Nearness GoalOf(Effect effect)
    {
        const float AroundTarget = 110, AroundActor = 40;
        Ground ground = effect.Ground;
        Vector2 target = SeenFromAfar(effect.Plan!.Reach == EffectReach.Once ? ground.Over(ground.Side, MiddleOfMonster) : ground.At(EffectPlace.Body));
        Vector2 actor = SeenFromAfar(ground.Over(ground.ActorFeet, ground.ActorMiddle));
        float edge = draw.disp_width / 2f;
        float left = Math.Max(Math.Min(target.X - AroundTarget, actor.X - AroundActor), -edge);
        float right = Math.Min(Math.Max(target.X + AroundTarget, actor.X + AroundActor), edge);
        float size = Math.Min(effect.Camera.Size, 2 * edge / (right - left));
        Vector2 shift = Nearness.To(size, effect.Camera.ToActor ? actor : target).Shift;
        return new(size, shift with { X = Math.Max(Math.Min(shift.X, edge - size * right), -edge - size * left) });
    }

    /// <summary>Where a place would be seen without leaning in, in pixels from the middle of the screen.</summary>
    Vector2 SeenFromAfar(Vector3 place)
    {
        Vector2 seen = draw.SeenAt(place);
        return draw.cam_near.Without(new((seen.X - 0.5f) * draw.disp_width, (0.5f - seen.Y) * draw.disp_height));
    }
}
