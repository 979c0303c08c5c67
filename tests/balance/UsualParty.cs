using Tollmire.Party;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Tests.Balance;

/// <summary>The party that balance.md speaks of: it has fought at every level and wears what the last town sells.</summary>
static class UsualParty
{
    /// <summary>She begins in front, and nobody leaves her there.</summary>
    const int Sorrel = 1;

    /// <summary>Sends these teams, and nobody else, into the next battle.</summary>
    public static void Muster(Play play, int[][] teams, int level, bool behind)
    {
        short[] record = play.app.scr_hensu;
        foreach (int chr in teams.SelectMany(team => team))
        {
            Train(play, chr, level);
            if (behind || chr == Sorrel) play.game.party.PutInRow(chr, BackRow);
        }
        record.AsSpan(PartyModel.Teams, PartyModel.TeamCount * PartyModel.TeamSize).Fill(-1);
        for (int team = 0; team < teams.Length; team++)
            for (int place = 0; place < teams[team].Length; place++) record[PartyModel.Teams + PartyModel.TeamSize * team + place] = (short)teams[team][place];
    }

    static void Train(Play play, int chr, int level)
    {
        const int PointsPerFight = 10;      // in tenths
        PartyModel party = play.game.party;
        short[] record = play.app.scr_hensu;
        int joined = chr < Heroes ? 0 : party.Member(chr).Level;
        party.add_party(chr, 0);
        level = Math.Min(level, TopLevel + 1);
        party.Record(chr).Level = (short)(level - 1);
        double fights = Enumerable.Range(0, level - 1).Skip(joined).Sum(FightsFrom);
        party.skl_point_add(chr, (int)(fights * PointsPerFight / 10), 1);
        if (chr < Heroes) Outfit.Wear(party, chr, level);
        party.lvup_dat_set(chr, 2);
    }

    /// <summary>Fights that it takes to rise from a level, counted from 0.</summary>
    static double FightsFrom(int level) => level switch
    {
        < 10 => 4.5 + 0.45 * level,
        < 50 => 9 + 0.09 * (level - 10),
        < 70 => 12.6 + 0.2 * (level - 50),
        _ => 16.6 + 0.1 * (level - 70),
    };

    /// <summary>Nobody begins an ordinary fight quite fresh: with 75 to 100 % of the HP and 50 to 100 % of the MP.</summary>
    public static void Tire(Play play, Random luck)
    {
        foreach (int chr in Enumerable.Range(0, Count).Where(chr => play.game.party.Member(chr).Team != 0))
        {
            play.game.party.SetHp(chr, play.game.party.chr_para_get(chr, Parameter.MostHp) * luck.Next(75, 101) / 100);
            play.game.party.SetMp(chr, play.game.party.chr_para_get(chr, Parameter.MostMp) * luck.Next(50, 101) / 100);
        }
    }

    /// <summary>What somebody carries who goes to a boss.</summary>
    public static void Pack(Play play, int level)
    {
        int size = level switch { < 14 => 0, < 30 => 1, < 48 => 2, _ => 3 };
        const int Potion = 0, Herb = 5, Stew = 14, HighStew = 15, Teardrop = 17, FirstCure = 32, FirstThrown = 58;
        play.game.party.AddItems(Potion + size, 5);
        play.game.party.AddItems(Herb + size, 3);
        play.game.party.AddItems(Teardrop, 2);
        for (int i = 0; i < 3; i++) play.game.party.AddItems(FirstCure + i, 2);
        for (int i = 0; i < 4; i++) play.game.party.AddItems(FirstThrown + i, 4);
        if (level > 24) play.game.party.AddItems(level < 52 ? Stew : HighStew, 3);
    }
}
