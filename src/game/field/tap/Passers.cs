// People on their rounds. They stand still while the hero comes by, so he knows how to go round them; where there is no room for
// that, the two squeeze past each other.
namespace Tollmire.Field.Tap;

public sealed partial class TapWalk
{
    /// <summary>Within so many cells of the hero people wait until he is past; and so far he looks ahead.</summary>
    const int Close = 4, Ahead = 3;

    public bool IsClose(FieldCharacter chr) => Math.Abs(chr.x - Self.x) <= Close * CellSize && Math.Abs(chr.y - Self.y) <= Close * CellSize;

    /// <summary>Does a tap lead the hero past somebody?</summary>
    public bool ComesBy(int num) => ply_next_pos_x >= 0 && IsClose(app.gchr[num]);

    /// <summary>Can the hero share a cell with him for a moment?</summary>
    public bool SqueezesPast(int num) => ply_next_pos_x >= 0 && num != target.Who && chars.WalkOf(num) is { Loops: true };

    /// <summary>Somebody stands on the next cells of the way who was not there when it was found.</summary>
    bool SomebodyComesBy()
    {
        for (int i = next; i < Math.Min(next + Ahead, search.Way.Count); i++)
        {
            var (x, y) = RouteMap.PlaceOf(search.Way[i]);
            if (!ground.HasPasser(search.Way[i]) && hero.chr_hit_chk_sub(hero.plyIdx, x * CellSize, y * CellSize) is >= 0 and var num && SqueezesPast(num))
                return true;
        }
        return false;
    }
}
