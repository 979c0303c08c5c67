/*
 * Draws test pages for the eye and, when asked, saves them as pictures. Page opens a layer, paints
 * the background, lets one of six methods fill it and closes the layer again. Those methods share
 * the state of the drawing layer, so whatever changes mirroring, clipping, blending or colour sets
 * it back afterwards. TestCardPictures starts a game for each language and window size and takes a
 * shot of each page.
 */
using Tollmire.Draw;

namespace Tollmire.Tests.Drawing;

/// <summary>
/// Everything that the drawing layer can do on six pages, to be looked at. TEST_CARD=folder dotnet test --filter TestCard
/// puts them there as pictures, in both languages and windows of many shapes.
/// </summary>
public sealed partial class TestCard(gameSystem game)
{
    readonly DrawLayer draw = game.draw;

    /// <summary>
    /// A number outside 1 to 6 leaves just the background. The order of init, drawing, flush and
    /// end is the same as in Sketch.Of.
    /// </summary>
    public void Page(int number)
    {
        draw.req_init();
        draw.g2d_req_init(1);
        draw.__setColor(0x446688);
        draw._fillRect(0, 0, 720, 480);
        // Back to white, so that the background's blue does not tint what is drawn without a
        // colour of its own.
        draw.__setColor(0xFFFFFF);
        if (number == 1) Windows();
        if (number == 2) NumbersAndIcons();
        if (number == 3) SpritesAndTexts();
        if (number == 4) Menu();
        if (number == 5) MoreIcons();
        if (number == 6) Shapes();
        draw.req_flush();
        draw.req_end();
    }

    /// <summary>
    /// The colour returns to white after each text, but the font size stays, and a later call
    /// without a size of its own goes on using it.
    /// </summary>
    void Text(string text, int x, int y, int size = 16, int type = DrawLayer.StrShadow, int colour = 0xFFFFFF)
    {
        draw.Set("font_size", size);
        draw.__setColor(colour);
        draw.drawString_sub(text, x, y, type);
        draw.__setColor(0xFFFFFF);
    }

    void Windows()
    {
        for (int colour = 0; colour < 10; colour++)
        {
            // Five windows to a row, 142 apart: the last starts at 576 and ends at 712, which
            // leaves 8 on either side.
            int x = 8 + colour % 5 * 142, y = 8 + colour / 5 * 56;
            draw.window_draw(x, y, 136, 50, 4, colour, 100);
            Text($"{(game.japan ? "いろ" : "Colour")} {colour}", x + 68, y + 14, 20, DrawLayer.StrCentre | DrawLayer.StrShadow);
        }
        for (int colour = 0; colour < 3; colour++)
        {
            draw.window_draw(8 + colour * 142, 120, 136, 50, 0x4004, colour, 100);
            Text("0x4004", 76 + colour * 142, 134, 20, 9, 0xFFFF00);
        }
        draw.window_draw(434, 120, 136, 50, 0x8004, 0, 100);
        Text("0x8004", 502, 134, 20, 9, 0x404040);
        draw.window_draw(576, 120, 136, 50, 0x10, 0, 60);
        Text("0x10, 60 %", 644, 134, 20, 9, 0x404040);

        draw.window_draw(8, 178, 136, 50, 0x40, 1, 100);
        Text("0x40", 76, 192, 20, 9);
        draw.window_draw(150, 178, 136, 50, 0x40, 1, 50);
        Text("0x40, 50 %", 218, 192, 20, 9);
        draw.window_draw(292, 178, 136, 50, 0x80, 0, 100);
        Text("0x80", 360, 192, 20, 9);
        draw.window_draw(434, 178, 136, 50, 0x200, 4, 100);
        Text("0x200", 502, 192, 20, 9);
        draw.window_draw(570, 186, 142, 50, 0x400, 5, 100);
        Text("0x400", 640, 200, 20, 9);

        draw.window_draw(52, 324, 618, 144, 1, 0, 100);
        // The window for the name reaches down to 344, over the message window that starts at 324,
        // and so has to come second.
        draw.window_draw(12, 296, 224, 48, 4, 0, 100);
        if (game.japan)
        {
            Text("ソレル", 124, 307, 24, 9, 0x00FFFF);
            Text("くらいのは、きらいじゃない。", 74, 346, 24);
            Text("きらいなのは、だれかが", 74, 382, 24);
            Text("消したってこと。", 74, 418, 24);
        }
        else
        {
            Text("Sorrel", 124, 309, 20, 9, 0x00FFFF);
            Text("I don't mind the dark.", 74, 348, 20);
            Text("What I mind is that somebody", 74, 384, 20);
            Text("put the light out.", 74, 420, 20);
        }
        draw.draw_ptn(281, 624, 436);
        draw.draw_ptn(2, 16, 244);
        draw.draw_ptn(3, 300, 250);
    }

