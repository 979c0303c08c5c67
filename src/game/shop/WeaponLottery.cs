// The lottery of weapons. Each weapon has an attack of its own and some options. No list holds any weapon yet, so nobody can play.
namespace Tollmire.Shop;

/// <summary>What was drawn, with the number and the level of each option.</summary>
public sealed record DrawnWeapon(int Rarity, int Item, int Attack, (short Option, short Level)[] Options);

public sealed partial class Shops
{
    /// <summary>
    /// Draws weapons of a kind, hands them over, and takes what they cost.
    /// Null, and nothing is taken, when the player can't pay or luck could find an empty list.
    /// </summary>
    public DrawnWeapon[]? DrawWeapons(int rank, int kind, int draws)
    {
        bool byTicket = rank == 0;
        for (int rarity = 0; rarity < data.gatya_wep_rare_tbl[rank].Length; rarity++)
            if (data.gatya_wep_rare_tbl[rank][rarity] > 0 && data.gatya_item_tbl[rank][kind][rarity].Length == 0) return null;
        if (byTicket ? party.get_have_item_num(Ticket, 1) < draws : Owned(Money.Points) < PriceOf(draws)) return null;

        var weapons = new DrawnWeapon[draws];
        for (int i = 0; i < draws; i++) party.AddItems((weapons[i] = DrawWeapon(rank, kind)).Item, 1);
        if (byTicket) party.RemoveItems(Ticket, draws);
        else Owed += PriceOf(draws);
        return weapons;
    }

    DrawnWeapon DrawWeapon(int rank, int kind)
    {
        const int Costly = 22;
        int rarity = DrawFrom(data.gatya_wep_rare_tbl[rank]);
        short[] weapons = data.gatya_item_tbl[rank][kind][rarity];
        short weapon = weapons[sys.srnd_i(LotteryStream, weapons.Length)];

        List<short>[] pools = Array.ConvertAll(data.gatya_op_tbl[rank], pool => pool.ToList());
        var options = new (short, short)[data.gatya_op_num_tbl[rank]];
        for (int i = 0; i < options.Length; i++)
        {
            List<short> pool = pools[DrawFrom(data.gatya_op_rare_tbl[rank])];
            short option = pool[sys.srnd_i(LotteryStream, pool.Count)];
            foreach (List<short> other in pools) other.Remove(option);
            short level = data.gatya_op_lv_tbl[rank][DrawFrom(data.gatya_op_lv_rare_tbl)];
            options[i] = (option, option == Costly ? (short)Math.Max(level / 4, 1) : level);
        }
        return new(rarity, weapon, data.gatya_atk_tbl[rank][rarity], options);
    }

    const int LotteryStream = 1;

    /// <summary>One of several, by its chances out of 100.</summary>
    int DrawFrom(short[] chances)
    {
        int luck = sys.srnd_i(LotteryStream, 100), drawn = 0;
        for (; luck >= chances[drawn]; drawn++) luck -= chances[drawn];
        return drawn;
    }
}
