using Tollmire.Party;

namespace Tollmire.Battle.Flow;

/// <summary>A battle from the encounter to its results.</summary>
public sealed partial class BattleFlow(gameSystem game) : Subsystem(game)
{
    /// <summary>How the battle ends when it has no results: 0 or 1; -1 for any other battle.</summary>
    public int non_result_btl_chk()
    {
        short[] battles = data.non_result_btl_no;
        for (int i = 0; i + 1 < battles.Length; i += 2)
            if (battles[i] == Group) return battles[i + 1];
        return -1;
    }

    /// <summary>The hero of the fighting team stands.</summary>
    public bool yuusya_living_chk()
    {
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (app.btl_chr[i].shokugyou == CharacterRecord.HeroJob) return app.btl_chr[i].hp_write > 0;
        return app.btl_chr[0].hp_write > 0;
    }
}