    void NumbersAndIcons()
    {
        for (int col = 0; col < 11; col++)
        {
            int y = 8 + col * 20;
            // This number is too large for 32 bits, so the literal is a long. It is drawn in
            // another size and at the top right, out of the column of the others.
            if (col == 9) draw.draw_kazu_img(9876543210, 0, 620, 10, col, 2);
            else draw.draw_kazu_img(1234567890, 0, 190, y, col, 0);
            Text(col.ToString(), 222, y - 4);
        }
        for (int size = 0; size < 5; size++) draw.draw_kazu_img(42, 4, 370, 60 + size * 24, 5, size);
        draw.minus_draw(460, 64, 5, 0, 0);
        draw.minus_draw(460, 88, 5, 1, 0);

        // Both ends are included: nothing, the smallest share, and a full gauge.
        int[] parts = [0, 1, 20, 50, 80, 100];
        for (int i = 0; i < parts.Length; i++)
        {
            draw.stat_gage_draw(parts[i], 100, 490, 64 + i * 22, 0);
            draw.stat_gage_draw(parts[i], 100, 590, 70 + i * 22, 2);
            draw.stat_gage_draw(parts[i], 100, 656, 70 + i * 22, 5);
        }
        draw.stat_gage_draw(70, 100, 400, 204, 4);
        // The second argument of Range is a count, so this runs from 21 to 93 and, at the end,
        // from 192 to 204.
        InRows(232, [.. Enumerable.Range(21, 73), 105, 106, 107, 121, 136, 186, .. Enumerable.Range(192, 13)]);
    }

    void MoreIcons() =>
        InRows(8, [.. Enumerable.Range(178, 8), .. Enumerable.Range(234, 22), 260, 261, 278,
            .. Enumerable.Range(280, 11), .. Enumerable.Range(304, 21), 372, 373, 723]);

    /// <summary>Patterns side by side, as many as there is room for in each row.</summary>
    void InRows(int y, int[] patterns)
    {
        int x = 4, height = 0;
        foreach (int ptn in patterns)
        {
            int w = draw.get_ptn_width(ptn);
            // With patterns 44 wide, the fifteenth would stand at 676 and reach 720, beyond 716,
            // so it opens a new row. The right side is evaluated first, so y still gets the height
            // of the finished row before that returns to 0.
            if (x + w > 716) (x, y, height) = (4, y + height + 2, 0);
            draw.draw_ptn(ptn, x, y);
            // A pattern without a width, such as one whose sheet is missing, takes no room, not
            // even the gap.
            if (w > 0) x += w + 4;
            height = Math.Max(height, draw.get_ptn_height(ptn));
        }
    }

