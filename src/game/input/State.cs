namespace Tollmire;

/// <summary>Working state of keys, touches and virtual buttons.</summary>
public sealed partial class GameLib
{
    /// <summary>Key words, a bit for each button: held, let go or confirmed, just pressed, held and repeating.</summary>
    public long joy, joyTrg, joyNowTrg, joyCnt;

    /// <summary>Held keys of the step before, keys noted between two steps, and the key word of the pad.</summary>
    public long joyOld, joy_mem, joyPad;

    /// <summary>Steps during which the key words stay empty, plus one.</summary>
    public long joy_wait;

    /// <summary>Repeat counters of the pad.</summary>
    public long joyCntPad, joyCntPadCnt;

    /// <summary>Keys of the slide queue.</summary>
    public long joySripKey;

    /// <summary>Steps that held keys have been repeating.</summary>
    public sbyte joyCnt_cnt;

    /// <summary>1: buttons smaller than 64 pixels get a target of 64.</summary>
    public sbyte sys_key_req_hosei_flg;

    /// <summary>Captions of the two soft keys: the number wanted (-1 none), and the number shown.</summary>
    public int sftKeyChg, sftKeyChg2, sftKeyNum, sftKeyNum2;
    public readonly string[] soft_label = ["", ""];
}
