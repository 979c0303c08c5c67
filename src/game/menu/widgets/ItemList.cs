using Tollmire.Input;
using Tollmire.Party;

namespace Tollmire.Menu;

/// <summary>Things on pages of six, and below them what the chosen one is.</summary>
public sealed class ItemList(gameSystem game) : Subsystem(game), ICells, IChoice
{
    readonly short[] items = new short[game.data.ItemCount + 1];
    readonly PagedGrid grid = new(game, rows: 3);

    /// <summary>Whether an item can be chosen now.</summary>
    Func<int, bool> offers = _ => true;

    /// <summary>The item under the cursor, <see cref="PartyModel.TakeOff"/> for none in its place, -1 in an empty list.</summary>
    public int Chosen => grid.Count == 0 ? -1 : items[grid.Chosen];
    public bool Turning => grid.Turning;

    /// <summary>Shows the list that was made last, with the cursor on an item. It tells which of them <paramref name="canChoose"/>.</summary>
    public void Show(Func<int, bool> canChoose, int chosen = -1)
    {
        offers = canChoose;
        Take();
        grid.Reset(party.have_item_list_max, items.AsSpan(0, party.have_item_list_max).IndexOf((short)chosen));
    }

    /// <summary>Takes over what has become of the list, and leaves the cursor where it is.</summary>
    public void Renew()
    {
        Take();
        grid.Reset(party.have_item_list_max, grid.Chosen);
    }

    void Take() => party.have_item_list.AsSpan(0, party.have_item_list_max).CopyTo(items);

    /// <summary>The player has just decided for something that can't be chosen.</summary>
    public bool Refuses { get; private set; }

    /// <summary>True: the player has decided for the <see cref="Chosen"/> item, which can be chosen.</summary>
    public bool Step()
    {
        bool decides = grid.Step();
        Refuses = decides && !offers(Chosen);
        return decides && !Refuses;
    }

    public void Draw()
    {
        const int Text = 300;
        draw.Rule(8, 284);
        if (Chosen < 0) draw.Caption(new Text("何もありません。", "There is nothing here."), 360, Text + 14);
        else if (!grid.Turning && Chosen == PartyModel.TakeOff) draw.Caption(new Text("装備を外します", "Removes current equipment."), 360, Text + 14);
        else if (!grid.Turning) menu.DrawItemText(Chosen, Text);
        grid.Draw(this, 62, 56, 290, 308);
    }

    public bool IsDim(int entry) => !offers(items[entry]);

    public void DrawCell(int entry, int x, int y, ButtonLook look)
    {
        const int ListDigits = 5;
        int item = items[entry];
        if (item == PartyModel.TakeOff)
        {
            draw.Label(new Text("装備を外す", "Unequip"), x + 88, y + 20, look.Colour);
            return;
        }
        draw.draw_ptn_sub2(party.get_item_icon(item), x + 12, y + 12, rgb_alpha: look.Light);
        draw.LabelWithin(188, Say(data.item_nam_tbl[item]), x + 56, y + 20, look.Colour);
        draw.draw_kazu_img(party.get_have_item_num(item, 1), 1, x + 266, y + (japan ? 24 : 22), ListDigits, 0);
    }
}
