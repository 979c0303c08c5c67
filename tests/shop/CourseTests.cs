/*
 * Plays an arena course on the real map, from the talk at the counter to the moment the hero can
 * walk again. One case wins all four fights, the other loses the first. A single loop reads the
 * talk and fights whatever battle comes up, and the counts it keeps are compared with the prizes
 * at the end.
 */
using Tollmire.Party;
using Tollmire.Shop;
using Tollmire.Tests.Menus;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Shop;

/// <summary>A whole course in the arena: four fights one after the other, and what the house says then.</summary>
public sealed class CourseTests
{
    const int HighPotion = 2, LunchSecond = 120, Seat = 1000, Won = 1500, ComesToRest = 20;
    const short Story = 20, Opens = 60;

    [Theory]
    [InlineData("v25=20", "en", true, 4)]
    [InlineData("v20=20", "ja", false, 1)] // a single team, and a weak one
    public void Four_fights_or_as_many_as_one_stands(string moment, string language, bool fingers, int fights)
    {
        using var play = Play.OnMap(3, "arena 3,10", moment, language);
        GameLib app = play.app;
        app.scr_hensu[Story] = Math.Max(app.scr_hensu[Story], Opens);
        FieldCharacter hero = play.Hero;
        var place = (hero.x, hero.y);
        PartyModel party = play.game.party;
        // Leaves the exact price of a seat in the purse, so that gold found there later can only
        // be the prize.
        party.hen_gold_add(Seat - play.game.shop.Owned(Money.Gold));
        int potions = party.get_have_item_num(HighPotion, 1), before = app.scr_flg[LunchSecond], fought = 0, free = 0;

        play.Press("up", 1).Press("enter").Until(() => play.ReadsOn(play.game.menu.Top != null)).Frames(5);
        play.Follow(fingers: false, ("", "enter, enter, enter", ""));
        Assert.Equal(0, play.game.shop.Owned(Money.Gold));
        play.Until(frames: 60_000, reached: () =>
        {
            if (play.Phase == game_phase_battle)
            {
                fought++;
                Assert.Equal(1, app.scr_flg[flg_arena_fight]);
                new FightingPlayer(play, fingers).FightToTheEnd();
                free = 0;
            }
            // Counts checks in a row with the hero free on the map. A locked script or a battle
            // sets it back to 0, so a short pause between two fights does not end the loop; 20 in
            // a row do.
            free = play.Phase == game_phase_field && !play.game.script.Scr_lock_chk() ? free + 1 : 0;
            return free > 0 ? free == ComesToRest : play.ReadsOn(reached: false);
        });
        bool wins = fights == 4;
        Assert.Equal((fights, wins ? Won : 0, wins ? 3 : 0), (fought, play.game.shop.Owned(Money.Gold), party.get_have_item_num(HighPotion, 1) - potions));
        // A defeat leaves flag 120 as it was, and the fight flag is cleared in both cases.
        Assert.Equal((wins ? 1 : before, 0, wins ? 5 : 0), (app.scr_flg[LunchSecond], app.scr_flg[flg_arena_fight], play.game.shop.Owned(Money.Coins)));
        Assert.Equal(place, (hero.x, hero.y));
    }
}
