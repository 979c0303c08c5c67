using System.Numerics;

namespace Tollmire.Battle.View.Effects;

/// <summary>An effect that was asked for: it waits for its moment, and the battle for the end of its length.</summary>
sealed class Effect
{
    public const int FramesASecond = App.AppFrame.FPS;

    /// <summary>Null: the place is free.</summary>
    public EffectPlan? Plan { get; private set; }

    /// <summary>Since it has begun; below 0 it still waits.</summary>
    public int Frame { get; private set; }

    /// <summary>The same for what is seen of it: that may come later than the battle counts, so that a blow meets its number, or earlier.</summary>
    public int Shown => Frame - late;
    int late;

    /// <summary>Whom it is aimed at, and who makes it. On the screen there is nobody, only a point.</summary>
    public int Target { get; private set; }
    public int Actor { get; private set; }
    public Vector2 Point { get; private set; }

    public Ground Ground { get; set; }

    /// <summary>Somebody waits until it is over.</summary>
    public bool Counted { get; private set; }
    public bool Runs => Plan != null && Counted && Frame < FrameOf(Plan.Length);
    public bool IsSeen => Plan != null && Counted && Shown > 0 && Shown < FrameOf(Plan.Length);

    /// <summary>Others like it, made by the same one, have begun before: what is seen at him is seen there already.</summary>
    public bool Follows { get; set; }

    /// <summary>How near the camera shall come, and to whom.</summary>
    public Lean Camera { get; set; }

    public void Begin(EffectPlan plan, int wait, int target, int actor, Vector2 point, bool counted, int late) =>
        (Plan, Frame, Target, Actor, Point, Counted, this.late, Follows, Camera) = (plan, -wait, target, actor, point, counted, late, false, Lean.Far);

    public void End() => Plan = null;

    public static int FrameOf(float seconds) => (int)MathF.Round(seconds * FramesASecond);

    /// <summary>Goes a frame further. The last motes may begin when it is over.</summary>
    public void Next()
    {
        Frame++;
        if (Math.Min(Frame, Shown) > FrameOf(Plan!.Length) + MotesBeginWithin) End();
    }

    /// <summary>Frames within which all motes of a cue begin.</summary>
    public const int MotesBeginWithin = 8;

    /// <summary>Something begins in this frame.</summary>
    public bool IsDue(float start) => Shown == FrameOf(start);

    /// <summary>Motes of a cue that begin in this frame.</summary>
    public int MotesDue(MoteCue cue)
    {
        int since = Shown - FrameOf(cue.Start);
        return since is < 0 or >= MotesBeginWithin ? 0 : cue.Count * (since + 1) / MotesBeginWithin - cue.Count * since / MotesBeginWithin;
    }
}

/// <summary>So many times as large everything is seen: towards the target of an effect, or towards the one who makes it.</summary>
readonly record struct Lean(float Size, bool ToActor)
{
    public static readonly Lean Far = new(1, false);
}

/// <summary>
/// What an effect stands on: the feet of target and actor, how high in art pixels the middle of their bodies is, and the middle of the
/// target's side. <paramref name="Pixel"/> leads an art pixel towards the opponent and one up. A great target is an enemy of 150 % and more.
/// </summary>
public readonly record struct Ground(Vector3 Feet, float Middle, Vector3 ActorFeet, float ActorMiddle, Vector3 Side, Vector2 Pixel, bool Great)
{
    /// <summary>A place of the effect; share says how far something has flown.</summary>
    public Vector3 At(EffectPlace place, float share = 0) => place switch
    {
        EffectPlace.Body => Over(Feet, Middle),
        EffectPlace.Actor => ActorFeet,
        EffectPlace.Side => Side,
        EffectPlace.Fly => Vector3.Lerp(Over(ActorFeet, ActorMiddle), Over(Feet, Middle), share),
        EffectPlace.Home => Vector3.Lerp(Over(Feet, Middle), Over(ActorFeet, ActorMiddle), share),
        _ => Feet,
    };

    /// <summary>The same, so many art pixels further.</summary>
    public Vector3 Over(Vector3 place, float up, float aside = 0) => place + new Vector3(aside * Pixel.X, up * Pixel.Y, 0);
}
