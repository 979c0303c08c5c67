// The compositor: it lays what is asked for over the scene, always in the same order. Field, battles and menus draw
// their layers themselves and enter the table once, when the game is made.
using System.Numerics;
using Tollmire.Draw;

namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>Who draws each layer, from the lowest to the uppermost.</summary>
    readonly Action?[] painters = new Action?[5];

    /// <summary>Enters who draws a layer. Every subsystem does so for its own in its constructor.</summary>
    public void DrawnBy(HudLayer layer, Action painter) => painters[BitOperations.Log2((uint)layer)] = painter;

    /// <summary>Asks for a layer in this frame.</summary>
    public void Show(HudLayer layer) => cptDrw |= layer;

    /// <summary>What was asked for belongs to the last map.</summary>
    public void ShowNothing() => cptDrw = HudLayer.None;

    /// <summary>Lays the interface over the scene. What is asked for while it is drawn counts for the next frame.</summary>
    public void cock_disp()
    {
        HudLayer asked = cptDrw | talk.Layers;
        cptDrw = HudLayer.None;
        // Who speaks right behind a battle has his window while the field still grows light.
        bool changes = ScreenBlinksOrFades && !talk.mov_next_flg && talk.scr_msg_wait != MessageWait.Key;
        if ((asked & HudLayer.MenuStack) != 0 && (asked & HudLayer.BattleStatus) != 0 || changes) asked &= ~HudLayer.MessageWindow;
        DrawTint();
        DrawSmallMap();
        DrawFillBelow();
        for (int i = 0; i < painters.Length; i++)
            if (((int)asked & 1 << i) != 0) painters[i]?.Invoke();
        if (sys.gamPha != game_phase_battle && !history.IsOpen) cock_waku_draw(0);
        DrawFillAbove();
        if (draw.efe_runs) draw.efe_draw();
        map_name_ctrl();
        top_msg_draw();
        if (history.IsOpen) rireki_draw();
    }

    bool ScreenBlinksOrFades => (draw.efe_draw_flg & 0x7F) is
        Transition.Blink or Transition.BarsShrink or Transition.BarsGrow or
        Transition.FadeFromBlack or Transition.FadeToBlack or Transition.FadeFromWhite or Transition.FadeToWhite;
}
