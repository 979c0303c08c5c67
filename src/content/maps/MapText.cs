/*
 * Turns a map.txt into stops and placed things, and answers where they lie. The constructor sends
 * each line that doesn't begin with a blank to Read, which chooses by the first word; Place then
 * takes the position and Describe the words behind it, all drawing on one Words cursor. What
 * breaks the rules of the language ends in a FormatException that names the word or the rule. A
 * stop must stand above the lines that use it, because names are looked up while reading. Numbers
 * and Floors are worked out at their first use and then kept, so they count on a list that is
 * complete.
 */
using System.Text.RegularExpressions;

namespace Tollmire.Content.Maps;

/// <summary>The four directions, with the numbers that the game gives them.</summary>
public enum Side { Right, Up, Left, Down }

/// <summary>A part of the map that is shown by itself: a room, a floor, a town. Its cells count from its left top corner.</summary>
public sealed record Stop(string Name, int X, int Y, int Width, int Height);

/// <summary>A cell of a stop.</summary>
public readonly record struct Cell(string Stop, int X, int Y)
{
    /// <summary>
    /// The result isn't held against the size of the stop, so at an edge it can be a cell that the
    /// stop doesn't have.
    /// </summary>
    public Cell Next(Side way) => new(Stop, X + Facing.X((int)way), Y + Facing.Y((int)way));
    public override string ToString() => $"{Stop} {X},{Y}";
}

/// <summary>A part of "when it is there": from (Value or more), until (less), if (equal). Key: v20, f78, q7 or the name of a switch.</summary>
public readonly record struct Condition(string Word, string Key, int Value)
{
    /// <summary>Whether the game has such a variable, flag or quest.</summary>
    public static bool IsKnown(string key) => int.TryParse(key.AsSpan(1), out int number)
        && key[0] switch { 'v' => number < SavedGame.VariableCount, 'f' => number < SavedGame.FlagCount, _ => GameTables.Quests.ContainsKey(number) };

    /// <summary>
    /// Any word but from and until asks for equality. "until q69=done" has the value 2 and so holds
    /// at 0 and 1, no longer at 2.
    /// </summary>
    public bool Holds(int now) => Word switch { "from" => now >= Value, "until" => now < Value, _ => now == Value };
}

/// <summary>
/// Reads a map.txt: what stands where. FORMAT.md beside the maps tells the language. The lines keep their order,
/// on which the numbers of people and boxes depend.
/// </summary>
public sealed partial class MapText
{
    /// <summary>
    /// Gold is kept as two factors of at most 127, so 16129 is the most. 255 is the most that fits
    /// the single bytes in which MapParts writes widths, heights and the cells of doors.
    /// </summary>
    const int MostOfOneThing = 99, MostGold = 127 * 127, Largest = 255;

    readonly List<Stop> stops = [];
    /// <summary>
    /// In the order of the file, which Of, Floors and Numbered pass on. Sorting it would give
    /// floors other indexes, and WayOf would find the wrong line of the table.
    /// </summary>
    readonly List<Placed> all = [];

    public string File { get; }
    public string Folder { get; }

    /// <summary>What entries of other maps call this one: its folder's name without the number.</summary>
    public string Short { get; }
    /// <summary>
    /// Stays -1 until the line "map" is read; the constructor refuses a map that still has a
    /// negative number at the end.
    /// </summary>
    public int Number { get; private set; } = -1;

    /// <summary>The tile sheet: m for m_map_png and m_map_k_png.</summary>
    public string Tiles { get; private set; } = "";
    public IReadOnlyList<Stop> Stops => stops;
    public IReadOnlyList<Placed> All => all;

    public MapText(string folder)
    {
        Folder = folder;
        File = folder + "/map.txt";
        Short = ShortOf(folder);
        TextFile.Read(File, (text, line) =>
        {
            // A line that begins with a blank is prose and is not kept. It needs a placed thing
            // somewhere above it; lines such as map, tiles and stop don't count, as they add
            // nothing to all.
            if (text[0] != ' ') Read(new Words(text), line);
            else if (all.Count == 0) throw new FormatException("prose belongs below the line that it is about");
        });
        if (Number < 0 || Tiles == "" || stops.Count == 0) throw new ContentException(File, 0, "a map needs the lines map, tiles and stop");
    }

