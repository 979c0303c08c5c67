// Who is here: the tables test what they can by themselves; commands work out the rest into variables.
using Tollmire.Script;

namespace Tollmire.Content.Scripts;

public sealed partial class Compiled
{
    /// <summary>Variable: the kind of the scene for whoever arrives, 0 when this map has none.</summary>
    const int Arrives = SavedGame.hensu_greeting;

    /// <summary>Variables: the pictures over those who always think of something.</summary>
    const int FirstThought = SavedGame.hensu_thoughts, MostThoughts = 25;

    readonly Dictionary<string, int> switches = [];
    readonly Dictionary<object, byte[]> tests = new(ReferenceEqualityComparer.Instance);
    readonly OrderedDictionary<int, Condition> workedOut = [];

    /// <summary>The variable of everybody who always thinks of something, and what each of them holds.</summary>
    readonly Dictionary<string, int> thinks = [];
    readonly OrderedDictionary<(Thought Picture, Condition When), int> thoughts = [];

    /// <summary>
    /// The map's switches are counted from the first variable, its conditions on quests and on large numbers from the last: they start anew
    /// on every visit, and a new switch is still off in games that were saved on the map. People who come and go in scenes have variables of their own.
    /// </summary>
    Dictionary<string, int> GiveVariables()
    {
        int first = GameTables.Saved.Variables["switches"], own = GameTables.Saved.Variables["presence"];
        int taken = first + (Stage.Numbers?.End("switch") ?? 0), free = first + GameTables.Saved.Many[first] - 1;
        int Next(ref int number, int end, int step = 1)
        {
            if (number == end) throw where.Fault("too many conditions for who is here");
            return (number += step) - step;
        }

        foreach (Thing thing in Stage.Things.Values.Where(thing => thing.Placed.Switch != ""))
            switches[thing.Placed.Switch] = first + Stage.Numbers!.Of("switch", thing.Placed.Switch);
        var shared = new Dictionary<Condition, int>();
        Thing[] partner = Stage.Partner is { } second ? [second] : [];
        foreach (Thing thing in Stage.Things.Values.Concat(partner)) tests[thing] = Codes(thing.Placed.When);
        foreach (WayOut way in Stage.Ways) tests[way] = Codes(way.When);
        foreach (var (name, thought) in Script.Thoughts)
        {
            if (!thoughts.TryGetValue(thought, out int number)) thoughts[thought] = number = FirstThought + thoughts.Count;
            thinks[name] = number < FirstThought + MostThoughts ? number : throw where.Fault($"more than {MostThoughts} different thoughts");
        }
        var variables = new Dictionary<string, int>();
        foreach (var (name, when) in Script.Present) workedOut[variables[name] = Next(ref own, 230)] = when;
        return variables;

        byte[] Codes(IReadOnlyList<Maps.Condition> when)
        {
            var codes = new List<byte>();
            Condition? hard = null;
            foreach (Test test in when.Select(TestOf))
                if (TableTest.CodeOf(test) is { } code) codes.AddRange(code);
                else hard = hard == null ? test : hard & test;
            if (hard != null)
            {
                if (!shared.TryGetValue(hard, out int number)) workedOut[shared[hard] = number = Next(ref free, taken - 1, -1)] = hard;
                codes.AddRange([TableCode.VariableIs, (byte)number, 1]);
            }
            return [.. codes];
        }
    }

    /// <summary>A part of "when it is there": v20, f78, q69 or the name of a switch.</summary>
    public Test TestOf(Maps.Condition part)
    {
        if (switches.TryGetValue(part.Key, out int variable)) return TableTest.Of(part, Subject.Variable, variable);
        int number = int.TryParse(part.Key.AsSpan(1), out int n) ? n : throw where.Fault($"the map has no switch {part.Key}");
        return part.Key[0] switch
        {
            'v' => TableTest.Of(part, Subject.Variable, number),
            'f' => TableTest.Of(part, Subject.Flag, number),
            _ => TableTest.Of(part, Subject.Flag, Script.FirstQuest + number),
        };
    }

