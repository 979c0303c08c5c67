// What equipment does besides raising stats: each weapon, armor and accessory may have an effect code with a value.
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>
    /// Gives the value of an effect of equipment for one fighter or member of the roster, or for all (-1): 0 when nobody wears it, else 1 at least,
    /// with the last thing that has it.
    /// </summary>
    public int soubi_kouka_chk(int idx, int chk_kouka, out int kouka_hatudou_soubi)
    {
        kouka_hatudou_soubi = -1;
        int members = flow.battle_flg ? fight.btl_ply_max : Members.Length;
        int first = Math.Max(idx, 0), end = idx < 0 ? members : Math.Min(idx + 1, members);
        int value = 0;
        bool found = false;
        for (int member = first; member < end; member++)
            for (int slot = 0; slot < SlotCount; slot++)
            {
                int item = flow.battle_flg ? BattleItem(member, slot) : Member(hensu[Roster + member]).Equipment[slot];
                if (!AddEffect(item, chk_kouka, ref value)) continue;
                (found, kouka_hatudou_soubi) = (true, item);
            }
        return found && value == 0 ? 1 : value;
    }

    public int soubi_kouka_chk(int idx, int chk_kouka) => soubi_kouka_chk(idx, chk_kouka, out _);

    bool AddEffect(int item, int code, ref int value)
    {
        if (data.EffectOf(item, code) is not { } size) return false;
        value += size;
        return true;
    }

    /// <summary>No equipment keeps the fighter in the air.</summary>
    public bool fly_down_chk(int idx)
    {
        const int Floating = 69;
        return soubi_kouka_chk(idx, Floating) == 0;
    }
}
