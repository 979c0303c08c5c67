// The tables of a map: its people and things, its ways out, and what happens when one of them is touched.
using Tollmire.Data;
using Tollmire.Field.Chars;
using Tollmire.Field.Map;
using Tollmire.Script;

namespace Tollmire.Content.Scripts;

public sealed partial class Compiled
{
    /// <summary>The common script answers each kind of event in its own way.</summary>
    const byte SceneEvent = 1, WayEvent = 3, SkippableEvent = 4, BoxEvent = 5, BoardEvent = 6, ClickEvent = 8, KeptBoxEvent = 9;

    const int World = 0, LastPlace = 29, BoxesInEntry = 20, Gold = 5, Largest = 127;

    /// <summary>A type of ways in the table, and what stands for this very map as their target.</summary>
    const byte Way = 0xD0, ThisMap = FieldMap.ThisMap;

    /// <summary>Flags: never set; the ship is moored.</summary>
    const byte Never = SavedGame.flg_never, Moored = SavedGame.flg_ship_moored;

    /// <summary>Variable: how somebody was touched.</summary>
    const byte How = SavedGame.hensu_touched_by;

    /// <summary>A record for each slot, then the ways out.</summary>
    void People()
    {
        byte[] rest = new byte[7];
        Place start = Stage.Start;
        Entry(TableCode.Next, [1, (byte)start.Facing, 0, (byte)start.X, (byte)start.Y, 0, 1, 1, .. rest]);
        Entry(TableCode.Next, Stage.Number == World
            ? [FieldCharacters.ShipImage, Place.Down, 0, 41, 50, 0, 1, 1, .. rest, TableCode.AllOn, Moored]
            : Stage.Partner is { } partner ? [(byte)partner.Figure, Place.Down, 0, (byte)partner.X, (byte)partner.Y, 0, 1, 1, .. rest, .. tests[partner]]
            : [0, Place.Down, 0, 0, 0, 0, 1, 1, .. rest, TableCode.AllOn, Never]);
        Entry(TableCode.Next, [0, 0, Way, 0, 0, 0, 1, 1, .. rest[..^2], .. BitConverter.GetBytes(BlockNames)]);
        int slot = Stage.Marker;
        foreach (Thing thing in Stage.Things.Values.OrderBy(thing => thing.Slot))
        {
            // The place of a box that is gone stays empty.
            while (++slot < thing.Slot) Entry(TableCode.Next, [0, Place.Down, 0, 0, 0, 0, 1, 1, .. rest, TableCode.AllOn, Never]);
            Entry(TableCode.Next,
                [(byte)thing.Figure, (byte)thing.Facing, (byte)thing.Type, (byte)thing.X, (byte)thing.Y,
                 (byte)(thing.Breaks ? 1 : thing.Placed.Seconds), (byte)thing.Width, (byte)thing.Height, Shift(thing.Shift.X), Shift(thing.Shift.Y),
                 (byte)thing.Think, thing.Placed.WaitsFor == "" ? (byte)thing.Weight : (byte)switches[thing.Placed.WaitsFor], Balloon(thing),
                 (byte)(thing.Placed.Opacity % 100), (byte)thing.Turn, .. tests[thing],
                 .. presence.TryGetValue(thing.Name, out int variable) ? [TableCode.VariableIs, (byte)variable, 1] : Array.Empty<byte>()]);
        }
        foreach (WayOut exit in Stage.Ways)
        {
            bool here = exit.Map == Stage.Number;
            int seen = exit.Map is >= 1 and <= LastPlace && !here ? exit.Map : 0;
            Entry(TableCode.NextIsWay,
                [0, (byte)exit.Facing, Way, (byte)exit.X, (byte)exit.Y, (byte)exit.Width, (byte)exit.Height,
                 (byte)exit.Target.X, (byte)exit.Target.Y, (byte)exit.Target.Facing, here ? ThisMap : (byte)(4 * exit.Map), 0, 0,
                 (byte)(here ? 0 : exit.Map + 1), (byte)seen, .. tests[exit]]);
        }
        output.Data.Add(TableCode.End);
    }

    /// <summary>The names of all blocks as one number, never 0: saved games tell by it whether they are still the same.</summary>
    ushort BlockNames
    {
        get
        {
            uint sum = 2166136261;
            foreach (Thing block in Stage.Things.Values.Where(thing => thing.IsKept).OrderBy(thing => thing.Slot))
                foreach (char letter in block.Name + ' ') sum = (sum ^ letter) * 16777619;
            return (ushort)(sum % ushort.MaxValue + 1);
        }
    }

    /// <summary>The variable that holds what he thinks, counted from 1.</summary>
    byte Balloon(Thing thing) => (byte)(thinks.TryGetValue(thing.Name, out int variable) ? variable - FirstThought + 1 : 0);

    /// <summary>Pixels of the screen, as <see cref="FieldCharacters"/> reads them: a number up to 100 would move more than the picture.</summary>
    static byte Shift(int pixels) => (byte)(pixels > 0 ? 100 + pixels : pixels);

    void Entry(byte before, byte[] data) => output.Data.AddRange([before, .. data]);

