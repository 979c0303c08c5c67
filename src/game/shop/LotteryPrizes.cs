// What can be won: a page for each prize, for tickets and for points.
using Tollmire.Menu;

namespace Tollmire.Shop;

/// <summary>
/// Shows one page for each rarity that has a chance, not for each prize. Show builds the pages for
/// the chosen tab, and Step calls it again as soon as the tab differs from the one shown.
/// </summary>
public sealed class LotteryPrizes(gameSystem game) : Screen(game)
{
    const int Tickets = 0;

    readonly Choice tabs = new(game) { AlwaysShown = true };
    readonly Pages pages = new(game);
    readonly List<(string Heading, string[] Names)> prizes = [];
    /// <summary>
    /// The tab that prizes was built for.
    /// </summary>
    int shown;

    public override Text Title => data.gatya_seed_str_tbl[3];

    public override void Open()
    {
        tabs.Reset(data.gatya_seed_type_tbl.Length);
        Show();
    }

    void Show()
    {
        shown = tabs.Chosen;
        bool byTicket = shown == Tickets;
        short[] chances = shop.Chances(byTicket);
        prizes.Clear();
        for (int rarity = 0; rarity < chances.Length; rarity++)
        {
            // A rarity without a chance gets no page, so the number of a page need not be its
            // rarity.
            if (chances[rarity] == 0) continue;
            Text name = data.gatya_rare_str_tbl[rarity + (byTicket ? chances.Length : 0)];
            // One name for each row of the table, with the things of a row joined. Animals that
            // have already joined are left out by Prizes, so a list may shrink during the game.
            prizes.Add((Say($"{name.Ja}の出現確率【{draw.get_str_large_num(chances[rarity], 1)}％】", $"{name.En} rate 【{chances[rarity]}％】"),
                [.. shop.Prizes(byTicket, rarity)
                    .Select(prize => string.Join(Say("、", ", "), Shops.ThingsIn(prize).Select(thing => Say(data.item_nam_tbl[thing.Item]))))]));
        }
        pages.Reset(prizes.Count);
    }

    public override void Step()
    {
        pages.Step();
        // Tabs wait until a page has finished turning, since Show replaces the list that the
        // moving pages are drawn from.
        if (!pages.Turning) tabs.Step();
        if (tabs.Chosen != shown) Show();
    }

    const int Small = 20;

    public override void Draw()
    {
        const int Left = 196, Width = 440;
        draw.Caption(new Text("【手に入るアイテム】", "Prizes:"), 416, 68, TextColour.Yellow);
        draw.setClipPush();
        // Keeps pages that slide in or out between 196 and 636. The tabs at the left lie outside,
        // so the clip must be taken back before they are drawn.
        draw.setClip(Left, 0, Width, 480);
        foreach (var (page, x) in pages.InView) DrawPage(prizes[page].Heading, prizes[page].Names, x);
        draw.setClipPop();
        using (draw.Letters(Small))
            draw.Caption(new Text("※各動物キャラは１体まで入手可能です。", "※Each animal follower can only be won once."), 360, 400, TextColour.Red);
        for (int tab = 0; tab < tabs.Count; tab++) tabs.Button(tab, Say(data.gatya_seed_type_tbl[tab]), 20, 76 + 64 * tab, 148, 48, letters: Small);
        pages.Draw(left: 178, right: 646, y: 216, numberY: 348);
    }

    void DrawPage(string heading, string[] names, int x)
    {
        using var letters = draw.Letters(Small);
        draw.Caption(heading, 416 + x, 100, TextColour.Yellow);
        // Two columns, filled row by row: name 3 stands at x 522, y 174 when the page is at rest.
        for (int i = 0; i < names.Length; i++) draw.CaptionWithin(206, names[i], 310 + 212 * (i % 2) + x, 140 + 34 * (i / 2), TextColour.White);
    }
}
