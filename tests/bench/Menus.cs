using Tollmire.Menu;
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>With 99 of everything, all members and all skills: what a list costs in the frame in which it opens, and screens that stand still.</summary>
static class Menus
{
    const int Openings = 300;

    public static IEnumerable<Figure> Measure()
    {
        using Play play = new Play().ToTitle().WithEverything();
        var lists = new (string Of, Func<gameSystem, Screen> Make)[]
        {
            ("things", game => new BagScreen(game, ItemGroup.Thing)),
            ("skills", game => new SkillsScreen(game, 0)), ("members", game => new StatusScreen(game)),
        };
        foreach (var (of, make) in lists)
        {
            double time = Open(play, make);
            yield return new($"opening the fullest list of {of}", time, "a tenth of a frame", Figure.Frame / 10, "ms", time < Figure.Frame / 10);
        }

        var (litter, screen) = TestRoom.Screens.Select(room => (Stand(play, room.Value), room.Key)).Max();
        yield return new($"memory taken by screens that stand still, most by {screen}", litter, "allowed", 0, "bytes", litter == 0);
    }

    /// <summary>The middle one of many, with all that the game does in this frame besides.</summary>
    static double Open(Play play, Func<gameSystem, Screen> list)
    {
        var times = new double[Openings];
        for (int i = 0; i < Openings; i++)
        {
            times[i] = Figure.Shortest(1, () =>
            {
                play.game.menu.add_menu(list(play.game));
                play.Frames();
            });
            play.game.menu.kill_menu_ret_all();
            play.Frames(3);
        }
        Array.Sort(times);
        return times[Openings / 2];
    }

    static long Stand(Play play, Func<gameSystem, Screen> screen)
    {
        play.game.menu.add_menu(screen(play.game));
        play.Frames(20);
        long litter = Litter.Of(() => play.Frames());
        play.game.menu.kill_menu_ret_all();
        return litter;
    }
}
