// How fighters move about the field: they come in, strike, stand before others and run away.
using System.Numerics;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Frames from now until the blow that is set up takes effect.</summary>
    int FramesToBlow(int idx) => fight.atk_btl_wait + fight.btlaniTime + (fight.IsEnemy(idx) ? Rules.BattleRules.LateForEnemies : 0);

    /// <summary>
    /// Somebody strikes, so that the blow comes down with its number. The battle goes on a while after it, whether anybody falls or not:
    /// longer when the player watches a member strike a single enemy.
    /// </summary>
    public void ShowBlow(int idx, int target, bool watched = false)
    {
        const int Back = 7, WatchedBack = 13, Draws = 13, Strikes = 4, Rests = 10, InAutomaticBattle = 8;
        int lands = FramesToBlow(idx);
        if (fight.IsEnemy(idx))
        {
            if (fight.btl_auto_flg) LeapTo(idx, target, 0, EffectOfBlow(idx), InAutomaticBattle);
            else LeapTo(idx, target, lands - BeforeBlow, EffectOfBlow(idx));
            Ask(ChangeOf.Wait, idx, default, 0, lands + Back);
            return;
        }
        LeapTo(idx, target, lands - BeforeBlow, EffectOfBlow(idx));
        if (watched) Ask(ChangeOf.Wait, idx, default, 0, lands + WatchedBack);
        Motion rest = RestOf(app.btl_chr[idx]);
        btl_animation_req(idx, rest);
        btl_animation_req2(idx, Motion.WindUp, Math.Max(lands - Draws, 0));
        btl_animation_req2(idx, Motion.Strike, Math.Max(lands - Strikes, 0));
        btl_animation_req2(idx, rest, lands + Rests);
    }

    /// <summary>After some frames somebody walks so many pixels of the screen from where he stands. Gives the frames until he is there.</summary>
    public int Walk(int idx, Vector2 way, int pace, int wait)
    {
        if (way == default) return wait;
        Vector3 place = PlaceOf(idx) - new Vector3(way, 0) / PixelsOfUnit;
        int frames = (int)MathF.Ceiling(way.Length() / pace);
        btl_chr_trans_req_set(idx, place, frames, wait);
        app.btl_chr[idx].stepped_to = place;
        return wait + frames + 1;
    }

    /// <summary>Whoever has walked goes home. Gives whether anybody has to.</summary>
    public bool LeadHome()
    {
        const int Frames = 8;
        bool any = false;
        for (int idx = 0; idx < fight.btl_chr_max; idx++)
        {
            if (app.btl_chr[idx].stepped_to == null) continue;
            app.btl_chr[idx].stepped_to = null;
            btl_chr_trans_req_set(idx, HomeOf(idx), Frames, 0);
            any = true;
        }
        return any;
    }

    /// <summary>After some frames somebody hops on the spot, or shakes. Gives the frames until he is done.</summary>
    public int Sway(int idx, int hops, int shakes, int wait)
    {
        const int Rises = 3, Shakes = 1;
        Vector3 place = PlaceOf(idx), up = new(0, 0.3f, 0), aside = new(0.05f, 0, 0);
        for (; hops > 0; hops--)
        {
            Step(place + up, Rises);
            Step(place, Rises);
        }
        for (int i = 0; i < shakes; i++) Step(place + (i % 2 == 0 ? aside : -aside), Shakes);
        if (shakes > 0) Step(place, Shakes);
        return wait;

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

    /// <summary>A member runs before another one, or ahead of his own place. Where blows land at once he is there at once.</summary>
    public void StandBefore(int idx, int other, float distance)
    {
        const int Frames = 5;
        Vector3 place = HomeOf(other) + new Vector3(distance, 0, 0);
        app.btl_chr[idx].stepped_to = place;
        if (fight.btl_auto_flg) draw.M_postTranslate2(ModelSlot(idx), place.X, place.Y, place.Z);
        else btl_chr_trans_req_set(idx, place, Frames, 0);
    }

    /// <summary>He runs back from there, while the battle goes on.</summary>
    void RunBack(int idx, Vector3 from)
    {
        const int Frames = 6;
        if (fight.btl_auto_flg || app.btl_chr[idx].hp < 1 || ModelOf(idx) is not { } model) return;
        model.WorldPlace = from;
        btl_chr_trans_req_set(idx, HomeOf(idx), Frames, 0);
    }
}
