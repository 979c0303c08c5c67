// Buys things for points. They are only the player's when he saves the game; else he has everything back as it was.
using Tollmire.Menu;

namespace Tollmire.Shop;

/// <summary>
/// Goes from intro to the shop, then to next, and from there back to the shop or on to save. Step
/// tells the questions apart by comparing with the static prompts, so ask those fields themselves
/// and not a Prompt built anew.
/// </summary>
public sealed class PurchaseScreen(gameSystem game) : Screen(game)
{
    static readonly Prompt intro = new(
        [new("ＴＬＰでの買い物終了後", "Point purchases will be confirmed once saved."), new("データのセーブが必要となります。", "")],
        [new("買い物画面へ進む", "Proceed to purchase screen")]) { Top = 138 };

    static readonly Prompt next = new([], [new("アイテム購入", "Buy items"), new("買い物終了", "Quit shopping")]) { Cursor = 1, Top = 138 };

    static readonly Prompt save = new(
        [new("現在のデータをセーブします。「いいえ」を選ぶと", "Save the current game data?"), new("購入結果は全てキャンセルされます。", "Selecting \"No\" will cancel the current purchase.")],
        Prompt.YesOrNo) { Cursor = 1, Top = 138 };

    static readonly Prompt cancelled = new(
        [new("データのセーブをキャンセルしました。", "Data save canceled."), new("アイテムの購入はキャンセルされました。", "Item purchase canceled.")],
        [new("購入選択画面に戻る", "Return to selection screen")]) { Top = 138 };

    const int First = 0;

    readonly Question question = new(game);

    /// <summary>What the party held when it came in, and owed already.</summary>
    sbyte[] held = [];
    int owed;

    /// <summary>
    /// False until Enter has taken its copy, and false again once PayDebt has brought the debt to
    /// 0. This is what keeps Undo in Close from taking back goods that are paid for.
    /// </summary>
    bool HasBought => held.Length > 0 && shop.Owed > owed;

    public override Text Title => new("ＴＬＰショップ", "TLP Shop");

    public override void Open() => question.Ask(intro);

    void Enter()
    {
        (held, owed) = ([.. app.scr_flg], shop.Owed);
        // The copy is taken only here, not when the player returns to the shop from next. Spending
        // 3 points, then 5 in a second round, is therefore undone as one purchase of 8.
        Browse();
    }

    public override void Step()
    {
        // Remembered before the question takes its step, because the branches below depend on
        // which question was answered.
        Prompt? asked = question.Asked;
        if (!question.Step()) return;
        bool first = question.Answer == First;
        if (asked == intro) Enter();
        else if (asked == next && first) Browse();
        else if (asked == next) Leave();
        else if (asked == save && first) Save();
        else if (asked == save) GiveBack();
        else menu.kill_menu();
    }

    /// <summary>
    /// Leaving the shop leads to next, whether or not something was bought; Leave sorts that out.
    /// </summary>
    void Browse() => menu.add_menu(new ShopScreen(game, new PointsTrade(game)), _ => question.Ask(next));

    void Leave()
    {
        if (HasBought) question.Ask(save);
        else menu.kill_menu();
    }

    void Save() => menu.add_menu(new SaveScreen(game, SaveFor.Purchase), slot =>
    {
        // Backing out of the save screen is no answer yet: the question comes again, and the goods
        // stay until the player says no.
        if (slot == null) question.Ask(save);
        else menu.kill_menu();
    });

    void GiveBack()
    {
        // Undone before the message is asked, so the purse already shows the points as free again.
        // Close will call Undo once more, which then finds nothing bought.
        Undo();
        question.Ask(cancelled);
    }

    void Undo()
    {
        if (!HasBought) return;
        // Puts back the whole array and not just the goods, so whatever else changed in it since
        // Enter is lost as well.
        held.CopyTo(app.scr_flg, 0);
        party.have_item_list_reset();
        shop.Owe(owed);
    }

    /// <summary>Back means no, wherever something is asked.</summary>
    public override bool Back()
    {
        // Returns false where it has dealt with the key itself, true at intro and cancelled, where
        // nothing is left to settle.
        if (question.Asked == next) Leave();
        else if (question.Asked == save) GiveBack();
        else return true;
        return false;
    }

    /// <summary>However it came to its end: what is not saved is not bought.</summary>
    public override void Close() => Undo();

    public override void Draw()
    {
        shop.DrawPurse(Money.Points);
        question.Draw();
    }
}
