// Who belongs to the party: the roster of all who have joined, and three teams of up to four with a leader each.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>For whoever joins the party and no team yet.</summary>
    public const int NoTeam = -1;

    /// <summary>
    /// Lets a character join the party and a team: 0-2 that one, more the first with a leader and room, less none.
    /// A hero always leads the first team that has no leader.
    /// Gives the team, 3 for the roster alone, -1 when the character had joined before and finds no place.
    /// </summary>
    public int add_party(int chr, int mode)
    {
        if ((uint)chr >= Count) return -1;
        int result = JoinRoster(chr) ? 3 : -1;
        if (mode >= 0)
        {
            bool placed = btl_party_idx(chr) >= 0;
            if (placed && chr < Heroes) result = -1;
            int place = placed ? -1 : FreePlace(chr, mode);
            if (place >= 0)
            {
                result = place / TeamSize;
                hensu[Teams + place] = (short)chr;
                Record(chr).Team = (short)(result + 1);
            }
        }
        ChooseCurrentTeam();
        return result;
    }

    bool JoinRoster(int chr)
    {
        int members = Members.Length;
        if (members == Count || Members.Contains((short)chr)) return false;
        hensu[Roster + members] = (short)chr;
        Record(chr).Team = 0;
        return true;
    }

    /// <summary>Place of a character among the twelve of all teams, or -1.</summary>
    public int btl_party_idx(int chr) => hensu.AsSpan(Teams, TeamCount * TeamSize).IndexOf((short)chr);

    int FreePlace(int chr, int mode)
    {
        for (int place = 0; place < TeamCount * TeamSize; place++)
        {
            if (hensu[Teams + place] >= 0) continue;
            int team = place / TeamSize;
            bool leads = place % TeamSize == 0, hasLeader = hensu[Teams + team * TeamSize] >= 0;
            if (chr < Heroes ? leads : mode < TeamCount ? team == mode : !leads && hasLeader) return place;
        }
        return -1;
    }

    /// <summary>Takes a character out of the team and out of the party; those behind move up.</summary>
    public void remove_party(int chr)
    {
        for (int team = 0; team < TeamCount; team++)
            if (MoveUp(hensu.AsSpan(Teams + team * TeamSize, TeamSize), chr)) Record(chr).Team = 0;
        MoveUp(hensu.AsSpan(Roster, Count), chr);
        ChooseCurrentTeam();
    }

    public static bool MoveUp(Span<short> places, int chr)
    {
        int place = places.IndexOf((short)chr);
        if (place < 0 || chr < 0) return false;
        places[(place + 1)..].CopyTo(places[place..]);
        places[^1] = -1;
        return true;
    }

    /// <summary>The team on the field always has a leader, as long as any team has.</summary>
    void ChooseCurrentTeam()
    {
        if (hensu[Teams + hensu[CurrentTeam] * TeamSize] != -1) return;
        for (int team = 0; team < TeamCount; team++)
        {
            if (hensu[Teams + team * TeamSize] == -1) continue;
            hensu[CurrentTeam] = (short)team;
            return;
        }
    }

    /// <summary>The next team that has a hero goes on in the field. False: there is no other one.</summary>
    public bool TakeNextTeam()
    {
        int before = hensu[CurrentTeam];
        hensu[CurrentTeam] = (short)NextTeam(before);
        return hensu[CurrentTeam] != before;
    }

    /// <summary>A hero goes on in the field, first in his team.</summary>
    public void TakeTheLead(int hero)
    {
        for (int team = 0; team < TeamCount; team++)
        {
            Span<short> places = PlacesOf(team);
            int place = places.IndexOf((short)hero);
            if (place < 0) continue;
            hensu[CurrentTeam] = (short)team;
            (places[0], places[place]) = (places[place], places[0]);
        }
    }

    /// <summary>The next team that has a hero, the same one when there is no other.</summary>
    public int NextTeam(int team)
    {
        int next = team;
        do next = (next + 1) % TeamCount;
        while (next != team && HeroOf(next) < 0);
        return next;
    }

    /// <summary>Number of fighters in a battle.</summary>
    public int player_num_get()
    {
        int count = 0;
        foreach (short slot in hensu.AsSpan(BattleSlots, BattleSlotCount))
            if (slot >= 0) count++;
        return count;
    }

    /// <summary>Number of teams that have a leader.</summary>
    public int get_party_num()
    {
        int count = 0;
        for (int team = 0; team < TeamCount; team++)
            if (hensu[Teams + team * TeamSize] >= 0) count++;
        return count;
    }

    /// <summary>The hero of a team, counted from the one on the field; -1 when there is none.</summary>
    public int get_party_main_chr(int party_idx) => HeroOf((hensu[CurrentTeam] + party_idx) % TeamCount);

    /// <summary>The hero of a team, who need not stand first in it; -1 when there is none.</summary>
    public int HeroOf(int team)
    {
        foreach (short chr in PlacesOf(team))
            if (chr is >= 0 and < Heroes) return chr;
        return -1;
    }

    /// <summary>The place in which a member fights.</summary>
    public int btl_narabi_idx_get(int chr) => Math.Max(hensu.AsSpan(BattleSlots, TeamSize).IndexOf((short)chr), 0);

    /// <summary>Brings the battle rows of all members into order: 0, 1, and 2 for anything else.</summary>
    public void narabi_chk()
    {
        foreach (short chr in Members)
            if (Member(chr).Row > 1) Record(chr).Row = 2;
    }
}
