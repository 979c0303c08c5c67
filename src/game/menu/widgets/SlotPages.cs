using Tollmire.App;

namespace Tollmire.Menu;

/// <summary>The player's three slots as pages, each with what he recognises its game by, and a button that does something with it.</summary>
sealed class SlotPages(gameSystem game, Text caption, Text deed) : Subsystem(game)
{
    const int Middle = 360, Top = 32, Digits = 5, Coin = 65;

    static readonly Text[] labels = [new("データ．１", "File 1"), new("データ．２", "File 2"), new("データ．３", "File 3")];
    static readonly Text gameBefore = new("前のゲーム", "Previous");

    readonly Pages pages = new(game);
    readonly Choice button = new(game) { AlwaysShown = true };

    /// <summary>The slots that have a page.</summary>
    int[] slots = [];

    public int Slot => slots[pages.Page];
    public Text Number => new($"{(char)('１' + Slot)}", $"{1 + Slot}");

    /// <summary>No file, but a game with which "Continue" went on before.</summary>
    public bool IsGameBefore => Slot >= AppFrame.Slots;
    public SlotSummary? Saved => sys.SavedGames[Slot];

    /// <param name="gamesBefore">These can be loaded, too.</param>
    public void Open(bool gamesBefore = false)
    {
        sys.save_item_make();
        slots = [.. Enumerable.Range(0, AppFrame.Slots), .. AppFrame.GamesBefore.Where(slot => gamesBefore && sys.SavedGames[slot] != null)];
        pages.Reset(slots.Length, app.sys_save[Setting.LastSlot]);
        button.Reset(1);
    }

    /// <summary>True: the player has chosen a slot.</summary>
    public bool Step()
    {
        pages.Step();
        return !pages.Turning && button.Step();
    }

    /// <summary>The button is <paramref name="dim"/> when nothing can be done with the slot.</summary>
    public void Draw(bool dim = false)
    {
        menu.DrawBand(caption, !pages.Turning && IsGameBefore ? new("以前のコンティニューのデータです", "Continue went on with this game before.")
            : new("使用したいデータを選んでください", "Select a file."));
        foreach (var (page, x) in pages.InView) DrawSlot(slots[page], Middle + x);
        if (!pages.Turning) button.Button(0, Say(deed), 204, Top + 194, 312, 48, dim);
        pages.Draw(left: 64, right: 636, y: 156, numberY: Top + 228);
        menu.boxes.Party(pages.Turning || Saved == null ? [] : Saved.Members);
    }

    void DrawSlot(int slot, int x)
    {
        const int Labels = -252, Values = -110, Right = 30, FirstRow = Top + 28, Pitch = 40;
        SlotSummary? saved = sys.SavedGames[slot];
        draw.Label(slot < AppFrame.Slots ? labels[slot] : gameBefore, x + Labels, FirstRow, TextColour.Gold);
        if (saved == null)
        {
            draw.Label(new Text("まだ何もありません。", "Nothing has been saved here yet."), x + Values, FirstRow);
            return;
        }
        draw.Label(saved.Place, x + Values, FirstRow);
        if (saved.Finished) draw.Label("◆", x + Labels - 28, FirstRow, TextColour.Gold);
        draw.Label(new Text("ストーリー", "Story"), x + Labels, FirstRow + Pitch, TextColour.Gold);
        string quest = Say(saved.Quest < 0 ? new Text("とくになし", "Nothing in progress") : data.quest_name_tbl[saved.Quest]);
        draw.Label(talk.get_pname_chg(quest), x + Values, FirstRow + Pitch);
        draw.Label(new Text("プレイ時間", "Playtime"), x + Labels, FirstRow + 2 * Pitch, TextColour.Gold);
        draw.Clock(saved.Hours, saved.Minutes, saved.Seconds, x + Values + 98, FirstRow + 2 * Pitch + 4, Digits, 0);
        draw.Label(new Text("所持金", "Gold"), x + Right, FirstRow + 2 * Pitch, TextColour.Gold);
        draw.draw_kazu_img(saved.Gold, 1, x + 222, FirstRow + 2 * Pitch + 4, Digits, 0);
        draw.draw_ptn(Coin, x + 242, FirstRow + 2 * Pitch + 4);
        draw.Label(new Text("難易度", "Difficulty"), x + Labels, FirstRow + 3 * Pitch, TextColour.Gold);
        draw.Label(data.ValuesOf(Setting.Difficulty)[saved.Difficulty], x + Values, FirstRow + 3 * Pitch);
    }
}
