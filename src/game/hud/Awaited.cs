// What others ask of the interface and its windows, pictures and maps will bring.
namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>No portrait is shown with a message.</summary>
    public void bup_init() { }

    /// <summary>The balloons over people's heads: 100 counts them down, 253 and 254 end those of a message and of a page, -1 all.</summary>
    public void fukidasi_ctrl(int mode) { }

    /// <summary>Draws the balloons of the current view.</summary>
    public void fukidasi_draw() { }

    /// <summary>Colours of scripts: a tint over the scene, and fills below and above the interface.</summary>
    void DrawTint() { }
    void DrawFillBelow() { }
    void DrawFillAbove() { }

    /// <summary>The line at the upper edge, and the history of messages.</summary>
    void top_msg_draw() { }
    void rireki_draw() { }
}
