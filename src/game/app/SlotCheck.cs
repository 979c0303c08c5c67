// Tells a saved game from a damaged file by the numbers that the game takes as places in its tables.
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    public static bool Within(int value, int least, int most) => value >= least && value <= most;

    /// <summary>
    /// Ends at the first value out of range, and the order counts: the map number is known to be a
    /// place in map_pla_cnt_tbl before IsOnMap gets it.
    /// </summary>
    bool IsSound(sbyte[] flg, short[] hensu)
    {
        const int FirstWithoutPeople = 30, LastWithoutPeople = 35;      // maps of the tables that nobody can enter
        int number = hensu[hensu_map];
        if (!Within(number, 0, data.map_pla_cnt_tbl.Length - 1) || Within(number, FirstWithoutPeople, LastWithoutPeople) || !Within(hensu[hensu_place], 0, 3))
            return false;
        if (!Within(hensu[hensu_pos_muki], Facing.Right, Facing.Down) || !map.IsOnMap(number, hensu[hensu_pos_x], hensu[hensu_pos_y])) return false;
        if (!Within(hensu[hensu_town], 0, data.map_str.Length - 1)) return false;
        if (!Within(flg[flg_difficulty], 0, 3) || !Within(hensu[CurrentTeam], 0, TeamCount - 1)) return false;
        foreach (short chr in hensu.AsSpan(Roster, RosterSize))
            if (!Within(chr, -1, Count - 1)) return false;
        // The members of all teams count, not only of the current one: a single one with Hp above
        // 0 is enough. -1 passes the range test as an empty place, and chr >= 0 then keeps it away
        // from MemberIn.
        bool lives = false;
        foreach (short chr in hensu.AsSpan(Teams, TeamCount * TeamSize))
        {
            if (!Within(chr, -1, Count - 1)) return false;
            lives |= chr >= 0 && MemberIn(hensu, chr).Hp > 0;
        }
        if (!lives) return false;
        // Goes over the records of characters in no team as well, so one bad record refuses the
        // whole game.
        for (int chr = 0; chr < Count; chr++)
            if (!IsCharacter(MemberIn(hensu, chr))) return false;
        return true;
    }

    bool IsCharacter(in Member member)
    {
        // -1 is allowed beside the places in name_str_tbl.
        foreach (short code in member.Name)
            if (!Within(code, -1, data.name_str_tbl.Length - 1)) return false;
        foreach (short item in member.Equipment)
            if (item != -1 && !data.IsEquipment(item)) return false;        // an empty record would wear potions
        foreach (short rank in member.Ranks)
            if (!Within(rank, 0, 19)) return false;
        // Both bounds are inclusive, so a level of 0 passes.
        return Within(member.Level, 0, TopLevel) && Within(member.Job, 0, HeroJob) && Within(member.Sex, 0, 1) && Within(member.Race, 0, 2);
    }
}
