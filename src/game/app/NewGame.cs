using static Tollmire.Party.PartyModel;

namespace Tollmire.App;

/// <summary>The first state of a new game, and of the game that follows the ending.</summary>
public sealed partial class AppFrame
{
    const int MusicVariable = 88, NoMusic = 99, StartMap = 19;

    /// <summary>The event that runs and the line it goes on from; 9999 for none.</summary>
    const int EventVariable = 275, LineVariable = 293, NoEvent = 9999;

    /// <summary>Towns that the party has seen, a bit for each, and the goal shown on the world map, -1 for none.</summary>
    const int TownsSeen = 312, WorldGoal = 258;

    /// <summary>The fill that lies over the field when it is first seen.</summary>
    const int ArrivalFill = 60, Black = 1;

    /// <summary>Starts a new game. The caller then stores the chosen difficulty.</summary>
    public void game_data_init()
    {
        short[] hensu = app.scr_hensu;
        app.plyIdx = 0;
        Array.Clear(app.scr_flg);
        Array.Clear(hensu);
        hensu[EventVariable] = hensu[LineVariable] = NoEvent;
        hensu[MapVariable] = StartMap;
        hensu[TownsSeen] = 1;
        hensu.AsSpan(BattleSlots + 1, BattleSlotCount - 1).Fill(-1);
        hensu[MusicVariable] = NoMusic;
        hensu[WorldGoal] = hensu[98] = -1;
        hensu[762] = 111;
        hensu.AsSpan(Roster, RosterSize).Fill(-1);
        hensu.AsSpan(Teams, TeamCount * TeamSize).Fill(-1);
        app.sys_save[DifficultyItem] = 0;
        SaveSystem();

        app.encounter_init_flg = 1;
        party.have_item_list_init();
        for (int i = 0; i < EffectSlots; i++) view.efe_init(i);
        view.effect_req_cnt = 0;
        view.efe_req_idx_start = 0;
        app.scr_flg[ArrivalFill] = Black;
        app.scr_flg[137] = app.scr_flg[177] = 1;
        app.keep_data_chk_start = 1;
        app.gchr_talk_id = -1;
        app.ship_chk_cancel = 0;
        party.init_make_party();
        app.scr_flg[ReviewedFlag] = (sbyte)(app.sys_save[ReviewedItem] != 0 ? 1 : 0);
    }

    /// <summary>Makes the game that follows the ending out of the last saved one; the player then stores it.</summary>
    public void clear_save_make()
    {
        short[] hensu = app.scr_hensu;
        Array.Copy(app.mem_flg, app.scr_flg, app.scr_flg.Length);
        Array.Copy(app.mem_hensu, hensu, hensu.Length);
        app.scr_flg[1331] |= 1;
        app.scr_flg[ArrivalFill] = Black;
        hensu[MusicVariable] = NoMusic;
        (hensu[PositionX], hensu[PositionY], hensu[Direction]) = (1664, 9344, 3);
        (hensu[MapVariable], hensu[LocationVariable], hensu[PlaceVariable]) = (20, 20, 0);
        hensu[90] = hensu[55] = 1;
    }
}
