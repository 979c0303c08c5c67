// Characters that are a floor: the hero walks on them, whatever is below. Some travel to and fro between two cells and take along who stands on
// them.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>So many floors that travel keep where they are, until one enters a map anew.</summary>
    public const int MostFloors = 16;

    readonly List<FieldCharacter> floors = [];

    /// <summary>Whoever patrols, or returns.</summary>
    readonly List<FieldCharacter> watchmen = [];

    void FindFloors()
    {
        floors.Clear();
        pens.Clear();
        watchmen.Clear();
        foreach (FieldCharacter chr in app.gchr.AsSpan(0, eveChrCnt))
            if (chr is { IsPresent: true, IsFloor: true }) floors.Add(chr);
            else if (chr is { IsPresent: true, char_type: CharacterKind.Pen }) pens.Add(chr);
            else if (chr is { IsPresent: true, KeepsWatch: true }) watchmen.Add(chr);
    }

    /// <summary>Does one of them lie over a cell? One that is on its way can't be stepped onto.</summary>
    public bool kotei_flo_chk(int mx, int my)
    {
        foreach (FieldCharacter floor in floors)
            if (floor.Arrived && floor.Covers(CellSize * mx, CellSize * my)) return true;
        return false;
    }

    /// <summary>A floor that was just made travels if the table knows it. In a game that goes on it is where it was.</summary>
    void PrepareFloor(int num)
    {
        FieldCharacter floor = app.gchr[num];
        int number = app.gchr.Take(num).Count(chr => chr.IsFloor && chr.IsPresent), map = 4 * app.scr_hensu[hensu_map] + app.scr_hensu[hensu_place];
        if (Array.Find(data.flo_thk_tbl, row => row[0] == map && row[1] == number) is not { } found) return;
        FloorRoute route = floor.route = new(found, floor.x / CellSize, floor.y / CellSize, calledBy: floor.weight);
        if (number >= MostFloors || !route.GoOn(app.scr_hensu[hensu_kept_floors + number])) return;
        PutDown(floor, route.Down ? floor.x : route.Cell * CellSize, route.Down ? route.Cell * CellSize : floor.y, floor.muki);
    }

    /// <summary>Whoever was made on a floor that travels is where that one is now. Its number is lower than his.</summary>
    void PutOnFloor(int num)
    {
        FieldCharacter chr = app.gchr[num];
        for (int i = 0; i < num; i++)
            if (app.gchr[i] is { IsPresent: true, route: not null } floor && WasMadeUnder(floor, chr))
            {
                PutDown(chr, chr.x + floor.x - floor.make_x, chr.y + floor.y - floor.make_y, chr.muki);
                return;
            }
    }

    static bool WasMadeUnder(FieldCharacter floor, FieldCharacter chr) =>
        floor.make_x <= chr.x && chr.x < floor.make_x + floor.atr_size_x && floor.make_y <= chr.y && chr.y < floor.make_y + floor.atr_size_y;

    void KeepFloors()
    {
        foreach (FieldCharacter floor in floors)
            if (floor.route is { Number: < MostFloors } route) app.scr_hensu[hensu_kept_floors + route.Number] = route.Kept;
    }

    /// <summary>
    /// Before anybody steps, floors set out for their next cell, with all who stand on them. Where one can get off they rest for a moment, and they
    /// wait for whoever is just coming.
    /// </summary>
    public void MoveFloors()
    {
        foreach (FieldCharacter floor in floors)
        {
            if (floor.route is not { } route || !floor.Arrived) continue;
            bool stops = route.HasCome && CanBeLeft(floor);
            if (!route.IsDue(app.scr_flg, app.scr_hensu) || stops || IsBoarded(floor)) continue;
            var (across, down) = route.Leave();
            for (int num = 0; num < eveChrCnt; num++)
                if (StandsOn(floor, num)) Take(app.gchr[num], across, down, route.Speed);
            Take(floor, across, down, route.Speed);
        }
    }

    /// <summary>Ground lies beside it, or the hero is on it and wants to walk.</summary>
    bool CanBeLeft(FieldCharacter floor)
    {
        if ((input.joy & DEF_KEY_MOVE) != 0 && StandsOn(floor, hero.plyIdx)) return true;
        int left = floor.x / CellSize, top = floor.y / CellSize, right = left + floor.atr_size_x / CellSize - 1, bottom = top + floor.atr_size_y / CellSize - 1;
        for (int x = left; x <= right; x++)
            if (hero.IsFirmGround(x, top - 1) || hero.IsFirmGround(x, bottom + 1)) return true;
        for (int y = top; y <= bottom; y++)
            if (hero.IsFirmGround(left - 1, y) || hero.IsFirmGround(right + 1, y)) return true;
        return false;
    }

    /// <summary>The floor that travels and has the hero on it, or a part of him. Nobody falls off.</summary>
    public FieldCharacter? FloorUnderHero
    {
        get
        {
            foreach (FieldCharacter floor in floors)
                if (floor.route != null && Overlap(floor, Hero)) return floor;
            return null;
        }
    }

    /// <summary>The one that comes by a cell.</summary>
    public FieldCharacter? FloorComingBy(int mx, int my)
    {
        foreach (FieldCharacter floor in floors)
            if (floor.route is { } route && (route.Down ? floor.Covers(mx * CellSize, floor.y) && route.Passes(my, floor.atr_size_y / CellSize)
                : floor.Covers(floor.x, my * CellSize) && route.Passes(mx, floor.atr_size_x / CellSize))) return floor;
        return null;
    }

    bool CanRide(int num) => num == hero.plyIdx || hero.IsInTheWay(num);

    bool StandsOn(FieldCharacter floor, int num) => CanRide(num) && floor.Covers(app.gchr[num].object_x, app.gchr[num].object_y);

    /// <summary>Somebody is stepping onto it, or the hero, whom a tap leads in half steps, has one foot on it.</summary>
    bool IsBoarded(FieldCharacter floor)
    {
        for (int num = 0; num < eveChrCnt; num++)
        {
            FieldCharacter chr = app.gchr[num];
            if (CanRide(num) && !(chr.Arrived && (chr.OnCell || num != hero.plyIdx)) && Overlap(floor, chr)) return true;
        }
        return false;
    }

    static bool Overlap(FieldCharacter floor, FieldCharacter chr) =>
        chr.object_x < floor.x + floor.atr_size_x && floor.x < chr.object_x + chr.atr_size_x
        && chr.object_y < floor.y + floor.atr_size_y && floor.y < chr.object_y + chr.atr_size_y;

    static void Take(FieldCharacter chr, int across, int down, short speed)
    {
        chr.object_x += (short)(CellSize * across);
        chr.object_y += (short)(CellSize * down);
        (chr.spd, chr.carried) = (speed, true);
    }
}
