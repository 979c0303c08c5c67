// What a loaded game needs before its map is entered.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>The last step of loading; the automatic save leaves the settings alone.</summary>
    void load_set(int slot)
    {
        for (int chr = 0; chr < Party.CharacterRecord.Count; chr++) party.name_str_set(chr);
        map.GoOnWithSave();
        GoTo(game_phase_map_change);
        input.SoftKeys(Caption.None);
        StartPlayClock();
        hud.ForgetPlaceName();
        if (slot < Slots)
        {
            app.sys_save[Setting.LastSlot] = (sbyte)slot;
            SaveSystem();
        }
        app.sys_save[Setting.Difficulty] = app.scr_flg[flg_difficulty];
        keep_data_chk_start = true;
        hud.msg_rireki_init();
    }
}
