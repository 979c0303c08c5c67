// Items, from items.txt. A line there holds everything about one of them; it is spread over the tables here, in ItemUses.cs and in Equipment.cs.
// 0-114 things to use, 115-174 weapons, 175-244 armor, 245-294 accessories, 295-330 key items, 331-354 any of these.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Where the ranges begin; saved games have room for as many items in all. Other rooms ask for the group of an item.</summary>
    public const int FirstWeapon = 115, FirstArmor = 175, FirstAccessory = 245, FirstKeyItem = 295, FirstOfAnyKind = 331, MostItems = 355;

    /// <summary>Items have the numbers below this one.</summary>
    public int ItemCount => groups.Length;

    ItemGroup[] groups = [];
    readonly short[][] itemsOf = new short[5][];

    /// <summary>What an item is; none for numbers without one, as damaged games hold them.</summary>
    public ItemGroup GroupOf(int item) => (uint)item < (uint)groups.Length ? groups[item] : ItemGroup.None;

    public bool IsEquipment(int item) => GroupOf(item) is ItemGroup.Weapon or ItemGroup.Armor or ItemGroup.Accessory;

    /// <summary>The items of a group in their order on lists: weapons that anyone may hold come last.</summary>
    public ReadOnlySpan<short> ItemsOf(ItemGroup group) => itemsOf[(int)group];

    /// <summary>An item by the names of its columns.</summary>
    public Item Item(int no) => new(this, no);

    static ReadOnlySpan<short> Ranges => [0, FirstWeapon, FirstArmor, FirstAccessory, FirstKeyItem];

    /// <summary>First item of each range, and a bound after the last.</summary>
    public readonly short[] item_base_tbl = [.. Ranges, 450];

    /// <summary>Scripts and notices name an item by its range and its place in there. Items of any kind belong to the last.</summary>
    public static (int Range, int Index) PlaceOf(int item)
    {
        int range = Ranges.Length - 1;
        while (item < Ranges[range]) range--;
        return (range, item - Ranges[range]);
    }

    public Text[] item_nam_tbl { get; private set; } = [];

    /// <summary>Two lines for each item.</summary>
    public Text[] item_setumei_tbl { get; private set; } = [];

    /// <summary>
    /// [0] flags: 1 weapon, 2 armor, 4 accessory, 0x10 used on the field, 0x20 no use, 0x80 used in battle.
    /// [1] a number for the use, or the kind of weapon: 0 sword, 1 staff, 2 axe.
    /// [2] what using it does; for an accessory 1 = two of it may be worn.
    /// [3] equipment only: bit c = character c may wear it.
    /// </summary>
    public int[][] item_dat_tbl { get; private set; } = [];

    /// <summary>Price in gold; a shop pays half. -1 = cannot be sold.</summary>
    public int[] item_price_tbl { get; private set; } = [];

    /// <summary>Bit s = shop s has the item.</summary>
    public int[] item_shop_tbl { get; private set; } = [];

    void ReadItems(List<TableText.Row> rows)
    {
        Group(rows);
        foreach (TableText.Row row in rows)
        {
            int item = row.Int(0);
            Put(row, item_nam_tbl, row["Japanese"]);
            Put(row, item_setumei_tbl, row.Count - 4, lines: 2);
            ReadPrice(row, item);
            if (!row.Empty("shops")) item_shop_tbl[item] = Shops(row, "shops");
            item_dat_tbl[item] = row.Section switch
            {
                "things" => ReadUse(row, item),
                "equipment" => ReadEquipment(row, item),
                "key items" => [(int)ItemMark.NoUse, -1, 0],
                _ => throw NoTable(row),
            };
        }
        FillGaps();
        ListWeapons();
    }

    short[] Numbered(ItemGroup group)
    {
        var items = new short[groups.Count(each => each == group)];
        for (short item = 0, place = 0; place < items.Length; item++)
            if (groups[item] == group) items[place++] = item;
        return items;
    }

    /// <summary>Makes room for all items, each in its group.</summary>
    void Group(List<TableText.Row> rows)
    {
        groups = new ItemGroup[Math.Max(FirstOfAnyKind, 1 + rows.Max(row => row.Int(0)))];
        if (groups.Length > MostItems) throw rows.MaxBy(row => row.Int(0))!.Error($"saved games have room for items up to {MostItems - 1}");
        for (int item = 0; item < groups.Length; item++)
            groups[item] = item >= FirstOfAnyKind ? ItemGroup.None : (ItemGroup)(Array.FindLastIndex(item_base_tbl, first => first <= item));
        foreach (TableText.Row row in rows)
        {
            int item = row.Int(0);
            ItemGroup group = row.Section switch
            {
                "things" => ItemGroup.Thing,
                "key items" => ItemGroup.KeyItem,
                "equipment" => row.Cell("what") switch { "armor" => ItemGroup.Armor, "accessory" or "pair" => ItemGroup.Accessory, _ => ItemGroup.Weapon },
                _ => throw NoTable(row),
            };
            if (item >= FirstOfAnyKind) groups[item] = group;
            else if (groups[item] != group)
                throw row.Error($"number {item} belongs to another kind of item; {FirstOfAnyKind} to {MostItems - 1} can be anything");
        }
        for (int group = 0; group < itemsOf.Length; group++)
            itemsOf[group] = Numbered((ItemGroup)group);

        item_nam_tbl = new Text[groups.Length];
        item_setumei_tbl = new Text[2 * groups.Length];
        item_dat_tbl = new int[groups.Length][];
        item_price_tbl = Same(groups.Length, -1);
        item_shop_tbl = new int[groups.Length];
        item_effect_no_tbl = Times<int>(After(ItemGroup.Thing), -1);
        wep_str_tbl = new short[After(ItemGroup.Weapon) - FirstWeapon];
        amr_def_tbl = new short[After(ItemGroup.Armor) - FirstArmor];
        int equipment = Math.Max(After(ItemGroup.Accessory), Math.Max(After(ItemGroup.Weapon), After(ItemGroup.Armor)));
        equ_up_stat_tbl = Each(equipment - FirstWeapon, _ => new short[8]);
        soubi_kouka_tbl = Each(equipment - FirstWeapon, _ => new int[4]);

        int After(ItemGroup group) => itemsOf[(int)group][^1] + 1;
    }

    /// <summary>Gold, or "3 coins": the exchange shop has it, in the order of the file.</summary>
    void ReadPrice(TableText.Row row, int item)
    {
        string[] words = row.Cell("price").ToString().Split(' ');
        if (words is [var coins, "coin" or "coins"] && short.TryParse(coins, out short price))
            item_guild_shop_tbl = [.. item_guild_shop_tbl, price, (short)item];
        else if (!row.Empty("price")) item_price_tbl[item] = row.Int("price");
    }

    /// <summary>The bits of shops such as "5-7, 10".</summary>
    static int Shops(TableText.Row row, string column)
    {
        int shops = 0;
        foreach (string range in row.Cell(column).ToString().Split(','))
        {
            string[] ends = range.Split('-');
            if (!int.TryParse(ends[0], out int first) || !int.TryParse(ends[^1], out int last) || last < first || last > 19)
                throw row.Error($"\"{range.Trim()}\" are no shops");
            shops |= (2 << last) - (1 << first);
        }
        return shops;
    }

    /// <summary>Numbers without an item hold something that nobody has, and say so.</summary>
    void FillGaps()
    {
        int spare = 0;
        for (int item = ItemCount - 1; item >= 0; item--)
        {
            spare = item_dat_tbl[item] == null ? spare + 1 : 0;
            if (spare == 0) continue;
            item_nam_tbl[item] = new($"予備{spare}", $"Unused {spare}");
            item_setumei_tbl[2 * item] = new("予備", "Unused");
            item_setumei_tbl[2 * item + 1] = new("", "");
            item_dat_tbl[item] = item is < FirstWeapon or >= FirstOfAnyKind ? [(int)ItemMark.NoUse, -1, 0]
                : item < FirstAccessory ? [Armor, -1, 0, Everyone] : [Accessory, -1, 1, Everyone];
        }
    }
}
