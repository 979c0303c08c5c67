// Pages of the game beside what the manual tells about them, put together from the same pieces as the pages themselves.
using Tollmire.Data;
using Tollmire.Shop;

namespace Tollmire.Menu;

/// <summary>
/// The heroes, prices and gains are fixed examples, while much of the drawing goes through helpers
/// of menu, shop and input, so a change to their layout shows here too.
/// </summary>
sealed class HelpPictures(gameSystem game) : Subsystem(game)
{
    const int Width = 280, Inside = 8, HpMark = 68, MpMark = 69, RankMark = 194, Small = 1;

    /// <summary>The highest one, in pixels.</summary>
    public const int Height = 224;

    /// <summary>
    /// Draws the frame and then the one page inside it, all placed from the upper left corner x, y.
    /// None would leave an empty frame; HelpPage skips it before calling.
    /// </summary>
    public void Draw(HelpPicture picture, int x, int y)
    {
        draw.__setColor(TextColour.White);
        // The skills need the extra height: their third cell ends at 8 + 2 * 70 + 64 = 212, below
        // a frame of 196.
        draw.window_draw(x, y, Width, picture == HelpPicture.Skills ? Height : 196, WindowStyle.Framed, 0, 100);
        switch (picture)
        {
            case HelpPicture.Team: DrawTeam(x, y); break;
            case HelpPicture.Status: DrawStatus(x, y); break;
            case HelpPicture.Skills: DrawSkills(x, y); break;
            case HelpPicture.Results: DrawResults(x, y); break;
            case HelpPicture.Shop: DrawShop(x, y); break;
        }
    }

    /// <summary>
    /// The level is given as the player reads it and stored one lower, since Figures count from
    /// zero and HeroEquipmentScreen adds the one again. HP and MP are given once and serve as both
    /// the present and the highest amount.
    /// </summary>
    Figures Someone(int chr, int picture, int level, int hp, int mp) => new(Say(data.chr_name_tbl[chr]), picture, level - 1, hp, hp, mp, mp, 0);

    void DrawTeam(int x, int y)
    {
        input.DrawButton(NoSlot, Say("チーム２", "Team 2"), x + 60, y + 22, 160, 44, chosen: true);
        // Splits the frame into halves of 140 pixels, one box to each.
        draw.window_rule(x + Width / 2, y + 92, 88);
        menu.boxes.Box(Someone(1, 401, 13, 204, 121), x + 2, y + 92);
        menu.boxes.Box(Someone(6, 414, 12, 180, 66), x + Width / 2, y + 92);
    }

    void DrawStatus(int x, int y)
    {
        const int Pitch = 28;
        Figures who = Someone(0, 400, 14, 312, 60);
        // Leaves 284 of 312, so that the present and the highest HP can be told apart.
        who.Hp -= 28;
        draw.draw_ptn_sub2(who.Picture, x + 14, y + 18, 400, 400);
        menu.boxes.Amounts(who, x + 96, y + 20, Pitch);
        menu.boxes.LevelOf(who, x + 96, y + 20 + 2 * Pitch);
        draw.draw_ptn(RankMark, x + 176, y + 20 + 2 * Pitch);
        draw.draw_kazu_img(3, 1, x + 227, y + 22 + 2 * Pitch, 0, Small);
        using var letters = draw.Letters(18);
        ReadOnlySpan<int> strength = [64, 27, 22, 41, 13, 13];
        for (int i = 0; i < strength.Length; i++)
        {
            // Two columns, filled row by row: entry 3 goes to x + 148, y + 136, its number 108
            // further right.
            int left = x + 12 + 136 * (i % 2), line = y + 110 + 26 * (i / 2);
            draw.Label(data.stat_str_tbl[i], left, draw.BesideNumber(line));
            draw.draw_kazu(strength[i], 1, left + 108, line);
        }
    }

