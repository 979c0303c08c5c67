// The options of the option screen; their texts come from options.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>The system-save item that keeps option 0-26; -1 = it only does something.</summary>
    public readonly short[] sys_sav_tbl =
    [
         2,  // 0 Music Volume
        26,  // 1 Sound Effect Volume
        27,  // 2 Message Tone Volume
        -1,  // 3 Reset Volume
        28,  // 4 Control Mode
        -1,  // 5 Gamepad Settings
        29,  // 6 HP Restore Button
        30,  // 7 Zoom Mode
         3,  // 8 Vibration
        -1,  // 9 Default Settings
        41,  // 10 Language Settings
        25,  // 11 Difficulty
        43,  // 12 Battle Loading
        22,  // 13 Battle Effects
        45,  // 14 Battle Shortcut
        46,  // 15 Tap Effects
        51,  // 16 Auto Move
        67,  // 17 Menu Location
        53,  // 18 Battle Menu Location
        54,  // 19 Encounter Rate
        55,  // 20 Save Shortcut
        56,  // 21 World Map Button
        61,  // 22 Encounter Warning
        63,  // 23 Menu Transparency
        64,  // 24 Battle Commands
        65,  // 25 Mini Map
        66   // 26 Auto Sign In
    ];

    /// <summary>How many values an option has.</summary>
    public readonly sbyte[] opt_idx_cnt = [101, 101, 101, 1, 4, 1, 2, 2, 2, 1, 2, 4, 4, 2, 2, 2, 2, 2, 2, 5, 2, 2, 2, 2, 2, 5, 2];

    /// <summary>The option in each row of the screen, four rows a page. Some rows have a meaning of their own there: keep the order.</summary>
    public readonly sbyte[] opt_dat_idx =
    [
        0, 1, 2, 3,
        13, 14, 19, 11,
        4, 5, 16, 8,
        21, 20, 6, 25,
        12, 26, 10,
    ];

    public readonly Text[] opt_idx_str = new Text[27];

    /// <summary>Three lines that explain each option.</summary>
    public readonly Text[] opt_setumei_tbl = new Text[27 * 3];

    void ReadOptions()
    {
        foreach (TableText.Row row in TableText.Read("options.txt"))
        {
            Put(row, opt_idx_str);
            Put(row, opt_setumei_tbl, 3, lines: 3);
        }
    }
}
