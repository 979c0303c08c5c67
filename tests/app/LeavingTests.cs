using Tollmire.App;
using Tollmire.Tests.Battle;

namespace Tollmire.Tests.App;

/// <summary>Whoever leaves a game, for another one or for today, loses nothing that he did in it.</summary>
public sealed class LeavingTests : IDisposable
{
    /// <summary>A variable that nothing uses tells the games of these tests apart, and a quest that only the newest one has.</summary>
    const int Mark = 1000, Errand = 5;

    readonly TemporaryFolder saves = new();

    public void Dispose() => saves.Dispose();

    /// <summary>What "Continue" would go on with.</summary>
    int Continued => In(FileOf(AppFrame.AutomaticSlot), Mark);

    string FileOf(int slot) => saves["savedata" + (slot == AppFrame.AutomaticSlot ? 5 : slot + 3)];

    static int In(string file, int variable) => BitConverter.ToInt16(File.ReadAllBytes(file), SavedGame.FlagCount + 2 * variable);

    /// <summary>He takes a step, and rests until the game has saved itself.</summary>
    static void Step(Play play)
    {
        var here = play.Here;
        foreach (string way in (string[])["up", "down", "left", "right"])
            if (play.Here == here) play.Press(way, 4).Frames(30);
        Assert.NotEqual(here, play.Here);
    }

    static Play GoOn(Play play, int slot)
    {
        Assert.True(play.game.title.GoOnWith(slot));
        return play.Frames().Until(() => play.Phase == game_phase_field).Frames(60);
    }

    /// <summary>File 1 holds an older state, and "Continue" the newest.</summary>
    Play Newest(string language = "en")
    {
        Play play = new Play(language, saves.Path).ToField();
        play.game.sys.SaveBoth(0);
        play.app.scr_hensu[Mark] = 77;
        play.app.scr_flg[Tollmire.Menu.Menus.QuestStates + Errand] = 1;
        play.app.scr_hensu[SavedGame.hensu_play_time + 1] += 20;      // 22 minutes later
        Step(play);
        Assert.Equal(77, Continued);
        return play;
    }

    [Theory]
    [InlineData("en", "File 3", "Previous", "Load the previous game?")]
    [InlineData("ja", "データ．３", "前のゲーム", "前のゲームをロードしますか？")]
    public void The_newest_game_can_be_loaded_after_an_older_file_and_a_new_game(string language, string last, string label, string question)
    {
        using (Play play = Newest(language))
        {
            GoOn(play, 0).Press("escape").Frames(10).Press("escape").Frames(300);
            Assert.Equal(77, Continued);                              // he has only looked, into the menu too
            Step(play);
            Assert.Equal(0, Continued);
        }
        using (Play play = new Play(language, saves.Path).ToField())
        {
            play.app.scr_hensu[Mark] = 5;
            Step(play);
            Assert.Equal(5, Continued);
        }
        using Play again = new Play(language, saves.Path).ToTitle();
        again.Tap(600, 324).Frames(5);
        for (int page = 0; page < 2; page++) again.Press("right").Frames(12);
        Assert.Contains(last, again.Seen);
        again.Press("right").Frames(12);
        Assert.Contains(label, again.Seen);
        Assert.Equal(Errand, again.game.sys.SavedGames[AppFrame.GamesBefore[0]]!.Quest);
        again.Press("enter").Frames(5);
        Assert.Contains(question, again.Seen);
        again.Tap(360, 234).Until(() => again.Phase == game_phase_field);
        Assert.Equal(77, again.app.scr_hensu[Mark]);
    }

    /// <summary>He touches nothing but the menu. Meanwhile the script is asked for what belongs to the place, or floors travel, at last with him.</summary>
    [Theory]
    [InlineData(11, "world")]
    [InlineData(27, "world")]
    public void Who_only_looks_into_a_file_keeps_the_newest_game(int map, string entry)
    {
        using Play play = new Play("en", saves.Path).ToTitle().ToMap(map, entry, "v20=98");
        if (play.app.gchr.FirstOrDefault(chr => chr.route != null) is { } floor)
            play.game.map.gctrl_chara_worp(play.game.hero.plyIdx, floor.x, floor.y, play.Hero.muki);
        play.game.hero.NotePosition();
        play.game.sys.SaveBoth(0);
        play.app.scr_hensu[Mark] = 77;
        play.game.sys.game_save(0, AppFrame.AutomaticSlot);
        GoOn(play, 0).Press("escape").Frames(10).Press("escape").Frames(300);
        play.game.sys.End();
        Assert.Equal(77, Continued);
    }

