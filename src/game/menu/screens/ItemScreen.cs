// What the party carries: four kinds of things, and for each a list. Things to use are used from here.
using Tollmire.Input;

namespace Tollmire.Menu;

public sealed class ItemScreen(gameSystem game) : Screen(game)
{
    const int Kinds = 4, FirstIcon = 21;

    readonly Choice tabs = new(game, columns: 2);

    public override Text Title => data.item_grp_str_tbl[(int)ItemGroup.Thing];

    /// <summary>
    /// The grid is told its size on each opening, since the Choice is made without knowing how many
    /// tabs there are.
    /// </summary>
    public override void Open() => tabs.Reset(Kinds);

    public override void Step()
    {
        if (!tabs.Step()) return;
        snd.Play(sound_id_decide);
        // The number of the tab is cast straight to ItemGroup, so icons and names must follow the
        // order of that enum.
        menu.add_menu(new BagScreen(game, (ItemGroup)tabs.Chosen));
    }

    public override void Draw()
    {
        menu.DrawBand(Title, new("確認したい項目を選択してください", "Select an item to view."));
        for (int kind = 0; kind < Kinds; kind++)
        {
            // Filled row by row: kind 3 lands at x = 44 + 328 = 372 and y = 92 + 80 = 172.
            int x = 44 + 328 * (kind % 2), y = 92 + 80 * (kind / 2);
            ButtonLook look = tabs.Window(kind, x, y, 300, 64);
            draw.draw_ptn_sub2(FirstIcon + kind, x + 22, y + 12 + look.Lower, rgb_alpha: look.Light);
            draw.Caption(data.item_grp_str_tbl[kind], x + 162, y + 20 + look.Lower, look.Colour);
        }
        menu.boxes.Party();
    }
}
