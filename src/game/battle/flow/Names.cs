// What messages call those who fight.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>A member's name, or an enemy's with what is special about it.</summary>
    public string NameOf(int idx)
    {
        if (!fight.IsEnemy(idx)) return party.get_chr_name(party.CharacterOf(idx));
        string kind = !fight.btl_esc_flg ? ""
            : app.btl_chr[idx].Has(Mark2.Mighty) ? Say("ギガ", "Mighty ")
            : app.btl_chr[idx].Has(Mark2.Puny) ? Say("プチ", "Puny ") : "";
        string level = Group == EndlessFight && FoeOf(idx).no != Circle
            ? Say("Ｌｖ", " Lv. ") + draw.get_str_large_num(fight.btl_toppa_klv + 1, 1) : "";
        return kind + FoeOf(idx).name + level;
    }
}
