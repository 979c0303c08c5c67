/*
 * Checks that Update_Counter keeps each counter within its limit, sets the stage of the matching
 * trophy, and refuses a number that is no counter. Every case has a game of its own, because
 * counters and trophies stay in its variables.
 */
namespace Tollmire.Tests.Party;

public class StatisticsTests
{
    // Counter, value before, number reported: value after, trophy and its stage.
    [Theory]
    [InlineData(766, 49, 1, 50, 1604, 2)]
    [InlineData(766, 99_999, 1, 99_999, 1604, 2)]
    [InlineData(1037, 8, 1, 9, 1603, 0)]
    [InlineData(1037, 9, 1, 10, 1603, 2)]
    [InlineData(1097, 70_000, 3, 70_003, 1602, 0)]
    [InlineData(1085, 99_999_999, 1, 99_999_999, 1602, 0)]
    [InlineData(1103, 0, 4999, 4999, 1602, 0)]
    [InlineData(1103, 4999, 5000, 5000, 1602, 1)]
    [InlineData(1103, 5000, 150_000, 99_999, 1602, 2)]
    [InlineData(1103, 99_999, 6000, 99_999, 1602, 2)]
    [InlineData(1012, 7, 5, 7, 1602, 0)]
    [InlineData(1012, 7, 12_000, 9999, 1602, 0)]
    [InlineData(1105, 9999, 1, 9999, 1602, 0)]
    public void Counters_are_capped_and_raise_trophies(int counter, int before, int data, int after, int trophy, int stage)
    {
        using var play = new Play();
        play.game.sys.sint_set(play.app.scr_hensu, counter, before);
        // Some counters add the number, as 766 goes from 49 to 50. Others keep the greater one:
        // 1103 goes from 4999 to 5000 when 5000 is reported, and 1012 stays at 7 when 5 is.
        play.game.party.Update_Counter(counter, data);
        Assert.Equal((after, stage), (play.game.sys.sint_get(play.app.scr_hensu, counter), play.app.scr_flg[trophy]));
    }

    [Fact]
    public void Nothing_is_counted_in_vain()
    {
        using var play = new Play();
        Assert.Throws<ArgumentOutOfRangeException>(() => play.game.party.Update_Counter(500, 1));
    }
}
