// The page over the title that invites to write a review.
using Tollmire.App;

namespace Tollmire.Shop;

public sealed partial class Shops
{
    /// <summary>
    /// These numbers are at once the index of the pressed key, the value of the selection and the
    /// offset from KEY_DIR_0 in DrawAnswer, so they have to stay in step with all three.
    /// </summary>
    const int WriteReview = 0, Return = 1;

    static readonly (int Y, Text Text)[] reviewTexts =
    [
        (108, new("このアプリのレビューを書いてみませんか？", "Come write a review!")),
        (144, new("あなたのご意見・ご感想は", "Your ideas will help make our games even better!")),
        (170, new("ゲームの発展に役立てられます！", " ")),
    ];

    void StepReviewPage()
    {
        int pressed = input.get_sc_key_idx(app.joyTrg);
        // Tested before the answers, so the soft key wins if both come in the same step. It leaves
        // just as Return does, only with the other sound.
        if ((app.joyTrg & _KEY_DIR_SOFT1) != 0)
        {
            snd.Play(sound_id_cancel);
            LeaveReviewPage();
        }
        else if (pressed is WriteReview or Return)
        {
            snd.Play(sound_id_decide);
            if (pressed == WriteReview) platform.review_jump_set();
            LeaveReviewPage();
        }
    }

    void LeaveReviewPage()
    {
        // Phase and music come from the bk_ fields, so whoever opens the page has to fill those
        // first.
        app.gamPha = app.bk_gamPha;
        app.title_jump = 0;
        snd.bgm_req(app.bk_bgm);
        app.sftKeyChg = app.sftKeyChg2 = Caption.None;
        app.selSys = 0;
        // No answer has this number, so the next time the page is drawn it starts on WriteReview
        // again.
        input._selNum = -1;
    }

    void DrawReviewPage()
    {
        title.DrawMenuTitle();
        draw.window_draw(60, 84, 600, 122, WindowStyle.Framed, 0, 100);
        foreach (var (y, text) in reviewTexts) draw.drawStringCenter(Say(text), 360, y);
        // Runs with each drawing, but changes the selection only when it is neither answer.
        if (input._selNum is not (WriteReview or Return)) input._selNum = app.selNum = WriteReview;
        DrawAnswer(WriteReview, 270, Say("レビューを書く", "Write a review"));
        DrawAnswer(Return, 320, Say("戻る", "Return"));
    }

    void DrawAnswer(int number, int y, string text)
    {
        const int Width = 380, Height = 42;
        input.DrawButtonWindow(170, y, Width, Height, 1, input._selNum == number);
        draw.drawStringCenter(text, 358, y + 8);
        // Takes the same rectangle as the window drawn above, so that what is seen and what can be
        // pressed agree; change both together.
        input.PlaceNarrowButton(KEY_DIR_0 + number, number, 170, y, Width, Height);
    }
}
