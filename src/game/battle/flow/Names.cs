// What messages call those who fight.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    public string NameOf(int idx) =>
        fight.IsEnemy(idx) ? app.btl_emy[idx - fight.btl_ply_max].name : party.get_chr_name(party.CharacterOf(idx));
}
