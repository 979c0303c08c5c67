// Landing places of a warp to a town, and where the story keeps the vehicles.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>World-map cell where the party lands, for towns 0-9.</summary>
    public readonly short[][] map_jump_pos_tbl = Rows<short>(2,
         40,  54,
         62,  72,
        162, 106,
        186,  66,
        207,  50,
        198,  36,
        123,  35,
        117, 130,
         57, 102,
         91,  79);

    /// <summary>Where the ship waits then: in the nearest water.</summary>
    public readonly short[][] ship_jump_pos_tbl = Rows<short>(2,
         41,  50,
         72,  67,
        165, 115,
        191,  69,
        204,  49,
        196,  37,
        120,  36,
        116, 135,
         84, 112,
         98,  79);

    /// <summary>Where the airship waits then: beside the party.</summary>
    public readonly short[][] air_ship_jump_pos_tbl = Rows<short>(2,
         41,  54,
         63,  72,
        163, 106,
        187,  66,
        208,  50,
        199,  36,
        124,  35,
        118, 130,
         58, 102,
         92,  79);

    /// <summary>Where the fourth vehicle waits then: where the airship does.</summary>
    public readonly short[][] rikka_jump_pos_tbl = Rows<short>(2,
         41,  54,
         63,  72,
        163, 106,
        187,  66,
        208,  50,
        199,  36,
        124,  35,
        118, 130,
         58, 102,
         92,  79);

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
