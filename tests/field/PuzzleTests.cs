/*
 * Plays two puzzles on their maps through Leader, who does each row of deeds with one kind of
 * hands. The results are counted in the game: fragments held, sailors present, cards lying open.
 * Saves in the midst of a puzzle show what is kept: the weights on the pan are, an unfinished
 * round of cards is not. Throws, scenes and turning cards take time, so frames pass before the
 * counts that depend on them.
 */
namespace Tollmire.Tests.Field;

/// <summary>The scale below the customs of Dunestrand, and Grandfather's Nines below the inn of Beigenthal.</summary>
public sealed class PuzzleTests
{
    /// <summary>
    /// Each two uses in a row are a pair, so the order matters. The cells are a square of nine,
    /// columns 4, 6, 8 and rows 3, 5, 7, without 6,5, whose card has no partner.
    /// </summary>
    const string AllPairs = "use cards 4,3 | use cards 8,5 | use cards 6,3 | use cards 8,7 | use cards 8,3 | use cards 4,7 | use cards 4,5 | use cards 6,7";
    const int Cards = 3702, Fragment = 26;

    static int Fragments(Play play) => play.game.party.get_have_item_num(Fragment, 0);

    static int Sailors(Play play) => play.app.gchr.Count(chr => chr is { image_num: 22, IsPresent: true });

    static int Open(Play play) => play.app.gchr.Count(chr => chr is { IsPresent: true, IsCard: true, IsFaceDown: false });

    [Theory]
    [InlineData(Hands.Finger)]
    [InlineData(Hands.Keys)]
    [InlineData(Hands.Gamepad)]
    public void A_sailor_is_weighed(Hands hands)
    {
        using var play = Play.OnMap(6, "scales 2,5", "v20=145");
        var leader = new Leader(play, hands);
        int before = Fragments(play), sailors = Sailors(play);
        leader.Do("use scales 6,7 | go scales 4,6 | go scales 4,5 | throw | use scales 4,7 | go scales 5,6 | go scales 5,5 | throw");
        play.SaveAndGoOn();
        Assert.Equal(before, Fragments(play));
        // The third throw tips the scale. The game was saved after the first two, so what they put
        // there must still weigh.
        leader.Do("use scales 2,7 | go scales 5,6 | go scales 5,5 | throw");
        play.Frames(40).PastScenes();
        Assert.Equal(before + 1, Fragments(play));
        play.SaveAndGoOn();
        Assert.Equal(sailors - 1, Sailors(play));
    }

    /// <summary>A chair that was thrown to him weighs with him, until somebody lifts it, even if he stands there himself.</summary>
    [Theory]
    [InlineData("use scales 5,4 | go scales 7,6 | drop | use scales 8,7 | go scales 5,6 | go scales 5,5 | throw")]
    [InlineData("go scales 8,3 | use scales 9,3")]
    public void What_lies_on_the_other_pan_is_outweighed_or_taken_away(string deeds)
    {
        using var play = Play.OnMap(6, "scales 2,5", "v20=145");
        var leader = new Leader(play, Hands.Keys);
        int before = Fragments(play);
        // First a chair flies to the other pan from 9,5. Then come the same three throws that win
        // in A_sailor_is_weighed, and here they are not enough.
        leader.Do("use scales 10,7 | go scales 9,6 | go scales 9,5 | throw | use scales 6,7 | go scales 4,6 | go scales 4,5 | throw");
        leader.Do("use scales 4,7 | go scales 5,6 | go scales 5,5 | throw | use scales 2,7 | go scales 5,6 | go scales 5,5 | throw");
        Assert.Equal(before, Fragments(play.Frames(60)));
        // One row of deeds throws another weight from 5,5; the other lifts the chair at 9,3, where
        // it landed.
        leader.Do(deeds);
        play.Frames(60).PastScenes();
        Assert.Equal(before + 1, Fragments(play));
    }

    /// <summary>Two different cards lie there for a moment, then the found pairs are turned back as well. The one without a partner always loses.</summary>
    [Theory]
    [InlineData(Hands.Finger)]
    [InlineData(Hands.Keys)]
    [InlineData(Hands.Gamepad)]
    public void Whoever_stops_in_time_wins(Hands hands)
    {
        const string Dark = "use cards 6,5";
        using var play = Play.OnMap(1, "cards 2,5", "v20=8");
        var leader = new Leader(play, hands);
        leader.Do($"use cards 4,3 | use cards 8,5 | {Dark}");
        Assert.Equal(3, Open(play));
        // 4,7 does not match 6,5, so the pair found before is turned back too: from three open to
        // none.
        leader.Do("use cards 4,7");
        Assert.Equal(0, Open(play.Frames(40)));
        leader.Do("use cards 4,3 | use cards 8,5 | use cards 6,3");
        play.SaveAndGoOn();
        Assert.Equal(0, Open(play));

        leader.Do(AllPairs);
        play.PastScenes();
        play.SaveAndGoOn();
        Assert.Equal((8, 4), (Open(play), play.app.scr_hensu[Cards]));
        leader.Do($"{Dark} | use cards 11,3");
        // After the win the card without a partner does no harm: it makes nine, and they still lie
        // open after the 40 frames that turned back a lost round.
        Assert.Equal(9, Open(play.Frames(40)));
        Assert.Contains(play.app.gchr, chr => chr.image_num == 116 && (chr.flg & CharacterMark.HasNoEvents) != 0);
    }
}
