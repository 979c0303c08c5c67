// What a text does with the party: a night's rest, new members, levels and equipment.
using Tollmire.Party;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Talk;

public sealed partial class Messages
{
    public const int AnyTeam = 3;

    ReadOnlySpan<short> Roster => app.scr_hensu.AsSpan(PartyModel.Roster, PartyModel.RosterSize);

    /// <summary>A night in a bed: for everybody, or for those who are named.</summary>
    void Rest(ReadOnlySpan<int> who)
    {
        foreach (short chr in Roster)
            if (chr >= 0 && (who.IsEmpty || who.Contains(chr))) party.Refresh(chr);
    }

    /// <summary>A hero brings his things along. Of what the party has a hundred times by now, one is left behind.</summary>
    void Join(int chr, int team)
    {
        if ((uint)chr >= Count) return;
        party.add_party(chr, team);
        LeaveSurplus(chr);
        party.ace_equ_para_hosei();
    }

    /// <summary>What a hero's accessories gave to his team goes with him.</summary>
    void Leave(int chr)
    {
        party.remove_party(chr);
        party.ace_equ_para_hosei();
    }

    void LeaveSurplus(int chr)
    {
        const int TooMany = 100;
        foreach (short item in party.Member(chr).Equipment)
        {
            if (item < 0 || party.get_have_item_num(item, 0) < TooMany) continue;
            party.item_chk(item, PartyModel.Remove);
        }
    }

    /// <summary>To the level of somebody else (1), so much above the best of all (0), or to a level that players see (all else). Nobody falls.</summary>
    void RaiseLevel(int chr, int mode, int value)
    {
        const int ToThatOf = 1, AboveBest = 0;
        if ((uint)chr >= Count || mode == ToThatOf && (uint)value >= Count) return;
        int best = 0;
        foreach (short member in Roster)
            if (member >= 0) best = Math.Max(best, party.Member(member).Level);
        int own = party.Member(chr).Level,
            level = mode switch { ToThatOf => party.Member(value).Level, AboveBest => own < best ? best + value : own, _ => value - 1 };
        if (level > own) party.ReachLevel(chr, level, PartyModel.SetNext);
    }

    /// <summary>Puts on the item of a place in its list, which comes from nowhere; or 9999: takes off what is there.</summary>
    void Equip(int chr, int kind, int item)
    {
        const int SecondAccessory = 8, TakeOff = PartyModel.TakeOff;
        int slot = kind == SecondAccessory ? PartyModel.SlotCount - 1 : kind - 1;
        if ((uint)slot >= PartyModel.SlotCount || (uint)chr >= Count) return;
        int first = data.item_base_tbl[Math.Min(kind, PartyModel.SlotCount - 1)];
        party.item_soubi_sub(slot, TakeOff, chr, item == TakeOff ? -1 : first + item, 0, 0);
    }
}
