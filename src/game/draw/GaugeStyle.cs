namespace Tollmire;

/// <summary>What a gauge looks like.</summary>
public static class GaugeStyle
{
    /// <summary>Hit points of an enemy, red when few are left (1 and 3 are the same); experience; a long one with quarters; the way to the next rank.</summary>
    public const int Health = 0, Experience = 2, Long = 4, Rank = 5;
}
