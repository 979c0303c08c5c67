/*
 * Lets the player pick which waiting team replaces the active one. Open must run first: it gathers
 * the teams on offer, and from then on a column, its button and the index held by the choice all
 * mean a position in that list, not a team number. Step then reads the player's decision and Draw
 * paints the columns from the same list.
 */
using Tollmire.Menu;
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Battle.View;

/// <summary>The teams that could take over, side by side, each with a button below it.</summary>
public sealed class TeamWindow(gameSystem game) : Subsystem(game)
{
    readonly Choice choice = new(game, columns: 2) { AlwaysShown = true };
    readonly List<int> teams = new(TeamCount);

    /// <summary>The team that was chosen.</summary>
    public int Chosen => teams[choice.Chosen];

    public void Open()
    {
        teams.Clear();
        // A team counts as existing when its first place holds a character, so one with a negative
        // number there is left out even if later places are filled.
        for (int team = 0; team < TeamCount; team++)
            if (team != fight.btl_active_party && app.scr_hensu[Teams + TeamSize * team] >= 0) teams.Add(team);
        // The cursor starts on the first team able to come, given as a list position: with teams
        // 0, 2 and 3 listed and only 3 able, that is 2. If none can, it is -1.
        choice.Reset(teams.Count, teams.FindIndex(flow.CanCome));
    }

    /// <summary>True: the player has decided for the <see cref="Chosen"/> team, which can come.</summary>
    public bool Step() => choice.Step() && flow.CanCome(Chosen);

    public void Draw()
    {
        const int Ground = 0, Divider = 4, Width = 350, Height = 62, GroundWidth = 720;
        for (int x = -GroundWidth; x <= GroundWidth; x += GroundWidth) draw.draw_ptn_sub2(Ground, x, 28);
        for (int y = 44; y <= 284; y += 48) draw.draw_ptn(Divider, 352, y);
        menu.DrawTitle(new("チームの交代", "Team Swap"));
        for (int column = 0; column < teams.Count; column++)
        {
            int team = teams[column];
            // An empty place is skipped but keeps its height, so members stay in their own rows.
            for (int place = 0; place < TeamSize; place++)
                if (app.scr_hensu[Teams + TeamSize * team + place] is >= 0 and var chr) DrawMember(chr, Width * column, Height * place);
            string number = draw.get_str_large_num(team + 1, 1);
            choice.Button(column, captions[japan ? 0 : 1, team] ??= Say($"チーム{number}と交代", $"Team swap {number}"),
                Width * column + 107, 298, 166, 40, dim: !flow.CanCome(team), letters: 20);
        }
    }

    /// <summary>
    /// Kept by language and team number rather than column, so texts stay right when the list or
    /// language changes.
    /// </summary>
    readonly string?[,] captions = new string?[2, TeamCount];

    void DrawMember(int chr, int x, int y)
    {
        const int Exhausting = Poisoned | Paralyzed | Idle;
        Figures who = menu.boxes.Of(chr);
        using var letters = draw.Letters(20);
        draw.CaptionWithin(118, who.Name, x + 177, y + 53);
        draw.Caption(party.get_chr_job_name(chr), x + 286, y + 53);
        draw.draw_ptn_sub2(who.Picture, x + 36, y + 64, 200, 200, rgb_alpha: who.Hp > 0 ? 100 : 50);
        menu.boxes.LevelOf(who, x + 67, y + 55);
        menu.boxes.HpAndMp(who, x + 70, y + 74, numbers: 62, mpRight: 77, mpDown: 0);
        menu.boxes.Rank(chr, party.Member(chr).Job, x + 218, y + 74, x + 284, y + 78);
        menu.boxes.Ailments(who.Status & Exhausting, x + 96, y + 92, 21);
    }
}
