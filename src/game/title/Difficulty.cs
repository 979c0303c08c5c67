// How strong the enemies shall be: the choice that begins a new game.
using Tollmire.Party;
using Tollmire.Sound;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    /// <summary>
    /// The place in this table is the difficulty itself: StepDifficulty passes the index to
    /// BeginGame, which stores it, so Easy is 0 and Expert 3. Another order would give stored
    /// values another meaning. The buttons are 138 wide and begin 170 apart, which leaves 32
    /// between them.
    /// </summary>
    static readonly (Text Name, int X)[] difficulties =
        [(new("かんたん", "Easy"), 36), (new("ふつう", "Normal"), 206), (new("むずかしい", "Hard"), 376), (new("げきむず", "Expert"), 546)];

    /// <summary>
    /// The jump from 224 to 336 leaves room for the buttons, which reach from 260 down to 326.
    /// </summary>
    static readonly (int Y, int Colour, Text Text)[] difficultyTexts =
    [
        (64, 0xFFF726, new("敵の強さが変化します。", "Enemy strength changes according to difficulty level.")),
        (104, TextColour.White, new("ふつうが、バランスのよい設定です。", "Normal: Provides a good balance and challenge.")),
        (134, TextColour.White, new("かんたん：レベルが上がるとＨＰとＭＰが回復。", "Easy: Restores HP & MP when leveling up.")),
        (164, 0xFF8899, new("むずかしい：獲得けいけんちとＧＯＬＤが２５％アップ。", "Hard: Increases EXP & gold 25％.")),
        (194, 0xFF3344, new("げきむず：獲得けいけんちとＧＯＬＤが５０％アップ。", "Expert: Increases EXP & gold 50％.")),
        (224, TextColour.White, new("ゲーム中「せってい」で変更可能です。", "Difficulty can be changed in the menu > Option section.")),
        (336, TextColour.White, new("ゲーム中の選択によって、会話がすこし変化しますが、", "Although the conversation will change somewhat depending on")),
        (366, TextColour.White, new("つよさの成長などに影響しませんので気軽に選んでください。", "the answers selected, it does not affect parameter growth.")),
    ];

    /// <summary>
    /// Draws the whole page before it reads the keys. Back is asked first, so it wins over a choice
    /// pressed in the same step.
    /// </summary>
    void StepDifficulty()
    {
        snd.bgm_req(0);
        FollowCursor();
        draw_title();
        draw.menu_ground();
        draw.__setColor(TextColour.White);
        draw.window_draw(256, 4, 208, 48, WindowStyle.Framed, 0, 100);
        draw.drawStringCenter(Say("難易度選択", "Difficulty Select"), 364, 16);
        for (int i = 0; i < difficulties.Length; i++)
            input.draw_ptn_key_sub(Say(difficulties[i].Name), difficulties[i].X, 260, 138, 66, KEY_DIR_0 + i, i, app.selNum, 0);
        foreach (var (y, colour, text) in difficultyTexts)
        {
            draw._setColor(colour);
            draw.drawStringCenter(Say(text), 360, y);
        }
        map.cock_waku_draw(0);

        // An index outside 0 to 3 begins nothing, and the page stays.
        int choice = input.get_sc_key_idx(app.joyTrg);
        if (input.Pressed(_KEY_DIR_SOFT1))
        {
            snd.Play(sound_id_cancel);
            app.sftKeyChg = Caption.None;
            app.gamPha = game_phase_title_menu_setup;
        }
        else if (choice >= 0 && choice < difficulties.Length) BeginGame(choice);
    }

    /// <summary>
    /// The title's music and pictures go first, then game_data_init runs, and only after it are the
    /// difficulty written and the town read for the place name, so that both belong to the new
    /// game.
    /// </summary>
    void BeginGame(int difficulty)
    {
        snd.Play(sound_id_decide);
        snd.se_stop(SoundDriver.CH_BGM);
        draw.image_delete([ImageSlot.Logo, ImageSlot.TitleBackground, ImageSlot.TitleFoot]);
        draw.FillBlack();
        sys.game_data_init();
        // Hard, for instance, puts 2 into the flags of the game and into the settings. SaveSystem
        // has to follow, or the settings would be stored without it.
        app.scr_flg[flg_difficulty] = app.sys_save[Setting.Difficulty] = (sbyte)difficulty;
        sys.SaveSystem();
        app.map_name_idx = app.scr_hensu[hensu_town];
        app.map_name_cancel = 0;
        app.battle_flg = false;
        app.sftKeyChg = Caption.None;
        app.gamPha = game_phase_pictures;
        prologue_img_set(0);
        app.genCnt = app.genFlg = 0;
        app.proPha = OpeningStart;
        app.image_ptn[1] = (short)chars.get_ply_ptn(app.scr_hensu[PartyModel.BattleSlots]);
        sys.StartPlayClock();
        script.msg_rireki_init();
    }
}
