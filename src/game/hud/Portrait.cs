namespace Tollmire;

/// <summary>A seat beside a message, and who has it.</summary>
public sealed class Portrait
{
    /// <summary>1 to 10: a portrait; from 11 on a picture of its own that fills the screen; 0 nobody. And what is loaded for this seat.</summary>
    public int Number, Loaded;

    /// <summary>Eyes and mouth, 0 as the picture has them, and whether he blushes.</summary>
    public int Eyes, Mouth;
    public bool Blushes;

    public bool IsPicture => Number > LastFace;
    public const int LastFace = 10;
}
