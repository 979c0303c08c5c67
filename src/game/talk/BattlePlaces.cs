// Who stands in which place of a battle, as texts see it and change it. The next battle fills the places anew.
using Tollmire.Party;

namespace Tollmire.Talk;

public sealed partial class Messages
{
    Span<short> BattlePlaces => app.scr_hensu.AsSpan(PartyModel.BattleSlots, PartyModel.BattleSlotCount);

    /// <summary>Who would fight in a place if a battle began now, -1 for nobody.</summary>
    int MemberIn(int place) => (uint)place < PartyModel.TeamSize ? party.PlacesOf(app.scr_hensu[PartyModel.CurrentTeam])[place] : -1;

    void TakePlace(int place)
    {
        Span<short> places = BattlePlaces;
        int free = places.IndexOf((short)-1);
        if ((uint)place >= PartyModel.BattleSlotCount || free < 0 || places.Contains((short)place)) return;
        places[free] = (short)place;
        if (MemberIn(place) is >= 0 and var chr) LeaveSurplus(chr);
    }

    /// <summary>When nobody is left who stands, the first of the others gets up.</summary>
    void LeavePlace(int place)
    {
        Span<short> places = BattlePlaces;
        if (!PartyModel.MoveUp(places, place) || MemberIn(places[0]) is not (>= 0 and var first)) return;
        foreach (short other in places)
            if (MemberIn(other) is >= 0 and var chr && party.Member(chr).Hp > 0) return;
        party.SetHp(first, 1);
    }

    void CureIn(int place)
    {
        if (BattlePlaces.Contains((short)place) && MemberIn(place) is >= 0 and var chr) party.CureAll(chr);
    }

    /// <summary>Notes who stands where and in which row, or puts all back to where they were.</summary>
    void NotePlaces(bool back)
    {
        Span<short> places = BattlePlaces;
        Span<sbyte> kept = app.scr_flg.AsSpan(flg_kept_places, places.Length), rows = app.scr_flg.AsSpan(flg_kept_rows, places.Length);
        for (int i = 0; i < places.Length; i++)
        {
            if (back) places[i] = kept[i];
            else kept[i] = (sbyte)places[i];
            if (MemberIn(places[i]) is not (>= 0 and var chr)) continue;
            if (back) party.PutInRow(chr, rows[i]);
            else rows[i] = (sbyte)party.Member(chr).Row;
        }
    }
}
