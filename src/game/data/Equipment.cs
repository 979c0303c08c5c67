// What weapons, armor and accessories do. The tables begin with item 115, the first weapon.
namespace Tollmire.Data;

public sealed partial class GameData
{
    const int Weapon = (int)ItemMark.Weapon, Armor = (int)ItemMark.Armor, Accessory = (int)ItemMark.Accessory;
    const int Abram = 1, Sorrel = 2, Ottmar = 4, Everyone = 63;

    /// <summary>Attack of weapons 115-174.</summary>
    public short[] wep_str_tbl { get; private set; } = [];

    /// <summary>Defense of armor 175-244.</summary>
    public short[] amr_def_tbl { get; private set; } = [];

    internal int AttackOf(int item) => GroupOf(item) == ItemGroup.Weapon ? wep_str_tbl[item - FirstWeapon] : 0;
    internal int DefenseOf(int item) => GroupOf(item) == ItemGroup.Armor ? amr_def_tbl[item - FirstArmor] : 0;

    /// <summary>Percent by which a piece of equipment raises or lowers HP, MP, STR, VIT, INT, SPD, attack and defense.</summary>
    public ReadOnlySpan<short> RaisesOf(int item) => IsEquipment(item) ? equ_up_stat_tbl[item - FirstWeapon] : [];

    /// <summary>The value of an effect that a piece of equipment has; null when it has another one, or none.</summary>
    public int? EffectOf(int item, int code)
    {
        if (!IsEquipment(item)) return null;
        int[] effects = soubi_kouka_tbl[item - FirstWeapon];
        return effects[0] == code ? effects[2] : effects[1] == code ? effects[3] : null;
    }

    /// <summary>Percent more or less of HP, MP, STR, VIT, INT, SPD, attack and defense.</summary>
    public short[][] equ_up_stat_tbl { get; private set; } = [];

    /// <summary>A special effect of the item: [0] its code, [2] its size. [1] and [3] are room for a second one.</summary>
    public int[][] soubi_kouka_tbl { get; private set; } = [];

    /// <summary>Puts the values of a piece of equipment into their tables, and gives its row of item_dat_tbl.</summary>
    int[] ReadEquipment(TableText.Row row, int item)
    {
        if (GroupOf(item) == ItemGroup.Weapon) wep_str_tbl[item - FirstWeapon] = row.Short("much");
        if (GroupOf(item) == ItemGroup.Armor) amr_def_tbl[item - FirstArmor] = row.Short("much");
        if (!row.Empty("raises")) ReadRaises(row, "raises", equ_up_stat_tbl[item - FirstWeapon]);
        if (!row.Empty("special")) soubi_kouka_tbl[item - FirstWeapon] = ReadSpecial(row);

        int who = row.Cell("who") switch
        {
            "Abram" => Abram,
            "Sorrel" => Sorrel,
            "Ottmar" => Ottmar,
            "all" => Everyone,
            _ => throw row.Error($"nobody is called {row.Cell("who")}"),
        };
        return row.Cell("what") switch
        {
            "sword" => [Weapon, 0, -1, who],
            "staff" => [Weapon, 1, -1, who],
            "axe" => [Weapon, 2, -1, who],
            "armor" => [Armor, -1, 0, who],
            "accessory" => [Accessory, -1, 0, who],
            "pair" => [Accessory, -1, 1, who],
            _ => throw row.Error($"nobody can wear a {row.Cell("what")}"),
        };
    }

    static readonly Words gear = new(typeof(Gear));

    /// <summary>Reads one or two effects, each with its size: "poisons 25, blinds 10".</summary>
    static int[] ReadSpecial(TableText.Row row)
    {
        ReadOnlySpan<char> cell = row.Cell("special");
        var effects = new int[4];
        int place = 0;
        foreach (Range part in cell.Split(", "))
        {
            ReadOnlySpan<char> special = cell[part];
            int blank = special.IndexOf(' ');
            if (place == 2) throw row.Error("there is room for two special effects");
            if (blank <= 0 || !int.TryParse(special[blank..], out effects[place + 2])) throw row.Error($"\"{special}\" is no effect with its size");
            effects[place++] = row.Word(special[..blank], gear);
        }
        return effects;
    }

    /// <summary>Reads parameters such as "INT-5 SPD+10".</summary>
    static void ReadRaises(TableText.Row row, string column, short[] raises)
    {
        string[] parameters = ["HP", "MP", "STR", "VIT", "INT", "SPD", "ATK", "DEF"];
        foreach (string raise in row.Cell(column).ToString().Split(' '))
        {
            int sign = raise.AsSpan().IndexOfAny('+', '-'), parameter = sign < 0 ? -1 : Array.IndexOf(parameters, raise[..sign]);
            if (parameter < 0 || !short.TryParse(raise.AsSpan(sign), out raises[parameter])) throw row.Error($"\"{raise}\" raises nothing");
        }
    }

    /// <summary>What anyone may hold comes last.</summary>
    void ListWeapons()
    {
        short[] weapons = itemsOf[(int)ItemGroup.Weapon], listed = new short[weapons.Length];
        int place = 0;
        foreach (bool anyone in (ReadOnlySpan<bool>)[false, true])
            foreach (short weapon in weapons)
                if (item_dat_tbl[weapon][3] == Everyone == anyone) listed[place++] = weapon;
        itemsOf[(int)ItemGroup.Weapon] = listed;
    }

    /// <summary>Row of <see cref="item_type_tbl"/> for weapon, armor and the two accessories.</summary>
    public readonly int[] soubi_type_tbl = [0, 1, 2, 3];

    /// <summary>The item flag that fits a slot.</summary>
    public readonly int[] item_type_tbl = [Weapon, Armor, Accessory, Accessory];
}
