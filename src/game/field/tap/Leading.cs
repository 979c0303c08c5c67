// A finger that stays on the screen leads the hero on. The map goes by below it, so it shows to another place with each of his steps.
namespace Tollmire.Field.Tap;

public sealed partial class TapWalk
{
    /// <summary>The map pixel to which it leads; null after a tap.</summary>
    (int X, int Y)? ledTo;
    readonly Slant slant = new();

    /// <summary>How far that is from the cell on which he stands.</summary>
    (int Across, int Down)? FarToFinger()
    {
        const int Half = CellSize / 2;
        if (ledTo is not var (x, y) || !Self.OnCell) return null;
        var (across, down) = ground.WayTo(ground.CellAt(x / CellSize, y / CellSize), Self.x, Self.y);
        return (across + x % CellSize - Half, down + y % CellSize - Half);
    }

    /// <summary>
    /// His balloon is seen far above the ground that it is over. There a finger shows to himself, and one that stays leads him on from where he is seen;
    /// but a tap means the ground, for he may want to land.
    /// </summary>
    (int X, int Y) BelowBalloon(int x, int y, bool tap)
    {
        const int Half = CellSize / 2;
        int basket = Self.y + Half - hero.air_ship_ofy;
        bool onBalloon = Math.Abs(x - Self.x - Half) <= Half && y <= basket + Half && y > basket - 3 * Half;
        return onBalloon ? (Self.x + Half, Self.y + Half) : (x, tap ? y : y + hero.air_ship_ofy);
    }

    /// <summary>So led, he goes on to the side, or up or down.</summary>
    bool? LedAcross() => FarToFinger() is var (across, down) ? slant.GoesAcross(HereCell, across, down, Facing.X(Self.muki) != 0) : null;

    /// <summary>The way that was found goes on straight, and he is to change sides here.</summary>
    bool TurnsAside() => LedAcross() is bool across && NextWay() is not Facing.None and var way && across != (Facing.X(way) != 0);

    /// <summary>
    /// The way begins where he has just come from, or leads away from the finger and not even to what it shows. A few steps aside that get him further
    /// are no way back: so he passes a lamp-post on a shore.
    /// </summary>
    bool TurnsBack(bool reached)
    {
        const int FewSteps = 4;
        if (FarToFinger() is not var (across, down) || NextWay() is var way && way == Facing.None) return false;
        sbyte ahead = Math.Abs(across) >= Math.Abs(down) ? across < 0 ? Facing.Left : Facing.Right : down < 0 ? Facing.Up : Facing.Down;
        if (way != Facing.Opposite(Self.muki)) return !reached && way == Facing.Opposite(ahead);
        var (x, y) = ground.WayTo(search.Way[^1], Self.x, Self.y);
        int gain = (x * Facing.X(ahead) + y * Facing.Y(ahead)) / CellSize;
        return way == ahead || gain <= 0 || search.Way.Count > gain + FewSteps;
    }
}
