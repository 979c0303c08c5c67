// Whoever strikes leaps to his target, is there when the blow lands, and leaps home. Each frame of a battle draws luck, so nobody waits
// for that: it is no request, but a place that is worked out anew in each frame.
using System.Numerics;

namespace Tollmire.Battle.View;

/// <summary>A fighter's way to his target and home.</summary>
struct Leap
{
    public const int Draws = 4, There = 6, Back = 8, Gathers = 20;

    /// <summary>He draws back, flies, strikes or goes home.</summary>
    public bool Runs;

    /// <summary>Frames until he is there, and how many he still needs for his way home.</summary>
    public int Until, Home;

    /// <summary>Frames that he waits before he sets out.</summary>
    public int Waits;

    /// <summary>Frames of his way there: less when the blow lands at once. Then he stays a little, or nobody would see him strike.</summary>
    public int Way, Stays;

    /// <summary>Whom he strikes, where he stands for it, and where his weapon comes down on one who is too large to be struck in the middle.</summary>
    public int Target;
    public Vector3 Stands;
    public Vector3? Hits;

    public readonly bool IsThere => Until <= 0 && Home == Back;

    /// <summary>How far he has drawn back while he waits: 1 = all the way. The longer he has waited, the further.</summary>
    public readonly float Gathered => Until > Way ? Math.Max(Math.Min(Waits, Gathers) - (Until - Way), 0) / (float)Gathers : 0;

    /// <summary>How far he is from home: 1 = before his target.</summary>
    public readonly float Share => Until > 0 ? 1 - Math.Min((float)Until / Way, 1) : (float)Home / Back;
}

public sealed partial class BattleView
{
    /// <summary>The target at whom a blow for several begins: the one who stands nearest.</summary>
    public int NearestTarget(int idx)
    {
        int nearest = fight.Attack_Target;
        float distance = float.PositiveInfinity;
        foreach (short target in Targets)
        {
            if (target == -1 || Math.Abs(HomeOf(target).X - HomeOf(idx).X) is var far && far >= distance) continue;
            (nearest, distance) = (target, far);
        }
        return nearest;
    }

    /// <summary>Whoever strikes with a skill leaps to his target, too. Where no effect is seen, his blow comes at once.</summary>
    public void LeapForSkill(int idx, int wait)
    {
        const int Soonest = 5, Swing = 10;
        Skill skill = data.Skill(turn.skillIdxSta);
        if (data.skl_hatudou_motion_type[turn.skillIdxSta] != SkillWay.Strikes) return;
        int until = 0;
        if (ShowsEffects && skill.StrikesOften) until = Math.Max(rules.WaitOf(0) - Swing, Soonest);
        else if (ShowsEffects) until = wait + FramesToSkill(skill.Picture) - Math.Max(Plans[Math.Abs(skill.Picture)]?.FramesOfSwing ?? 0, BeforeBlow);
        LeapTo(idx, NearestTarget(idx), until, skill.Picture);
    }

    /// <summary>Who strikes is there so many frames before his blow lands.</summary>
    const int BeforeBlow = 3;

    /// <summary>Sets out for somebody, to be there after some frames. Whoever aims at his own side, or shoots, stays.</summary>
    void LeapTo(int idx, int target, int until, int effect, int stays = 0)
    {
        if (fight.IsEnemy(idx) == fight.IsEnemy(target) || Plans[Math.Abs(effect)] is { Flies: true }) return;
        until = Math.Max(until, 0);
        fight.leaps[idx] = new()
        {
            Runs = true, Until = until, Way = Math.Clamp(until, 1, Leap.There), Stays = stays, Home = Leap.Back, Target = target,
            Stands = PlaceBefore(idx, target, out Vector3? hits), Hits = hits,
        };
        fight.leaps[idx].Waits = until - fight.leaps[idx].Way;
    }

    const float Arm = 0.55f;

    /// <summary>Where somebody stands to strike another one: before the edge of his body, on his line.</summary>
    Vector3 PlaceBefore(int idx, int target, out Vector3? hits)
    {
        const float Weapon = 0.8f;
        Vector3 home = HomeOf(idx), feet = FeetOf(target) with { Z = home.Z };
        hits = null;
        if (fight.IsEnemy(idx)) return IsGreat(app.btl_chr[idx]) ? PlaceOfGreat(idx, home) : feet with { X = feet.X + Arm + FrontOf(idx) };
        Vector3 place = feet with { X = feet.X - FrontOf(target) - Arm };
        if (!IsGiant(target)) return place;
        place.Y = home.Y;                                   // it is so deep that each has a line of his own
        hits = place with { X = place.X + Arm + Weapon };
        return place;
    }

