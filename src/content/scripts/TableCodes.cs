// The codes in the tables of a map: what is tested, and what is done, when somebody is touched.
using Part = Tollmire.Content.Maps.Condition;

namespace Tollmire.Content.Scripts;

internal static class TableCodes
{
    /// <summary>Between two entries; the same before a way out; the end of a table.</summary>
    public const byte Next = 255, NextIsWay = 230, End = 254;

    /// <summary>Sets a variable; hands numbers over; asks who was touched; asks whether all these flags are 0, or 1.</summary>
    public const byte SetVariable = 234, Parameters = 236, Touched = 237, AllOff = 252, AllOn = 253;

    public const byte VariableIs = 247;
    private const byte variableBelow = 248, variableAtLeast = 251, flagIs = 241, flagBelow = 242, flagAtLeast = 245;

    /// <summary>Operands lie below the codes.</summary>
    private const int most = 229;

    /// <summary>A part of "when it is there", as a test.</summary>
    public static Test Of(Part part, Subject subject, int index) =>
        new(subject, index, part.Word switch { "from" => ">=", "until" => "<", _ => "=" }, part.Value);

    /// <summary>The code of a test; null if its numbers are too large for one.</summary>
    public static byte[]? Of(Test test)
    {
        if (test.Index > most || test.Value is < 0 or > most) return null;
        bool variable = test.Subject == Subject.Variable;
        byte code = test.Rule switch
        {
            "=" => variable ? VariableIs : flagIs,
            "<" => variable ? variableBelow : flagBelow,
            _ => variable ? variableAtLeast : flagAtLeast,
        };
        return [code, (byte)test.Index, (byte)test.Value];
    }
}