    void SpritesAndTexts()
    {
        const int face = 403, icon = 39;
        void Figure(int x, int y) => draw.draw_ptn_sub2(face, x, y, 400, 400);

        Figure(8, 8);
        draw.Mirror(true);
        Figure(80, 8);
        draw.Mirror(false);
        // SprReqSub wants a texture and a cut instead of a pattern number. The pattern leads
        // through all_idx to its slot and from there to the texture; all_ptn holds four numbers
        // per pattern, with the left and upper edge of the cut first.
        int sheet = draw.all_img[game.draw.all_idx[face]], u = game.draw.all_ptn[face * 4], v = game.draw.all_ptn[face * 4 + 1];
        // Six figures from 30 to 180 degrees; doubling the angle sets them 60 apart, from x = 160
        // to 460.
        for (int turn = 30; turn <= 180; turn += 30) draw.SprReqSub(sheet, 100 + 2 * turn, 8, u, v, 16, 20, 400, 400, turn);
        draw.draw_ptn_sub2(face, 530, 8, 400, 400, alpha: 50);
        draw.SprReqSub(sheet, 600, 8, u, v, 16, 20, 400, 400, added: true);
        draw.draw_ptn_sub2(face, 660, 8, 400, 400, rgb_alpha: 30);

        // The three clips below replace each other, and the pop brings back the one saved here.
        draw.setClipPush();
        draw.setClip(20, 110, 40, 50);
        Figure(8, 100);
        draw.Mirror(true);
        // The figure covers 80 to 144, so this clip takes 12 from each side, as the one before did
        // from the unmirrored figure.
        draw.setClip(92, 110, 40, 50);
        Figure(80, 100);
        draw.Mirror(false);
        draw.setClip(150, 112, 300, 14);
        Text(game.japan ? "上と下が切れた文字" : "Cut above and below", 150, 104, 24);
        draw.setClipPop();

        int[] zooms = [100, 60, 120];
        for (int i = 0; i < zooms.Length; i++) draw.draw_ptn_sub2(icon, 460 + i * 50, 104, zooms[i], zooms[i]);

        string sample = game.japan ? "文字のかたち Aa1" : "How letters look";
        int[] types = [0, DrawLayer.StrBold, DrawLayer.StrEdge, DrawLayer.StrShadow];
        for (int i = 0; i < types.Length; i++) Text(sample, 8, 180 + i * 30, 24, types[i]);
        for (int i = 0; i < 6; i++) Text(sample, 250, 180 + i * 24, 12 + i * 2);
        int[] colours = [0xFFFFFF, 0xFFFF00, 0x00FFFF, 0x00FF00, 0xFF0000, 0x404040];
        for (int i = 0; i < colours.Length; i++) Text(sample, 470, 180 + i * 24, 20, 8, colours[i]);
        Text(game.japan ? "まんなか" : "Middle", 360, 330, 24, 9);
        // LabelRight is given no size and uses the 24 left by the Text before it.
        draw.LabelRight(game.japan ? "みぎ" : "Right", 712, 330);

        draw.fillRectGradationRGB(520, 370, 80, 60, 0xFF0000, 0x0000FF, 100, 0, 0);
        draw.fillRectGradationRGB(610, 370, 80, 60, 0xFF0000, 0x0000FF, 100, 0, 1);
        // Additive blending lasts until Blend(0); without that the columns below would be added as
        // well.
        draw.Blend(1);
        draw.fillRectRGB(520, 440, 170, 30, 0x80404040);
        draw.Blend(0);
        // Columns one unit wide stand side by side, with the odd ones a unit lower, so the upper
        // and lower edges form a zigzag.
        for (int i = 0; i < 40; i++) draw.fillRectRGB(220 + i, 440 + i % 2, 1, 30, 0xFFFFFFFF);
        draw.__setColor(0xFFFFFF);
    }
}

public sealed class TestCardPictures
{
    [WhenAskedFor]
    public void TestCard_as_pictures()
    {
        string folder = WhenAskedForAttribute.Folder;
        // Two languages, seven sizes and six pages make 84 pictures. The file name holds the width
        // but not the height, so two sizes of equal width would overwrite each other.
        foreach (string language in (string[])["en", "ja"])
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (1440, 960), (1024, 768), (720, 480), (1000, 700), (1920, 1080), (800, 600)])
        {
            using var play = new Play(language, window: true, width: width, height: height);
            // The pages choose their texts by this flag, so it has to be set before the first one
            // is drawn.
            play.game.japan = language == "ja";
            play.game.draw.g2d_init(play.game.sys.screen_width, play.game.sys.screen_height);
            play.game.sys.char_font_set(1);
            for (int page = 1; page <= 6; page++)
            {
                new TestCard(play.game).Page(page);
                play.Shot(Path.Combine(folder, $"{language}-{width}-{page}.png"));
                // An evenly coloured picture compresses to very little, so the size tells a drawn
                // page from an empty one. How it looks is left to the eye.
                Assert.True(new FileInfo(Path.Combine(folder, $"{language}-{width}-{page}.png")).Length > 10000);
            }
        }
    }
}