    /// <summary>Which scene, box, switch or way out answers to which slot; gives the scenes their numbers.</summary>
    Dictionary<Cause, int> Events()
    {
        var numbers = new Dictionary<Cause, int>();
        Entry(TableCode.Next, [WayEvent, TableCode.Touched, Stage.Marker]);
        if (Stage.Number == World) Entry(TableCode.Next, [BoardEvent, TableCode.Touched, Stage.Nobody]);
        foreach (Thing[] part in Stage.Things.Values.Where(thing => thing.IsBox && !Script.Handlers.ContainsKey(new Cause("open", thing.Name)))
            .Chunk(BoxesInEntry))
            Entry(TableCode.Next, [BoxEvent, TableCode.Touched, .. part.Select(box => (byte)box.Slot), TableCode.Parameters, .. part.SelectMany(Contents)]);

        foreach (Thing thing in Stage.Things.Values.Where(thing => thing.Breaks))
            Entry(TableCode.Next, [ClickEvent, TableCode.Touched, (byte)thing.Slot, TableCode.VariableIs, How, (byte)TouchedBy.Fire,
                TableCode.SetVariable, (byte)switches[thing.Placed.Switch], 1]);

        int scenes = 0;
        foreach (var (cause, handlers) in Script.Handlers)
        {
            if (cause.What is "story" or "arrive")
            {
                numbers[cause] = cause.What == "arrive" ? Arrival : Story + int.Parse(cause.Who);
                continue;
            }
            byte high = (byte)(11 + scenes / 100), low = (byte)(scenes % 100);
            numbers[cause] = 1000 * high + low;
            scenes++;
            Thing thing = Stage.Things[cause.Who];
            byte slot = (byte)thing.Slot;
            if (thing.CanBeLifted) throw where.Fault($"{thing.Name} can be lifted, so nobody talks to it");
            if (thing.Placed.IsMonster)
                throw where.Fault($"{thing.Name} is a monster and has no scene; whoever has one walks as a person: patrols, returns or bursts");
            if (cause.What == "open")
                Entry(TableCode.Next, [KeptBoxEvent, TableCode.Touched, slot, TableCode.Parameters, .. Contents(thing), high, low]);
            else
                foreach (byte[] click in Clicks(thing).DefaultIfEmpty([]))
                    Entry(TableCode.Next, [KindOf(handlers), TableCode.Touched, slot, .. click, TableCode.Parameters, high, low]);
        }
        foreach (Thing thing in Stage.Things.Values)
            if (!numbers.ContainsKey(new Cause("talk", thing.Name)) && !numbers.ContainsKey(new Cause("enter", thing.Name)))
                foreach (byte[] click in Clicks(thing))
                    Entry(TableCode.Next, [ClickEvent, TableCode.Touched, (byte)thing.Slot, .. click]);
        output.Data.Add(TableCode.End);
        return numbers;
    }

    /// <summary>One scene that can be skipped makes all of the same cause so: the whole cause has a brief version then.</summary>
    static byte KindOf(List<Handler> handlers) => handlers.Exists(handler => handler.Skippable) ? SkippableEvent : SceneEvent;

    /// <summary>What using a switch does to its variable. A plate only reports; the common script looks what stands on it.</summary>
    IEnumerable<byte[]> Clicks(Thing thing)
    {
        if (thing.Placed.IsPlate || thing.Placed.Kind == "floor") return [[]];
        if (thing.Placed.Switch == "" || thing.Breaks) return [];
        byte variable = (byte)switches[thing.Placed.Switch];
        if (thing.IsPuzzle)
            return [[TableCode.VariableIs, How, thing.Placed.WantedFace > 0 ? (byte)thing.Placed.WantedFace : (byte)TouchedBy.Solution,
                TableCode.SetVariable, variable, 1]];
        return thing.Placed.SwitchWord == "sets" ? [[TableCode.SetVariable, variable, 1]] :
        [
            [TableCode.VariableIs, variable, 0, TableCode.SetVariable, variable, 1],
            [TableCode.VariableIs, variable, 1, TableCode.SetVariable, variable, 0],
        ];
    }

    /// <summary>A box holds an item by group, index and count, or gold as the product of two numbers.</summary>
    byte[] Contents(Thing box)
    {
        int count = box.Placed.Holds.FirstOrDefault(word => word[0] == 'x' && word.Length > 1 && char.IsDigit(word[1])) is { } times
            ? int.Parse(times.AsSpan(1)) : 1;
        if (!box.Placed.Holds.Contains("gold"))
        {
            string item = box.Placed.Holds.FirstOrDefault(GameTables.Items.ContainsKey) ?? throw where.Fault($"{box.Name} holds nothing");
            var (group, index) = GameData.PlaceOf(GameTables.Items[item]);
            return [(byte)group, (byte)index, (byte)count];
        }
        for (int a = Largest; a > 0; a--)
            if (count % a == 0 && count / a <= Largest) return [Gold, (byte)a, (byte)(count / a)];
        throw where.Fault($"{box.Name}: {count} gold is no product of two numbers up to {Largest}");
    }
}
