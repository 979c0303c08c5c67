// What shops take, and how shops show them.
using Tollmire.Party;

namespace Tollmire.Shop;

public enum Money { Gold, Coins, Points, Tickets }

public sealed partial class Shops
{
    /// <summary>How much of it the player has.</summary>
    public int Owned(Money money) => money switch
    {
        Money.Gold => sys.sint_get(app.scr_hensu, PartyModel.Gold),
        Money.Coins => app.scr_hensu[hensu_coins],
        Money.Tickets => party.get_have_item_num(Ticket, 0),
        _ => kakin_dat_cmp(Owed),
    };

    /// <summary>The window that tells it, in the upper right corner of shops.</summary>
    public void DrawPurse(Money money, int left = 490, int top = 4)
    {
        const int Small = 1;
        Text label = money switch
        {
            Money.Gold => new("所持金", "Gold:"),
            Money.Coins => new("所持コイン", "Coins:"),
            Money.Tickets => new("ふくびきけん", "Lottery Tickets:"),
            _ => new("所持ＴＬＰ", "TLP:"),
        };
        draw.__setColor(TextColour.White);
        draw.window_draw(left, top, 210, 48, WindowStyle.Framed, 0, 100);
        using (draw.Letters(20)) draw.Label(label, left + 12, draw.BesideNumber(top + 16));
        draw.draw_kazu_img(Owned(money), 1, left + 167, top + 16, 0, Small);
        DrawMark(money, left + 182, top + 14);
    }

    /// <summary>The picture behind a price. Coins and tickets have none, and are counted in words in Japanese.</summary>
    public void DrawMark(Money money, int x, int y)
    {
        const int Coin = 192, Token = 75;
        if (money is Money.Gold or Money.Points) draw.draw_ptn(money == Money.Gold ? Coin : Token, x, y);
        else if (japan)
            using (draw.Letters(16)) draw.Label("枚", x + 2, y + 4);
    }
}
