namespace Tollmire;

/// <summary>A seat beside a message, and who has it.</summary>
public sealed class Portrait
{
    /// <summary>Somebody's number, or that of a picture that fills the screen; 0 nobody. And what is loaded for this seat.</summary>
    public int Number, Loaded;

    /// <summary>It was loaded when Sorrel wore her crown.</summary>
    public bool Crowned;

    /// <summary>Eyes and mouth, 0 as the picture has them, and whether he blushes.</summary>
    public int Eyes, Mouth;
    public bool Blushes;

    public bool IsPicture => Number != 0 && !IsPerson(Number);

    /// <summary>Those up to the last face have eyes and mouths to change; the still ones have a single picture.</summary>
    public const int LastFace = 10, FirstStill = 27, LastStill = 33;

    /// <summary>Since he wears the crown, Abram has another portrait. Sorrel's has the same cuts with hers as without.</summary>
    public const int Abram = 1, Sorrel = 2, CrownedAbram = 9;

    public static bool IsPerson(int number) => number is > 0 and <= LastFace or >= FirstStill and <= LastStill;
}
