// Record files: settings, saved games and points, raw bytes in the player's own folder.
// A write takes the old file's place whole or not at all; -1 means that it could not be done.
using System.Runtime.InteropServices;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    public const int SystemRecord = 0, PointsRecord = 6;

    /// <summary>A virus scanner or a backup may hold a file for a moment.</summary>
    const int Attempts = 5;

    /// <summary>Writes the first <paramref name="len"/> bytes as record <paramref name="num"/>; gives len or -1.</summary>
    public int setRecord(int num, sbyte[] data, int len) => setRecordName("savedata" + num, data, len);

    /// <summary>Reads up to <paramref name="len"/> bytes of a record; gives their count or -1, and then data stays as it was.</summary>
    public int getRecord(int num, sbyte[] data, int len) => getRecordName("savedata" + num, data, len);

    public int setRecordName(string name, sbyte[] data, int len)
    {
        var bytes = MemoryMarshal.AsBytes(data.AsSpan(0, len));
        for (int i = 0; i < Attempts; i++)
            if (host.Saves.Write(name, bytes)) return len;
        if (host.Saves.Path is { } folder)
            host.Machine.Report("write", $"{name} could not be written to {folder}: is the disk full, or the folder locked?");
        return -1;
    }

    public int getRecordName(string name, sbyte[] data, int len)
    {
        var bytes = MemoryMarshal.AsBytes(data.AsSpan(0, len));
        for (int i = 0; i < Attempts; i++)
        {
            int count = host.Saves.Read(name, bytes);
            if (count >= 0) return count;
        }
        return -1;
    }

    public int data_idx_save(sbyte[] datap, int id, int pos, int size) => setRecord(id, datap, size);
    public int data_idx_load(sbyte[] datap, int id, int size) => getRecord(id, datap, size);

    /// <summary>Writes 16-bit values as a record, low bytes first.</summary>
    public int data_idx_save_short(short[] datap, int id, int pos, int size)
    {
        for (int i = pos; i < pos + size; i++) set_s_data_buff(datap[i], app.any_buff, 2 * i);
        return setRecord(id, app.any_buff, 2 * size);
    }

    /// <summary>Reads a record of <paramref name="size"/> bytes into 16-bit values; gives their number, 0 when it is missing.</summary>
    public int data_idx_load_short(short[] datap, int id, int size)
    {
        int count = getRecord(id, app.any_buff, size);
        if (count < 2) return 0;
        data_move_byte2short(datap, app.any_buff, 0, 0, count / 2);
        return count / 2;
    }

    /// <summary>Writes the settings; every screen that changes one calls this at once.</summary>
    public int SaveSystem() => setRecord(SystemRecord, app.sys_save, app.sys_save.Length);

    public int SavePoints() => data_idx_save_short(app.kakin_hensu, PointsRecord, 0, app.kakin_hensu.Length);

    /// <summary>Looks for the system save; without one this is a first start, and one is made.</summary>
    public void initRecordStore()
    {
        bool first = !record_store_exists();
        app.datLodFlg = (sbyte)(first ? 1 : 0);
        app.gamIniFlg = app.gamIniFlg2 = first;
        if (first) game_language_set();
    }

    public bool record_store_exists() => getRecord(SystemRecord, app.any_buff, app.sys_save.Length) > 0;

    /// <summary>Reads the stored settings into the passing buffer. False: there are none, or the file is not as long as settings are.</summary>
    public bool ReadSystem()
    {
        int count = getRecord(SystemRecord, app.any_buff, app.sys_save.Length + 1);
        if (count == app.sys_save.Length) return true;
        if (count > 0) host.Machine.Report("settings", "savedata0 is damaged: the usual settings take its place.");
        return false;
    }

    /// <summary>Stores the language in force in the system save.</summary>
    public void game_language_set()
    {
        app.sys_save[Setting.Language] = (sbyte)(japan ? 0 : 1);
        SaveSystem();
    }

    /// <summary>The stored language: 0 Japanese, 1 English, -1 when nothing is stored.</summary>
    public int game_language_get() => ReadSystem() ? app.any_buff[Setting.Language] : -1;
}
