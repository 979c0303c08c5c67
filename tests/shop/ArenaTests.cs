/*
 * Walks through the arena's menus with exactly enough gold for a seat and with one piece less, by
 * finger and by key. Both ways lead back to the scene's question, so what tells them apart is the
 * fight flag, the grade and the purse.
 */
using Tollmire.Shop;
using Tollmire.Tests.Menus;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Shop;

public sealed class ArenaTests
{
    const int FirstOpened = 119;

    [Theory]
    [InlineData(true, 1500)]
    [InlineData(false, 1500)]
    [InlineData(true, 1499)]
    [InlineData(false, 1499)]
    public void One_pays_before_one_fights(bool fingers, int gold)
    {
        using Play play = SideModeTests.Scene("open arena");
        GameLib app = play.app;
        // Flag 120 is set here, yet the third course still answers that it is not open.
        app.scr_flg[FirstOpened + 1] = 1;
        play.game.party.hen_gold_add(gold - play.game.shop.Owned(Money.Gold));
        play.Follow(fingers,
            ("126 92", "enter", "Today's Menu"),
            ("608 92, 608 92", "left, enter", "Not Open Yet"),          // the third course
            ("456 92, 456 92", "left, enter", "Take a seat?"),
            ("360 166", "enter", ""));
        if (gold < 1500)
        {
            Assert.Contains("Not enough gold", play.Seen);
            play.Follow(fingers, ("360 240", "enter", "Today's Menu"), ("672 440, 672 440", "escape, escape", ""));
        }
        play.Frames(20);
        Assert.Contains("Well?", play.Seen);
        // With 1499 nothing is taken and no fight is noted; 1500 leaves an empty purse and the
        // flag set.
        Assert.Equal(gold < 1500 ? (99, 0, gold) : (0, 1, 0),
            (app.scr_hensu[hensu_arena_grade], app.scr_flg[flg_arena_fight], play.game.shop.Owned(Money.Gold)));
        if (gold == 1500) Assert.Equal(1, app.scr_hensu[hensu_arena_rank]);
    }
}
