// The tables inside scripts: who stands on the map, who starts which event, who says what. The first entry
// whose conditions all hold is the answer. Conditions can also act, as long as all before them held.
namespace Tollmire.Script;

public sealed partial class EventScripts
{
    const int EndOfEntry = 255, EndBeforeWay = 230, EndOfTable = 254;
    const int NobodyInParticular = 200, GetsItem = 13;

    /// <summary>How a table is read.</summary>
    const int FirstHit = 0, Collect = 1, Resume = 2;

    /// <summary>
    /// Scans a table whose entries have base_size data bytes. Answers the place of the first entry that holds, or -1;
    /// when collecting, notes every entry and answers 0. In check mode nothing acts.
    /// </summary>
    public int scr_action_chk_sub(int start_idx, int base_size, int makFlg, int chk_mode)
    {
        app.set_par_flg = 0;
        app.makFlgCnt = app.makWorpCnt = 0;
        bool wantsSubject = false;
        int at = start_idx;
        if (makFlg == Resume)
        {
            at = (ushort)hensu[2];
            hensu[3] = 0;
            wantsSubject = hensu[11] != app.plyIdx && hensu[11] != NobodyInParticular;
            if (ByteAt(at) == EndOfTable)
            {
                hensu[2] = 0;
                return -1;
            }
        }
        while (fault == null)
        {
            bool quiet = chk_mode != 0 || ByteAt(at + 1) == GetsItem && flags[2] != 0;
            int end = at + base_size;
            bool holds = ReadConditions(ref end, quiet, chk_mode != 0, out bool namesSubject);
            if (wantsSubject && !namesSubject) holds = false;
            int code = ByteAt(end);
            if (makFlg == Collect)
            {
                NoteEntry(at, holds);
                if (code == EndOfTable) return 0;
            }
            else if (holds || code == EndOfTable)
            {
                if (makFlg == Resume) hensu[2] = (short)end;
                return holds ? at : -1;
            }
            NoteSearch(end - at);
            at = end;
        }
        return -1;
    }

    void NoteEntry(int at, bool holds)
    {
        if (ByteAt(at) == EndBeforeWay)
        {
            if (ByteAt(at + 3) >> 4 == 13 && app.makWorpCnt < app.makWorpIdx.Length)
                app.makWorpIdx[app.makWorpCnt++] = holds ? at : 0;
        }
        else if (app.makFlgCnt < app.makFlgIdx.Length)
            app.makFlgIdx[app.makFlgCnt++] = holds ? at : 0;
    }

    /// <summary>Reads the codes of one entry up to its end code.</summary>
    bool ReadConditions(ref int at, bool quiet, bool checkOnly, out bool namesSubject)
    {
        bool holds = true;
        namesSubject = false;
        while (fault == null)
        {
            int code = ByteAt(at);
            if (code is EndOfEntry or EndBeforeWay or EndOfTable) break;
            at++;
            switch (code)
            {
                case 231:
                    holds &= AreaHolds(ref at);
                    break;
                case 232:
                    int mode = ByteAt(at++);
                    for (; ByteAt(at) < 230 && fault == null; at++)
                        if (holds && !quiet) namesSubject |= ActOnCharacter(mode, ByteAt(at));
                    break;
                case 233:
                    if (holds && !quiet) party.item_chk(ByteAt(at), ByteAt(at + 1));
                    at += 2;
                    break;
                case 234:
                    if (holds && !quiet) { hensu[ByteAt(at)] = (short)ByteAt(at + 1); app.chrMakChk = true; }
                    at += 2;
                    break;
                case 235:
                    if (holds && !quiet) { SetTableFlag(ByteAt(at), ByteAt(at + 1)); app.chrMakChk = true; }
                    at += 2;
                    break;
                case 236:
                    if (holds) { app.makParCnt = 0; app.set_par_flg = 1; }
                    for (; ByteAt(at) < 230 && fault == null; at++)
                        if (holds && !checkOnly && app.makParCnt < app.makParDat.Length)
                            app.makParDat[app.makParCnt++] = (sbyte)ByteAt(at);
                    break;
                case 237 or 238:
                    holds &= ListNames(hensu[code == 237 ? 10 : 11], ref at);
                    namesSubject |= code == 238;
                    break;
                case 239:
                    int item = data.item_base_tbl[Math.Min(ByteAt(at), data.item_base_tbl.Length - 1)] + ByteAt(at + 1);
                    int expected = ByteAt(at + 2);
                    at += 3;
                    app.item_chk_cnt = ByteAt(at) < 230 ? ByteAt(at++) : 1;
                    holds &= party.item_chk(item, 2) == expected;
                    break;
                case >= 240 and <= 245:
                    holds &= Test(code + 6, flags[ByteAt(at)], ByteAt(at + 1));
                    at += 2;
                    break;
                case >= 246 and <= 251:
                    holds &= Test(code, hensu_chk_data_get(ByteAt(at), ByteAt(at + 1)), ByteAt(at + 1));
                    at += 2;
                    break;
                case 252:
                    for (; ByteAt(at) < 230 && fault == null; at++) holds &= MapFlag(ByteAt(at)) == 0;
                    break;
                case 253:
                    for (; ByteAt(at) < 230 && fault == null; at++)
                        holds &= ByteAt(at) is >= 6 and <= 9 and int set
                            ? (flags[set] >> (flags[10] & 31) & 1) != 0
                            : MapFlag(ByteAt(at)) == 1;
                    break;
            }
        }
        return holds;
    }

