using Tollmire.Party;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Tests.Party;

/// <summary>A new game, and short ways to make a party of it.</summary>
public abstract class PartyFixture : IDisposable
{
    protected readonly Play play = new();
    protected GameLib app => play.app;
    protected PartyModel party => play.game.party;
    protected short[] hensu => app.scr_hensu;

    protected PartyFixture() => play.game.sys.game_data_init();
    public void Dispose() => play.Dispose();

    protected short[] Team(int team) => hensu[(PartyModel.Teams + 4 * team)..(PartyModel.Teams + 4 * team + 4)];

    /// <summary>Puts these characters into the teams, in this order: the first four into team 0.</summary>
    protected void SetTeams(params int[] members)
    {
        for (int chr = 0; chr < Count; chr++) party.remove_party(chr);
        for (int place = 0; place < members.Length; place++)
        {
            if (members[place] < 0) continue;
            party.add_party(members[place], -1);
            hensu[PartyModel.Teams + place] = (short)members[place];
            party.Record(members[place]).Team = (short)(place / 4 + 1);
        }
    }

    protected void SetHpAndMp(int chr, int hp, int mp)
    {
        party.SetHp(chr, hp);
        party.SetMp(chr, mp);
    }

    /// <summary>A stat that comes from the level alone.</summary>
    protected void SetStat(int chr, int stat, int value)
    {
        party.SetPart(chr, stat, PartyModel.Base, value);
        party.SetPart(chr, stat, PartyModel.Bonus, 0);
        party.SetPart(chr, stat, PartyModel.Worn, 0);
    }

    protected int HpOf(int chr) => party.chr_para_get(chr, Parameter.Hp);

    protected void WearFromNowhere(int chr, int slot, int item) => party.item_soubi_sub(slot, -1, chr, item, 0, 0);
}
