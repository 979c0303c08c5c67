/*
 * Plays the opening of the game from the well to the elder once for each kind of hands, as the
 * test's data name them. A Leader carries out the written routes on one Play, and after each
 * stretch scr_hensu[20] must have reached the expected number, so a failure shows in which stretch
 * it got stuck. The routes must run in this order, since each sets out from where the one before
 * it ended. Buying the potion is steered press by press, with conditions that watch menu, question
 * and script.
 */
using Tollmire.Shop;

namespace Tollmire.Tests.Phases;

/// <summary>The first hour with a finger alone, with keys alone and with a gamepad alone: from the well to the elder of Firwood.</summary>
public class FirstHourTests
{
    /// <summary>
    /// Bars divide the steps. The two gaps are filled before the Leader gets the text: a finger
    /// uses 10,7 and 9,8, keys and gamepad use 11,6 and 9,9.
    /// </summary>
    const string TheWell = "use f1 8,5 | use f1 {0} | use f1 {1} | use f1 7,7 | go f1 14,8 | use f1 14,7 | go f1 10,2",
        TheKing = "go world 40,53 | go city 27,3 | go hall 9,2 | go kitchen 20,8 | go throne 10,6 | use throne 10,5",
        TheHighPriest = "go throne 17,10 | go kitchen 2,10 | go hall 9,13 | go city 20,10 | go chapel 3,6 | use chapel 3,5 | go chapel 6,12",
        TheElder = "go items 5,7 | go city 20,41 | go world 62,71 | go village 12,12 | use village 12,11";

    [Theory]
    [InlineData(Hands.Finger, "en")]
    [InlineData(Hands.Finger, "ja")]
    [InlineData(Hands.Keys, "ja")]
    [InlineData(Hands.Gamepad, "en")]
    public void Each_kind_of_hands_gets_through_it(Hands hands, string language)
    {
        using var play = new Play(language).ToField();
        var leader = new Leader(play, hands);
        // A finger taps the lamps, keys turn to the rim of the well.
        leader.Do(hands == Hands.Finger ? string.Format(TheWell, "10,7", "9,8") : string.Format(TheWell, "11,6", "9,9"));
        Assert.Equal(5, Story(play));
        leader.Do(TheKing);
        Assert.Equal(8, Story(play));
        leader.Do(TheHighPriest);
        Assert.Equal(10, Story(play));
        leader.Do("go city 24,29 | go items 5,5");
        BuyPotion(play, hands);
        leader.Do(TheElder);
        Assert.Equal(15, Story(play));
    }

    static int Story(Play play) => play.app.scr_hensu[20];

    /// <summary>Three presses lie between the list and the potion in the bag.</summary>
    static void BuyPotion(Play play, Hands hands)
    {
        const int Potion = 0;
        int before = play.game.party.get_have_item_num(Potion, 1);
        Press("up", 360, 180);
        // How many presses the talk takes is left open: it goes on until the shop lies on top, and
        // after 20 tries it fails with what the screen shows.
        for (int i = 0; play.game.menu.Top is not ShopScreen; i++)
        {
            Assert.True(i < 20, play.Seen);
            Press("enter", 360, 200);
            if (hands == Hands.Finger && play.game.talk.question.IsOpen) play.Tap(166, 137).Frames(20);
        }
        Press("enter", 200, 88);
        Press("enter", 360, 196);
        Press("enter", 360, 173);
        Assert.Equal(before + 1, play.game.party.get_have_item_num(Potion, 1));
        // Leaving is finished when the script has let go and no menu is open. Otherwise the next
        // route would start while the hero cannot walk.
        for (int i = 0; play.game.script.Scr_lock_chk() || play.game.menu.Top != null; i++)
        {
            Assert.True(i < 20, play.Seen);
            // The question is looked at first, because one can be open while a menu is on top, and
            // then it must be answered before escape is of use.
            if (play.game.talk.question.IsOpen && hands == Hands.Finger) play.Tap(166, 255).Frames(20);
            else Press(play.game.talk.question.IsOpen ? "down, down, enter" : play.game.menu.Top != null ? "escape" : "enter", 672, 440);
        }

        // A finger uses the place and ignores the keys, the others the reverse. "down, down,
        // enter" becomes three presses, on a gamepad "pad down", "pad down", "pad a", with the 20
        // frames after the last.
        void Press(string keys, float x, float y)
        {
            if (hands == Hands.Finger) play.Tap(x, y);
            else
                foreach (string key in keys.Split(", "))
                    play.Press(hands == Hands.Keys ? key : $"pad {key switch { "enter" => "a", "escape" => "b", _ => key }}");
            play.Frames(20);
        }
    }
}
