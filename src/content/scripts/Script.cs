// A whole script: who is called what, what is remembered, and what happens on which occasion.
using Tollmire.Content.Maps;

namespace Tollmire.Content.Scripts;

/// <summary>Why a scene takes place: talk, enter or open somebody or something, arrive, or story with the event's number.</summary>
public readonly record struct Cause(string What, string Who = "")
{
    /// <summary>
    /// An arrival has no Who and gives just 'arrive'; an event 12 gives 'story 12'.
    /// </summary>
    public override string ToString() => Who == "" ? What : $"{What} {Who}";
}

/// <summary>
/// When is null for a scene without a condition. Occasion gives the same Block to the handlers of
/// all names in one 'on' line, so a change to the list shows in each of them.
/// </summary>
public sealed record Handler(Spot Where, Condition? When, bool Skippable, List<Statement> Block)
{
    /// <summary>The place behind the brief version, if there is one.</summary>
    internal int End { get; set; }
}

/// <summary>Statements that many scenes share, with words to be filled in.</summary>
sealed record Phrase(List<string> Parameters, List<SourceLine> Lines);

public sealed partial class Script
{
    const string SeeNames = "names.txt lists them";
    /// <summary>
    /// The position is the number of the side: right 0, up 1, left 2, down 3. Side, WayOf and
    /// 'faces' all hand on this index, so the order must stay.
    /// </summary>
    static readonly string[] sides = ["right", "up", "left", "down"];

    /// <summary>
    /// Names from the 'memory' lines of this script with the index of their variable; Remembered
    /// looks here first.
    /// </summary>
    readonly Dictionary<string, int> memory = [];
    readonly Dictionary<string, string> speaksAs = [];
    /// <summary>
    /// Grows while the script is read, so a phrase is known only to the lines below it.
    /// </summary>
    readonly Dictionary<string, Phrase> phrases;
    readonly Atlas atlas;
    /// <summary>
    /// The names that Counter has given out in this script, so that two scenes don't share one
    /// variable by accident.
    /// </summary>
    readonly HashSet<string> causes = [];
    /// <summary>
    /// Holds all words of the story scenes, not only names; Silent asks only whether somebody's
    /// name is among them.
    /// </summary>
    readonly HashSet<string> inEvents = [];
    bool opening;                   // inside of an 'on open' scene

    public Names Names { get; }
    public Stage Stage { get; }
    /// <summary>
    /// Keeps the causes in the order of the file, and the scenes of a cause in the order in which
    /// they were written. A scene without a condition can only be the last of its list.
    /// </summary>
    public OrderedDictionary<Cause, List<Handler>> Handlers { get; } = [];

    /// <summary>Who comes and goes by this script, and when he is there.</summary>
    public OrderedDictionary<string, Condition> Present { get; } = [];

    /// <summary>What people think of all the time, and as long as what holds.</summary>
    internal OrderedDictionary<string, (Thought Picture, Condition When)> Thoughts { get; } = [];

    /// <summary>People of the map with whom nothing ever happens. Whoever has a part in an event of the story may be there for that alone.</summary>
    public IEnumerable<Thing> Silent => Stage.Things.Values.Where(thing => thing.Placed.Kind == "person"
        && !inEvents.Contains(thing.Name) && !Handlers.Keys.Any(cause => cause.Who == thing.Name));

    /// <summary>Blocks of commands, and the talk that they start by its name.</summary>
    internal List<List<SourceLine>> Code { get; } = [];
    /// <summary>
    /// A second 'text' with the same name replaces the first.
    /// </summary>
    internal OrderedDictionary<string, List<Statement>> Texts { get; } = [];

    /// <param name="common">The common script, whose phrases work everywhere; null while it is read itself.</param>
    public Script(Names names, Atlas atlas, Stage stage, List<SourceLine> lines, Script? common)
    {
        (Names, this.atlas, Stage) = (names, atlas, stage);
        // A copy, so that phrases of this script can replace common ones without changing them for
        // other maps.
        phrases = common == null ? [] : new(common.phrases);
        // Thoughts from the map come first and hold without a condition. A 'thinks' line for the
        // same person is therefore refused as a second one.
        foreach (Thing thing in stage.Things.Values)
            if (thing.Placed.Thinks is { } thought) Thoughts[thing.Name] = (thought, Condition.Always);
        // Collected so that a faulty line doesn't keep the later ones from being read, and the
        // writer sees the faults of the whole script together.
        var faults = new List<ContentException>();
        foreach (SourceLine line in lines)
            try { Head(line); }
            catch (ContentException fault) { faults.Add(fault); }
        ContentException.ThrowAll(faults);
    }

