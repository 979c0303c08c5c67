// What characters wear: weapon, armor and two accessories. Things on a character are not in the bag.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    public const int WeaponSlot = 0, ArmorSlot = 1, FirstAccessorySlot = 2, SlotCount = 4;

    /// <summary>Stands in lists for wearing nothing there.</summary>
    public const int TakeOff = 9999;

    /// <summary>
    /// Puts an item on, or takes it off (9999). An <paramref name="ini_soubi"/> of 0 or more is put on instead and comes from nowhere;
    /// with a <paramref name="list_mode"/> the character only tries it, and the bag stays as it is.
    /// </summary>
    public void item_soubi_sub(int mode, int item_no, int soubi_chr, int ini_soubi, int hp_mode, int list_mode)
    {
        ref short worn = ref Record(soubi_chr).Equipment[mode];
        int before = worn;
        worn = (short)(ini_soubi >= 0 ? ini_soubi : item_no == TakeOff ? -1 : item_no);
        if (mode >= FirstAccessorySlot) hensu[hensu_accessory_changed] = 0;
        all_stat_add(soubi_chr, hp_mode);
        // Scripts put the same thing on in every frame that shows their page; only the first time moves anything.
        if (list_mode != 0 || worn == before) return;
        if (before >= 0) Held(before)++;
        if (ini_soubi < 0 && worn >= 0) Held(worn)--;
    }

    /// <summary>How many of an item a character wears.</summary>
    public int chk_equ_party(int chr, int item_no)
    {
        if ((uint)chr >= Count) return 0;
        var (slot, end) = SlotsFor(item_no);
        int count = 0;
        for (; slot < end; slot++)
            if (Member(chr).Equipment[slot] == item_no) count++;
        return count;
    }

    /// <summary>How many of an item the whole party wears.</summary>
    public int chk_equ_party(int item_no)
    {
        int count = 0;
        foreach (short chr in Members) count += chk_equ_party(chr, item_no);
        return count;
    }

    /// <summary>The slots, up to the second, that take an item.</summary>
    public (int First, int End) SlotsFor(int item) => data.GroupOf(item) switch
    {
        ItemGroup.Weapon => (WeaponSlot, ArmorSlot),
        ItemGroup.Armor => (ArmorSlot, FirstAccessorySlot),
        ItemGroup.Accessory => (FirstAccessorySlot, SlotCount),
        _ => (0, 0),
    };

    /// <summary>How many of an item the fighter of that number wears, or outside of battles the member of the roster.</summary>
    public int chr_soubi_chk(int idx, int item_no)
    {
        if (!flow.battle_flg) return chk_equ_party(hensu[Roster + idx], item_no);
        if (idx >= fight.btl_ply_max) return 0;
        int count = 0;
        for (var (slot, end) = SlotsFor(item_no); slot < end; slot++)
            if (BattleItem(idx, slot) == item_no) count++;
        return count;
    }

    /// <summary>How many members, or fighters in a battle, wear an item.</summary>
    public int all_chr_soubi_chk(int item_no, int mode)
    {
        int members = !flow.battle_flg ? Members.Length : mode != 0 ? fight.btl_ply_max : player_num_get();
        int wearers = 0;
        for (int i = 0; i < members; i++)
            if (chr_soubi_chk(i, item_no) > 0) wearers++;
        return wearers;
    }

    /// <summary>Puts on the strongest weapon and, in mode 0, armor of the bag. What is worn stays unless something is better.</summary>
    public void saikyou_soubi_set(int chr, int mode)
    {
        ReadOnlySpan<int> strength = [Parameter.Attack, Parameter.Defense];
        for (int slot = WeaponSlot; slot <= (mode == 0 ? ArmorSlot : WeaponSlot); slot++)
        {
            menu.soubi_list_set_sub(chr, slot);
            int worn = Member(chr).Equipment[slot], best = chr_para_get(chr, strength[slot]), chosen = -1;
            foreach (short item in have_item_list.AsSpan(0, have_item_list_max))
            {
                if (item == TakeOff) continue;
                item_soubi_sub(slot, item, chr, -1, 1, 1);
                if (chr_para_get(chr, strength[slot]) <= best) continue;
                best = chr_para_get(chr, strength[slot]);
                chosen = item;
            }
            item_soubi_sub(slot, worn < 0 ? TakeOff : worn, chr, -1, 1, 1);
            if (chosen >= 0) item_soubi_sub(slot, chosen, chr, -1, 0, 0);
        }
    }
}
