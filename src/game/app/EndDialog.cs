// The Back key's question: end the game, or leave it for the title. Nothing else runs while it is open.
using Tollmire.Draw;
using Tollmire.Menu;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    const int Yes = 0, No = 1;

    /// <summary>What the automatic save makes of it, and what is true without one.</summary>
    static readonly Text[] savedByItself =
    [
        new("歩いているあいだ、ゲームは自動でセーブされます。", "The game saves by itself while you walk."),
        new("「コンティニュー」で、そこから続けられます。", "Continue on the title goes on from there."),
    ];
    public static readonly Text LostSinceSaving = new("最後にセーブしてからのことは、失われます。", "What you did since the game was last saved will be lost.");
    static readonly Text[] lost = [LostSinceSaving];
    static readonly Text[] won = [new("「コンティニュー」で、このあとのゲームへ進めます。", "Continue on the title leads into the game that follows.")];

    readonly Question endQuestion = new(game);
    bool leaves;

    public bool OnTitle => gamPha is game_phase_title_setup or game_phase_title_menu_setup or game_phase_title_menu or game_phase_over_title;

    /// <summary>"Continue" goes on with this very game, or with the one that follows a victory: that one is kept in any case.</summary>
    public bool KeepsItself => host.Saves.State == Host.FolderState.Ours && !WriteFailed(RecordOf(AutomaticSlot)) && (keptByItself || title.HasWon);

    /// <summary>The question is open, or was answered with yes: the game holds still.</summary>
    public bool Ends => endQuestion.IsOpen || leaves;

    public void AskToEnd()
    {
        if (Ends) return;
        snd.Play(sound_id_decide);
        Text question = OnTitle ? new("ゲームを終了しますか？", "End game?") : new("タイトルに戻りますか？", "Return to title?");
        endQuestion.Ask(new([question], Prompt.YesOrNo) { Cursor = No });
    }

    /// <summary>Draws and works the question for one step.</summary>
    void StepEndQuestion()
    {
        sysTim++;
        draw.FillBlack();
        script.DrawBehind();
        if (leaves)
        {
            if (!draw.Fading()) LeaveForTitle();
            return;
        }
        DrawEndQuestion(); // before it is answered, or one would see nothing but what lies behind it for a moment
        if (input.Pressed(_KEY_DIR_SOFT1))
        {
            endQuestion.Back();
            snd.Play(sound_id_cancel);
        }
        else if (endQuestion.Step() && endQuestion.Answer == Yes) EndGame();
        if (!Ends) input.TakeButtonsAway();
    }

    void DrawEndQuestion()
    {
        endQuestion.Draw();
        if (OnTitle) return;
        Text[] lines = !KeepsItself ? lost : title.HasWon ? won : savedByItself;
        draw.window_draw(14, 284, 696, 28 * lines.Length + 28, WindowStyle.Framed, 0, 100);
        for (int i = 0; i < lines.Length; i++) draw.Caption(lines[i], 360, 300 + 28 * i, KeepsItself ? TextColour.White : TextColour.Red);
    }

    /// <summary>The window has been closed, and the program ends.</summary>
    public void End()
    {
        shop.SettleBattlePoints();
        if (gamPha is game_phase_field or game_phase_over_title) menu.kill_menu_ret_all(); // options are kept when their page closes
        const int LongestWay = 3 * FPS;
        for (int i = 0; i < LongestWay && hero.IsInDoor; i++) Steps();                     // nobody sees them
        hero.SaveBeforeLeaving();
        title.KeepVictory();
    }

    void EndGame()
    {
        if (OnTitle) host.Window.Close();
        else ReturnToTitle();
    }

    /// <summary>Leaves the running game for the title, behind a screen that turns black.</summary>
    public void ReturnToTitle(int frames = 10)
    {
        if (flow.battle_flg) shop.SettleBattlePoints();
        hero.SaveBeforeLeaving();
        title.KeepVictory();
        leaves = true;
        draw.efe_start(Transition.FadeToBlack, frames);
    }

    void LeaveForTitle()
    {
        leaves = false;
        draw.FillBlack();
        menu.menu_work_init();
        draw.EndTransition();
        GoTo(game_phase_title_setup);
    }
}
