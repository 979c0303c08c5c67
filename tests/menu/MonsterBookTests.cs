using Tollmire.Menu;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Menus;

/// <summary>The book of parting words: what an old game remembers is in it, and nothing stays behind when it is closed.</summary>
public sealed class MonsterBookTests : IDisposable
{
    const int Archive = 16, Slime = 30, CinnamonSlime = 32, TardyFrog = 48, Boss = 29, Book = 331;

    readonly Play play = Play.OnMap(Archive, "upper 23,12", "v20=165");
    gameSystem game => play.game;

    public void Dispose() => play.Dispose();

    /// <summary>Marked as battles have always done it: two bits a monster, and the second never set.</summary>
    void Meet(params int[] monsters)
    {
        play.app.scr_flg.AsSpan(flg_monster_seen, 100).Clear();
        foreach (int monster in monsters) play.app.scr_flg[flg_monster_seen + monster / 4] |= (sbyte)(1 << 2 * (monster % 4));
    }

    /// <summary>Opens the book with its cursor, as it is for whoever uses keys.</summary>
    void Open()
    {
        game.menu.add_menu(new MonsterBookScreen(game));
        play.Frames(5).Press("down").Press("up");
    }

    int Pictures => game.draw.tex_tbl.Count(texture => texture != null);

    /// <summary>The desk is two cells wide, with a chair before one of them.</summary>
    [Theory]
    [InlineData("upper 23,11", "up")]
    [InlineData("upper 23,11", "left")]
    [InlineData("upper 22,12", "up")]
    public void It_lies_open_in_the_reading_room_and_may_be_borrowed(string at, string side)
    {
        Meet(Slime, CinnamonSlime, TardyFrog);
        play.ToMap(Archive, at, "v20=165").Press(side).Press("enter").Until(() => play.Seen.Contains("Everybody you ever fought has signed."));
        play.Frames(10).Press("enter").Until(() => game.menu.Top is MonsterBookScreen).Press("escape").Until(() => play.Seen.Contains("Borrow it."));
        play.Frames(10).Press("enter").PastScenes();
        Assert.Equal(1, game.party.get_have_item_num(Book, 0));
        play.Press("enter").Until(() => play.Seen.Contains("On loan to the people it is about."));
    }

    [Theory]
    [InlineData("right", "left", "enter", "escape")]
    [InlineData("pad right", "pad left", "pad a", "pad b")]
    public void An_old_game_shows_whom_it_remembers(string right, string left, string decide, string back)
    {
        Meet(Slime, CinnamonSlime, TardyFrog);
        Open();
        Assert.Contains("【Slimes】", play.Seen);
        Assert.Matches(@"Met: 3 of \d{3}", play.Seen);
        Assert.Contains("???", play.Seen);
        Assert.DoesNotContain("Red Slime", play.Seen);
        play.Press(right).Press(decide).Frames(5); // the red one
        Assert.IsType<MonsterBookScreen>(game.menu.Top);

        play.Press(left).Press(decide).Frames(5);
        Assert.Contains("'It is not my button.'", play.Seen);
        play.Press(left).Frames(15); // before the first comes the last
        Assert.Contains("Tardy Frog", play.Seen);
        Assert.DoesNotContain("Low Potion", play.Seen);
        play.Press(back).Frames(5);
        Assert.Contains("【Frogs】", play.Seen);
        play.Press(decide).Frames(5);
        Assert.Contains("Tardy Frog", play.Seen);
    }

    /// <summary>Who only waits for the story lives nowhere, and the map tells nothing of places that the party has not seen.</summary>
    [Fact]
    public void The_map_shows_where_somebody_lives()
    {
        Meet(Slime, Boss);
        play.app.scr_hensu.AsSpan(hensu_town_visit_bits, 3).Clear();
        var (cells, places) = game.data.HomesOf(Slime);
        Assert.Equal([new(39, 36), new(66, 58)], cells); // before the first town
        Assert.Equal("Heroes' Shrine", Assert.Single(places.Select(place => game.data.mini_map_str[place].En)));

        Open();
        play.Press("enter").Frames(5).Press("enter").Frames(5);
        Assert.Contains("Seen around here.", play.Seen);
        Assert.DoesNotContain("Heroes' Shrine", play.Seen);
        play.Press("escape").Frames(5).Press("right").Frames(15);
        Assert.Contains("No fixed address", play.Seen);
        Assert.Contains("Great Crystal", play.Seen);     // nobody may meet him again, to find out what he carries
    }

    [Fact]
    public void No_picture_is_left_when_it_closes()
    {
        play.app.scr_flg.AsSpan(flg_monster_seen, 56).Fill(-1);
        game.hud.ForgetWorldMap(); // what the title has left in its place
        int before = Pictures;
        Open();
        int open = Pictures;
        Assert.InRange(open, before + 1, before + 10);
        play.Press("enter").Frames(5).Press("enter").Frames(5).Press("escape").Frames(5).Press("escape").Frames(5);
        Assert.Equal(open + 1, Pictures); // and the ground of that page
        for (int page = 0; page < 8; page++) play.Press("page down").Frames(15);
        Assert.Equal(before + 39, Pictures);
        play.Press("escape").Frames(5);
        Assert.Equal(before, Pictures);
    }
}
