using static Tollmire.SavedGame;

namespace Tollmire.Tests.Field;

/// <summary>Monsters that come while one walks.</summary>
public sealed class EncounterTests
{
    const int StepsLeft = 1092;

    /// <summary>
    /// In steps: the shortest and the longest count, and the earliest battle in it. Who is too strong for a place has peace for twice as long.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "v20=0", 25, 39, 19)]
    [InlineData(0, Ride.Ship, "v20=0", 50, 70, 20)]
    [InlineData(11, 0, "v20=0", 20, 38, 15)]
    [InlineData(0, 0, "v25=20", 50, 79, 38)]
    public void Each_count_of_steps_has_one_battle(int map, int ride, string moment, int shortest, int longest, int earliest)
    {
        using var play = Play.OnMap(map, map == 0 ? "beigenthal" : "", moment);
        short[] hensu = play.app.scr_hensu;
        play.app.scr_flg[flg_vehicle] = (sbyte)ride;
        var counts = new HashSet<int>();
        for (int i = 0; i < 400; i++)
        {
            play.game.hero.encounters.encounter_init();
            counts.Add(hensu[StepsLeft] / 8);
            Assert.InRange(hensu[hensu_steps_to_battle] / 8, earliest, hensu[StepsLeft] / 8 - 1);
        }
        Assert.Equal((shortest, longest), (counts.Min(), counts.Max()));
    }

    /// <summary>The sea has others while the shore is dangerous, and late in the story.</summary>
    [Theory]
    [InlineData("v20=190", 80, 110, 38)]
    [InlineData("v20=230", 80, 110, 39)]
    [InlineData("v20=230 q80=1", 80, 110, 48)]
    [InlineData("v20=230 q80=1", 110, 127, 48)]
    [InlineData("v20=230 q80=1", 110, 128, 39)]
    public void Who_lives_at_sea_follows_the_story(string moment, int x, int y, int area)
    {
        using var play = Play.OnMap(0, "beigenthal", moment);
        play.app.scr_flg[flg_vehicle] = (sbyte)Ride.Ship;
        (play.Hero.x, play.Hero.y) = ((short)(x * 64), (short)(y * 64));
        Assert.Equal(area, play.game.hero.encounters.AreaOfMonsters);
    }

    /// <summary>The hero meets monsters, wins, and walks on from the very place.</summary>
    [Fact]
    public void After_a_battle_he_goes_on_where_he_was()
    {
        using var play = Play.OnMap(0, "beigenthal", "v20=55");
        FieldCharacter hero = play.Hero;
        play.app.scr_hensu[hensu_steps_to_battle] = 8;
        Pace(play, () => play.Phase != game_phase_field);
        var place = (hero.x, hero.y, hero.muki);
        play.game.hero.encounters.Set("emy_call_btl_flg", true);
        play.Tell();
        play.Until(() => play.Phase == game_phase_field).Frames(12);
        Assert.Equal(place, (hero.x, hero.y, hero.muki));
        play.Press("right", 20);
        Assert.NotEqual(place.x, hero.x);
        Assert.Equal(-1, play.app.scr_hensu[hensu_steps_to_battle]);
        Assert.False(play.game.hero.encounters.emy_call_btl_flg); // only monsters that were called bring everything twice
    }

    /// <summary>While weak monsters are kept away none of them comes, and the player is told when that ends.</summary>
    [Fact]
    public void A_ward_keeps_the_weak_away_for_a_while()
    {
        const int WornOff = 38;
        using var play = Play.OnMap(0, "beigenthal", "v20=190");
        play.app.scr_hensu[hensu_spared] = 12;
        play.app.scr_hensu[hensu_steps_to_battle] = 0;
        Pace(play, () => play.app.scr_hensu[hensu_event_kind] == WornOff);
        Assert.Equal((game_phase_field, 0), (play.Phase, play.app.scr_hensu[hensu_spared]));
    }

    /// <summary>Whoever is due waits beside the stairs as long as the hero thinks about a block, and comes when he goes.</summary>
    [Fact]
    public void Nobody_comes_to_a_riddle()
    {
        using var play = Play.OnMap(16, "stacks 8,20", "v20=150");
        short[] hensu = play.app.scr_hensu;
        hensu[hensu_steps_to_battle] = 0;
        int left = hensu[StepsLeft];
        for (int i = 0; i < 20; i++) play.Press(i % 2 == 0 ? "left" : "right", 12);
        Assert.Equal((game_phase_field, 0, left), (play.Phase, hensu[hensu_steps_to_battle], hensu[StepsLeft]));
        play.ToMap(16, "stacks 8,4", "v20=150");
        hensu[hensu_steps_to_battle] = 0;
        Pace(play, () => play.Phase != game_phase_field);
    }

    /// <summary>Up and down before the town until something happens.</summary>
    static void Pace(Play play, Func<bool> happened)
    {
        for (int i = 0; i < 20 && !happened(); i++)
        {
            string key = i % 2 == 0 ? "left" : "right";
            play.host.Controls.Down(key);
            for (int frame = 0; frame < 40 && !happened(); frame++) play.Frames();
            play.host.Controls.Up(key);
        }
        Assert.True(happened());
    }
}
