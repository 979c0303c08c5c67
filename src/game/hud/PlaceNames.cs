// What places are called.
namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>Row of a place's floors in their table, -1 when it has none.</summary>
    public int map_name_floor_chk(int place) =>
        place >= 1 && place <= data.map_floor_tbl.Length && data.map_floor_tbl[place - 1][0] != 0 ? place - 1 : -1;

    /// <summary>Floors that are no number.</summary>
    const int Outside = 98, TopFloor = 99;

    /// <summary>The floor of one of a place's parts, null where it has none.</summary>
    int? FloorOf(int place, int part) =>
        map_name_floor_chk(place) is >= 0 and var row && part < data.map_floor_tbl[row].Length ? data.map_floor_tbl[row][part] : null;

    /// <summary>The name of a place with the floor of one of its parts, where it has floors.</summary>
    public string PlaceName(int place, int part)
    {
        string name = Say(data.map_str[place]);
        if (FloorOf(place, part) is not { } floor) return name;
        string number = draw.get_str_large_num(Math.Abs(floor), 1);
        return name + floor switch
        {
            < 0 => Say($" Ｂ{number}Ｆ", $" B{number}F"),
            Outside => Say(" 外側", " Outside"),
            TopFloor => Say(" 最上階", " Top Floor"),
            _ => Say($" {number}Ｆ", $" {number}F"),
        };
    }
}