    /// <summary>
    /// Splits at the first hyphen only: "07-old-harbour" gives "old-harbour". A name without a
    /// hyphen is returned whole.
    /// </summary>
    public static string ShortOf(string folder) => Path.GetFileName(folder).Split('-', 2)[^1];

    /// <summary>
    /// Throws instead of returning null, so callers can use the result at once. While the file is
    /// being read it knows only the stops above the current line.
    /// </summary>
    public Stop Stop(string name) =>
        stops.Find(s => s.Name == name)
        ?? throw new FormatException($"there is no stop \"{name}\"{Spelling.Hint(name, stops.Select(s => s.Name), "a place is written: stop x,y")}");

    /// <summary>What saved games know of this map by number.</summary>
    public MapNumbers Numbers => field ??= Numbered();

    /// <summary>
    /// Names that numbers.txt has keep their numbers; others get free ones in memory only, for
    /// MapNumbers.Update is what writes the file.
    /// </summary>
    MapNumbers Numbered()
    {
        var numbers = new MapNumbers(Folder);
        // The order matters for new names: a box before its own switch, line after line, as
        // MapNumbers.NamesIn goes through the file. Otherwise a name could have one number here
        // and another once it is written down.
        foreach (Placed placed in all)
        {
            if (placed.Kind == "box") numbers.Of("box", placed.Name);
            if (placed.Switch != "") numbers.Of("switch", placed.Switch);
        }
        return numbers;
    }

    public IEnumerable<Placed> Of(params string[] kinds) => all.Where(p => kinds.Contains(p.Kind));

    /// <summary>Where a cell lies on the whole map.</summary>
    public (int X, int Y) OnMap(Cell cell) => Stop(cell.Stop) is var s ? (s.X + cell.X, s.Y + cell.Y) : default;

    /// <summary>Every cell over which a floor ever lies: it may travel.</summary>
    public IEnumerable<Cell> CellsOver(Placed floor)
    {
        // Left to Right and Top to Bottom are where the floor's left top corner can be, in cells
        // of the whole map, so the floor's own size is added. With Left 10, Right 14 and a floor 2
        // wide, the range has 6 columns, 10 to 15. The select turns them back into cells of the
        // stop by their distance from where the floor lies in the file.
        if (WayOf(floor) is not { } way) return floor.Cells();
        var (x, y) = OnMap(floor.Cell);
        return from row in Enumerable.Range(way.Top, way.Bottom - way.Top + floor.Height)
               from column in Enumerable.Range(way.Left, way.Right - way.Left + floor.Width)
               select new Cell(floor.Stop, floor.X + column - x, floor.Y + row - y);
    }

    /// <summary>The line of the table that lets a floor travel, null for one that lies still.</summary>
    internal HoleTable.Way? WayOf(Placed floor) =>
        Floors.IndexOf(floor) is >= 0 and var number ? HoleTable.Floors(Number).FirstOrDefault(way => way.Floor == number) : null;

    /// <summary>In the order in which that table counts them.</summary>
    internal List<Placed> Floors => field ??= [.. all.Where(p => p.Words.Contains("floor"))];

    /// <summary>Whoever stands on a floor that travels comes to be wherever it takes him.</summary>
    public IEnumerable<Cell> CellsOf(Placed p) =>
        p.LiesFlat || Floors.Find(floor => WayOf(floor) != null && floor.Cells().Contains(p.Cell)) is not { } floor ? p.Cells()
        : CellsOver(floor).Where(c => WayOf(floor)!.Down ? p.X == c.X : p.Y == c.Y);

    /// <summary>The cell that lies there, null between the stops.</summary>
    public Cell? CellAt(int x, int y) =>
        stops.Find(s => s.X <= x && x < s.X + s.Width && s.Y <= y && y < s.Y + s.Height) is { } s ? new(s.Name, x - s.X, y - s.Y) : null;

