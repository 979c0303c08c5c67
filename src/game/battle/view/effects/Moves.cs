// Effects can move, turn and stretch who makes them and whom they are aimed at, and let the camera lean in.
using System.Numerics;
using Tollmire.Battle.View.Effects;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    void Move(Effect effect, MoveCue cue)
    {
        int frames = Effect.FrameOf(cue.Seconds), idx = cue.What == Moved.Actor ? effect.Actor : effect.Target;
        // A target may always step, an actor only when the target is no enemy; turning and
        // stretching ignore this.
        bool back = cue.How == MoveKind.Back, mayStep = cue.What == Moved.Target || !fight.IsEnemy(effect.Target);
        if (cue.What == Moved.Camera)
        {
            // Here X is a size, not a distance; Back returns to Lean.Far, size 1.
            effect.Camera = back ? Lean.Far : new(cue.X, cue.ToActor);
            leanFrames = frames;
            return;
        }
        // X counts towards the opponent, which for enemies is down the x axis: X 20 on an enemy
        // ends 20 * 0.05 = 1 unit below his home x.
        float aside = fight.IsEnemy(idx) ? -cue.X : cue.X;
        if (mayStep && (back || cue.How == MoveKind.To)) Change(ChangeOf.Place, HomeOf(idx) + new Vector3(aside, cue.Y, 0) * ArtPixel);
        if (back || cue.How == MoveKind.Size) Change(ChangeOf.Stretch, new(back ? 1 : cue.X, 0, 0));
        if (back || cue.How == MoveKind.Turn) Change(ChangeOf.Turn, new(cue.X, 0, 0));

        void Change(ChangeOf what, Vector3 to) => Ask(what, idx, to, frames, wait: 0, even: true);
    }
}
