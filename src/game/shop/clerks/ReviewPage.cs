/*
 * Shows an invitation with two answers, and closes once either is confirmed. Only the first one
 * calls review_jump_set before that. The order of the answers gives both the places of the buttons
 * and the meaning of Chosen, so Write has to match it.
 */
using Tollmire.Menu;

namespace Tollmire.Shop;

/// <summary>Invites to write a review.</summary>
public sealed class ReviewPage(gameSystem game) : Screen(game)
{
    const int Write = 0;

    static readonly (int Y, Text Line)[] invitation =
    [
        (108, new("このアプリのレビューを書いてみませんか？", "Come write a review!")),
        (144, new("あなたのご意見・ご感想は", "Your ideas will help make our games even better!")),
        (170, new("ゲームの発展に役立てられます！", "")),
    ];

    static readonly Text[] answers = [new("レビューを書く", "Write a review"), new("戻る", "Return")];

    readonly Choice choice = new(game) { AlwaysShown = true };

    public override Text Title => new("レビュー", "Review");

    public override void Open() => choice.Reset(answers.Length);

    public override void Step()
    {
        if (!choice.Step()) return;
        snd.Play(sound_id_decide);
        if (choice.Chosen == Write) platform.review_jump_set();
        menu.kill_menu();
    }

    public override void Draw()
    {
        draw.window_draw(60, 84, 600, 122, WindowStyle.Framed, 0, 100);
        foreach (ref readonly var line in invitation.AsSpan()) draw.Caption(line.Line, 360, line.Y);
        // Buttons are 60 apart: the first at 270, the second at 330.
        for (int i = 0; i < answers.Length; i++) choice.Button(i, Say(answers[i]), 170, 270 + 60 * i, 380, 48);
    }
}
