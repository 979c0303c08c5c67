// Members of the party who take blows for others.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>
    /// And binds tighter than or: a plain attack passes whatever Used holds, magic and strength
    /// only with a kind up to Harm.
    /// </summary>
    bool CanBeCovered => fight.btl_com_dat == ActionKind.Attack
        || fight.btl_com_dat is ActionKind.Magic or ActionKind.Strength && Used.Kind <= SkillKind.Harm;

    /// <summary>Lets somebody step in for another one. Gives who is struck now.</summary>
    int Cover(int idx)
    {
        int coverer = btl_chr_kabau_get(idx);
        if (coverer == -1 || coverer == idx) return idx;
        // SteppedOut keeps a guard of one fighter from being picked again, but not a guard of
        // everybody; Covered ends any further search for this target.
        Of(coverer).flg |= Mark.SteppedOut;
        Of(idx).flg3 |= Mark3.Covered;
        if (fight.btl_pha == battle_phase_act) ShowCover(idx, coverer);
        return coverer;
    }

    /// <summary>
    /// The lowest fitting index wins, even idx itself: if member 0 guards everybody and is struck,
    /// 0 comes back and Cover leaves the blow with him, though member 1 might fit too.
    /// </summary>
    int btl_chr_kabau_get(int idx)
    {
        if (Of(idx).hp < 1 || Of(idx).Has(Mark3.Covered)) return -1;
        for (int i = 0; i < fight.btl_ply_max; i++)
        {
            Fighter coverer = Of(i);
            bool all = coverer.kabaware_chr_idx == Fighter.Everybody;
            if (coverer.Has(Mark.Protects) && (all || coverer.kabaware_chr_idx == idx && !coverer.Has(Mark.SteppedOut))
                && !coverer.Has(Ailment.Helpless | Ailment.Confusion) && !coverer.Has(Mark.SkillReady)) return i;
        }
        return -1;
    }

    void ShowCover(int idx, int coverer)
    {
        bool all = Of(coverer).kabaware_chr_idx == Fighter.Everybody;
        // With several targets the guard of everybody is given himself as the one to stand before.
        if (all && fight.btl_com_dat != ActionKind.Attack && Used.Target != TargetKind.One) view.StandBefore(coverer, coverer, 0.3f);
        else view.StandBefore(coverer, idx, 0.5f);
        view.btl_msg_log_set2(all ? Say("みんなまもる効果発動！", "Protect All!") : Say("まもる効果発動！", "Protect!"), 45, afterwards: 0);
    }
}