    /// <summary>
    /// Each case takes the words it knows, and the check at the end refuses what is left over. A
    /// new kind of line needs a case here, and a kind that is placed must be among those that go
    /// through Place and Describe.
    /// </summary>
    void Read(Words words, int line)
    {
        string kind = words.Next();
        switch (kind)
        {
            case "map":
                Number = words.Int();
                // Without this the check for words left over would refuse the names.
                words.Skip(); // its names are for the reader
                break;
            case "tiles":
                Tiles = words.Next();
                break;
            case "stop":
                string name = words.Next();
                var (x, y) = words.Pair(',');
                var (width, height) = words.Pair('x');
                if (x < 0 || y < 0 || width < 1 || height < 1)
                    throw new FormatException("a stop is written: stop NAME x,y WIDTHxHEIGHT; it begins at 0,0 or further on");
                // Each number is checked alone before the sum, because x + width could overflow to
                // a negative number and pass. The sum may be 255 at most: x 200 with width 55 ends
                // at cell 254, and width 56 is refused.
                if (Math.Max(x, width) > Largest || Math.Max(y, height) > Largest || x + width > Largest || y + height > Largest)
                    throw new FormatException($"{name} reaches beyond cell {Largest - 1}: no map is wider or higher");
                // Things refer to stops by name and Stop finds the first one, so a second of the
                // same name could never be reached.
                if (stops.Exists(s => s.Name == name)) throw new FormatException($"there is a stop {name} already");
                stops.Add(new(name, x, y, width, height));
                break;
            case "door" or "exit" or "entry" or "person" or "box" or "thing" or "area" or "mark" or "partner":
                var placed = new Placed(kind, line);
                // A partner's line goes straight on to its place, so the kind serves as its name.
                // A door has no name either, and none is set.
                if (kind == "partner") placed.Name = kind;
                else if (kind != "door") placed.Name = words.Next();
                if (kind is "person" or "box" or "thing") placed.Image = words.Int($"a {kind} has a name, the number of its picture, and a place");
                Place(placed, words);
                if (kind == "door")
                {
                    // Place has stopped at this word, as it is neither a direction nor a size.
                    placed.Both = words.Next() switch { "<>" => true, "->" => false, _ => throw new FormatException("a door joins two cells with <> or ->") };
                    // The far end is reached only through its door: it isn't added to all, so Of
                    // doesn't return it. Conditions and other words behind it are put on the door
                    // itself.
                    placed.End = new Placed("end", line);
                    Place(placed.End, words);
                }
                Describe(placed, words);
                all.Add(placed);
                break;
            default:
                throw new FormatException($"no line begins with \"{kind}\"");
        }
        // Meant for lines such as tiles and stop. Describe goes on until no word is left, so
        // placed things never get here with any.
        if (words.Any) throw new FormatException($"the word \"{words.Next()}\" means nothing here");
    }

    /// <summary>
    /// Reads the stop and the cell, then directions and sizes in any order, and leaves the first
    /// other word to the caller. For "hall 3,4 down 2x1 from v20=5" it stops at "from".
    /// </summary>
    void Place(Placed p, Words words)
    {
        p.Stop = Stop(words.Next()).Name;
        (p.X, p.Y) = words.Pair(',');
        while (words.Any)
        {
            if (IsSide(words.Peek, out Side face)) (p.Face, _) = (face, words.Next());
            else if (Size().IsMatch(words.Peek)) (p.Width, p.Height) = words.Pair('x');
            else break;
        }
    }

    /// <summary>
    /// Enum.TryParse takes numbers too, so "2" would pass as Left; the letter check keeps them out.
    /// Upper and lower case are the same.
    /// </summary>
    static bool IsSide(string word, out Side side) => Enum.TryParse(word, ignoreCase: true, out side) && char.IsLetter(word[0]);

    /// <summary>Words behind which the name of a switch stands.</summary>
    internal static readonly string[] SwitchWords = ["sets", "toggles", "holds-down", "breaks", "weighs", "pairs", "shows"];

    /// <summary>
    /// Serves the hints for misspelt words, and tells IsHeld where the contents of a box end. A
    /// word added to the switch in Describe belongs here too: if it is lacking and follows "holds",
    /// it is reported as an item that doesn't exist.
    /// </summary>
    static readonly string[] known =
    [
        "from", "until", "if", "over", "sets", "toggles", "holds-down", "shift", "holds", "walks", "thinks", "greets", "fixed", "still",
        "push", "push-once", "flat", "floor", "marked", "aloft", "puts-back", "barred",
        "lift", "keg", "breaks", "pen", "weighs", "against", "pairs", "die", "shows", "patrols", "returns", "roams", "leaves", "bursts", "waits-for",
        "posed", "blinks", "glimpsed", "faint", "turned", "mirrored", "landing", "for",
        "right", "up", "left", "down",
    ];

