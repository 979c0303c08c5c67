using Tollmire.Party;

namespace Tollmire.Tests.Balance;

/// <summary>
/// A few groups for all of them: the command "balance all 200" fights every one, hundreds of times. All fights keep books of gold and things.
/// </summary>
public class BalanceTests
{
    /// <summary>
    /// One who asks for a guarded turn, one for magic and the back row, one for whole health before he acts, and four who are to fall together.
    /// </summary>
    [Fact]
    public void Bosses_take_as_long_as_the_balance_sheet_says()
    {
        using var levels = new Levels();
        using var trial = new Trial();
        foreach (int group in (int[])[153, 157, 187, 161])
        {
            const int Fights = 16;
            var sum = Sum.Of(trial, new(group, levels.Of(group)), Fights);
            Promise promise = BalanceSheet.Bosses[group];
            Assert.True(Math.Abs(sum.Rounds - promise.Rounds) <= 1 && sum.Won >= 90, $"{group}: {sum}, and the sheet says {promise}");
        }
    }

    [Fact]
    public void A_party_that_fights_by_itself_wins_ordinary_fights()
    {
        const int Onslaught = 0, LifeWatcher = 3, Fights = 8;
        using var levels = new Levels();
        using var trial = new Trial();
        foreach (int group in (int[])[6, 23, 62, 94])
        {
            Assert.InRange(Sum.Of(trial, new(group, levels.Of(group), Onslaught), Fights).Rounds, 1, 3);
            Assert.Equal(100, Sum.Of(trial, new(group, levels.Of(group), LifeWatcher), Fights).Won);
        }
    }

    /// <summary>By blows alone, as everybody fights before the story gives him an order, Captain Ilse wins.</summary>
    [Theory]
    [InlineData(153)]
    [InlineData(155)]
    public void The_orders_that_the_story_gives_are_enough_for_bosses(int group)
    {
        using var play = new Play().Battle(group, seed: 1, level: 36);
        play.GiveOrder(Battles.AsTold);
        Assert.EndsWith("Victory!", play.Tell().TrimEnd());
    }

    [Fact]
    public void Whoever_joins_in_the_story_gets_an_order()
    {
        const int BlowsOnly = 2;
        using var play = new Play();
        play.GiveOrder(Battles.AsTold);
        for (int chr = 0; chr < CharacterRecord.FirstAnimal; chr++)
            Assert.NotEqual((chr, BlowsOnly), (chr, play.game.party.Member(chr).Order));
    }

    /// <summary>It gets up once more, and nobody is healed in between. Four, one and one take turns, by keys.</summary>
    [Fact]
    public void Three_teams_relieve_each_other_until_the_dragon_lies()
    {
        using var trial = new Trial();
        Assert.True(trial.Fight(new Match(Group: 165, Level: 56), seed: 1).Won);
    }
}