    /// <summary>Two players have never saved by hand. Each finds his game on the first page, and behind it what he began with last time.</summary>
    [Fact]
    public void The_load_page_begins_with_the_other_players_game()
    {
        foreach (int player in (int[])[1, 2])
        {
            using Play play = new Play("en", saves.Path).ToField();
            play.app.scr_hensu[Mark] = (short)player;
            Step(play);
        }
        foreach (int player in (int[])[1, 2, 1])
        {
            using Play play = new Play("en", saves.Path).ToTitle();
            play.Tap(600, 324).Frames(5);
            Assert.Contains("Another game", play.Seen);
            play.Press("enter").Frames(5);
            Assert.Contains("The game under Continue is kept.", play.Seen);
            play.Press("up").Press("enter").Until(() => play.Phase == game_phase_field).Frames(60);
            Assert.Equal(player, play.app.scr_hensu[Mark]);
            Step(play);
            play.game.menu.add_menu(new Menu.LoadScreen(play.game));
            Assert.Contains("The game you are playing is kept.", play.Frames(5).Press("enter").Frames(5).Seen);
        }
        using Play last = new Play("en", saves.Path).ToTitle();
        last.Tap(600, 324).Frames(5).Press("right").Frames(12);
        Assert.Contains("Continue has a later stage of this game.", last.Seen);
    }

    /// <summary>However often somebody saves, goes on and tries again from there: he gives up minutes of a game, and no other has to go for them.</summary>
    [Fact]
    public void Trying_again_pushes_nothing_out()
    {
        using (Newest()) { }
        using Play play = new Play("en", saves.Path).ToField();
        play.app.scr_hensu[SavedGame.hensu_play_time + 1] += 200;     // hours longer than the other one
        for (int turn = 0; turn < AppFrame.GamesBefore.Length + 2; turn++)
        {
            play.game.sys.SaveBoth(1);
            Step(play.Frames(AppFrame.FPS));        // what takes no second is no loss
            Step(GoOn(play, 1));
        }
        play.game.sys.save_item_make();
        Assert.Equal(AppFrame.GamesBefore.Length - 1, AppFrame.GamesBefore.Count(slot => play.game.sys.SavedGames[slot] is { GoesOn: false }));
        Assert.Contains(AppFrame.GamesBefore, slot => play.game.sys.game_load(slot) && play.app.scr_hensu[Mark] == 77);
    }

    /// <summary>
    /// Players share a computer: each goes on with Continue, or with the previous game that is his. Some take a step in an old stage before, or in a new game.
    /// And whenever the power fails, no sitting that is over is lost.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(8)]
    public void Players_who_take_turns_find_their_last_sitting_again(int players)
    {
        const int Sittings = 1001, Nobody = -1;
        using Play play = new("en", saves.Path);
        Begin();
        play.game.sys.SaveBoth(0);
        var random = new Random(1000 + players);
        int[] sat = new int[players], over = new int[players], places = [AppFrame.AutomaticSlot, .. AppFrame.GamesBefore];
        bool lost = false;
        play.host.Saves = new WorseFolder(play.host.Saves, _ =>
        {
            lost |= Enumerable.Range(0, players).Any(player => places.Max(slot => SittingsIn(slot, player)) < over[player]);
            return true;
        });
        for (int turn = 0; turn < 60; turn++)
        {
            int player = turn % players;
            if (random.Next(3) == 0) Step(GoOn(play, random.GetItems([0, .. places.Where(slot => File.Exists(FileOf(slot)))], 1)[0]));
            if (random.Next(3) == 0 || sat[player] == 0) Begin();
            if (sat[player] > 0) Step(GoOn(play, places.MaxBy(slot => SittingsIn(slot, player))));
            Assert.Equal(sat[player], play.app.scr_hensu[Sittings]);
            (play.app.scr_hensu[Mark], play.app.scr_hensu[Sittings]) = ((short)player, (short)++sat[player]);
            play.app.scr_hensu[SavedGame.hensu_play_time + 1] += 20;
            Step(play);
            if (random.Next(3) == 0) play.game.sys.SaveBoth(0);       // over what the one before him has there
            over[player] = sat[player];
        }
        Assert.False(lost);

        int SittingsIn(int slot, int player) => File.Exists(FileOf(slot)) && In(FileOf(slot), Mark) == player ? In(FileOf(slot), Sittings) : 0;

        void Begin()
        {
            if (play.Phase == game_phase_field) play.game.sys.ReturnToTitle();
            play.Frames(30).ToField();
            (play.app.scr_hensu[Mark], play.app.scr_flg[SavedGame.flg_no_monsters]) = (Nobody, 1);
            Step(play);
        }
    }

