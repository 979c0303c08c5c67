/*
 * Shows a greeting with two answers, where Step raises the count or closes the menu according to
 * the entry decided on, and Draw places the buttons under the same numbers.
 */
using static Tollmire.Sound.SoundNumber;

namespace Tollmire.Menu;

/// <summary>Greets the player as often as he likes.</summary>
public sealed class GreetingScreen(gameSystem game) : Screen(game)
{
    readonly Choice answers = new(game);
    /// <summary>
    /// Open does not reset it, so the count goes on when the same object is opened again.
    /// </summary>
    int greetings;

    public override Text Title => new("あいさつ", "Greeting");

    public override void Open() => answers.Reset(count: 2);

    public override void Step()
    {
        if (!answers.Step()) return;
        snd.Play(sound_id_decide);
        if (answers.Chosen == 0) greetings++;
        else menu.kill_menu();
    }

    public override void Draw()
    {
        draw.Caption(new Text("ようこそ！", "Welcome!"), 360, 134);
        draw.draw_kazu(greetings, 1, 360, 180);
        answers.Button(0, Say("もう一度", "Again"), 260, 260, 200, 48);
        answers.Button(1, Say("とじる", "Close"), 260, 320, 200, 48);
    }
}