    /// <summary>
    /// Reads words to the end of the line in whatever order they come. The rules about words that
    /// exclude each other therefore wait until the loop is over.
    /// </summary>
    void Describe(Placed p, Words words)
    {
        while (words.Any)
        {
            string word = words.Next();
            switch (word)
            {
                case "from" or "until" or "if":
                    // Next is called here only to step over the "no"; its comparison is always
                    // true once Peek has seen that word.
                    bool no = words.Any && words.Peek == "no" && words.Next() != "";
                    Condition when = ReadCondition(word, words.Next());
                    // "if no gate" is kept as "until gate=1", which holds as long as the switch is
                    // 0.
                    p.When.Add(no ? new("until", when.Key, 1) : when);
                    break;
                case "->":
                    p.ToMap = words.Int("an exit leads to the number of a map");
                    // Without a name the exit seeks an entry called after this map: from the
                    // folder "07-harbour", "-> 12" leads to the entry "harbour" of map 12. Only
                    // from, until and if are left for the loop; any other word here is taken as
                    // the entry's name, so "over" must come before the arrow or behind a name.
                    p.ToEntry = words.Any && words.Peek is not ("from" or "until" or "if") ? words.Next() : Short;
                    break;
                case "over": p.Over = words.Side(); break;
                case "sets" or "toggles" or "holds-down" or "breaks" or "pairs": (p.SwitchWord, p.Switch) = (word, words.Next()); break;
                case "weighs":
                    (p.SwitchWord, p.Switch) = (word, words.Next());
                    p.Load = words.Int("a pan is written: weighs NAME 6") is >= 1 and <= MostOfOneThing and var load ? load
                        : throw new FormatException($"a pan weighs 1 to {MostOfOneThing}");
                    break;
                case "die":
                    p.Die = words.Int("a die is written: die 3, or die 2") is (2 or 3) and var faces ? faces
                        : throw new FormatException("a die has the faces 5, 6 and 7 (die 3) or 5 and 7 (die 2)");
                    break;
                case "shows":
                    (p.SwitchWord, p.Switch) = (word, words.Next());
                    p.WantedFace = words.Int("a mark for a die is written: shows NAME 7") is >= Placed.FirstFace and <= Placed.LastFace and var face ? face
                        : throw new FormatException("a die shows 5, 6 or 7");
                    break;
                case "lift" or "keg":
                    p.Weight = words.Int($"how heavy it is: {word} 1 to 3") is >= 1 and <= 3 and var weight ? weight
                        : throw new FormatException($"{word} is followed by 1, 2 or 3");
                    // A keg is a lift that also bursts. Both set Weight, so the check of natures
                    // below counts either one as "lift".
                    p.Bursts = word == "keg";
                    break;
                case "shift": p.Shift = words.Pair(','); break;
                case "waits-for": p.WaitsFor = words.Next(); break;
                case "for":
                    p.Seconds = words.Int("a box that is there for a short time is written: if NAME for 4") is >= 1 and <= 60 and var seconds ? seconds
                        : throw new FormatException("a box is there for 1 to 60 seconds");
                    // Looks at the last condition read so far, so the "if" must come first. "if
                    // gate for 4" gives 4 seconds and waits for gate; "if no gate for 4" is
                    // refused, because it has become an "until".
                    p.WaitsFor = p.Kind == "box" && p.When is [.., { Word: "if", Value: 1 } called] ? called.Key
                        : throw new FormatException("for 4 belongs behind the switch of a box: if NAME for 4");
                    break;
                case "faint":
                    p.Opacity = words.Int("how much one sees of it: faint 50") is >= 2 and < 100 and var percent ? percent
                        : throw new FormatException("faint is followed by 2 to 99; of what has the picture 0 one sees nothing");
                    break;
                case "turned":
                    p.Top = words.Side() is not Side.Up and var top ? top
                        : throw new FormatException("where the head of its picture is: turned right, down or left");
                    break;
                case "mirrored": p.Mirrored = true; break;
                // Takes words as long as IsHeld says yes: in "holds low-potion x3 from v20=5" it
                // ends at "from". Contents judges them together afterwards, since an amount means
                // nothing without its item or gold.
                case "holds":
                    while (words.Any && IsHeld(words.Peek)) p.Holds.Add(words.Next());
                    if (p.Holds.Count == 0) throw new FormatException("a box holds low-potion x3 or gold x120");
                    Contents(p.Holds);
                    break;
                // Stops at the first word that isn't a step. A bad step after good ones, such as
                // R4000, goes back to the switch and is refused there as an unknown word.
                case "walks":
                    while (words.Any && Walk().IsMatch(words.Peek)) p.Walks.Add(words.Next());
                    if (p.Walks.Count == 0) throw new FormatException("a round is written: walks R4 W60 L4 W60");
                    break;
                case "thinks": p.Thinks = ThoughtOf(words.Next()); break;
                case "fixed" or "still" or "posed" or "greets" or "blinks" or "glimpsed"
                    or "push" or "push-once" or "flat" or "floor" or "marked" or "aloft" or "puts-back" or "barred" or "pen" or "against"
                    or "patrols" or "returns" or "roams" or "leaves" or "bursts" or "landing": p.Words.Add(word); break;
                default: throw new FormatException($"the word \"{word}\" means nothing here{Spelling.Hint(word, known)}");
            }
        }
        // The one pair allowed is compared in the order of habits, which Among keeps, so "posed
        // still" passes as well as "still posed". A third habit makes the list longer, and it is
        // refused.
        if (Among(p.Words, habits) is [var habit, var other, ..] two && two is not ["still", "posed"])
            throw new FormatException($"{habit} and {other}: the game keeps one habit for each, or posed still");
        // Weights, dice and switch words have fields of their own and aren't in Words, so they are
        // added for the check. Whatever natures doesn't list drops out, as do the empty string and
        // "sets"; "push weighs pan 6" is refused for push and weighs.
        if (Among(p.Words.Append(p.SwitchWord).Append(p.Weight > 0 ? "lift" : p.Die > 0 ? "die" : ""), natures) is [var nature, var second, ..])
            throw new FormatException($"nothing is two things at once: {nature} and {second}");
        if (p.Kind == "exit" && p.ToMap < 0) throw new FormatException("an exit leads to a map: -> number");
    }