    /// <summary>One for each kind: with MP, with HP, and one that works by itself.</summary>
    void DrawSkills(int x, int y)
    {
        const int Fire = 0, GoodSwing = 39, Adversity = 38;
        // A mark of 0 stands for a skill without a cost: its cell is drawn, and the loop goes on
        // before mark and number.
        ReadOnlySpan<(int Skill, int Mark, int Cost)> listed = [(Fire, MpMark, 3), (GoodSwing, HpMark, 9), (Adversity, 0, 0)];
        for (int i = 0; i < listed.Length; i++)
        {
            var (skill, mark, cost) = listed[i];
            int top = y + Inside + 70 * i;
            Cell(party.get_skill_icon(skill), data.skill_name_tbl[skill], x + Inside, top, chosen: i == 0);
            if (mark == 0) continue;
            draw.draw_ptn(mark, x + 230, top + 8);
            draw.draw_kazu_img(cost, 1, x + 250, top + 34, 0, Small);
        }
    }

    void Cell(int icon, Text name, int x, int y, bool chosen = false)
    {
        // The button is drawn first, since it lies under icon and name, and its look gives the
        // colour of the name.
        int colour = input.DrawButton(NoSlot, x, y, Width - 2 * Inside, 64, chosen).Colour;
        draw.draw_ptn(icon, x + 8, y + 12);
        draw.LabelWithin(166, Say(name), x + 50, y + 20, colour);
    }

    void DrawResults(int x, int y)
    {
        const int Plus = 107, Heading = 202, TeamColour = 4, CardWidth = 166;
        using var letters = draw.Letters(20);
        Amount(new("ＥＸＰ", "Exp:"), 604, x + 14, x + 114);
        Amount(new("ＧＯＬＤ", "Gold:"), 482, x + 134, x + 256);
        draw.draw_ptn(Plus, x + 208, y + 38);
        draw.draw_kazu(48, 1, x + 256, y + 38);

        // Centres the card: (280 - 166) / 2 leaves 57 pixels on either side.
        int left = x + (Width - CardWidth) / 2, top = y + 76;
        Figures who = Someone(0, 400, 11, 312, 60);
        draw.__setColor(TextColour.White);
        draw.window_draw(left, top, CardWidth, 106, WindowStyle.Framed, TeamColour, 100);
        draw.Caption(new Text("ＬＶＵＰ！", "Level up!"), left + CardWidth / 2, top + 10, TextColour.Yellow);
        draw.draw_ptn_sub2(who.Picture, left + 6, top + 36, 200, 200);
        menu.boxes.LevelOf(who, left + 48, top + 36);
        draw.stat_gage_draw(1, 5, left + 107, top + 42, GaugeStyle.Experience);
        draw.draw_ptn(RankMark, left + 40, top + 58);
        draw.draw_kazu_img(3, 1, left + 91, top + 60, 0, Small);
        draw.stat_gage_draw(3, 5, left + 107, top + 62, GaugeStyle.Rank);
        menu.boxes.HpAndMp(who, left + 5, top + 80, numbers: 64, mpRight: 80, mpDown: 0);
        // Comes last because it begins 8 pixels above the card and has to lie over its frame.
        draw.draw_ptn(Heading, left + 10, top - 8);

        // Label and number share the line y + 16, taken from the enclosing method; from and to are
        // given in full, x included.
        void Amount(Text what, int amount, int from, int to)
        {
            draw.Label(what, from, draw.BesideNumber(y + 16));
            draw.draw_kazu(amount, 1, to, y + 16);
        }
    }

    void DrawShop(int x, int y)
    {
        const int Book = 63, Scroll = PointsTrade.FirstScroll;
        shop.DrawPurse(Money.Points, x + Width - 210 - Inside, y + Inside);
        ReadOnlySpan<(int Item, int Price)> offers = [(Book, 50), (Scroll, 100)];
        for (int i = 0; i < offers.Length; i++)
        {
            // Offers start 66 apart for cells 64 high; the second ends at 58 + 66 + 64 = 188,
            // within the frame of 196.
            int top = y + 58 + 66 * i;
            Cell(party.get_item_icon(offers[i].Item), data.item_nam_tbl[offers[i].Item], x + Inside, top, chosen: i == 0);
            draw.draw_kazu_img(offers[i].Price, 1, x + 230, top + 24, 0, Small);
            shop.DrawMark(Money.Points, x + 245, top + 22);
        }
    }
}