    /// <summary>
    /// Reads one line of the outermost level. Lines take effect in the order of the file: a memory,
    /// phrase or actor has to stand above the lines that use it.
    /// </summary>
    void Head(SourceLine line)
    {
        var words = new LineWords(line);
        if (line.First == null || line.Text != null) throw line.Where.Fault("a text outside of any scene; scenes begin with a line like: on talk somebody");
        switch (line.First)
        {
            case "memory":
                words.Take();
                while (words.Any)
                {
                    // Commas between the names may be left out, because nobody looks at the result
                    // of Has(",") below.
                    string name = words.Take();
                    if (!memory.TryAdd(name, Memory(line.Where, name))) throw line.Where.Fault($"{name} stands here twice");
                    words.Has(",");
                }
                return;
            case "on": Occasion(line, words); return;
            case "phrase":                  // works below the place where it stands
                words.Take();
                // The lines are kept unread, since their gaps are filled only where the phrase is
                // used. A later phrase with the same name wins, also over one of the common
                // script.
                phrases[words.Take()] = new Phrase([.. words.Rest], line.Block);
                return;
            case "code": Code.Add(line.Block); return;
            case "text":
                words.Take();
                Texts[words.Take()] = Block(line.Block);
                return;
            case "actor": Actor(words); return;
        }
        // What is left begins with names, followed by one of these three words. Asking for them
        // first gives a misspelt first word this fault, and not the one that nobody of that name
        // is on the map.
        if (!line.Words.Exists(word => word is "is" or "here" or "thinks")) throw line.Where.Fault($"'{line.First}' can't begin a line here");
        List<string> who = SomeOfUs(words);
        switch (words.Take("is", "here", "thinks"))
        {
            case "here":
                words.Take("if");
                Condition when = ReadCondition(words);
                // Replaces what was there, such as the Never that Actor has set; of two such lines
                // the later one counts.
                foreach (string name in who) Present[name] = when;
                break;
            case "thinks":
                Thought thought = ThoughtOf(words);
                words.Take("if");
                Condition asLongAs = ReadCondition(words);
                foreach (string name in who)
                    if (!Thoughts.TryAdd(name, (thought, asLongAs))) throw line.Where.Fault($"{name} thinks of something already");
                break;
            default:
                string plate = words.Take();
                if (!Names.Speakers.ContainsKey(plate))
                    throw line.Where.Fault($"no name plate says '{plate}'{Spelling.Hint(plate, Names.Speakers.Keys, SeeNames)}");
                // Only the name on the plate changes; the person keeps the name by which the
                // script calls him.
                foreach (string name in who) speaksAs[name] = plate;
                break;
        }
        words.End();
    }

    /// <summary>
    /// Turns the FormatException of the map's reader into a fault with a place in the script, which
    /// the constructor can collect with the others.
    /// </summary>
    static Thought ThoughtOf(LineWords words)
    {
        try { return MapText.ThoughtOf(words.Take()); }
        catch (FormatException e) { throw words.Where.Fault(e.Message); }
    }

    void Actor(LineWords words)
    {
        words.Take();
        // Without 'as' the actor's own name is looked up among the speakers to find a figure.
        string name = words.Take(), like = words.Has("as") ? words.Take() : name;
        // A number is taken as the figure itself. A speaker will do only if his figure is above 0.
        if (!int.TryParse(like, out int figure))
            figure = Names.Speakers.TryGetValue(like, out Speaker? speaker) && speaker.Figure > 0 ? speaker.Figure
                : throw words.Where.Fault($"'{like}' has no figure; write: actor {name} as 57 at ...");
        words.Take("at");
        Place place = Spot(words);
        // Only the cell is taken from the place. An actor put at somebody's place doesn't inherit
        // the side, but looks down unless the line names one.
        Stage.AddActor(words.Where, name, figure, place with { Facing = words.Any ? Side(words) : Place.Down });
        words.End();
        // A new actor is away at first; a 'here if' line further down can replace this.
        Present[name] = Condition.Never;
    }

    /// <summary>Names of this map, with commas between them.</summary>
    List<string> SomeOfUs(LineWords words)
    {
        var who = new List<string>();
        do
        {
            string name = words.Take();
            if (!Stage.Things.ContainsKey(name)) throw words.Where.Fault($"there is no '{name}' on this map{Spelling.Hint(name, Stage.Things.Keys)}");
            who.Add(name);
        }
        while (words.Has(","));
        return who;
    }

