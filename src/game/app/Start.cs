// Start-up: what the working state holds before the first frame.
using Tollmire.Sound;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>Prepares a game that was just made. The first frame may follow.</summary>
    public void Start()
    {
        game.japan = host.Machine.Language == "ja";
        set_screen_size();
        snd.snd_init();
        snd.snd_table_set(SoundDriver.sample_table, 0, 0, SoundDriver.sample_table.Length);
        snd.snd_table_trans();
        game_sys_init();
        newTime = Now();
    }

    void game_sys_init()
    {
        appCanvas();
        script.sjis_tbl_set();
        input.sys_key_init();
        input._setSoftLabel(0, Caption.None);
        input._setSoftLabel(1, Caption.None);
    }

    void appCanvas()
    {
        set_seed(0, 123456789, 362436069, 521288629, 88675123);
        SetSystemDefaults();
        SeedLottery();
        for (int chr = 0; chr < 27; chr++) party.ply_name_tbl[chr] = Say(data.chr_name_tbl[chr]);
        for (int i = 0; i < draw.all_img.Length; i++) draw.all_img[i] = -1;
        view.effect_work_init();
        draw.g2d_init(screen_width, screen_height);
    }

    /// <summary>The settings of a first start; a stored system save takes their place. Those that have an option begin as options.txt says.</summary>
    void SetSystemDefaults()
    {
        Array.Clear(app.sys_save);
        for (int option = 0; option < data.sys_sav_tbl.Length; option++)
            if (data.sys_sav_tbl[option] is var place and >= 0) app.sys_save[place] = data.FirstValues[option];
        const int AskedByNobody = 21;
        foreach (int place in (ReadOnlySpan<int>)[Setting.MessageSpeed, Setting.EncounterWarning, Setting.TapEffects, AskedByNobody]) app.sys_save[place] = 1;
        app.sys_save[Setting.StickOpacity] = 100;
        app.sys_save[Setting.NewOptions] = (sbyte)data.NewOptions;
        input.icade_btn_data_init();
    }
}