    /// <summary>Nine games, each an hour longer than the one before it: the tenth takes the place of the shortest, and says so before.</summary>
    [Theory]
    [InlineData("en", "A previous game will be lost", "The game under Continue is kept.")]
    [InlineData("ja", "前のゲームが消えます。", "コンティニューのゲームは、なくなりません。")]
    public void When_all_places_are_taken_the_page_of_a_new_game_says_which_one_goes(string language, string goes, string kept)
    {
        int games = AppFrame.GamesBefore.Length;
        using (Play before = new(language, saves.Path))
            for (int game = 1; game <= games; game++)
            {
                Assert.DoesNotContain(before.game.sys.WhatIsKept(), line => line.En.Contains("lost"));
                before.game.sys.game_data_init();
                before.app.scr_hensu[Mark] = (short)game;
                before.game.sys.game_save(game * 3_600_000L, AppFrame.AutomaticSlot);
            }
        string file = saves["savedata2"];
        File.Copy(FileOf(AppFrame.AutomaticSlot), file);
        using (Play before = new(language, saves.Path))               // the last one is in a file, too: it can stay where it is
            Assert.Equal([new("コンティニューのゲームは、データ．１にのこります。", "The game under Continue is kept in File 1.")], before.ToTitle().game.sys.WhatIsKept());
        File.Delete(file);
        using Play play = new Play(language, saves.Path).ToTitle();
        play.Tap(600, 324).Frames(5).Press("enter").Frames(5);
        Assert.Contains(kept, play.Seen);                             // two games only change places
        play.Press("escape").Frames(5).Press("escape").Frames(20).Tap(352, 324).Frames(5);
        Assert.Contains(goes, play.Seen);
        Assert.Contains("1:00:00", play.Seen);
        Assert.DoesNotContain(kept, play.Seen);
        play.game.title.BeginGame(1);
        play.game.sys.game_save(0, AppFrame.AutomaticSlot);
        IEnumerable<string> files = AppFrame.GamesBefore.Select(FileOf);
        Assert.Equal(Enumerable.Range(2, games - 1), files.Where(File.Exists).Select(file => In(file, Mark)).Order());
    }

    /// <summary>They have no ways, but the check sum of the game out of which they were loaded.</summary>
    [Fact]
    public void Games_of_older_versions_are_known_and_go_on()
    {
        using Play play = Newest();
        OldGame(0);
        string before = FileOf(AppFrame.GamesBefore[0]);
        File.Copy(FileOf(AppFrame.AutomaticSlot), before);
        OldGame(BitConverter.ToInt32(File.ReadAllBytes(before), SavedGame.FlagCount + 2 * SavedGame.hensu_check_sum));
        play.game.sys.save_item_make();
        Assert.True(play.game.sys.SavedGames[AppFrame.GamesBefore[0]]!.GoesOnInContinue);
        Step(GoOn(play, AppFrame.GamesBefore[0]));
        play.game.sys.save_item_make();
        // The later stage has taken the place of the older one, out of which the running game has come.
        Assert.Equal([false], AppFrame.GamesBefore.Select(slot => play.game.sys.SavedGames[slot]).OfType<SlotSummary>().Select(game => game.GoesOn));

        void OldGame(int cameFrom)
        {
            play.game.sys.sint_set(play.app.scr_hensu, SavedGame.hensu_way, 0);
            play.game.sys.sint_set(play.app.scr_hensu, SavedGame.hensu_came_from, cameFrom);
            play.game.sys.game_save(play.game.sys.get_game_time() + 60_000, AppFrame.AutomaticSlot);
        }
    }