    /// <summary>
    /// A great monster keeps its line, as its head would leave the picture, and stops before the first of the party: else it would stand
    /// on everybody. Where there is no room it throws itself forward a little.
    /// </summary>
    Vector3 PlaceOfGreat(int idx, Vector3 home)
    {
        const float Lunge = 0.8f;
        float first = float.NegativeInfinity;
        for (int member = 0; member < fight.btl_ply_max; member++) first = Math.Max(first, HomeOf(member).X);
        return home with { X = Math.Min(home.X - Lunge, first + Arm + FrontOf(idx)) };
    }

    /// <summary>Where the weapons of this action come down on a giant; null for everybody else.</summary>
    Vector3? HitOn(int idx)
    {
        foreach (ref readonly Leap leap in fight.leaps.AsSpan())
            if (leap.Target == idx && leap.Hits is { } hits) return hits;
        return null;
    }

    /// <summary>It fills four cells.</summary>
    bool IsGiant(int enemy) => fight.IsEnemy(enemy) && app.btl_emy[enemy - fight.btl_ply_max].dat.Size == Rules.BattleRules.TwoByTwo;

    /// <summary>From an enemy's feet to the front of its body.</summary>
    float FrontOf(int enemy)
    {
        var (x, _, width, _) = BodyOf(enemy);
        return (x + width - app.btl_chr[enemy].down_x) / PixelsOfUnit;
    }

    const float PixelsOfUnit = ScreenPixels / ArtPixel;

    /// <summary>Once a frame, behind all requests: whatever they ask for somebody who leaps only takes its time.</summary>
    public void StepLeaps()
    {
        const float Rise = 0.35f, Drawn = 0.1f, Gathered = 0.3f;
        for (int idx = 0; idx < fight.btl_chr_max; idx++)
        {
            ref Leap leap = ref fight.leaps[idx];
            if (!leap.Runs) continue;
            if (!draw.scene.Holds) StepLeap(idx, ref leap);
            if (ModelOf(idx) is not { } model) continue;
            Vector3 home = HomeOf(idx), place = Vector3.Lerp(home, leap.Stands, leap.Share);
            place.Y += 4 * Rise * leap.Share * (1 - leap.Share) + app.btl_chr[idx].kp_add_fuyuu_ofs_y;
            if (leap.Until > leap.Way && leap.Until <= leap.Way + Leap.Draws) place.X += fight.IsEnemy(idx) ? Drawn : -Drawn;
            if (fight.IsEnemy(idx)) place.X += Gathered * leap.Gathered;        // else it would stand still before its great skills
            model.WorldPlace = place;
        }
    }

    void StepLeap(int idx, ref Leap leap)
    {
        if (leap.Until > 0)
        {
            if (leap.Until == leap.Way + Leap.Draws && fight.IsEnemy(idx) && !HasStroke(idx)) btl_emy_animation_req(idx, "strike");
            leap.Until--;
        }
        else if (leap.Home < Leap.Back || BlowsHaveBegun() && leap.Stays-- <= 0)
        {
            leap.Runs = --leap.Home > 0;
            // others may still have to fall, or to say something
            if (!leap.Runs && app.btl_chr[idx].motion == Motion.UseSkill) btl_chr_wait_motion_reset(idx);
        }
    }

    /// <summary>The numbers of all blows are seen, or there are none.</summary>
    bool BlowsHaveBegun()
    {
        bool any = false;
        foreach (ref readonly NumberRow row in fight.req_dam_tbl.AsSpan(0, fight.dam_req_idx_max))
        {
            if (row.target == -1 || !IsBlow(row.kind)) continue;
            if (row.time != -1 && row.shown == 0) return false;
            any = true;
        }
        return any || fight.btl_pha != battle_phase_act;
    }

    static bool IsBlow(NumberKind kind) => kind is NumberKind.Attack or NumberKind.Critical or NumberKind.Skill;

    /// <summary>Everybody is where he belongs.</summary>
    void EndLeaps() => Array.Clear(fight.leaps);
}
