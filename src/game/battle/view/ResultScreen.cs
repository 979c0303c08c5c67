// What a battle has brought, on one page over the battlefield: the amounts, a card for everybody in the three teams, what new
// levels have raised, and what was found and learned.
using Tollmire.App;
using Tollmire.Menu;
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>
    /// TeamPitch is eight more than CardHeight, and into that gap goes the heading which DrawTeam
    /// puts eight above a card. The room left down to LowerEdge, less twice Padding, is divided by
    /// LineHeight to tell how many lines of spoils fit.
    /// </summary>
    const int NextMark = 63, CardHeight = 102, TeamPitch = 110, LineHeight = 28, LowerEdge = 474, Padding = 8;
    public const int CardWidth = 162;

    /// <summary>
    /// Drawn from back to front: the dusk, title and amounts, then teams, gains and spoils, and
    /// last the words that belong over the cards.
    /// </summary>
    void DrawResults(Results results)
    {
        const int Dusk = 0xB0, Falls = 8;
        input.PlaceScreenButton(KEY_DIR_0);
        // The stage is asked as well, so that a low frame count in another stage does not darken
        // the screen anew.
        bool falls = results.Stage == ResultStage.Counting && results.Frames < Falls;
        // At frame 4 the alpha is 176 * 4 / 8 = 88. It becomes a long before the shift, since 176
        // << 24 is more than an int holds and would turn negative.
        draw.FillScreen((long)(falls ? Dusk * results.Frames / Falls : Dusk) << 24 | Draw.Palette.Night0);
        draw_2d_req_draw();     // where grass stands before the fighters, this page has a later layer than they: plates and confetti come along
        if (falls) return;
        menu.DrawTitle(new("戦いに勝利しました！", "Victory!"));
        DrawAmounts(results);
        for (int team = 0; team < TeamCount; team++) DrawTeam(results, team);
        if (HasGains(results)) DrawGains(results);
        DrawSpoils(results);
        if (results.Stage == ResultStage.Counted) draw.NextMark(NextMark, 690, 448);
        WriteOnPlates();
    }

    /// <summary>Plates open over the cards for new levels; what they say stands on a layer of its own before them.</summary>
    void WriteOnPlates()
    {
        const int Opens = 6, Closes = 24, Above = 7;
        bool any = false;
        foreach (Effects.Effect effect in effects)
        {
            // Words stand only on frames 6 to 23 of the effect. An effect without a plan yields
            // null here, which differs from NewLevel, so it is passed over as well.
            if (effect.Plan?.Number != NewLevel || effect.Shown is < Opens or >= Closes) continue;
            // The flush and the new layer come once, before the first caption, and not at all on
            // frames without one.
            if (!any)
            {
                draw.req_flush();
                draw.g2d_req_init(1);
                any = true;
            }
            using var letters = draw.Letters(16);
            draw.Caption("LEVEL UP!", (int)effect.Point.X - sys.screen_ofx, (int)effect.Point.Y - sys.screen_ofy - Above, TextColour.Yellow);
        }
    }

    /// <summary>The effect of a new level.</summary>
    public const int NewLevel = 250;

    /// <summary>Side by side in the middle of the screen, each a label and its number.</summary>
    void DrawAmounts(Results results)
    {
        const int Apart = 48;
        ReadOnlySpan<(Text What, int Amount, int More)> amounts =
        [
            (new("かくとくＥＸＰ", "Exp:"), results.Experience, results.MoreExperience),
            (new("かくとくＪＰ", "Jp:"), results.Points, results.MorePoints),
            (new("ＧＯＬＤ", "Gold:"), fight.btl_get_gold, fight.btl_get_gold_bonus),
        ];
        using var letters = draw.Letters(20);
        // The whole row is measured first, with the gaps only between the amounts, so that it can
        // be centred. Letters must be set before this, because the width of a label depends on
        // them.
        int width = Apart * (amounts.Length - 1);
        foreach (var (what, amount, more) in amounts) width += LabelWidth(what) + NumberWidth(Math.Max(amount, more));
        int x = (AppFrame.LogicalWidth - width) / 2;
        foreach (var (what, amount, more) in amounts)
        {
            draw.Label(what, x, 56);
            x += LabelWidth(what);
            // The wider of the two numbers sets the column, and both end at its right edge. With
            // 1200 and a bonus of 350 the column is 4 * 14 = 56 wide, and units stand under units.
            x += NumberWidth(Math.Max(amount, more));
            Number(amount, x, 56);
            if (more != 0)
            {
                Number(more, x, 77);
                // The plus goes left of the bonus's own first digit, not of the column, so it
                // moves with the length of the bonus.
                draw.draw_ptn(Plus, x - NumberWidth(more) - 20, 77);
            }
            x += Apart;
        }
    }

    const int Plus = 107, Digit = 14;

    /// <summary>With the gap before its number.</summary>
    int LabelWidth(Text what) => draw.str_getWidth(Say(what)) + 8;
    /// <summary>
    /// At least one digit wide, so a zero keeps its place even if no digits are counted for it.
    /// </summary>
    int NumberWidth(int number) => Digit * Math.Max(sys.kazu_keta_get(number), 1);

    /// <summary>Ends at x.</summary>
    void Number(int number, int x, int y) => draw.draw_kazu(number, 1, x - Digit, y);

    /// <summary>A single team has more air around it.</summary>
    int FirstTeam => party.get_party_num() < 2 ? 128 : 100;
    /// <summary>
    /// One team gives 128 + 110 = 238, three give 100 + 330 = 430. What is drawn under the teams
    /// takes its height from here.
    /// </summary>
    int BelowTeams => FirstTeam + TeamPitch * party.get_party_num();

    /// <summary>The upper left corner of somebody's card, by his place in the teams. Each team stands in the middle.</summary>
    public (int X, int Y) CardOf(int place)
    {
        // Only teams with a hero push the next one down. If the second team is empty, the third
        // stands directly below the first, with no hole between them.
        int team = place / TeamSize, y = FirstTeam;
        for (int above = 0; above < team; above++)
            if (party.HeroOf(above) >= 0) y += TeamPitch;
        // The row is centred by the number of members, so they have to fill the places of a team
        // from its first one on.
        return ((AppFrame.LogicalWidth - CardWidth * party.SizeOf(team)) / 2 + CardWidth * (place % TeamSize), y);
    }

    /// <summary>A window around the cards of a team, or as wide as they are.</summary>
    void TeamWindow(int team, int y, int height, int colour)
    {
        // The window sticks out by two on either side of the cards: three cards of 162 give a
        // width of 490.
        const int Edge = 4;
        draw.__setColor(TextColour.White);
        draw.window_draw(CardOf(TeamSize * team).X - Edge / 2, y, CardWidth * party.SizeOf(team) + Edge, height, WindowStyle.Framed, colour, 100);
    }

    void DrawTeam(Results results, int team)
    {
        const int Heading = 202, Colour = 4;
        // The same test as in CardOf, which leaves no room for such a team.
        if (party.HeroOf(team) < 0) return;
        var (left, top) = CardOf(TeamSize * team);
        TeamWindow(team, top, CardHeight, Colour + 2 * team);
        for (int member = 0; member < party.SizeOf(team); member++)
        {
            int place = TeamSize * team + member, x = CardOf(place).X;
            if (member > 0) draw.window_rule(x - 2, top + 6, CardHeight - 12);
            DrawCard(results, place, app.scr_hensu[Teams + place], x, top);
        }
        // Comes after the window and the cards, because it lies across the upper edge of the
        // window.
        draw.draw_ptn(Heading + team, left + 10, top - 8);
    }

    void DrawCard(Results results, int place, int chr, int x, int y)
    {
        Figures who = menu.boxes.Of(chr);
        using var letters = draw.Letters(20);
        // The marks go first, since what they take up is lost to the name. If they take 40, the
        // name is centred at x + 101 and may be 114 wide, which keeps it between them and the
        // card's right side.
        int ailments = menu.boxes.Ailments(who.Status, x + 8, y + 7, MarkWidth) - x - 8;
        DrawName(results, place, chr, who, x + (CardWidth + ailments) / 2, y + 8, CardWidth - ailments - 8);
        draw.draw_ptn_sub2(who.Picture, x + 4, y + 34, 200, 200, rgb_alpha: who.Hp > 0 ? 100 : 50);
        menu.boxes.LevelOf(who, x + 46, y + 34);
        DrawProgress(chr, place, x + 105, y + 40);
        menu.boxes.Rank(chr, party.Member(chr).Job, x + 38, y + 56, x + 105, y + 60);
        menu.boxes.HpAndMp(who, x + 3, y + 78, numbers: 64, mpRight: 80, mpDown: 0);
    }

    /// <summary>The name takes turns with what has risen.</summary>
    void DrawName(Results results, int place, int chr, in Figures who, int x, int y, int width)
    {
        const int Turn = 45;
        bool level = who.Level > results.Levels[place], rank = party.Member(chr).Rank > results.Ranks[place];
        // The number of turns is one for the name and one for each rise. With both, frame 100
        // gives 100 / 45 = 2, the job rank; with the rank alone there are two turns, and turn 1
        // falls through to the last branch.
        int turn = results.Frames / Turn % (1 + (level ? 1 : 0) + (rank ? 1 : 0));
        if (turn == 0) draw.CaptionWithin(width, who.Name, x, y);
        else if (level && turn == 1) draw.Caption(new Text("ＬＶＵＰ！", "Level up!"), x, y, TextColour.Yellow);
        else draw.Caption(new Text("ＪＯＢＵＰ！", "Job rank up!"), x, y, TextColour.Gold);
    }

    void DrawProgress(int chr, int place, int x, int y)
    {
        const int Highest = 245;
        // The levels gained in this battle are added to the recorded one. The table is read before
        // the highest level is tested, so it needs an entry for that level too. The gauge shows
        // what is needed less what is still missing.
        int level = party.Member(chr).Level + party.lvup_cnt[0][place], needed = data.ply_next_lv[level];
        if (level >= TopLevel) draw.draw_ptn(Highest, x, y);
        else draw.stat_gage_draw(needed - party.Member(chr).NextLevel, needed, x, y, GaugeStyle.Experience);
    }

    /// <summary>
    /// Both the drawing and the count of lines start from this, so a page never holds more lines
    /// than the window has room for.
    /// </summary>
    int SpoilsTop(Results results) => BelowTeams + (HasGains(results) ? GainsHeight + Padding : 0);

    /// <summary>How many lines of what was found and learned fit below the rest.</summary>
    public int LinesOfSpoils(Results results) => (LowerEdge - SpoilsTop(results) - 2 * Padding) / LineHeight;

    void DrawSpoils(Results results)
    {
        const int Left = 34, Width = 652, Column = 322, Opening = 4, Small = 16;
        // The last page may have fewer lines left than would fit, and the window shrinks with
        // them.
        int lines = Math.Min(results.Lines - results.FirstLine, LinesOfSpoils(results));
        if (lines < 1) return;
        // Three lines make 16 + 84 = 100, so at frame 2 the window is 50 high. Only the first page
        // opens like this; later ones have their full height at once. The text waits for frame 4
        // on any page.
        int top = SpoilsTop(results), height = 2 * Padding + LineHeight * lines, open = Math.Min(results.Frames, Opening);
        draw.__setColor(TextColour.White);
        draw.window_draw(Left, top, Width, results.FirstLine == 0 ? height * open / Opening : height, WindowStyle.Framed, 0, 100);
        if (open < Opening) return;
        // A text has 322 - 34 - 12 = 276 to itself, or it would run into the next column.
        using var letters = draw.Letters(FitsIn(results, Column - TextLeft - 12) ? SpoilsLetters : Small);
        bool both = results.Found.Length > 0 && results.Learned.Length > 0;
        for (int line = 0; line < lines; line++)
            for (int column = 0; column < 2; column++)
            {
                int no = results.FirstLine + line, x = Left + 12 + Column * column, y = top + Padding + LineHeight * line;
                if (!both) no = 2 * no + column;
                // The lengths are tested because one list may be shorter than the other, or end in
                // the left column.
                if (no < results.Found.Length && (!both || column == 0)) DrawFound(results.Found[no], x, y);
                if (no < results.Learned.Length && (!both || column == 1)) DrawLearned(results.Learned[no], x, y);
            }
    }

    const int TextLeft = 34, SpoilsLetters = 20;

    void DrawFound(FoundThing found, int x, int y)
    {
        draw.draw_ptn(SmallIcon(party.get_item_icon(found.Item)), x, y + 2);
        TellFound(found, x + TextLeft, y + 4, shown: true);
    }

    void DrawLearned(LearnedSkill learned, int x, int y)
    {
        menu.boxes.Picture(learned.Chr, x, y, zoom: 120);
        TellLearned(learned, x + TextLeft, y + 4, shown: true);
    }

    /// <summary>All lines have the same letters: smaller ones when one of them is long.</summary>
    bool FitsIn(Results results, int width)
    {
        // Measured in the larger letters, whatever is set at the moment, as the question is
        // whether those can be kept.
        using var letters = draw.Letters(SpoilsLetters);
        bool fits = true;
        foreach (FoundThing found in results.Found) fits &= TellFound(found, 0, 0, shown: false) <= width;
        foreach (LearnedSkill learned in results.Learned) fits &= TellLearned(learned, 0, 0, shown: false) <= width;
        return fits;
    }

    /// <summary>
    /// FitsIn measures through this same method, with x at 0 and nothing shown, so the result is
    /// the width. A piece added here is thereby measured too.
    /// </summary>
    int TellFound(FoundThing found, int x, int y, bool shown)
    {
        x = Piece(data.item_nam_tbl[found.Item], x, y, TextColour.Yellow, shown);
        if (found.Count < 2) return Piece(new("を てにいれた！", " found!"), x, y, TextColour.White, shown);
        // The number ends at x, so its width is added before it is written. A single thing has no
        // number and took the shorter sentence above.
        x = Piece(new("を", " x"), x, y, TextColour.White, shown) + NumberWidth(found.Count);
        if (shown) Number(found.Count, x, y + 1);
        return Piece(new("個 てにいれた！", " found!"), x, y, TextColour.White, shown);
    }

    int TellLearned(LearnedSkill learned, int x, int y, bool shown)
    {
        x = Piece(data.skill_name_tbl[party.sp_skill_name_chk(learned.Chr, learned.Skill)], x, y, TextColour.Yellow, shown);
        return Piece(new("を おぼえた！", " learned!"), x, y, TextColour.White, shown);
    }

    /// <summary>Writes or only measures a part of a line, and gives where the next one begins.</summary>
    int Piece(Text text, int x, int y, int colour, bool shown)
    {
        if (shown) draw.Label(text, x, y, colour);
        return x + draw.str_getWidth(Say(text));
    }
}
