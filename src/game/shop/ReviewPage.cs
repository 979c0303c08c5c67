using Tollmire.App;

namespace Tollmire.Shop;

/// <summary>The page over the title that invites to write a review.</summary>
public sealed partial class Shops
{
    const int WriteReview = 0, Return = 1;

    static readonly (int Y, string Japanese, string English)[] reviewTexts =
    [
        (108, "このアプリのレビューを書いてみませんか？", "Come write a review!"),
        (144, "あなたのご意見・ご感想は", "Your ideas will help make our games even better!"),
        (170, "ゲームの発展に役立てられます！", " "),
    ];

    void StepReviewPage()
    {
        int pressed = input.get_sc_key_idx(app.joyTrg);
        if ((app.joyTrg & _KEY_DIR_SOFT1) != 0)
        {
            snd.snd_req_sub(SoundDriver.sound_id_cancel, SoundDriver.CH_SE);
            LeaveReviewPage();
        }
        else if (pressed is WriteReview or Return)
        {
            snd.snd_req_sub(SoundDriver.sound_id_decide, SoundDriver.CH_SE);
            if (pressed == WriteReview) platform.review_jump_set();
            LeaveReviewPage();
        }
    }

    void LeaveReviewPage()
    {
        app.gamPha = app.bk_gamPha;
        app.title_jump = 0;
        snd.bgm_req(app.bk_bgm);
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.selSys = 0;
        input._selNum = -1;
    }

    void DrawReviewPage()
    {
        draw.__setColor(0xFFFFFF);
        draw.window_draw(257, 4, 208, 48, 4, 0, 100);
        draw.drawStringCenter(app.menu_title, 361, (48 - draw.font_size) / 2 + 4);
        draw.window_draw(60, 84, 600, 122, 4, 0, 100);
        foreach (var (y, japanese, english) in reviewTexts) draw.drawStringCenter(japan ? japanese : english, 360, y);
        if (input._selNum is not (WriteReview or Return)) input._selNum = app.selNum = WriteReview;
        DrawAnswer(WriteReview, 270, japan ? "レビューを書く" : "Write a review");
        DrawAnswer(Return, 320, japan ? "戻る" : "Return");
    }

    void DrawAnswer(int number, int y, string text)
    {
        const int Width = 380, Height = 42;
        bool chosen = input._selNum == number && app.sys_save[Setting.KeyCursor] != 0;
        draw.__setColor(chosen ? 0xFFFF00 : 0xFFFFFF);
        draw.window_draw(170, y, Width, Height, chosen ? 0x4004 : 4, 1, 100);
        draw.drawStringCenter(text, 358, y + 8);
        input.PlaceNarrowButton(KEY_DIR_0 + number, number, 170, y, Width, Height);
    }
}
