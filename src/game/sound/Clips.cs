// Which clip each sound number means, and the clips loaded for them.
using Tollmire.Host;

namespace Tollmire.Sound;

/// <summary>A clip by name, and when it is loaded.</summary>
public sealed record AudioTable(string name, int flg);

public sealed partial class SoundDriver
{
    /// <summary>Kinds of clips: effects stay loaded, music only while it is heard.</summary>
    public const int AFLG_SE = 1, AFLG_BGM = 2;

    /// <summary>Slots that are filled, loaded and released together, and all slots.</summary>
    const int SeMax = 41, SeMax2 = 140;

    /// <summary>The first of them are music.</summary>
    const int Music = 10;

    /// <summary>All sound numbers: music 0-9, jingles 10-12, effects 13-29, notes of a pipe 30-37. The world map's music is always at hand.</summary>
    public static readonly AudioTable[] sample_table =
    [
        .. Enumerable.Range(1, 9).Select(n => new AudioTable($"bgm_{n:D2}", AFLG_BGM)),
        new("bgm_10", AFLG_SE),
        .. Enumerable.Range(1, 3).Select(n => new AudioTable($"jin_{n:D2}", AFLG_SE)),
        .. Enumerable.Range(1, 17).Select(n => new AudioTable($"se_{n:D2}", AFLG_SE)),
        .. ((string[])["do", "re", "mi", "fa", "so", "la", "ti", "do2"]).Select(note => new AudioTable("fx_whistle_" + note, AFLG_SE)),
    ];

    public readonly AudioTable?[] audio_name = new AudioTable?[SeMax2];
    public readonly IClip?[] audio_data = new IClip?[SeMax2];

    /// <summary>The music that was loaded when the clips were released; -1 none. The next load brings it back.</summary>
    public int release_bgm_no { get; private set; } = -1;

    /// <summary>Scripts and saved games name sounds too, so numbers are not to be trusted.</summary>
    static bool IsSound(int no) => (uint)no < (uint)sample_table.Length;

    /// <summary>Copies entries st to ed - 1, or the whole table when both are 0, to the slots from record_start on.</summary>
    public void snd_table_set(AudioTable[] audio_tbl, int record_start, int st, int ed)
    {
        if (st == 0 && ed == 0) ed = audio_tbl.Length;
        for (int slot = record_start; st < ed && slot < SeMax; st++, slot++)
        {
            audio_name[slot] = audio_tbl[st];
            if (slot < Music) Expect(audio_tbl[st].name);
        }
    }

    /// <summary>Music is the player's own, where he has any, or else the game's.</summary>
    void Expect(string name) => host.Sound.Expect(name, () => own.Read(name) ?? host.Assets.Read(name + ".ogg"));

    /// <summary>Loads the effects, and the music that a release has noted.</summary>
    public void snd_table_trans()
    {
        for (int no = 0; no < SeMax; no++)
        {
            if (audio_name[no] is not { } entry) continue;
            if (entry.flg != AFLG_SE)
            {
                if (release_bgm_no != no) continue;
                release_bgm_no = -1;
            }
            Unload(no);
            audio_data[no] = host.Sound.Load(entry.name);
        }
    }

    /// <summary>Mode 1 notes the music that is loaded, mode 0 unloads every clip.</summary>
    public void snd_table_release(int mode)
    {
        for (int no = 0; no < SeMax; no++)
        {
            if (audio_data[no] == null) continue;
            if (mode == 0) Unload(no);
            else if (audio_name[no]?.flg == AFLG_BGM) release_bgm_no = no;
        }
    }

    /// <summary>Effects that have names instead of numbers. Null: it can't be heard.</summary>
    readonly Dictionary<string, IClip?> named = [];

    /// <summary>Loads one of them, so that it sounds at once when its moment comes. False: it has been already.</summary>
    public bool Load(string name)
    {
        if (named.ContainsKey(name)) return false;
        named[name] = host.Sound.Load(name);
        if (!host.Assets.Has(name + ".ogg")) host.Machine.Report("sound " + name, $"The sound {name} is missing.");
        return true;
    }

    void Unload(int no)
    {
        audio_data[no]?.Dispose();
        audio_data[no] = null;
    }
}
