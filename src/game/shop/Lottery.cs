// The lottery: for a ticket or for points one draws things that are hard to find, and animals that join the party. Its luck is a
// stream of its own, which the settings keep, so that starting the game again changes nothing.
using Tollmire.Party;

namespace Tollmire.Shop;

/// <summary>What was drawn: a thing or several. Numbers behind the last item are animals.</summary>
public sealed record Prize(int Rarity, (int Item, int Count)[] Things);

public sealed partial class Shops
{
    public const int Ticket = 321, ManyDraws = 11;

    const int ByTicket = 0, ByPoints = 1, FirstAnimalPrize = 325, AnimalsBehind = 306;

    static int RowOf(bool byTicket) => byTicket ? ByTicket : ByPoints;

    /// <summary>Points for one draw or for many.</summary>
    public int PriceOf(int draws) => draws == 1 ? data.gatya_price_tbl[0] : data.gatya_price_tbl[1];

    /// <summary>What can be won, by how rare it is. Each animal comes only once.</summary>
    public IEnumerable<short[]> Prizes(bool byTicket, int rarity) => data.gatya_seed_item_tbl[RowOf(byTicket)][rarity].Where(prize => !HasJoined(prize[0]));

    /// <summary>Chance of each rarity, in percent.</summary>
    public short[] Chances(bool byTicket) => data.gatya_rare_tbl[RowOf(byTicket)];

    /// <summary>The animal that has been won, -1 when it is a thing.</summary>
    public static int AnimalOf(int item) => item >= FirstAnimalPrize ? item - AnimalsBehind : -1;

    /// <summary>A row of the table holds items and how many of them in turn.</summary>
    public static (int Item, int Count)[] ThingsIn(short[] prize) => [.. prize.Chunk(2).Select(thing => ((int)thing[0], (int)thing[1]))];

    bool HasJoined(int prize) => prize >= FirstAnimalPrize
        && app.scr_hensu.AsSpan(PartyModel.Roster, PartyModel.RosterSize).Contains((short)(prize - AnimalsBehind));

    /// <summary>Items of which there would be more than one can carry, should each draw bring them.</summary>
    public int[] TooMany(bool byTicket, int draws) =>
    [
        .. from rarity in Enumerable.Range(0, Chances(byTicket).Length)
           where Chances(byTicket)[rarity] > 0
           from prize in data.gatya_seed_item_tbl[RowOf(byTicket)][rarity]
           from thing in ThingsIn(prize)
           where thing.Item < FirstAnimalPrize && party.get_have_item_num(thing.Item, 1) + thing.Count * draws > PartyModel.MostHeld
           select thing.Item,
    ];

    /// <summary>What was spent in a shop becomes tickets: each full price has its chance.</summary>
    public void TicketsForSpent()
    {
        const int Price = 300, Chance = 33;
        int spent = (ushort)app.scr_hensu[hensu_spent_high] << 16 | (ushort)app.scr_hensu[hensu_spent_low], tickets = 0;
        if ((uint)spent >= Price)
        {
            int held = party.get_have_item_num(Ticket, 0);
            for (uint left = (uint)spent; left >= Price && held + tickets < PartyModel.MostHeld; left -= Price)
                if (sys.srnd() % 100 < Chance) tickets++;
            talk.code_put_work[0] = tickets;
        }
        (app.scr_hensu[hensu_spent_low], app.scr_hensu[hensu_spent_high]) = ((short)tickets, 0);
    }

    /// <summary>Draws, hands over the prizes, and takes what it costs.</summary>
    public Prize[] DrawPrizes(bool byTicket, int draws)
    {
        var prizes = new Prize[draws];
        for (int i = 0; i < draws; i++)
        {
            prizes[i] = DrawPrize(byTicket);
            foreach (var (item, count) in prizes[i].Things)
                if (AnimalOf(item) is >= 0 and var animal) party.add_party(animal, PartyModel.NoTeam);
                else party.AddItems(item, count);
        }
        if (byTicket) party.RemoveItems(Ticket, 1);
        else Owed += PriceOf(draws);
        return prizes;
    }

    Prize DrawPrize(bool byTicket)
    {
        int rarity = DrawFrom(Chances(byTicket));
        short[][] prizes = [.. Prizes(byTicket, rarity)];
        return new(rarity, ThingsIn(prizes[sys.srnd_i(LotteryStream, prizes.Length)]));
    }

    /// <summary>Why the player can't draw so often now; nothing: he can.</summary>
    public Text[] WhyNoDraw(bool byTicket, int draws)
    {
        int[] items = TooMany(byTicket, draws);
        if (items.Length > 0)
        {
            Text item = data.item_nam_tbl[items[0]];
            string others = items.Length > 1 ? "等" : "";
            return draws == 1 ? [new($"{item.Ja}{others}が持ちきれません！", $"{item.En} Cannot hold anymore!")]
                : [new($"{item.Ja}{others}が持ちきれなくなる", $"{item.En} may come more often"), new("可能性があります！", "than can be carried!")];
        }
        if (byTicket) return party.get_have_item_num(Ticket, 0) > 0 ? [] : [new("ふくびきけんが足りません！", "Cannot play without a Lottery Ticket!")];
        if (Owned(Money.Points) >= PriceOf(draws)) return [];
        string price = draw.get_str_large_num(PriceOf(draws), 1), times = draw.get_str_large_num(draws, 1);
        return [new("ＴＬＰが足りません！", "Not enough TLP!"), new($"【うんだめし】{times}回で{price}ＴＬＰ必要です。", $"{price} TLP is required for each turn.")];
    }
}
