// Moments in which somebody speaks. The scene that began the battle has named them; each comes once.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>The round that runs, or is about to begin.</summary>
    int Round => fight.rounds + (fight.btl_stat_chk_flg ? 0 : 1);

    /// <summary>Asked before each turn. Of several moments that have come the last one is told, and the others are over; one is enough for a round.</summary>
    bool SomebodySpeaks()
    {
        ReadOnlySpan<Moment> moments = btl_event.scr_btl_wait;
        if (moments.Length == 0 || fight.spoken_in == Round) return false;
        int come = -1;
        for (int i = 0; i < moments.Length; i++)
            if ((fight.moments_over >> i & 1) == 0 && HasCome(moments[i]))
            {
                fight.moments_over |= 1 << i;
                come = i;
            }
        if (come < 0) return false;
        if (moments[come].IsLastWord) fight.moments_over = -1;
        fight.spoken_in = Round;
        talk.SpeakInBattle(moments[come].Mark);
        return true;
    }

    /// <summary>Whoever has a moment stands and is awake. Any one of its kind will do.</summary>
    bool HasCome(Moment moment)
    {
        int kind = MonsterOf(moment.Foe);
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
        {
            Fighter enemy = app.btl_chr[idx];
            if (FoeOf(idx).no == kind && IsAwake(enemy) && moment.Kind switch
            {
                MomentKind.Hp => IsDownTo(enemy, moment.Number),
                MomentKind.Round => Round >= moment.Number,
                MomentKind.Loses => fight.btl_emy_max - rules.living_chr_get(1) >= moment.Number,
                MomentKind.Fells => moment.Number == 0 ? app.btl_chr[0].hp < 1 : fight.btl_ply_death >= moment.Number,
                _ => fight.items_used >= moment.Number,
            }) return true;
        }
        return false;
    }

    static bool IsAwake(Fighter fighter) => fighter.hp > 0 && !fighter.Has(Ailment.Sleep);

    /// <summary>A member of the team that fights lies on the ground or sleeps.</summary>
    public bool IsSilent(int character) => MemberWhoIs(character) is >= 0 and var idx && !IsAwake(app.btl_chr[idx]);

    /// <summary>The place of a character in the team that fights, -1 elsewhere.</summary>
    public int MemberWhoIs(int character)
    {
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (party.CharacterOf(idx) == character) return idx;
        return -1;
    }

    /// <summary>Where an enemy stands; when it has fallen, another one of its kind; -1 none.</summary>
    public int EnemyLike(int foe)
    {
        int kind = MonsterOf(foe);
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
            if (FoeOf(idx).no == kind && app.btl_chr[idx].hp > 0) return idx;
        return -1;
    }

    /// <summary>While somebody speaks, everything else waits.</summary>
    bool StepWords()
    {
        if (!talk.SpeaksInBattle) return false;
        talk.scr_msg_ctrl();
        // A scene shakes the field; here it is the camera.
        bool shakes = draw.efe_draw_flg == Draw.Transition.Shake;
        if (shakes != draw.cam_shake_flg) draw.ShakeCamera(shakes);
        return true;
    }
}
