// What is bought for points belongs to the saved game, and the points do not. So they are only owed until a game is written that
// holds the goods. Should the program end between the two files, the record of the points knows what was going on.
namespace Tollmire.Shop;

public sealed partial class Shops
{
    /// <summary>Places of the record behind the balance: the slot that is being written (0 none), what it will have cost, and its check sum.</summary>
    const int NotedSlot = 2, NotedPrice = 3, NotedGame = 5;

    /// <summary>Points for goods that no saved game holds yet.</summary>
    public int Owed { get; private set; }

    public void Owe(int points) => Owed = points;

    /// <summary>The record still has only the note about a game that is written. Until it is paid for, nothing may take that game's place.</summary>
    bool unpaid;

    /// <summary>A game is about to be written. False: what it costs can't be noted, so it must not be.</summary>
    public bool NotePurchase(int slot, int game)
    {
        if (sys.IsLeftAlone(App.AppFrame.PointsRecord)) return true; // there is nothing to pay from but what was earned today
        if (unpaid) unpaid = sys.SavePoints() < 0;
        if (unpaid || Owed == 0) return !unpaid;
        Note(slot + 1, Owed, game);
        bool noted = sys.SavePoints() > 0;
        Note(0, 0, 0); // what is written next does not know of it any more
        return noted;
    }

    void Note(int slot, int price, int game)
    {
        app.kakin_hensu[NotedSlot] = (short)slot;
        sys.sint_set(app.kakin_hensu, NotedPrice, price);
        sys.sint_set(app.kakin_hensu, NotedGame, game);
    }

    /// <summary>The game with the goods is written.</summary>
    public void PayDebt()
    {
        if (Owed == 0) return;
        int left = Math.Max(0, kakin_dat_cmp(Owed));
        Owed = 0;
        kakin_dat_set(left, 0);
        unpaid = sys.SavePoints() < 0;
    }

    /// <summary>The program ended while a game was written: if it is there, it is paid for now.</summary>
    void SettleNote()
    {
        short[] record = app.kakin_hensu;
        int slot = record[NotedSlot] - 1, price = sys.sint_get(record, NotedPrice), game = sys.sint_get(record, NotedGame);
        if (slot < 0) return;
        Note(0, 0, 0);
        if (sys.HoldsGame(slot, game)) Owed = price;
        PayDebt();
    }
}
