/*
 * Plays through scenes in four rooms and checks what the player gains or where he ends. Each test
 * opens its own Play on a map with a story value such as v20=175, so nothing passes from one test
 * to the next. A Leader turns the same orders into finger, key or gamepad input, and Play.Until
 * lets the game run until a moving figure has the right column, a fraction counted from the room's
 * own origin. Gold and item counts are read before the orders and compared afterwards.
 */
using Tollmire.Party;

namespace Tollmire.Tests.Field;

/// <summary>
/// The long bath of the Forgotten Bathhouse, the strong room of the Old Mint,
/// the canteen of the Ticktock Mine, and the die beside the cards of Beigenthal.
/// </summary>
public sealed class RoomTests
{
    const int Cell = 64, Lid = 168;

    static int Gold(Play play) => play.game.sys.sint_get(play.app.scr_hensu, PartyModel.Gold);

    /// <summary>
    /// First throws if nobody present has this image, so the figure must be there when it is asked
    /// for.
    /// </summary>
    static FieldCharacter Figure(Play play, int image) => play.app.gchr.First(chr => chr.image_num == image && chr.IsPresent);

    /// <summary>The column of a room in which somebody is.</summary>
    static float Column(Play play, FieldCharacter chr, string room) => (float)chr.x / Cell - Play.TextOf(play.app.scr_hensu[SavedGame.hensu_map]).Stop(room).X;

    static void Board(Play play, Leader leader)
    {
        leader.Do("go long 3,6");
        // Seen beyond column 5 first, the lid must come to column 4 afresh. Without this wait, one
        // about to leave column 4 would do as well.
        play.Until(() => Column(play, Figure(play, Lid), "long") > 5);
        // The column is a fraction: at 4.5 the lid is still on its way, and only at exactly 4 does
        // he step on.
        play.Until(() => Column(play, Figure(play, Lid), "long") == 4);
        leader.Do("go long 4,6");
    }

    [Theory]
    [InlineData(Hands.Finger)]
    [InlineData(Hands.Keys)]
    [InlineData(Hands.Gamepad)]
    public void A_lid_carries_one_across_the_bath(Hands hands)
    {
        const int OldMan = 9, Stew = 14;
        using var play = Play.OnMap(27, "long 2,7", "v20=175");
        var leader = new Leader(play, hands);
        int before = play.game.party.get_have_item_num(Stew, 0);
        Board(play, leader);
        play.Until(() => leader.Place == "27 long 17,6");
        leader.Do("go long 18,6 | use long 20,4");
        Assert.Equal(before + 2, play.game.party.get_have_item_num(Stew, 0));

        // The game is saved in mid-water, with the lid far from both ends of its way.
        play.Until(() => Column(play, Figure(play, Lid), "long") is > 8 and < 12);
        play.SaveAndGoOn();
        FieldCharacter lid = Figure(play, Lid), rider = Figure(play, OldMan);
        // The lower bound leaves out column 4, where one boards: a lid put back there by loading
        // would fail.
        Assert.InRange(Column(play, lid, "long"), 4.01, 12);
        Assert.Equal((lid.x, lid.y), (rider.x, rider.y));
    }

    /// <summary>
    /// Whoever taps the water where the lid comes by gets on when it has come,
    /// and off on the shore that he taps on the way. A key against the water does nothing.
    /// </summary>
    [Fact]
    public void The_lid_can_be_tapped_before_it_comes_and_the_shore_before_it_is_there()
    {
        using var play = Play.OnMap(27, "long 2,7", "v20=175");
        FieldCharacter lid = Figure(play, Lid);
        // The lid is past column 8, so the tap on column 5 meets open water.
        play.Until(() => Column(play, lid, "long") > 8);
        var (x, y) = Play.TextOf(27).OnMap(new("long", 5, 5));
        (x, y) = play.OnScreen(x, y);
        // The tap was on column 5, so a hero beyond column 6 is being carried.
        play.Tap(x, y).Until(() => Column(play, play.Hero, "long") > 6).Press("down", 60);
        Assert.Equal((lid.x, lid.y + Cell), (play.Hero.x, play.Hero.y));
        play.Until(() => Column(play, play.Hero, "long") > 14);
        (x, y) = Play.TextOf(27).OnMap(new("long", 18, 5));
        (x, y) = play.OnScreen(x, y);
        play.Tap(x, y).Until(() => new Leader(play, Hands.Finger).Place == "27 long 18,5");
    }

