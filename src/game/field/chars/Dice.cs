// Dice: blocks that show another face whenever they have been pushed. Pictures 165 to 167 are their faces.
namespace Tollmire;

public sealed partial class FieldCharacter
{
    const int FirstFace = 165;

    /// <summary>A die with two faces that take turns (5) or with three (6); 0 no die.</summary>
    public sbyte die;

    /// <summary>The face that lies on top, 5 to 7.</summary>
    public int Face => image_num - 160;

    public void TurnDie()
    {
        if (die == 0) return;
        image_num = (die, image_num - FirstFace) switch
        {
            (5, 0) => FirstFace + 2,
            (6, 0 or 1) => (short)(image_num + 1),
            _ => FirstFace,
        };
    }
}
