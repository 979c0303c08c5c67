// What runs of a map's script, and what its commands hand to one another.
namespace Tollmire.Script;

public sealed partial class EventScripts
{
    /// <summary>The script of the current map: the common part, then the map's own. Commands write their work variables into it.</summary>
    public readonly byte[] scr_data = new byte[140000];

    /// <summary>Read position of the commands, -1 while no script runs; and how many calls are in progress.</summary>
    public int scr_idx { get; private set; } = -1;
    public int ret_cnt { get; private set; }

    /// <summary>Scripts may write every variable and flag, not only the open ranges.</summary>
    bool scr_unprotect_flg;

    /// <summary>A message number above 65535, handed from one command to the next.</summary>
    public int scr_work32 { get; private set; }

    /// <summary>Parameters that the last table hit hands to the next command.</summary>
    public readonly int[] makParDat = new int[64];
    public int makParCnt { get; private set; }
    bool set_par_flg;

    /// <summary>Others hand parameters to the next command as a table would.</summary>
    public void HandOver(ReadOnlySpan<int> numbers, int count)
    {
        numbers.CopyTo(makParDat);
        makParCnt = count;
    }

    /// <summary>Place in its list of the character that matched last, -1 for none.</summary>
    int chkChrHit;

    /// <summary>Characters and ways of the last look at the character table: position of the entry, 0 when it doesn't hold.</summary>
    public readonly int[] makFlgIdx = new int[FieldCharacter.Most], makWorpIdx = new int[Field.Map.FieldMap.MostWays];
    public short makFlgCnt { get; private set; }
    public short makWorpCnt { get; private set; }

    /// <summary>The character of the running event, and the story event of the current map (9999 none).</summary>
    int eve_chr_num, map_msg_eve;

    /// <summary>An event begins that belongs to nobody on the map.</summary>
    public void EventBelongsToNobody() => eve_chr_num = 0;

    /// <summary>One story event has led into another.</summary>
    public void GoOnAsEvent(int number) => map_msg_eve = hensu[hensu_event_id] = (short)number;

    /// <summary>Scripts write only the open ranges of variables and flags again, whatever one of them has asked for, and what was found is told.</summary>
    public void MessageEnds() => (scr_unprotect_flg, hensu[hensu_found_count]) = (false, 0);

    /// <summary>The system dialog: open or not, and its age in frames.</summary>
    public int dialogFlg { get; private set; }
    public int diaTim { get; private set; }
}
