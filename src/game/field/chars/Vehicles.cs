// Where the ship, the airship and the tub are.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>A flag of the vehicles: 0 their soft keys, 1 ship parked, 2 airship parked, 3 tub parked.</summary>
    public int world_flg_ride_map_get(int mode) =>
        app.scr_flg[data.world_ride_map_flg_idx_tbl[mode, 0]];

    public void world_flg_ride_map_set(int mode, int value) => app.scr_flg[data.world_ride_map_flg_idx_tbl[mode, 0]] = (sbyte)value;

    /// <summary>Places of a vehicle's position: its x, its y, and the way it faces, which is a flag.</summary>
    const int VehicleFacing = 2;

    int PlaceOfVehicle(int mode, int pos_mode) => data.world_ride_pos_idx_tbl[pos_mode == VehicleFacing ? 6 + mode : 2 * mode + pos_mode, 0];

    /// <summary>Where a vehicle stands (0 ship, 1 airship, 2 tub): its x, its y, or the way it faces.</summary>
    public int world_ride_pos_get(int mode, int pos_mode) =>
        PlaceOfVehicle(mode, pos_mode) is var index && pos_mode == VehicleFacing ? app.scr_flg[index] : app.scr_hensu[index];

    public void world_ride_pos_set(int mode, int pos_mode, int value)
    {
        int index = PlaceOfVehicle(mode, pos_mode);
        if (pos_mode == VehicleFacing) app.scr_flg[index] = (sbyte)value;
        else app.scr_hensu[index] = (short)value;
    }
}
