// Who of a team stands in front, who behind, and in which order. A member is taken, and then put into a box.
using Tollmire.Draw;
using Tollmire.Input;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Menu;

/// <summary>
/// Works in two phases told apart by taken: while it is NotTaken, rows picks a member, and
/// afterwards boxes picks the place and row to put him in.
/// </summary>
public sealed class FormationScreen(gameSystem game, int team) : Screen(game)
{
    const int Columns = 2, NotTaken = -1;

    readonly TeamRows rows = new(game, game.party.SizeOf);
    /// <summary>
    /// Numbered from left to right, two to a place: box = Columns * place + row.
    /// </summary>
    readonly Choice boxes = new(game, Columns, KEY_DIR_6) { AlwaysShown = true };

    /// <summary>Place in the team of the member who was taken.</summary>
    int taken = NotTaken;

    public override Text Title => new("たいれつ", "Formation");

    public override void Open()
    {
        party.narabi_chk();
        rows.Reset(team);
    }

    /// <summary>The row of a member: whoever is not in front fights behind.</summary>
    int RowOf(int place) => party.Member(party.PlacesOf(rows.Team)[place]).Row == FrontRow ? FrontRow : BackRow;

    public override void Step()
    {
        // Kept because rows.Step can turn to another team, and a place taken in the old team would
        // mean somebody else in the new one.
        int before = rows.Team;
        if (rows.Step(keys: taken == NotTaken)) Take(rows.Chosen);
        else if (rows.Team != before) taken = NotTaken;
        else if (taken != NotTaken && boxes.Step()) Put();
    }

    void Take(int place)
    {
        snd.Play(sound_id_decide);
        taken = place;
        // The cursor starts on the box where the member stands: place 2 in row 1 gives box 5.
        boxes.Reset(Columns * rows.Count, Columns * place + RowOf(place));
    }

    void Put()
    {
        snd.Play(sound_id_decide);
        // Undoes the numbering of Take: box 5 is place 5 / 2 = 2 and row 5 % 2 = 1.
        int place = boxes.Chosen / Columns;
        party.Arrange(rows.Team, taken, place, boxes.Chosen % Columns);
        taken = NotTaken;
        // Sets up rows again with the cursor on the new place, so it follows the member who was
        // moved.
        rows.Reset(rows.Team, place);
    }

    public override bool Back()
    {
        // Noted before taken is cleared: with a member in hand, going back only puts him down and
        // answers false.
        bool nothing = taken == NotTaken;
        taken = NotTaken;
        return nothing;
    }

    public override void Draw()
    {
        draw.Caption(new Text("ぜんえい", "Vanguard"), 134, 76, TextColour.Red);
        draw.Caption(new Text("こうえい", "Rearguard"), 586, 76, Palette.Water4);
        using (draw.Letters(20))
        {
            draw.Caption(new Text("あたえるダメージ100％", "Damage dealt 100％"), 134, 114);
            draw.Caption(new Text("うけるダメージ100％", "Damage received 100％"), 134, 142);
            draw.Caption(new Text("あたえるダメージ75％", "Damage dealt 75％"), 586, 114);
            draw.Caption(new Text("うけるダメージ75％", "Damage received 75％"), 586, 142);
            draw.Caption(new Text("＊弓・アイテムこうげき", "＊Except bow, item attacks &"), 586, 184);
            draw.Caption(new Text("魔法スキルは除く", "magic skills"), 586, 212);
        }
        for (int place = 0; place < rows.Count; place++) DrawPlace(place, 66 + 54 * place);
        menu.DrawBand(right: taken == NotTaken ? new("移動させたいキャラを選んでください。", "Select a character to move.")
            : new("移動させたい場所を選んでください。", "Select a space to move to."));
        rows.DrawButton();
        menu.DrawParty();
    }

    void DrawPlace(int place, int y)
    {
        const int Width = 88, Height = 48, Left = 264, Pitch = 104, Gold = 2;
        for (int row = 0; row < Columns; row++)
        {
            int x = Left + Pitch * row;
            bool stands = row == RowOf(place);
            // With a member taken, both boxes of a place are targets; before that, the box he
            // stands in belongs to rows, and the other one is drawn dim and outside of either
            // choice.
            ButtonLook look = taken != NotTaken ? boxes.Window(Columns * place + row, x, y, Width, Height, colour: stands && place == taken ? Gold : 1)
                : stands ? rows.Window(place, x, y, Width, Height) : input.DrawButton(NoSlot, x, y, Width, Height, dim: true, colour: 0);
            if (stands) menu.boxes.Picture(party.PlacesOf(rows.Team)[place], x + 29, y + 4 + look.Lower);
        }
    }
}
