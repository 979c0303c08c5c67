using Tollmire.App;

namespace Tollmire.Menu;

/// <summary>The player's three slots as pages, each with what he recognises its game by, and a button that does something with it.</summary>
sealed class SlotPages(gameSystem game, Text caption, Text deed) : Subsystem(game)
{
    const int Middle = 360, Top = 32, Digits = 5, Coin = 65;

    static readonly Text[] labels = [new("データ．１：", "File 1："), new("データ．２：", "File 2："), new("データ．３：", "File 3：")];
    static readonly Text gameBefore = new("前のゲーム：", "Previous：");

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
        slots = [.. Enumerable.Range(0, AppFrame.Slots),
            .. AppFrame.GamesBefore.Where(slot => gamesBefore && sys.SavedGames[slot] != null).OrderBy(slot => sys.SavedGames[slot]!.GoesOn)];
        int first = app.sys_save[Setting.LastSlot];
        // Who has never saved by hand looks for the game that did so by itself.
        if (gamesBefore && sys.SavedGames[first] == null) first = Math.Max(0, Array.FindIndex(slots, slot => sys.SavedGames[slot] != null));
        pages.Reset(slots.Length, first);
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
        menu.DrawBand(caption, pages.Turning || !IsGameBefore ? new("使用したいデータを選んでください", "Select a file.")
            : Saved is { GoesOnInContinue: true } ? new("この続きは、コンティニューにあります", "Continue has a later stage of this game.")
            : Saved is { GoesOn: true } ? new("この続きのデータも、残っています", "A later stage of this game is kept, too.")
            : new("自動でセーブされた、別のゲームです", "Another game, which has saved itself."));
        foreach (var (page, x) in pages.InView) DrawSlot(slots[page], Middle + x);
        if (!pages.Turning) button.Button(0, Say(deed), 204, Top + 194, 312, 48, dim);
        pages.Draw(left: 64, right: 636, y: 156, numberY: Top + 228);
        menu.boxes.Party(pages.Turning || Saved == null ? [] : Saved.Members);
    }

    void DrawSlot(int slot, int x)
    {
        const int Labels = -252, Values = -104, Right = 40, FirstRow = Top + 28, Pitch = 40;
        SlotSummary? saved = sys.SavedGames[slot];
        Head(slot < AppFrame.Slots ? labels[slot] : gameBefore, Labels, 0);
        if (saved == null)
        {
            draw.Label(new Text("まだ何もありません。", "Nothing has been saved here yet."), x + Values, FirstRow);
            return;
        }
        draw.Label(saved.Place, x + Values, FirstRow);
        if (saved.Finished) draw.Label("◆", x + Labels - 28, FirstRow, TextColour.Gold);
        Head(new("進行ストーリー", "Current:"), Labels, 1);
        string quest = Say(saved.Quest < 0 ? new Text("とくになし", "Nothing in progress") : data.quest_name_tbl[saved.Quest]);
        draw.Label(talk.get_pname_chg(quest), x + Values, FirstRow + Pitch);
        Head(new("プレイ時間", "Playtime:"), Labels, 2);
        draw.Clock(saved.Hours, saved.Minutes, saved.Seconds, x + Values + 98, FirstRow + 2 * Pitch + 4, Digits, 0);
        Head(new("所持金：", "Gold:"), Right, 2);
        draw.draw_kazu_img(saved.Gold, 1, x + 222, FirstRow + 2 * Pitch + 4, Digits, 0);
        draw.draw_ptn(Coin, x + 242, FirstRow + 2 * Pitch + 4);
        Head(new("難易度：", "Difficulty:"), Labels, 3);
        draw.Label(data.ValuesOf(Setting.Difficulty)[saved.Difficulty], x + Values, FirstRow + 3 * Pitch);

        void Head(Text label, int left, int row)
        {
            using var letters = draw.Letters(japan ? 20 : AppFrame.TextSize);
            draw.Label(label, x + left, FirstRow + row * Pitch + 2, TextColour.Gold);
        }
    }
}
