// The journey to a town that the party has seen, by whatever means. Its vehicles come along.
using Tollmire.Draw;

namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>The party stands before a town; its vehicles wait near it. What was dark on the way becomes light.</summary>
    public void TravelTo(int town)
    {
        short[] landing = data.map_jump_pos_tbl[town];
        int riding = app.scr_flg[flg_vehicle];
        if (riding == Ride.Ship || chars.world_flg_ride_map_get(1) != 0) Bring(0, data.ship_jump_pos_tbl[town]);
        if (riding == Ride.Airship || chars.world_flg_ride_map_get(2) != 0) Bring(1, data.air_ship_jump_pos_tbl[town]);
        if (riding == Ride.Tub || chars.world_flg_ride_map_get(3) != 0) Bring(2, data.rikka_jump_pos_tbl[town]);
        hero.GetOff();

        Arrive(new(0, landing[0], landing[1], 0));
    }

    /// <summary>The party stands before the door of a cave or a ruin. What it came with stays where it is.</summary>
    public void LeavePlace()
    {
        if (WayOut() is { } outside) Arrive(outside);
    }

    /// <summary>A cell of a map, and the place that it belongs to; below 0 that of before.</summary>
    public readonly record struct Landing(int Map, int X, int Y, int Place);

    /// <summary>Where one comes out of the place in which the party is: before its door. Null: nowhere.</summary>
    public Landing? WayOut()
    {
        short[] way = data.map_escape_tbl[app.scr_hensu[hensu_town]];
        if (HasSeveralWaysOut)
        {
            int end = way[1] + way[2], own = way[1];
            while (own < end && data.map_escape_ex_idx_tbl[own] + 1 != app.scr_hensu[hensu_entrance]) own++;
            if (own == end) return null;
            way = data.map_escape_ex_tbl[own];
        }
        return way[0] < 0 ? null : new(way[0], way[1], way[2], way[3]);
    }

    /// <summary>The place has more than one: where the party came in decides.</summary>
    public bool HasSeveralWaysOut => data.map_escape_tbl[app.scr_hensu[hensu_town]][0] == Data.GameData.SeveralWaysOut;

    /// <summary>From now on the party is at this place; below 0 where it was.</summary>
    public void NotePlace(int place)
    {
        if (place < 0) return;
        app.scr_hensu[hensu_town] = (short)place;
        if (place is >= 1 and <= Data.GameData.Towns) app.scr_hensu[hensu_last_town] = (short)place;
    }

    void Arrive(Landing at)
    {
        const int Frames = 20;
        map.LeadTo(4 * at.Map, CellSize * at.X, CellSize * at.Y, Facing.Down);
        NotePlace(at.Place);
        game.field.End(EventEnd.ByWarp);
        draw.efe_start(Transition.FadeFromBlack, Frames);
    }

    void Bring(int vehicle, short[] cell)
    {
        chars.world_ride_pos_set(vehicle, 0, CellSize * cell[0]);
        chars.world_ride_pos_set(vehicle, 1, CellSize * cell[1]);
        chars.world_ride_pos_set(vehicle, 2, Facing.Down);
        chars.world_flg_ride_map_set(vehicle + 1, 1);
    }
}