    /// <summary>
    /// Reads a whole scene: who it is for, its conditions, then its block, and files it under each
    /// name. The block is read once, however many names there are.
    /// </summary>
    void Occasion(SourceLine line, LineWords words)
    {
        words.Take();
        string what = words.Take("talk", "enter", "open", "arrive", "story");
        // Gives every occasion a list of names, so that the loop at the end needs no cases: an
        // arrival has one empty name, and an event has its number as text.
        List<string> who = what switch { "arrive" => [""], "story" => [$"{EventHere(words)}"], _ => SomeOfUs(words) };
        if (what is "talk" or "enter" or "open")
            foreach (string name in who)
                if (Stage.Things[name].IsBox != (what == "open"))
                    throw line.Where.Fault(what == "open" ? $"{name} is no box: on talk {name}" : $"{name} is a box: on open {name}");

        Condition? when = null;
        // Scenes of the story can be skipped without being asked; the others need the word.
        bool skippable = what == "story";
        int? once = null;
        while (words.Any)
        {
            // The three words may come in any order. 'once' also takes the word behind it as its
            // own name, unless that is 'if' or 'skippable'.
            string word = words.Take("if", "once", "skippable");
            if (word == "if") when = ReadCondition(words);
            else if (word == "once") once = Counter(line, "once", words.Any && words.Peek() is not ("if" or "skippable") ? words.Take() : "");
            else skippable = true;
        }
        if (line.Block.Count == 0) throw line.Where.Fault("nothing happens here: indent the lines below it");
        if (what == "story") inEvents.UnionWith(line.AndBelow.SelectMany(part => part.Words));
        // Tells Verb that 'open box' is allowed, so it must be set before the block is read and
        // taken back after it.
        opening = what == "open";
        List<Statement> block = Parts(line);
        opening = false;
        if (once is { } done)
        {
            // The variable is 0 until the scene has run. This is joined to the written condition
            // with 'and', so both must hold.
            var notYet = new Test(Subject.Variable, done, "=", 0);
            when = when == null ? notYet : when & notYet;
            // Put in front of everything else, so that the scene counts as done even if a 'stop'
            // ends it early. The next time the variable is 1 and the test fails.
            block.Insert(0, new Set(line.Where, Subject.Variable, done, false, 1));
        }
        foreach (string name in who)
        {
            if (!Handlers.TryGetValue(new Cause(what, name), out var handlers)) Handlers[new Cause(what, name)] = handlers = [];
            // Nothing behind a scene without a condition could get its turn, so this is refused
            // here. A 'once' scene has the condition from above and may be followed by others.
            if (handlers is [.., { When: null } always])
                throw line.Where.Fault($"this never takes place: line {always.Where.Line} has no condition, so it belongs behind this one");
            handlers.Add(new Handler(line.Where, when, skippable, block));
        }
    }

    /// <summary>
    /// The table is asked for the pair of map and event, so a number that exists only for another
    /// map is refused.
    /// </summary>
    int EventHere(LineWords words) => words.Number() is var number && GameTables.Events.Contains((Stage.Number, number)) ? number
        : throw words.Where.Fault($"the table of events has no event {number} for this map");

    /// <summary>'next time' cuts a scene into pieces for the first, second ... talk; the last one stays.</summary>
    List<Statement> Parts(SourceLine line)
    {
        // Starts with one empty piece for the lines before the first 'next time'; each such line
        // opens another and is itself dropped.
        var pieces = new List<List<SourceLine>> { new() };
        foreach (SourceLine part in line.Block)
            if (part.Words is ["next", "time", ..]) pieces.Add([]);
            else pieces[^1].Add(part);
        if (pieces.Count == 1) return Block(line.Block);
        // The counter belongs to the whole scene, and its name may come from the third word of the
        // first 'next time'; later ones aren't asked.
        int count = Counter(line, "next", line.Block.Find(part => part.Words is ["next", "time", ..])!.Words.ElementAtOrDefault(2) ?? "");
        var ways = new List<Way>();
        // With three pieces, 0 plays the first and sets 1, and 1 plays the second and sets 2. At 2
        // no way fits, so Otherwise plays the last piece from then on. The counter moves before
        // the piece, so an early end doesn't repeat it.
        for (int k = 0; k < pieces.Count - 1; k++)
            ways.Add(new Way(new Test(Subject.Variable, count, "=", k),
                [new Set(line.Where, Subject.Variable, count, false, k + 1), .. Block(pieces[k])]));
        return [new If(line.Where, ways) { Otherwise = Block(pieces[^1]) }];
    }

