// The tables inside scripts: who stands on the map, who starts which event, who says what. The first entry
// whose conditions all hold is the answer.
namespace Tollmire.Script;

public sealed partial class EventScripts
{
    public const int NobodyInParticular = 200;

    /// <summary>An event that hands something over: what its entry does waits while flag 2 tells that there is no room.</summary>
    const int GetsItem = 13;

    /// <summary>How a table is read.</summary>
    const int FirstHit = 0, Resume = 2;
    public const int Collect = 1;

    /// <summary>
    /// Scans a table whose entries have base_size data bytes. Answers the place of the first entry that holds, or -1;
    /// when collecting, notes every entry and answers 0.
    /// </summary>
    public int scr_action_chk_sub(int start_idx, int base_size, int makFlg)
    {
        set_par_flg = false;
        makFlgCnt = makWorpCnt = 0;
        bool wantsSubject = false;
        int at = start_idx;
        if (makFlg == Resume)
        {
            at = (ushort)hensu[hensu_msg_table_pos];
            hensu[hensu_event_kind] = 0;
            wantsSubject = hensu[hensu_event_target] != hero.plyIdx && hensu[hensu_event_target] != NobodyInParticular;
            if (ByteAt(at) == TableCode.End)
            {
                hensu[hensu_msg_table_pos] = 0;
                return -1;
            }
        }
        while (fault == null)
        {
            bool quiet = ByteAt(at + 1) == GetsItem && flags[flg_item_chk_result] != 0;
            int end = at + base_size;
            bool holds = ReadConditions(ref end, quiet, out bool namesSubject);
            if (wantsSubject && !namesSubject) holds = false;
            int code = ByteAt(end);
            if (makFlg == Collect)
            {
                NoteEntry(at, holds);
                if (code == TableCode.End) return 0;
            }
            else if (holds || code == TableCode.End)
            {
                if (makFlg == Resume) hensu[hensu_msg_table_pos] = (short)end;
                return holds ? at : -1;
            }
            NoteSearch(end - at);
            at = end;
        }
        return -1;
    }

    void NoteEntry(int at, bool holds)
    {
        int first = ByteAt(at);
        if (fault != null) return;
        if (first == TableCode.NextIsWay)
        {
            if (ByteAt(at + 3) >> 4 == 13 && makWorpCnt < makWorpIdx.Length)
                makWorpIdx[makWorpCnt++] = holds ? at : 0;
        }
        else if (makFlgCnt < makFlgIdx.Length)
            makFlgIdx[makFlgCnt++] = holds ? at : 0;
    }

    /// <summary>The place behind a numbered message's marker, searched forward up to the next label; -1 when there is none.</summary>
    public int chk_scr_msg(int start, int chknum)
    {
        const int MatchesAll = 9999;
        if (start < 0) start = (ushort)start;
        int at = start, found = -1;
        for (; at < scriptSize && found < 0; at++)
        {
            int b = scr_data[at];
            if (b == LabelMark && at + 1 < scriptSize && scr_data[at + 1] == LabelMark2) break;
            if (b != '\\') continue;
            int number = 0, next = at + 1;
            while (next < scriptSize && scr_data[next] is >= (byte)'0' and <= (byte)'9' && number < 100_000_000)
                number = number * 10 + scr_data[next++] - '0';
            if (next >= scriptSize || scr_data[next] != 0 || number != chknum && number != MatchesAll) continue;
            found = next + 1;
        }
        NoteSearch(at - start);
        return found;
    }
}
