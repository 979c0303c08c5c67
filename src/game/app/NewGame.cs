// The first state of a new game, and of the game that follows the ending. Nowhere else does one room write the words of all others.
using static Tollmire.Party.PartyModel;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    const int NoMusic = 99, StartMap = 19;

    /// <summary>Where the game that follows the ending begins.</summary>
    public const int SecondMap = 20, SecondX = 26, SecondY = 146;

    /// <summary>A colour over the field.</summary>
    const int Black = 1;

    /// <summary>Starts a new game. The caller then stores the chosen difficulty.</summary>
    public void game_data_init()
    {
        short[] hensu = app.scr_hensu;
        keptByItself = beforeIsKept = false;
        Array.Clear(app.scr_flg);
        Array.Clear(hensu);
        BeginWay(ReadStages());
        hensu[hensu_event_id] = hensu[hensu_event_line] = Script.EventScripts.NoEvent;
        hensu[hensu_map] = StartMap;
        hensu[hensu_town_visit_bits] = 1;
        hensu.AsSpan(BattleSlots + 1, BattleSlotCount - 1).Fill(-1);
        hensu[hensu_music] = NoMusic;
        hensu[hensu_map_goal] = hensu[hensu_kept_98] = -1;
        hensu[hensu_kept_762] = 111;
        hensu.AsSpan(Roster, RosterSize).Fill(-1);
        hensu.AsSpan(Teams, TeamCount * TeamSize).Fill(-1);
        app.sys_save[Setting.Difficulty] = 0;
        SaveSystem();

        hero.BeginGame();
        party.have_item_list_init();
        view.effect_work_init();
        app.scr_flg[flg_arrival_fill] = Black;
        app.scr_flg[flg_no_skipping] = app.scr_flg[flg_no_history] = 1;
        keep_data_chk_start = true;
        party.init_make_party();
        app.scr_flg[flg_printed] = (sbyte)(app.sys_save[Setting.Reviewed] != 0 ? 1 : 0);
    }

    /// <summary>Makes the game that follows the ending out of the last saved one; the player then stores it.</summary>
    public void clear_save_make()
    {
        short[] hensu = app.scr_hensu;
        Array.Copy(mem_flg, app.scr_flg, app.scr_flg.Length);
        Array.Copy(mem_hensu, hensu, hensu.Length);
        app.scr_flg[flg_monster_seen] |= 1;
        app.scr_flg[flg_arrival_fill] = Black;
        hensu[hensu_music] = NoMusic;
        (hensu[hensu_pos_x], hensu[hensu_pos_y], hensu[hensu_pos_muki]) = (SecondX * CellSize, SecondY * CellSize, Facing.Down);
        (hensu[hensu_map], hensu[hensu_town], hensu[hensu_place]) = (SecondMap, SecondMap, 0);
        hensu[hensu_round] = hensu[hensu_last_door] = 1;
    }
}
