// The teams side by side. Whoever chooses one can change its members.
using Tollmire.Input;
using Tollmire.Party;

namespace Tollmire.Menu;

/// <summary>
/// Lays the teams out in one row and opens a TeamMembersScreen for the chosen one. A team counts as
/// present only if it has a hero: the cursor passes others by, and DrawTeam leaves them out by the
/// same test. The state of the teams is read from the party at each drawing, so changes made in the
/// opened screen show on return.
/// </summary>
public sealed class TeamScreen(gameSystem game) : Screen(game)
{
    const int Width = 174, Height = 200, Pitch = 224;

    static readonly Text[] numbers = [new("チーム：１", "Team：1"), new("チーム：２", "Team：2"), new("チーム：３", "Team：3")];

    /// <summary>
    /// With as many columns as teams there is a single row. Walking stops only at a team with a
    /// hero, so at least one must exist.
    /// </summary>
    readonly Choice teams = new(game, columns: PartyModel.TeamCount) { Has = team => game.party.HeroOf(team) >= 0 };

    public override Text Title => data.main_menu_str_tbl[2];

    public override void Open() => teams.Reset(PartyModel.TeamCount, party.NextTeam(PartyModel.TeamCount - 1));

    public override void Step()
    {
        if (!teams.Step()) return;
        snd.Play(sound_id_decide);
        menu.add_menu(new TeamMembersScreen(game, teams.Chosen));
    }

    public override void Draw()
    {
        for (int team = 0; team < PartyModel.TeamCount; team++) DrawTeam(team, 48 + Pitch * team, 70);
        menu.DrawBand(Title, new("確認したいチームを選択してください", "Select a team to view."));
        menu.DrawParty();
    }

    void DrawTeam(int team, int x, int y)
    {
        int hero = party.HeroOf(team), follower = 0;
        if (hero < 0) return;
        ButtonLook look = teams.Window(team, x, y, Width, Height);
        y += look.Lower;
        draw.Caption(numbers[team], x + Width / 2, y + 16, look.Colour);
        draw.CaptionWithin(Width - 20, party.get_chr_name(hero), x + Width / 2, y + 44, look.Colour);
        menu.boxes.Picture(hero, x + 72, y + 82);
        // The counter rises only for followers drawn, so they stand at x + 22, x + 72 and so on,
        // without a gap for the hero.
        foreach (short chr in party.PlacesOf(team))
            if (chr >= CharacterRecord.Heroes) menu.boxes.Picture(chr, x + 22 + 50 * follower++, y + 138);
    }
}
