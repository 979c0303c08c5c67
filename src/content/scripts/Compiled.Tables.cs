// The tables of a map: its people and things, its ways out, and what happens when one of them is touched.
using Tollmire.Script;

namespace Tollmire.Content.Scripts;

public sealed partial class Compiled
{
    /// <summary>The common script answers each kind of event in its own way.</summary>
    const byte sceneEvent = 1, wayEvent = 3, skippableEvent = 4, boxEvent = 5, boardEvent = 6, clickEvent = 8, keptBoxEvent = 9;

    const int world = 0, shipImage = 158, lastTown = 10, boxesInEntry = 20, gold = 5, largest = 127;

    /// <summary>A type of ways in the table, and what stands for this very map as their target.</summary>
    const byte way = 0xD0, thisMap = 207;

    /// <summary>Flags: never set; the ship is moored.</summary>
    const byte never = 65, moored = 54;

    /// <summary>A record for each slot, then the ways out.</summary>
    void People()
    {
        byte[] rest = new byte[7];
        Place start = Stage.Start;
        Entry(TableCode.Next, [1, (byte)start.Facing, 0, (byte)start.X, (byte)start.Y, 0, 1, 1, .. rest]);
        Entry(TableCode.Next, Stage.Number == world
            ? [shipImage, Place.Down, 0, 41, 50, 0, 1, 1, .. rest, TableCode.AllOn, moored]
            : [0, Place.Down, 0, 0, 0, 0, 1, 1, .. rest, TableCode.AllOn, never]);
        Entry(TableCode.Next, [0, 0, way, 0, 0, 0, 1, 1, .. rest]);
        foreach (Thing thing in Stage.Things.Values.OrderBy(thing => thing.Slot))
            Entry(TableCode.Next,
                [(byte)thing.Figure, (byte)thing.Facing, (byte)(16 * thing.Type), (byte)thing.X, (byte)thing.Y, 0, (byte)thing.Width, (byte)thing.Height,
                 Shift(thing.Shift.X), Shift(thing.Shift.Y), (byte)thing.Think, 0, 0, 0, 0, .. tests[thing],
                 .. presence.TryGetValue(thing.Name, out int variable) ? [TableCode.VariableIs, (byte)variable, 1] : Array.Empty<byte>()]);
        foreach (WayOut exit in Stage.Ways)
        {
            bool here = exit.Map == Stage.Number;
            int town = exit.Map is >= 1 and <= lastTown && !here ? exit.Map : 0;
            Entry(TableCode.NextIsWay,
                [0, (byte)exit.Facing, way, (byte)exit.X, (byte)exit.Y, (byte)exit.Width, (byte)exit.Height,
                 (byte)exit.Target.X, (byte)exit.Target.Y, (byte)exit.Target.Facing, here ? thisMap : (byte)(4 * exit.Map), 0, 0,
                 (byte)(here ? 0 : exit.Map + 1), (byte)town, .. tests[exit]]);
        }
        output.Data.Add(TableCode.End);
    }

    /// <summary>Pixels of the screen; 100 and more move only the picture.</summary>
    static byte Shift(int pixels) => (byte)(pixels == 0 ? 0 : 100 + pixels);

    void Entry(byte before, byte[] data) => output.Data.AddRange([before, .. data]);

    /// <summary>Which scene, box, switch or way out answers to which slot; gives the scenes their numbers.</summary>
    Dictionary<Cause, int> Events()
    {
        var numbers = new Dictionary<Cause, int>();
        Entry(TableCode.Next, [wayEvent, TableCode.Touched, Stage.Marker]);
        if (Stage.Number == world) Entry(TableCode.Next, [boardEvent, TableCode.Touched, Stage.Nobody]);
        foreach (Thing[] part in Stage.Things.Values.Where(thing => thing.IsBox && !Script.Handlers.ContainsKey(new Cause("open", thing.Name))).Chunk(boxesInEntry))
            Entry(TableCode.Next, [boxEvent, TableCode.Touched, .. part.Select(box => (byte)box.Slot), TableCode.Parameters, .. part.SelectMany(Contents)]);

        int scenes = 0;
        foreach (var (cause, handlers) in Script.Handlers)
        {
            if (cause.What is "story" or "arrive")
            {
                numbers[cause] = cause.What == "arrive" ? arrival : story + int.Parse(cause.Who);
                continue;
            }
            byte high = (byte)(11 + scenes / 100), low = (byte)(scenes % 100);
            numbers[cause] = 1000 * high + low;
            scenes++;
            Thing thing = Stage.Things[cause.Who];
            byte slot = (byte)thing.Slot;
            if (cause.What == "open")
                Entry(TableCode.Next, [keptBoxEvent, TableCode.Touched, slot, TableCode.Parameters, .. Contents(thing), high, low]);
            else
                foreach (byte[] click in Clicks(thing).DefaultIfEmpty([]))
                    Entry(TableCode.Next, [handlers.Exists(handler => handler.Skippable) ? skippableEvent : sceneEvent,
                                            TableCode.Touched, slot, .. click, TableCode.Parameters, high, low]);
        }
        foreach (Thing thing in Stage.Things.Values)
            if (!numbers.ContainsKey(new Cause("talk", thing.Name)) && !numbers.ContainsKey(new Cause("enter", thing.Name)))
                foreach (byte[] click in Clicks(thing))
                    Entry(TableCode.Next, [clickEvent, TableCode.Touched, (byte)thing.Slot, .. click]);
        output.Data.Add(TableCode.End);
        return numbers;
    }

    /// <summary>What using a switch does to its variable. A plate only reports; the common script looks what stands on it.</summary>
    IEnumerable<byte[]> Clicks(Thing thing)
    {
        if (thing.IsPlate || thing.Kind == "floor") return [[]];
        if (thing.Switch == "") return [];
        byte variable = (byte)switches[thing.Switch];
        return thing.SwitchWord == "sets" ? [[TableCode.SetVariable, variable, 1]] :
        [
            [TableCode.VariableIs, variable, 0, TableCode.SetVariable, variable, 1],
            [TableCode.VariableIs, variable, 1, TableCode.SetVariable, variable, 0],
        ];
    }

    /// <summary>A box holds an item by group, index and count, or gold as the product of two numbers.</summary>
    byte[] Contents(Thing box)
    {
        int count = box.Holds.FirstOrDefault(word => word[0] == 'x') is { } times ? int.Parse(times.AsSpan(1)) : 1;
        if (!box.Holds.Contains("gold"))
        {
            string[] item = (box.Holds.FirstOrDefault(word => word.Contains(':')) ?? throw where.Fault($"{box.Name} holds nothing")).Split(':');
            return [byte.Parse(item[0]), byte.Parse(item[1]), (byte)count];
        }
        for (int a = largest; a > 0; a--)
            if (count % a == 0 && count / a <= largest) return [gold, (byte)a, (byte)(count / a)];
        throw where.Fault($"{box.Name}: {count} gold is no product of two numbers up to {largest}");
    }
}