    /// <summary>The cell that the hero checks lies in an area, or is the given cell.</summary>
    bool AreaHolds(ref int at)
    {
        bool sized = (ByteAt(at) & 15) == 1;
        int x = ByteAt(at + 1), y = ByteAt(at + 2);
        int w = sized ? ByteAt(at + 3) : 0, h = sized ? ByteAt(at + 4) : 0;
        at += sized ? 5 : 3;
        int px = hensu[294], py = hensu[295];
        return px >= x * 64 && px <= (x + w) * 64 && py >= y * 64 && py <= (y + h) * 64;
    }

    /// <summary>Hides or shows a field character, or puts it back to its place. Only the last names it as the subject.</summary>
    bool ActOnCharacter(int mode, int slot)
    {
        const int Hidden = 0x02 | 0x40 | 0x80, Gone = 0x10;
        if (slot >= app.gchr_flg.Length) return false;
        if (mode == 1) app.gchr_flg[slot] |= Hidden;
        else if (mode == 2) app.gchr_flg[slot] &= ~Hidden;
        else if (mode == 0)
        {
            app.gchr_flg[slot] &= ~Gone;
            chars.gchr_Reset(slot);
            app.map_rewrite_flg = 1;
            return true;
        }
        return false;
    }

    /// <summary>Flags 6 to 9 are sets of bits; flag 10 says which bit is meant.</summary>
    void SetTableFlag(int flag, int value)
    {
        if (flag is < 6 or > 9) { flags[flag] = (sbyte)value; return; }
        int set = (byte)flags[flag], bit = 1 << (flags[10] & 31);
        flags[flag] = (sbyte)(value != 0 ? set | bit : set & ~bit);
    }

    bool ListNames(int subject, ref int at)
    {
        app.chkChrHit = -1;
        for (int n = 0; ByteAt(at) < 230 && fault == null; n++, at++)
            if (ByteAt(at) == subject) app.chkChrHit = n;
        return app.chkChrHit >= 0;
    }

    /// <summary>A flag as the tables see it: those of the vehicles tell whether one stands on this map.</summary>
    int MapFlag(int flag) => flag switch
    {
        54 => chars.world_flg_ride_map_get(1),
        58 => chars.world_flg_ride_map_get(2),
        65 => chars.world_flg_ride_map_get(3),
        _ => flags[flag],
    };

    /// <summary>The six tests by their condition code.</summary>
    static bool Test(int code, int value, int against) => code switch
    {
        246 => value != against,
        247 => value == against,
        248 => value < against,
        249 => value > against,
        250 => value <= against,
        251 => value >= against,
        _ => false,
    };

    /// <summary>A variable as tests see it: four of them stand for something that is looked up.</summary>
    public int hensu_chk_data_get(int hensu_no, int num)
    {
        switch (hensu_no)
        {
            case 32: return 1;
            case 91: return Array.IndexOf(hensu, (short)num, 269, 6) >= 0 ? num : -1;
            case 92: return app.gchr_muki[app.plyIdx];
            case 171:
                int job = hensu[171];
                hensu[171] = 0;
                return SomebodyWantsScroll(job) ? 1 : 0;
            default:
                return (uint)hensu_no < (uint)hensu.Length ? hensu[hensu_no] : Break(app.scr_idx, $"reads variable {hensu_no}");
        }
    }

    /// <summary>A companion has mastered a job (99: any) whose scroll is still rare in the party.</summary>
    bool SomebodyWantsScroll(int job)
    {
        const int Any = 99, Mastered = 9, FirstScroll = 39, Jobs = 16;
        for (int i = 0; i < 30; i++)
        {
            int chr = hensu[7901 + i];
            if (chr is < 3 or > 18) continue;
            for (int j = 0; j < Jobs; j++)
                if ((job == j || job == Any && flags[518 + j] == 0) && hensu[Record(chr) + 72 + j] >= Mastered && ScrollCount(j) <= 2)
                    return true;
        }
        return false;

        int ScrollCount(int j)
        {
            int count = party.get_have_item_num(FirstScroll + j, 0);
            int skill = data.item_dat_tbl[FirstScroll + j][1];
            if (skill >= 336) return count;
            for (int hero = 0; hero < 3; hero++)
                count += hensu[Record(hero) + 27 + skill / 16] >> skill % 16 & 1;
            return count;
        }
    }

    static int Record(int chr) => 4001 + 130 * chr;

    /// <summary>The place behind a numbered message's marker, searched forward up to the next label; -1 when there is none.</summary>
    public int chk_scr_msg(int start, int chknum)
    {
        const int MatchesAll = 9999;
        if (start < 0) start = (ushort)start;
        int at = start, found = -1;
        app.scr_now_chk_msg = -1;
        for (; at < scriptSize && found < 0; at++)
        {
            int b = app.scr_data[at];
            if (b == LabelMark && at + 1 < scriptSize && app.scr_data[at + 1] == LabelMark2) break;
            if (b != '\\') continue;
            int number = 0, next = at + 1;
            while (next < scriptSize && app.scr_data[next] is >= (byte)'0' and <= (byte)'9' && number < 100_000_000)
                number = number * 10 + app.scr_data[next++] - '0';
            if (next >= scriptSize || app.scr_data[next] != 0 || number != chknum && number != MatchesAll) continue;
            app.scr_now_chk_msg = number;
            found = next + 1;
        }
        NoteSearch(at - start);
        return found;
    }
}
