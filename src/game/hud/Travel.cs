// The journey to a town that the party has seen, by whatever means. Its vehicles come along.
using Tollmire.Draw;

namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>The party stands before a town; ship and airship wait near it. What was dark on the way becomes light.</summary>
    public void TravelTo(int town)
    {
        const int OnTheSpot = 2, EndByWarp = 6, Frames = 20;
        short[] hensu = app.scr_hensu, landing = data.map_jump_pos_tbl[town];
        int riding = app.scr_flg[ride_state];
        if (riding == Ride.Ship || chars.world_flg_ride_map_get(1) != 0) Bring(0, data.ship_jump_pos_tbl[town]);
        if (riding == Ride.Airship || chars.world_flg_ride_map_get(2) != 0) Bring(1, data.air_ship_jump_pos_tbl[town]);
        app.scr_flg[ride_state] = 0;

        (app.worpPosX, app.worpPosY, app.worpMuki) = (64 * landing[0], 64 * landing[1], Facing.Down);
        (app.worpFlg, app.worpMap) = (OnTheSpot, 0);
        (hensu[hensu_town], hensu[event_end_code]) = (0, EndByWarp);
        draw.efe_start(Transition.FadeFromBlack, Frames);
    }

    void Bring(int vehicle, short[] cell)
    {
        chars.world_ride_pos_set(vehicle, 0, 64 * cell[0]);
        chars.world_ride_pos_set(vehicle, 1, 64 * cell[1]);
        chars.world_ride_pos_set(vehicle, 2, Facing.Down);
        chars.world_flg_ride_map_set(vehicle + 1, 1);
    }
}
