// Record files: settings, saved games and points, raw bytes in the player's own folder.
// A write takes the old file's place whole or not at all; -1 means that it could not be done.
using System.Runtime.InteropServices;
using Tollmire.Host;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    public const int SystemRecord = 0, PointsRecord = 6;

    /// <summary>So often a file is tried that another program may hold for a moment. The folder waits a little each time.</summary>
    const int Attempts = 5;

    static string NameOf(int num) => "savedata" + num;

    /// <summary>Records that are not written: they hold something that could not be read.</summary>
    readonly HashSet<string> leftAlone = [];

    /// <summary>Slots that hold no game although there is something in them. The next game saved there takes its place, and it is kept aside.</summary>
    readonly HashSet<string> damaged = [];

    /// <summary>Records that could not be written the last time.</summary>
    readonly HashSet<string> failing = [];

    /// <summary>False when what happens now is not kept.</summary>
    public bool CanSave => host.Saves.State == FolderState.Ours && failing.Count == 0;

    public bool WriteFailed(int num) => failing.Count > 0 && failing.Contains(NameOf(num));

    public bool IsLeftAlone(int num) => leftAlone.Contains(NameOf(num));

    /// <summary>Writes the first <paramref name="len"/> bytes as record <paramref name="num"/>; gives len or -1.</summary>
    public int setRecord(int num, sbyte[] data, int len) => setRecordName(NameOf(num), data, len);

    public int setRecordName(string name, sbyte[] data, int len)
    {
        if (leftAlone.Contains(name)) return -1;
        var bytes = MemoryMarshal.AsBytes(data.AsSpan(0, len));
        for (int i = 0; i < Attempts; i++)
        {
            if (!host.Saves.Write(name, bytes, keepOld: damaged.Contains(name))) continue;
            damaged.Remove(name);
            if (failing.Remove(name) && failing.Count == 0) warned.Remove(""); // if it happens again, it is told again
            return len;
        }
        failing.Add(name);
        WarnOfWriting();
        return -1;
    }

    int Read(string name, Span<sbyte> data)
    {
        int count = IFolder.Unreadable;
        for (int i = 0; i < Attempts && count == IFolder.Unreadable; i++) count = host.Saves.Read(name, MemoryMarshal.AsBytes(data));
        return count;
    }

    /// <summary>Nothing is there, or something that can be read. In the place of anything else nothing can be written.</summary>
    bool CanBeRead(int num) => Read(NameOf(num), []) != IFolder.Unreadable;

    enum Found { Nothing, Whole, Damaged, Empty }

    /// <summary>Reads a record that has a fixed size into the passing buffer.</summary>
    Found Find(int num, int size) => Read(NameOf(num), app.any_buff.AsSpan(0, size + 1)) switch
    {
        IFolder.Missing => Found.Nothing,
        0 => Found.Empty,
        int count when count == size => Found.Whole,
        _ => Found.Damaged,
    };

    /// <summary>
    /// Reads settings or points; null if there are none. Those that are no use stay as they are: what the game has instead must not take their place.
    /// </summary>
    public sbyte[]? ReadOrLeave(int num, int size)
    {
        leftAlone.Remove(NameOf(num));
        Found found = Find(num, size);
        if (found == Found.Damaged) LeaveAlone(num);
        if (found == Found.Empty) WarnOfRecord(num);        // there is nothing in it that could be written over
        return found == Found.Whole ? app.any_buff[..size] : null;
    }

    public void LeaveAlone(int num)
    {
        leftAlone.Add(NameOf(num));
        WarnOfRecord(num);
    }

    /// <summary>Writes 16-bit values as a record, low bytes first.</summary>
    public int data_idx_save_short(short[] datap, int id, int pos, int size)
    {
        for (int i = pos; i < pos + size; i++) set_s_data_buff(datap[i], app.any_buff, 2 * i);
        return setRecord(id, app.any_buff, 2 * size);
    }

    /// <summary>Writes the settings; every screen that changes one calls this at once.</summary>
    public int SaveSystem() => setRecord(SystemRecord, app.sys_save, app.sys_save.Length);

    public int SavePoints() => data_idx_save_short(app.kakin_hensu, PointsRecord, 0, app.kakin_hensu.Length);

    /// <summary>Looks for the system save; without one this is a first start, and one is made.</summary>
    public void initRecordStore()
    {
        WarnOfFolder();
        bool first = ReadSystem() == null && !IsLeftAlone(SystemRecord);
        gamIniFlg = gamIniFlg2 = first;
        if (first) game_language_set();
    }

    /// <summary>The stored settings. Null: there are none, or none that the game has ever written.</summary>
    sbyte[]? ReadSystem() => ReadOrLeave(SystemRecord, app.sys_save.Length) is { } settings && settings[Setting.Written] != 0 ? settings : null;

    /// <summary>Stores the language in force in the system save.</summary>
    public void game_language_set()
    {
        app.sys_save[Setting.Language] = (sbyte)(japan ? 0 : 1);
        SaveSystem();
    }

    /// <summary>The stored language: 0 Japanese, 1 English, -1 when nothing is stored.</summary>
    public int game_language_get() => ReadSystem()?[Setting.Language] ?? -1;
}