    /// <summary>How somebody holds himself; and what something is.</summary>
    static readonly string[] habits = ["fixed", "still", "posed", "greets", "blinks", "glimpsed"],
        natures = ["push", "push-once", "flat", "floor", "marked", "aloft", "pen", "against",
            "patrols", "returns", "roams", "leaves", "bursts", "lift", "die", "weighs", "pairs", "shows"];

    /// <summary>
    /// Intersect gives each match once and in the order of known, not of the line.
    /// </summary>
    static string[] Among(IEnumerable<string> words, string[] known) => [.. known.Intersect(words)];

    /// <summary>
    /// Built from the names of the enum in lower case, so a new Thought can be written in a map
    /// without a change here.
    /// </summary>
    static readonly Dictionary<string, Thought> thoughts = Enum.GetValues<Thought>().ToDictionary(thought => $"{thought}".ToLowerInvariant());

    /// <summary>What one can think of, by its name.</summary>
    public static Thought ThoughtOf(string name) => thoughts.TryGetValue(name, out Thought thought) ? thought
        : throw new FormatException($"nobody thinks of '{name}'{Spelling.Hint(name, thoughts.Keys, string.Join(", ", thoughts.Keys))}");

    /// <summary>An item, gold, or how much of it. Any other word that no line knows is told as an item that doesn't exist.</summary>
    static bool IsHeld(string word) => word == "gold" || Times().IsMatch(word) || GameTables.Items.ContainsKey(word)
        || (known.Contains(word) ? false : throw new FormatException($"there is no item {word}{Spelling.Hint(word, GameTables.Items.Keys)}"));

