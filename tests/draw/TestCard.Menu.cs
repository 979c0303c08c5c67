/*
 * Draws the main menu page from fixed example values, in Japanese or English depending on
 * game.japan. Menu paints the background first, then the title, the entries, the team bar, the
 * line with gold and time and last the four members. Later pieces lie over earlier ones, so each
 * window has to be drawn before its contents. Colour and background are prepared by Page, which
 * calls Menu.
 */
using Tollmire.Draw;

namespace Tollmire.Tests.Drawing;

/// <summary>A whole screen, the main menu, with example values: what the pieces look like together.</summary>
public sealed partial class TestCard
{
    const int Centred = DrawLayer.StrCentre | DrawLayer.StrShadow;

    void Menu()
    {
        draw.draw_menu_back();
        draw.window_draw(257, 4, 208, 48, 4, 0, 100);
        // The centre 361 is that of the window, 257 + 208 / 2.
        Text(game.japan ? "メニュー" : "Menu", 361, game.japan ? 16 : 18, game.japan ? 24 : 20, Centred);
        Entries();

        draw.draw_ptn(2, 8, 284);
        draw.draw_ptn(3, 216, 296);
        draw.draw_ptn(2, 8, 356);
        draw.window_draw(28, 308, 184, 36, 4, 1, 100);
        Text((game.japan ? "チーム" : "Team ") + draw.get_str_large_num(1, 0), 120, 314, game.japan ? 24 : 20, Centred);
        Text(game.japan ? "左のボタンをタッチするとメインとなる" : "The main team can be swapped by", 468, 300, game.japan ? 20 : 20, Centred);
        Text(game.japan ? "チームの変更ができます。" : "tapping the left button.", 468, 328, 20, Centred);

        GoldAndTime(36, 370);
        draw.window_draw(76, 390, 556, 90, 4, 0, 100);
        // Three rules, at 214, 352 and 490, part the window into four columns. The step of 138 and
        // the start at 76 are repeated in Member, so they have to change together.
        for (int x = 214; x < 500; x += 138) draw.window_rule(x, 398, 74);
        Member(0, game.japan ? "アブラム" : "Abram", 400, 14, (312, 312), (48, 60));
        Member(1, game.japan ? "トビン" : "Tobin", 403 + 2, 13, (188, 240), (121, 121));
        Member(2, game.japan ? "ベリット" : "Berrit", 403 + 34, 14, (61, 350), (22, 40), 89, 91);
        Member(3, game.japan ? "ティーゼル" : "Teasel", 403 + 69, 12, (0, 190), (18, 90));
        draw.window_draw(646, 414, 56, 56, 0x40, 1, 100);
        draw.draw_ptn(50, 653, 421);
    }

    void Entries()
    {
        int[] icons = [21, 26, 40, 31, 34, 37, 39, 48, 42, 41];
        string[] names = game.japan
            ? ["アイテム", "スキル", "チーム", "さくせん", "クエスト", "そうび", "つよさ", "ヘルプ", "システム", "ショップ"]
            : ["Item", "Skill", "Team", "Tactics", "Quest", "Equipment", "Status", "Help", "System", "Shop"];
        for (int i = 0; i < 10; i++)
        {
            // Five entries to a row: number 7 has column 2 and row 1 and stands at (309, 154). The
            // last is dimmed to 50 in window, icon and text, the first is shown as chosen.
            int x = 69 + i % 5 * 120, y = 60 + i / 5 * 94, light = i == 9 ? 50 : 100;
            draw.window_draw(x, y, 102, 82, i == 0 ? 0x4004 : 4, 1, light);
            draw.draw_ptn_sub2(icons[i], x + 30, y + 8, rgb_alpha: light);
            Text(names[i], x + 52, y + 52, game.japan ? 20 : 16, Centred, i == 0 ? 0xFFFF00 : i == 9 ? 0x404040 : 0xFFFFFF);
        }
    }

    void GoldAndTime(int x, int y)
    {
        // Positions are offsets from x and y, so the line moves as one; with x = 36 the last
        // number is placed at 682 of the 720 columns.
        draw.draw_kazu_img(350, 1, x + 332, y + 2, 0, 1);
        draw.draw_ptn(75, x + 346, y);
        Text(game.japan ? "所持金" : "Gold: ", x, y - 2, game.japan ? 20 : 16);
        draw.draw_kazu_img(4820, 1, x + 146, y + 2, 0, 1);
        draw.draw_ptn(192, x + 158, y);
        draw.draw_ptn(186, x + 498, y);
        draw.draw_kazu_img(12, 1, x + 562, y + 1, 0, 1);
        draw.draw_ptn(106, x + 576, y);
        draw.draw_kazu_img(5, 2, x + 604, y + 1, 0, 1);
        draw.draw_ptn(106, x + 618, y);
        draw.draw_kazu_img(7, 2, x + 646, y + 1, 0, 1);
    }

    void Member(int place, string name, int face, int level, (int Now, int Max) hp, (int Now, int Max) mp, params int[] states)
    {
        // States need room at y + 66, so the rows of both point counts move up by 8 when there are
        // any. For place 2 that puts its two icons at x = 352 + 66 = 418 and at 442.
        int x = 76 + 138 * place, y = 390, up = states.Length > 0 ? 8 : 0;
        Text(name, x + 68, y + 6, game.japan ? 20 : 16, Centred);
        draw.draw_ptn_sub2(face, x + 16, y + 26, 200, 200);
        draw.draw_ptn(67, x + 6, y + 64);
        draw.draw_kazu_img(level, 1, x + 48, y + 66, 0, 1);
        draw.draw_ptn(68, x + 64, y + 36 - up);
        draw.hp_mp_kazu_draw(hp.Now, hp.Max, x + 124, y + 38 - up, 0, -1, 1, 12);
        draw.draw_ptn(69, x + 64, y + 56 - up);
        draw.hp_mp_kazu_draw(mp.Now, mp.Max, x + 124, y + 56 - up, 1, -1, 1, 12);
        for (int i = 0; i < states.Length; i++) draw.draw_ptn(states[i], x + 66 + 24 * i, y + 66);
    }
}
