// Effects can move, turn and stretch who makes them and whom they are aimed at, and let the camera lean in.
using System.Numerics;
using Tollmire.Battle.View.Effects;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    void Move(Effect effect, MoveCue cue)
    {
        int frames = Effect.FrameOf(cue.Seconds), idx = cue.What == Moved.Actor ? effect.Actor : effect.Target;
        bool back = cue.How == MoveKind.Back, mayStep = cue.What == Moved.Target || !fight.IsEnemy(effect.Target);
        if (cue.What == Moved.Camera)
        {
            effect.Camera = back ? Lean.Far : new(cue.X, cue.ToActor);
            leanFrames = frames;
            return;
        }
        float aside = fight.IsEnemy(idx) ? -cue.X : cue.X;
        if (mayStep && (back || cue.How == MoveKind.To)) Ask(ChangeOf.Place, idx, HomeOf(idx) + new Vector3(aside, cue.Y, 0) * ArtPixel, frames, 0);
        if (back || cue.How == MoveKind.Size) Ask(ChangeOf.Stretch, idx, new(back ? 1 : cue.X, 0, 0), frames, 0);
        if (back || cue.How == MoveKind.Turn) Ask(ChangeOf.Turn, idx, new(cue.X, 0, 0), frames, 0);
    }
}
