// What the party holds, as lists, and what a thing is.
using Tollmire.App;
using Tollmire.Party;

namespace Tollmire.Menu;

public sealed partial class Menus
{
    public const int ThingsToUse = 0, Weapons = 1;

    /// <summary>Lists what is held of a kind: things to use and key items, weapons, armor, accessories, or key items alone.</summary>
    public void item_list_make(int item_grp)
    {
        app.have_item_list_max = 0;
        if (item_grp == Weapons)
            foreach (short weapon in data.wep_list_idx_tbl) ListIfHeld(weapon);
        else
            for (int item = data.item_base_tbl[item_grp]; item < Math.Min((int)data.item_base_tbl[item_grp + 1], PartyModel.Items); item++) ListIfHeld(item);
        if (item_grp == ThingsToUse)
            for (int item = PartyModel.FirstKeyItem; item < PartyModel.Items; item++) ListIfHeld(item);
    }

    /// <summary>Lists what is held and can be used in a battle.</summary>
    public void ListForBattle()
    {
        app.have_item_list_max = 0;
        for (int item = 0; item < PartyModel.FirstWeapon; item++)
            if (data.Item(item).Is(ItemMark.InBattle)) ListIfHeld(item);
    }

    /// <summary>To a town at once: from the open world, unless the story has other plans.</summary>
    public bool CanTravel => app.scr_hensu[hensu_map] == 0 && app.scr_hensu[hensu_travel_lock] == 0;

    void ListIfHeld(int item)
    {
        if (party.get_have_item_num(item, 1) > 0) app.have_item_list[app.have_item_list_max++] = (short)item;
    }

    /// <summary>The two lines about an item, and how strong a weapon or armor is.</summary>
    public void DrawItemText(int item, int y)
    {
        const int LineHeight = 28, End = 664;
        for (int line = 0; line < 2; line++) draw.Caption(talk.get_pname_chg(Say(data.item_setumei_tbl[2 * item + line])), 360, y + LineHeight * line);
        if (item is < PartyModel.FirstWeapon or >= PartyModel.FirstAccessory) return;
        bool weapon = item < PartyModel.FirstArmor;
        string strength = Say(weapon ? new Text("こうげき＋", "ATK+") : new Text("ぼうぎょ＋", "DEF+"));
        int points = weapon ? data.wep_str_tbl[item - PartyModel.FirstWeapon] : data.amr_def_tbl[item - PartyModel.FirstArmor];
        draw.setFont(20);
        string number = draw.get_str_large_num(points, 1);
        int left = End - draw.str_getWidth(number);
        draw.Label(number, left, y + 31);
        draw.Label(strength, left - draw.str_getWidth(strength), y + 31);
        draw.setFont(AppFrame.TextSize);
    }
}
