// What the party holds, as lists, and what a thing is.
using Tollmire.Draw;

namespace Tollmire.Menu;

public sealed partial class Menus
{
    /// <summary>Lists what is held of a group. Key items also stand behind the things to use.</summary>
    public void item_list_make(ItemGroup item_grp)
    {
        party.BeginList();
        foreach (short item in data.ItemsOf(item_grp)) ListIfHeld(item);
        if (item_grp == ItemGroup.Thing)
            foreach (short item in data.ItemsOf(ItemGroup.KeyItem)) ListIfHeld(item);
    }

    /// <summary>Lists what is held and can be used in a battle.</summary>
    public void ListForBattle()
    {
        party.BeginList();
        foreach (short item in data.ItemsOf(ItemGroup.Thing))
            if (data.Item(item).Is(ItemMark.InBattle)) ListIfHeld(item);
    }

    /// <summary>To a town at once: from the open world, unless the story has other plans.</summary>
    public bool CanTravel => app.scr_hensu[hensu_map] == 0 && app.scr_hensu[hensu_travel_lock] == 0;

    /// <summary>Out of a cave or a ruin at once, under the same condition.</summary>
    public bool CanLeave => hud.WayOut() != null && app.scr_hensu[hensu_travel_lock] == 0;

    void ListIfHeld(int item)
    {
        if (party.get_have_item_num(item, 1) > 0) party.List(item);
    }

    /// <summary>The two lines about an item, and how strong a weapon or armor is.</summary>
    public void DrawItemText(int item, int y)
    {
        const int LineHeight = 28, End = 664, Digits = 1;
        for (int line = 0; line < 2; line++) draw.Caption(talk.get_pname_chg(Say(data.item_setumei_tbl[2 * item + line])), 360, y + LineHeight * line);
        if (data.GroupOf(item) is not (ItemGroup.Weapon or ItemGroup.Armor)) return;
        bool weapon = data.GroupOf(item) == ItemGroup.Weapon;
        string strength = Say(weapon ? new Text("こうげき＋", "ATK+") : new Text("ぼうぎょ＋", "DEF+"));
        int points = data.Item(item).Attack + data.Item(item).Defense;
        using var letters = draw.Letters(20);
        draw.LabelRight(strength, End - draw.kazu_str_width_get(points, 1, Digits), y + 31);
        draw.draw_kazu_str_sub(points, 1, End - draw.kazu_str_width_get(0, 1, Digits), y + 31, Digits, DrawLayer.StrShadow);
    }
}
