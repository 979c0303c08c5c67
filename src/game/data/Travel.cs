// Landing places of a warp to a town, and where the story keeps the vehicles.
namespace Tollmire.Data;

public sealed partial class GameData
{
    const int Towns = 10;

    /// <summary>World-map cell where the party lands, for towns 0-9.</summary>
    public readonly short[][] map_jump_pos_tbl = new short[Towns][];

    /// <summary>Where the ship waits then: in the nearest water.</summary>
    public readonly short[][] ship_jump_pos_tbl = new short[Towns][];

    /// <summary>Where the airship waits then: beside the party.</summary>
    public readonly short[][] air_ship_jump_pos_tbl = new short[Towns][];

    void ReadLanding(TableText.Row row, int town)
    {
        short[] party = map_jump_pos_tbl[town] = row.Shorts("landing");
        ship_jump_pos_tbl[town] = row.Shorts("ship");
        air_ship_jump_pos_tbl[town] = [(short)(party[0] + 1), party[1]];
    }

    /// <summary>
    /// Script flags by world (column; only world 0 exists), -1 = none:
    /// soft keys of a vehicle, ship parked, airship parked, fourth vehicle parked.
    /// </summary>
    public readonly short[,] world_ride_map_flg_idx_tbl =
    {
        { 138, 138, 138, 138 },
        {  54,  54,  54,  54 },
        {  58,  58,  58,  58 },
        {  -1,  -1,  -1,  -1 },
    };

    /// <summary>Script variables of the x and y of ship, airship and fourth vehicle, then the script flags of their state, by world.</summary>
    public readonly short[,] world_ride_pos_idx_tbl =
    {
        { 253, 253, 253, 253 },
        { 254, 254, 254, 254 },
        {  93,  93,  93,  93 },
        {  94,  94,  94,  94 },
        {  -1,  -1,  -1,  -1 },
        {  -1,  -1,  -1,  -1 },
        {  39,  39,  39,  39 },
        {  40,  40,  40,  40 },
        {  31,  31,  31,  31 },
    };
}