    /// <summary>Something that lies where a game before would be kept must not keep the next one from saving itself.</summary>
    [Fact]
    public void A_game_before_is_kept_where_there_is_room()
    {
        using (Newest()) { }
        Directory.CreateDirectory(FileOf(AppFrame.GamesBefore[0]));
        using Play play = new Play("en", saves.Path).ToTitle();
        play.Frames(AppFrame.ReadingTime).Tap(360, 240);
        Step(GoOn(play, 0));
        Assert.Equal(0, Continued);
        Assert.True(play.game.sys.game_load(AppFrame.GamesBefore[1]));
        Assert.Equal(77, play.app.scr_hensu[Mark]);
    }

    /// <summary>In the menu, and right after it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_done_in_menus_is_there_when_the_window_was_closed_at_once(bool menuOpen)
    {
        using (Play play = Newest())
        {
            play.game.menu.OpenMainMenu();
            play.Frames(5);
            play.app.scr_hensu[Mark] = 78;
            if (!menuOpen) play.Press("escape", 1);
            play.game.sys.End();
        }
        Assert.Equal(78, Continued);
    }

    [Fact]
    public void What_was_done_in_menus_is_kept_without_a_step()
    {
        using Play play = Newest();
        play.game.menu.OpenMainMenu();
        play.Frames(5).app.scr_hensu[Mark] = 78;
        play.Press("escape").Frames(30);
        Assert.Equal(78, Continued);
    }

    /// <summary>He walks on at once, and closes the window on the way. The game goes on from where his last step has begun.</summary>
    [Fact]
    public void What_was_done_is_kept_in_the_middle_of_a_step()
    {
        (int, int) began;
        using (Play play = Newest())
        {
            play.app.scr_hensu[Mark] = 78;
            began = play.Here;
            foreach (string way in Play.Arrows)
            {
                if (!play.Hero.Arrived) break;
                play.host.Controls.Down(way);
                play.Frames(3);
                play.host.Controls.Up(way);
            }
            Assert.False(play.Hero.Arrived);
            play.game.sys.End();
        }
        Assert.Equal(78, Continued);
        using Play again = new Play("en", saves.Path).ToTitle();
        Assert.Equal(began, GoOn(again, AppFrame.AutomaticSlot).Here);
    }

    [Fact]
    public void What_was_done_is_kept_in_a_door()
    {
        using Play play = new Play("en", saves.Path).ToTitle().ToMap(11, "world", "v20=98");
        play.app.scr_hensu[Mark] = 78;
        play.host.Controls.Down(Play.Arrows[(play.Hero.muki + 2) % 4]);
        play.Until(() => play.Phase == game_phase_map_load_wait).game.sys.End();
        Assert.Equal(78, Continued);
    }

    /// <summary>
    /// He closes the window while he reads what the fight has brought, or while the field comes back. A fight of a scene is not over before its scene.
    /// </summary>
    [Theory]
    [InlineData(0, game_phase_battle, 78)]
    [InlineData(0, game_phase_battle_return, 78)]
    [InlineData(0, game_phase_field, 78)]
    [InlineData(3, game_phase_battle, 77)]
    public void A_fight_on_the_way_is_won_when_its_spoils_are_shown(int sentBy, GamePhase leaves, int kept)
    {
        using Play play = Newest();
        play.Meet(0).app.scr_hensu[SavedGame.hensu_side_state] = (short)sentBy;
        play.ToSides();
        var fight = play.app.fight;
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++) play.app.btl_chr[idx].hp = play.app.btl_chr[idx].hp_write = 1;
        play.app.scr_hensu[Mark] = 78;
        play.Until(() => fight.results != null || (fight.btl_auto_flg_keep = true) && false);
        while (play.Phase != leaves) play.Press("enter", 1);
        play.game.sys.End();
        Assert.Equal(kept, Continued);
    }
}
