/*
 * Shows what is held of one item group and lets a thing be used from the list. Open has the menu
 * make its item list for the group and shows it with CanUse as the test; Step hands a taken entry
 * to Use, which opens a further screen according to the use kind. In the other groups nothing is
 * opened, and Draw gives the entry under the cursor to the hero panel instead.
 */
namespace Tollmire.Menu;

/// <summary>What is held of a kind. A thing to use is used from here; of equipment one sees whom it would help.</summary>
public sealed class BagScreen(gameSystem game, ItemGroup kind) : Screen(game)
{
    readonly HeroPanel heroes = new(game);
    readonly ItemList list = new(game);

    public override Text Title => data.item_grp_str_tbl[(int)kind];

    public override void Open()
    {
        menu.item_list_make(kind);
        list.Show(CanUse);
    }

    /// <summary>
    /// Outside of the Thing group every entry passes: &amp;&amp; binds closer than ||, so the mark
    /// and the switch count for things only.
    /// </summary>
    bool CanUse(int item) => kind != ItemGroup.Thing || data.Item(item).Is(ItemMark.OnField) && data.Item(item).Use switch
    {
        UseKind.Warp => menu.CanTravel,
        UseKind.WayOut => menu.CanLeave,
        _ => true,
    };

    public override void Step()
    {
        if (list.Step() && kind == ItemGroup.Thing) Use(list.Chosen);
        else if (list.Refuses && IsLocked(data.Item(list.Chosen).Use)) script.MenuNotice(Say("今は使用できません。", "Cannot use now."));
    }

    /// <summary>It would lead away from here, but the story has other plans.</summary>
    bool IsLocked(UseKind use) =>
        app.scr_hensu[hensu_travel_lock] != 0 && (use == UseKind.Warp && app.scr_hensu[hensu_map] == 0 || use == UseKind.WayOut && hud.WayOut() != null);

    void Use(int item)
    {
        snd.Play(sound_id_decide);
        // Travelling takes nothing from the bag here: the travel screen gets the payment as a
        // callback.
        if (data.Item(item).Use == UseKind.Warp) menu.add_menu(new TravelScreen(game, data.item_nam_tbl[item], () => party.TakeOne(item)));
        else if (data.Item(item).Use == UseKind.WayOut) menu.add_menu(new WayOutScreen(game, item));
        else if (data.Item(item).Use == UseKind.MonsterBook) menu.add_menu(new MonsterBookScreen(game));
        else menu.add_menu(new UseScreen(game, new ItemUse(game, item)), _ => Renew());
    }

    void Renew()
    {
        menu.item_list_make(kind);
        list.Renew();
    }

    public override void Draw()
    {
        list.Draw();
        if (kind == ItemGroup.Thing) menu.DrawFoot();
        else heroes.Draw(list.Turning ? -1 : list.Chosen);
    }
}
