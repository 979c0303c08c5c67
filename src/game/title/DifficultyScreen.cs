/*
 * Lets the player choose the difficulty of a new game and tells what becomes of one already begun.
 * Open puts the choice on Normal and fetches that warning once; Draw shows it on each call without
 * asking again. Step waits for a decision and hands its index to title.BeginGame, so the order of
 * the names is also the order of the difficulties.
 */
using Tollmire.Menu;

namespace Tollmire.Title;

/// <summary>How strong the enemies shall be: the choice that begins a new game.</summary>
sealed class DifficultyScreen(gameSystem game) : Screen(game)
{
    const int Normal = 1;

    static readonly (Text Name, int X)[] difficulties =
        [(new("かんたん", "Easy"), 36), (new("ふつう", "Normal"), 206), (new("むずかしい", "Hard"), 376), (new("げきむず", "Expert"), 546)];

    static readonly (int Y, int Colour, Text Line)[] explanation =
    [
        (64, TextColour.Yellow, new("敵の強さが変化します。", "Enemy strength changes according to difficulty level.")),
        (104, TextColour.White, new("ふつうが、バランスのよい設定です。", "Normal: Provides a good balance and challenge.")),
        (134, TextColour.White, new("かんたん：レベルが上がるとＨＰとＭＰが回復。", "Easy: Restores HP & MP when leveling up.")),
        (164, TextColour.White, new("むずかしい：獲得けいけんちとＧＯＬＤが２５％アップ。", "Hard: Increases EXP & gold 25％.")),
        (194, TextColour.White, new("げきむず：獲得けいけんちとＧＯＬＤが５０％アップ。", "Expert: Increases EXP & gold 50％.")),
        (224, TextColour.White, new("ゲーム中「せってい」で変更可能です。", "Difficulty can be changed in the menu > Option section.")),
        (336, TextColour.White, new("ゲーム中の選択によって、会話がすこし変化しますが、", "Although the conversation will change somewhat depending on")),
        (366, TextColour.White, new("つよさの成長などに影響しませんので気軽に選んでください。", "the answers selected, it does not affect parameter growth.")),
    ];

    readonly Choice choice = new(game, columns: difficulties.Length) { AlwaysShown = true };

    int openedIn;

    /// <summary>For somebody who plays already, and wants to know what becomes of his game.</summary>
    Text[] kept = [];

    public override Text Title => new("難易度選択", "Difficulty Select");

    public override void Open()
    {
        choice.Reset(difficulties.Length, Normal);
        openedIn = input.Steps;
        kept = sys.WhatIsKept();
    }

    public override void Step()
    {
        choice.IgnoreSecondClick(); // the page tells what will be lost
        // Until the input has seen the step in which the page opened, a select press is taken
        // away. This must stand before choice.Step, which could otherwise accept that press and
        // begin a game at once.
        if (!input.HasSeen(openedIn)) input.Take(_KEY_DIR_SELECT);
        if (choice.Step()) title.BeginGame(choice.Chosen);
    }

    public override void Draw()
    {
        for (int i = 0; i < difficulties.Length; i++) choice.Button(i, Say(difficulties[i].Name), difficulties[i].X, 260, 138, 66);
        foreach (ref readonly var line in explanation.AsSpan()) draw.Caption(line.Line, 360, line.Y, line.Colour);
        // Two lines are both red, at 400 and 425; a single one is yellow, and with none nothing is
        // drawn below the explanation, whose last line stands at 366.
        bool isLost = kept.Length > 1; // the second line names the game that goes
        for (int i = 0; i < kept.Length; i++) draw.Caption(kept[i], 360, 400 + 25 * i, isLost ? TextColour.Red : TextColour.Yellow);
    }
}
