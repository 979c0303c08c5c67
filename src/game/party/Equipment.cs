// What characters wear: weapon, armor and two accessories. Things on a character are not in the bag.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    const int TakeOff = 9999;

    /// <summary>Cleared when an accessory changes.</summary>
    const int AccessoryVariable = 1077;

    /// <summary>Where the four slots of the character stand that a screen works on, and what it worked on before.</summary>
    public readonly int[] party_soubi_idx_tbl = new int[4];
    public readonly int[,] bk_party_soubi_idx_tbl = new int[10, 4];
    public int party_soubi_idx_tbl_idx;

    public void get_party_soubi_idx(int chr)
    {
        for (int slot = 0; slot < 4; slot++) party_soubi_idx_tbl[slot] = At(chr) + Equipment + slot;
    }

    public void backup_party_soubi_idx()
    {
        for (int slot = 0; slot < 4; slot++) bk_party_soubi_idx_tbl[party_soubi_idx_tbl_idx, slot] = party_soubi_idx_tbl[slot];
        party_soubi_idx_tbl_idx++;
    }

    public void restore_party_soubi_idx()
    {
        party_soubi_idx_tbl_idx--;
        for (int slot = 0; slot < 4; slot++) party_soubi_idx_tbl[slot] = bk_party_soubi_idx_tbl[party_soubi_idx_tbl_idx, slot];
    }

    /// <summary>
    /// Puts an item on, or takes it off (9999). An <paramref name="ini_soubi"/> of 0 or more is put on instead and comes from nowhere;
    /// with a <paramref name="list_mode"/> the character only tries it, and the bag stays as it is.
    /// </summary>
    public void item_soubi_sub(int mode, int item_no, int soubi_chr, int ini_soubi, int hp_mode, int list_mode)
    {
        ref short worn = ref hensu[At(soubi_chr) + Equipment + mode];
        int before = worn;
        worn = (short)(ini_soubi >= 0 ? ini_soubi : item_no == TakeOff ? -1 : item_no);
        if (data.item_type_tbl[data.soubi_type_tbl[mode]] == Accessory) hensu[AccessoryVariable] = 0;
        all_stat_add(soubi_chr, hp_mode);
        if (list_mode != 0) return;
        if (before >= 0) Held(before)++;
        if (ini_soubi < 0 && worn >= 0) Held(worn)--;
    }

    /// <summary>How many of an item a character wears.</summary>
    public int chk_equ_party(int chr, int item_no)
    {
        if ((uint)chr >= Count || !IsEquipment(item_no)) return 0;
        ReadOnlySpan<short> worn = hensu.AsSpan(At(chr) + Equipment, 4);
        return item_no < FirstArmor ? Same(worn[0], item_no)
            : item_no < FirstAccessory ? Same(worn[1], item_no)
            : Same(worn[2], item_no) + Same(worn[3], item_no);
    }

    static int Same(int worn, int item) => worn == item ? 1 : 0;

    /// <summary>How many of an item the whole party wears.</summary>
    public int chk_equ_party(int item_no)
    {
        int count = 0;
        foreach (short chr in Members) count += chk_equ_party(chr, item_no);
        return count;
    }

    /// <summary>
    /// How many of an item somebody wears: in a battle the fighter of that number, elsewhere a member of the list on screen,
    /// and from 30 on of the roster.
    /// </summary>
    public int chr_soubi_chk(int idx, int item_no)
    {
        if (!app.battle_flg) return chk_equ_party(idx < RosterSize ? app.shop_item_list[idx] : hensu[Roster + idx - RosterSize], item_no);
        if (idx >= app.btl_ply_max) return 0;
        return item_no < FirstArmor ? Same(BattleItem(idx, 0), item_no)
            : item_no < FirstAccessory ? Same(BattleItem(idx, 1), item_no)
            : ace_soubi_chk(idx, item_no);
    }

    /// <summary>The same for the accessories of a fighter.</summary>
    public int ace_soubi_chk(int idx, int item_no) =>
        app.battle_flg && idx >= app.btl_ply_max ? 0 : Same(BattleItem(idx, 2), item_no) + Same(BattleItem(idx, 3), item_no);

    /// <summary>How many members wear an item; a mode counts all places of a battle, even empty ones.</summary>
    public int all_chr_soubi_chk(int item_no, int mode)
    {
        int wearers = 0;
        if (!app.battle_flg)
        {
            foreach (short chr in Members) wearers += Math.Min(chk_equ_party(chr, item_no), 1);
            return wearers;
        }
        int fighters = mode != 0 ? app.btl_ply_max : player_num_get();
        for (int i = 0; i < fighters; i++) wearers += Math.Min(chr_soubi_chk(i, item_no), 1);
        return wearers;
    }
}
