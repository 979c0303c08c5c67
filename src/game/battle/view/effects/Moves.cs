// Effects can move, turn and stretch who makes them and whom they are aimed at, and move the camera.
using System.Numerics;
using Tollmire.Battle.View.Effects;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    void Move(Effect effect, MoveCue cue)
    {
        int frames = Effect.FrameOf(cue.Seconds), idx = cue.What == Moved.Actor ? effect.Actor : effect.Target;
        if (cue.What == Moved.Camera)
        {
            app.btl_gcam_type = -1;         // after the action it returns to its place
            float[,] at = data.btl_cam_dat;
            Ask(ChangeOf.Place, Nobody, new Vector3(at[0, 0], at[0, 1], at[0, 2]) + new Vector3(-cue.X, cue.Y, 0) * ArtPixel, frames, 0);
            return;
        }
        bool back = cue.How == MoveKind.Back, mayStep = cue.What == Moved.Target || !fight.IsEnemy(effect.Target);
        float aside = fight.IsEnemy(idx) ? -cue.X : cue.X;
        if (mayStep && (back || cue.How == MoveKind.To)) Ask(ChangeOf.Place, idx, HomeOf(idx) + new Vector3(aside, cue.Y, 0) * ArtPixel, frames, 0);
        if (back || cue.How == MoveKind.Size) Ask(ChangeOf.Stretch, idx, new(back ? 1 : cue.X, 0, 0), frames, 0);
        if (back || cue.How == MoveKind.Turn) Ask(ChangeOf.Turn, idx, new(cue.X, 0, 0), frames, 0);
    }
}
