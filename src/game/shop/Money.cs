// What shops take, and how shops show them.
using Tollmire.Party;

namespace Tollmire.Shop;

public enum Money { Gold, Coins, Points, Tickets }

public sealed partial class Shops
{
    const int Coins = 255;

    /// <summary>How much of it the player has.</summary>
    public int Owned(Money money) => money switch
    {
        Money.Gold => sys.sint_get(app.scr_hensu, PartyModel.Gold),
        Money.Coins => app.scr_hensu[Coins],
        Money.Tickets => party.get_have_item_num(Ticket, 0),
        _ => kakin_dat_get() - Owed,
    };

    /// <summary>The window in the upper right corner that tells it.</summary>
    public void DrawPurse(Money money)
    {
        const int Left = 490, Top = 4, Small = 1;
        Text label = money switch
        {
            Money.Gold => new("所持金", "Gold:"),
            Money.Coins => new("所持コイン", "Coins:"),
            Money.Tickets => new("ふくびきけん", "Lottery Tickets:"),
            _ => new("所持ＴＬＰ", "TLP:"),
        };
        draw.__setColor(TextColour.White);
        draw.window_draw(Left, Top, 210, 48, WindowStyle.Framed, 0, 100);
        draw.setFont(20);
        draw.Label(label, Left + 12, Top + 14);
        draw.setFont(App.AppFrame.TextSize);
        draw.draw_kazu_img(Owned(money), 1, Left + 176, Top + 16, 0, Small);
        DrawMark(money, Left + 188, Top + 14);
    }

    /// <summary>The picture behind a price. Coins and tickets have none.</summary>
    public void DrawMark(Money money, int x, int y)
    {
        const int Coin = 192, Token = 75;
        if (money is Money.Gold or Money.Points) draw.draw_ptn(money == Money.Gold ? Coin : Token, x, y);
    }
}