    /// <summary>The game keeps gold as the product of two small numbers.</summary>
    static void Contents(List<string> holds)
    {
        // No amount means 1. One too large for an int becomes 0, which both branches below refuse.
        int count = holds.Find(word => word[0] == 'x') is not { } times ? 1 : int.TryParse(times.AsSpan(1), out int number) ? number : 0;
        // Without gold there must be exactly one word that is an item; naming the same one twice
        // counts as two. For gold one factor is enough to find: 200 passes as 2 times 100, while
        // 131 is prime and above 127, so it fails.
        if (!holds.Contains("gold"))
        {
            if (count is < 1 or > MostOfOneThing || holds.Count(GameTables.Items.ContainsKey) != 1)
                throw new FormatException($"a box holds 1 to {MostOfOneThing} of one thing");
        }
        else if (count is < 1 or > MostGold || !Enumerable.Range(1, 127).Any(n => count % n == 0 && count / n <= 127))
            throw new FormatException($"{count} gold is no product of two numbers from 1 to 127");
    }

    /// <summary>"from v20=5", "until q69=done", "if pulled".</summary>
    static Condition ReadCondition(string word, string text)
    {
        // A match has a variable, flag or quest before the = and its value behind it. Anything
        // else can only be the bare name of a switch.
        if (Test().Match(text) is { Success: true } m)
        {
            string key = m.Groups[1].Value;
            if (!Condition.IsKnown(key)) throw new FormatException($"the game has no {key}");
            // The three words stand for numbers with any key, so "f78=on" is the same as "f78=1".
            // Other values must fit a short.
            return new(word, key, m.Groups[2].Value switch
            {
                "new" => 0, "on" => 1, "done" => 2,
                var number => short.TryParse(number, out short n) ? n : throw new FormatException($"\"{number}\" is neither a number nor new, on or done"),
            });
        }
        // A bare name works only behind "if" and asks for the value 1; "from gate" is refused,
        // since a switch has no amount to reach.
        return word == "if" && Name().IsMatch(text) ? new(word, text, 1)
            : throw new FormatException($"cannot read \"{word} {text}\"; write: from v20=30, until q69=done, if f78=0, if SWITCH");
    }

    /// <summary>
    /// No number here begins with 0, so "0x3" isn't taken as a size and Describe refuses it as an
    /// unknown word.
    /// </summary>
    [GeneratedRegex(@"^[1-9]\d*x[1-9]\d*$")] private static partial Regex Size();
    [GeneratedRegex(@"^x\d+$")] private static partial Regex Times();
    [GeneratedRegex(@"^[RLUDWSP]\d{1,3}$")] private static partial Regex Walk();
    /// <summary>
    /// \w has no minus sign, so "v20=-1" doesn't match and ends in the message about how conditions
    /// are written.
    /// </summary>
    [GeneratedRegex(@"^([vf]\d+|q\d+)=(\w+)$")] private static partial Regex Test();
    [GeneratedRegex("^[a-z][a-z0-9-]*$")] private static partial Regex Name();

    /// <summary>The words of a line, one after another.</summary>
    sealed class Words(string line)
    {
        readonly string[] words = TextFile.Words(line);
        int at;

        public bool Any => at < words.Length;
        /// <summary>
        /// Only to be used after Any has said yes: at the end of the line it fails with an index
        /// error, not with the FormatException that Next gives.
        /// </summary>
        public string Peek => words[at];
        public string Next() => Any ? words[at++] : throw new FormatException("the line ends too early");
        public void Skip() => at = words.Length;
        /// <summary>
        /// Lets negative numbers through; callers that need a range check it themselves. The rule
        /// is added to the message to show how the line is written.
        /// </summary>
        public int Int(string rule = "") => Next() is var word && int.TryParse(word, out int n) ? n
            : throw new FormatException($"\"{word}\" is no number" + (rule == "" ? "" : "; " + rule));
        public Side Side() => Next() is var word && IsSide(word, out Side side)
            ? side : throw new FormatException($"\"{word}\" is no direction");

        /// <summary>
        /// Both numbers must stand in one word, so "3, 4" fails, and so does "3,4,5", which splits
        /// into three. Signs are allowed: a stop at -1,0 is read here and refused by the case for
        /// stops.
        /// </summary>
        public (int, int) Pair(char between)
        {
            string word = Next();
            string[] two = word.Split(between);
            return two.Length == 2 && int.TryParse(two[0], out int a) && int.TryParse(two[1], out int b)
                ? (a, b) : throw new FormatException($"\"{word}\" should be two numbers with a {between} between them, and no blanks");
        }
    }
}
