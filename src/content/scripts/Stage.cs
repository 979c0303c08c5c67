// What a script needs to know of its map: who and what stands where, and when.
using Tollmire.Content.Maps;
using Part = Tollmire.Content.Maps.Condition;

namespace Tollmire.Content.Scripts;

/// <summary>An exit, or a door that is not always open.</summary>
public sealed record WayOut(int X, int Y, int Width, int Height, int Facing, int Map, Place Target, IReadOnlyList<Part> When);

/// <summary>A cell, and where one looks when one comes there.</summary>
public readonly record struct Place(int X, int Y, int Facing)
{
    public const int Right = Tollmire.Facing.Right, Up = Tollmire.Facing.Up, Left = Tollmire.Facing.Left, Down = Tollmire.Facing.Down;

    public static (int X, int Y) Step(int facing) => (Tollmire.Facing.X(facing), Tollmire.Facing.Y(facing));

    public static int Towards(int dx, int dy) => Math.Abs(dx) >= Math.Abs(dy) ? dx < 0 ? Left : Right : dy > 0 ? Down : Up;
}

/// <summary>The maps that scripts speak of, each read once.</summary>
public sealed class Atlas(string folder)
{
    readonly Dictionary<int, Stage?> maps = [];

    /// <summary>The files that a script may depend on.</summary>
    public static IEnumerable<string> Sources(string folder) => Family.Files(folder, "map.txt").Concat(Family.Files(folder, MapNumbers.FileName));

    /// <summary>A map to look at; null if there is none with this number.</summary>
    public Stage? this[int number] => maps.TryGetValue(number, out Stage? known) ? known : maps[number] = Read(number);

    /// <summary>A map of one's own, to which a script may add its actors.</summary>
    public Stage? Read(int number)
    {
        string? map = Family.Files(folder, "map.txt").Select(Family.Above).FirstOrDefault(map => Path.GetFileName(map).StartsWith($"{number:D2}-"));
        return map == null ? null : new Stage(new MapText(map));
    }
}

public sealed class Stage
{
    public const int Hero = 0, Nobody = 1, Marker = 2;

    /// <summary>Variable: the hero stands on a plate.</summary>
    const int OnPlate = SavedGame.hensu_on_plate;

    const string FloorName = "floor round the plates";

    readonly Dictionary<string, Place> places = [];
    readonly Dictionary<string, Place> entries = [];
    readonly MapText? map;

    public int Number => map?.Number ?? -1;
    public string File => map?.File ?? "";

    /// <summary>What saved games know of the map; the common script has none.</summary>
    public MapNumbers? Numbers => map?.Numbers;
    public OrderedDictionary<string, Thing> Things { get; } = [];
    public List<WayOut> Ways { get; } = [];

    /// <summary>The second hero, where he first stands; null on most maps.</summary>
    public Thing? Partner { get; }
    public Place Start { get; } = new(1, 1, Place.Down);

    /// <summary>The common script has no map.</summary>
    public Stage() { }

    public Stage(MapText map)
    {
        this.map = map;
        foreach (Placed placed in map.All)
        {
            if (placed.Kind is "person" or "thing" or "box" or "area") Things[placed.Name] = ThingOf(placed);
            else if (placed.Kind == "partner") Partner = ThingOf(placed);
            else if (placed.Kind is "mark" or "entry") places.TryAdd(placed.Name, PlaceOf(placed));
            if (placed.Kind == "entry") entries[placed.Name] = PlaceOf(placed);
        }
        Thing[] plates = [.. Things.Values.Where(thing => thing.Placed.IsPlate)];
        if (plates.Length > 0) Things[FloorName] = Floor(plates);
        if (map.Of("mark").FirstOrDefault(mark => mark.Name == "start") is { } start) Start = PlaceOf(start);
        else if (map.Of("entry").FirstOrDefault() is { } entry) Start = PlaceOf(entry);
        NumberSlots();
    }

    public void AddActor(Spot where, string name, int figure, Place place)
    {
        var actor = new Placed("actor", where.Line) { Name = name, Image = figure, Face = (Side)place.Facing };
        if (!Things.TryAdd(name, new Thing(actor, place.X, place.Y)))
            throw where.Fault($"{name} stands on this map already");
        NumberSlots();
        if (Things.Values.Any(thing => thing.Slot >= FieldCharacter.Most))
            throw where.Fault($"no room for {name}: {FieldCharacter.Most} people and things is the most, actors among them");
    }

