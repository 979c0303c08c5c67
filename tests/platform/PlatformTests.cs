/*
 * Checks the version text, the vibration pulse and the review page, the last two in a game started
 * by Play and judged by what its host counted and its save values hold.
 */
using Tollmire.Platform;

namespace Tollmire.Tests.Platform;

public class PlatformTests
{
    /// <summary>
    /// The last two digits are the second and third part and all before them is the first: 1234
    /// gives 12.3.4, and 7 gives 0.0.7.
    /// </summary>
    [Fact]
    public void Versions_are_told_in_three_parts() =>
        Assert.Equal(["1.2.3", "10.0.5", "0.0.7", "12.3.4"], new[] { 123, 1005, 7, 1234 }.Select(PlatformServices.VersionText));

    [Fact]
    public void Two_wishes_in_a_step_give_one_pulse_and_none_when_the_player_wants_none()
    {
        using var play = new Play();
        play.game.platform.vib_time_set();
        play.game.platform.vib_time_set();
        play.Frames(5);
        Assert.Equal(1, play.host.Controls.Rumbles);

        play.app.sys_save[Setting.Vibration] = 0;
        play.game.platform.vib_time_set();
        play.Frames(5);
        // Rumbles counts on from the first half, so an unchanged 1 means that the third wish gave
        // no pulse.
        Assert.Equal(1, play.host.Controls.Rumbles);
    }

    /// <summary>An event asked for a review. It ends either way, but only an opened page is remembered.</summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData("https://example.org/reviews", 1)]
    public void A_review_is_remembered_when_its_page_opened(string? page, int remembered)
    {
        using var play = new Play();
        var app = play.app;
        play.game.platform.Set("ReviewPage", page == null ? null : new Uri(page));
        play.game.shop.OpenFromMessage();
        play.game.shop.Choose(Tollmire.Shop.SideMode.Review);
        play.game.shop.msg_game_ctrl();
        Assert.Equal((remembered, remembered), (app.sys_save[Setting.Reviewed], app.scr_flg[SavedGame.flg_printed]));
        // Expected with and without a page, so a page that fails to open must not leave the side
        // scene waiting.
        Assert.Equal((1, 0), (app.scr_hensu[SavedGame.hensu_side_state], app.scr_hensu[SavedGame.hensu_side_mode]));
    }
}
