// What leader and followers are worth to each other. It is worked out anew whenever somebody falls or gets up.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    const int Human = 0;

    /// <summary>Sets the parameters that the team adds to those of each member.</summary>
    public void jinkei_para_set()
    {
        int leader = rules.yuusya_idx_get();
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
        {
            Fighter member = app.btl_chr[idx];
            member.add_str2 = member.add_def2 = member.add_agl2 = 0;
            member.add_mnd2 = (short)(rules.TeamHas(TeamEffect.MoreMind) ? 25 : 0);
            member.add_mdef2 = (short)(rules.TeamHas(TeamEffect.MoreMagicDefense) ? 25 : 0);

            int more = idx == leader && rules.TeamHas(TeamEffect.StrongLeader) ? 50 : 0;
            int percent = idx == leader ? WorthOfFollowers(leader) : IsHumanAndStands(leader) ? 10 : 0;
            short Added(short parameter) => (short)(more + percent * parameter / 100);
            (member.atk2, member.def2, member.agl2) = (Added(member.str), Added(member.def), Added(member.agl));
            (member.mnd2, member.mdef2) = (Added(member.mnd), Added(member.mdef));
        }
    }

    bool IsHumanAndStands(int idx) => app.btl_chr[idx].syuzoku == Human && app.btl_chr[idx].hp_write > 0;

    /// <summary>Percent that human followers and those who have learned to follow give their leader. Humans soon take each other for granted.</summary>
    int WorthOfFollowers(int leader)
    {
        int humans = 0, standing = 0, trained = 0;
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
        {
            if (app.btl_chr[idx].hp > 0) standing++;
            if (idx != leader && app.btl_chr[idx].syuzoku == Human) humans++;
            if (party.skill_syuutoku_chk(party.CharacterOf(idx), (int)Talent.MoralSupport) != 0) trained++;
        }
        int worth = app.btl_chr[leader].hp_write > 0 && standing >= 2 ? 10 * humans : 0;
        if (app.btl_chr[leader].syuzoku == Human) worth = Math.Min(worth, 15);
        return worth + 10 * trained;
    }
}
