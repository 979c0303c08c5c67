// What places are called.
namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>The name of a place with the floor of one of its parts, where it has floors.</summary>
    public string PlaceName(int place, int part)
    {
        const int Outside = 98, TopFloor = 99;
        string name = Say(data.map_str[place]);
        if (place < 1 || place > data.map_floor_tbl.Length) return name;
        short[] floors = data.map_floor_tbl[place - 1];
        if (floors[0] == 0 || part >= floors.Length) return name;
        string number = draw.get_str_large_num(Math.Abs(floors[part]), 1);
        return name + floors[part] switch
        {
            < 0 => Say($" Ｂ{number}Ｆ", $" B{number}F"),
            Outside => Say(" 外側", " Outside"),
            TopFloor => Say(" 最上階", " Top Floor"),
            _ => Say($" {number}Ｆ", $" {number}F"),
        };
    }
}
