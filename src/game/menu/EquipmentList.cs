// What a character could wear instead: the list of the equipment screen, and the one from which the strongest is taken.
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Menu;

public sealed partial class Menus
{
    /// <summary>The picture of what somebody wears in a slot: sword, staff, axe, shield or ring. An empty one has a picture, too.</summary>
    public int SlotIcon(int chr, int slot) =>
        chr < FirstAnimal && party.Member(chr).Equipment[slot] is >= 0 and var item ? party.get_item_icon(item) : 22 + Math.Min(slot, FirstAccessorySlot);

    /// <summary>What somebody wears in a slot. Animals have things of their own, which nobody can take from them.</summary>
    public Text WornBy(int chr, int slot)
    {
        if (chr >= FirstAnimal) return data.spe_chr_soubi_tbl[chr - FirstAnimal, slot];
        int item = party.Member(chr).Equipment[slot];
        return item < 0 ? new("未装備", "Empty") : data.item_nam_tbl[item];
    }

    /// <summary>Lists what a hero could wear in a slot instead: nothing, if there is something to take off, then what the bag has.</summary>
    public void soubi_list_set(int soubi_chr, int mode) => ListEquipment(soubi_chr, mode, party.Member(soubi_chr).Equipment[mode] >= 0, anyKind: true);

    /// <summary>The same for a choice of the strongest: it keeps to the kind of weapon that is worn, and always begins with nothing.</summary>
    public void soubi_list_set_sub(int soubi_chr, int mode) => ListEquipment(soubi_chr, mode, takesOff: true, anyKind: false);

    void ListEquipment(int hero, int slot, bool takesOff, bool anyKind)
    {
        int worn = party.Member(hero).Equipment[slot];
        party.BeginList();
        if (takesOff) party.List(TakeOff);
        for (ItemGroup group = ItemGroup.Weapon; group <= ItemGroup.Accessory; group++)
            foreach (short item in data.ItemsOf(group)) Offer(item);

        void Offer(int item)
        {
            Item offered = data.Item(item);
            if (party.get_have_item_num(item, 1) <= 0 || !offered.Is((ItemMark)data.item_type_tbl[data.soubi_type_tbl[slot]])) return;
            if (!offered.Fits(hero)) return;
            bool sameKind = anyKind || slot > 1 || worn < 0 || ForAll(worn) || ForAll(item) || data.Item(worn).WeaponKind == offered.WeaponKind;
            if (sameKind) party.List(item);
        }

        static bool ForAll(int item) => item is 124 or 144 or 164;
    }
}
