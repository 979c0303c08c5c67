// What others may look at, and only this room changes.
namespace Tollmire.Script;

public sealed partial class EventScripts
{
    /// <summary>The system dialog: open or not, its age in frames, and the smaller texts below its own.</summary>
    public int diaTim { get; private set; }

    public readonly string[] dia_sub_str = ["", "", "", "", ""];

    /// <summary>The script of the current map: the common part, then the map's own. Commands write their work variables into it.</summary>
    public readonly byte[] scr_data = new byte[140000];

    /// <summary>Read position of the commands, -1 while no script runs.</summary>
    public int scr_idx { get; private set; } = -1;

    /// <summary>How many calls are in progress.</summary>
    public int ret_cnt { get; private set; }

    /// <summary>A message number above 65535, handed from one command to the next.</summary>
    public int scr_work32 { get; private set; }

    /// <summary>Parameters that the last table hit hands to the next command.</summary>
    public readonly int[] makParDat = new int[64];

    sbyte set_par_flg;

    /// <summary>Place in its list of the character that matched last, -1 for none.</summary>
    int chkChrHit;

    /// <summary>Characters and ways of the last look at the character table: position of the entry, 0 when it doesn't hold.</summary>
    public readonly int[] makFlgIdx = new int[180];

    public short makFlgCnt { get; private set; }

    public readonly int[] makWorpIdx = new int[120];

    public short makWorpCnt { get; private set; }
}
