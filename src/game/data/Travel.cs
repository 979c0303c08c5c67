// Landing places of a warp to a town, and where the story keeps the vehicles.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public const int Towns = 10;

    /// <summary>World-map cell where the party lands, for towns 0-9.</summary>
    public readonly short[][] map_jump_pos_tbl = new short[Towns][];

    /// <summary>Where the ship waits then: in the nearest water.</summary>
    public readonly short[][] ship_jump_pos_tbl = new short[Towns][];

    /// <summary>Where airship and tub wait then: at the party's right hand, and at its left.</summary>
    public readonly short[][] air_ship_jump_pos_tbl = new short[Towns][], rikka_jump_pos_tbl = new short[Towns][];

    void ReadLanding(TableText.Row row, int town)
    {
        short[] party = map_jump_pos_tbl[town] = row.Shorts("landing");
        ship_jump_pos_tbl[town] = row.Shorts("ship");
        air_ship_jump_pos_tbl[town] = [(short)(party[0] + 1), party[1]];
        rikka_jump_pos_tbl[town] = [(short)(party[0] - 1), party[1]];
    }

    /// <summary>
    /// Ground tiles of the world, first and last: on the first a ship can't be left, on the others an airship lands, on the last the tub doesn't.
    /// </summary>
    static readonly (int First, int Last)[] steepShores = [(59, 59)], meadows = [(22, 47), (49, 49), (51, 52), (54, 54)],
        roughGround = [(1, 21), (48, 48), (50, 50), (53, 53), (55, 59), (110, 115)];

    /// <summary>Can a vehicle be left on such a ground tile, one of the tiles above it or -1, if nobody is there?</summary>
    public static bool LandsOn(int vehicle, int ground, int above) => vehicle switch
    {
        Ride.Airship => IsOneOf(meadows, ground) && above == -1,
        Ride.Tub => !IsOneOf(roughGround, ground),
        _ => !IsOneOf(steepShores, ground),
    };

    static bool IsOneOf((int First, int Last)[] tiles, int tile) => Array.Exists(tiles, each => each.First <= tile && tile <= each.Last);

    /// <summary>
    /// Script flags by world (column; only world 0 exists), -1 = none:
    /// soft keys of a vehicle, ship parked, airship parked, tub parked.
    /// </summary>
    public readonly short[,] world_ride_map_flg_idx_tbl =
    {
        { 138, 138, 138, 138 },
        {  54,  54,  54,  54 },
        {  58,  58,  58,  58 },
        {  65,  65,  65,  65 },
    };

    /// <summary>Script variables of the x and y of ship, airship and tub, then the script flags of their state, by world.</summary>
    public readonly short[,] world_ride_pos_idx_tbl =
    {
        { 253, 253, 253, 253 },
        { 254, 254, 254, 254 },
        {  93,  93,  93,  93 },
        {  94,  94,  94,  94 },
        {  95,  95,  95,  95 },
        {  96,  96,  96,  96 },
        {  39,  39,  39,  39 },
        {  40,  40,  40,  40 },
        {  31,  31,  31,  31 },
    };
}
