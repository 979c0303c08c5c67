// Loads the map that the hero enters: one piece of work a frame, beside the frame loop, while the screen shows the way.
using System.Collections;
using Tollmire.App;

namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>A map has so many switches; they are off whenever one enters it.</summary>
    public const int Switches = 20;

    /// <summary>
    /// The frame loop calls it once a frame. <see cref="AppFrame.task_pha"/> tells where it begins: within the same map its
    /// pictures stay. They come all at once, while the screen is still black: with another piece the loading figure would walk a second round.
    /// </summary>
    public IEnumerator task_map_res_read()
    {
        if (sys.task_pha == MapTask.Pictures)
        {
            if (!FindSoundMap()) yield break;
            gctrl_map_png_set(hensu[hensu_map]);
            map_emy_tbl_get(hensu[hensu_map]);
            sys.LoadFieldSheets();
            chars.map_chr_img_set();
        }
        sys.MapTaskIs(MapTask.SettingUp);
        hero.gctrl_gchr_init();
        chars.gchr_init();
        yield return null;
        script.scr_load(hensu[hensu_map]);
        view.effect_work_init();
        map_top_obj_init();
        hero.EnterMapAboard();
        if (continue_flg && flags[flg_arrival_fill] != 0) hud.SkipPlaceName();
        yield return null;
        ForgetLastVisit();
        yield return null;
        ClearField();
        gctrl_map_ptn_tbl_get(hensu[hensu_map]);
        map_ex_ptn_tbl_get(hensu[hensu_map]);
        gctrl_map_height_get(hensu[hensu_map]);
        yield return null;
        SetViews();
        yield return null;
        gctrl_map_stop_get(hensu[hensu_map]);
        gctrl_map_worp_get(hensu[hensu_map]);
        MakeWebs();
        FillOnArrival();
        OpenBox();
        yield return null;
        hud.map_name_chk(hensu[hensu_town]);
        if (!hud.HasSeveralWaysOut) hensu[hensu_entrance] = 0;
        flow.btl_eve_work_init();
        hud.cock_half_wait_init();
        // Below 0 a count would never wear off, so it ends with the map. Only a scene could set it so, and none does today.
        foreach (int count in (ReadOnlySpan<int>)[hensu_spared, hensu_hidden_floor]) hensu[count] = Math.Max(hensu[count], (short)0);
        loaded = hensu[hensu_map];
        sys.MapTaskIs(MapTask.Done);
    }

    /// <summary>The map that was loaded last and is whole; -1 none.</summary>
    int loaded = -1;

    /// <summary>What the player is told when the field is seen again.</summary>
    string? refusal;

    /// <summary>
    /// A map with a file that is missing or damaged is not entered: the party is back where it came into the last one.
    /// Without a last one the game goes back to the title. False: there is nothing to load.
    /// </summary>
    bool FindSoundMap()
    {
        int number = Math.Max((int)hensu[hensu_map], 0);
        if (FaultyFile(number) is not { } file) return true;
        host.Machine.Report(file, $"{file}: this file of map {number} is missing or damaged; the map cannot be entered.");
        if (loaded < 0 || loaded == number || FaultyFile(loaded) != null)
        {
            sys.MapTaskIs(MapTask.Done);
            sys.GoTo(game_phase_title_setup);
            return false;
        }
        refusal = Say("この先の地図のファイルが壊れているため、進めません。", "The map ahead cannot be entered: its files are damaged.");
        ReturnToEntry(loaded);
        return true;
    }

    /// <summary>Whoever enters a map finds it as if he had never been there. A saved game goes on where it was.</summary>
    void ForgetLastVisit()
    {
        if (continue_flg)
        {
            hero.encounters.WaitForLoaded();
            return;
        }
        ForgetVisit();
        hero.encounters.CountAnew();
    }

    /// <summary>Blocks and switches are as they were before anybody came.</summary>
    public void ForgetVisit()
    {
        Array.Clear(hensu, hensu_switches, Switches);
        hero.MeetAgain();
        chars.sp_chr_init();
    }

    void ClearField()
    {
        const int KeysRest = 8;
        hensu[hensu_save_lock] = 0;
        menu.menu_work_init();
        input.Blank(KeysRest);
        hero.encounters.NoBattleFollows();
        hud.ShowNothing();
    }

    /// <summary>A script has chosen a colour under which the map appears.</summary>
    void FillOnArrival()
    {
        var fill = (ScreenFill)flags[flg_arrival_fill];
        hud.Fill(fill is ScreenFill.None or ScreenFill.Black ? fill : ScreenFill.White);
        flags[flg_arrival_fill] = 0;
    }
}