    /// <summary>The hero, nobody, the mark of the ways, a place for each box that there ever was, the floor round the plates, then everybody else.</summary>
    void NumberSlots()
    {
        foreach (Thing box in Things.Values.Where(thing => thing.IsBox)) box.Slot = Marker + 1 + Numbers!.Of("box", box.Name);
        int slot = Marker + (Numbers?.End("box") ?? 0);
        foreach (Thing thing in Things.Values.Where(thing => !thing.IsBox).OrderBy(thing => thing.Placed.Kind == "floor" ? 0 : 1)) thing.Slot = ++slot;
    }

    public int? Slot(string name) => name == "hero" ? Hero : Things.TryGetValue(name, out Thing? thing) ? thing.Slot : null;

    /// <summary>The place of anything that has a name; null if there is no such name.</summary>
    public Place? Find(string name) => places.TryGetValue(name, out Place place) ? place
        : Things.TryGetValue(name, out Thing? thing) ? new Place(thing.X, thing.Y, thing.Facing) : null;

    /// <summary>Where one arrives from another map.</summary>
    public Place? Entry(string from) => entries.TryGetValue(from, out Place place) ? place : null;

    /// <summary>What the entries of other maps call this one.</summary>
    public string ShortName => map?.Short ?? "nowhere";

    public Maps.Stop? StopOf(string name) => map?.Stops.FirstOrDefault(stop => stop.Name == name);

    /// <summary>Everything that has a place.</summary>
    public IEnumerable<string> Names => places.Keys.Concat(Things.Keys);

    Place PlaceOf(Placed placed)
    {
        var (x, y) = map!.OnMap(placed.Cell);
        return new Place(x, y, (int)placed.Face);
    }

    Thing ThingOf(Placed placed)
    {
        var (left, top, _, _) = placed.Box();
        var (x, y) = map!.OnMap(new Cell(placed.Stop, left, top));
        return new Thing(placed, x, y);
    }

    /// <summary>
    /// An area from the first to the last plate and a cell beyond. It is there only while the hero stands on a plate:
    /// when he steps off he enters it, and that is reported. The plates have later slots, so they lie over it.
    /// </summary>
    static Thing Floor(Thing[] plates)
    {
        int x = plates.Min(plate => plate.X) - 1, y = plates.Min(plate => plate.Y) - 1;
        var floor = new Placed("floor", 0)
        {
            Name = FloorName,
            Width = plates.Max(plate => plate.X + plate.Width) + 1 - x, Height = plates.Max(plate => plate.Y + plate.Height) + 1 - y,
        };
        floor.When.Add(new Part("if", $"v{OnPlate}", 1));
        return new Thing(floor, x, y);
    }

    /// <summary>Exits, and doors with a condition; the other doors are part of the map's own files.</summary>
    public void FindWays(Atlas atlas)
    {
        foreach (Placed exit in map!.Of("exit"))
        {
            var where = new Spot(map.File, exit.Line);
            Stage other = atlas[exit.ToMap] ?? throw where.Fault($"there is no map {exit.ToMap}");
            Place target = other.Entry(exit.ToEntry) ?? throw where.Fault($"map {exit.ToMap} has no entry {exit.ToEntry}");
            var (x, y, _) = PlaceOf(exit);
            Ways.Add(new WayOut(x, y, exit.Width, exit.Height, (int)exit.Face, exit.ToMap, target, exit.When));
        }
        foreach (Placed door in map.Of("door").Where(door => door.When.Count > 0))
        {
            DoorWays(door, door.End!, door.When);
            if (door.Both) DoorWays(door.End!, door, door.When);
        }
    }

    /// <summary>Every cell of one end leads to the cell beyond the other end.</summary>
    void DoorWays(Placed from, Placed to, IReadOnlyList<Part> when)
    {
        var (sx, sy, _) = PlaceOf(from);
        var (ex, ey, facing) = PlaceOf(to);
        var (dx, dy) = Place.Step(facing);
        for (int i = 0; i < from.Width; i++)
            for (int j = 0; j < from.Height; j++)
            {
                var target = new Place(ex + Math.Min(i, to.Width - 1) + dx, ey + Math.Min(j, to.Height - 1) + dy, facing);
                Ways.Add(new WayOut(sx + i, sy + j, 1, 1, facing, Number, target, when));
            }
    }
}
