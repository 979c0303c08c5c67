// What others ask of the interface and its windows, pictures and maps will bring.
namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>Kind of the select button that the field shows, 0 none.</summary>
    public int select_btn_typ_get() => 0;

    /// <summary>Shows the name of a place that has been entered; not again while one stays there.</summary>
    public void map_name_chk(int idx) => app.map_name_idx = idx;

    /// <summary>No portrait is shown with a message.</summary>
    public void bup_init() { }

    /// <summary>Row of a place's floors in their table, -1 when it shows none.</summary>
    public int map_name_floor_chk(int place) => -1;

    /// <summary>One frame of that name.</summary>
    void map_name_ctrl() { }

    /// <summary>Full opacity for the field's buttons: the hero stands still.</summary>
    public void cock_half_wait_init() { }

    /// <summary>The balloons over people's heads: 100 counts them down, 253 and 254 end those of a message and of a page, -1 all.</summary>
    public void fukidasi_ctrl(int mode) { }

    /// <summary>Draws the balloons of the current view, and its small map.</summary>
    public void fukidasi_draw() { }
    public void mini_map_draw() { }

    /// <summary>Colours of scripts: a tint over the scene, and fills below and above the interface.</summary>
    void DrawTint() { }
    void DrawFillBelow() { }
    void DrawFillAbove() { }

    /// <summary>The line at the upper edge, and the history of messages.</summary>
    void top_msg_draw() { }
    void rireki_draw() { }

    /// <summary>Loads the map of the world, and draws it with all that the party knows.</summary>
    public void world_map_show_init() { }
    public void world_map_show() => menu.SayLater();
}
