// A tap that a floor must help with: whoever is on one means a shore, and whoever taps the water where it comes by means to get on.
namespace Tollmire.Field.Tap;

public sealed partial class TapWalk
{
    /// <summary>What was tapped, the floor that leads there, where that was when the hero last tried in vain, and whether he was on it.</summary>
    readonly record struct Wish(Target Target, (int X, int Y) Tapped, FieldCharacter Floor, (int X, int Y) At, bool Aboard);

    Wish? later;

    Wish? LaterOn(in Target to, (int X, int Y) tapped)
    {
        FieldCharacter? aboard = chars.FloorUnderHero;
        return (aboard ?? chars.FloorComingBy(tapped.X, tapped.Y)) is { } floor
            ? new(to, tapped, floor, aboard == null ? default : (floor.x, floor.y), aboard != null) : null;
    }

    /// <summary>The floor has come to one of its ends: now he may get there. On the floor any place will do.</summary>
    void GoWithFloor()
    {
        if (later is not { } wish || wish.Floor is not { Arrived: true, route.AtEnd: true } floor || (floor.x, floor.y) == wish.At) return;
        int left = floor.x / CellSize, top = floor.y / CellSize;
        if (wish.Aboard) GoTo(wish.Target, wish.Tapped);
        else if (wish.Target.IsSomebody) GoTo(BoxOf(wish.Target.Who), (left, top));
        else GoTo(new(left, top, left + floor.atr_size_x / CellSize - 1, top + floor.atr_size_y / CellSize - 1), (left, top));
        if (later is { } still) later = still with { At = (floor.x, floor.y) };
    }
}
