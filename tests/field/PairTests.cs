namespace Tollmire.Tests.Field;

/// <summary>Two heroes on one map, as a script can have them.</summary>
public sealed class PairTests
{
    const int State = 3700, Led = 3701, Together = 0x82, Cell = 64;

    static Play Yard()
    {
        var play = Play.OnField("""
            #######
            #@..O.#
            #....##
            #######
            """);
        FieldCharacter second = play.app.gchr[1];
        play.game.chars.gchr_Chara(1, [0, 3, 3, 0, 2, 2, 0, 1, 1, 0, 0, 0, 0, 0, 0, 0]);
        Assert.Equal((2 * Cell, 2 * Cell), (second.x, second.y));
        return play;
    }

    static (int, int) At(Play play, int num) => (play.app.gchr[num].x / Cell, play.app.gchr[num].y / Cell);

    [Fact]
    public void A_script_chooses_whom_the_player_leads()
    {
        using var play = Yard();
        play.app.scr_hensu[Led] = 1;
        play.Press("left", 3).Frames(10);
        Assert.Equal((1, (1, 1), (1, 2)), (play.app.plyIdx, At(play, 0), At(play, 1)));
        play.app.scr_hensu[Led] = 0;
        play.Press("right", 3).Frames(10);
        Assert.Equal(((2, 1), (1, 2)), (At(play, 0), At(play, 1)));
    }

    /// <summary>Each goes as far as he can, and they are no walls to each other.</summary>
    [Fact]
    public void Both_take_the_same_steps()
    {
        using var play = Yard();
        play.app.scr_hensu[State] = Together;
        string way = "";
        foreach (string key in (string[])["right", "right", "up", "down", "left"])
        {
            play.Press(key, 3).Frames(10);
            way += $"{At(play, 0)} {At(play, 1)} ";
        }
        Assert.Equal("(2, 1) (3, 2) (3, 1) (4, 2) (3, 1) (4, 2) (3, 2) (4, 2) (2, 2) (3, 2) ", way);
    }
}
