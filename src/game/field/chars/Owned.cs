// What others may look at, and only this room changes.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>Characters that the current map can have; 0: there is no map.</summary>
    public short eveChrCnt { get; private set; }

    /// <summary>The scripted walks that are under way.</summary>
    readonly WalkList[] walks = WalkList.Many(16);

    /// <summary>The members behind the hero, the nearest first. They are seen while flag 80 is set.</summary>
    public readonly Follower[] fairy = [new(), new(), new()];

    /// <summary>The field character that stands for a way when the hero takes it (-1 none), and that way.</summary>
    public int worp_chr_idx { get; private set; } = -1;
}
