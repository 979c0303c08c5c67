// Effects are asked for by their numbers and begin after some frames. The battle waits until none of them runs any more; each has
// a length, so that moment always comes.
using System.Numerics;
using Tollmire.Battle.View.Effects;
using Tollmire.Draw;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    const int MostEffects = 100, FirstSequence = 5100;

    readonly Effect[] effects = [.. Enumerable.Range(0, MostEffects).Select(_ => new Effect())];

    /// <summary>
    /// An effect on a fighter, after some frames; a single one may be seen so much later than the battle counts it.
    /// Gives its place among those that live, -1 when it can't be seen.
    /// </summary>
    public int effect_request(int efe_no, int idx, int wait, int late = 0) =>
        efe_no < FirstSequence ? Ask(efe_no, wait, idx, fight.Actor, late) : ani_link_req(efe_no, idx, wait);

    int Ask(int number, int wait, int target, int actor, int late = 0) => Ask(number, wait, target, actor, default, counted: true, late);

    int Ask(int number, int wait, int target, int actor, Vector2 point, bool counted, int late = 0)
    {
        int free = Array.FindIndex(effects, effect => effect.Plan == null);
        if (free == -1 || PlanOf(number) is not { } plan) return -1;
        effects[free].Begin(plan, wait, target, actor, point, counted, late);
        return free;
    }

    /// <summary>How many effects run, or are about to.</summary>
    public int req_efe_idx
    {
        get
        {
            int count = 0;
            foreach (Effect effect in effects)
                if (effect.Runs) count++;
            return count;
        }
    }

    /// <summary>An action waits for its effect, and for all that are seen together with it.</summary>
    public bool EffectRuns(int slot) => slot != -1 && req_efe_idx > 0;

    /// <summary>Some effect has not begun yet.</summary>
    public bool EffectIsDue => Array.Exists(effects, effect => effect.Runs && effect.Frame < 0);

    /// <summary>Ends all of them at once.</summary>
    public void effect_work_init()
    {
        foreach (Effect effect in effects) effect.End();
        onField.End();
        onScreen.End();
        shaking = tune = 0;
        draw.ShakeCamera(false);
        (lean, leanGoal) = (Lean.Far, Nearness.None);
        draw.MoveCamera(leanGoal);
        Array.Clear(flashes);
    }
}
