// Tests that a table of a map can hold by itself; commands work out the others.
using Tollmire.Script;
using Part = Tollmire.Content.Maps.Condition;

namespace Tollmire.Content.Scripts;

static class TableTest
{
    /// <summary>A part of "when it is there", as a test.</summary>
    public static Test Of(Part part, Subject subject, int index) =>
        new(subject, index, part.Word switch { "from" => ">=", "until" => "<", _ => "=" }, part.Value);

    /// <summary>The code of a test; null if its numbers are too large for one.</summary>
    public static byte[]? CodeOf(Test test)
    {
        if (test.Index >= TableCode.First || test.Value is < 0 or >= TableCode.First) return null;
        bool variable = test.Subject == Subject.Variable;
        byte code = test.Rule switch
        {
            "=" => variable ? TableCode.VariableIs : TableCode.FlagIs,
            "<" => variable ? TableCode.VariableBelow : TableCode.FlagBelow,
            _ => variable ? TableCode.VariableAtLeast : TableCode.FlagAtLeast,
        };
        return [code, (byte)test.Index, (byte)test.Value];
    }
}
