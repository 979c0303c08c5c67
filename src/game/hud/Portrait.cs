namespace Tollmire;

/// <summary>A portrait beside a message.</summary>
public sealed class Portrait
{
    /// <summary>Its first pattern, 0 when nobody is there; and whose face it is.</summary>
    public short Num, Chr;

    public short PosX, PosY;

    /// <summary>Eyes, mouth and cheeks.</summary>
    public sbyte face_type, mouth_type, tere_type;

    /// <summary>11 or more: a whole picture instead.</summary>
    public sbyte Img;
}
