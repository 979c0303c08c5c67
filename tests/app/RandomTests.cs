/*
 * Pins the lottery's stream of random numbers: a fresh game begins with fixed figures, and a game
 * with a system save goes on from the state stored there. Three runs on one folder hand that state
 * over through SaveSystem and ToTitle.
 */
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
        Assert.Equal(10, again.game.sys.srnd_i(0, 100));
        Assert.Equal(0, again.game.sys.srnd_i(2, 100));
        // This is the third number of the list above, so the three srnd_i calls together took only
        // two from the stream.
        Assert.Equal(353388970, again.game.sys.srnd());
    }

    [Fact]
    public void The_lottery_goes_on_from_what_the_system_save_holds()
    {
        using var folder = new TemporaryFolder();
        int Draw(Play play) => play.game.sys.srnd_i(1, 1_000_000);

        int next;
        using (var play = new Play(saves: folder.Path))
        {
            play.ToTitle();
            Draw(play);
            play.game.sys.SaveSystem();
            // Drawn after saving, so the next run must repeat it.
            next = Draw(play);
        }
        using (var play = new Play(saves: folder.Path))
        {
            play.ToTitle();
            Assert.Equal(next, Draw(play));
            // A stream of zeros would give nothing but zeros: it begins anew.
            play.app.sys_save.AsSpan(110, 16).Clear();
            play.game.sys.SaveSystem();
        }
        using (var play = new Play(saves: folder.Path))
        {
            play.ToTitle();
            Assert.NotEqual(0, Draw(play));
        }
    }
}
