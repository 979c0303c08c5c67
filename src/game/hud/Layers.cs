// The compositor: it lays what is asked for over the scene, always in the same order. Field, battles and menus draw
// their layers themselves and enter the table once, when the game is made.
using Tollmire.Draw;

namespace Tollmire;

public sealed partial class Hud
{
    const HudLayer Messages = HudLayer.MessageWindow | HudLayer.Message;

    /// <summary>From the lowest layer to the uppermost, each with those above it that it hides.</summary>
    static readonly (HudLayer Layer, HudLayer Hides)[] order =
    [
        (HudLayer.BattleStatus, HudLayer.None),
        (HudLayer.PointShop, Messages | HudLayer.MainMenu),
        (HudLayer.MainMenu, HudLayer.None),
        (HudLayer.MenuStack, HudLayer.None),
        (HudLayer.ItemTarget | HudLayer.SkillTarget | HudLayer.ItemTargetWithJobs, HudLayer.None),
        (HudLayer.BattleResult, HudLayer.None),
        (HudLayer.BattleList, HudLayer.None),
        (HudLayer.HidesMessage, Messages),
        (HudLayer.NameInput, Messages),
        (HudLayer.JobChange, Messages),
        (HudLayer.Shop, HudLayer.None),
        (HudLayer.Portraits, HudLayer.None),
        (HudLayer.MessageWindow, HudLayer.None),
        (HudLayer.Message, HudLayer.None),
        (HudLayer.TextPanel, HudLayer.None),
    ];

    /// <summary>Who draws each of them; null: nobody yet.</summary>
    readonly Action?[] painters = new Action?[order.Length];

    /// <summary>Enters who draws a layer. Every subsystem does so for its own in its constructor.</summary>
    public void DrawnBy(HudLayer layer, Action painter) =>
        painters[Array.FindIndex(order, entry => (entry.Layer & layer) != 0)] = painter;

    /// <summary>Lays the interface over the scene. What is asked for while it is drawn counts for the next frame.</summary>
    public void cock_disp()
    {
        app.map_rewrite_flg = 0;
        HudLayer asked = app.cptDrw | talk.Layers;
        app.cptDrw = HudLayer.None;
        HudLayer stay = DrawLayers(asked);
        app.cptDrw |= stay;
        if (app.gamPha != game_phase_battle && app.rireki_disp_flg == 0) cock_waku_draw(0);
        DrawFillAbove();
        if (draw.efe_runs) draw.efe_draw();
        map_name_ctrl();
        top_msg_draw();
        if (app.rireki_disp_flg != 0) rireki_draw();
    }

    /// <summary>Answers what stays asked for, because it was only hidden.</summary>
    HudLayer DrawLayers(HudLayer asked)
    {
        HudLayer hidden = HudLayer.None;
        if ((asked & HudLayer.BattleStatus) != 0 && (asked & HudLayer.MenuStack) != 0) asked &= ~HudLayer.MessageWindow;
        if (ScreenBlinksOrFades && !app.mov_next_flg) hidden = HudLayer.MessageWindow;
        DrawTint();
        DrawSmallMap();
        DrawFillBelow();
        for (int i = 0; i < order.Length; i++)
        {
            if ((asked & ~hidden & order[i].Layer) == 0) continue;
            painters[i]?.Invoke();
            hidden |= order[i].Hides;
        }
        return asked & hidden;
    }

    bool ScreenBlinksOrFades => (app.efe_draw_flg & 0x7F) is
        Transition.Blink or Transition.BarsShrink or Transition.BarsGrow or
        Transition.FadeFromBlack or Transition.FadeToBlack or Transition.FadeFromWhite or Transition.FadeToWhite;
}
