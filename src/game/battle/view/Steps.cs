// How fighters move about the field: they come in, strike, stand before others and run away.
using System.Numerics;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Frames from now until the blow that is set up takes effect.</summary>
    int FramesToBlow(int idx) => fight.atk_btl_wait + fight.btlaniTime + (fight.IsEnemy(idx) ? Rules.BattleRules.LateForEnemies : 0);

    /// <summary>Somebody strikes, so that the blow comes down with its number. A member may hop forward for it.</summary>
    public void ShowBlow(int idx, bool hops = false)
    {
        int lands = FramesToBlow(idx);
        if (fight.IsEnemy(idx))
        {
            Dart(idx, lands);
            return;
        }
        if (hops) Hop(idx, lands);
        Motion rest = RestOf(app.btl_chr[idx]);
        btl_animation_req(idx, rest);
        btl_animation_req2(idx, Motion.WindUp, Math.Max(lands - 10, 0));
        btl_animation_req2(idx, Motion.Strike, Math.Max(lands - 5, 0));
        btl_animation_req2(idx, rest, lands + 10);
    }

    void Hop(int idx, int lands)
    {
        Vector3 home = HomeOf(idx), forward = home + new Vector3(0.5f, 0, 0), rise = new(0, 0.2f, 0);
        btl_chr_trans_req_set(idx, (home + forward) / 2 + rise, 2, lands - 16);
        btl_chr_trans_req_set(idx, forward, 2, lands - 13);
        btl_chr_trans_req_set(idx, (home + forward) / 2 + rise / 2, 2, lands + 8);
        btl_chr_trans_req_set(idx, home, 2, lands + 11);
    }

    /// <summary>A monster draws back, darts forward and returns.</summary>
    void Dart(int idx, int lands)
    {
        Vector3 home = HomeOf(idx);
        btl_chr_trans_req_set(idx, home + new Vector3(0.15f, 0, 0), 5, lands - 15);
        btl_chr_trans_req_set(idx, home - new Vector3(0.45f, 0, 0), 3, lands - 8);
        btl_chr_trans_req_set(idx, home, 8, lands - 1);
    }

    /// <summary>An enemy hops on the spot, or shakes.</summary>
    public void Sway(int idx, int hops, int shakes)
    {
        const int Rises = 3, Shakes = 1;
        Vector3 home = HomeOf(idx), up = new(0, 0.3f, 0), aside = new(0.05f, 0, 0);
        int wait = 0;
        for (; hops > 0; hops--)
        {
            Step(home + up, Rises);
            Step(home, Rises);
        }
        for (int i = 0; i < shakes; i++) Step(home + (i % 2 == 0 ? aside : -aside), Shakes);
        if (shakes > 0) Step(home, Shakes);

        void Step(Vector3 to, int frames)
        {
            btl_chr_trans_req_set(idx, to, frames, wait);
            wait += frames + 1;
        }
    }

    /// <summary>A member comes in from the side and takes some frames for it.</summary>
    public void ComeIn(int idx, int frames)
    {
        if (ModelOf(idx) is { } model) model.WorldPlace = HomeOf(idx) - outOfSight;
        btl_chr_trans_req_set(idx, HomeOf(idx), frames, 0);
    }

    /// <summary>A member runs off the field.</summary>
    public void RunOut(int idx) => btl_chr_trans_req_set(idx, HomeOf(idx) - outOfSight, 18, 0);

    static readonly Vector3 outOfSight = new(3.2f, 0, 0);

    /// <summary>A monster that was called steps out of its caller.</summary>
    public void StepOutOf(int idx, int caller, int frames)
    {
        if (ModelOf(idx) is { } model) model.WorldPlace = HomeOf(caller);
        btl_chr_trans_req_set(idx, HomeOf(idx), frames, 0);
    }

    /// <summary>Puts a member before another one, or ahead of his own place.</summary>
    public void StandBefore(int idx, int other, float distance)
    {
        Vector3 place = HomeOf(other);
        draw.M_postTranslate2(ModelSlot(idx), place.X + distance, place.Y, place.Z);
    }
}
