namespace Tollmire.App;

/// <summary>The phases of the application, from the first picture to the field.</summary>
public sealed partial class AppFrame
{
    const int TitlePhase = 5;

    /// <summary>One step of the phase in <see cref="GameLib.gamPha"/>.</summary>
    void paint_sub()
    {
    }

    /// <summary>Prepares a loaded game for the field.</summary>
    void load_set(bool quick)
    {
    }
}
