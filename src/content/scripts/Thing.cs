using Tollmire.Content.Maps;

namespace Tollmire.Content.Scripts;

/// <summary>
/// Somebody or something with a slot of its own on the map. What map.txt says of it is in <see cref="Placed"/>;
/// here is what the game knows it by. X and Y are counted from the corner of the whole map.
/// </summary>
public sealed class Thing(Placed placed, int x, int y)
{
    /// <summary>The second hero's picture until the game knows who he is.</summary>
    const int SecondHero = 3;

    /// <summary>What it is x 16, and how it moves.</summary>
    static readonly Dictionary<string, int> types = new()
    {
        ["flat"] = 0x20, ["floor"] = 0x25, ["marked"] = 0xC0, ["aloft"] = 0xB0, ["push"] = 0x40, ["push-once"] = 0x40, ["pen"] = 0xE0, ["against"] = 0x27,
        ["returns"] = 0x0A, ["patrols"] = 0x0B, ["leaves"] = 0x0C, ["bursts"] = 0x0D, ["roams"] = 0x1B,
    };

    /// <summary>What can be lifted, and what more the weight of a thing is that bursts.</summary>
    const int Liftable = 0x80, Powder = 10;

    /// <summary>The pan to fill, and a card.</summary>
    const int Pan = 0x26, Card = 0x08;

    /// <summary>A box that is there for some seconds.</summary>
    const int ShortLived = 0x09;

    /// <summary>A die with two faces, with three, and what only reports who enters it.</summary>
    const int SmallDie = 0x55, Die = 0x56, Area = 0x20;

    public Placed Placed => placed;
    public string Name => placed.Name;
    public int X => x;
    public int Y => y;
    public int Width => placed.Box().Width;
    public int Height => placed.Box().Height;
    public int Slot { get; set; }

    /// <summary>For blocks, how they can be pushed: 1 once, 2 for ever.</summary>
    public int Facing => placed.Words.Contains("push") || placed.Die > 0 ? 2 : placed.Words.Contains("push-once") ? 1 : (int)placed.Face;

    public int Figure => placed.Kind == "partner" ? SecondHero : placed.Image;

    public (int X, int Y) Shift => placed.PictureShift;
    public int Weight => placed.Load + placed.Weight + (placed.Bursts ? Powder : 0);

    public int Type =>
        placed.Load > 0 ? Pan : placed.SwitchWord == "pairs" ? Card : placed.Weight > 0 ? Liftable : placed.Seconds > 0 ? ShortLived
        : placed.Die > 0 ? placed.Die == 2 ? SmallDie : Die : placed.WantedFace > 0 ? Area
        : placed.Words.Where(types.ContainsKey).Select(word => types[word]).FirstOrDefault(placed.Kind is "area" or "floor" ? Area : 0);

    /// <summary>How he holds himself. Whoever is posed may also be still, and that has a number of its own.</summary>
    public int Think => placed.Words.Where(habits.ContainsKey).Sum(word => habits[word]);

    static readonly Dictionary<string, int> habits = new() { ["still"] = 1, ["blinks"] = 2, ["fixed"] = 3, ["posed"] = 4, ["greets"] = 6, ["glimpsed"] = 7 };

    /// <summary>Quarters by which its picture is turned to the right, and 4 more when it is mirrored.</summary>
    public int Turn => ((int)Side.Up - (int)placed.Top & 3) + (placed.Mirrored ? 4 : 0);

    public bool IsBox => placed.Kind == "box";
    public bool Breaks => placed.SwitchWord == "breaks";

    /// <summary>Its event takes place when its puzzle is solved, and only then.</summary>
    public bool IsPuzzle => placed.SwitchWord is "weighs" or "pairs" or "shows";
    public bool CanBeLifted => Weight > 0 && !IsPuzzle;

    /// <summary>Saved games know where it was pushed or put down.</summary>
    public bool IsKept => CanBeLifted || placed.IsBlock;
}
