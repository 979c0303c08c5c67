// The codes behind an entry of a table: what must hold for it, and what is done as long as all before it held.
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Script;

public sealed partial class EventScripts
{
    /// <summary>Reads the codes of one entry up to its end code.</summary>
    bool ReadConditions(ref int at, bool quiet, out bool namesSubject)
    {
        bool holds = true;
        namesSubject = false;
        while (fault == null)
        {
            int code = ByteAt(at), a, b;
            if (code is TableCode.Next or TableCode.NextIsWay or TableCode.End) break;
            at++;
            bool acts = holds && !quiet;
            switch (code)
            {
                case TableCode.InArea:
                    holds &= AreaHolds(ref at);
                    break;
                case TableCode.ChangeCharacters:
                    int mode = ByteAt(at++);
                    while (Listed(ref at, out int slot))
                        if (acts) namesSubject |= ActOnCharacter(mode, slot);
                    break;
                case TableCode.ChangeItem:
                    (a, b) = Pair(ref at);
                    if (acts) party.item_chk(a, b);
                    break;
                case TableCode.SetVariable:
                    (a, b) = Pair(ref at);
                    if (!acts) break;
                    hensu[a] = (short)b;
                    chars.LookAgain();
                    break;
                case TableCode.SetFlag:
                    (a, b) = Pair(ref at);
                    if (!acts) break;
                    SetTableFlag(a, b);
                    chars.LookAgain();
                    break;
                case TableCode.Parameters:
                    if (holds) { makParCnt = 0; set_par_flg = true; }
                    while (Listed(ref at, out int number))
                        if (holds && makParCnt < makParDat.Length) makParDat[makParCnt++] = (sbyte)number;
                    break;
                case TableCode.Touched or TableCode.TouchedBy:
                    holds &= ListNames(hensu[code == TableCode.Touched ? 10 : 11], ref at);
                    namesSubject |= code == TableCode.TouchedBy;
                    break;
                case TableCode.HasItem:
                    (a, b) = Pair(ref at);
                    int expected = ByteAt(at++);
                    int amount = ByteAt(at) < TableCode.First ? ByteAt(at++) : 1;
                    holds &= party.item_chk(data.item_base_tbl[Math.Min(a, data.item_base_tbl.Length - 1)] + b, TestHeld, amount) == expected;
                    break;
                case >= TableCode.FlagIsNot and <= TableCode.FlagAtLeast:
                    (a, b) = Pair(ref at);
                    holds &= Test(code - TableCode.FlagIsNot + TableCode.VariableIsNot, flags[a], b);
                    break;
                case >= TableCode.VariableIsNot and <= TableCode.VariableAtLeast:
                    (a, b) = Pair(ref at);
                    holds &= Test(code, hensu_chk_data_get(a, b), b);
                    break;
                case TableCode.AllOff:
                    while (Listed(ref at, out int flag)) holds &= flags[flag] == 0;
                    break;
                case TableCode.AllOn:
                    while (Listed(ref at, out int flag))
                        holds &= flag is >= 6 and <= 9 ? (flags[flag] >> (flags[flg_bit_index] & 31) & 1) != 0 : flags[flag] == 1;
                    break;
            }
        }
        return holds;
    }

    /// <summary>The next number of a list; it ends at the next code.</summary>
    bool Listed(ref int at, out int number)
    {
        number = ByteAt(at);
        if (number >= TableCode.First || fault != null) return false;
        at++;
        return true;
    }

    (int, int) Pair(ref int at)
    {
        at += 2;
        return (ByteAt(at - 2), ByteAt(at - 1));
    }

    /// <summary>The cell that the hero checks lies in an area, or is the given cell.</summary>
    bool AreaHolds(ref int at)
    {
        bool sized = (ByteAt(at) & 15) == 1;
        int x = ByteAt(at + 1), y = ByteAt(at + 2);
        int w = sized ? ByteAt(at + 3) : 0, h = sized ? ByteAt(at + 4) : 0;
        at += sized ? 5 : 3;
        int px = hensu[hensu_pos_x], py = hensu[hensu_pos_y];
        return px >= x * CellSize && px <= (x + w) * CellSize && py >= y * CellSize && py <= (y + h) * CellSize;
    }

