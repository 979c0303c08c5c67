// Chooses the strongest weapon and armor for a character, and tells how strong a weapon makes one.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>Puts on the strongest weapon and, in mode 0, armor of the bag. What is worn stays unless something is better.</summary>
    public void saikyou_soubi_set(int chr, int mode)
    {
        for (int slot = 0; slot <= (mode == 0 ? 1 : 0); slot++)
        {
            menu.soubi_list_set_sub(chr, slot);
            int worn = WornItem(chr, slot), best = chr_para_get(chr, slot), chosen = -1;
            foreach (short item in app.have_item_list.AsSpan(0, app.have_item_list_max))
            {
                if (item == TakeOff) continue;
                item_soubi_sub(slot, item, chr, -1, 1, 1);
                if (chr_para_get(chr, slot) <= best) continue;
                best = chr_para_get(chr, slot);
                chosen = item;
            }
            item_soubi_sub(slot, worn < 0 ? TakeOff : worn, chr, -1, 1, 1);
            if (chosen >= 0) item_soubi_sub(slot, chosen, chr, -1, 0, 0);
        }
    }

    /// <summary>Attack as the equipment screen shows it: with the character's strength (0), or of the weapon alone.</summary>
    public int get_equ_wep_atk(int chr, int mode)
    {
        int attack = mode == 2 ? 0 : AttackOf(WornItem(chr, 0));
        if (attack == 0 && mode != 2 && chr >= Heroes) attack = BroughtAlong(chr, mode);
        return mode != 0 ? attack : attack + Stat(chr, Str) + hensu[At(chr) + AttackExtra];
    }
}
