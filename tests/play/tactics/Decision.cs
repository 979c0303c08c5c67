using Tollmire.Battle;

namespace Tollmire.Tests;

/// <summary>What a member is told to do: an entry of the command window, the skill, thing or team, and the fighter at whom it is aimed.</summary>
public readonly record struct Decision(CommandMenu Entry, int What = 0, int Target = 0);
