/*
 * Walks once through the entries of the main menu in a single long game, and checks a text after
 * each step. Follow takes the taps, the keys for the same way and the words to be seen, and the
 * argument decides which of them are played. The cursor stays where the last step left it, so the
 * keys are relative and a step cannot be moved or dropped alone. Read handles the manual's
 * chapters between the two long lists. Snapshots of bag, members and teams from before the tour
 * are compared after it.
 */
using System.Text.RegularExpressions;
using Tollmire.Party;
using Tollmire.Shop;
using Tollmire.Tests.Party;

namespace Tollmire.Tests.Menus;

/// <summary>
/// Through every entry of the menus and back, with fingers, keys or a gamepad alone. On the way a potion is drunk, a sword
/// exchanged and the game saved; the party, its bag and its purse are as before otherwise.
/// </summary>
public sealed class TourTests
{
    const int LowPotion = 0, RoadSword = 117, RiverIron = 118, Coat = 178, Ring = 249, Heal = 19, Abram = 0, Request = 69, Chapters = 8;

    [Theory]
    [InlineData("fingers")]
    [InlineData("keys")]
    [InlineData("pad")]
    public void Every_entry_leads_somewhere_and_back(string with)
    {
        using var play = Play.OnMap(1, moment: "v20=45");
        PartyModel party = play.game.party;
        // Two potions, so that one is left after drinking, and one thing for each kind of
        // equipment the tour looks at.
        foreach (int item in (int[])[LowPotion, LowPotion, RiverIron, Coat, Ring]) party.item_chk(item, 1);
        party.hen_gold_add(500);
        party.Learn(Abram, Heal);
        // Hurt on purpose: the potion needs something to restore, and the sum at the end starts
        // from this 1.
        party.SetHp(Abram, 1);
        // Puts one quest in progress, since the quest pages would otherwise lack the text looked
        // for below.
        play.app.scr_flg[Menu.Menus.QuestStates + Request] = 1;
        // Taken after the gifts and before the first step. Any later, the potion or the sword
        // would already be missing from the comparison.
        int[] bag = PartyCheck.InBag(party);
        short[] members = PartyCheck.Members(play.app), teams = PartyCheck.Teams(play.app);

        play.game.menu.OpenMainMenu();
        // The entries lie in rows of five. After the fifth, right leads round to the first column
        // and down to the next row, which is why Equipment is reached with "right, down, enter".
        play.Frames(5).Follow(with,
            ("120 100", "right, left, enter", "Select an item to view."),
            ("190 120", "enter", "Restores 100 HP"),
            ("200 90", "enter", "Low Potion x2"),
            ("200 95", "enter", "Low Potion x1"),
            ("672 440, 672 440", "escape, escape", "Select an item to view."),
            ("520 120", "right, enter", "River Iron"),
            ("672 440, 190 200", "escape, left, down, enter", "DEF+"),
            ("672 440, 520 200", "escape, right, enter", "Strength Ring"),
            ("672 440, 672 440", "escape, escape", "Equipment"),

            ("240 100", "right, enter", "Uses a skill."),
            ("629 30", "up, enter", "Select a method to organize."),
            ("252 168", "enter", "Uses a skill."),
            ("200 95", "down, left, enter", "Restores HP."),
            ("200 90", "enter", "Use on who?"),
            ("672 440, 672 440, 672 440", "escape, escape, escape", "Equipment"),

            ("360 100", "right, enter", "Select a team to view."),
            ("135 170", "enter", "Tobin"),
            ("120 326", "up, enter", "Team 2"),
            ("360 95", "down, enter", "Remove from team"),
            ("672 440, 672 440, 672 440", "escape, escape, escape", "Equipment"),

            ("480 100", "right, enter", "Formation"),
            ("126 190", "enter", "Select a character to move."),
            ("672 440, 126 244", "escape, down, enter", "Collective"),
            ("672 440, 672 440", "escape, escape", "Equipment"),

            ("600 100", "right, enter", "Select an item to view."),
            ("300 167", "enter", "This quest is in progress."),
            ("672 440, 420 167", "escape, right, enter", "Reward"),
            ("672 440, 672 440", "escape, escape", "Equipment"),

            ("120 194", "right, down, enter", "Select a character to view equipment."),
            ("360 100", "enter", "Abram's Strongest"),
            ("190 170", "enter", "Removes current equipment."),
            ("200 165, 200 165", "down, enter", "River Iron"),
            ("120 400", "up, enter", "Sorrel's Strongest"),
            ("672 440, 672 440", "escape, escape", "Equipment"),

            ("240 194", "right, enter", "Select a character to view their status."),
            ("200 95", "enter", "River Iron"),
            ("360 390", "enter", "Restores HP."),
            ("672 440, 672 440, 500 95", "escape, escape, right, enter", "View Job Rank"),
            ("360 290", "enter", "Chevalier"),
            ("672 440, 672 440, 672 440", "escape, escape, escape", "Equipment"),

            ("360 194", "right, enter", "An explanation about the basic controls & menu."));
        // Starts with the cursor on chapter 0 and goes up by one each time, as the keys in Read
        // expect.
        for (int chapter = 0; chapter < Chapters; chapter++) Read(play, with, chapter);
        // File 1 is saved here first, because the Load entry after it needs a file to ask about.
        // That question is then declined, so the tour goes on in the same game.
        play.Follow(with,
            ("672 440", "escape", "Equipment"),

            ("480 194", "right, enter", "Select an item to control."),
            ("120 167", "enter", "Nothing has been saved here yet."),
            ("360 250", "enter", "Save to File 1?"),
            ("360 234", "enter", "Saved to File 1."),
            ("360 240", "enter", "Beigenthal City"),
            ("672 440, 240 167", "escape, right, enter", "Select a file."),
            ("360 250", "enter", "Load File 1?"),
            ("360 294", "enter", "Select a file."),
            ("672 440, 360 167", "escape, right, enter", "Total steps"),
            ("672 440, 480 167", "escape, right, enter", "Music Volume"),
            ("675 180", "page down", "Encounter Rate"),
            ("675 180", "page down", "Auto Move"),
            ("500 154, 500 154", "down, enter", "Location Settings"),
            ("672 440", "escape", "Auto Move"),
            ("675 180", "page down", "Mini Map"),
            ("675 180", "page down", "Language Settings"),
            ("672 440, 600 167", "escape, right, enter", "Return to title"),
            ("360 230, 672 440", "enter, escape", "Equipment"),

            ("600 194", "right, enter", "OK"),
            ("360 230", "enter", "Play the Lottery!"),
            ("194 160", "enter", "Proceed to purchase screen"),
            ("672 440, 520 160, 520 160", "escape, right, enter", "View item list"),
            ("672 440, 672 440, 672 440", "escape, escape, escape", ""));

        Assert.Null(play.game.menu.Top);
        // Opens the map straight from the field, without the main menu. Until waits for the change
        // in both directions, however many frames it takes.
        play.Follow(with, ("740 100", "x", "")).Until(() => play.Seen.Contains("World Map"));
        play.Follow(with, ("672 440", "escape", "")).Until(() => play.game.menu.Top == null);
        // 1 HP and the potion's 100 make 101, unless the most he can have is less.
        Assert.Equal(party.chr_para_get(Abram, Parameter.Hp), Math.Min(101, party.chr_para_get(Abram, Parameter.MostHp)));
        // One potion is drunk, River Iron went from the bag to the hero, and his Road Sword came
        // back into it. Any other difference fails the comparison below.
        bag[LowPotion]--;
        bag[RoadSword]++;
        bag[RiverIron]--;
        Assert.Equal(bag, PartyCheck.InBag(party));
        // The lottery's purchase screen was opened, but nothing was bought there.
        Assert.Equal(500, play.game.shop.Owned(Money.Gold));
        Assert.Equal(members, PartyCheck.Members(play.app));
        Assert.Equal(teams, PartyCheck.Teams(play.app));
    }

    /// <summary>Opens a chapter of the manual, looks for its first words, and comes back.</summary>
    static void Read(Play play, string with, int chapter)
    {
        string words = play.game.data.help[chapter].En.Select(line => Regex.Replace(line, @"^(#\d{3})?(\$-?\d+\$)?(@\d)?\*?", ""))
            .First(line => line.Trim() != "");
        // Two columns, 320 apart, in rows of 68. Chapter 3 lies at 520, 168 and is one step right
        // of chapter 2, while chapter 2 at 200, 168 is left and down from chapter 1. Chapter 0
        // needs no step.
        string place = $"{200 + 320 * (chapter % 2)} {100 + 68 * (chapter / 2)}", way = chapter == 0 ? "" : chapter % 2 == 1 ? "right, " : "left, down, ";
        // Chapters after the first are tapped twice, since the cursor is still on the one before.
        // Keys move it first and need a single enter.
        play.Follow(with, (chapter == 0 ? place : $"{place}, {place}", way + "enter", words), ("672 440", "escape", "Battle Results"));
    }
}
