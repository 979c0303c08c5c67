// The window of messages: who speaks, his words as they appear, and the mark that says "go on".
using Tollmire.App;
using Tollmire.Draw;
using Tollmire.Input;
using Tollmire.Menu;
using Tollmire.Party;
using Tollmire.Shop;

namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>The window, its text and the plate with the name, at the lower edge of the screen.</summary>
    public const int BoxY = 324;
    const int BoxX = 52, BoxWidth = 618, BoxHeight = 144;
    const int PlateX = 12, PlateY = 296, PlateWidth = 224, PlateHeight = 48;

    void DrawMessageWindow() => draw.window_draw(BoxX, sys.screen_ofy + BoxY, BoxWidth, BoxHeight, WindowStyle.Message, 0, 100);

    void DrawMessage()
    {
        const int Mark = 63, MarkX = 620, MarkY = 439;
        if (talk.Seen is { } page)
        {
            int typed = page.Typed, pitch = japan ? 34 : 32;
            for (int i = 0; i < page.Lines.Length && typed > 0; i++)
                DrawLine(page.Lines[i], BoxX + page.Left, sys.screen_ofy + BoxY + page.Top + pitch * i, ref typed);
            if (talk.WaitsForReader) draw.NextMark(Mark, MarkX, sys.screen_ofy + MarkY);
            if (page.Speaker != MessagePage.Nobody) DrawPlate(page.Speaker);
        }
        if (talk.Purse is { } money) DrawPurse(money);
        talk.question.Draw();
        if (talk.TimeLeft is { } left) DrawHurry(left);
        DrawMessageButtons();
    }

    /// <summary>
    /// What was said before, and the way out of a scene. Keys have them, too: the one for the map, and the one for the menu.
    /// The first stands on the edge of the window, across from the name: at the upper edge of the screen it would lie on hats.
    /// </summary>
    void DrawMessageButtons()
    {
        const int HistoryIcon = 56, Side = 56, Top = 8, HistoryX = BoxX + BoxWidth - 24 - Side;
        if (history.CanOpen)
        {
            ButtonLook look = input.DrawButton(KEY_DIR_SOFT2, HistoryX, sys.screen_ofy + PlateY, Side, PlateHeight);
            draw.draw_ptn_sub2(HistoryIcon, HistoryX + 6, sys.screen_ofy + PlateY + 2 + look.Lower, rgb_alpha: look.Light);
            input.icase_joy_act_req(Setting.MapAction);
        }
        if (!talk.MaySkip) return;
        const int Width = 112;
        input.DrawButton(KEY_DIR_SOFT1, Say("スキップ", "Skip"), 702 + sys.screen_ofx - Width, Top - sys.screen_ofy, Width, Side);
        input.MenuKeyGives(_KEY_DIR_SOFT1);
    }

    /// <summary>The words that have appeared by now.</summary>
    void DrawLine(MessageLine line, int x, int y, ref int typed)
    {
        const int IconWidth = 33, IconHigher = 4, IconPercent = 133, Middle = 361;      // as high as the letters
        if (line.Centred) x = Middle - WidthOf(line) / 2;
        foreach (MessageRun run in line.Runs)
        {
            int letters = 0;
            while (letters < run.Text.Length && typed >= MessagePage.TimeOf(run.Text[letters])) typed -= MessagePage.TimeOf(run.Text[letters++]);
            if (letters == 0)
            {
                typed = 0;
                return;
            }
            if (run.Icon >= 0)
            {
                draw.draw_ptn_sub2(PartyModel.SmallIcon(run.Icon), x, y - IconHigher, IconPercent, IconPercent);
                x += IconWidth;
            }
            using var size = draw.Letters(run.Size);
            draw.Label(run.Text, letters, x, y, data.col_tbl[run.Colour], run.Lettering == Lettering.Edged);
            if (run.Lettering == Lettering.Bold) draw.Label(run.Text, letters, x + 1, y, data.col_tbl[run.Colour]);
            x += draw.str_getWidth(run.Text);
        }
    }

    int WidthOf(MessageLine line)
    {
        int width = 0;
        foreach (MessageRun run in line.Runs)
        {
            using var letters = draw.Letters(run.Size);
            width += draw.str_getWidth(run.Text);
        }
        return width;
    }

    void DrawPlate(int speaker)
    {
        const int Margin = 24;
        int[] colours = data.chr_name_col;
        string name = party.get_chr_name(speaker);
        using var letters = draw.Letters(japan ? AppFrame.TextSize : AppFrame.TextSize - 2);
        int width = Math.Max(PlateWidth, draw.str_getWidth(name) + Margin), y = sys.screen_ofy + PlateY;
        draw.window_draw(PlateX, y, width, PlateHeight, WindowStyle.Framed, 0, 100);
        draw.Caption(name, PlateX + width / 2, y + (PlateHeight - draw.font_size) / 2, colours[Math.Min(speaker, colours.Length - 1)]);
    }

    /// <summary>What the party has, while it is asked for some of it.</summary>
    void DrawPurse(Money money)
    {
        const int X = 518, Y = 268, Width = 152, Coin = 65, WithName = 460;
        int y = sys.screen_ofy + Y;
        if (money != Money.Gold)
        {
            shop.DrawPurse(money, WithName, y);
            return;
        }
        draw.window_draw(X, y, Width, PlateHeight, WindowStyle.Framed, 0, 100);
        draw.draw_kazu(shop.Owned(money), 1, X + 108, y + 16);
        draw.draw_ptn(Coin, X + 126, y + 16);
    }

    /// <summary>Below the answers of somebody who doesn't wait for ever: how much of the time is left.</summary>
    void DrawHurry(int percent)
    {
        const int Margin = 24, Above = 10, Thick = 4;
        Prompt asked = talk.question.Asked!;
        int width = asked.Width - 2 * Margin, left = width * percent / 100, x = asked.Left + Margin, y = sys.screen_ofy + asked.Bottom - Above;
        draw.fillRectRGB(x, y, left, Thick, 0xFF000000 | Palette.White);
        draw.fillRectRGB(x + left, y, width - left, Thick, 0xFF000000 | Palette.Night1);
    }

    /// <summary>
    /// Opens a question over the window, on the side without a portrait, or on that of the listener. Where nobody is seated it hides as little
    /// as it can: perhaps one has to count lamps. Only where something is sold it always has the same place.
    /// </summary>
    public void Ask(MessageLine[] rows, int first)
    {
        const int Margin = 14, Narrowest = 200, Right = BoxX + BoxWidth, Bottom = PlateY - 4, RowHeight = 60, AtCounter = 23;
        int[] members = [.. rows.Select(row => row.Member)];
        int beside = Array.TrueForAll(members, who => who == MessagePage.Nobody) ? 20 : 2 * Question.HeadWidth;
        int width = Math.Max(Narrowest, rows.Max(row => draw.str_getWidth(row.Text)) + 2 * Margin + beside), all = width + 2 * Margin;
        bool rightIsFree = bup[RightSeat].Number == 0, isSale = app.scr_hensu[hensu_event_kind] == AtCounter || talk.Purse != null;
        bool toRight = bup[LeftSeat].Number != 0 ? rightIsFree || speakingSeat == LeftSeat : rightIsFree && !isSale && Hidden(BoxX) > Hidden(Right - all);
        talk.question.Ask(new Prompt([], [.. rows.Select(row => new Text(row.Text))])
        {
            Cursor = first, Members = members, ButtonWidth = width, Width = all, Left = toRight ? Right - all : BoxX, Bottom = Bottom,
        });

        int Hidden(int x)
        {
            int height = RowHeight * rows.Length, y = sys.screen_ofy + Bottom - height, hidden = 0;
            foreach (FieldCharacter chr in app.gchr.AsSpan(0, chars.eveChrCnt))
                if (chr.IsPresent && chr.image_num != 0 && Hides(x, y, all, height, chr.x, chr.y, chr.atr_size_x, chr.atr_size_y)) hidden++;
            return hidden;
        }
    }
}
