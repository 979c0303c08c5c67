// How the teams fight: for each of them its rows, and what its members do by themselves.
using static Tollmire.Party.PartyModel;

namespace Tollmire.Menu;

/// <summary>
/// Shows the teams side by side, with a button for the formation and one for the tactics below each
/// hero. Buttons are numbered by rows, so the remainder by TeamCount is the team and the first
/// TeamCount buttons are the formations.
/// </summary>
public sealed class StrategyScreen(gameSystem game) : Screen(game)
{
    static readonly Text[] captions = [new("たいれつ", "Formation"), new("さくせん", "Tactics")];

    /// <summary>
    /// A team without a hero has neither of its buttons. If there were three teams, button 4 would
    /// be the tactics of team 1.
    /// </summary>
    readonly Choice buttons = new(game, columns: TeamCount) { Has = button => game.party.HeroOf(button % TeamCount) >= 0 };

    public override Text Title => data.main_menu_str_tbl[3];

    /// <summary>
    /// The start is a team's number, which is also the number of its Formation button.
    /// </summary>
    public override void Open() => buttons.Reset(TeamCount * captions.Length, party.NextTeam(TeamCount - 1));

    public override void Step()
    {
        if (!buttons.Step()) return;
        snd.Play(sound_id_decide);
        int team = buttons.Chosen % TeamCount;
        menu.add_menu(buttons.Chosen < TeamCount ? new FormationScreen(game, team) : new TacticsScreen(game, team));
    }

    public override void Draw()
    {
        const int Divider = 3;
        for (int team = 0; team < TeamCount; team++)
        {
            int x = 126 + 234 * team, hero = party.HeroOf(team);
            // A missing team leaves its place empty, as x follows from the team and the others
            // don't move up.
            if (hero < 0) continue;
            // Five pieces from 32 to 224 make the line on the left of a team; the first team has
            // none.
            for (int y = 32; team > 0 && y <= 224; y += 48) draw.draw_ptn(Divider, x - 117 - 12, y);
            draw.CaptionWithin(200, party.get_chr_name(hero), x, 82, TextColour.White);
            menu.boxes.Picture(hero, x - 15, 116);
            for (int i = 0; i < captions.Length; i++)
                buttons.Button(team + TeamCount * i, Say(captions[i]), x - 66, 168 + 54 * i, 132, 44);
        }
        menu.DrawBand(Title, new("確認したい項目を選択してください", "Select an item to view."));
        menu.DrawParty();
    }
}
