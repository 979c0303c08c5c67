// The codes between and behind the entries of a script's tables. Numbers behind a code are smaller than any code.
namespace Tollmire.Script;

public static class TableCode
{
    /// <summary>An entry ends here, and its successor begins; the same before a way out; the table ends.</summary>
    public const byte Next = 255, NextIsWay = 230, End = 254, First = 230;

    /// <summary>Codes that test: the cell the hero checks, who was touched, who touched, an item in the bag, flags.</summary>
    public const byte InArea = 231, Touched = 237, TouchedBy = 238, HasItem = 239, AllOff = 252, AllOn = 253;

    /// <summary>One number against another, for flags and for variables.</summary>
    public const byte FlagIsNot = 240, FlagIs = 241, FlagBelow = 242, FlagAbove = 243, FlagAtMost = 244, FlagAtLeast = 245;
    public const byte VariableIsNot = 246, VariableIs = 247, VariableBelow = 248, VariableAbove = 249, VariableAtMost = 250, VariableAtLeast = 251;

    /// <summary>Codes that act: on characters, items, variables and flags; and numbers for the next command.</summary>
    public const byte ChangeCharacters = 232, ChangeItem = 233, SetVariable = 234, SetFlag = 235, Parameters = 236;
}
