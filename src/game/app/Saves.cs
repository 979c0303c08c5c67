// Saving and loading a game. A slot is the script flags and then the script variables, low bytes first.
// Slots 0 to 2 are the player's; slot 3 is written by the game itself, and the title goes on from it. Behind it is kept what it had to make room for.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    public const int AutomaticSlot = 3;
    const int SlotSize = FlagCount + 2 * VariableCount;

    /// <summary>A slot's stores while they are looked at; the running game keeps its own.</summary>
    readonly sbyte[] slotFlags = new sbyte[FlagCount];
    readonly short[] slotVariables = new short[VariableCount];

    static int RecordOf(int save_no) => save_no < 4 ? save_no + 2 : save_no + 3;

    /// <summary>Saves the game after <paramref name="timew"/> milliseconds of play; gives the bytes written or -1.</summary>
    public int game_save(long timew, int save_no)
    {
        if (save_no == AutomaticSlot && !KeepGameBefore()) return -1;
        StampTime(timew);
        if (!title.clr_save_flg) StampMap(); // the game that follows the ending begins on another map
        app.scr_hensu[hensu_world_quest] = (short)menu.get_now_quest();
        // The automatic save comes while the hero walks.
        if (save_no == AutomaticSlot && !title.clr_save_flg) hero.NotePosition();
        KeepAsSaved();

        if (!shop.NotePurchase(save_no, CheckSum(app.scr_flg, app.scr_hensu))) return -1;
        int written = WriteSlot(save_no, app.scr_flg, app.scr_hensu);
        if (written > 0)
        {
            shop.PayDebt();
            if (WriteFailed(PointsRecord)) SavePoints(); // what was earned must not be lost
        }

        if (save_no != AutomaticSlot)
        {
            app.sys_save[Setting.LastSlot] = (sbyte)(save_no > 2 ? save_no - 1 : save_no);
            SaveSystem();
        }
        else if (written > 0)
        {
            keptByItself = true;
            if (app.sys_save[Setting.AutomaticSaved] == 0)
            {
                app.sys_save[Setting.AutomaticSaved] = 1;
                SaveSystem();
            }
        }
        return written;
    }

    /// <summary>Only the file holds the check sum: in the running game its places stay empty.</summary>
    int WriteSlot(int save_no, sbyte[] flags, short[] variables)
    {
        int sum = CheckSum(flags, variables);
        data_move_byte2byte(app.any_buff, flags, 0, 0, FlagCount);
        data_move_short2byte(app.any_buff, variables, FlagCount, 0, VariableCount);
        set_s_data_buff((short)sum, app.any_buff, FlagCount + 2 * hensu_check_sum);
        set_s_data_buff((short)(sum >> 16), app.any_buff, FlagCount + 2 * hensu_check_sum + 2);
        return setRecord(RecordOf(save_no), app.any_buff, SlotSize);
    }

    /// <summary>Writes one of the player's slots and the automatic save. In them a screen that an event has opened is closed.</summary>
    public (bool Slot, bool Automatic) SaveBoth(int slot, bool together = false)
    {
        KeepGameBefore(); // before a file is written over: what the player was told has counted on it
        short[] hensu = app.scr_hensu;
        var running = (hensu[hensu_side_state], hensu[hensu_side_mode]);
        hensu[hensu_side_state] = hensu[hensu_side_mode] = 0;
        long time = now_get_game_time();
        bool saved = game_save(time, slot) > 0, automatic = (saved || !together) && game_save(time, AutomaticSlot) > 0;
        (hensu[hensu_side_state], hensu[hensu_side_mode]) = running;
        return (saved, automatic);
    }

    /// <summary>Tells one saved game from all others, and a whole one from a damaged one. Never 0: older games have that in its place.</summary>
    static int CheckSum(sbyte[] flags, short[] variables)
    {
        uint sum = 2166136261;
        foreach (sbyte flag in flags) sum = (sum ^ (byte)flag) * 16777619;
        foreach (short variable in variables.AsSpan(0, hensu_check_sum)) sum = (sum ^ (ushort)variable) * 16777619;
        foreach (short variable in variables.AsSpan(hensu_check_sum + 2)) sum = (sum ^ (ushort)variable) * 16777619;
        return sum == 0 ? 1 : (int)sum;
    }

    /// <summary>A slot holds the game with this check sum.</summary>
    public bool HoldsGame(int slot, int game) => ReadSlot(slot) && CheckSum(slotFlags, slotVariables) == game;

    /// <summary>The play clock counts on from here.</summary>
    void StampTime(long timew)
    {
        short[] hensu = app.scr_hensu;
        startGameTime = currentTimeMillis();
        sint_set2(hensu, hensu_play_time, hensu_play_time + 1, hensu_play_time + 2, hensu_play_time + 3, timew);
        hensu[hensu_play_hours] = (short)(timew / 3600000);
        hensu[hensu_play_seconds] = (short)(timew / 1000 % 3600);
    }

    /// <summary>What has moved on the map, and where on it the hero is.</summary>
    void StampMap()
    {
        short[] hensu = app.scr_hensu;
        chars.sp_chr_save();
        hero.NoteHurt();
        hensu[hensu_stop_area] = (short)map.map_stop_area_chk(hensu[hensu_pos_x], hensu[hensu_pos_y]);
    }

    /// <summary>Keeps the game in memory, with the hero where he is now.</summary>
    public void q_save()
    {
        hero.NotePosition();
        KeepAsSaved();
    }

    void KeepAsSaved()
    {
        Array.Copy(app.scr_flg, mem_flg, app.scr_flg.Length);
        Array.Copy(app.scr_hensu, mem_hensu, app.scr_hensu.Length);
    }

    /// <summary>Something could not be written, or is no longer as it was when the game was saved or loaded, or the hero put down somewhere.</summary>
    public bool HasChanged
    {
        get
        {
            if (WriteFailed(RecordOf(AutomaticSlot)) || WriteFailed(PointsRecord)) return true;
            for (int i = 0; i < mem_hensu.Length; i++)
                if (app.scr_hensu[i] != mem_hensu[i] && !ChangesByItself(i)) return true;
            return !app.scr_flg.AsSpan().SequenceEqual(mem_flg);
        }
    }

    /// <summary>
    /// What the script is asked for; and floors travel with all that is on them, also when nobody is at the keys.
    /// Whoever walks or moves something asks for a save himself.
    /// </summary>
    static bool ChangesByItself(int variable) =>
        variable is hensu_event_request or hensu_pos_x or hensu_pos_y or >= hensu_kept_blocks and < hensu_kept_floors + Field.Chars.FieldCharacters.MostFloors;

    /// <summary>
    /// Keeps the game as it is now, for the one that follows the ending. It begins without an event. The place only stands there until
    /// <see cref="clear_save_make"/> puts the hero where that game begins.
    /// </summary>
    public void KeepForNextRound(int x, int y)
    {
        KeepAsSaved();
        EndEvent(mem_flg, mem_hensu);
        (mem_hensu[hensu_pos_x], mem_hensu[hensu_pos_y], mem_hensu[hensu_pos_muki]) = ((short)x, (short)y, 1);
    }

    /// <summary>When everything is told the game has no other one behind it: Continue leads back to where it was told.</summary>
    public void SaveAsTold()
    {
        game.field.End(EventEnd.None);
        EndEvent(app.scr_flg, app.scr_hensu);
        game_save(now_get_game_time(), AutomaticSlot);
    }

    static void EndEvent(sbyte[] flags, short[] hensu)
    {
        hensu[hensu_event_request] = hensu[hensu_event_kind] = hensu[hensu_msg_table_pos] = 0;
        hensu[hensu_event_chr] = hensu[hensu_event_target] = Script.EventScripts.NobodyInParticular;
        flags[flg_event_running] = 0;
    }

    /// <summary>Loads a slot. False: it holds no whole game, and the running one is as it was.</summary>
    public bool game_load(int load_no)
    {
        List<Stage> stages = ReadStages();
        if (!ReadSlot(load_no)) return false;
        shop.SettleBattlePoints();
        shop.Owe(0); // with the goods
        Array.Copy(slotFlags, app.scr_flg, slotFlags.Length);
        Array.Copy(slotVariables, app.scr_hensu, slotVariables.Length);
        BeginWay(stages, from: stages.Find(stage => stage.Slot == load_no));
        party.BringIntoRange();
        app.scr_hensu[hensu_kept_53] = 0;
        app.scr_flg[flg_printed] = (sbyte)(app.sys_save[Setting.Reviewed] != 0 ? 1 : 0);
        RaiseTreasureStage();
        LayTable();
        KeepLastFoes();
        BringShipWithinReach();
        KeepAsSaved();
        (keptByItself, beforeIsKept) = (load_no == AutomaticSlot, false);
        load_set(load_no);
        hero.GoOnLoaded();
        draw.ForgetZoom();
        game.field.GameIsLoaded();
        party.trophy_data_chk(-1);
        return true;
    }

    /// <summary>Saves of older chapters catch up: each of four things that the party holds raises the stage.</summary>
    void RaiseTreasureStage()
    {
        ref short stage = ref app.scr_hensu[hensu_extra];
        if (stage > 9 || app.scr_flg[flg_event_done + 100] == 0) return;
        stage = 15;
        if (app.scr_flg[flg_event_done + 101] == 0) return;
        stage = 20;
        ReadOnlySpan<(int Item, short Stage)> steps = [(174, 30), (154, 40), (134, 50), (234, app.scr_hensu[hensu_crystals] == 3 ? (short)75 : (short)60)];
        foreach (var (item, next) in steps)
        {
            if (party.item_chk(item, Party.PartyModel.TestHeld) == 0) return;
            stage = next;
        }
    }

    /// <summary>In older games the last quest was solved when the table was laid, and nothing told that somebody waits there.</summary>
    void LayTable()
    {
        const int LastQuest = flg_quests + 49, Running = 1, Solved = 2, TableIsLaid = 35;
        if (app.scr_flg[LastQuest] != Solved || app.scr_hensu[hensu_year] >= TableIsLaid) return;
        (app.scr_flg[LastQuest], app.scr_hensu[hensu_year]) = (Running, TableIsLaid);
    }

    /// <summary>The game that follows the first ending begins before its last two fights. The monster book keeps whom one met in them.</summary>
    void KeepLastFoes()
    {
        const int NailedWyrmvarg = 1;
        if (app.scr_hensu[hensu_round] != 0) flow.mon_zukan_set(NailedWyrmvarg);
    }

    /// <summary>In older games a feather to Beigenthal left her where no land lies beside her.</summary>
    void BringShipWithinReach()
    {
        const int Ship = 0, X = 0, Y = 1, Beigenthal = 0, OldX = 41 * CellSize, OldY = 50 * CellSize;
        if ((chars.world_ride_pos_get(Ship, X), chars.world_ride_pos_get(Ship, Y)) != (OldX, OldY)) return;
        chars.world_ride_pos_set(Ship, X, CellSize * data.ship_jump_pos_tbl[Beigenthal][X]);
        chars.world_ride_pos_set(Ship, Y, CellSize * data.ship_jump_pos_tbl[Beigenthal][Y]);
    }

    /// <summary>There is a whole automatic save to go on from.</summary>
    public bool quick_save_chk() => ReadSlot(AutomaticSlot);

    /// <summary>Reads a slot aside. A file that is cut, too long or full of impossible numbers is no saved game.</summary>
    bool ReadSlot(int save_no)
    {
        int record = RecordOf(save_no);
        damaged.Remove(NameOf(record));
        Found found = Find(record, SlotSize);
        if (found == Found.Whole)
        {
            data_move_byte2byte(slotFlags, app.any_buff, 0, 0, FlagCount);
            data_move_byte2short(slotVariables, app.any_buff, 0, FlagCount, VariableCount);
            int sum = sint_get(slotVariables, hensu_check_sum);
            sint_set(slotVariables, hensu_check_sum, 0);
            if ((sum == 0 || sum == CheckSum(slotFlags, slotVariables)) && IsSound(slotFlags, slotVariables)) return true;
        }
        if (found == Found.Nothing) return false;
        damaged.Add(NameOf(record));
        WarnOfRecord(record);
        return false;
    }
}
