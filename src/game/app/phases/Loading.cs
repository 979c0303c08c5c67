// Loading sequences, at the start and between maps: one piece of work a step, and a picture that moves meanwhile.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    public const int StartLoading = 1, MapLoading = 2;

    /// <summary>Pieces of work in the tables of sequences; the others only take their time.</summary>
    const int BeginLoading = 1, LoadSheets = 3, EndLoading = 4, WaitForLoader = 8;

    /// <summary>Sequences last whole rounds of this many steps, so that the walking figure ends where it began.</summary>
    const int LoadingRound = 8;

    /// <summary>Step of the sequence that runs, and the time that it counts.</summary>
    int get_res_mode_idx, curTim;

    public bool MapLoaderBusy => task_pha != MapTask.Done || task_make_flg != MapRequest.None;

    public void BeginLoadingSequence(int number)
    {
        get_res_mode = (sbyte)number;
        get_res_mode_idx = 0;
    }

    void StepLoading()
    {
        BusyWithNothingBut(ScreenOpen);
        int work = data.get_res_mode_tbl[get_res_mode - 1][get_res_mode_idx];
        if (work == BeginLoading) curTim = sysTim;
        if (work == LoadSheets) char_font_set(SystemSheets);
        if (work != EndLoading && !(work == WaitForLoader && MapLoaderBusy)) get_res_mode_idx++;

        if (get_res_mode == StartLoading) init_start_draw();
        else DrawMapLoading(curTim);

        if (work == EndLoading && (sysTim - curTim) % LoadingRound == 0)
        {
            get_res_mode_idx = get_res_mode = 0;
            DoneWith(ScreenOpen);
            sysTim = curTim;
        }
        curTim++;
    }

    /// <summary>What is seen between two maps; scripts choose white or black instead of the walking figure.</summary>
    public void DrawMapLoading(int time)
    {
        FillLoadingColour();
        if (app.scr_flg[flg_blank] == 0) draw_now_loading(time);
    }

    const int WhiteLoading = 2;

    public void FillLoadingColour() =>
        draw.FillScreen(app.scr_flg[flg_blank] == WhiteLoading ? 0xFFFFFFFF : 0xFF000000);
}
