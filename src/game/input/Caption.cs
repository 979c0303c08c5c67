namespace Tollmire;

/// <summary>Captions of the two soft keys by number, as screens ask for them in sftKeyChg and sftKeyChg2. The number is what the key does.</summary>
public static class Caption
{
    public const int None = 0, Menu = 2, Return = 3, Leave = 4, Map = 5, Automatic = 6, Next = 18;
}
