// Who finds the other side with its back turned.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Its monster is nailed to the ground, and turns its back to nobody.</summary>
    const int NailedWyrm = 165;

    /// <summary>One side may find the other with its back turned; it then loses its first command.</summary>
    void Surprise()
    {
        int luck = sys.srnd() % 100, first = 10;
        if (!fight.btl_esc_flg || btl_retry_flg || fight.btl_short_cut_num >= Overwhelming) first = -200;
        else if (sys.srnd() % 100 < rules.Worn(-1, Gear.Surprises)) first = luck + 1;
        else if (rules.TeamHas(TeamEffect.OftenSurprises) && sys.srnd() % 100 < 30) first = luck + 1;

        if (luck < first || fight.sensei_flg)
        {
            fight.sensei_flg = true;
            for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max && Group != NailedWyrm; idx++) TurnAway(idx);
            TellSurprise(Say("せんせいこうげき！", "Preemptive strike!"));
        }
        else if ((luck < first + 2 || fight.fuiuchi_flg) && !Comes(Mark2.Mighty) && fight.btl_ply_max >= 3 && !rules.TeamHas(TeamEffect.NeverSurprised))
        {
            fight.fuiuchi_flg = true;
            for (int idx = 0; idx < fight.btl_ply_max; idx++) TurnAway(idx);
            TellSurprise(Say("ふいをつかれた！", "Caught off guard!"));
        }
    }

    void TurnAway(int idx)
    {
        app.btl_chr[idx].flg3 |= Mark3.SkipsCommand;
        view.TurnFighter(idx, away: true);
    }

    void TellSurprise(string text) => view.btl_msg_log_set(text, 20);
}
