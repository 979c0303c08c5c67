// What the player did, counted for the trophies. Counters are named by their first variable.
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    const int MostCounted = 99_999_999;

    public void Update_Counter(int idx, int data)
    {
        switch (idx)
        {
            case hensu_team_changes: AddTo(idx, data, 99_999); break;
            case 1007 or hensu_job_changes or 1073 or 1075 or 1085 or 1097 or 1099 or 1101: AddTo(idx, data, MostCounted); break;
            case 1003: sys.sint_set(hensu, idx, Math.Min(data, MostCounted)); break;
            case 1010 or hensu_largest_damage:
                data = Math.Min(data, 99_999);
                if (data > sys.sint_get(hensu, idx)) sys.sint_set(hensu, idx, data);
                break;
            case 1009 or 1012: hensu[idx] = (short)Math.Max(hensu[idx], Math.Min(data, 9999)); break;
            case 1105: hensu[idx] = (short)Math.Min(hensu[idx] + data, 9999); break;
        }
        trophy_data_chk(idx);
    }

    void AddTo(int idx, int more, int most) =>
        sys.sint_set(hensu, idx, (int)Math.Min((long)sys.sint_get(hensu, idx) + more, most));

    /// <summary>Raises the trophies that a counter feeds; -1 looks at all of them.</summary>
    public void trophy_data_chk(int idx)
    {
        const int DamageTrophy = flg_trophies, JobTrophy = flg_trophies + 1, TeamTrophy = flg_trophies + 2;
        if (idx is -1 or hensu_team_changes && sys.sint_get(hensu, hensu_team_changes) >= 50) flags[TeamTrophy] = 2;
        if (idx is -1 or hensu_job_changes && sys.sint_get(hensu, hensu_job_changes) >= 10) flags[JobTrophy] = 2;
        if (idx is not (-1 or hensu_largest_damage)) return;
        int damage = sys.sint_get(hensu, hensu_largest_damage);
        if (damage >= 99_999) flags[DamageTrophy] = 2;
        else if (damage >= 5000) flags[DamageTrophy] = 1;
    }
}
