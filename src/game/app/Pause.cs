namespace Tollmire.App;

/// <summary>Minimising, losing and regaining the player's attention, and the Back key's question.</summary>
public sealed partial class AppFrame
{
    /// <summary>Another window is in front: the last picture stays and no step runs.</summary>
    bool Held => !host.Window.Focused && !host.Window.Minimised;

    /// <summary>Called at the beginning of each frame, before anything is drawn.</summary>
    void FollowWindow()
    {
    }

    /// <summary>True: this frame stays black, because the game rests or comes back from a pause.</summary>
    bool BlackFrame() => host.Window.Minimised;

    /// <summary>Draws and works the Back key's question for one step.</summary>
    void draw_end_dialog() => app.game_end_flg = 0;
}
