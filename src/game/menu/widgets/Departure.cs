using Tollmire.Draw;

namespace Tollmire.Menu;

/// <summary>The party sets out from a menu: the picture fades, the price is paid, and it is on its way.</summary>
public sealed class Departure(gameSystem game) : Subsystem(game)
{
    Action? pay, travel;

    public bool HasBegun => travel != null;

    public void Begin(int sound, Action pay, Action travel)
    {
        const int Frames = 20;
        (this.pay, this.travel) = (pay, travel);
        snd.Play(sound);
        draw.efe_start(Transition.FadeToBlack, Frames);
    }

    public void Step()
    {
        if (!draw.disp_efe_ctrl()) return;
        pay!();
        menu.kill_menu_ret_all();
        travel!();
    }
}
