// One team: its followers, whom the player can exchange, and what their jobs give the team together.
using Tollmire.Input;
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Menu;

/// <summary>
/// Shows one team's followers in rows and changes who fills them. A decision on a row goes through
/// Ask, which opens a FollowerScreen if that has anyone to offer, and otherwise asks whether the
/// present follower should leave; both ways end in Exchange, which changes the party and sets the
/// rows up again. While the question is open, Step hears nothing else. The constructor's team only
/// sets the start in Open; after that rows.Team counts, since the player can change it there.
/// </summary>
public sealed class TeamMembersScreen(gameSystem game, int team) : Screen(game)
{
    /// <summary>
    /// One place of a team is the hero's. A hero with one follower has size 2 and gets two rows,
    /// the second empty; in a full team the limit keeps out a row that nobody could fill.
    /// </summary>
    const int Followers = TeamSize - 1, Middle = 468;

    /// <summary>There is a row for each follower, and one for the next who could come.</summary>
    readonly TeamRows rows = new(game, team => Math.Min(game.party.SizeOf(team), Followers));
    readonly Question question = new(game);
    readonly short[] effects = new short[2];

    public override Text Title => data.main_menu_str_tbl[2];

    public override void Open() => rows.Reset(team);

    /// <summary>Who stands in a row, -1 nobody. The hero has none.</summary>
    int Follower(int row)
    {
        // The row counts down only at followers, because the hero fails the first test and leaves
        // it alone. For row 1 the first follower lowers it to 0, and the second is returned.
        foreach (short chr in party.PlacesOf(rows.Team))
            if (chr >= Heroes && row-- == 0) return chr;
        return -1;
    }

    public override void Step()
    {
        if (question.IsOpen)
        {
            // The rows do not step while the question is open, so the chosen row is still the one
            // it was asked about.
            if (question.Step() && question.Answer == 0) Exchange(Follower(rows.Chosen), TakeOff);
        }
        else if (rows.Step()) Ask(Follower(rows.Chosen));
    }

    public override bool Back() => !question.Back();

    void Ask(int before)
    {
        snd.Play(sound_id_decide);
        var followers = new FollowerScreen(game, rows.Team, before);
        // The answer comes back later, so the callback keeps whom it replaces. Removal is asked
        // only for a filled row, and its cursor starts on the second answer, because the first one
        // removes.
        if (followers.HasAny) menu.add_menu(followers, chosen => Exchange(before, chosen));
        else if (before >= 0) question.Ask(new Prompt([LeavesTeam(party.get_chr_name(before))], Prompt.YesOrNo) { Cursor = 1 });
        else script.MenuNotice(Say("選択できる従者がいません！", "There are no followers to select."));
    }

    static Text LeavesTeam(string who) => new($"{who}をチームから外しますか？", $"Remove {who} from the team?");

    void Exchange(int before, short? chosen)
    {
        // Null means that nobody was chosen, and the team stays as it is.
        if (chosen is not { } next) return;
        if (next == TakeOff) party.LeaveTeam(before);
        else party.JoinTeam(next, rows.Team, before);
        // The number of rows follows the team's size, which may just have changed.
        rows.Reset(rows.Team, rows.Chosen);
    }

    public override void Draw()
    {
        for (int row = 0; row < rows.Count; row++) DrawRow(row, 54, 64 + 74 * row);
        party.get_party_effect(rows.Team, effects);
        menu.DrawBand();
        draw.Caption(new Text("キャラクターを選択してください", "Select a character."), Middle, effects[0] < 0 ? 314 : 300);
        // One name stands at 468; two stand at 358 and 578, each at most 210 wide. Only the second
        // effect is tested for this, so a single one must come first.
        for (int i = 0; i < effects.Length; i++)
            if (effects[i] >= 0)
                draw.CaptionWithin(210, Say(data.jinkei_name_tbl[effects[i]]), Middle + (effects[1] < 0 ? 0 : 220 * i - 110), 328, TextColour.Gold);
        rows.DrawButton();
        using (draw.Letters(20))
            for (int i = 0; i < effects.Length; i++) DrawEffect(effects[i], 38, 378 + 28 * i);
        question.Draw();
    }

    void DrawRow(int row, int x, int y)
    {
        const int Width = 620, Height = 64;
        ButtonLook look = rows.Window(row, x, y, Width, Height);
        int chr = Follower(row);
        if (chr < 0) draw.Caption(new Text("空き", "Empty"), x + Width / 2, y + 20 + look.Lower, look.Colour);
        else DrawMember(chr, x, y + look.Lower, look.Colour);
    }

    void DrawMember(int chr, int x, int y, int colour)
    {
        Figures who = menu.boxes.Of(chr);
        draw.draw_ptn_sub2(who.Picture, x + 24, y + 16, 200, 200);
        draw.LabelWithin(156, who.Name, x + 76, y + 20, colour);
        menu.boxes.LevelOf(who, x + 240, y + 24);
        menu.boxes.HpAndMp(who, x + 314, y + 12, 68, 0, 24);
        using (draw.Letters(20)) draw.Label(party.get_chr_job_name(chr), x + 422, y + 10, colour);
        menu.boxes.Rank(chr, party.Member(chr).Job, x + 422, y + 36, x + 498, y + 40);
    }

    void DrawEffect(int effect, int x, int y)
    {
        string caption = Say("チーム効果：", "Team Effects: ");
        draw.Label(caption, x, y, TextColour.Yellow);
        draw.Label(effect < 0 ? new Text("なし", "None") : data.jinkei_setumei_tbl[effect], x + draw.str_getWidth(caption), y);
    }
}