    /// <summary>Commands that work out those variables; there are no jumps in them, so no labels.</summary>
    void WhoIsHere()
    {
        var plates = Stage.Things.Values.Where(thing => thing.Placed.IsPlate).Select(plate => switches[plate.Placed.Switch]).Distinct().Order().ToList();
        foreach (int variable in plates) Put(Command.set_var, variable, 0);
        if (plates.Count > 0) Put(Command.gosub, Operand.Label(Labels.Weigh));
        if (Script.Handlers.TryGetValue(new Cause("arrive"), out var greetings)) Put(Command.set_var, Arrives, KindOf(greetings));
        foreach (var (variable, condition) in workedOut)
        {
            WorkOut(condition, 0);
            Put(Command.set_var, variable, Operand.Label(Labels.Cells));
        }
        foreach (var ((picture, when), variable) in thoughts)
        {
            WorkOut(when, 0);
            Put(Command.mul, Operand.Label(Labels.Cells), (int)picture);
            Put(Command.set_var, variable, Operand.Label(Labels.Cells));
        }
        Put(Command.@return);
    }

    void Put(Command command, params Operand[] operands) => output.Put(where, command, operands);

    /// <summary>Every cell of a plate with its variable, for the common script.</summary>
    void WherePlatesAre()
    {
        Thing[] plates = [.. Stage.Things.Values.Where(thing => thing.Placed.IsPlate)];
        if (plates.Length == 0) return;
        output.Mark(Labels.Plates);
        foreach (Thing plate in plates)
            for (int x = plate.X; x < plate.X + plate.Width; x++)
                for (int y = plate.Y; y < plate.Y + plate.Height; y++)
                    foreach (int number in (int[])[switches[plate.Placed.Switch], 64 * x, 64 * y]) output.PutOperand(where, number);
        output.PutOperand(where, 0);
    }

    /// <summary>Leaves 1 or 0 in work cell k.</summary>
    void WorkOut(Condition condition, int k)
    {
        if (Labels.Cells + k >= Labels.LastCell - 1) throw where.Fault("a condition for who is here is too long");
        Operand cell = Operand.Label(Labels.Cells + k), spare = Operand.Label(Labels.Cells + k + 1);
        void ZeroOrOne()                                // anything but 0 becomes 1
        {
            Put(Command.set_nonzero, cell, spare);
            Put(Command.div, cell, spare);
        }
        void Turn()
        {
            Put(Command.let, spare, 1);
            Put(Command.sub, spare, cell);
            Put(Command.let, cell, spare);
        }
        switch (condition)
        {
            case Constant constant:
                Put(Command.let, cell, constant.Holds ? 1 : 0);
                break;
            case Not not:
                WorkOut(not.A, k);
                Turn();
                break;
            case Both both:
                WorkOut(both.A, k);
                WorkOut(both.B, k + 1);
                Put(Command.mul, cell, spare);
                break;
            case Either either:
                WorkOut(either.A, k);
                WorkOut(either.B, k + 1);
                Put(Command.add, cell, spare);
                ZeroOrOne();
                break;
            case Test { Subject: Subject.Gold }:
                throw where.Fault("who is here can't depend on gold");
            case Test { Subject: Subject.Item } held:
                const int isHeld = 2, answer = 1;
                Put(Command.item_check, held.Index, isHeld, held.Value);
                Put(Command.get_flag, cell, answer);
                break;
            case Test { Rule: "has" or "lacks" }:
                throw where.Fault("who is here can't depend on single bits");
            case Test test:
                Put(test.Subject == Subject.Variable ? Command.get_var : Command.get_flag, cell, test.Index);
                if (test.Rule is "=" or "!=") Put(Command.sub, cell, test.Value);
                else
                {
                    int least = test.Value + (test.Rule is ">" or "<=" ? 1 : 0);
                    if (least > 0) Put(Command.div, cell, least);
                    else Put(Command.let, cell, 1);
                }
                ZeroOrOne();
                if (test.Rule is "=" or "<" or "<=") Turn();
                break;
        }
    }
}
