namespace Tollmire.Tests.App;

public class RandomTests
{
    [Fact]
    public void Every_run_begins_with_the_same_numbers()
    {
        using var play = new Play();
        Assert.Equal([1554204138, 458299110, 353388970, 1485635760, 516391518], Enumerable.Range(0, 5).Select(_ => play.game.sys.srnd()));

        using var again = new Play();
        Assert.Equal(86, again.game.sys.srnd_i(0, 100));
        Assert.Equal(10, again.game.sys.srnd_i(100));
        Assert.Equal(0, again.game.sys.srnd_i(2, 100));
        Assert.Equal(353388970, again.game.sys.srnd());
    }

    [Fact]
    public void The_lottery_goes_on_from_what_the_system_save_holds()
    {
        using var play = new Play();
        var (sys, save) = (play.game.sys, play.app.sys_save);
        sys.srnd_i(1, 100);
        uint Word(int item) => (uint)sys.get_i_data_buff(save, item);
        var words = (Word(110), Word(114), Word(118), Word(122));
        int next = sys.srnd_i(1, 1_000_000);
        sys.set_seed(1, words.Item1, words.Item2, words.Item3, words.Item4);
        Assert.Equal(next, sys.srnd_i(1, 1_000_000));
    }
}
