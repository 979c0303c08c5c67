using Tollmire.Input;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Menu;

/// <summary>
/// The list of members, of whom the player picks one. A button above it puts them into another order; keys reach that
/// from the upper and lower edge of a page. A tap picks somebody at once, unless more is told about who is <paramref name="explained"/>.
/// </summary>
public sealed class MemberPicker(gameSystem game, bool explained = false) : Subsystem(game), ICells
{
    const int OrderButton = KEY_DIR_10;

    enum Place { List, Beside, Button, Orders }

    readonly short[] members = new short[RosterSize];
    readonly PagedGrid grid = new(game, rows: 4, wraps: false, explained);
    readonly Choice orders = new(game, columns: 2) { AlwaysShown = true };
    Place place;
    int only, order;

    /// <summary>The screen has a button of its own above the left column, and keys reach it there.</summary>
    public bool HasBeside { get; set; }
    public bool IsBeside => place == Place.Beside;
    public bool PressedBeside { get; private set; }

    /// <summary>Who was picked, or <see cref="TakeOff"/> for the entry that takes somebody out of a team.</summary>
    public short Member => members[grid.Chosen];

    public bool IsEmpty => grid.Count == 0;

    /// <summary>Whoever looks as if he could not be picked. He can, and the screen tells why he is of no use.</summary>
    Func<int, bool> dims = _ => false;

    /// <summary>Lists the members that a mode of party_list_set asks for, with the cursor on the <paramref name="first"/> that is likely to be meant.</summary>
    public void Open(int only = 0, Func<int, bool>? isDim = null, int first = 0)
    {
        (this.only, order) = (only, 0);
        dims = isDim ?? dims;
        place = Place.List;
        grid.Reset(List(), first);
    }

    int List() => party.party_list_set(members, order, only);

    /// <summary>True: the player has picked a <see cref="Member"/>.</summary>
    public bool Step()
    {
        if (place == Place.Orders)
        {
            if (orders.Step()) Sort();
            return false;
        }
        PressedBeside = IsBeside && input.Pressed(_KEY_DIR_SELECT);
        if (PressedBeside) return false;
        if (input.Tapped(OrderButton) || place == Place.Button && input.Pressed(_KEY_DIR_SELECT))
        {
            snd.Play(sound_id_decide);
            place = Place.Orders;
            grid.Reset(grid.Count, grid.Chosen);        // no page goes on turning below them
            orders.Reset(data.sort_str_tbl.Length, order);
            return false;
        }
        if (place != Place.List && (input.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            grid.Return((input.joyCnt & _KEY_DIR_UP) != 0 ? -1 : 1, left: IsBeside);
            MoveTo(Place.List);
            return false;
        }
        if (place != Place.List && HasBeside && (input.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0)
        {
            MoveTo(IsBeside ? Place.Button : Place.Beside);
            return false;
        }
        if (grid.Step(keys: place == Place.List))
        {
            place = Place.List;
            snd.Play(sound_id_decide);
            return true;
        }
        if (input.MouseRestsOn(OrderButton)) place = Place.Button;
        else if (grid.HasMouse) place = Place.List;
        if (grid.Leaves != 0) MoveTo(HasBeside && grid.IsOnLeft ? Place.Beside : Place.Button);
        return false;
    }

    void MoveTo(Place next)
    {
        place = next;
        snd.Play(sound_id_cursor);
    }

    void Sort()
    {
        snd.Play(sound_id_decide);
        order = orders.Chosen;
        List();
        CloseOrders();
    }

    /// <summary>Keys stay on the button; a finger needs none.</summary>
    void CloseOrders() => place = input.CursorShown ? Place.Button : Place.List;

    /// <summary>Closes the orders; false when they were not open.</summary>
    public bool Back()
    {
        bool open = place == Place.Orders;
        if (open) CloseOrders();
        return open;
    }

    public void Draw()
    {
        grid.Draw(this, 62, 63, 290, 306, cursor: place == Place.List);
        if (place == Place.Orders) DrawOrders();
        else input.DrawButton(OrderButton, Say("ならびかえ", "Organize"), 556, 6, 146, 48, place == Place.Button);
    }

    void DrawOrders()
    {
        const int Usual = 1, InForce = 2;
        input.TakeButtonsAway();
        draw.FillScreen(Question.Veil);
        draw.window_draw(14, 94, 694, 236, WindowStyle.Message, 0, 100);
        draw.Caption(new Text("ならびかえる方法を選択してください。", "Select a method to organize."), 360, 106);
        for (int i = 0; i < orders.Count; i++)
            orders.Button(i, Say(data.sort_str_tbl[i]), 168 + 214 * (i % 2), 144 + 60 * (i / 2), 168, 48, colour: i == order ? InForce : Usual, letters: 20);
    }

    public bool IsDim(int entry) => dims(members[entry]);

    public void DrawCell(int entry, int x, int y, ButtonLook look)
    {
        int chr = members[entry];
        if (chr == TakeOff) draw.Label(new Text("チームから外す", "Remove from team"), x + 60, y + 20, look.Colour);
        else menu.boxes.Row(chr, x, y, look);
    }
}
