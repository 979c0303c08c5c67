using Tollmire.Menu;

namespace Tollmire.Tests.Interface;

/// <summary>What lies over the field while the hero walks.</summary>
public sealed class FieldButtonTests
{
    const int Save = 36, World = 100, Heal = 164, Menu = 228, Controls = 292;

    /// <summary>Taps a button of the column at the right edge, wherever the window has that.</summary>
    static void Tap(Play play, int y) => play.Tap(674 + play.game.sys.screen_ofx, y - play.game.sys.screen_ofy);

    /// <summary>At the end of a room the view stands still, and its way out would lie under them.</summary>
    [Theory]
    [InlineData(7, "world")]
    [InlineData(12, "east")]
    public void They_leave_a_way_out_free(int number, string entry)
    {
        using var play = Play.OnMap(number, entry);
        FieldCharacter hero = play.Hero;
        play.Tap(play.game.map.ScreenX(hero.x) + 96, play.game.map.ScreenY(hero.y) + 32);
        play.Until(() => play.app.scr_hensu[SavedGame.hensu_map] != number, 300);
    }

    /// <summary>For the buttons the view goes on behind the end of the map. Nothing lies there, but whoever points there wants to get out.</summary>
    [Fact]
    public void A_finger_at_the_rim_leads_out()
    {
        using var play = Play.OnMap(7, "world");
        float right = 712 + play.game.sys.screen_ofx, y = play.game.map.ScreenY(play.Hero.y) + 32;
        play.TouchDown(right, y).Until(() => play.app.scr_hensu[SavedGame.hensu_map] != 7, 300);
    }

    /// <summary>A lever holds the field for some frames. Neither they nor the small map leave for so short a time.</summary>
    [Fact]
    public void They_do_not_blink_while_a_lever_is_pulled()
    {
        using var play = Play.OnMap(13, "hall 7,9", "v20=85");
        play.EachFrame += () => Assert.Contains(play.host.Graphics.Quads, quad => quad.Picture?.EndsWith("_mini", StringComparison.Ordinal) == true);
        new Leader(play, Hands.Keys).Do("use hall 7,8");
    }

    /// <summary>Where "Skip" was, the button for saving comes back. It takes no click that was still meant for the scene.</summary>
    [Fact]
    public void A_second_click_on_skip_opens_nothing()
    {
        using var play = Play.OnMap(19, scenes: true);
        float x = play.game.hud.ButtonsLeft + 20, y = Save - play.game.sys.screen_ofy;
        play.Until(() => play.game.talk.MaySkip).Frames(10).Tap(x, y).Until(() => play.game.hud.FieldIsFree);
        var place = play.Here;
        play.Tap(x, y).Frames(20);
        Assert.Equal((place, true), (play.Here, play.game.menu.Top == null));
        play.Tap(x, y);
        Assert.IsType<SaveScreen>(play.game.menu.Top);
    }

    /// <summary>A finger, keys and gamepad open the same screens, and going back leads to the very place.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 720)]
    [InlineData(700, 1000)]
    public void They_open_screens_and_lead_back(int width, int height)
    {
        using var play = new Play(width: width, height: height).ToTitle().ToMap(1);
        FieldCharacter hero = play.Hero;
        foreach (string back in (string[])["escape", "backspace", "pad b", "tap"])
            foreach (var (screen, y, keys) in ((Type, int, string[])[])
            [
                (typeof(MainMenu), Menu, ["f1", "y", "pad y", "pad start"]),
                (typeof(WorldMapScreen), World, ["x", "pad x"]),
                (typeof(SaveScreen), Save, ["r", "pad right shoulder"]),
            ])
                foreach (string key in (string[])["tap", .. keys])
                {
                    play.Press("right", 3).Frames(8);
                    var (x, down, muki) = (hero.x, hero.y, hero.muki);
                    if (key == "tap") Tap(play, y);
                    else play.Press(key);
                    play.Until(() => play.game.menu.Top != null, 30).Frames(5);
                    Assert.True(play.game.menu.Top!.GetType() == screen, $"{key} opens {play.game.menu.Top}, not {screen.Name}");
                    if (back == "tap") play.Tap(672, 442);
                    else play.Press(back);
                    play.Until(() => play.game.menu.Top == null && !play.game.draw.efe_runs, 30).Frames(8);
                    Assert.Equal((x, down, muki), (hero.x, hero.y, hero.muki));
                }
    }

    [Theory]
    [InlineData("x")]
    [InlineData("pad x")]
    public void The_key_that_opens_the_map_or_what_was_said_before_closes_it(string key)
    {
        using var play = new Play().ToTitle().ToMap(19);
        play.Press(key).Until(() => play.game.menu.Top is WorldMapScreen, 30).Frames(15);
        play.Press(key).Until(() => play.game.menu.Top == null && !play.game.draw.efe_runs, 30).Frames(8);
        play.Press("enter").Until(() => play.game.talk.WaitsForReader, 120);
        foreach (bool open in (bool[])[true, false, true]) Assert.Equal(open, play.Press(key).Frames(3).game.hud.rireki_disp_flg);
    }

    [Fact]
    public void Healing_is_asked_and_told_over_the_field()
    {
        using var play = Play.OnMap(1, "", "v20=55");
        play.game.party.Record(0).Hp = 1;
        Tap(play, Heal);
        Assert.Contains("Restore party HP?", play.Frames(3).Seen);
        play.Press("escape").Frames(3);
        Assert.DoesNotContain("Restore", play.Seen);
        play.Press("shift").Frames(3).Press("enter").Frames(3);
        Assert.Contains("HP", play.Seen);
        play.Tap(360, 240).Frames(3);
        int x = play.app.gchr[0].x;
        play.Press("right", 10);
        Assert.NotEqual(x, play.app.gchr[0].x);
    }

    [Fact]
    public void The_stick_and_its_button_come_and_go_with_the_control_mode()
    {
        using var play = Play.OnMap(1);
        Assert.Equal(0, play.game.hud.select_btn_typ_get());
        Tap(play, Controls);                                               // nothing is there while one plays by taps
        play.Frames(8);
        Assert.False(play.game.input.LedByStick);
        play.app.sys_save[Setting.Controls] = Tollmire.Input.InputControls.FirstStickMode;
        play.Frames(8);
        Assert.NotEqual(0, play.game.hud.select_btn_typ_get());
        int x = play.app.gchr[0].x;
        float stickX = 112 - play.game.sys.screen_ofx, stickY = 332 + play.game.sys.screen_ofy;
        play.TouchDown(stickX + 50, stickY).Frames(12).TouchUp(stickX + 50, stickY).Frames(3);
        Assert.True(play.app.gchr[0].x > x);
        Tap(play, Heal);
        play.Frames(3).Tap(650 + play.game.sys.screen_ofx, 380).Frames(3); // where the select button was
        Assert.Contains("Restore party HP?", play.Seen);
        play.Press("backspace").Frames(3).Tap(360, 5).Frames(60);          // the first key has hidden the stick, the finger shows it again
        foreach (bool stick in (bool[])[false, true, false])               // it leads there and back
        {
            Tap(play, Controls);
            play.Frames(8);
            Assert.Equal(stick, play.game.hud.select_btn_typ_get() != 0);
        }
    }

    [Fact]
    public void A_steady_field_leaves_no_litter()
    {
        using var play = Play.OnMap(1, "", "v20=55");
        play.Frames(60);
        Assert.Equal(0, Litter.Of(() => play.Frames()));
    }
}
