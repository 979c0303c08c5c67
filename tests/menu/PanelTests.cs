/*
 * Checks what the hero panel and the battle display tell about party members. Shelf is a bare
 * screen that draws a HeroPanel for one item, so the panel can be tested without a shop or an item
 * list around it.
 */
using Tollmire.Menu;
using Tollmire.Party;

namespace Tollmire.Tests.Menus;

/// <summary>What boxes tell about the party.</summary>
public sealed class PanelTests
{
    /// <summary>
    /// Step does nothing, so whatever changes while this screen is up comes from drawing the panel.
    /// </summary>
    sealed class Shelf(gameSystem game, int item) : Screen(game)
    {
        readonly HeroPanel heroes = new(game);
        public override Text Title => data.item_nam_tbl[item];
        public override void Step() { }
        public override void Draw() => heroes.Draw(item);
    }

    [Theory]
    [InlineData(118, "ATK")]                // a sword
    [InlineData(139, "Equipment×")]        // a staff
    [InlineData(115, "Equip")]
    [InlineData(250, "DEF")]                // a ring that makes sturdy
    public void Heroes_try_things_on_and_keep_what_they_wear(int item, string seen)
    {
        using var play = Play.OnMap(1);
        play.game.party.item_soubi_sub(PartyModel.WeaponSlot, 115, 0, -1, 0, 1);
        // A copy, as the game goes on using the same array. Every variable is compared after the
        // panel was drawn, so trying an item on must leave no trace.
        short[] before = [.. play.app.scr_hensu];
        play.game.menu.add_menu(new Shelf(play.game, item));
        play.Frames(3);
        Assert.Contains(seen, play.Seen);
        Assert.Equal(before, play.app.scr_hensu);
    }

    [Fact]
    public void A_second_ring_takes_nothing_from_the_first()
    {
        const int StrengthRing = 249, VitalityRing = 250;
        using var play = Play.OnMap(1);
        // The first ring sits in the first accessory slot and the other is free. If the second
        // were reckoned as a replacement, the lost strength would show up as ATK.
        play.game.party.item_soubi_sub(PartyModel.FirstAccessorySlot, -1, 0, StrengthRing, 0, 0);
        play.game.menu.add_menu(new Shelf(play.game, VitalityRing));
        play.Frames(3);
        Assert.Contains("DEF", play.Seen);
        Assert.DoesNotContain("ATK", play.Seen);
    }

    [Fact]
    public void A_fallen_member_has_no_job()
    {
        using Play play = new Play().Battle(group: 0, seed: 5, level: 12);
        play.Until(() => play.Phase == game_phase_battle).Frames(10);
        // Makes sure the job was on screen before the member falls, or its absence afterwards
        // would prove nothing.
        Assert.Contains("Mage", play.Seen);
        play.app.btl_chr[3].hp_write = 0;
        play.Frames(2);
        Assert.DoesNotContain("Mage", play.Seen);
        Assert.Contains("Teasel", play.Seen);
    }
}
