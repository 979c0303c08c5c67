namespace Tollmire.Content.Maps;

/// <summary>Somebody or something with a place on a map: one line of map.txt with the prose below it.</summary>
public sealed class Placed(string kind, int line)
{
    /// <summary>door, exit, entry, person, box, thing, area, mark or partner; actor for those whom only a script knows.</summary>
    public string Kind => kind;
    public int Line => line;

    /// <summary>Doors have none.</summary>
    public string Name { get; set; } = "";
    public string Stop { get; set; } = "";
    public int Image { get; set; }
    public int X { get; set; }
    public int Y { get; set; }
    public int Width { get; set; } = 1;
    public int Height { get; set; } = 1;

    /// <summary>For doors and entries the way one walks when coming out there.</summary>
    public Side Face { get; set; } = Side.Down;

    /// <summary>The side on which a counter belongs to whoever stands behind it.</summary>
    public Side? Over { get; set; }

    /// <summary>A round without end: R4 = four cells to the right, W60 = sixty frames of waiting.</summary>
    public List<string> Walks { get; } = [];

    /// <summary>The picture is drawn so many pixels of the screen further right and down.</summary>
    public (int X, int Y) Shift { get; set; }
    public HashSet<string> Words { get; } = [];

    /// <summary>What he thinks of all the time.</summary>
    public Thought? Thinks { get; set; }

    /// <summary>One walks over it.</summary>
    public bool LiesFlat => Words.Contains("flat") || Words.Contains("floor") || IsPan || WantedFace > 0;

    /// <summary>Part of a scale; and what has to lie on the pan that is to be filled.</summary>
    public bool IsPan => Load > 0 || Words.Contains("against");
    public int Load { get; set; }

    /// <summary>All of them must hold.</summary>
    public List<Condition> When { get; } = [];

    /// <summary>1 to 3 for what can be lifted; the lighter, the farther it flies. Some of it bursts when it is thrown.</summary>
    public int Weight { get; set; }
    public bool Bursts { get; set; }

    /// <summary>A die has two faces or three, and shows the next one with every push. A mark on the floor wants one of them.</summary>
    public int Die { get; set; }
    public int WantedFace { get; set; }
    public const int FirstFace = 5, LastFace = 7, FirstDie = 165;

    /// <summary>The face on top of a die that nobody has pushed yet, and the one that comes behind another.</summary>
    public int TopFace => Image - FirstDie + FirstFace;
    public int FaceAfter(int face) => face == LastFace ? FirstFace : Die == 2 ? LastFace : face + 1;

    public bool IsBlock => Die > 0 || Words.Contains("push") || Words.Contains("push-once");

    /// <summary>Goes straight on, cell after cell: to and fro, from the beginning again, or until he is gone.</summary>
    public bool WalksOn => KeepsLane || Words.Contains("leaves") || Words.Contains("bursts");

    /// <summary>Such a one never ends, and whoever wants to get past has to watch for the right moment. A monster also stays on its webs.</summary>
    public bool KeepsLane => Words.Contains("patrols") || Returns || IsMonster;
    public bool Returns => Words.Contains("returns");
    public bool IsMonster => Words.Contains("roams");

    /// <summary>A floor that travels lies still until this switch is on, and a box that is there for some seconds comes with it; "" for all others.</summary>
    public string WaitsFor { get; set; } = "";

    /// <summary>A box may be there only for so many seconds from when its switch goes on; then that goes off again by itself.</summary>
    public int Seconds { get; set; }

    /// <summary>Percent that one sees of it.</summary>
    public int Opacity { get; set; } = 100;

    /// <summary>Where the head of its picture is, and whether that is seen the other way round.</summary>
    public Side Top { get; set; } = Side.Up;
    public bool Mirrored { get; set; }

    /// <summary>sets, toggles, holds-down, breaks, weighs, pairs or shows; empty for most.</summary>
    public string SwitchWord { get; set; } = "";
    public string Switch { get; set; } = "";
    public bool IsPlate => SwitchWord == "holds-down";

    /// <summary>What is in a box: the name of an item or gold, and x3.</summary>
    public List<string> Holds { get; } = [];

    /// <summary>An exit leads to this map, to the entry of that name.</summary>
    public int ToMap { get; set; } = -1;
    public string ToEntry { get; set; } = "";

    /// <summary>The other end of a door, and whether one can also come back.</summary>
    public Placed? End { get; set; }
    public bool Both { get; set; }

    /// <summary>Where one can go into a door, and every end that a way has on this map.</summary>
    public IEnumerable<Placed> Starts => Both ? [this, End!] : [this];
    public IEnumerable<Placed> Ends => End is null ? [this] : [this, End];

    /// <summary>The cells where one stands who has come through a door.</summary>
    public IEnumerable<Cell> Arrivals => from end in Both ? (Placed[])[this, End!] : [End!] from cell in end.Cells() select cell.Next(end.Face);

    public Cell Cell => new(Stop, X, Y);

    /// <summary>The box that characters bump into.</summary>
    public (int X, int Y, int Width, int Height) Box()
    {
        if (Over is not { } over) return (X, Y, Width, Height);
        Cell step = new Cell("", 0, 0).Next(over);
        return (X + Math.Min(step.X, 0), Y + Math.Min(step.Y, 0), Width + Math.Abs(step.X), Height + Math.Abs(step.Y));
    }

    /// <summary>Pixels from the corner of that box to its picture. The box may have grown to the left or up; the picture stays where it was.</summary>
    public (int X, int Y) PictureShift => (Shift.X + 64 * (X - Box().X), Shift.Y + 64 * (Y - Box().Y));

    /// <summary>Every cell of that box.</summary>
    public IEnumerable<Cell> Cells()
    {
        var (x, y, width, height) = Box();
        for (int j = 0; j < height; j++)
            for (int i = 0; i < width; i++)
                yield return new(Stop, x + i, y + j);
    }

    /// <summary>The cells that somebody who walks comes through, the last one included.</summary>
    public IEnumerable<Cell> Path()
    {
        Cell at = Cell;
        yield return at;
        foreach (string word in Walks)
            if ("RULD".IndexOf(word[0]) is >= 0 and var way)
                for (int n = int.Parse(word.AsSpan(1)); n > 0; n--)
                    yield return at = at.Next((Side)way);
    }

    /// <summary>Is it there? Conditions on the switches in <paramref name="whatever"/> count as met.</summary>
    public bool IsThere(IReadOnlyDictionary<string, int> state, IReadOnlySet<string>? whatever = null)
    {
        foreach (Condition c in When)
            if (whatever?.Contains(c.Key) != true && !c.Holds(state.GetValueOrDefault(c.Key))) return false;
        return true;
    }

    public override string ToString() => $"{(Name == "" ? "door" : Name)} ({Stop} {X},{Y})";
}
