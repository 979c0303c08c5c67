// The settings of the player, as they are stored between two games.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>Takes over the stored settings. Without any (false), the defaults stay and the game begins from nothing.</summary>
    public bool ReadSettings()
    {
        sbyte[]? stored = gamIniFlg ? null : ReadSystem();
        gamIniFlg = false;
        if (stored == null)
        {
            Array.Clear(app.kakin_hensu);
            Array.Clear(app.scr_flg);
            Array.Clear(app.scr_hensu);
            app.sys_save[Setting.Language] = (sbyte)(japan ? 0 : 1);
            snd.snd_vol_chg();
            return false;
        }
        sbyte[] defaults = [.. app.sys_save];
        defaults[Setting.Language] = (sbyte)(japan ? 0 : 1);
        stored.CopyTo(app.sys_save, 0);
        AddNewOptions(defaults);
        MendSettings(defaults);
        FillScreen();
        snd.snd_vol_chg();
        input.key_pos_chg(get_s_data_buff(app.sys_save, Setting.StickPlace), get_s_data_buff(app.sys_save, Setting.StickPlace + 2));
        RestoreLotteryStream();
        if (app.sys_save[Setting.PointsRead] != 0) return true;
        shop.kakin_dat_read();
        app.sys_save[Setting.PointsRead] = 1;
        SaveSystem();
        return true;
    }

    /// <summary>The window becomes as the player has chosen.</summary>
    public void FillScreen() => host.Window.FillsScreen = app.sys_save[Setting.FullScreen] != 0;

    /// <summary>The key for it chooses, too. Before the stored settings are read it must not write over them.</summary>
    void ChangeScreen()
    {
        app.sys_save[Setting.FullScreen] = (sbyte)(host.Window.FillsScreen ? 0 : 1);
        FillScreen();
        if (app.sys_save[Setting.Written] != 0) SaveSystem();
    }

    /// <summary>Options that the stored settings don't know yet begin as they do for everybody.</summary>
    void AddNewOptions(sbyte[] defaults)
    {
        int known = Setting.FullScreen + Math.Max(app.sys_save[Setting.NewOptions], (sbyte)0);
        foreach (short place in data.sys_sav_tbl)
            if (place > known) app.sys_save[place] = defaults[place];
        app.sys_save[Setting.NewOptions] = defaults[Setting.NewOptions];
    }

    /// <summary>Settings are used as counts and places in tables: a value that no option has becomes the usual one.</summary>
    void MendSettings(sbyte[] defaults)
    {
        for (int option = 0; option < data.sys_sav_tbl.Length; option++)
            if (data.sys_sav_tbl[option] is var item and >= 0) Mend(item, 0, data.opt_idx_cnt[option] - 1);
        Mend(Setting.LastSlot, 0, 2);
        Mend(Setting.MessageSpeed, 0, 2);
        Mend(Setting.StickSize, 0, 1);
        Mend(Setting.TouchMode, 0, 1);
        Mend(Setting.StickOpacity, 10, 100);

        void Mend(int item, int least, int most)
        {
            if (!Within(app.sys_save[item], least, most)) app.sys_save[item] = defaults[item];
        }
    }
}
