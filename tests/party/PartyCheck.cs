/*
 * Reads a game's party for other tests and changes nothing in it. Members, Teams, Owned and InBag
 * return arrays of their own, fit for comparing before and after. Consistent goes through roster,
 * teams, list of things and all characters, and Is stops it at the first rule that is broken, so
 * later steps may rely on earlier ones.
 */
using Tollmire.Party;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Tests.Party;

/// <summary>Who belongs to a party, what it owns, and what is true of every party, whatever has happened to it.</summary>
static class PartyCheck
{
    public static short[] Members(GameLib app) => app.scr_hensu[PartyModel.Roster..(PartyModel.Roster + PartyModel.RosterSize)];
    public static short[] Teams(GameLib app) => app.scr_hensu[PartyModel.Teams..(PartyModel.Teams + PartyModel.TeamCount * PartyModel.TeamSize)];

    /// <summary>How many there are of each item, in the bag and on the heroes, or in the bag alone.</summary>
    public static int[] Owned(PartyModel party) => [.. Enumerable.Range(0, party.Items).Select(item => party.get_have_item_num(item, 0))];
    public static int[] InBag(PartyModel party) => [.. Enumerable.Range(0, party.Items).Select(item => party.get_have_item_num(item, 1))];

    public static void Consistent(gameSystem game)
    {
        PartyModel party = game.party;
        ReadOnlySpan<short> hensu = game.app.scr_hensu;
        ReadOnlySpan<short> roster = hensu.Slice(PartyModel.Roster, PartyModel.RosterSize), teams = hensu.Slice(PartyModel.Teams, 12);

        // The roster is filled from the front and ends with -1, so at least one free place has to
        // be left. The check below must come first: the slices up to members would throw on -1.
        int members = roster.IndexOf((short)-1);
        Is(members >= 0 && !roster[members..].ContainsAnyExcept((short)-1), "the roster has a gap");
        Is(Distinct(roster[..members]), "somebody has joined twice");
        bool leaders = false;
        for (int team = 0; team < 3; team++)
        {
            ReadOnlySpan<short> places = teams.Slice(4 * team, 4);
            leaders |= places[0] >= 0;
            // Team in the record counts from 1 and 0-based team places must agree with it: who
            // stands in places 4 to 7 needs Team 2.
            foreach (short chr in places)
                if (chr >= 0) Is(roster[..members].Contains(chr) && party.Member(chr).Team == team + 1, $"{chr} is not really in team {team}");
        }
        Is(Distinct(teams), "somebody is in the teams twice");
        // With no leader anywhere the team on the field may be empty, as before anybody has
        // joined.
        Is(!leaders || teams[4 * hensu[PartyModel.CurrentTeam]] >= 0, "the team on the field has no leader");

        int listed = hensu[1237], held = 0;
        ReadOnlySpan<short> list = hensu.Slice(1238, listed);
        for (int item = 0; item < game.data.ItemCount; item++)
        {
            int count = party.get_have_item_num(item, 1);
            Is(count >= 0, $"item {item} is owed");
            if (game.data.IsEquipment(item) || count == 0) continue;
            held++;
            Is(list.Contains((short)item), $"item {item} is not listed");
        }
        // Each thing held was found in the list, so equal numbers also rule out doubles and
        // entries for things that are gone: 3 kinds held and 4 entries fail.
        Is(held == listed, "the list of things has entries too many");

        // This covers characters outside the party, too. get_stat and chr_para_get number
        // differently: parameters 6 and 7 are HP and MP now, 8 and 13 the most there can be.
        for (int chr = 0; chr < Count; chr++)
        {
            int job = party.Member(chr).Job;
            for (int stat = 0; stat < 6; stat++) Is(party.get_stat(chr, stat, 0) is >= 0 and <= 9999, $"stat {stat} of {chr}");
            Is(party.chr_para_get(chr, 6) is >= 0 and var hp && hp <= party.chr_para_get(chr, 8), $"HP of {chr}");
            Is(party.chr_para_get(chr, 7) is >= 0 and var mp && mp <= party.chr_para_get(chr, 13) && mp <= 999, $"MP of {chr}");
            Is(party.Member(chr).Rank <= (job == HeroJob ? 19 : 9) && (job == HeroJob) == (chr < Heroes), $"job of {chr}");
        }
    }

    static bool Distinct(ReadOnlySpan<short> characters)
    {
        // One bit for each character: 5 sets bit 5, and a second 5 finds it set. An int tells 0 to
        // 31 apart, as C# shifts by the count modulo 32. Free places are skipped, since -1 may
        // come often.
        int seen = 0;
        foreach (short chr in characters)
        {
            if (chr < 0) continue;
            if ((seen >> chr & 1) != 0) return false;
            seen |= 1 << chr;
        }
        return true;
    }

    static void Is(bool holds, string what)
    {
        if (!holds) Assert.Fail(what);
    }
}