    /// <summary>Stops a field character or lets it go on, or puts it back to its place. True for the last: the entry is about that character.</summary>
    bool ActOnCharacter(int mode, int slot)
    {
        const CharacterMark Stopped = CharacterMark.StepsNoMore | CharacterMark.Still | CharacterMark.KeepsFacing;
        if (slot >= app.gchr.Length) return false;
        slot = hero.SlotOf(slot);
        if (mode == 1) app.gchr[slot].flg |= Stopped;
        else if (mode == 2) app.gchr[slot].flg &= ~Stopped;
        else if (mode == 0)
        {
            app.gchr[slot].flg &= ~CharacterMark.Hidden;
            chars.gchr_Reset(slot);
            return true;
        }
        return false;
    }

    /// <summary>Flags 6 to 9 are sets of bits; flag 10 says which bit is meant.</summary>
    void SetTableFlag(int flag, int value)
    {
        if (flag is < 6 or > 9) { flags[flag] = (sbyte)value; return; }
        int set = (byte)flags[flag], bit = 1 << (flags[flg_bit_index] & 31);
        flags[flag] = (sbyte)(value != 0 ? set | bit : set & ~bit);
    }

    bool ListNames(int subject, ref int at)
    {
        chkChrHit = -1;
        for (int n = 0; Listed(ref at, out int number); n++)
            if (number == subject) chkChrHit = n;
        return chkChrHit >= 0;
    }

    /// <summary>The six tests by their condition code.</summary>
    static bool Test(int code, int value, int against) => code switch
    {
        TableCode.VariableIsNot => value != against,
        TableCode.VariableIs => value == against,
        TableCode.VariableBelow => value < against,
        TableCode.VariableAbove => value > against,
        TableCode.VariableAtMost => value <= against,
        TableCode.VariableAtLeast => value >= against,
        _ => false,
    };

    /// <summary>A variable as tests see it: four of them stand for something that is looked up.</summary>
    public int hensu_chk_data_get(int hensu_no, int num)
    {
        switch (hensu_no)
        {
            case 32: return 1;
            case 91: return num == (short)num && Array.IndexOf(hensu, (short)num, BattleSlots, BattleSlotCount) >= 0 ? num : -1;
            case 92: return hero.Self.muki;
            case 171:
                int job = hensu[hensu_scroll_job];
                hensu[hensu_scroll_job] = 0;
                return SomebodyWantsScroll(job) ? 1 : 0;
            default:
                return (uint)hensu_no < (uint)hensu.Length ? hensu[hensu_no] : Break(scr_idx, $"reads variable {hensu_no}");
        }
    }

    /// <summary>A companion has mastered a job (99: any) whose scroll is still rare in the party.</summary>
    bool SomebodyWantsScroll(int job)
    {
        const int Any = 99, FirstScroll = Shop.PointsTrade.FirstScroll, Enough = 3;
        foreach (short chr in hensu.AsSpan(Roster, RosterSize))
        {
            if (chr is < Heroes or >= FirstAnimal) continue;
            for (int j = 0; j < HeroJob; j++)
                if ((job == j || job == Any && flags[flg_refused_scrolls + j] == 0) && party.Member(chr).Ranks[j] >= Mastered && ScrollCount(j) < Enough)
                    return true;
        }
        return false;

        // Those in the bag, and the heroes who have read one.
        int ScrollCount(int j)
        {
            int count = party.get_have_item_num(FirstScroll + j, 0), skill = data.Item(FirstScroll + j).Skill;
            for (int hero = 0; hero < Heroes; hero++) count += party.skill_syuutoku_chk(hero, skill);
            return count;
        }
    }
}