    [Theory]
    [InlineData(Hands.Finger)]
    [InlineData(Hands.Keys)]
    [InlineData(Hands.Gamepad)]
    public void One_slips_past_the_night_watch(Hands hands)
    {
        using var play = Play.OnMap(25, "strong 2,4", "v20=175");
        var leader = new Leader(play, hands);
        FieldCharacter watchman = play.app.gchr.First(chr => chr.KeepsWatch && chr.IsPresent);
        int gold = Gold(play);
        // With the watchman beyond column 12, this walk is meant to fail: a script takes over, and
        // the hero is back at 2,4.
        play.Until(() => Column(play, watchman, "strong") > 12);
        leader.Do("go strong 6,5");
        play.Until(() => play.game.script.Scr_lock_chk());
        leader.Do("");
        Assert.Equal("25 strong 2,4", leader.Place);

        // Below 3 and then above 10 means that the watchman is walking right. Above 10 alone could
        // also be met on his way back.
        play.Until(() => Column(play, watchman, "strong") < 3).Until(() => Column(play, watchman, "strong") > 10);
        leader.Do("go strong 8,6");
        // From beyond 12 to below 6 he has passed column 8, where the hero waits, and column 15
        // lies behind him.
        play.Until(() => Column(play, watchman, "strong") > 12).Until(() => Column(play, watchman, "strong") < 6);
        leader.Do("use strong 15,6");
        Assert.Equal(gold + 1000, Gold(play));
    }

    [Fact]
    public void Nobody_is_caught_while_he_is_asked_something()
    {
        using var play = Play.OnMap(25, "strong 5,5", "v20=175");
        play.Press("shift").Frames(900);
        Assert.Contains("Restore party HP?", play.Seen);
        Assert.False(play.game.script.Scr_lock_chk());
        // Once the question is closed he is caught on the same cell, so it was the question that
        // spared him for 900 frames.
        play.Press("escape").Until(() => play.game.script.Scr_lock_chk());
    }

    /// <summary>Whoever runs to the hatch has his lunch. Whoever looks around first finds it shut, and pulls the lever again.</summary>
    [Theory]
    [InlineData(Hands.Finger)]
    [InlineData(Hands.Keys)]
    public void Noon_takes_four_seconds(Hands hands)
    {
        const int Breakfast = 71, ShutHatch = 191, Moment = 20, LooksAround = 60;
        using var play = Play.OnMap(13, "canteen 2,7", "v20=85");
        var leader = new Leader(play, hands);
        int before = play.game.party.get_have_item_num(Breakfast, 0);
        bool IsShut() => play.app.gchr.Any(chr => chr.image_num == ShutHatch && chr.IsPresent);
        foreach (int rests in (int[])[LooksAround, Moment])
        {
            // In the second round this also proves that 60 frames of looking around were too many:
            // the hatch is shut and no breakfast was gained.
            Assert.Equal((true, before), (IsShut(), play.game.party.get_have_item_num(Breakfast, 0)));
            leader.Do("go canteen 10,7");
            play.Press("right", 1).Press("enter", 1).Until(() => !IsShut() && !play.game.script.Scr_lock_chk()).Frames(rests);
            if (hands == Hands.Finger) leader.Do("use canteen 8,2");
            else Run(play, Play.TextOf(13).OnMap(new("canteen", 8, 3))).Press("up", 1).Press("enter").PastScenes();
            play.Until(IsShut);
        }
        Assert.Equal(before + 1, play.game.party.get_have_item_num(Breakfast, 0));
    }

    /// <summary>The shortest way, with a key always held.</summary>
    static Play Run(Play play, (int X, int Y) to)
    {
        foreach (int way in play.WayTo(to.X, to.Y)!)
        {
            var next = (play.Here.X + Facing.X(way), play.Here.Y + Facing.Y(way));
            play.host.Controls.Down(Play.Arrows[way]);
            // Here alone could already name the next cell while he is between two, so OnCell is
            // asked as well before the key is let go.
            play.Until(() => play.Hero.OnCell && play.Here == next);
            play.host.Controls.Up(Play.Arrows[way]);
        }
        return play;
    }

    [Theory]
    [InlineData(Hands.Finger)]
    [InlineData(Hands.Keys)]
    [InlineData(Hands.Gamepad)]
    public void A_die_wins_with_the_seven_on_top(Hands hands)
    {
        using var play = Play.OnMap(1, "cards 12,6", "v20=8");
        var leader = new Leader(play, hands);
        int gold = Gold(play);
        leader.Do("push cards 15,5 R | push cards 16,5 R");
        play.SaveAndGoOn();
        // The die goes from 17,5 by 17,6 and 18,6 to 18,5. One push to the right would end there
        // too, but with another side on top. The save before this also has to keep how the die
        // lies.
        leader.Do("push cards 17,5 D | push cards 17,6 R | push cards 18,6 U | use cards 19,3");
        Assert.Equal(gold + 77, Gold(play));
    }
}
