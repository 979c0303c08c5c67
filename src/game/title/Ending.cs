// The staff roll, and the question whether to keep the game that follows the ending.
using Tollmire.Draw;
using Tollmire.Menu;
using Tollmire.Sound;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    /// <summary>Pictures of "set1" behind the staff roll: the road in the night, or, when everything is told, the year in its order.</summary>
    static readonly int[] unanswered = [27], told = [28, 29, 35, 30, 31, 38, 33, 32, 34, 40, 39, 42];

    /// <summary>Stone, paper and sky, on which pale letters would be lost.</summary>
    static readonly int[] bright = [30, 38, 42];

    /// <summary>The one that is seen, -1 none yet.</summary>
    int memory;

    /// <summary>The heroes have turned round before the last door, and this is the second ending.</summary>
    bool IsTold => app.scr_hensu[hensu_last_door] > 1;

    public void BeginEnding()
    {
        if (IsTold) sys.SaveAsTold();
        memory = -1;
        picturePhase = EndingStart;
        sys.GoTo(game_phase_pictures);
        sys.HideButtons();
    }

    void StepStaffRoll()
    {
        const int Top = 64, Bottom = 416, First = 508, Speed = 2, DarkAtEnd = 238;
        string[][] roll = Say(data.prologue2_str);
        int frames = LineHeight / Speed * roll.Length + DarkAtEnd;
        DrawMemories(IsTold ? told : unanswered, frames);
        if (clock > frames / 2) snd.Dim(Presence(clock, frames)); // with the last picture
        for (int i = 0; i < roll.Length; i++)
            DrawRising(roll[i][IsTold ? ^1 : 1], data.col_tbl[int.Parse(roll[i][0])], First + LineHeight * i - Speed * clock, Top, Bottom, edged: true);
        if (clock <= frames) return;
        picturePhase = EndingFade;
        draw.efe_start(Transition.FadeToBlack, 20);
    }

    /// <summary>
    /// One picture after the other, a little dimmed, so that all of them take so many frames. Each is read when the one before has gone. They are
    /// seen from their upper edge, as in scenes, or heads would be cut off; the road in the night around its middle.
    /// </summary>
    void DrawMemories(int[] pictures, int frames)
    {
        const int Dim = 80, DimBright = 45, Height = 768;
        int share = frames / pictures.Length, number = Math.Min(clock / share, pictures.Length - 1);
        if (number != memory) draw.image_ptn_set_name_png("set1", ImageSlot.Opening, pictures[memory = number]);
        int alpha = Presence(clock - share * number, share) * (bright.Contains(pictures[number]) ? DimBright : Dim) / 100;
        int middle = pictures == told ? Math.Max(Height, sys.screen_height) / 2 - sys.screen_ofy : 240;
        if (alpha > 0) draw.Background(draw.all_img[ImageSlot.Opening], Height, alpha, y: middle);
    }

    /// <summary>After the second ending there is nothing more to keep: back to the title.</summary>
    void EndEnding()
    {
        draw.FillBlack();
        draw.image_delete(ImageSlot.Opening);
        draw.EndTransition();
        snd.se_stop(SoundDriver.CH_BGM);
        if (app.scr_hensu[hensu_round] != 0 && app.scr_hensu[hensu_last_door] != 0)
        {
            sys.GoTo(game_phase_title_setup);
            return;
        }
        AskToKeepGame();
    }

    /// <summary>The press that takes the question away has begun on it, and not before.</summary>
    bool pressedHere;

    /// <summary>Offers to save the game that follows the ending.</summary>
    public void AskToKeepGame()
    {
        sys.GoTo(game_phase_clear_save);
        pressedHere = false;
        input.SoftKeys(Caption.Next, Caption.None);
    }

    static readonly Text[] clearTexts =
    [
        new("クリアデータをセーブすると「◆」マークがつきます。", "Saving the Clear Data will cause a ◆ mark to appear"),
        new("このセーブデータをロードすると", "next to the Save Data. Loading this Save Data will"),
        new("新たなお話の展開があるかもしれません。", "allow for a new ending!"),
    ];

    void StepClearPrompt()
    {
        const int Mark = 281;
        draw.FillBlack();
        draw.__setColor(TextColour.White);
        draw.window_draw(52, 324 + sys.screen_ofy, 618, 144, WindowStyle.Message, 0, 100);
        for (int i = 0; i < clearTexts.Length; i++)
            draw.drawStringCenter(Say(clearTexts[i]), 360, 350 + 42 * i + sys.screen_ofy);
        draw.NextMark(Mark, 624, 432 + sys.screen_ofy);
        input.PlaceScreenButton(KEY_DIR_SELECT);
        pressedHere |= (input.joyNowTrg & _KEY_DIR_SELECT) != 0; // and not while the staff roll was being hurried
        if (!pressedHere || !input.Pressed(_KEY_DIR_SELECT)) return;

        snd.Play(sound_id_decide);
        MakeNextRound();
        OpenOverTitle(new SaveScreen(game, SaveFor.Ending), game_phase_title_setup);
    }

    /// <summary>From now on the game is the one that follows the first ending. Continue has it in any case, a file if the player likes.</summary>
    void MakeNextRound()
    {
        clr_save_flg = true;
        sys.clear_save_make();
        app.sys_save[Setting.Cleared] = 1;
        sys.SaveSystem();
        sys.game_save(sys.now_get_game_time(), App.AppFrame.AutomaticSlot);
    }

    /// <summary>The last fight before the first ending is over, and the game that follows has not begun.</summary>
    public bool HasWon => app.scr_hensu[hensu_round] == 0 && app.scr_hensu[hensu_last_door] == 1;

    /// <summary>Whoever leaves while the ending is told, or the names go by, has won all the same.</summary>
    public void KeepVictory()
    {
        if (HasWon) MakeNextRound();
    }
}
