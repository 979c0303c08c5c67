// Ways to the field: any map at any moment of the story, or a field made from a text picture.
using static Tollmire.SavedGame;
using Tollmire.Content.Maps;

namespace Tollmire.Tests;

public sealed partial class Play
{
    /// <summary>
    /// Stands on a map of the game, with all that has happened by then, and the party, equipment and vehicles that one has.
    /// </summary>
    /// <param name="at">Where one comes in: an entry of the map ("world"), or a place on it ("f3 6,5"). Else its first entry.</param>
    /// <param name="moment">"v20=55", "f78=1 q69=2": the first moment of content/maps/story.txt at which this has come to pass.</param>
    /// <param name="scenes">A scene that begins when one comes in is left to be read; else it is over by then.</param>
    public static Play OnMap(int map, string at = "", string moment = "", string language = "en",
        bool window = false, int width = 1280, int height = 720, bool scenes = false) =>
        new Play(language, window: window, width: width, height: height).Led(play => play.ToTitle().ToMap(map, at, moment, scenes));

    /// <summary>A play that does not get there closes its window, or the next one would wait for ever.</summary>
    Play Led(Func<Play, Play> there)
    {
        try { return there(this); }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>The same from any phase of a running game.</summary>
    /// <param name="level">Everybody's level; 0 for the one that good players have by then.</param>
    public Play ToMap(int map, string at = "", string moment = "", bool scenes = false, int level = 0) =>
        GoTo(TextOf(map), at, moment, scenes, level);

    /// <summary>A map as its source describes it.</summary>
    public static MapText TextOf(int map) => new(Directory.GetDirectories(SourceTree.Maps).Single(folder => Path.GetFileName(folder).StartsWith($"{map:D2}-")));

    /// <summary>Skips scenes or reads on, and gives one answer after the other, until the player is free.</summary>
    public Play PastScenes()
    {
        const int ComesToRest = 10;
        int free = 0, questions = 0;
        return Until(() =>
        {
            bool holds = Phase != game_phase_field || app.scr_flg[flg_event_running] != 0
                || app.scr_hensu[hensu_event_request] != 0 || game.draw.efe_wait_pha != 0;
            free = holds ? 0 : free + 1;
            if (game.talk.question.Asked is { } question) Answer(questions++ % question.Answers.Length);
            else if (!CloseScreen() && holds && Phase == game_phase_field) Press(game.talk.MaySkip ? "f1" : "enter", 1);
            return free == ComesToRest;
        });
    }

    /// <summary>Answers the question of a message, counted from 0.</summary>
    public Play Answer(int answer)
    {
        while (game.talk.question.Answer != answer) Press("down", 1);
        while (game.talk.question is { IsOpen: true, IsAnswered: false }) Press("enter", 1);
        return Until(() => !game.talk.question.IsAnswered);
    }

    /// <summary>Ends a battle, a shop or another screen that a scene has opened, as if the party had won or left it. False when there is none.</summary>
    public bool CloseScreen()
    {
        const int Over = 1;
        if (app.scr_hensu[hensu_side_state] <= Over) return false;
        game.menu.kill_menu_ret_all();
        game.draw.EndTransition();
        app.scr_hensu[hensu_side_state] = Over;
        return true;
    }

    /// <summary>
    /// Stands on a field that is drawn with letters, a letter a cell: # wall, . floor, = low wall, O hole, ~ slippery floor, , a quiet tile,
    /// &lt; ^ > v belts, and @ where the hero is. Behind it stand people and things, a line each, as in map.txt; the room is called yard.
    /// The scenes are those of a script. Quiet tiles lie over the ground here, as on all maps; nothing would begin only on ground of their kind.
    /// </summary>
    /// <param name="moment">The party is as it is at this moment of the story; with a level, everybody has that one.</param>
    public static Play OnField(string picture, string scenes = "", string language = "en", bool window = false, string moment = "", int level = 0)
    {
        var field = new DrawnField(picture, scenes);
        return new Play(language, window: window, assets: field.Files).Led(play => play.ToTitle().GoTo(field.Text, "", moment, scenes: true, level));
    }

    /// <summary>The hero steps onto a way of the map and comes out at its other end. False: he can't take it.</summary>
    public bool TakeWay(int way)
    {
        Warp warp = game.map.worp[way];
        game.map.gctrl_chara_worp(game.hero.plyIdx, warp.x, warp.y, warp.muki & 3);
        int marker = game.map.gctrl_worp_hit_chk(game.hero.plyIdx, warp.x, warp.y);
        if (marker < 0 || !game.script.Scr_event_go_chk_sub(marker)) return false;
        FieldCharacter hero = app.gchr[game.hero.plyIdx];
        Until(() => (hero.x, hero.y) != (warp.x, warp.y) || Phase != game_phase_field);
        Until(() => Phase == game_phase_field).Frames(3);
        return true;
    }

    /// <summary>The hero falls into a hole and enters the map once more.</summary>
    public void ReloadMap()
    {
        game.map.worp_pos_para_set(game.hero.plyIdx);
        Frames(3).Until(() => Phase == game_phase_field && game.draw.efe_wait_pha == WarpBox.None).Frames(3);
    }

    /// <summary>The game is kept as when somebody pulls the plug, and goes on from there.</summary>
    public Play SaveAndGoOn(int slot = Tollmire.App.AppFrame.AutomaticSlot)
    {
        game.sys.game_save(0, slot);
        if (!game.title.GoOnWith(slot)) throw new PlayException("The saved game does not go on.");
        return Frames().Until(() => Phase == game_phase_field).Frames(40);
    }

    Play GoTo(MapText map, string at, string moment, bool scenes, int level = 0)
    {
        StoryMoment.Begin(game, moment, level);
        var (cell, face) = PlaceOn(map, at);
        var (x, y) = map.OnMap(cell);
        (app.scr_hensu[hensu_map], app.scr_hensu[hensu_place]) = ((short)map.Number, 0);
        game.map.LeadTo(4 * map.Number, 64 * x, 64 * y, (int)face, walksIn: true);
        game.hero.WalkIn(false);
        game.sys.GoTo(game_phase_map_change);
        Until(() => Phase == game_phase_field).Frames(scenes ? 10 : 3);
        return scenes ? this : PastScenes().Frames(15);      // until the buttons of the field are awake
    }

    static (Cell, Side) PlaceOn(MapText map, string at)
    {
        if (at.Split(' ', ',') is [var stop, var x, var y]) return (new Cell(stop, int.Parse(x), int.Parse(y)), Side.Down);
        Placed entry = map.Of("entry").FirstOrDefault(entry => at == "" || entry.Name == at) ?? throw new PlayException($"Map {map.Number} has no entry {at}.");
        return (entry.Cell, entry.Face);
    }
}
