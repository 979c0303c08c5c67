/*
 * Asks which hero's equipment is to be looked at or changed. Open gathers the main character of
 * each team that has one and sizes the choice to match. Step opens HeroEquipmentScreen with the
 * whole list and the chosen index, so that screen can go on to the other heroes by itself.
 */
using Tollmire.Party;

namespace Tollmire.Menu;

/// <summary>Whose equipment it is about: only heroes wear things from the bag.</summary>
public sealed class EquipmentScreen(gameSystem game) : Screen(game)
{
    readonly Choice choice = new(game);
    readonly List<int> heroes = [];

    public override Text Title => data.main_menu_str_tbl[5];

    public override void Open()
    {
        // A team without a main character is left out, so an index here is not a team number: with
        // teams 0 and 2 filled, the hero of team 2 has index 1.
        for (int team = 0; team < PartyModel.TeamCount; team++)
            if (party.get_party_main_chr(team) is >= 0 and var hero) heroes.Add(hero);
        choice.Reset(heroes.Count);
    }

    public override void Step()
    {
        if (!choice.Step()) return;
        snd.Play(sound_id_decide);
        menu.add_menu(new HeroEquipmentScreen(game, [.. heroes], choice.Chosen));
    }

    /// <summary>Some things that heroes wear help their whole team.</summary>
    public override void Close() => party.ace_equ_para_hosei();

    public override void Draw()
    {
        menu.DrawBand(Title, new("", "Select a character to view equipment."));
        draw.Caption(new Text("そうびを変更する", ""), 468, 300);
        draw.Caption(new Text("キャラクターを選んでください", ""), 468, 328);
        using (draw.Letters(20)) draw.Caption(new Text("従者は、自分でそろえます。", "Followers see to their own."), 360, 367);
        for (int i = 0; i < heroes.Count; i++)
        {
            int y = 76 + 68 * i;
            Input.ButtonLook look = choice.Window(i, 210, y, 300, 64);
            draw.draw_ptn_sub2(menu.boxes.Of(heroes[i]).Picture, 252, y + 12 + look.Lower, 200, 200);
            draw.CaptionWithin(156, party.get_chr_name(heroes[i]), 370, y + 20 + look.Lower, look.Colour);
        }
        menu.boxes.Party();
    }
}
