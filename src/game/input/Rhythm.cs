// Whoever taps his way through pages is ahead of what he sees.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    const int Glance = 12, Rhythm = 8, Look = 20;

    /// <summary>The steps in which the decide key, or a finger, went down last and before that.</summary>
    int pressedIn, pressedBefore;

    /// <summary>
    /// What the player presses now is meant for what has been there since a step. For a moment nobody can have seen it; and who only taps on in the
    /// rhythm in which he has read has not looked up yet, for two thirds of a second at most. What he knows he need not look at.
    /// </summary>
    public bool HasSeen(int since, bool isKnown = false) =>
        Steps - since > Look || Steps - since > Glance && (isKnown || pressedIn - pressedBefore > Rhythm);

    /// <summary>
    /// What has appeared in a step is not meant by the second click of a double click on what led there. Whoever knows his way, and
    /// soon presses in the same place again, is slower.
    /// </summary>
    public void IgnoreSecondClick(int appeared)
    {
        if (IsSecondClick && firstClick <= appeared && pressedIn - firstClick <= Rhythm) Take(joyOffTrg);
    }

    void WatchRhythm()
    {
        bool decides = newPress != NoButton && KeysOf(newPress) == _KEY_DIR_SELECT;
        if (decides || first_touch_pos_x.AsSpan().ContainsAnyExcept(-1)) (pressedBefore, pressedIn) = (pressedIn, Steps);
    }
}
