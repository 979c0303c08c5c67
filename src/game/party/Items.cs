// What the party carries: a count for each item, and the order in which things were first found.
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    public const int MostHeld = 99;

    /// <summary>What <see cref="item_chk"/> does, by the numbers of scripts; any other only names the item.</summary>
    public const int Remove = 0, Add = 1, TestHeld = 2, TestRoom = 3;

    /// <summary>The list of held things begins with their number; the oldest stand first.</summary>
    const int HeldListSize = 450;

    /// <summary>Behind this one the numbers of items go on in flags that lie before those of the others.</summary>
    const int LastInFront = 294;

    public int Items => data.ItemCount;

    bool IsItem(int item) => (uint)item < (uint)Items;

    static int FlagOf(int item) => (item <= LastInFront ? 660 : 305) + item;

    ref sbyte Held(int item) => ref flags[FlagOf(item)];

    /// <summary>How many the party holds; flg 0 counts what its members wear as well.</summary>
    public int get_have_item_num(int item_no, int flg)
    {
        if (!IsItem(item_no)) return 0;
        return Held(item_no) + (flg == 0 ? chk_equ_party(item_no) : 0);
    }

    /// <summary>
    /// Removes (0), adds (1) or tests (2 held, 3 room) so many of an item.
    /// Gives 1 while some are held; flag 2 tells 2 when there is no room.
    /// </summary>
    public int item_chk(int num, int flg, int item_chk_cnt = 1)
    {
        if (num == 0 && flg == Add) (num, hensu[hensu_pending_item]) = (hensu[hensu_pending_item], 0);
        if (!IsItem(num))
        {
            flags[flg_item_chk_result] = 0;
            return 0;
        }

        if (flg == Add && item_chk_cnt >= 1) AddItems(num, item_chk_cnt);
        if (flg == Remove && item_chk_cnt >= 1) RemoveItems(num, item_chk_cnt);
        if (flg is not (TestHeld or TestRoom))
        {
            chars.LookAgain();
            NameItem(num);
        }

        int count = Held(num), result = count > 0 ? 1 : 0;
        bool full = count >= MostHeld || flg == TestRoom && item_chk_cnt + count > MostHeld;
        flags[flg_item_chk_result] = (sbyte)(full ? 2 : result);
        return flg == TestHeld && item_chk_cnt > count ? 0 : result;
    }

    public void AddItems(int item, int amount)
    {
        if (!data.IsEquipment(item) && !have_item_list_chk(item)) have_item_list_add(item);
        ref sbyte held = ref Held(item);
        // Equipment that was taken off may stand above the limit; it is not lost by finding more.
        held = (sbyte)Math.Max(held, Math.Min(held + (long)amount, MostHeld));
    }

    public void RemoveItems(int item, int amount)
    {
        ref sbyte held = ref Held(item);
        held = (sbyte)Math.Max(held - amount, 0);
        if (held == 0 && !data.IsEquipment(item)) have_item_list_reset();
    }

    /// <summary>Takes one out of what is held.</summary>
    public void TakeOne(int item)
    {
        ref sbyte held = ref Held(item);
        if (held > 0) held--;
        if (held == 0 && !data.IsEquipment(item)) have_item_list_reset();
    }

    /// <summary>Puts one back that was taken.</summary>
    public void PutBack(int item)
    {
        if (!data.IsEquipment(item) && !have_item_list_chk(item)) have_item_list_add(item);
        Held(item)++;
    }

    /// <summary>What has been used up since the flags were like these is held again.</summary>
    public void PutBackUsed(ReadOnlySpan<sbyte> before)
    {
        foreach (short item in data.ItemsOf(ItemGroup.Thing))
            for (int used = before[FlagOf(item)] - Held(item); used > 0; used--) PutBack(item);
    }

    /// <summary>Notices tell the item by its name and by its kind.</summary>
    void NameItem(int item)
    {
        talk.code_put_work_str[0] = Say(data.item_nam_tbl[item]);
        var (range, index) = Data.GameData.PlaceOf(item);
        hensu[hensu_item_kind] = (short)(index | range << 8);
    }

    /// <summary>Makes the list of held things anew.</summary>
    public void have_item_list_init()
    {
        hensu[hensu_held_list] = 0;
        for (ItemGroup group = ItemGroup.Thing; group <= ItemGroup.KeyItem; group++)
            foreach (short item in data.ItemsOf(group)) ListIfHeld(item);
    }

    void ListIfHeld(int item)
    {
        const ItemMark Listed = ItemMark.OnField | ItemMark.NoUse | ItemMark.InBattle;
        if (Held(item) != 0 && data.Item(item).Is(Listed)) have_item_list_add(item);
    }

    /// <summary>Number of entries, whatever a script or a damaged save has written there.</summary>
    int HeldListCount => Math.Clamp((int)hensu[hensu_held_list], 0, HeldListSize);

    /// <summary>Enters an item at the end of the list that is shown; it has to be held already.</summary>
    public void have_item_list_add(int item_no)
    {
        int count = HeldListCount;
        if (count == HeldListSize) return;
        hensu[hensu_held_list + ++count] = (short)item_no;
        hensu[hensu_held_list] = (short)count;
    }

    /// <summary>The list shows the item.</summary>
    public bool have_item_list_chk(int item_no) =>
        hensu.AsSpan(hensu_held_list + 1, HeldListCount).Contains((short)item_no);

    /// <summary>Drops what is held no more from the list.</summary>
    public void have_item_list_reset()
    {
        int kept = 0, count = HeldListCount;
        for (int i = 1; i <= count; i++)
            if (IsItem(hensu[hensu_held_list + i]) && Held(hensu[hensu_held_list + i]) > 0) hensu[hensu_held_list + ++kept] = hensu[hensu_held_list + i];
        hensu[hensu_held_list] = (short)kept;
    }

    /// <summary>An item can be used: only what adds to the spoils of a battle can't, when it has none or they are full already.</summary>
    public bool exp_up_item_use_chk(int item_no)
    {
        int[] use = data.item_effect_no_tbl[item_no];
        if (use.Length < 5 || use[2] != (int)ItemDoes.AddsToSpoils) return true;
        if (flow.non_result_btl_chk() != -1 || flags[flg_arena_fight] != 0) return false;
        var (spoils, most) = use[3] switch
        {
            0 => (fight.btl_get_exp_bonus, 10_000_000),
            1 => (fight.btl_get_skill_point_bonus, 100),
            2 => (fight.btl_get_gold_bonus, 10_000_000),
            _ => (0, int.MaxValue),
        };
        return spoils + use[4] < most;
    }
}
