// Who stands, who leads, and how many there still are.
using Tollmire.Party;

namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>How many stand: of the party (0), of the enemies (1), of the party and able to act (2).</summary>
    public int living_chr_get(int mode)
    {
        var (first, end) = SideOf(mode == 1 ? fight.btl_ply_max : 0);
        int count = 0;
        for (int i = first; i < end; i++)
            if (Of(i).hp > 0 && (mode != 2 || !Of(i).Has(Ailment.Helpless))) count++;
        return count;
    }

    /// <summary>1 unless a character stands among those who fight.</summary>
    public int chr_death_get(int chr)
    {
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (Of(i).hp > 0 && party.CharacterOf(i) == chr) return 0;
        return 1;
    }

    /// <summary>Members who stand in the front row; a mode leaves out whose turn it is.</summary>
    public int chr_forward_get(int mode)
    {
        int count = 0;
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (Of(i).pos == 0 && Of(i).hp_write > 0 && (mode == 0 || fight.Actor != i)) count++;
        return count;
    }

    /// <summary>The place of the hero who leads the team.</summary>
    public int yuusya_idx_get()
    {
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (Of(i).shokugyou == CharacterRecord.HeroJob) return i;
        return 0;
    }

    /// <summary>A box that lives. It stands among the enemies and fights nobody.</summary>
    public bool IsBox(int idx) => !IsMember(idx) && FoeOf(idx).dat.Is(MonsterMark.Box);

    /// <summary>No enemy stands any more who fights.</summary>
    public bool emy_zenmetu_chk()
    {
        for (int i = fight.btl_ply_max; i < fight.btl_chr_max; i++)
            if (Of(i).hp > 0 && !IsBox(i)) return false;
        return true;
    }
}
