// What a character could wear instead: the list of the equipment screen, from which the party also takes the strongest.
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Menu;

public sealed partial class Menus
{
    /// <summary>Lists what a character could wear in a slot instead: first what takes it off, then what the bag has.</summary>
    public void soubi_list_set_sub(int soubi_chr, int mode)
    {
        int worn = app.scr_hensu[At(soubi_chr) + Equipment + mode];
        app.have_item_list_max = 0;
        app.have_item_list[app.have_item_list_max++] = TakeOff;
        foreach (short weapon in data.wep_list_idx_tbl) Offer(weapon);
        for (int item = FirstArmor; item < FirstKeyItem; item++) Offer(item);

        void Offer(int item)
        {
            Item offered = data.Item(item);
            if (party.get_have_item_num(item, 1) <= 0 || !offered.Is((ItemMark)data.item_type_tbl[data.soubi_type_tbl[mode]])) return;
            if (!offered.Fits(soubi_chr)) return;
            bool sameKind = mode > 1 || worn < 0 || AnyKind(worn) || AnyKind(item) || data.Item(worn).WeaponKind == offered.WeaponKind;
            if (sameKind) app.have_item_list[app.have_item_list_max++] = (short)item;
        }

        static bool AnyKind(int item) => item is 124 or 144 or 164;
    }
}
