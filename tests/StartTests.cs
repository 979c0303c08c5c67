/*
 * Writes into one running game and reads another, so state shared between them would show.
 */
namespace Tollmire.Tests;

public class StartTests
{
    [Fact]
    public void Two_games_run_side_by_side()
    {
        using var first = new Play("ja");
        using var second = new Play("en");
        first.app.scr_hensu[0] = 1;
        Assert.Equal(0, second.app.scr_hensu[0]);
    }
}
