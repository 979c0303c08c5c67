// Items, from items.txt. A line there holds everything about one of them; it is spread over the tables here, in ItemUses.cs and in Equipment.cs.
// 0-114 things to use, 115-174 weapons, 175-244 armor, 245-294 accessories, 295-330 key items.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public const int ItemCount = 331, FirstWeapon = 115, FirstArmor = 175, FirstAccessory = 245, FirstKeyItem = 295;

    /// <summary>An item by the names of its columns.</summary>
    public Item Item(int no) => new(this, no);

    /// <summary>First item of each range, and a bound after the last.</summary>
    public readonly short[] item_base_tbl = [0, FirstWeapon, FirstArmor, FirstAccessory, FirstKeyItem, 450];

    public readonly Text[] item_nam_tbl = new Text[ItemCount];

    /// <summary>Two lines for each item.</summary>
    public readonly Text[] item_setumei_tbl = new Text[ItemCount * 2];

    /// <summary>
    /// [0] flags: 1 weapon, 2 armor, 4 accessory, 0x10 used on the field, 0x20 no use, 0x80 used in battle.
    /// [1] a number for the use, or the kind of weapon: 0 sword, 1 staff, 2 axe.
    /// [2] what using it does; for an accessory 1 = two of it may be worn.
    /// [3] equipment only: bit c = character c may wear it.
    /// </summary>
    public readonly int[][] item_dat_tbl = new int[ItemCount][];

    /// <summary>Price in gold; a shop pays half. -1 = cannot be sold.</summary>
    public readonly int[] item_price_tbl = Same(ItemCount, -1);

    /// <summary>Bit s = shop s has the item.</summary>
    public readonly int[] item_shop_tbl = new int[ItemCount];

    /// <summary>The items before this one as lists show them: weapons have an order of their own.</summary>
    public IEnumerable<int> ItemsByKind(int end)
    {
        for (int item = 0; item < FirstWeapon; item++) yield return item;
        foreach (short weapon in wep_list_idx_tbl) yield return weapon;
        for (int item = FirstArmor; item < end; item++) yield return item;
    }

    void ReadItems()
    {
        foreach (TableText.Row row in TableText.Read("items.txt"))
        {
            int item = row.Int(0);
            Put(row, item_nam_tbl);
            Put(row, item_setumei_tbl, row.Count - 4, lines: 2);
            if (!row.Empty("price")) item_price_tbl[item] = row.Int("price");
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
            item_dat_tbl[item] = item < FirstWeapon ? [(int)ItemMark.NoUse, -1, 0] : item < FirstAccessory ? [Armor, -1, 0, Everyone] : [Accessory, -1, 1, Everyone];
        }
    }
}
