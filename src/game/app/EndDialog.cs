// The Back key's question: end the game, or leave it for the title. Nothing else runs while it is open.
using Tollmire.Draw;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    const int EndYes = 0, EndNo = 1;

    static readonly Text[] endWarning =
    [
        new("ご利用端末や端末内環境によって、", "Depending on mobile device type and applications in use, the"),
        new("アプリの動作が一時的に止まるケースがあります。", "game may freeze. If this happens, please quit the application,"),
        new("その場合はお手数ですが、アプリを一旦終了し、", "and then resume the adventure by tapping ”Continue.”"),
        new("コンティニューからゲームの再開をお願い致します。", " "),
    ];

    /// <summary>Cursor of the screen behind the question.</summary>
    int cursorBehind;

    public bool OnTitle => app.gamPha is game_phase_title_setup or game_phase_title_menu_setup or game_phase_title_menu;

    /// <summary>Draws and works the question for one step.</summary>
    void draw_end_dialog()
    {
        app.sysTim++;
        app.curTim = app.sysTim % 3;
        if (app.game_end_flg == EndQuestion.Opening)
        {
            snd.Play(sound_id_decide);
            platform.news_window_release();
            app.end_idx = EndNo;
            cursorBehind = app.selNum;
            input._selNum = -1;
            app.game_end_flg = EndQuestion.Shown;
            return;
        }
        DrawEndQuestion();
        if (app.game_end_flg == EndQuestion.Leaving) LeaveForTitle();
        else if (app.game_end_flg == EndQuestion.Closed) GiveCursorBack(); // by the Back key
        else if (input.get_sc_key_idx(app.joyTrg) is var answer and (EndYes or EndNo)) AnswerEndQuestion(answer);
    }

    void DrawEndQuestion()
    {
        draw.setFont(0, TextSize);
        draw.FillBlack();
        draw.__setColor(TextColour.White);
        draw.window_draw(14, 70, 696, 202, WindowStyle.Message, 0, 100);
        if (input._selNum == -1)
        {
            input._selNum = input.check_dim_key_csr_num = app.end_idx;
            input.check_dim_key_csr_num_chg_wait = -1;
        }
        app.end_idx = (byte)input._selNum;
        if (OnTitle) draw.drawStringCenter(Say("ゲームを終了しますか？", "End game?"), 360, 82);
        else
        {
            draw.drawStringCenter(Say("タイトルに戻りますか？", "Return to title?"), 360, 82);
            draw.__setColor(TextColour.Red);
            for (int i = 0; i < endWarning.Length; i++)
                draw.drawStringCenter(Say(endWarning[i]), 360, 300 + 28 * i);
        }
        DrawEndAnswer(EndYes, Say("は　い", "Yes"));
        DrawEndAnswer(EndNo, Say("いいえ", "No"));
    }

    void DrawEndAnswer(int answer, string text)
    {
        const int Left = 204, Width = 314;
        int height = data.sel_btn_pos_tbl[0, 1], y = 70 + data.sel_btn_pos_tbl[0, 0] + data.sel_btn_pos_tbl[0, 2] * answer;
        input.DrawButtonWindow(Left, y, Width, height, 0, answer == app.end_idx);
        app.shadow_col = 0;
        draw.drawString_sub(text, Left + Width / 2, y + 12, Draw.DrawLayer.StrCaption);
        input.PlaceNarrowButton(KEY_DIR_0 + answer, answer, Left + 3, y, Width, height);
    }

    void AnswerEndQuestion(int answer)
    {
        app.end_idx = (byte)answer;
        input._selNum = answer;
        if (answer == EndNo)
        {
            snd.Play(sound_id_cancel);
            app.game_end_flg = EndQuestion.Closed;
            if (app.gamPha == game_phase_title_menu) input.sys_key_work_init();
            GiveCursorBack();
            return;
        }
        snd.Play(sound_id_decide);
        if (app.battle_flg) shop.SettleBattlePoints();
        if (OnTitle)
        {
            host.Window.Close();
            return;
        }
        draw.efe_start(Transition.FadeToBlack, 10);
        app.game_end_flg = EndQuestion.Leaving;
    }

    void GiveCursorBack()
    {
        app.selNum = cursorBehind;
        input._selNum = -1;
    }

    void LeaveForTitle()
    {
        if (draw.Fading()) return;
        draw.FillBlack();
        if (app.mnuFlg != 0) menu.menu_work_init();
        app.efe_draw_flg = 0;
        app.game_end_flg = EndQuestion.Closed;
        app.gamPha = game_phase_title_setup;
    }
}

/// <summary>Values of <see cref="GameLib.game_end_flg"/>: how far the Back key's question has come. From Opening on nothing else runs.</summary>
public static class EndQuestion
{
    public const byte None = 0, Asked = 1, Opening = 2, Shown = 3, Closed = 4, Leaving = 5;
}
