/*
 * Uses things and skills through the menus and checks the texts on the screen, then the counts, HP
 * and MP that are left. Each test starts its own Play on map 1 and prepares the party directly
 * before it opens a screen. Longer ways go through Follow from the main menu, by taps or by keys;
 * the others add a single screen with add_menu and press enter. Tests that move to another map do
 * so before they prepare things, skills or MP for it.
 */
using Tollmire.Menu;
using Tollmire.Party;

namespace Tollmire.Tests.Menus;

/// <summary>Things and skills as a player uses them, from the main menu and back.</summary>
public sealed class ItemScreenTests : IDisposable
{
    const int LowPotion = 0, Stew = 14, Antidote = 31, Gemstone = 28;
    const int Abram = 0, Tobin = 3, Teasel = 4;

    readonly Play play = Play.OnMap(1, moment: "v20=45");
    GameLib app => play.app;
    PartyModel party => play.game.party;

    public void Dispose() => play.Dispose();

    int HpOf(int chr) => party.chr_para_get(chr, Parameter.Hp);
    int Held(int item) => party.get_have_item_num(item, 1);

    /// <summary>
    /// Each stage names the same act as taps and as keys, so one list serves both runs. The text is
    /// what the screen shows after that stage, and the next stage goes on from there.
    /// </summary>
    void Follow(bool fingers, params (string Taps, string Keys, string Seen)[] way)
    {
        play.game.menu.OpenMainMenu();
        play.Frames(5).Follow(fingers, way);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_heals_is_used_up_and_what_does_not_help_stays(bool fingers)
    {
        // The last argument is a length, not an end: as many entries as FirstWeapon says are set
        // to 0, starting at 660. It comes before item_chk, so that the things given below are
        // counted from a known start.
        Array.Clear(app.scr_flg, 660, Tollmire.Data.GameData.FirstWeapon);
        foreach (int item in (int[])[LowPotion, LowPotion, Stew, Antidote, Gemstone]) party.item_chk(item, 1);
        int most = party.chr_para_get(Tobin, Parameter.MostHp);
        foreach (int chr in (int[])[Abram, Tobin, Teasel]) party.SetHp(chr, 1);
        Follow(fingers,
            ("120 100", "right, left, enter", "Select an item to view."),
            ("190 120", "enter", "Restores 100 HP"),
            ("200 90", "enter", "Low Potion x2"),
            ("500 95, 500 95, 500 95", "right, enter, enter", "Low Potion used up."), // to Tobin
            ("360 240", "enter", "Gemstone (S)"),
            ("500 90, 500 90", "right, enter", "Gemstone (S)"),                      // of no use here
            ("200 90, 200 90", "left, enter", "Use on party?"),
            ("360 170", "enter", "Herb Stew used up."),
            ("360 240", "enter", "Antidote"),
            ("500 90, 500 90", "right, enter", "Use on who?"),
            ("200 95", "enter", "Cannot use!"),
            ("672 440, 672 440, 672 440, 672 440", "escape, escape, escape, escape", "Equipment"),
            ("672 440", "escape", ""));
        Assert.Null(play.game.menu.Top);
        // Both potions and the stew are used up, while antidote and gemstone were refused and must
        // still be there.
        Assert.Equal((0, 0, 1, 1), (Held(LowPotion), Held(Stew), Held(Antidote), Held(Gemstone)));
        // Abram was at 1 HP and got no potion, so his full HP come from the stew alone.
        Assert.Equal((most, party.chr_para_get(Abram, Parameter.MostHp)), (HpOf(Tobin), HpOf(Abram)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Maximum_use_goes_on_as_long_as_it_helps(bool fingers)
    {
        const int StrFragment = 22;
        Array.Clear(app.scr_flg, 660, Tollmire.Data.GameData.FirstWeapon);
        foreach (int item in (int[])[LowPotion, StrFragment])
            for (int i = 0; i < 5; i++) party.item_chk(item, 1);
        // With 150 HP missing and 100 restored by each potion, the first leaves 50 missing and the
        // second fills the rest. Maximum use must stop there, so 3 of 5 potions stay. The
        // fragments go on helping, so all five go, at 3 points of strength each.
        party.SetHp(Abram, party.chr_para_get(Abram, Parameter.MostHp) - 150);
        int strength = party.chr_para_get(Abram, Parameter.Str);
        Follow(fingers,
            ("120 100, 190 120", "right, left, enter, enter", "Restores 100 HP"),
            ("200 90, 100 30", "enter, x", "Use as many as help"),
            ("200 95", "enter", "Low Potion x3"),
            ("672 440, 500 90, 500 90", "escape, right, enter", "STR Fragment x5"),
            ("100 30, 200 95", "x, enter", "STR increased by 15!"));
        Assert.Equal((3, 0, 0, 15), (Held(LowPotion), Held(StrFragment),
            party.chr_para_get(Abram, Parameter.MostHp) - HpOf(Abram), party.chr_para_get(Abram, Parameter.Str) - strength));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_skill_heals_while_there_are_MP_and_one_keeps_monsters_away(bool fingers)
    {
        const int Heal = 19, SecretMove = 133;
        foreach (int skill in (int[])[Heal, SecretMove]) party.Learn(Abram, skill);
        int cost = party.FieldCost(Abram, play.game.data.Skill(Heal).MpCost);
        // One point short of two heals: the first is paid and leaves cost - 1, and the second is
        // refused for lack of MP.
        party.Record(Abram).Mp = (short)(2 * cost - 1);
        party.SetHp(Tobin, 1);
        // Paralyzed, he can't use skills himself, which the second stage checks, but he can still
        // be healed by Abram.
        party.Record(Tobin).Status = CharacterRecord.Paralyzed;
        Follow(fingers,
            ("240 100", "right, enter", "Select a character."),
            ("500 95", "right, enter", "Cannot use."),       // Tobin
            ("360 240, 200 95", "enter, left, enter", "Restores HP."),
            ("200 90, 500 95, 500 95", "enter, right, enter", "Insufficient MP."),
            ("360 240", "enter", "Restores HP."),
            ("200 90", "enter", "Restores HP."),                        // can't be chosen any more
            ("500 90, 500 90", "right, enter", "Use?"),
            ("360 170", "enter", "Weaker"));
        Assert.Null(play.game.menu.Top);
        Assert.InRange(HpOf(Tobin), 50, 1000);
        // MP stand at cost - 1 as after the one heal, so the second skill took none; it shows in
        // hensu_spared instead.
        Assert.Equal((cost - 1, 200), (party.chr_para_get(Abram, Parameter.Mp), app.scr_hensu[SavedGame.hensu_spared]));
    }

    [Fact]
    public void The_last_MP_pay_for_a_second_heal()
    {
        const int Heal = 19;
        var heal = new SkillUse(play.game, Abram, Heal);
        // A reference into the record itself, so the check at the end reads what the two heals
        // have left there.
        ref short mp = ref party.Record(Abram).Mp;
        mp = (short)(2 * party.FieldCost(Abram, play.game.data.Skill(Heal).MpCost));
        foreach (bool goesOn in (bool[])[true, false])
        {
            party.SetHp(Tobin, 1);
            // On runs before GoesOn is read, as a tuple is evaluated from left to right. The
            // second heal works too, though On returns something and GoesOn is false: both tell
            // that no further one can be paid for, not that this one failed.
            Assert.Equal((goesOn, goesOn), (heal.On(Tobin, many: false) is [], heal.GoesOn));
            Assert.NotEqual(1, HpOf(Tobin));
        }
        Assert.Equal(0, mp);
    }

    /// <summary>A story that needs the party here says so, and takes no feather. Nor does it let the party out of a cave.</summary>
    [Theory]
    [InlineData(38, 0, "Beigenthal")]
    [InlineData(75, 11, "Leave this place?")]
    public void Nobody_flies_away_from_a_scene(int thing, int map, string then)
    {
        play.ToMap(map, "", "v20=45");
        Array.Clear(app.scr_flg, 660, Tollmire.Data.GameData.FirstWeapon);
        party.item_chk(thing, 1);
        app.scr_hensu[SavedGame.hensu_travel_lock] = 1;
        play.game.menu.add_menu(new BagScreen(play.game, ItemGroup.Thing));
        Assert.Contains("Cannot use now.", play.Frames(3).Press("enter").Frames(5).Seen);
        // The bag is still open with its message, so the way on takes two presses of enter. They
        // lead only as far as the question or the choice of a town, and nothing is used up by
        // that.
        app.scr_hensu[SavedGame.hensu_travel_lock] = 0;
        Assert.Contains(then, play.Press("enter").Frames(5).Press("enter").Frames(5).Seen);
        Assert.Equal(1, Held(thing));
    }

    /// <summary>The answer, or a member, lies where the thing was.</summary>
    [Theory]
    [InlineData(75, "Leave this place?")]
    [InlineData(22, "Use on who?")]
    public void A_double_click_uses_nothing_up(int thing, string asked)
    {
        play.ToMap(11, "", "v20=45");
        Array.Clear(app.scr_flg, 660, Tollmire.Data.GameData.FirstWeapon);
        foreach (int item in (int[])[LowPotion, Stew, Gemstone, thing]) party.item_chk(item, 1);
        play.game.menu.add_menu(new BagScreen(play.game, ItemGroup.Thing));
        int at = party.have_item_list.AsSpan().IndexOf((short)thing);
        // The list has two columns, at 190 and 500, and rows 68 pixels apart. The fourth thing, at
        // = 3, lies at 500, 158.
        int x = at % 2 == 0 ? 190 : 500, y = 90 + 68 * (at / 2);
        // The second tap comes two frames after the first, on the same spot, where the new screen
        // may already have a button. It must not count as an answer.
        play.Frames(3).Point(x - 5, y).Point(x, y).Tap(x, y).Frames(2).Tap(x, y).Frames(30);
        Assert.Contains(asked, play.Seen);
        Assert.Equal(1, Held(thing));
    }

    [Fact]
    public void A_skill_that_leads_out_of_battles_leads_to_towns_from_the_open_world()
    {
        const int Way = 22;
        // Skill 22 is made a Flee skill with power 0 before any screen is opened with it.
        Skill way = play.game.data.Skill(Way);
        (way.Effect, way.Power) = (SkillEffect.Flee, 0);
        Fly("Single Ally");                                         // in a town it can't be chosen
        play.game.menu.kill_menu_ret_all();
        play.ToMap(0, "", "v20=45");
        // Read after the change of map, so that only the price of the flight lies between this and
        // the last check.
        int before = party.chr_para_get(Abram, Parameter.Mp);
        Fly("Warp to Beigenthal City?");
        play.Press("enter").Until(() => play.Phase == game_phase_field && app.scr_hensu[SavedGame.hensu_map] == 0 && play.game.menu.Top == null);
        Assert.Equal(before - party.FieldCost(Abram, way.MpCost), party.chr_para_get(Abram, Parameter.Mp));

        void Fly(string seen)
        {
            party.Learn(Abram, Way);
            play.game.menu.add_menu(new FieldSkillScreen(play.game, Abram));
            // Two rounds of enter, one to choose the skill and one for the town; the words only
            // name them.
            foreach (string _ in (string[])["choose", "town"]) play.Frames(3).Press("enter").Frames(3);
            Assert.Contains(seen, play.Seen);
        }
    }

    [Fact]
    public void A_whistle_calls_monsters_where_there_are_any()
    {
        const int Whistle = 124;
        party.Learn(Abram, Whistle);
        Blow();
        Assert.Contains("no monsters in the vicinity", play.Seen);
        // On map 1 the whistle only gives a message and its screen stays open, so the menus are
        // closed before the map changes. In the open world the screen has to close by itself.
        play.game.menu.kill_menu_ret_all();
        play.ToMap(0, "", "v20=45");
        party.Learn(Abram, Whistle);
        Blow();
        Assert.Null(play.game.menu.Top);
        play.Until(() => play.Phase == game_phase_battle);
        // The phase alone would not tell a battle that was called from another one.
        Assert.True(play.game.hero.encounters.emy_call_btl_flg);

        void Blow()
        {
            play.game.menu.add_menu(new UseScreen(play.game, new SkillUse(play.game, Abram, Whistle)));
            play.Frames(3).Press("enter").Frames(3);
        }
    }
}