    /// <summary>The variable of a thing that this map remembers.</summary>
    int Memory(Spot where, string name)
    {
        if (Stage.Numbers is not { } numbers) throw where.Fault("only the script of a map remembers things");
        // Complaints about the name get the place of the line. A TableException is let through as
        // it is, because the filter below leaves it out.
        try { return Names.Memory(where, Stage.Number, numbers.Of("memory", name)); }
        catch (FormatException e) when (e is not Data.TableException) { throw where.Fault(e.Message); }
    }

    /// <summary>The variable for 'once' or 'next time', which is known by its cause.</summary>
    int Counter(SourceLine line, string kind, string more)
    {
        // Built from the words of the 'on' line, so the variable is tied to how that line is
        // written. The extra word tells two scenes with the same cause apart.
        string name = MapNumbers.Cause(kind, line.Words.Skip(1), more);
        return causes.Add(name) ? Memory(line.Where, name)
            : throw line.Where.Fault(
                $"this cause has another one already: write {(kind == "once" ? "once" : "next time")} and a word that tells this one from it, such as second");
    }

    /// <summary>Something remembered, by its name.</summary>
    public (Subject Subject, int Index) Remembered(string word, Spot where)
    {
        SavedPlaces saved = GameTables.Saved;
        // The script's own memory wins over saved variables, and these over flags, switches and
        // other maps. A new 'memory' name can therefore hide a saved one in this script.
        if (memory.TryGetValue(word, out int index) || saved.Variables.TryGetValue(word, out index)) return (Subject.Variable, index);
        if (saved.Flags.TryGetValue(word, out index)) return (Subject.Flag, index);
        // Before the fault, two composed forms are tried: 'tick-switch' for a switch of this map,
        // and 'map.name' for the memory of another.
        if (SwitchOf(word) is { } variable) return (Subject.Variable, variable);
        if (Foreign(word, where) is { } other) return (Subject.Variable, other);
        throw where.Fault(
            $"nobody remembers '{word}'{Spelling.Hint(word, memory.Keys.Concat(saved.Variables.Keys).Concat(saved.Flags.Keys), $"declare it: memory {word}")}");
    }

    /// <summary>'tick-switch': the switch of this map that map.txt calls tick.</summary>
    int? SwitchOf(string word) =>
        word.EndsWith("-switch") && word[..^"-switch".Length] is var name && Stage.Things.Values.Any(thing => thing.Placed.Switch == name)
            ? GameTables.Saved.Variables["switches"] + Stage.Numbers!.Of("switch", name) : null;

    /// <summary>'beigenthal.letter-answered': what the script of another map remembers.</summary>
    int? Foreign(string word, Spot where)
    {
        // Split at the first dot only, so further dots belong to the name. An unknown map, or one
        // without numbers, gives null and ends in the fault of Remembered.
        if (word.Split('.', 2) is not [var place, var name] || !Names.Maps.TryGetValue(place, out int map) || atlas[map]?.Numbers is not { } numbers)
            return null;
        // Has is asked before Of, so that a name the other map doesn't know ends as null as well.
        return numbers.Has("memory", name) ? Names.Memory(where, map, numbers.Of("memory", name)) : null;
    }

    static int Side(LineWords words) => Array.IndexOf(sides, words.Take(sides));

    /// <summary>A cell: 'room x,y', or the name of anything that has a place.</summary>
    Place Spot(LineWords words) => Spot(Stage, words);

    /// <summary>
    /// Takes the stage as a parameter because Journey looks for places on another map.
    /// </summary>
    static Place Spot(Stage stage, LineWords words)
    {
        string name = words.Take();
        // Only a number behind the name makes it a cell of a room. Without one the same word is
        // looked up as the name of a place.
        if (words.IsNumber() && stage.StopOf(name) is { } stop)
        {
            int x = words.Number();
            words.Take(",");
            int y = words.Number();
            // Counting starts at 0, so a room 10 cells wide has 0 to 9, and 10 is refused.
            if (x >= stop.Width || y >= stop.Height) throw words.Where.Fault($"{name} has only {stop.Width} x {stop.Height} cells, counted from 0,0");
            // Cells are counted inside the room and moved by its corner: 4,7 in a room at 20,30 is
            // 24,37 on the map. Such a place faces down, since a bare cell has no side.
            return new Place(stop.X + x, stop.Y + y, Place.Down);
        }
        return stage.Find(name)
            ?? throw words.Where.Fault($"{stage.ShortName} has no '{name}'{Spelling.Hint(name, stage.Names, "a cell is written: room 4,7")}");
    }
}
