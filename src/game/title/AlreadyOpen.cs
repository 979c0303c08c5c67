// A second copy of the game would mix up the saves of the first: it says that the game is already open, and ends.
using Tollmire.Input;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    void StepAlreadyOpen()
    {
        const double ReadingTime = 12;
        if (clock++ == 0) noticeSince = host.Clock.Seconds;
        draw.FillBlack();
        draw.__setColor(TextColour.White);
        draw.window_draw(14, 134, 694, 192, WindowStyle.Framed, 0, 100);
        draw.drawStringCenter(Say("ゲームは、もう開いています。", "The game is already open."), 360, 178);
        draw.drawStringCenter(Say("もう一つの画面で続けてください。", "Please go on in its other window."), 360, 214);
        draw.drawStringCenter(Say("この画面は、まもなく閉じます。", "This one closes in a moment."), 360, 250);
        input.PlaceScreenButton(KEY_DIR_0);
        if (input.Pressed(_KEY_DIR_0 | _KEY_DIR_SELECT) || input.Pressed(Control.Escape) || host.Clock.Seconds - noticeSince > ReadingTime)
            host.Window.Close();
    }
}
