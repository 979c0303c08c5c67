namespace Tollmire;

/// <summary>
/// What happens to a parameter. The bits of <see cref="Ailment"/>, the words of <see cref="NumberKind"/> and the effects of skills stand in this order.
/// </summary>
public enum Change { AgilityUp, StrengthUp, DefenseUp, MindUp, AgilityDown, StrengthDown, DefenseDown, MindDown }
