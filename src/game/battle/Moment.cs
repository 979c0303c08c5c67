namespace Tollmire;

/// <summary>
/// When a moment has come: at so many percent of the HP or less, in a round,
/// when so many of its side or of the party have fallen (0: the first member), when the party has used so many items.
/// </summary>
public enum MomentKind { Hp, Round, Loses, Fells, Items }

/// <summary>
/// A moment of a battle in which somebody speaks: whose it is, an enemy by its own number,
/// and the mark of the words in the scene that began the battle.
/// </summary>
public record struct Moment(MomentKind Kind, int Foe, int Number, int Mark)
{
    /// <summary>A scene has at most so many for a battle.</summary>
    public const int Most = 4;

    /// <summary>At so little HP nothing else is said behind it.</summary>
    const int Last = 25;
    public readonly bool IsLastWord => Kind == MomentKind.Hp && Number <= Last;
}
